using Game.Guild;
using Game.LiveEvents;
using Game.Progression;
using static Rules.XpUnlockRules;

namespace Game.ClubSmash;

[EventCard(EventType.ClubSmash)]
sealed class ClubSmashEntry : GuildEventEntry<ClubSmashEvent>;

/// <summary>The Club Smash weeks as the guild's hall shows them.</summary>
sealed class ClubSmashEvent() : GuildEvent("door_club_smash", "cs_tab_boss_tire", "guild_club_smash")
{
    public override bool IsItsWeek => UserData.IsClubSmashWeek;

    public override string Lock =>
        XpUnlocksManager.IsLocked(XpUnlockType.Charms)
            ? LanguageManager.Get("unlocks_at_level", XpUnlocksManager.GetUnlocksAtLevel(XpUnlockType.Charms))
            : "";

    public override bool HasFinale => Smash.IsSeasonFinaleReady;
    public override bool WantsPlayer => Smash.IsAnySmashNotiOn;

    static int? FinalPosition => Smash.Data?.SeasonResults.FinalPosition;

    public override void Read(GuildData? guild) => Smash.Read(guild);

    public override string SignOf(GuildData guild) =>
        FinalPosition is { } place ? SmashLooks.GetRankSpriteName(Smash.Rules.GetClubBracketTier(place)) : Icon;

    public override string Status(GuildData guild) =>
        Smash.IsRunning
            ? LanguageManager.Get("smash_banner_points", Kit.Amount(Smash.MySmashPoints), Kit.Amount(Smash.ClubSmashPointsTOTAL))
        : FinalPosition is not null
            ? $"{SmashLooks.Place(FinalPosition)} · {LanguageManager.Get(HasFinale ? "event_collect_rewards" : "event_see_results")}"
        : !IsItsWeek ? LanguageManager.Get("guild_event_other_week")
        : LanguageManager.Get(Obstacle(guild) is null ? "starting_soon" : "club_smash_not_qualified");

    /// <summary>Why the guild or the player cannot take part in this week's event.</summary>
    static string? Obstacle(GuildData guild)
    {
        var (rules, start) = (Smash.Rules, GuildRules.EventStart(UserData.LoginWeek, UserData.EventsDuration));
        var level = XpUnlocksManager.GetUnlocksAtLevel(XpUnlockType.Charms);
        var ready = guild.Members.Count(member => (member.Profile.IsSelf ? Statistics.XpLevel : member.Profile.XpLevel) >= level);
        return guild.CreationTime > start ? LanguageManager.Get("club_smash_joined_late")
            : rules.IsJoinDateCheckOn && guild.MyJoinDate > start ? LanguageManager.Get("club_smash_late_to_the_party")
            : guild.GuildSize < rules.NeededMembers || ready < rules.NeededWithCharms
                ? LanguageManager.Get("club_smash_clubrequirements", rules.NeededMembers, rules.NeededWithCharms)
            : null;
    }

    public override void Enter()
    {
        if (MivvoHelper.CheckForDailyReset())
            return;
        if (Smash.IsRunning)
            Screens.Open<UI_ClubSmashPopup>();
        else if (FinalPosition is { } place)
            OpenFinale(place);
        else if (IsItsWeek && Obstacle(UserData.MyGuildData!) is { } why)
            Guilds.Tell("club_smash_not_qualified", why, Prompt.PromptType.Warning);
        else if (IsOn)
        {
            // The player has reached the level since the guild was last fetched.
            PlayFabManager.CheckUpOnGuild(false);
            Core.Refuse(LanguageManager.Get("club_server_error"));
        }
        else
            Screens.Open<UI_ClubSmashSeasonRewards>();
    }

    static void OpenFinale(int place)
    {
        var (rules, bracket) = (Smash.Rules, Smash.Rules.GetClubBracketTier(place));
        var ofGuild = rules.GetClubSeasonRewards(bracket);
        var hasScored = Smash.MySmashPoints > 0;
        var myPlace = hasScored ? Smash.Boards.GetPlayerPosition(Smash.Me) : CloudStats.MaxGuildSize;
        var own = rules.GetIndividualReward(bracket, SmashRules.GetPlayerBracketTier(myPlace));
        UI_GuildSeasonFinale.Open(
            new GuildSeason(
                SmashLooks.City,
                "club_smash_title",
                SmashLooks.GetRankSpriteName(bracket),
                place,
                SmashLooks.BracketName(bracket),
                Smash.ClubSmashPointsTOTAL,
                SmashLooks.Members(Smash.Boards.ByPoints()),
                SmashLooks.OwnPoints,
                ("smash_guild_rewards", ofGuild),
                (hasScored ? "smash_own_rewards" : "smash_every_member", own)
            )
            {
                IsClaimed = !Smash.IsSeasonFinaleReady,
                IsEarned = hasScored,
                Claim = () => Smash.CollectSeason([.. ofGuild, .. own]),
                Rankings = static () => Screens.Open<UI_ClubSmashClubRankings>(),
            }
        );
    }

    public override GuildFigures FiguresOf(GuildData guild) =>
        new(
            guild.Number(SmashKeys.TotalPoints) is { } raw ? Statistics.ParseWeeklyScore((int)raw).Score : null,
            (int?)guild.Number(SmashKeys.Position),
            ("guild_boss_damage", guild.Number(SmashKeys.TotalDamage) ?? 0)
        );

    public override GuildMedal? BestResultOf(GuildData guild) =>
        (int?)guild.Number(SmashKeys.BestPosition) is { } place
            ? new(
                SmashLooks.GetRankSpriteName(Smash.Rules.GetClubBracketTier(place)),
                LanguageManager.Get("smash_best_result", place + 1, Kit.Amount(guild.Number(SmashKeys.BestPoints) ?? 0))
            )
            : null;
}
