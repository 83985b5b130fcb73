using Game.Profiles;

namespace Game.Guild;

/// <summary>The hall's list of members. Leaders and officers switch it to managing them, or to the applicants.</summary>
public sealed class UI_GuildPopup_ModManager : Component
{
    Listing<UI_GuildPopup_ModWidget> list = null!;
    ButtonHelper sortButton = null!,
        manageButton = null!,
        requestsButton = null!;
    bool sortByTrophies = true,
        modMode,
        requestMode;

    /// <summary>The guild record whose applicants were requested last, so that each is requested once.</summary>
    GuildData? askedFor;

    public static UI_GuildPopup_ModManager Build()
    {
        var m = new UI_GuildPopup_ModManager();
        return Kit.Down(
                Token.S4,
                Kit.Space(Token.S8), // room for the badge
                Kit.Across(
                    Token.S12,
                    m.sortButton = Button("sort", () => m.sortByTrophies = !m.sortByTrophies),
                    m.manageButton = Button("manage", () => (m.modMode, m.requestMode) = (!m.modMode, false)),
                    m.requestsButton = Button("requests", () => (m.modMode, m.requestMode) = (false, !m.requestMode))
                ),
                m.list = Kit.ListOf(UI_GuildPopup_ModWidget.Build(), gap: Token.S8).WhenEmpty("guild_no_applicants")
            )
            .Pivoted(0.5f, 1)
            .Node.Add(m);

        ButtonHelper Button(string name, Action change) =>
            Kit.Button("", () => m.Switch(change), Style.Night, 230, Token.ButtonRow).Named(name);
    }

    void Switch(Action change)
    {
        SoundManager.Click(true);
        change();
        list.Rewind();
        UpdateWidgets(UserData.MyGuildData!);
    }

    public void UpdateWidgets(GuildData guild)
    {
        var leads = guild.MyRole >= GuildRole.Officer;
        manageButton.Node.Active = leads;
        requestsButton.Node.Active = leads && guild.Settings.IsPrivate;
        (modMode, requestMode) = (modMode && leads, requestMode && requestsButton.Node.Active);
        if (
            guild.Applications > Guilds.Applicants.Count
            && !PlayFabController.IsQueued(PlayFabCalls.GUILD_HANDLE_APPLICATIONS)
            && askedFor != guild
        )
        {
            askedFor = guild;
            PlayFabManager.GetGuildApplications();
        }
        sortButton.Say(sortByTrophies ? "guild_by_trophies" : "guild_by_login");
        manageButton.Say(modMode ? "guild_done" : "guild_manage");
        requestsButton.Say(requestMode ? "guild_done" : "guild_requests");
        (manageButton.Style, requestsButton.Style) = (modMode ? Style.Primary : Style.Night, requestMode ? Style.Primary : Style.Night);
        requestsButton.Note(Guilds.Applicants.Count > 0 && !requestMode ? Guilds.Applicants.Count.ToString() : "");
        var shown = (requestMode ? Guilds.Applicants : guild.Members).OrderByDescending(member =>
            sortByTrophies ? member.Profile.ArenaPoints
            : member.IsOnline ? long.MaxValue
            : member.Profile.LastLogin.Ticks
        );
        list.Show([.. shown], (row, member) => row.Init(member, guild, modMode || requestMode));
    }
}

/// <summary>A member or an applicant: face, name, role and last login, with trophies or with what the player may do about them.</summary>
public sealed class UI_GuildPopup_ModWidget : Component
{
    const float Height = 100,
        Left = -Kit.PageWidth / 2;

    Sprite card = null!,
        online = null!,
        score = null!;
    UI_AvatarWidget avatar = null!;
    Label name = null!,
        detail = null!,
        trophies = null!;
    Badge role = null!;
    ButtonHelper yes = null!,
        no = null!;
    GuildMember member = null!;
    bool isApplicant;

    public static UI_GuildPopup_ModWidget Build()
    {
        var w = new UI_GuildPopup_ModWidget
        {
            avatar = Kit.Avatar(ground: "blue", takesTap: false),
            trophies = Kit.Loud("", 26, 100).At(14, 1),
        };
        w.card = Kit.Card(Kit.PageWidth, Height)
            .Holding(
                w.avatar.Scaled(0.8f).At(Left + 58, 3),
                (w.online = Kit.Plate("mini_leaf", 26, 26)).At(Left + 92, -26),
                (w.name = Kit.Heading("", Token.Heading, 270)).Left().Named("player name").At(Left + 118, 20),
                (w.detail = Kit.Text("", Token.Caption, 400)).Soft().Left().At(Left + 118, -16),
                (w.role = Kit.Badge("", "teal")).Named("role").At(106, 20),
                (w.score = Kit.Plate("pill", 150, 44)).At(266, 2).Holding(Kit.Icon(Kit.Atlas, "trophy_big", 46).At(-60, 0), w.trophies),
                (w.yes = Kit.Key("check", w.YesClicked)).Once().Named("accept").At(222, 3),
                (w.no = Kit.Key("cross", w.NoClicked, style: Style.Danger)).Once().Named("remove").At(306, 3)
            );
        return Kit.Bare(w.card, Kit.PageWidth, Height, w.Tapped).Named("member").Node.Add(w);
    }

    public void Init(GuildMember shown, GuildData guild, bool withButtons = false)
    {
        var (profile, theirs) = (shown.Profile, guild.RoleOf(shown.Id));
        (member, isApplicant) = (shown, theirs == GuildRole.None);
        card.Name = profile.IsSelf ? "card_gold" : "card";
        avatar.RefreshMe(profile.AvatarIndexRaw);
        online.Node.Active = shown.IsOnline;
        name.Text = Label.Escape(profile.ShownName);
        detail.Text =
            $"{Kit.LevelText(profile.XpLevel)} · {(shown.IsOnline ? LanguageManager.Get("guild_online") : profile.LastLoginText)}";
        role.Show(theirs > GuildRole.Member ? LanguageManager.Get(theirs == GuildRole.Leader ? "guild_leader" : "guild_officer") : "");
        role.Plate.Name = theirs == GuildRole.Leader ? "badge_amber" : "badge_teal"; // red would promise something to do
        trophies.Text = Kit.Amount(profile.ArenaPoints);

        var change = theirs == GuildRole.Officer ? ActionType.Demote : ActionType.Promote;
        var mayChange = GuildRules.Allows(guild.MyRole, change, theirs) && (change == ActionType.Demote || !guild.IsModCapped);
        yes.Node.Active = withButtons && (isApplicant || mayChange);
        no.Node.Active = withButtons && (isApplicant || GuildRules.Allows(guild.MyRole, ActionType.KickOut, theirs));
        score.Node.Active = !yes.Node.Active && !no.Node.Active;
        yes.Icon!.Show(
            Kit.Atlas,
            isApplicant ? "check"
                : change == ActionType.Demote ? "demote_icon"
                : "promote_icon",
            46
        );
    }

    void YesClicked()
    {
        if (isApplicant)
            Guilds.Answer(member, accept: true);
        else
            Guilds.AskToChangeRole(member);
    }

    void NoClicked()
    {
        if (isApplicant)
            Guilds.Answer(member, accept: false);
        else
            Guilds.AskToRemove(member);
    }

    void Tapped()
    {
        SoundManager.Click(true);
        UI_ProfileScreen.LaunchProfilePopup(member.Profile);
    }
}
