using System.Buffers.Text;
using System.Runtime.InteropServices;
using Rules.Battle;
using static Rules.Enums;

namespace Backend.Battle;

/// <summary>What happened to one combatant at one moment.</summary>
sealed class LogEntry
{
    public int Slot,
        Energy,
        CounterOf;
    public long Hp,
        Damage,
        Healed,
        Absorbed;
    public TargetFlags Flags;
    public readonly List<StatusTag> Tags = [];
    public readonly List<(ControlType Effect, long Amount)> Parts = [];

    public LogEntry For(int slot, long hp, int energy)
    {
        (Slot, Hp, Energy, CounterOf, Damage, Healed, Absorbed, Flags) = (slot, hp, energy, -1, 0, 0, 0, TargetFlags.None);
        Tags.Clear();
        Parts.Clear();
        return this;
    }
}

/// <summary>A list of entries that keeps its entries for the next use.</summary>
sealed class LogEntries
{
    readonly List<LogEntry> entries = [];

    public int Count { get; private set; }
    public LogEntry this[int index] => entries[index];

    public void Clear() => Count = 0;

    public LogEntry Add(Fighter fighter)
    {
        if (Count == entries.Count)
            entries.Add(new LogEntry());
        return entries[Count++].For(fighter.Slot, fighter.Hp, fighter.Energy);
    }

    public LogEntry? LastOf(int slot)
    {
        for (var i = Count - 1; i >= 0; i--)
            if (entries[i].Slot == slot)
                return entries[i];
        return null;
    }
}

/// <summary>Writes the battle's record in the short form that the client reads. Keeps its memory from battle to battle.</summary>
sealed class BattleLog
{
    readonly JsonBuffer attacks = new(),
        rounds = new(),
        before = new(),
        whole = new();
    int attackIndex,
        roundsWritten,
        roundOfAttacks;

    public void Start()
    {
        attacks.Clear();
        rounds.Clear();
        before.Clear();
        whole.Clear();
        attackIndex = roundsWritten = 0;
        roundOfAttacks = -1;
    }

    public void Before(LogEntries entries) => Write(before, entries, counters: null);

    public void StartRound()
    {
        if (++roundOfAttacks > 0)
            attacks.Raw("],"u8);
        attacks.Raw("["u8);
    }

    public void Attack(int round, Fighter attacker, int energy, bool skill, bool skipped, LogEntries blows, LogEntries after)
    {
        attacks.Comma();
        attacks.Raw("{\"ai\":"u8);
        attacks.Number(attackIndex++);
        attacks.Field(",\"r\":"u8, round);
        attacks.Field(",\"atk\":"u8, attacker.Slot);
        attacks.Field(",\"e\":"u8, energy);
        if (skill)
            attacks.Raw(",\"skill\":true"u8);
        if (skipped)
            attacks.Raw(",\"skip\":true"u8);
        Lists(attacks, blows, after);
        attacks.Raw("}"u8);
    }

    public void EndOfRound(int round, LogEntries first, LogEntries then)
    {
        if (first.Count + then.Count == 0)
            return;
        if (roundsWritten++ > 0)
            rounds.Raw(","u8);
        rounds.Raw("{\"r\":"u8);
        rounds.Number(round);
        Lists(rounds, first, then);
        rounds.Raw("}"u8);
    }

    static void Lists(JsonBuffer to, LogEntries first, LogEntries then)
    {
        if (first.Count > 0)
        {
            to.Raw(",\"td\":["u8);
            Write(to, first, counters: null);
            to.Raw("]"u8);
        }
        if (then.Count == 0)
            return;
        to.Raw(",\"eoa\":["u8);
        Write(to, then, counters: true); // counterattacks are played first
        Write(to, then, counters: false);
        to.Raw("]"u8);
    }

