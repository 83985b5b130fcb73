namespace Game.Guild;

/// <summary>The hall of the player's guild. <c>GoTo(ScreenState.Guild, UI_GuildPopup.Tab.Events)</c> opens it on a tab.</summary>
public sealed partial class UI_GuildPopup : PopupHelper
{
    public enum Tab
    {
        Hall,
        Members,
        Events,
    }

    Tab firstTab;

    public static UI_GuildPopup? Instance => Screens.Find<UI_GuildPopup>();

    public override bool IsBusy => Guilds.IsChanging;

    [Screen(ScreenState.Guild)]
    static void Launch(object? pass)
    {
        if (!UserData.Guild.HasGuild)
        {
            StateManager.SetTo(ScreenState.GuildSearch); // so that joining a guild can lead here
            Screens.Open<UI_GuildSearchPopup>();
        }
        else if (Instance is null)
            Screens.Open<UI_GuildPopup>(screen => screen.firstTab = pass as Tab? ?? Tab.Hall);
        else if (pass is Tab tab)
            Instance.tabs.Select((int)tab);
    }

    protected override void Setup()
    {
        Listen(Guilds.Changed, Refresh);
        Listen(Guilds.Answered, OnAnswered);
        pager.Centred = page => tabs.Select(page.Index);
        pager.Centre((int)firstTab, atOnce: true);
        Refresh();
        Guilds.CheckUp();
    }

    protected override void OnReturn()
    {
        Refresh();
        Guilds.CheckUp();
    }

    void Refresh()
    {
        if (UserData.MyGuildData is not { } guild)
        {
            OnGuildLost();
            return;
        }
        title.Text = Label.Escape(guild.Name);
        hall.Show(guild);
        motto.Text = guild.Description.Length > 0 ? Label.Escape(guild.Description) : LanguageManager.Get("guild_no_description");
        facts.Text = UI_GuildWidget.FactsOf(guild);
        dojo.Show(LanguageManager.Get(UserData.IsFreeGuildRollAvailable ? "dojo_door_free" : "dojo_door"));
        dojo.Button.Note(Dojo.WantsPlayer ? "!" : "");
        foreach (var (key, button) in keys)
            button.Note(key.WantsPlayer() ? "!" : "");
        settings.Node.Active = guild.MyRole >= GuildRole.Officer;
        leave.Node.Active = !settings.Node.Active;
        bundle.Node.Active = GuildData.GuildSaleType is not null;
        foreach (var banner in banners)
            banner.UpdateVisuals(guild);
        members.UpdateWidgets(guild);
        tabs.Note((int)Tab.Hall, (Dojo.WantsPlayer ? 1 : 0) + keys.Count(static key => key.Key.WantsPlayer()));
        tabs.Note((int)Tab.Members, guild.Applications);
        tabs.Note((int)Tab.Events, GuildEvent.All.Count(static one => one.WantsPlayer));
    }

    void OnGuildLost()
    {
        if (quitClicked || !IsOnTop && Screens.Find<UI_GuildSettings>() is null)
            return;
        Screens.Find<UI_GuildSettings>()?.QuitPopup();
        var hasLeft = PlayFabController.IsQueued(PlayFabCalls.GUILD_LEAVE);
        if (LeaveTo(ScreenState.MainLobby))
            Guilds.Tell(
                "guild_quit_confirmed_title",
                LanguageManager.Get(hasLeft ? "guild_quit_confirmed_msg" : "guild_no_longer_member", title.Text)
            );
    }

    void OnAnswered(ServerAnswer answer, bool isDone)
    {
        if (isDone && answer.Call == PlayFabCalls.GUILD_SAVE_CHANGES)
            Guilds.Tell("guild_settings_title", LanguageManager.Get("guild_update_confirmed_msg"));
    }

    static IEnumerable<HallKey> Keys =>
        [
            new("lb_ranking_icon", "leaderboard_title", static () => Screens.Open<UI_GuildLeaderboard>()),
            .. GuildEvent.All.SelectMany(static one => one.Keys),
        ];

    public override void BackClicked() => LeaveTo(StateManager.WayBack);
}
