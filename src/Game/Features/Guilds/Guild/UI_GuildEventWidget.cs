namespace Game.Guild;

/// <summary>The banner of a weekly event: how the guild stands, the time to its start or end, and the way in.</summary>
public sealed class UI_GuildEventWidget : Component
{
    DoorCard door = null!;
    Countdown countdown = null!;
    GuildEvent guildEvent = null!;
    DateTime nextTurn;

    public static UI_GuildEventWidget Build(GuildEvent guildEvent)
    {
        var w = new UI_GuildEventWidget { guildEvent = guildEvent };
        w.door = Kit.Door(guildEvent.Picture, guildEvent.Icon, guildEvent.Title, w.EventClicked).Named(guildEvent.GetType().Name);
        w.countdown = Kit.Countdown(() => w.nextTurn);
        w.door.Button.Face.Holding(w.countdown.At(-92, -72));
        return w.door.Node.Add(w);
    }

    public void UpdateVisuals(GuildData guild)
    {
        var isLocked = guildEvent.Lock.Length > 0;
        door.Show(isLocked ? guildEvent.Lock : guildEvent.Status(guild), isLocked);
        door.Button.Icon!.Show(Kit.Atlas, guildEvent.SignOf(guild), 92);
        countdown.Node.Active = !isLocked;
        door.Button.Note(guildEvent.WantsPlayer ? "!" : "");
        (countdown.Says, nextTurn) = (guildEvent.IsOn ? "kit_ends_in" : "guild_starts_in", guildEvent.NextTurn);
    }

    void EventClicked()
    {
        if (guildEvent.Lock.Length > 0)
        {
            Core.Refuse(guildEvent.Lock);
            return;
        }
        SoundManager.Click(true);
        guildEvent.Enter();
    }
}
