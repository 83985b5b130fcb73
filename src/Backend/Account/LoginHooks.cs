using System.Reflection;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>What the features do at login. Each account remembers which hooks it has met, so it catches up on those of a later version.</summary>
static class LoginHooks
{
    /// <summary>The hidden record with the version of the account's records and the hooks that have run.</summary>
    public const string Record = "Hooks";

    public const string VersionKey = "version";

    sealed record Hook<TMark, TRun>(string Name, TMark Mark, TRun Run);

    static readonly Hook<NewPlayerAttribute, Action<Player>>[] newPlayer = Find<NewPlayerAttribute, Action<Player>>();
    static readonly Hook<NewDayAttribute, Action<Player, NewDay>>[] newDay =
    [
        .. Find<NewDayAttribute, Action<Player, NewDay>>().OrderBy(static hook => hook.Mark.Order),
    ];
    static readonly Hook<EachLoginAttribute, Action<Player>>[] eachLogin = Find<EachLoginAttribute, Action<Player>>();
    static readonly Hook<UpgradeAttribute, Action<Player>>[] upgrades = FindUpgrades();

    /// <summary>The version of the records that this game writes.</summary>
    public static int Version => upgrades.Length;

    /// <summary>Marks all upgrades as done: the records of a new account have today's shape.</summary>
    public static void SkipUpgrades(Player player) => player.Records.Hidden(Record)[VersionKey] = Version;

    public static void BringUpToDate(Player player)
    {
        var note = player.Records.Hidden(Record);
        foreach (var upgrade in upgrades.Skip(note.Int(VersionKey)))
        {
            upgrade.Run(player);
            note[VersionKey] = upgrade.Mark.Version;
        }
        foreach (var hook in newPlayer)
            if (hook.Mark.Record == UserDataType.None ? Meet(player, hook.Name) : !player.Records.Has(hook.Mark.Record))
                hook.Run(player);
    }

    /// <param name="day">Nothing when the day has begun already: then only hooks that are new to the account run.</param>
    public static void BeginDay(Player player, NewDay? day)
    {
        foreach (var hook in newDay)
            if (Meet(player, hook.Name))
                hook.Run(player, new NewDay(IsNewWeek: true, IsNewMonth: true));
            else if (day is { } begun)
                hook.Run(player, begun);
    }

    public static void Login(Player player)
    {
        foreach (var hook in eachLogin)
            hook.Run(player);
    }

    /// <summary>Notes the hook, and returns whether it is new to the account.</summary>
    static bool Meet(Player player, string hook) => player.Records.Hidden(Record).Object("met").TryAdd(hook, true);

    /// <summary>Marks the hooks of the first release as run. It kept no note of them, and they must not deal the running day and week a second time.</summary>
    [Upgrade(1)]
    static void NoteFirstHooks(Player player)
    {
        string[] hooks =
        [
            "DailyGrants.Renew",
            "EventRecords.Deal",
            "GemMarket.Deal",
            "QuestFunctions.Deal",
            "RecruitMissions.Renew",
            "RelicShop.Deal",
            "SoloBoss.Renew",
            "SummonRollers.FeatureHeroes",
            "TavernFunctions.Deal",
            "ZoneShop.Restock",
        ];
        foreach (var hook in hooks)
            Meet(player, hook);
    }

    static Hook<UpgradeAttribute, Action<Player>>[] FindUpgrades()
    {
        var found = Find<UpgradeAttribute, Action<Player>>().OrderBy(upgrade => upgrade.Mark.Version).ToArray();
        for (var i = 0; i < found.Length; i++)
            if (found[i].Mark.Version != i + 1)
                throw new InvalidOperationException(
                    $"{found[i].Name} is upgrade {found[i].Mark.Version} where {i + 1} is due. Give the newest upgrade the next free number."
                );
        return found;
    }

    static Hook<TMark, TRun>[] Find<TMark, TRun>()
        where TMark : Attribute
        where TRun : Delegate =>
        [
            .. ServerFunctions
                .FindMarked<TMark>()
                .Select(method => new Hook<TMark, TRun>(
                    $"{method.DeclaringType!.Name}.{method.Name}",
                    method.GetCustomAttribute<TMark>()!,
                    method.CreateDelegate<TRun>()
                )),
        ];
}
