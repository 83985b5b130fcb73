/*
 * Plays one fighter's part in a summon: a rising scroll or orb, a card that climbs through tier
 * colours, an optional build-up, lightning, and the fighter's landing. PrepareSummon clears the
 * last show and InitWidget then stores the fighter, whose Tier steers colours and sizes in the
 * later steps. Those steps start motions and return without waiting, except ShowPurpleOrb, an
 * iterator with pauses of its own. DropOrb finishes what still moves before RevealHero turns the
 * card, and WrapUp fades it all out.
 */
namespace Game.Summon;

/// <summary>
/// One place of the show. A scroll or an orb rises to it and becomes a card whose light says how good it is; then lightning strikes,
/// the card turns, and the fighter leaps out of it.
/// </summary>
public sealed partial class HeroWidgetSummonHelper : Component
{
    public const int attackFPS = 13,
        idleFPS = 8;

    /// <summary>How much larger large figures are drawn than those of a battle.</summary>
    const float LargePerSmall = 7.5f;

    static readonly Colour[] lightningColors = [Colour.Hex(0xB8FF9A), Colour.Hex(0x8AD6FF), Colour.Hex(0xF0B4FF)];
    /// <summary>
    /// Indexed by Tier and joined to name_plate_ and card_back_, so the order must match ColourOf
    /// and each word needs a picture of both kinds.
    /// </summary>
    static readonly string[] rarityWords = ["fine", "rare", "epic", "legend"];

    /// <summary>
    /// Empty until InitWidget; the rarity properties below read it without a check, so nothing that
    /// asks for Tier may run earlier.
    /// </summary>
    HeroData heroData = null!;
    bool isForcedPurple;
    /// <summary>
    /// The running Arrive and Climb. PrepareSummon and WrapUp stop the first, DropOrb the second.
    /// </summary>
    Routine? punch,
        climb;

    /// <summary>It stands alone and large.</summary>
    internal bool isSingle;

    /// <summary>
    /// Rank decides this one: index 4 and up. IsBlue gives way to it, while IsRare looks at rarity
    /// alone and can be true beside it.
    /// </summary>
    bool IsPurple => heroData.Progress.RankIndex > 3;
    bool IsBlue => heroData.Rarity > RarityType.Base && !IsPurple;
    /// <summary>
    /// Comes first in Tier: RareElite gives 3 and any other rarity above Super gives 2, whatever
    /// the rank. A fighter not above Super but with rank index 5 also reaches 2, through IsPurple.
    /// </summary>
    bool IsRare => heroData.Rarity > RarityType.Super;

    /// <summary>How good it is, from 0 to 3.</summary>
    int Tier =>
        IsRare
            ? heroData.Rarity == RarityType.RareElite
                ? 3
                : 2
            : IsPurple
                ? 2
                : IsBlue
                    ? 1
                    : 0;

    static Colour ColourOf(int tier) =>
        Colour.Hex(
            tier switch
            {
                0 => 0x8AF06A,
                1 => 0x4AB0FF,
                2 => 0xC46AFF,
                _ => 0xFFC040,
            }
        );

    protected override void Awake()
    {
        figure.Node.Active = false;
        trail.Stop();
        inward.Stop();
        foreach (var widget in (ReadOnlySpan<Widget>)[heroDeetsFader, cardBackGlow, rays, omen, cardFader])
            widget.Alpha = 0;
        Core.BobMe(heroDeetsFader, -4, 6)?.StartAt(Node.Index * 0.4f);
    }

    /// <param name="place">Across, up, and how large.</param>
    internal void Stand(Vector3 place)
    {
        foreach (var node in (ReadOnlySpan<Node>)[Node, lights])
            (node.Position, node.Scale) = (new(place.X, place.Y), new(place.Z));
    }

    // ---------- before the fighter is known ----------

    /// <param name="forcePurple">Always the Elite show: a summon of a hundred shows only its best fighters here.</param>
    public void PrepareSummon(bool forcePurple)
    {
        isForcedPurple = forcePurple;
        // An Arrive left from the last fighter would go on switching animations and fading the
        // figure during the new show.
        punch?.Stop();
        Node.Active = true;
        orbNode.Node.Active = figure.Node.Active = lightning.Node.Active = false;
        foreach (var widget in (ReadOnlySpan<Widget>)[heroDeetsFader, cardBackGlow, rays, omen, cardFader, orbSprite, orbGlow])
        {
            Tweens.Kill(widget);
            widget.Alpha = 0;
        }
        orbSprite.Node.Scale = Vector2.One;
        orbSprite.Name = forcePurple ? "scroll_icon_purple" : "scroll_icon";
        orbGlow.Colour = ColourOf(forcePurple ? 2 : 0).WithAlpha(0);
    }