    static void Write(JsonBuffer to, LogEntries entries, bool? counters)
    {
        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            if (counters != null && counters != entry.CounterOf >= 0)
                continue;
            to.Comma();
            to.Field("{\"b\":"u8, entry.Slot);
            to.Field(",\"a\":"u8, entry.Hp);
            to.Field(",\"e\":"u8, entry.Energy);
            if (entry.Damage > 0)
                to.Field(",\"d\":"u8, entry.Damage);
            if (entry.Healed > 0)
                to.Field(",\"h\":"u8, entry.Healed);
            if (entry.Absorbed > 0)
                to.Field(",\"x\":"u8, entry.Absorbed);
            if (entry.CounterOf >= 0)
                to.Field(",\"c\":"u8, entry.CounterOf);
            if (entry.Flags != 0)
                to.Field(",\"f\":"u8, (int)entry.Flags);
            if (entry.Parts.Count > 0)
            {
                to.Raw(",\"z\":["u8);
                foreach (var (effect, amount) in entry.Parts)
                {
                    to.Comma();
                    to.Field("["u8, (int)effect);
                    to.Field(","u8, amount);
                    to.Raw("]"u8);
                }
                to.Raw("]"u8);
            }
            if (entry.Tags.Count > 0)
            {
                to.Raw(",\"t\":["u8);
                foreach (ref readonly var tag in CollectionsMarshal.AsSpan(entry.Tags))
                {
                    to.Comma();
                    to.Field("["u8, tag.Code);
                    to.Field(","u8, tag.Source);
                    to.Field(","u8, tag.Amount);
                    to.Field(","u8, tag.Rounds);
                    to.Field(","u8, (int)tag.Flags);
                    to.Raw("]"u8);
                }
                to.Raw("]"u8);
            }
            to.Raw("}"u8);
        }
    }

    /// <summary>The whole log as UTF-8 JSON. It is overwritten by the next battle.</summary>
    public ReadOnlyMemory<byte> Finish(bool won, int roundCount, ReadOnlySpan<Fighter> fighters, List<int> chapters)
    {
        whole.Raw("{\"Version\":3,\"IsVictorious\":"u8);
        whole.Raw(won ? "true"u8 : "false"u8);
        whole.Field(",\"RoundCount\":"u8, roundCount);
        whole.Raw(",\"Heroes\":["u8);
        foreach (var fighter in fighters)
        {
            var origin = fighter.Origin;
            whole.Comma();
            whole.Raw("{"u8);
            if (origin.Id != null)
            {
                whole.Raw("\"id\":"u8);
                whole.Text(origin.Id);
                whole.Raw(","u8);
            }
            whole.Field("\"heroIndex\":"u8, (int)origin.Hero);
            whole.Field(",\"bi\":"u8, origin.Slot);
            whole.Field(",\"hp\":"u8, fighter.HpAtStart);
            if (origin.HpStart is { } start)
                whole.Field(",\"hpStart\":"u8, Math.Min(start, fighter.HpAtStart));
            whole.Field(",\"e\":"u8, fighter.EnergyAtStart);
            whole.Field(",\"level\":"u8, origin.Level);
            whole.Field(",\"rank\":"u8, origin.Rank);
            if (origin.IsBoss)
                whole.Raw(",\"isBoss\":true"u8);
            whole.Field(",\"statDamage\":"u8, fighter.Dealt);
            whole.Field(",\"statDmgTaken\":"u8, fighter.Taken);
            whole.Field(",\"statHeal\":"u8, fighter.Healed);
            whole.Field(",\"statFinalHp\":"u8, fighter.FinalHp);
            whole.Raw("}"u8);
        }
        whole.Raw("],\"PreBattleTags\":["u8);
        whole.Append(before);
        whole.Raw("],\"AttackData\":["u8);
        whole.Append(attacks);
        whole.Raw(roundOfAttacks < 0 ? "],\"Rounds\":["u8 : "]],\"Rounds\":["u8);
        whole.Append(rounds);
        if (chapters.Count > 0)
            whole.Raw("],\"FantasyRounds\":["u8);
        foreach (var round in chapters)
        {
            whole.Comma();
            whole.Number(round);
        }
        whole.Raw("]}"u8);
        return whole.Written;
    }
}

/// <summary>A growing buffer of UTF-8 JSON text.</summary>
sealed class JsonBuffer
{
    byte[] bytes = new byte[1 << 14];
    int length;

    public ReadOnlyMemory<byte> Written => bytes.AsMemory(0, length);

    public void Clear() => length = 0;

    void Reserve(int more)
    {
        if (length + more > bytes.Length)
            Array.Resize(ref bytes, Math.Max(length + more, bytes.Length * 2));
    }

    public void Raw(ReadOnlySpan<byte> text)
    {
        Reserve(text.Length);
        text.CopyTo(bytes.AsSpan(length));
        length += text.Length;
    }

    public void Number(long value)
    {
        Reserve(20);
        Utf8Formatter.TryFormat(value, bytes.AsSpan(length), out var written);
        length += written;
    }

    public void Field(ReadOnlySpan<byte> key, long value)
    {
        Raw(key);
        Number(value);
    }

    /// <summary>A comma, unless a list has just been opened.</summary>
    public void Comma()
    {
        if (length > 0 && bytes[length - 1] is not ((byte)'[' or (byte)','))
            Raw(","u8);
    }

    public void Text(string text)
    {
        var encoded = System.Text.Json.JsonEncodedText.Encode(text);
        Raw("\""u8);
        Raw(encoded.EncodedUtf8Bytes);
        Raw("\""u8);
    }

    public void Append(JsonBuffer other) => Raw(other.Written.Span);
}
