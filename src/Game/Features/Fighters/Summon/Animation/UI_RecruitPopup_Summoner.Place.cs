namespace Game.Summon;

// The scenery around the cards: dimming, camera shake and flashes.
public sealed partial class UI_RecruitPopup_Summoner
{
    static readonly Colour bgColorLight = Colour.Hex(0xC2BDE2),
        darkBgColor = Colour.Hex(0xC8BEE4),
        bgColor = Colour.White;

    /// <summary>How large the place is drawn: always a little larger than the screen, since it moves.</summary>
    const float Near = 1.05f,
        Nearer = 1.09f;

    readonly List<UISpriteAnimation> clothes = [];

    protected override void Start()
    {
        tapLabel.Alpha = 0;
        summonWidget.Node.Active = false;
        foreach (var card in summonWidgets)
            card.Node.Active = false;
        StartRoutine(AnimateClothes());
        foreach (var cloud in clouds)
            cloud.Node.MoveXTo(cloud.Node.X + 90, 26 + cloud.Node.Index * 7).Ease(Ease.InOutSine).Loop(yoyo: true);
        foreach (var lure in lures)
            Core.BobMe(lure, -9, 3);
        IntroCustom();
    }

    /// <summary>The place of a page comes into view.</summary>
    internal void ShowPlace(int page, bool atOnce)
    {
        for (var i = 0; i < places.Length; i++)
        {
            Tweens.Kill(places[i]);
            var place = places[i];
            if (i == page)
                place.Node.Active = true;
            if (atOnce)
            {
                place.Alpha = i == page ? 1 : 0;
                place.Node.Active = i == page;
            }
            else
                place.AlphaTo(i == page ? 1 : 0, 0.25f).OnComplete(() => place.Node.Active = place.Alpha > 0);
        }
    }

    /// <summary>At rest, as the player finds it and as every show leaves it.</summary>
    void IntroCustom()
    {
        _pullCounter = _purpleCounter = 0;
        summonedHeroes = [];
        ChangeBgColor_Scroll(darkBgColor, Ease.OutQuart);
        Dim(0, 0.3f);
        Warm(false);
        SoundManager.Instance?.Duck(1, 1.2f);
        Tweens.Kill(PannerNode);
        PannerNode.Y = -120;
        PannerNode.MoveYTo(0, 0.45f).Ease(Ease.OutQuart);
        Tweens.Kill(ShakerNode);
        ShakerNode.Y = 0; // a shake may have been cut short
        ShakerNode.ScaleTo(Near, 0.3f);
        foreach (var lure in lures)
            Core.FadeMeIn(lure, 0.4f);
        popup.AnimUIintro(true);
    }

    /// <summary>A summon begins: zooms in and ducks the music.</summary>
    void StepBack()
    {
        SoundManager.Instance?.Duck(0.45f, 0.5f);
        foreach (var lure in lures)
            Core.FadeMeOut(lure, 0.15f);
        Tweens.Kill(PannerNode);
        PannerNode.MoveYTo(24, 1).Ease(Ease.OutQuint);
        Tweens.Complete(ShakerNode);
        ShakerNode.ScaleTo(Nearer, 2.4f).Ease(Ease.InOutSine);
    }

    void ChangeBgColor_Scroll(Colour color, Curve ease)
    {
        foreach (var part in street)
        {
            Tweens.Kill(part);
            part.ColourTo(color, 0.5f).Ease(ease);
        }
        foreach (var prop in streetProps)
        {
            Tweens.Kill(prop);
            prop.ColourTo(color, 0.5f).Ease(ease);
        }
        manholeWidget.ChangeColor(color, ease);
    }

    void GlowPlace()
    {
        foreach (var layer in places[TypeIndex].Node.Children)
            if (layer.Get<Sprite>() is { } sprite)
                Core.GlowMe(sprite, 0.3f, 1.35f);
    }

    /// <summary>Dims the scenery behind the cards.</summary>
    internal void Dim(float alpha, float seconds)
    {
        Tweens.Kill(night);
        night.Colour = Token.Ink.WithAlpha(night.Alpha);
        night.AlphaTo(alpha, seconds).Ease(Ease.OutQuad);
    }

