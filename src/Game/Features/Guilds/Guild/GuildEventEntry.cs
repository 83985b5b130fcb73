using Game.LiveEvents;

namespace Game.Guild;

/// <summary>A guild event's card in the hub, while it is on. It leads to the events of the guild's hall.</summary>
/// <typeparam name="T">The event.</typeparam>
public abstract class GuildEventEntry<T> : EventEntry
    where T : GuildEvent
{
    static T Event => GuildEvent.All.OfType<T>().Single();

    public override string Title => Event.Title;
    public override string Info => Event.Status(UserData.MyGuildData!);
    public override string Picture => Event.Picture;
    public override bool IsListed => UserData.Guild.HasGuild && Event is { IsOn: true, Lock: "" };
    public override bool IsNotifiable => Event.WantsPlayer;
    public override bool HasOwnDoor => true;

    public override PopupHelper? Open()
    {
        Screens.Find<UI_EventsPopup>()?.LeaveTo(ScreenState.Guild, UI_GuildPopup.Tab.Events);
        return null;
    }
}
