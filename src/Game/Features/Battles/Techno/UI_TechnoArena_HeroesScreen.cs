/*
 * Plays back the change in health since the last fight. Build splits the squad into those who
 * fought and those who rested, and keeps each health bar with its hero in bars. Refresh sets every
 * bar to its old value, then ShowSummary moves them one after another to the present one.
 */
using Game.Heroes;

namespace Game.Techno;

/// <summary>Between two fights: what the last one has cost those who fought, and what the others have regained.</summary>
public sealed class UI_TechnoArena_HeroesScreen : TechnoScreen
{
    readonly List<(HeroWidgetSupport_Techno Bar, HeroData Hero)> bars = [];

    /// <summary>
    /// Must be set before the screen is built, since Build reads the formation from it.
    /// </summary>
    public TechnoFight Fight { get; set; } = null!;

    [Layout("UI/TechnoArenaHeroesScreen")]
    static Node Build(UI_TechnoArena_HeroesScreen s)
    {
        // A lookup gives an empty sequence for a missing key, so a group without heroes simply
        // gets no section.
        var fought = Arena.AllHeroes.ToLookup(hero => s.Fight.Formation.Contains(hero.HeroIndex));
        return Kit.TaskScreen(
            s,
            new Page(Look, "techno_squad")
            {
                Says = LanguageManager.Get("techno_says_rest", Rules.HERO_HEAL),
                Actions = [Kit.Button("btn_continue", s.BackClicked, width: 380, height: Token.ButtonBig).Named("onward")],
            },
            Kit.Scroll([.. s.Section("techno_fought", fought[true]), .. s.Section("techno_rested", fought[false])])
        );
    }

    /// <summary>
    /// Up to four heroes share one line; more are set in lines of three, so five become 3 and 2.
    /// </summary>
    IEnumerable<Node> Section(string title, IEnumerable<HeroData> heroes) =>
        heroes.Any()
            ?
            [
                Kit.Section(title),
                .. heroes.Chunk(heroes.Count() > 4 ? 3 : 4).Select(line => HealthCards(line, 1, (bar, hero) => bars.Add((bar, hero))).Node),
            ]
            : [];

    protected override void Refresh()
    {
        foreach (var (bar, hero) in bars)
            bar.UpdateHealth(Before(hero));
        StartRoutine(ShowSummary());
    }

    /// <summary>
    /// A hero without an old value counts as having had full health, 1.
    /// </summary>
    float Before(HeroData hero) => Fight.OldHps.GetValueOrDefault(hero.HeroIndex, 1);

    IEnumerator ShowSummary()
    {
        yield return Wait.RealSeconds(0.3f);
        foreach (var (bar, hero) in bars)
        {
            var (before, now) = (Before(hero), Arena.GetMyHpPercentage(hero));
            bar.ShowChange(before, now);
            // Only a gain sparkles; a loss or no change just moves the bar.
            if (now > before)
                FXManager.Instance?.ShowFX(FXtype.n_SparklesGreen, bar.Node.WorldPosition);
            SoundManager.TickTiny();
            yield return Wait.RealSeconds(0.06f);
        }
    }
}
