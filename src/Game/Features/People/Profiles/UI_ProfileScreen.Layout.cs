/*
 * Builds the node tree of the profile screen and stores the parts that change later in fields,
 * from inside the nested expressions. Build joins the action buttons, the stage with the player's
 * card and champion, three facts, the team keys and the formation. What depends on the backend's
 * answer begins switched off or as a placeholder, and ShowUserFetchedData and OnTeamSelected fill
 * it in. The fields are null until Build has run, so code that touches them must come after it.
 */
using Game.Guild;
using Game.Heroes;

namespace Game.Profiles;

public sealed partial class UI_ProfileScreen
{
    static readonly Theme theme = new("BATTLE_SPAR", 0x1F9FB0)
    {
        Pattern = "banners",
        Air = Air.Petals,
        Ribbon = Style.Teal,
    };

    /// <summary>Beside the emblem on the player's card.</summary>
    const float GuildNameWidth = 272;

    UI_AvatarWidget avatar = null!;
    ChatHonours honours = null!;
    UI_HeroLevelWidget heroLevelWidget = null!;
    Label nameLabel = null!;
    Label levelLabel = null!;
    Label loginLabel = null!;
    Stack guildLine = null!;
    UI_GuildWidget_Emblem guildEmblem = null!;
    Label clubLabel = null!;
    LargeFighter champion = null!;
    ButtonHelper heroLevelLbButton = null!;
    Fact power = null!;
    Fact arena = null!;
    Fact campaign = null!;
    UI_ProfileScreen_TeamSelection teamSelection = null!;
    /// <summary>
    /// Empty until Team fills it. OnTeamSelected takes slots modulo its length, so no team may be
    /// selected before that.
    /// </summary>
    HeroWidget[] heroes = [];
    Node formation = null!;
    Node loading = null!;
    Stack notFound = null!;
    Stack noTeam = null!;
    ButtonHelper sparButton = null!;
    ButtonHelper trophyRoomButton = null!;
    Node alltimerNode = null!;

    [Layout("UI/ProfileScreen")]
    static Node Build(UI_ProfileScreen s) =>
        Kit.StageScreen(
            s,
            new Page(theme, "profile_title")
            {
                Actions =
                [
                    s.trophyRoomButton = Kit.Button("hof_tab_trophies", s.OnTrophyRoomClicked, Style.Secondary, height: Token.ButtonPrompt)
                        .Named("trophy room")
                        .Off(),
                    s.sparButton = Kit.Button("spar", s.OnSparClicked, height: Token.ButtonPrompt).Named("spar").Off(),
                ],
            },
            Stage(s),
            500,
            Kit.Across(
                Token.S12,
                s.power = Fact("nav_battle_icon", "profile_power"),
                s.arena = Fact("trophy_big", "menu_fight_arena", 270),
                s.campaign = Fact("nav_campaign_icon0", "menu_fight_campaign")
            ),
            s.teamSelection = UI_ProfileScreen_TeamSelection.Build(s.OnTeamSelected),
            Team(s)
        );

    /// <summary>
    /// The dashes stand until a value is known. Power gets its value only when a team is selected,
    /// so a profile without any team keeps them.
    /// </summary>
    static Fact Fact(string icon, string caption, float width = 212)
    {
        var fact = Kit.Fact(icon, caption, width);
        fact.Value.Text = "--";
        return fact;
    }

    /// <summary>The best fighter of the selected team stands beside the player's card.</summary>
    static Node Stage(UI_ProfileScreen s)
    {
        // The room for text is the card's width less Token.S24 on both sides, the same inset that
        // the panel is given below.
        const float width = 380,
            room = width - 2 * Token.S24;
        s.guildEmblem = UI_GuildWidget_Emblem.Build(56);
        var card = Kit.Down(
                Token.S4,
                (s.honours = Kit.ChatHonours(s.avatar = Kit.Avatar())).Holding(
                    (s.heroLevelWidget = UI_HeroLevelWidget.Build()).Scaled(0.7f).At(114, -24).Off()
                ),
                (s.nameLabel = Kit.Loud("", Token.Title, room)).Named("player name"),
                (s.levelLabel = Kit.Loud("", Token.Body)).Golden(),
                (s.guildLine = Kit.Across(Token.S4, s.guildEmblem, s.clubLabel = Kit.Loud("", Token.Body).Named("guild name"))).Off(),
                s.loginLabel = Kit.Text("", Token.Caption, room).Light()
            )
            .On("panel_night", width, Token.S24);
        // The whole line is the button. It stays off until ShowGuild has found a guild, which is
        // why OnGuildClicked can use GuildData without a check.
        s.guildLine.Named("guild").Node.Add(new Button(s.OnGuildClicked));
        return new Node(
            "stage",
            (s.champion = Kit.LargeFighter(0.68f)).At(-172, 52).Off(),
            card.At(170, 208),
            s.alltimerNode = new Node("records").At(-172, 46),
            Kit.Down(
                    Token.S8,
                    SocialKeys(s),
                    (s.heroLevelLbButton = Kit.Key("lb_ranking_icon", s.OnHeroLbClicked)).Named("top fighters").Off()
                )
                .Named("keys")
                .Pivoted(0.5f, 1)
                .At(-327, 390)
        );
    }

    /// <summary>The front row above the back row.</summary>
    static Node Team(UI_ProfileScreen s)
    {
        // Six cards are made once and reused for whichever team is selected; OnTeamSelected only
        // hides and refills them.
        s.heroes = [.. Enumerable.Range(0, 6).Select(static _ => Kit.HeroCard())];
        s.formation = new Node("formation").Off();
        foreach (var (slot, card) in s.heroes.Index())
        {
            // The cards here only display a team, so taps on them are turned off.
            card.isClickable = false;
            // Slots 0 to 2 form the front row at height 98, slots 3 to 5 the back row at -98.
            // Columns stand at -60, 96 and 252, so slot 4 has 4 % 3 = 1 and lands at 96, -98.
            s.formation.Holding(card.At(-60 + slot % 3 * 156, slot < 3 ? 98 : -98));
        }
        // The captions share the heights of their rows, so a change to the 98 above has to be made
        // here too.
        s.formation.Holding(
            Kit.Loud("profile_front", Token.Body, 170).At(-250, 98),
            Kit.Loud("profile_back", Token.Body, 170).At(-250, -98)
        );
        // The four share one place, and only the loading sign begins visible. The answer removes
        // it and brings up the formation, the notice for an unknown player or the one for a
        // missing team.
        return Kit.Well(Kit.PageWidth, 420)
            .Holding(
                s.formation,
                s.loading = Kit.Loading(),
                (s.notFound = Kit.Empty("profile_not_found")).Off(),
                (s.noTeam = Kit.Empty("profile_no_team")).Off()
            );
    }
}