    /// <summary>
    /// Comes after PrepareSummon, whose isForcedPurple picks the card back, and needs isSingle to
    /// be set, which picks the atlas and decides whether a bust is placed.
    /// </summary>
    public void InitWidget(HeroData data)
    {
        heroData = data;
        var atlas = isSingle ? AtlasManager.Large : AtlasManager.Battle;
        heroSprite.Atlas = atlas;
        // Load the pictures before the reveal.
        Pictures.Prepare(Pictures.StartingWith(atlas, data.Prefix + "_idle_"));
        Pictures.Prepare(Pictures.StartingWith(atlas, data.Prefix + "_attack_"));
        omen.Show("Portraits", "portrait_omen_" + data.Prefix);
        pose.Show("Portraits", "portrait_full_" + data.Prefix);
        if (IsRare)
            Pictures.Prepare([Pictures.Find("Portraits", omen.Name)!, Pictures.Find("Portraits", pose.Name)!]);

        heroWidget.SetupHeroWidget(data, -1);
        heroWidget.ShowNoti(Summons.TakeNews(data));
        heroNameLabel.Text = data.DisplayName;
        kindLabel.Text = UI_HeroReveal.KindOf(data);
        PlaceBust(pose.Name);
        namePlate.Name = "name_plate_" + rarityWords[Tier];
        // Text plus a margin of 44, held between 130 and 260: a name 60 wide gets 130, one of 100
        // gets 144, and beyond 216 the plate grows no more.
        namePlate.Width = Math.Clamp(TextMeasure.Width(heroNameLabel) + 44, 130, 260);
        cardBack.Name = "card_back_" + rarityWords[isForcedPurple ? 2 : 0];
        lightning.Sprite!.Colour = lightningColors[
            IsPurple ? 2
            : IsBlue ? 1
            : 0
        ];
    }

    // ---------- the rising scroll or orb ----------

    /// <param name="pos">The light from which it comes, in the world.</param>
    public void SpawnOrb(Vector2 pos, bool isOrb, bool isScroll)
    {
        // A forced show keeps the purple scroll from PrepareSummon. Otherwise isOrb is asked
        // before isScroll, and with neither set the revealer's switch picks between the other two
        // pictures.
        if (!isForcedPurple)
            orbSprite.Name =
                isOrb ? "orb_icon"
                : isScroll ? "scroll_icon"
                : UI_RecruitPopup_HeroCardRevealer.IsOn ? "icon_HeroCardSpecial"
                : "heroShards_2";
        orbSprite.UsePictureSize();
        Tweens.Kill(orbNode.Node);
        orbNode.Node.Active = true;
        orbNode.Node.WorldPosition = pos;
        orbNode.Node.Scale = new Vector2(0.2f);
        orbNode.Node.ScaleTo(1.5f, 0.9f).Ease(Ease.OutElastic);
        orbNode.Node.MoveTo(new Vector2(0, OrbHeight), 0.5f).Ease(Ease.OutExpo);
        // Set back to 0 first: the last flight ended at -360, and turning from there to -360 would
        // show no spin.
        orbSprite.Node.Rotation = 0;
        orbSprite.Node.RotateTo(-360, 0.5f).Ease(Ease.OutCubic);
        orbSprite.AlphaTo(1, 0.1f).Ease(Ease.OutQuart);
        orbGlow.AlphaTo(0.8f, 0.2f);
        trail.Play();
        SoundManager.PlayPitchedSfx(SFX.SummonWhoosh, -1, 0.7f);
    }

    /// <summary>Steps through the rarity colours up to the fighter's own, and unfolds the card.</summary>
    public void RevealOrb(bool isScroll)
    {
        trail.Stop();
        climb = StartRoutine(Climb());
        cardFader.AlphaTo(1, 0.12f);
        front.Node.Active = false;
        cardBack.Node.Active = true;
        Tweens.Kill(cardTurner);
        cardTurner.Scale = new Vector2(0.1f, 0.6f);
        cardTurner.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
        orbNode.Node.MoveTo(Vector2.Zero, 0.25f).Ease(Ease.InOutQuad);
        cardBackGlow.AlphaTo(0.9f, 0.25f);

        IEnumerator Climb()
        {
            // A forced show goes straight to the fighter's tier. Otherwise tier 3 takes four
            // steps, 0 to 3, with a pause of 0.11 after each, and the sounds of steps 1 to 3 rise
            // in pitch from 1.05 over 1.2 to 1.35; step 0 is silent.
            for (var tier = isForcedPurple ? Tier : 0; tier <= Tier; tier++)
            {
                ShowTier(tier, isScroll);
                if (tier > 0)
                    SoundManager.PlayPitchedSfx(SFX.DiceShow, 0.9f + 0.15f * tier, 0.6f);
                yield return summonPopup.Pause(0.11f);
            }
        }
    }

