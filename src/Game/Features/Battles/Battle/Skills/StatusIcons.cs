using Rules.Battle;

namespace Game.Battle;

/// <summary>
/// The icons that hang from the end of a fighter's bars, beside its own head: how many stats are raised or lowered, and its newest effects,
/// first those that show in nothing else.
/// </summary>
public sealed class StatusIcons : Component
{
    const int Most = 6,
        Below = 4; // the rest go above: farther down they would hide behind the team's faces, and beside they would leave the screen
    const float Size = 36;

    readonly List<Sprite> sprites = [];
    readonly List<string> wanted = [];

    /// <summary>The pictures that are shown now.</summary>
    public IReadOnlyList<string> Shown => wanted;

    public void Refresh(StatusList statuses)
    {
        wanted.Clear();
        if (statuses.Buffs.Count > 0)
            wanted.Add("battle_tag_buff_" + CountStats(statuses.Buffs));
        if (statuses.Nerfs.Count > 0)
            wanted.Add("battle_tag_debuff_" + CountStats(statuses.Nerfs));
        AddEffects(statuses, isWorn: false);
        AddEffects(statuses, isWorn: true);
        Show();
    }

    void AddEffects(StatusList statuses, bool isWorn)
    {
        for (var i = statuses.CCs.Count - 1; i >= 0 && wanted.Count < Most; i--)
            if (
                StatusLook.Find(statuses.CCs[i].Effect) is { Worn.Length: > 0 } == isWorn
                && IconOf(statuses.CCs[i].Effect) is { } icon
                && !wanted.Contains(icon)
            )
                wanted.Add(icon);
    }

    /// <summary>A stat that was changed twice counts once.</summary>
    static int CountStats(List<StatChange> changes) => Math.Min(changes.DistinctBy(static change => change.Stat).Count(), 9);

    public void Clear()
    {
        wanted.Clear();
        Show();
    }

    static readonly string[] names = Array.ConvertAll(Enum.GetNames<ControlType>(), static name => "status_" + name);

    public static IEnumerable<string> All => Enum.GetValues<ControlType>().Select(IconOf).OfType<string>();

    static string? IconOf(ControlType effect) => Pictures.Exists(Kit.Atlas, names[(int)effect]) ? names[(int)effect] : null;

    void Show()
    {
        for (var i = 0; i < Math.Max(wanted.Count, sprites.Count); i++)
        {
            if (i == sprites.Count)
            {
                var made = Kit.Part("white")
                    .Sized(Size, Size)
                    .At(0, (i < Below ? -i : i - Below + 1) * (Size - 6))
                    .InFront(BattleManager.HUD_DEPTH + 1 + i);
                sprites.Add(made);
                Node.Add(made.Node);
            }
            var sprite = sprites[i];
            sprite.Node.Active = i < wanted.Count;
            if (i >= wanted.Count || sprite.Name == wanted[i])
                continue;
            sprite.Name = wanted[i];
            Core.PunchMe(sprite, 0.3f, 0.4f);
        }
    }
}
