/*
 * Shows one opponent before a fight: their defenders, both teams' power, the trophies at stake and
 * the rewards for winning. The opener sets Fight first, since Build already reads it for the title
 * and the two busts. Build makes the widgets, Setup fills them, and ShowStakes runs again whenever
 * statistics or inventory change. The fight button leads through UI_ArenaPopup.ChooseTeam, which
 * closes the arena's screens once the team screen is up.
 */
using Game.Battle;
using Game.LiveEvents;

namespace Game.Arena;

/// <summary>The opponent's defense team, and the trophies to win or lose.</summary>
public sealed class UI_ArenaBattleInfo : PopupHelper
{
    UI_EnemyWidget[] enemies = [];
    RankRow opponent = null!;
    readonly Label ownPower = Kit.Loud("", Token.Title, 160),
        enemyPower = Kit.Loud("", Token.Title, 160);
    Fact win = null!,
        defeat = null!;
    RewardRow rewards = null!;
    ButtonHelper fightButton = null!;

    /// <summary>
    /// Must be set, with its Match, before the screen is built. A Revenge that isn't null only
    /// changes the title here.
    /// </summary>
    public ArenaFight Fight { get; set; } = null!;

    [Layout("UI/ArenaBattleInfo")]
    static Node Build(UI_ArenaBattleInfo s)
    {
        // Two rows of three, the second shifted sideways against the first: slot 0 stands at
        // (-262, 54), slot 3 at (-156, 206) and slot 4 at (56, 206).
        s.enemies =
        [
            .. Enumerable
                .Range(0, 6)
                .Select(static slot =>
                    UI_EnemyWidget.Build(2.3f).WithBadgeInFront().At((slot % 3 - 1) * 212 + (slot < 3 ? -50 : 56), slot < 3 ? 54 : 206)
                ),
        ];
        s.win = Stake(ArenaLook.Trophy, "arena_victory", 450, 0x2C9A5C).Explained("arena_points_elo").Named("win");
        // The rewards hang on the victory plate, so they move with it.
        s.win.Node.Add((s.rewards = Kit.Rewards(84, 200)).From(1).At(206, 2).Node);
        s.defeat = Stake("arena_lost", "arena_defeat", 256, 0x6A4A8C).Named("defeat");
        s.fightButton = Kit.PricedButton("btn_fight", s.FightClicked, width: 400).Named("fight");
        return Kit.StageScreen(
            s,
            new Page(ArenaLook.Theme, s.Fight.Revenge is null ? "arena_battle" : "arena_revenge")
            {
                Balances = [ArenaLook.Trophies(), ArenaLook.Tickets()],
            },
            new Node("defenders", [.. Enumerable.Reverse(s.enemies).Select(static enemy => enemy.Node)]),
            724,
            s.opponent = Kit.RankRow(ArenaLook.Trophy).Named("opponent"),
            s.Versus(),
            Kit.Across(Token.S12, s.win, s.defeat),
            s.fightButton
        );
    }

    /// <summary>The first fighters of both teams look at each other, with the power of all beside them.</summary>
    Node Versus()
    {
        var card = Kit.Spotlight(
            168,
            Kit.PageWidth,
            Kit.Icon(Kit.Atlas, "nav_battle_icon", 88),
            Kit.Loud("arena_own_power", Token.Caption, 172).At(-134, 30),
            ownPower.At(-134, -12),
            Kit.Loud("arena_enemy_power", Token.Caption, 172).At(134, 30),
            enemyPower.At(134, -12)
        );
        // A team without an existing hero gets no bust, and the card still shows its power.
        if (FirstOf(UserData.TeamData.GetTeam(BattleMode.Arena)) is { } own)
            card.Bust(own.Prefix, -308, 0.44f);
        if (FirstOf(Fight.Match!.ArenaDefenseTeam) is { } other)
            card.Bust(other.Prefix, 308, 0.44f, looksLeft: true);
        return card.Node;
    }

    /// <summary>
    /// The existing hero with the lowest place key, or null for a missing or empty team.
    /// </summary>
    static HeroData? FirstOf(BattleTeam? team) =>
        team?.Team.OrderBy(static place => place.Key).Select(static place => place.Value).FirstOrDefault(HeroData.Exists);

    /// <summary>The trophies that can be won or lost, on a plate of the given colour.</summary>
    static Fact Stake(string icon, string caption, float width, uint colour)
    {
        var stake = Kit.Fact(icon, caption, width, 112);
        // Swaps the plate's sprite for one that takes a tint, then colours it.
        var plate = stake.Node.Get<Sprite>()!;
        (plate.Name, plate.Colour) = ("tint_card", Colour.Hex(colour));
        return stake;
    }

    protected override void Setup()
    {
        var match = Fight.Match!;
        // Sorted by place and then read by position in the list. A missing team gives an empty
        // list, and a widget past its end is shown null.
        var team = match.ArenaDefenseTeam?.Team.OrderBy(static place => place.Key).Select(static place => place.Value).ToList() ?? [];
        foreach (var (slot, enemy) in enemies.Index())
            enemy.ShowEnemy(team.ElementAtOrDefault(slot));
        Motion.Follow([.. enemies.Select(static enemy => enemy.Node)]);
        // Their rank in the player's group, if they are in it.
        opponent.Show(ArenaLook.StandingOf(match) with { Rank = match.DivisionPosition + 1 ?? -1 });
        ownPower.Text = Kit.Amount(ArenaLook.OwnPower);
        // Amber when the difference is under 15% of the larger power: against an own power of 900,
        // 1000 is amber (100 is under 150). Against 800 it is vermilion (200 is not).
        enemyPower.Text = Kit.Amount(match.Power).In(Token.Of(ArenaLook.PowerStyle(match.Power, ArenaLook.OwnPower)) * 1.25f);
        rewards.Show(ArenaRules.BattleRewards(TuningDB.Table, won: true));
        // The stakes follow the player's trophies and the button follows the tickets, so both
        // events redraw them. The call below does the first drawing.
        Listen(Statistics.Changed, ShowStakes);
        Listen(Inventory.Changed, _ => ShowStakes());
        ShowStakes();
        UI_HolidayGift.HideIn(this, GiftPlaces.ArenaVs);
    }

    void ShowStakes()
    {
        // Both outcomes are computed from the current points, so a change of trophies while the
        // screen is open changes them too.
        win.Show(ArenaLook.Change(ArenaLook.Preview(Fight.Match!, true)));
        defeat.Show(ArenaLook.Change(ArenaLook.Preview(Fight.Match!, false)));
        // The last argument tells the button whether the player can pay the one ticket.
        fightButton.Cost(Kit.Atlas, "arena_ticket_small", "1", Inventory.ArenaTicket > 0);
    }

    void FightClicked()
    {
        // Without a single hero there is no team to choose, so the click ends before the team
        // screen.
        if (Inventory.HeroCount == 0)
        {
            Core.Refuse(LanguageManager.Get("feedback_incomplete_team"));
            return;
        }
        SoundManager.Click(true);
        UI_ArenaPopup.ChooseTeam(Fight);
    }
}
