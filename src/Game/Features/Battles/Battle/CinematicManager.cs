/*
 * Plays the staged moments of a battle: the intro, the banner between chapters and the dark behind
 * a skill. Build makes the hidden call to fight; Awake publishes the component as Instance and
 * starts PlayIntro, which waits for the screen transition and then for the battle data before the
 * fighters enter. The intro raises BATTLE_START_GAMEPLAY near its end, while the On_Gameplay_Start
 * event leads to StartGameplay, which hands over to BattleManager. The layers, skillOverlay and
 * skillGlow are assigned by whoever sets up the scene and must be there before the intro or a
 * skill uses them.
 */
using Game.Fantasy;
using Game.Progression;

namespace Game.Battle;

/// <summary>What frames the fight: the way into the scene, the call to fight, the dark behind a skill.</summary>
public sealed class CinematicManager : Component
{
    static Ref<CinematicManager> instance;

    public static CinematicManager? Instance => instance.Value;

    /// <summary>How far below their places the layers begin.</summary>
    static readonly Dictionary<string, float> rises = new()
    {
        ["floor"] = -300,
        ["near"] = -320,
        ["far"] = -40,
        ["middle"] = -140,
        ["sky"] = -210,
    };
    /// <summary>
    /// The order is the stagger of PlayParallax, and a name added here needs an entry in rises,
    /// because the lookup throws for a missing key.
    /// </summary>
    static readonly string[] layerOrder = ["floor", "near", "far", "middle", "sky"];

    internal readonly List<(string Name, Sprite Picture)> layers = [];
    internal Sprite skillOverlay = null!,
        skillGlow = null!;
    Node fightNode = null!;
    Label[] fightLetters = null!;
    Sprite fightGlowHorizontal = null!,
        fightGlowCross = null!;

    internal Node Build()
    {
        fightLetters =
        [
            .. LanguageManager
                .Get("battle_fight")
                .Select(letter => Kit.Loud(letter.ToString(), 150).InFront(BattleManager.HUD_DEPTH + 510).Faded(0)),
        ];
        var widths = Array.ConvertAll(fightLetters, letter => TextMeasure.Width(letter) + 6);
        // Starting at minus half the total width centres the row on 0. The size only shrinks: a
        // total of 880 gives 0.75, while 440 stays at 1.
        var (place, size) = (-widths.Sum() / 2, Math.Min(1, 660 / widths.Sum()));
        // The step adds the width of the letter just placed and then advances i, so place is the
        // left edge of letter i. Widths of 100, 200 and 100 start at -200 and put the centres at
        // -150, 0 and 150.
        for (var i = 0; i < widths.Length; place += widths[i++])
        {
            fightLetters[i].Node.X = (place + widths[i] / 2) * size;
            fightLetters[i].FontSize *= size;
        }
        foreach (var letter in fightLetters)
            letter.Gradient = (Colour.Hex(0xFFF8D0), Colour.Hex(0xFFA827));
        fightGlowHorizontal = Kit.Part("soft")
            .Sized(1100, 130)
            .Tinted(Colour.Hex(0xFFB52E))
            .InFront(BattleManager.HUD_DEPTH + 500)
            .Faded(0);
        fightGlowCross = Kit.Part("rays_gold").Sized(900, 900).InFront(BattleManager.HUD_DEPTH + 501).Faded(0);
        fightGlowHorizontal.Additive = fightGlowCross.Additive = true;
        fightNode = new Node("fight", fightGlowHorizontal, fightGlowCross);
        foreach (var letter in fightLetters)
            fightNode.Add(letter.Node);
        fightNode.Active = false;
        return new Node("cinematic", fightNode).With(this);
    }

    protected override void Awake()
    {
        instance = this;
        // DebugBattle.GetSkippy acts only in the Fighting state, so it does nothing until
        // StartGameplay has set that.
        GameManager.GameplayState = GameplayState.PreBattle;
        Listen(Events.On_Gameplay_Start, OnGamePlayStart);
        StartRoutine(PlayIntro());
    }

    // ---------- the way in ----------

