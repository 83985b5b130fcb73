/*
 * Drives the lights and overlays of a hero card: lasting ones that depend on rank, charms and
 * boosts, and short flashes for taps and changes. The lasting ones are worked out again from the
 * hero's data on each call, so a card given another hero needs these calls repeated. Many sprites
 * are optional, and a method whose sprite is missing returns without effect. Several effects drive
 * the same colour or alpha, so a method ends the running tween before it sets a new value.
 */
using Game.Ascension;
using Game.Techno;

namespace Game.Heroes;

// How a card shines: by rank all the time, and for a moment when something happens to its hero.
public sealed partial class HeroWidget
{
    public static Colour AscColor1 => new(0.99f, 0.62f, 0.38f);
    public static Colour AscColor2 => new(0.99f, 0.93f, 0.39f);
    public static Colour GmColor1 => new(0.75f, 1, 0.965f);
    public static Colour GmColor2 => new(0.965f, 0.87f, 1);
    public static Colour GmGlowColor => new(0.18f, 0.73f, 1, 0.5f);

    /// <summary>Where the faction's mark lies, with and without the wheel of charms around it.</summary>
    static readonly Vector2 charmWheelPosOn = new(-48, 70),
        charmWheelPosOff = new(-54, 76);

    /// <summary>
    /// The start colour is set first, because the tween runs from whatever colour the sprite has to
    /// the target and back.
    /// </summary>
    static void Pulse(Sprite sprite, Colour from, Colour to)
    {
        sprite.Colour = from;
        sprite.ColourTo(to, 1).Ease(Ease.Linear).Loop(yoyo: true);
    }

    /// <summary>Grand Masters shimmer. The motion is started once for each card and only hidden for others.</summary>
    void CheckGmRank()
    {
        if (isMicro || data is null)
            return;
        // The arena turns the shimmer off even for Grand Masters.
        var shines = data.IsGrandMaster && UI_TechnoArena.Instance is null;
        Core.SetActive(gmPulser, shines);
        if (shines)
            Show(
                gmPulser,
                data.IsAscended ? "hero_rank_ascended_top"
                    : data.Progress.RankIndex == (int)RankType.GrandMaster ? "hero_rank_10_top"
                    : "hero_rank_11_top"
            );

        if (gmGlow is null)
            return;
        Core.SetActive(gmGlow, shines);
        // Swaps the colour but keeps the present alpha, which the endless flash below may be
        // driving at this moment.
        gmGlow.Colour = (data.IsAscended ? new Colour(1, 0.922f, 0.016f) : Colour.White).WithAlpha(gmGlow.Alpha);
        if (!shines || isGmGlowSetup)
            return;
        isGmGlowSetup = true;
        // Alpha runs on the sprite and rotation on its node, so both are cleared before the loops
        // start from 0.
        Tweens.Kill(gmGlow);
        Tweens.Kill(gmGlow.Node);
        (gmGlow.Alpha, gmGlow.Node.Rotation) = (0, 0);
        gmGlow.Node.RotateTo(-180, 1).Ease(Ease.Linear).Loop();
        gmGlow.AlphaTo(1, 7).Ease(AnimationList.QuickFlash).Loop();
    }

    void CheckCharmWheel(HeroData hero)
    {
        if (CharmWheel is null)
            return;
        // Counts the charms in use, and below it those above tier 2. Tiers 3, 1, 0 and 4 on a
        // Grand Master who is not ascended give 3 and 2, hence "gm_charm_radius_2_2". The
        // picture's number is one less than the count, so with no charm none is looked up.
        var open = showCharmWheel && hero.IsGrandMaster ? hero.CharmTiers.Count(tier => tier > 0) : 0;
        var high = hero.CharmTiers.Count(tier => tier > 2);
        if (open > 0)
            Show(CharmWheel, $"{(hero.IsAscended ? "" : "gm_")}charm_radius_{open - 1}{(high > 0 ? "_" + high : "")}");
        Core.SetActive(CharmWheel, open > 0);
        // The faction's mark makes room for the wheel while the heroes screen exists; elsewhere
        // its position is left alone.
        if (UI_HeroesPopup.Instance is not null)
            HeroTypeSprite?.Node.Position = open > 0 ? charmWheelPosOn : charmWheelPosOff;
    }

