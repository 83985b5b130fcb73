/*
 * Describes two cards for the events list, one that opens the arena and one that opens its bundle
 * shop. Both read UserData.MyTechnoArena anew at each access, so they hold no state of their own.
 * They are listed only while the arena is both unlocked and active, and they give no end time
 * during the cooldown.
 */
using Game.LiveEvents;

namespace Game.Techno;

[EventCard(EventType.TechnoArena)]
sealed class TechnoEntry() : EventEntry("technoarena_title")
{
    static UserData.TechnoArena Arena => UserData.MyTechnoArena;

    public override string Info =>
        Arena.IsSeasonFinaleReady ? "techno_finale_waits"
        : Arena.IsCooldown ? "event_ended"
        : "technoarena_subtitle";

    public override bool IsListed => Arena is { IsXpUnlocked: true, IsActive: true };
    public override bool IsNotifiable => Arena.IsAnyNotiOn;
    public override DateTime? EndsAt => Arena.IsCooldown ? null : base.EndsAt;
    public override PlayFabCalls WaitsFor => PlayFabCalls.TECHNO_ARENA_ACTION;

    /// <summary>
    /// The first Record.topbar steps are already claimed and are skipped: with 2 claimed, the third
    /// is the goal. When none is left, or during the cooldown, there is no goal.
    /// </summary>
    public override EventGoal? Goal =>
        !Arena.IsCooldown && Arena.Rules.TopBar.Skip(Arena.Record.topbar).ToList() is [var next, ..]
            ? new(Arena.TotalEventTrophies, next.Needs, next.Reward)
            : null;

    public override PopupHelper? Open() => Screens.Open<UI_TechnoArena>();
}

[EventCard(EventType.TechnoArenaBundle)]
sealed class TechnoBundleEntry() : EventEntry("techno_bundles", "techno_herodome_bundle_details")
{
    public override string Emblem => "techno_bundle_chest";
    public override bool IsListed => UserData.MyTechnoArena is { IsXpUnlocked: true, IsActive: true };
    public override bool IsNotifiable => false;
    public override DateTime? EndsAt => UserData.MyTechnoArena.IsCooldown ? null : base.EndsAt;

    public override PopupHelper? Open() => Screens.Open<UI_TechnoArena_Bundle>();
}
