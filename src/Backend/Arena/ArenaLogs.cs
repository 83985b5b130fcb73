using System.Text.Json.Nodes;
using Backend.Battle;
using Backend.Host;
using static Rules.Enums;
using static Rules.Enums.StatisticsType;

namespace Backend;

/// <summary>The player's last attacks and defenses, with their replays. An entry tells the attacker's view in both logs.</summary>
static class ArenaLogs
{
    /// <summary>In an entry: the time of its profile. An opponent's profile is made when they are offered, so before the battle.</summary>
    const string ShownAt = "ShownAt";

    static UserDataType Kind(bool isAttack) => isAttack ? UserDataType.ArenaLog : UserDataType.ArenaLogDefense;

    /// <summary>A ring of records as long as the log: a replay is overwritten when its entry drops out.</summary>
    static JsonObject Replay(Player player, bool isAttack, int number) =>
        player.Records.Hidden($"{Kind(isAttack)}Replay{number % ArenaRules.LogLength}");

    /// <summary>Moves the trophies of both sides and logs the battle.</summary>
    /// <returns>The battle's packed log, with the trophies in it.</returns>
    public static string Settle(Player player, Opponent other, bool isAttack, BattleOutcome outcome, int gemsCharged = 0)
    {
        var (own, won) = (player.Statistics[ArenaPoints], outcome.IsVictorious == isAttack);
        var (change, otherChange) = (ArenaRules.CalculateElo(own, other.Trophies, won), ArenaRules.CalculateElo(other.Trophies, own, !won));
        player.Statistics[ArenaPoints] += change;
        player.World.ChangeScore(other.Who.Id, ArenaPoints, otherChange);

        var (me, them) = isAttack ? ("my", "enemy") : ("enemy", "my");
        var trophies = new JsonObject
        {
            [me + "EloScore"] = own + change,
            [me + "EloDelta"] = change,
            [them + "EloScore"] = other.Trophies + otherChange,
            [them + "EloDelta"] = otherChange,
            ["gemsCharged"] = gemsCharged,
        };
        var log = JsonNode.Parse(outcome.Log.Span)!;
        log["PvpData"] = trophies.DeepClone();
        var packed = MivvoZip.Compress(System.Text.Encoding.UTF8.GetBytes(Json.Text(log)));

        var (notes, entries) = (ArenaSeason.Notes(player), player.Records.Array(Kind(isAttack)));
        notes.Raise(Kind(isAttack).ToString(), 1);
        var number = notes.Int(Kind(isAttack).ToString());
        var replay = Replay(player, isAttack, number);
        (replay["number"], replay["log"]) = (number, packed);

        var profile = other.Who.ToJsonWith([UserDataType.ArenaTeamData]);
        profile[nameof(ArenaPoints)] = other.Trophies + otherChange;
        entries.Add(
            new JsonObject
            {
                ["BattleResults"] = new JsonObject
                {
                    ["Version"] = log["Version"]!.DeepClone(),
                    ["IsVictorious"] = outcome.IsVictorious,
                    ["PvpData"] = trophies,
                },
                ["TimeStamp"] = Moment.Text(isAttack ? player.Now : other.Who.World.Now),
                ["ReplayId"] = number.ToString(),
                ["Profile"] = profile,
                [ShownAt] = Moment.Text(other.Who.World.Now),
            }
        );
        if (entries.Count > ArenaRules.LogLength)
            entries.RemoveAt(0);
        return packed;
    }

    public static string? FindReplay(Player player, string id, bool isAttack) =>
        int.TryParse(id, out var number) && number > 0 && Replay(player, isAttack, number) is var replay && replay.Int("number") == number
            ? replay.TextOf("log")
            : null;

    /// <summary>The opponent of the player's latest defeat by them in one log. Each can be paid back once a day.</summary>
    public static Opponent TakeRevenge(Player player, string? id, bool isAttack)
    {
        var revenged = player.Today.ListOf<string?>(ArenaRules.RevengeList);
        if (revenged.Contains(id))
            throw new Refusal("You have taken revenge on this player today.");
        var defeat = player
            .Records.Array(Kind(isAttack))
            .OfType<JsonObject>()
            .LastOrDefault(entry =>
                entry.Object("Profile").TextOf("PlayFabId") == id && (bool)entry["BattleResults"]!["IsVictorious"]! != isAttack
            );
        // A minute of grace: the call may have waited in the queue since the client checked the time.
        var fought = Moment.Parse(defeat?.TextOf("TimeStamp"));
        if (defeat is null || !ArenaRules.IsInTimeForRevenge(fought, player.Now.AddMinutes(-1)))
            throw new Refusal("There is no recent defeat by this player to avenge.");
        revenged.Add(id);
        player.Today.SetList(ArenaRules.RevengeList, revenged);
        var shownAt = defeat.TextOf(ShownAt) is { } shown ? Moment.Parse(shown) : fought; // older entries lack it
        return Opponent.Of(player, defeat.Object("Profile"), shownAt) ?? throw new Refusal("This player has left the game.");
    }
}
