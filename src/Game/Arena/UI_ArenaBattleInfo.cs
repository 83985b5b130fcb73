/*
 * Shows the chosen opponent's defenders, both sides' power and the trophy stakes before the player
 * picks a team for an arena fight. Build creates the widgets and keeps them in fields, Setup fills
 * them from Fight.Match, and ShowStakes rewrites the values that can change while the screen is
 * open. Fight must be set before the screen is built, because Build already reads Fight.Revenge to
 * choose the page. A tap on the fight button leads on to the team choice in UI_ArenaPopup.
 */
using Game.Battle;
using Game.LiveEvents;

namespace Game.Arena;

/// <summary>The opponent's defense team, and the trophies to win or lose.</summary>
public sealed class UI_ArenaBattleInfo : PopupHelper
{
    UI_EnemyWidget[] enemies = [];
    RankRow opponent = null!;
    Fact win = null!,
        defeat = null!,
        ownPower = null!,
        enemyPower = null!;
    RewardRow rewards = null!;
    PushButton fightButton = null!;

    public ArenaFight Fight { get; set; } = null!;

    [Layout("UI/ArenaBattleInfo")]
    static Node Build(UI_ArenaBattleInfo s)
    {
        const float half = (Kit.PageWidth - Token.S12) / 2;
        // Two rows of three, shifted against each other: slots 0 to 2 stand at x -262, -50 and 162
        // on the lower row, slots 3 to 5 at -156, 56 and 268 on the upper one.
        s.enemies =
        [
            .. Enumerable
                .Range(0, 6)
                .Select(static slot =>
                    UI_EnemyWidget.Build(2.3f).WithBadgeInFront().At((slot % 3 - 1) * 212 + (slot < 3 ? -50 : 56), slot < 3 ? 54 : 206)
                ),
        ];
        s.fightButton = Kit.PricedButton("btn_fight", s.FightClicked, width: 400).Named("fight");
        // The enemies are handed over in reverse, so slot 5 is the first child and slot 0 the
        // last.
        return Kit.StageScreen(
            s,
            new Page(ArenaLook.Theme, s.Fight.Revenge is null ? "arena_battle" : "arena_revenge")
            {
                Balances = [ArenaLook.Trophies(), ArenaLook.Tickets()],
            },
            new Node("defenders", [.. Enumerable.Reverse(s.enemies).Select(static enemy => enemy.Node)]),
            724,
            s.opponent = Kit.RankRow(ArenaLook.Trophy).Named("opponent"),
            Kit.Across(
                Token.S12,
                s.ownPower = Kit.Fact("nav_battle_icon", "arena_own_power", half),
                s.enemyPower = Kit.Fact("arena_defense", "arena_enemy_power", half)
            ),
            Kit.Across(
                Token.S12,
                s.win = Kit.Fact(ArenaLook.Trophy, "arena_victory", half).Explained("arena_points_elo").Named("win"),
                s.defeat = Kit.Fact("arena_lost", "arena_defeat", half).Named("defeat")
            ),
            Kit.Across(Token.S24, Kit.Loud("arena_victory_rewards", Token.Body).Golden(), s.rewards = Kit.Rewards())
                .On("well", Kit.PageWidth, Token.S12),
            s.fightButton
        );
    }

    /// <summary>
    /// Needs a Match on the fight. A null DivisionPosition stays null through the + 1 and ends as
    /// rank 0, while position 0 becomes rank 1.
    /// </summary>
    protected override void Setup()
    {
        var match = Fight.Match!;
        // Sorting by place and dropping the keys closes gaps: defenders at places 0, 2 and 5 fill
        // widgets 0, 1 and 2. Widgets beyond the end of the list, or all six without a team, get
        // the default value.
        var team = match.ArenaDefenseTeam?.Team.OrderBy(static place => place.Key).Select(static place => place.Value).ToList() ?? [];
        foreach (var (slot, enemy) in enemies.Index())
            enemy.ShowEnemy(team.ElementAtOrDefault(slot));
        Motion.Follow([.. enemies.Select(static enemy => enemy.Node)]);
        // Their rank in the player's group, if they are in it.
        opponent.Show(ArenaLook.StandingOf(match) with { Rank = match.DivisionPosition + 1 ?? 0 });
        ownPower.Show(Kit.Amount(ArenaLook.OwnPower));
        enemyPower.Show(Kit.Amount(match.Power).In(Token.Of(ArenaLook.PowerStyle(match.Power, ArenaLook.OwnPower)) * 1.25f));
        rewards.Show(ArenaRules.BattleRewards(TuningDB.Table, won: true));
        // Statistics and the ticket count can both change under the open screen, so either event
        // redraws the stakes. The direct call below gives the first values without waiting for an
        // event.
        Listen(Statistics.Changed, ShowStakes);
        Listen(Inventory.Changed, _ => ShowStakes());
        ShowStakes();
        UI_HolidayGift.HideIn(this, GiftPlaces.ArenaVs);
    }

    void ShowStakes()
    {
        win.Show(ArenaLook.Change(ArenaLook.Preview(Fight.Match!, true)));
        defeat.Show(ArenaLook.Change(ArenaLook.Preview(Fight.Match!, false)));
        // The price shown is a fixed 1; the last argument only tells whether the player owns a
        // ticket.
        fightButton.Cost(Kit.Atlas, "arena_ticket_small", "1", Inventory.ArenaTicket > 0);
    }

    void FightClicked()
    {
        if (Inventory.HeroCount == 0)
        {
            Core.Refuse(LanguageManager.Get("feedback_incomplete_team"));
            return;
        }
        SoundManager.Click(true);
        UI_ArenaPopup.ChooseTeam(Fight);
    }
}
