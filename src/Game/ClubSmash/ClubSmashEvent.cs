/*
 * Tells the guild's hall about Club Smash: whether it is its week, why it is locked and how a
 * guild stands. Lock gives a text in both cases, the level needed or coming_soon, and Enter only
 * reports that the screen is not built.
 */
using Game.Guild;
using Game.Progression;
using static Rules.XpUnlockRules;

namespace Game.ClubSmash;

/// <summary>The Club Smash weeks as the guild's hall shows them.</summary>
sealed class ClubSmashEvent() : GuildEvent("door_club_smash", "cs_tab_boss_tire", "guild_club_smash")
{
    public override bool IsItsWeek => UserData.IsClubSmashWeek;

    [StandIn("club smash: no lock from its level on, once its screen exists")]
    public override string Lock =>
        XpUnlocksManager.IsLocked(XpUnlockType.Charms)
            ? LanguageManager.Get("unlocks_at_level", XpUnlocksManager.GetUnlocksAtLevel(XpUnlockType.Charms))
            : LanguageManager.Get("coming_soon");

    [StandIn("club smash: its badge, the finale (HasFinale), its standing in Status, its medal (BestResultOf)")]
    public override bool WantsPlayer => false;

    public override string Status(GuildData guild) => IsOn ? "" : LanguageManager.Get(IsItsWeek ? "starting_soon" : "guild_event_ended");

    [StandIn("club smash: the event's screen, or the season's finale")]
    public override void Enter() => Screens.NotBuilt("ClubSmashPopup");

    /// <summary>
    /// ParseWeeklyScore takes the score out of the raw total. A guild without a total has a null
    /// score, while missing boss damage counts as 0.
    /// </summary>
    public override GuildFigures FiguresOf(GuildData guild) =>
        new(
            guild.Number("ClubSmash_TOTAL") is { } raw ? Statistics.ParseWeeklyScore((int)raw).Score : null,
            (int?)guild.Number("SmashPosition"),
            ("guild_boss_damage", guild.Number("SmashBossDmg") ?? 0)
        );
}