    IEnumerator PlayIntro()
    {
        while (UI_VantorTransition.IsTransitioning)
            yield return MivvoHelper.MivvoWaitNull;
        PlayParallax();
        var battle = BattleManager.Instance!;
        battle.Blackout.Alpha = 0.5f;
        yield return MivvoHelper.MivvoWait(0.5f);
        // The figures stand there once the log is known.
        while (BattleManager.BattleData is not { IsLoaded: true, AllHeroes.Count: > 0 })
            yield return MivvoHelper.MivvoWaitNull;

        battle.heroNodeFader.AlphaTo(1, 0.12f);
        IntroduceFighters();
        SoundManager.PlayPitchedSfx(SFX.FightIntro, -1, 0.85f);
        yield return MivvoHelper.MivvoWait(0.25f);

        SoundManager.PlayPitchedSfx(SFX.StarUpdate, -1, 0.85f);
        battle.Blackout.AlphaTo(0, 0.5f);
        fightNode.Active = true;
        fightNode.Position = new Vector2(0, 190);
        fightNode.MoveYTo(230, 3).Ease(Ease.Linear);
        fightGlowHorizontal.Alpha = fightGlowCross.Alpha = 1;
        fightGlowHorizontal.AlphaTo(0, 1.5f);
        fightGlowCross.AlphaTo(0, 0.65f).Ease(Ease.OutQuart);
        fightGlowCross.Node.ScaleTo(0.2f, 0.65f).Ease(Ease.Linear);
        fightGlowCross.Node.RotateTo(45, 0.65f).Ease(Ease.Linear);
        for (var i = 0; i < fightLetters.Length; i++)
        {
            var letter = fightLetters[i];
            letter.Alpha = 1;
            // From() turns a tween round: the given value is the start and the letter's present
            // state the end. Each letter therefore begins pale, displaced and 2.4 times as large,
            // and settles into its place.
            letter.ColourTo(ColorList.Bleach, 0.4f).From().Ease(Ease.OutQuart);
            letter.Node.MoveYTo(-24, 0.3f).From().Ease(Ease.OutElastic);
            letter.Node.ScaleTo(2.4f, 0.16f).From().Ease(Ease.OutCubic);
            yield return MivvoHelper.MivvoWait(0.03f);
        }
        battle.Shake(1);
        yield return MivvoHelper.MivvoWait(0.5f);
        for (var i = 0; i < fightLetters.Length; i++)
        {
            var letter = fightLetters[i];
            letter.Node.MoveYTo(-170 - 10 * i, 0.2f).Ease(Ease.InQuint);
            letter.AlphaTo(0, 0.2f).Ease(Ease.InExpo);
            // Two frames, not a fixed time, separate the letters here, so the stagger depends on
            // the frame rate.
            yield return null;
            yield return null;
        }
        // Raised while the last letter is still fading; the wait of 0.2 after it covers that tween
        // before the node is switched off.
        Events.Instance?.BATTLE_START_GAMEPLAY();
        yield return MivvoHelper.MivvoWait(0.2f);
        fightNode.Active = false;
    }

    /// <summary>The scene comes nearer, and its layers rise one after the other.</summary>
    void PlayParallax()
    {
        // With From(), 2 is the scale at which the scenery begins; it settles to the scale it has
        // now.
        BattleManager.Instance!.BattleAssets.ScaleTo(2, 3.5f).From().Ease(Ease.OutExpo);
        var k = 0;
        // Find returns a default tuple with a null Picture when a scene lacks the layer, so that
        // name is skipped and k stays. With only floor and far present, they take 2.8 and 2.9
        // seconds.
        foreach (var name in layerOrder)
            if (layers.Find(layer => layer.Name == name).Picture is { } picture)
                picture.Node.MoveYTo(rises[name], 2.8f + k++ / 10f).From().Ease(Ease.OutQuart);
    }

    static void IntroduceFighters()
    {
        // Needs loaded battle data, which PlayIntro has waited for. The distance repeats every
        // three fighters while the duration keeps growing: TeamIndex 2 slides 98 in 0.62 seconds,
        // TeamIndex 4 slides 84 in 0.74.
        foreach (var hero in BattleManager.BattleData!.AllHeroes)
        {
            // The last ones have the longest way.
            Core.SlideMeX(hero.Node, -hero.Dir * (70 + 14 * (hero.BattleStats.TeamIndex % 3)), 0.5f + 0.06f * hero.BattleStats.TeamIndex);
            hero.ShowMovementTrail(Tweens.Pause(hero, 0.3f), FXtype.MovementPuff, 0.25f);
        }
    }