    void ShowTier(int tier, bool isScroll)
    {
        var colour = ColourOf(tier);
        // The pattern 1 or 2 is read as a whole, so the scroll and force tests hold for both
        // tiers. Tier 3 picks no new scroll and keeps the purple of the step before.
        if (isScroll && !isForcedPurple && tier is 1 or 2)
            orbSprite.Name = tier == 1 ? "scroll_icon_blue" : "scroll_icon_purple";
        cardBack.Name = "card_back_" + rarityWords[tier];
        // Only the hue changes; each light keeps its alpha because the fades begun by SpawnOrb and
        // RevealOrb may still be running.
        foreach (var light in (ReadOnlySpan<Sprite>)[orbGlow, cardBackGlow, rays])
            light.Colour = colour.WithAlpha(light.Alpha);
        Core.GlowMe(cardBack, 0.35f, 4);
        Core.GlowMe(orbSprite, 0.35f, 3);
        Core.PunchMe(orbGlow, 0.4f, 0.2f);
        ring.Colour = colour.WithAlpha(0.9f);
        // A ring lasts 0.5 seconds but steps come every 0.11, so the former ring is cut off first.
        // Its fade belongs to the widget and its growth to the node, hence two kills. The end size
        // grows from 2.4 at tier 0 to 3.9 at tier 3.
        Tweens.Kill(ring);
        ring.AlphaTo(0, 0.5f).Ease(Ease.InQuad);
        Tweens.Kill(ring.Node);
        ring.Node.Scale = new Vector2(0.6f);
        ring.Node.ScaleTo(2.4f + tier * 0.5f, 0.5f).Ease(Ease.OutQuart);
    }

    // ---------- an Elite ----------

    /// <summary>The build-up of an Elite: the scene darkens, light gathers, and the fighter shows as a silhouette.</summary>
    public IEnumerator ShowPurpleOrb()
    {
        // The pauses below add up to 0.87 of this plus 0.13 seconds: about 1.96 for a single
        // fighter and 1.44 otherwise, a little under the time given to HoldBack.
        var seconds = isSingle ? 2.1f : 1.5f;
        summonPopup.HoldBack(seconds);
        SoundManager.PlaySFX(SFX.WindUp);
        rays.AlphaTo(0.75f, seconds * 0.7f);
        Tweens.Kill(rays.Node);
        rays.Node.Scale = new Vector2(0.5f);
        rays.Node.ScaleTo(1.25f, seconds).Ease(Ease.InQuad);
        inward.StartColour = (ColourOf(Tier), Colour.White);
        inward.Play();
        // The card shakes, then gives way to the silhouette.
        cardTurner.PunchRotate(5, seconds * 0.4f, 34, 1);
        yield return summonPopup.Pause(seconds * 0.36f);

        SoundManager.PlaySFX(SFX.PurpleReveal);
        summonPopup.Flash(0.8f, 0.35f);
        cardFader.AlphaTo(0, 0.12f);
        orbSprite.AlphaTo(0, 0.1f);
        orbGlow.AlphaTo(0, 0.1f);
        cardBackGlow.AlphaTo(1, 0.1f);
        omen.Alpha = 1;
        omen.Node.Scale = new Vector2(PoseScale * 0.72f);
        omen.Node.ScaleTo(PoseScale, seconds * 0.6f).Ease(Ease.OutQuad);
        if (isSingle)
            omenLabel.AlphaTo(1, 0.25f);
        for (var beat = 0; beat < 3; beat++)
        {
            SoundManager.PlayPitchedSfx(SFX.DiceReveal, 0.85f + 0.17f * beat, 0.8f);
            Core.GlowMe(rays, 0.3f, 2.2f);
            // Goes a third of the way from tier 2's colour to tier 3's with each beat, reaching
            // the latter on the third even when the fighter's own Tier is 2. Alpha is kept for the
            // fade still running on the rays.
            rays.Colour = Colour.Lerp(ColourOf(2), ColourOf(3), (beat + 1) / 3f).WithAlpha(rays.Alpha);
            cardBackGlow.Colour = rays.Colour.WithAlpha(cardBackGlow.Alpha);
            Core.PunchMe(cardBackGlow, 0.35f, 0.15f);
            yield return summonPopup.Pause(seconds * 0.17f);
        }
        // A short pause before the reveal.
        inward.Stop();
        rays.AlphaTo(0.1f, 0.08f);
        omenLabel.AlphaTo(0, 0.1f);
        yield return summonPopup.Pause(0.13f);
    }