    /// <summary>The build-up of an Elite: dims the scenery, nearly mutes the music and zooms in slowly.</summary>
    internal void HoldBack(float seconds)
    {
        Dim(0.86f, 0.35f);
        Warm(false);
        SoundManager.Instance?.Duck(0.08f, 0.4f);
        Tweens.Kill(ShakerNode);
        ShakerNode.ScaleTo(1.14f, seconds).Ease(Ease.InQuad);
    }

    internal void Flash(float strength, float seconds) => Motion.Flash(flash, strength, seconds);

    /// <summary>Turns the dimming layer bright for a moment, so that the silhouette stands out.</summary>
    internal void Invert()
    {
        Tweens.Kill(night);
        night.Colour = Colour.Hex(0xB8507A, 0.86f);
    }

    /// <summary>Fades the warm light behind revealed fighters in or out.</summary>
    internal void Warm(bool on)
    {
        Tweens.Kill(dawn);
        dawn.AlphaTo(on ? 1 : 0, on ? 0.7f : 0.3f);
    }

    public void FlashPurple()
    {
        Core.FadeMeOut(purpleOverlay, 2, true);
        Flash(1, 0.36f);
        night.Colour = Token.Ink.WithAlpha(0.9f);
        Dim(0.3f, 0.9f);
        SoundManager.Instance?.Duck(0.6f, 2);
        Tweens.Kill(ShakerNode);
        ShakerNode.Scale = new Vector2(1.2f);
        ShakerNode.ScaleTo(Nearer, 0.7f).Ease(Ease.OutExpo);
    }

    public void ShakeCam(float delay, bool isPurple)
    {
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return MivvoHelper.MivvoWait(delay);
            if (isPurple)
                Core.ShakeMe(ShakerNode, 30, 1);
            else
                Core.ShakeMe(ShakerNode, 5, 0.4f);
        }
    }

    public void BounceProps()
    {
        for (var i = 0; i < streetProps.Length; i++)
        {
            if (i > 3)
            {
                Core.PunchMe(streetProps[i], 0.8f, 0.05f);
                continue;
            }
            Tweens.Complete(streetProps[i].Node);
            streetProps[i].Node.MoveYTo(streetProps[i].Node.Y + (i % 2 == 0 ? 50 : 30), i % 2 == 0 ? 1.85f : 2).From().Ease(Ease.OutBounce);
        }
    }

    IEnumerator AnimateClothes()
    {
        while (true)
        {
            BlowInTheWind();
            yield return MivvoHelper.MivvoWait(GameRandom.Shared.Next(1, 4));
        }
    }

    public void BlowInTheWind()
    {
        if (clothes.Count == 0)
            clothes.AddRange(streetProps.Skip(4).Select(static cloth => cloth.Get<UISpriteAnimation>()).OfType<UISpriteAnimation>());
        foreach (var cloth in clothes)
            cloth.framesPerSecond = GameRandom.Shared.Next(10, 20);
    }

    // ---------- where the cards stand ----------

    /// <summary>Places of the five cards by the number of cards on the page: across, up, size.</summary>
    static readonly Vector3[][] stands =
    [
        [default, default, new(0, 20, 1.3f)],
        [default, new(-170, 10, 1.2f), default, new(170, 10, 1.2f)],
        [default, new(-196, -196, 1.08f), new(0, 222, 1.16f), new(196, -196, 1.08f)],
        [new(-178, 232, 1.08f), new(-178, -190, 1.08f), default, new(178, -190, 1.08f), new(178, 232, 1.08f)],
        [new(-214, 366, 1.02f), new(-214, -300, 1.02f), new(0, 30, 1.25f), new(214, -300, 1.02f), new(214, 366, 1.02f)],
    ];

    /// <summary>Each fighter's place, in their order. The best of them changes places with whoever would stand in front.</summary>
    static Vector3[] StandsFor(List<HeroData> heroes, int[] order)
    {
        var places = heroes.Select((_, i) => stands[heroes.Count - 1][order[i]]).ToArray();
        var (best, front) = (0, 0);
        for (var i = 1; i < places.Length; i++)
        {
            if (places[i].Z > places[front].Z)
                front = i;
            if (WorthOf(heroes[i]) > WorthOf(heroes[best]))
                best = i;
        }
        if (places[front].Z > places[best].Z && WorthOf(heroes[best]) > WorthOf(heroes[front]))
            (places[front], places[best]) = (places[best], places[front]);
        return places;

        static int WorthOf(HeroData hero) => hero.RarityIndex * 100 + hero.Progress.RankIndex;
    }
}
