/*
 * Prepares the next fight of a run. Build lays out the opponent's places, the three facts and the
 * squad's health, and Refresh fills in the opponent, the stake and both powers from Match. The
 * squad's health bars are filled in Build and not by Refresh. The attack button makes a
 * TechnoFight for the same Match and passes on to the choice of team.
 */
using Game.Battle;
using Game.Profiles;

namespace Game.Techno;

/// <summary>The next opponent's team on the floor, the squad's health below it, and the switch for auto battle.</summary>
public sealed class UI_TechnoArena_PreFight : TechnoScreen
{
    /// <summary>
    /// Slots 0 to 2 are the front row, larger and lower on the stage; the rest stand behind.
    /// </summary>
    readonly UI_EnemyWidget[] enemies = new UI_EnemyWidget[TechnoRules.FightersInBattle];
    UI_AvatarWidget opponentAvatar = null!;
    Fact power = null!,
        myPower = null!,
        stake = null!;

    /// <summary>
    /// Must be set before the screen is built: Build already reads the opponent's name.
    /// </summary>
    public FriendProfile Match { get; set; } = null!;

    [Layout("UI/TechnoArenaPreFight")]
    static Node Build(UI_TechnoArena_PreFight s)
    {
        var stage = new Node("opponents");
        // Counts down so that the rear row is added to the stage before the front one. Slot 0
        // lands at x = -232 - 44 = -276, y = 46; slot 4, in the middle of the rear, at x = 0 + 44
        // = 44, y = 216.
        for (var slot = s.enemies.Length - 1; slot >= 0; slot--)
            stage.Add(
                (s.enemies[slot] = UI_EnemyWidget.Build(slot < 3 ? 2.1f : 1.8f).WithBadgeInFront()).At(
                    (slot % 3 - 1) * 232 + (slot < 3 ? -44 : 44),
                    slot < 3 ? 46 : 216
                )
            );
        stage.Add(
            Kit.Across(
                    Token.S12,
                    (s.opponentAvatar = Kit.Avatar()).Scaled(0.75f),
                    Kit.Loud(Label.Escape(s.Match.ShownName), Token.Title).Golden()
                )
                .At(0, 452)
        );
        // The title counts the fight to come, so two recorded fights make it number 3. The squad
        // is cut into lines of half the team size rounded up: a size of 9 would give lines of up
        // to 5.
        return Kit.StageScreen(
            s,
            new Page(Look, LanguageManager.Get("techno_fight_of", Record.fights.Count + 1, Rules.MAX_RUN_FIGHTS))
            {
                Actions = [Kit.Button("techno_choose_team", s.OnAttackClicked, width: 420, height: Token.ButtonBig).Named("attack")],
            },
            stage,
            610,
            Kit.Scroll(
                Kit.Across(
                    Token.S12,
                    s.myPower = Kit.Fact("battle_power_icon", "team_power", 230),
                    s.stake = Kit.Fact("techno_trophy_big", "techno_stake", 230),
                    s.power = Kit.Fact("hm_skull", "techno_enemy_power", 230)
                ),
                Kit.Down(
                    Token.S12,
                    [
                        .. Arena
                            .AllHeroes.Chunk((Rules.TEAM_SIZE + 1) / 2)
                            .Select(static line =>
                                HealthCards(line, 0.92f, static (bar, hero) => bar.UpdateHealth(Arena.GetMyHpPercentage(hero))).Node
                            ),
                    ]
                ),
                AutoSwitch()
            )
        );
    }

    /// <summary>
    /// Below the level for auto battle a text takes the place of the switch. The switch writes
    /// straight to Arena.auto, so there is nothing to save on leaving.
    /// </summary>
    static Node AutoSwitch() =>
        Kit.Across(
            Token.S16,
            Kit.Loud("techno_auto_title", Token.Heading),
            Arena.IsAutoDisabled
                ? Kit.Loud(LanguageManager.Get("unlocks_at_level", Rules.XP_AUTO_LOCK), Token.Body).Soft().Node
                : Kit.Switch(Arena.auto, static on => Arena.auto = on).Named("auto battle").Node,
            Explaining.QuestionMark("techno_auto", "battle_power_icon").Scaled(0.8f)
        );

    protected override void Refresh()
    {
        // Orders the team by place and then drops the keys, which closes gaps: fighters at keys 2,
        // 5 and 7 fill slots 0, 1 and 2.
        var team = Match.ArenaDefenseTeam?.Team.OrderBy(static place => place.Key).Select(static place => place.Value).ToList();
        // Slots beyond the team, or all of them if the opponent has no defence team, are given
        // null.
        foreach (var (slot, figure) in enemies.Index())
            figure.ShowEnemy(team?.ElementAtOrDefault(slot));
        opponentAvatar.RefreshMe(Match.AvatarIndexRaw);
        opponentAvatar.Callback = () => UI_ProfileScreen.LaunchProfilePopup(Match);
        stake.Show(Kit.Amount(Match.StatValue));
        power.Show(Kit.Amount(Match.Power));
        myPower.Show(Kit.Amount(Arena.GetCurrentTeam().CalculatedTeamPower));
    }

    void OnAttackClicked()
    {
        SoundManager.Click(vary: true);
        new TechnoFight { Match = Match }.ChooseTeam();
    }
}