    // ---------- the fighter ----------

    /// <param name="index">-1 for a fighter that comes alone.</param>
    public void PlayLightning(int index)
    {
        SoundManager.PlayPitchedSfx(SFX.PlainExplosion, index < 0 ? 0.9f : 0.8f + 0.06f * index, index < 0 ? 1 : 0.45f);
        lightning.Node.Active = true;
        lightning.ResetToBeginningAndPlay();
        if (!IsRare)
            return;
        summonPopup.Invert();
        rays.Alpha = cardBackGlow.Alpha = 0;
    }

    public void DropOrb()
    {
        // A tap skips the waits of the build-up: its longer motions would outlast the reveal.
        climb?.Stop();
        // Climb has to be stopped before this, or its next step would start fresh motions, and the
        // fades below have to come after it, or they would be finished on the spot.
        Tweens.CompleteUnder(Node);
        Tweens.CompleteUnder(lights);
        orbSprite.AlphaTo(0, 0.2f);
        orbGlow.AlphaTo(0, 0.2f);
        orbNode.Node.ScaleTo(3, 0.2f).Ease(Ease.InExpo);
    }

    /// <summary>
    /// TurnCard kills no motion itself, so this counts on DropOrb having finished the old ones.
    /// Arrive starts last and runs on after the return, held in punch.
    /// </summary>
    public void RevealHero()
    {
        TurnCard();
        summonPopup.Warm(true);
        if (IsRare)
        {
            splash.StartColour = (ColourOf(2), ColourOf(3));
            splash.Emit(isSingle ? 150 : 90);
            streaks.Emit(isSingle ? 70 : 40);
            summonPopup.FlashPurple();
            summonPopup.BounceProps();
        }
        else
            streaks.Emit(IsBlue ? 18 : 10);
        ShowHeroStats();
        summonPopup.ShakeCam(0.04f, IsRare);
        figure.Alpha = 1; // the last fighter has faded away
        figure.Node.Active = true;
        punch = StartRoutine(Arrive());
    }

    /// <summary>The back turns away in a flash, the front comes round.</summary>
    void TurnCard()
    {
        var colour = ColourOf(Tier);
        (cardFader.Alpha, cardTurner.Rotation) = (1, 0);
        cardBack.Node.Active = false;
        front.Node.Active = true;
        // Nearly no width at first, then full: the card seems to swing round from its edge though
        // nothing rotates.
        cardTurner.Scale = new Vector2(0.05f, 1.12f);
        cardTurner.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
        heroWidget.HighlightMe(1);
        heroWidget.ShowBorderGlow(false, true);
        omen.Alpha = 0;
        revealGlow.Colour = Colour.Lerp(colour, Token.Flash, 0.5f).WithAlpha(0.6f); // five of them overlap
        revealGlow.AlphaTo(0, 0.35f).Ease(Ease.InQuad);
        revealGlow.Node.Scale = new Vector2(0.6f);
        revealGlow.Node.ScaleTo(2, 0.35f).Ease(Ease.OutQuart);
        ring.Colour = colour.WithAlpha(0.6f);
        ring.AlphaTo(0, 0.6f);
        ring.Node.Scale = Vector2.One;
        ring.Node.ScaleTo(IsRare ? 6 : 4, 0.6f).Ease(Ease.OutQuart);
        cardBackGlow.Colour = colour.WithAlpha(0.7f);
        cardBackGlow.AlphaTo(IsRare ? 0.85f : 0.45f, 1);
        rays.Colour = ColourOf(IsRare ? 3 : Tier).WithAlpha(IsRare || isSingle ? 0.7f : 0.3f);
        rays.AlphaTo(
            IsRare
                ? isSingle
                    ? 0.55f
                    : 0.32f
                : IsBlue
                    ? 0.22f
                    : 0,
            1.2f
        ); // weaker on a page of five, where the rays overlap
    }