    void OnGamePlayStart() => StartRoutine(StartGameplay());

    static IEnumerator StartGameplay()
    {
        // Who has never won a fight is told what to watch, while both teams wait.
        if (Statistics.CampaignLevel == 0 && XpUnlocksManager.LaunchUnlockPopup(XpUnlocksManager.LocalUnlockType.BattleIntro) is not null)
            while (UI_UnlockPopup.IsOn)
                yield return MivvoHelper.MivvoWaitNull;
        // Checked after the popup, because the battle may have ended or gone while the player was
        // reading.
        if (BattleManager.Instance is not { IsGameOver: false } battle)
            yield break;
        GameManager.GameplayState = GameplayState.Fighting;
        battle.StartGameplay();
    }

    // ---------- chapters ----------

    /// <summary>Shows the banner between two chapters, at normal speed.</summary>
    public IEnumerator ShowFantasyRound(int levelsBeat)
    {
        if (BattleManager.Instance is not { IsGameOver: false } battle)
            yield break;
        // Holds for the banner only; RefreshTimeSpeed at the end lets the menu set the speed
        // again.
        Time.Scale = 1;
        battle.Blackout.AlphaTo(0.8f, 0.4f).Ease(Ease.OutQuart);
        // A fight that is no FantasyFight counts from 0; a LevelBefore of 12 with 3 levels beaten
        // shows 15.
        var banner = UI_FantasyBattleTransition.Show(Node, ((BattleManager.Fight as FantasyFight)?.LevelBefore ?? 0) + levelsBeat);
        yield return MivvoHelper.MivvoWait(1.6f);
        yield return banner.PlayOutro();
        battle.Blackout.AlphaTo(0, 0.2f);
        battle.Menu.RefreshTimeSpeed();
    }

    // ---------- skills ----------

    /// <summary>Darkens the scenery during a skill.</summary>
    public void FadeSkillOverlay(bool on, Vector2? pos = null, bool glowit = false)
    {
        // Stopping the old fade leaves the overlay's alpha where it is, so the new fade goes on
        // from there without a jump.
        Tweens.Kill(skillOverlay);
        Tweens.Complete(skillGlow);
        skillOverlay.AlphaTo(on ? 0.55f : 0, on ? 0.2f : 0.3f).Ease(on ? Ease.OutQuart : Ease.InQuad);
        if (!on)
        {
            // Takes back a tint set through OverlayColor but keeps the current alpha, which the
            // fade-out is still bringing down.
            skillOverlay.Colour = Colour.Hex(0x0E0622).WithAlpha(skillOverlay.Alpha);
            foreach (var hero in BattleManager.BattleData?.AllHeroes ?? [])
                hero.StandBy(false);
        }
        // Cleared before the return, so a call without glow also removes what an earlier one left.
        skillGlow.Alpha = 0;
        if (!on || !glowit)
            return;
        // Without a position the glow appears where it was last placed.
        if (pos is { } place)
            skillGlow.Node.WorldPosition = place;
        skillGlow.Alpha = 0.22f;
        skillGlow.AlphaTo(0, 0.5f).Ease(Ease.InQuint);
    }

    /// <summary>Only the attacker and those whom the skill touches stay in the light, until the overlay goes.</summary>
    public static void DimBystanders(AttackData skill)
    {
        var involved = skill
            .TargetsData.Concat(skill.EndOfAttackTargets)
            .Select(entry => entry.BattleIndex)
            .Append(skill.Attacker)
            .ToHashSet();
        // Sets every fighter anew, so a second skill replaces the dimming of the first. The dead
        // are never put on standby.
        foreach (var hero in BattleManager.BattleData?.AllHeroes ?? [])
            hero.StandBy(hero.BattleStats.IsAlive && !involved.Contains(hero.BattleStats.BattleIndex));
    }

    /// <summary>
    /// The alpha of the given colour is ignored, since FadeSkillOverlay controls it; without a
    /// scene the setter does nothing.
    /// </summary>
    public static Colour OverlayColor
    {
        set
        {
            if (Instance is { } cinematic)
                cinematic.skillOverlay.Colour = value.WithAlpha(cinematic.skillOverlay.Alpha);
        }
    }
}
