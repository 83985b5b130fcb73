using Game.Guild;
using Game.Store;

namespace Game.Summon;

/// <summary>
/// Shows one fighter whom the player has just got outside the summoning screen: from a market, a sale, an event. The opener sets
/// <see cref="heroData"/>; its callback runs when the player has seen enough.
/// </summary>
public sealed partial class UI_HeroReveal : PopupHelper
{
    /// <summary>Where a fighter is revealed; each is a scene of its own.</summary>
    enum Place
    {
        Hall,
        Relics,
        Dojo,
        Gifts,
        Masters,
    }

    bool readyToGo;

    public HeroData? heroData { get; set; }

    /// <summary>The fighter came twice. Holds for one reveal.</summary>
    public bool showDouble { get; set; }

    /// <summary>For a copy inside another screen: what a tap runs instead of closing it.</summary>
    public Action? callback { get; set; }

    protected override void Setup()
    {
        doubleNode.Active = false;
        foreach (var place in backdrops)
            place.Active = false;
        Init();
    }

    public override void PlayIntro() => StartRoutine(AnimateReveal());

    void Init()
    {
        if (heroData is null)
            return;
        heroWidget.SetupHeroWidget(heroData, -1);
        heroWidget.ShowSummonNames();
        fighter.Show(heroData);
        kindLabel.Text = KindOf(heroData);
    }

    /// <summary>Rank, faction and class in words.</summary>
    internal static string KindOf(HeroData hero) =>
        string.Join(
            " · ",
            MivvoHelper.GetEnumName((RankType)hero.RankCappedGM),
            LanguageManager.Get("hero_faction_" + hero.Faction.ToString().ToLowerInvariant()),
            LanguageManager.Get("hero_class_" + hero.Class.ToString().ToLowerInvariant())
        );

    public void HideMe(bool on) => Node.GetOrAdd<Widget>().Alpha = on ? 0 : 1;

    IEnumerator AnimateReveal()
    {
        readyToGo = false;
        if (heroData is not { } hero)
        {
            readyToGo = true;
            yield break;
        }
        foreach (var other in backdrops)
            other.Active = false; // a copy inside another screen shows many fighters
        var place = backdrops[(int)Origin];
        place.Active = true;
        Core.SlideMe(place, -200, 0.5f);
        foreach (var layer in place.Children)
            Core.GlowMe(layer.Get<Sprite>(), 1, 2);
        doubleNode.Active = showDouble;
        showDouble = false;

        heroWidget.Fader.Alpha = 0;
        fighter.Node.Active = false;
        var (middle, effects) = (heroWidget.Node.WorldPosition, FXManager.Instance);
        effects?.DisableAll(); // rewards that came with the fighter would fly over their name
        effects?.GlowIt(middle, 1200, 0.75f, Token.Flash, "Big_Glow_2");
        SoundManager.Jump();
        SoundManager.PlaySFX(SFX.HeroCollect);
        SoundManager.Instance?.Duck(0.4f, 0.2f);
        yield return MivvoHelper.MivvoWaitNull;

        var colour = ColorList.GetHighlightColor(ColorList.GetHeroRankColorType((RankType)hero.Progress.RankIndex));
        heroWidget.Fader.AlphaTo(1, 0.15f);
        fighter.Node.Active = true;
        fighter.Figure.Colour = Colour.Grey(5);
        fighter.Figure.ColourTo(Colour.White, 0.7f);
        Motion.Flash(flash, 1, 0.4f);
        Core.BounceMe(card, 50, 0.5f);
        heroWidget.HighlightMe(0.2f);
        Core.PunchMe(card.Parent, 0.5f, 0.2f);
        Core.PunchMe(glowStar, 0.5f, 0.2f);
        Core.FadeMeOut(glowStar, 1, true);
        glowBack.Colour = rays.Colour = colour.WithAlpha(0);
        glowBack.AlphaTo(0.8f, 0.3f);
        rays.AlphaTo(0.5f, 0.5f);
        rays.Node.Scale = new Vector2(0.4f);
        rays.Node.ScaleTo(1, 0.6f).Ease(Ease.OutExpo);
        yield return MivvoHelper.MivvoWait(0.05f);

        SoundManager.PlaySFX(SFX.GoodExplosion);
        yield return MivvoHelper.MivvoWait(0.1f);
        effects?.ShowFX(FXtype.n_SpecialPlin, middle);
        effects?.ShowFX(FXtype.n_SparklesBig, middle);
        effects?.ShowFX(FXtype.n_BigPoof, middle);
        if (hero.Rarity > RarityType.Super)
            EmitAscensionParticles(hero.Rarity == RarityType.RareElite);
        yield return MivvoHelper.MivvoWait(0.25f);
        fighter.Attack();
        yield return MivvoHelper.MivvoWait(0.75f);
        SoundManager.Instance?.Duck(1, 1);
        Core.FadeMeIn(continueLabel, 0.2f, true);
        readyToGo = true;
    }

    /// <summary>The scene of the fighter's source: on the stage of a sale, among the market's relics, in the guild's dojo, or in the hall.</summary>
    static Place Origin =>
        BeginnerSaleData.selectedSlot is not null ? Place.Gifts
        : GrandmasterSaleData.SelectedSlot is not null ? Place.Masters
        : StateManager.ScreenState == ScreenState.Market ? Place.Relics
        : UI_GuildDojoPopup.Instance is not null ? Place.Dojo
        : Place.Hall;

    public void EmitAscensionParticles(bool flag) => sparkleParticles.Emit(flag ? 200 : 100);

    public void CallItQuits()
    {
        if (!readyToGo)
            return;
        readyToGo = false;
        SoundManager.Flip();
        heroData = null;
        continueLabel.Alpha = 0;
        if (callback is not { } next)
        {
            QuitPopupInstantly();
            return;
        }
        HideMe(true);
        callback = null;
        next();
    }

    public override void BackClicked() => CallItQuits();
}