    void ShowHeroStats()
    {
        heroDeetsFader.AlphaTo(1, 0.2f);
        deets.Y = DeetsHeight + 50;
        deets.MoveYTo(DeetsHeight, 0.35f).Ease(Ease.OutBack);
        Core.PunchMe(namePlate, 0.5f, 0.12f);
    }

    /// <summary>Lands overbright, strikes once and comes to rest. An Elite first holds a pose.</summary>
    IEnumerator Arrive()
    {
        pose.Node.Active = IsRare;
        heroSprite.Node.Active = !IsRare;
        if (IsRare)
        {
            pose.Node.Scale = new Vector2(PoseScale * 1.16f);
            pose.Node.ScaleTo(PoseScale, 0.5f).Ease(Ease.OutExpo);
            Shine(pose, 5, 0.7f);
            yield return summonPopup.Pause(0.75f);
            pose.Node.Active = false;
            heroSprite.Node.Active = true;
        }
        else
        {
            Play("_idle_", idleFPS, true);
            Shine(heroSprite, 3, 0.6f);
            heroSprite.Node.MoveYTo(heroSprite.Node.Y + 46, 0.28f).From().Ease(Ease.OutBounce);
            yield return summonPopup.Pause(0.15f);
        }
        // Loop must be off here, as the wait below ends only when isPlaying turns false.
        Play("_attack_", attackFPS, false);
        _anim.AddRepeatingFrames(-1, -1, 1);
        _anim.ResetToBeginningAndPlay();
        while (_anim.isPlaying)
            yield return MivvoHelper.MivvoWaitNull;
        Play("_idle_", idleFPS, true);
        if (isSingle)
            yield break;
        // On the small cards of five, faces tell more than whole figures.
        figure.AlphaTo(0, 0.15f);
        bust.AlphaTo(1, 0.15f);
        Core.PunchMeSoft(cardTurner);
    }

    /// <summary>
    /// Hides the bust first, and ends there for a lone fighter, a missing portrait or one without a
    /// head mark.
    /// </summary>
    void PlaceBust(string portrait)
    {
        Tweens.Kill(bust);
        bust.Alpha = 0;
        if (isSingle || Pictures.Find("Portraits", portrait) is not { } picture || picture.Mark("head") is not { } head)
            return;
        Pictures.Prepare([picture]);
        bust.Show("Portraits", portrait);
        // Shifts the portrait so that its head mark lands at one spot whatever the picture's size:
        // 400 wide with the head at (180, 90) gives (20, -90), which is scaled and then moved by
        // (-4, 10).
        bust.Node.Position = new Vector2(picture.Size.X / 2 - head.At.X, -head.At.Y) * BustScale + new Vector2(-4, 10);
    }

    /// <summary>
    /// Grey above 1 makes the sprite brighter than its picture, and the tween to white ends at the
    /// picture's own colours.
    /// </summary>
    static void Shine(Sprite sprite, float brightness, float seconds)
    {
        Tweens.Kill(sprite);
        sprite.Colour = Colour.Grey(brightness).WithAlpha(1);
        sprite.ColourTo(Colour.White, seconds).Ease(Ease.OutQuad);
    }

    void Play(string move, float fps, bool loop)
    {
        (_anim.framesPerSecond, _anim.loop) = (fps, loop);
        _anim.namePrefix = heroData.Prefix + move;
        _anim.ResetToBeginningAndPlay();
    }

    /// <summary>Attack trails are separate pictures with the name of the frame.</summary>
    protected override void LateUpdate()
    {
        if (!heroSprite.Node.ActiveInTree)
            return;
        foreach (var wake in (ReadOnlySpan<Sprite>)[wakeBehind, wakeBefore])
        {
            // Pictures are looked up only when the hero's frame has changed. A frame without a
            // trail picture hides the wake.
            if (wake.Name == heroSprite.Name)
                continue;
            wake.Name = heroSprite.Name;
            wake.Node.Active = Pictures.Exists(wake.Atlas, wake.Name);
            if (wake.Node.Active)
                wake.UsePictureSize();
        }
    }

    /// <summary>Fades the card out.</summary>
    public void WrapUp()
    {
        // Stopped first, as Arrive could otherwise fade the figure or start another move during
        // the exit.
        punch?.Stop();
        Tweens.Kill(deets);
        deets.MoveYTo(DeetsHeight + 60, 0.2f).Ease(Ease.InQuart);
        foreach (var widget in (ReadOnlySpan<Widget>)[heroDeetsFader, cardFader, cardBackGlow, rays, figure])
        {
            Tweens.Kill(widget);
            widget.AlphaTo(0, 0.2f).Ease(Ease.InQuart);
        }
    }
}
