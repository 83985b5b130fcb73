using System.Text.Json.Nodes;

namespace Game.Guild;

/// <summary>The screen of a player without a guild: the keeper proposes one and lists others; one can be looked up or founded.</summary>
public sealed class UI_GuildSearchPopup : PopupHelper
{
    Listing<UI_GuildWidget> list = null!;
    Node loading = null!;
    List<GuildData> guildDatas = [];

    public override bool IsBusy => Guilds.IsChanging;

    [Screen(ScreenState.GuildSearch)]
    static void Launch(object? pass)
    {
        if (UserData.Guild.HasGuild) // a guild has accepted the player during a battle
        {
            StateManager.SetTo(ScreenState.Guild);
            Screens.Open<UI_GuildPopup>();
        }
        else
            Screens.Open<UI_GuildSearchPopup>();
    }

    [Layout("Popups/GuildSearchPopup")]
    static Node Build(UI_GuildSearchPopup s) =>
        Kit.TaskScreen(
            s,
            new Page(GuildHall.Theme, "guild_join")
            {
                Says = "guild_keeper_looking",
                Actions =
                [
                    Kit.Button("guild_search", s.SearchClicked, Style.Night).Named("search"),
                    Kit.Button("btn_refresh", s.RefreshClicked, Style.Night).Named("refresh"),
                    Kit.Button("btn_create", s.CreateClicked, Style.Secondary).Named("create"),
                ],
            },
            s.list = Kit.ListOf(UI_GuildWidget.Build()).Holding(s.loading = Kit.Loading().At(0, -300))
        );

    protected override void Setup()
    {
        Listen(Guilds.Answered, OnAnswered);
        PlayFabManager.SearchForGuilds();
    }

    /// <summary>However the player has got into a guild, the hall opens once nothing lies over this screen.</summary>
    protected override void Update()
    {
        if (UserData.MyGuildData is not { } guild || !IsOnTop || Guilds.IsChanging || !LeaveTo(ScreenState.Guild))
            return;
        var name = Label.Escape(guild.Name);
        SoundManager.SuperClick();
        Guilds.Tell(
            "guild_join_confirmed_title",
            LanguageManager.Get(guild.MyRole == GuildRole.Leader ? "guild_founded_msg" : "guild_join_confirmed_msg", name)
        );
    }

    void OnAnswered(ServerAnswer answer, bool isDone)
    {
        if (answer.Result?[GuildKeys.Found] is JsonArray found)
        {
            guildDatas = [.. found.Select(static guild => new GuildData(guild))];
            loading.Active = false;
            list.WhenEmpty("guild_none_found").Rewind();
            this.Say(
                Proposal is { } proposal
                    ? LanguageManager.Get("guild_keeper_proposes", Label.Escape(proposal.Name))
                    : "guild_keeper_found_one"
            );
        }
        else if (answer.Call == PlayFabCalls.GUILD_FETCH && answer.Parameters.ContainsKey("GroupName"))
            OnGroupNameSearched(new GuildData(answer.Result?[GuildKeys.Fetched]));
        else if (answer.Call == PlayFabCalls.GUILD_SEND_APPLICATION && isDone)
        {
            SoundManager.ClickPositive();
            this.Say("guild_keeper_applied");
        }
        if (!loading.Active)
            list.Show(guildDatas, (card, guild) => card.Show(guild, guild == Proposal));
    }

    GuildData? Proposal => guildDatas.Find(static guild => !guild.Settings.IsPrivate) ?? guildDatas.FirstOrDefault();

    void RefreshClicked()
    {
        if (PlayFabController.IsQueued(PlayFabCalls.GUILD_GET_SEARCHES))
            return;
        SoundManager.Click(true);
        loading.Active = true;
        PlayFabManager.SearchForGuilds();
    }

    void SearchClicked()
    {
        SoundManager.Click(true);
        if (
            NameInputScreen.Launch(LanguageManager.Get("club_search_title"), SearchGuild, LanguageManager.Get("club_name_prompt")) is
            { } input
        )
            (input.Limits, input.Validation) = ((GuildRules.ShortestName, GuildRules.LongestName), NameInputScreen.MivvoStyleTitle);
    }

    static void SearchGuild(string? guildName)
    {
        if (!string.IsNullOrWhiteSpace(guildName))
            PlayFabManager.FetchGuild(guildName, isGroupId: false);
    }

    static void OnGroupNameSearched(GuildData guild)
    {
        if (guild.IsLoadedProperly)
            UI_GuildSnapScreen.Open(guild);
        else
            Core.Refuse(LanguageManager.Get("club_search_not_found"));
    }

    void CreateClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_GuildSettings>();
    }

    public override void BackClicked() => LeaveTo(StateManager.WayBack);
}
