/*
 * Runs the choice among a hero card's four fighters. The shard picker calls Init, which fills the
 * cards if the offer has changed and then plays either the long first reveal or a short entrance.
 * A tapped card goes through PickHero to a prompt: yes hands the card's index back to the picker,
 * which spends the hero card and starts the show, and no plays the entrance again. BackOut returns
 * to the picker instead. The static members reach the component through the instance that Start
 * stores.
 */
using Game.Heroes;

namespace Game.Summon;

/// <summary>A hero card's offer: four fighters, of whom the player takes one home.</summary>
public sealed partial class UI_RecruitPopup_HeroCardRevealer : Component
{
    static Ref<UI_RecruitPopup_HeroCardRevealer> instance;
    HeroWidget[] heroWidgets = [];
    bool _isOn,
        mustRefresh = true;
    /// <summary>
    /// Kept from the tap until the prompt is answered, because the yes callback takes no argument.
    /// </summary>
    int selectedIndex;

    /// <summary>The offer is open, or the fighter chosen from it is being shown.</summary>
    public static bool IsOn => instance.Value?._isOn == true;

    /// <summary>
    /// Drops the flag and leaves the visuals alone. Before Start has stored the instance, it does
    /// nothing.
    /// </summary>
    public static void TurnOff()
    {
        if (instance.Value is { } revealer)
            revealer._isOn = false;
    }

    /// <summary>
    /// Receives card taps for the whole recruit screen, so it has to ignore them while no offer is
    /// open.
    /// </summary>
    [TappedCard(ScreenState.Recruit)]
    static void OnCardTapped(HeroWidget card)
    {
        if (!IsOn)
            return;
        SoundManager.ClickPositive();
        OnHeroPicked(card);
    }

    public static void OnHeroPicked(HeroWidget pickedHero) => instance.Value?.PickHero(pickedHero);

    /// <summary>
    /// Leaves everything transparent and the cards at rest until Init is called.
    /// </summary>
    protected override void Start()
    {
        instance = this;
        heroCardOrb.Alpha = revealGlow.Alpha = fader.Alpha = 0;
        heroWidgets = Core.Duplicate(4, heroWidget);
        for (var i = 0; i < heroWidgets.Length; i++)
            Rest(i);
    }

    /// <summary>
    /// Expects the offer to be in UserData already; the picker checks for its key before calling.
    /// The bonus bar hidden here is shown again by BackOut.
    /// </summary>
    public void Init()
    {
        _isOn = true;
        if (mustRefresh)
            RefreshVisuals();
        if (BitwiseMivvo.IsHeroCardRevealed)
            PlayIntro();
        else
            StartRoutine(ShowFullReveal());
        popup.ToggleBonusBar(false, 2);
    }

    void RefreshVisuals()
    {
        mustRefresh = false;
        var offer = UserData.HeroDataOptions;
        // Bounded by the shorter of the two arrays: with five fighters offered, the fifth would
        // get no card, and with three the loop stops before the fourth card.
        for (var i = 0; i < Math.Min(heroWidgets.Length, offer.Length); i++)
        {
            var (card, hero) = (heroWidgets[i], new HeroData(offer[i], 1, (int)RankType.Elite, 0));
            card.SetupHeroWidget(hero, -1);
            card.ShowSummonNames();
            card.Support!.Glow2?.Colour = ColorList.GetFontColor(hero.Faction, 0);
            card.ShowNoti(Summons.IsNew(hero.HeroIndex));
        }
    }

    // ---------- coming ----------

    void PlayIntro()
    {
        // The fader may still be at 0 from Start, BackOut or a confirmed choice.
        fader.Alpha = 1;
        Core.SlideMe(topSlider, -200, 0.65f);
        Core.PunchMe(topIcon, 0.5f, 0.2f);
        Core.GlowMe(topIcon);
        Core.SlideMe(backButton, -100, 0.7f);
        SoundManager.PlaySFX(SFX.Slide, 0.2f);
        for (var i = 0; i < heroWidgets.Length; i++)
        {
            var card = heroWidgets[i];
            Rest(i);
            card.ShowBorderGlow(true, false);
            card.Fader.Alpha = 0;
            card.Fader.AlphaTo(1, 0.12f + 0.05f * i).OnComplete(() => card.HighlightMe(0.5f));
            // Runs from 350 below up to the resting place, each card a little slower than the one
            // before. The last needs 0.32 + 0.09 * 3 = 0.59 seconds, and BackOut refuses while a
            // card's node is still moving.
            card.Node.MoveYTo(places[i].Y - 350, 0.32f + 0.09f * i).From().Ease(Ease.OutExpo);
            Flare(card, 1, 1);
        }
    }