    public void ShowMiniHardBoost(bool forceShow)
    {
        if (MiniHardBoost is null)
            return;
        // Unless forced, the badge belongs to the heroes and ascension screens; elsewhere, or
        // without a hero, 0 hides it.
        var worst =
            (forceShow || UI_HeroesPopup.Instance is not null || UI_AscendPopup.Instance is not null) && data is not null
                ? data.WorstBoost
                : 0;
        if (worst == 0)
        {
            Core.SetActive(MiniHardBoost, false);
            return;
        }
        var isBest = UserData.HardBoosts.IsMaxedOut(worst);
        MiniHardBoost.Init(worst, isBest ? "S+" : "");
        MiniHardBoost.Node.X = isBest ? 38 : 46; // both end at the frame
    }

    /// <summary>The light around the card, in the colour of the rank.</summary>
    public void ShowBorderGlow(bool lowAlpha, bool pulse)
    {
        if (Glow is null || data is null)
            return;
        Tweens.Kill(Glow);
        var rank = data.Progress.RankIndex;
        // Grand Masters have a fixed strength, other ranks a rising one: rank 5 gives 3/13, about
        // 0.23, when low and 14/15, about 0.93, otherwise. A pulse starts at 0 and swings up to
        // this value.
        var alpha =
            data.IsGrandMaster ? 0.2f
            : lowAlpha ? (rank - 2) / 13f
            : (2 * rank + 4) / 15f;
        Glow.Colour = (
            data.IsGrandMaster ? GmGlowColor : ColorList.GetHighlightColor(ColorList.GetHeroRankColorType((RankType)rank))
        ).WithAlpha(pulse ? 0 : alpha);
        if (pulse)
            Glow.AlphaTo(alpha, 1).Ease(Ease.Linear).Loop(yoyo: true);
    }

    /// <summary>The level cap can be raised beyond the last ascension.</summary>
    void ShowYellowArrow(bool on)
    {
        Core.SetActive(CapArrow, on);
        if (on)
            Core.BlinkMe(CapArrow, 0.5f, 1.5f);
        else
            Core.ResetMeWhite(CapArrow);
    }

    public void GrayMeOut(bool grayOut)
    {
        var colour = grayOut ? Colour.Grey(0.5f) : Colour.White;
        foreach (var sprite in (ReadOnlySpan<Widget?>)[HeroTypeSprite, ProfileSprite, CardBorder, RankSprite, AscTop, Noti])
        {
            if (sprite is null)
                continue;
            // A colour tween still running would overwrite the grey, or the white on the way back.
            Tweens.Kill(sprite);
            sprite.Colour = colour;
        }
        if (LevelLabel is not null)
        {
            Tweens.Kill(LevelLabel);
            // The label's first colour is kept. Without it, graying twice would darken the already
            // darkened colour, and the way back would be lost.
            var own = labelColor ??= LevelLabel.Colour;
            LevelLabel.Colour = grayOut ? Colour.Lerp(own, Colour.Black, 0.5f) : own;
        }
        CardBg.Gradient = grayOut ? (Colour.Grey(0.6f), Colour.Grey(0.3f)) : null;
        // Hidden in both directions, even when the card is brightened again; CheckGmRank brings it
        // back.
        Core.SetActive(gmPulser, false);
    }

    // ---------- flashes ----------

    public void HighlightMe(float t)
    {
        if (!_pOn)
            return;
        Core.PunchMeSoft(Fader);
        Flash(CardBorder, t, 2);
        Flash(ProfileSprite, t, 3);
        Flash(CardBg, t, 2);

        static void Flash(Widget? widget, float t, float light)
        {
            if (widget is null)
                return;
            // Completed and not killed: the new flash ends at the colour found here, and a flash
            // cut short would leave a brightened one as the resting colour.
            Tweens.Complete(widget);
            widget.ColourTo(Colour.Grey(light, light), t).From().Ease(Ease.OutExpo);
        }
    }

    public void GlowMeClick(float t)
    {
        foreach (var sprite in (ReadOnlySpan<Widget?>)[HeroTypeSprite, ProfileSprite, RankSprite, CardBorder, CardBg])
            Core.GlowMe(sprite, t, 3);
    }

    /// <summary>The light around the card flares up and sinks to this strength.</summary>
    public void GlowMe(float endAt)
    {
        if (Glow is null)
            return;
        // This also ends a pulse begun by ShowBorderGlow; it does not resume until that method is
        // called again.
        Tweens.Kill(Glow);
        Glow.Alpha = 1;
        Glow.AlphaTo(endAt, 0.3f).Ease(Ease.OutQuart);
    }

    public void GlowMe() => Core.GlowMe(ProfileSprite, 0.5f, 3);
}