    /// <summary>The first look at an offer: the card flies to the middle and bursts into four.</summary>
    IEnumerator ShowFullReveal()
    {
        // Noted before the animation and not after it, so the offer counts as revealed even if the
        // show is cut short.
        BitwiseMivvo.SaveHeroCardRevealed(true, true);
        topIcon.Alpha = fader.Alpha = revealGlow.Alpha = 0;
        backButton.Node.Active = false;
        foreach (var card in heroWidgets)
            card.Fader.Alpha = 0;

        // The icon starts exactly where the picker's button shows it, so it seems to lift off from
        // there.
        heroCardOrb.Alpha = 1;
        (heroCardOrb.Node.WorldPosition, heroCardOrb.Node.Scale, revealGlow.Node.Scale) = (
            shardPicker.ShardIconPos,
            Vector2.One,
            Vector2.One
        );
        heroCardOrb.Node.WorldMoveTo(Vector2.Zero, 1.2f).Ease(Ease.OutExpo);
        heroCardOrb.Node.ScaleTo(2.2f, 0.9f).Ease(Ease.OutQuart);
        heroCardOrb.Node.RotateTo(720, 1).Ease(Ease.InQuad);
        Core.GlowMe(heroCardOrb);
        revealGlow.AlphaTo(1, 0.7f).Ease(Ease.InQuart);
        revealGlow.Node.ScaleTo(2.5f, 1).Ease(Ease.InExpo);
        SoundManager.PlaySFX(SFX.SlideSlow);
        yield return MivvoHelper.MivvoWait(1);

        SoundManager.PlaySFX(SFX.GoodExplosion);
        heroCardOrb.AlphaTo(0, 0.2f);
        // The spin ended at 720 degrees, two full turns, so going back to 0 can't be seen and lets
        // the next reveal spin from the start.
        heroCardOrb.Node.Rotation = 0;
        fader.Alpha = 1;
        particles.Emit(300);
        for (var i = 0; i < heroWidgets.Length; i++)
        {
            var card = heroWidgets[i];
            Rest(i);
            card.ShowBorderGlow(true, false);
            card.Fader.AlphaTo(1, 0.12f).OnComplete(() => card.HighlightMe(2));
            // All four start in the middle, where the icon has just vanished, and spring out to
            // their places.
            card.Node.MoveTo(Vector2.Zero, 0.65f).From().Ease(Ease.OutElastic);
            Flare(card, 3, 0.95f);
        }
        yield return MivvoHelper.MivvoWait(0.2f);
        topIcon.AlphaTo(1, 0.5f).Ease(Ease.OutExpo);
        Core.SlideMe(topIcon, -10, 1);
        revealGlow.AlphaTo(0, 0.3f);
        yield return MivvoHelper.MivvoWait(0.5f);
        backButton.Node.Active = true;
        Core.SlideMe(backButton, -100, 0.7f);
    }

    /// <summary>
    /// Stops a card's movement and puts it in its place. Needed before each entrance, which takes
    /// the current position as its goal: a card caught halfway would otherwise settle there.
    /// </summary>
    void Rest(int i)
    {
        Tweens.Kill(heroWidgets[i].Node);
        heroWidgets[i].Node.Position = places[i];
    }

    /// <summary>
    /// Lights a card's glow at once and lets it fade. The old fade is killed first, or it would go
    /// on pulling the alpha down. Cards without this glow are skipped.
    /// </summary>
    static void Flare(HeroWidget card, float scale, float seconds)
    {
        if (card.Support!.Glow2 is not { } glow)
            return;
        glow.Node.Scale = new Vector2(scale);
        Tweens.Kill(glow);
        glow.Alpha = 1;
        glow.AlphaTo(0, seconds).Ease(Ease.OutQuint);
    }

    // ---------- choosing ----------

    void PickHero(HeroWidget pickedHero)
    {
        // Ignores the tap while another prompt is open, when the card holds no fighter, or when it
        // isn't one of the four; IndexOf gives -1 for a card from elsewhere on the screen.
        if (
            Prompt.Instance is not null
            || pickedHero.data is not { } hero
            || Array.IndexOf(heroWidgets, pickedHero) is var index && index < 0
        )
            return;
        selectedIndex = index;
        // The summoner must know the fighter before its show starts, which happens directly after
        // a yes.
        _summoner.PrepareHeroCard(hero._raw);
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = hero.DisplayName.ToUpperInvariant(),
                Message = LanguageManager.Get("prompt_pick_hero_confirmation"),
                Exchange = new()
                {
                    PriceCurrency = Currency.HeroCard,
                    Price = 1,
                    Reward = hero,
                },
                YesCallBack = SummonTheMofo,
                NoCallBack = PlayIntro,
            }
        );
    }

    /// <summary>
    /// Hides the offer but leaves _isOn set, so IsOn stays true until TurnOff. The refresh is
    /// requested because the next Init will meet a new offer.
    /// </summary>
    void SummonTheMofo()
    {
        fader.Alpha = 0;
        mustRefresh = true;
        shardPicker.OnHeroCardConfirmed(selectedIndex);
    }

    /// <summary>
    /// Reached by the leave button and, through the picker's CancelClicked, by the back key or a
    /// tap on the backdrop.
    /// </summary>
    public void BackOut()
    {
        // The key is hidden during the first reveal, which would go on and leave an offer that takes no tap.
        if (!backButton.Node.Active || heroWidgets.Any(static card => Tweens.IsRunning(card.Node)))
            return;
        _isOn = false;
        fader.Alpha = 0;
        SoundManager.Click(false);
        // The picker was never closed, only made transparent, so this shows it again. Its card
        // button then changes from "reveal" to "pick", as the offer has now been seen.
        shardPicker.LaunchMe(true, true);
        shardPicker.RefreshHeroCardButton();
        popup.ToggleBonusBar(true, 2);
    }
}
