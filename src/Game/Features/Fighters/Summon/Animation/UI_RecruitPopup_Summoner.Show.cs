/*
 * Plays a summon from the first light to the return of the buttons. SummonMultiMofos cuts the
 * summoned fighters into pages of up to five and starts one Summon routine for each; a
 * type-specific routine then goes through Begin, Meet, Rise, ShowRarity, Reveal, Settle and
 * Finish. The routines meet through _pullCounter, which Begin raises and Settle lowers, waiting
 * until it reaches zero. The routine with index 0 leads: it moves the stage and, after the tap,
 * picks the next shard, the next page or the end. A tap during the show sets hurried, which cuts
 * short each Pause but not the waits for the backend.
 */
namespace Game.Summon;

// One routine for each fighter of a page.
public sealed partial class UI_RecruitPopup_Summoner
{
    /// <summary>
    /// Tied to the five cards, the five rows and columns of bombOrder and those of stands; change
    /// them together.
    /// </summary>
    const int PageSize = 5;

    /// <summary>Taps this soon after the start do not skip the show.</summary>
    const float DeafSeconds = 0.6f;

    /// <summary>Which card shows which fighter, by the number of fighters on the page.</summary>
    static readonly int[][] bombOrder =
    [
        [2, 0, 1, 3, 4],
        [1, 3, 2, 0, 4],
        [1, 2, 3, 0, 4],
        [0, 1, 3, 4, 2],
        [0, 1, 2, 3, 4],
    ];

    /// <summary>Routines that have not yet shown their fighter, and the purple ones among them.</summary>
    static int _pullCounter,
        _purpleCounter;

    /// <summary>
    /// Real time at which the leader began, compared with Time.RealNow for the deaf period.
    /// </summary>
    double begun;
    /// <summary>
    /// hurried stays on until the next leader begins. waitsForRelease keeps a press that is still
    /// held from counting as a wish to go on; Update clears it once nothing is pressed.
    /// </summary>
    bool hurried,
        waitsForRelease;
    /// <summary>
    /// A running count, not a flag: each waiting routine compares it with its own snapshot, so one
    /// tap releases them all and none has to reset it.
    /// </summary>
    int taps;

    // ---------- taps ----------

    /// <summary>The first tap brings the show to its end, the next one goes on.</summary>
    public void Tap()
    {
        // The shard results take the tap first while they are showing. Otherwise it hurries the
        // show while a fighter is still counted, and afterwards it releases WaitForTap.
        if (shardsResults.IsSummoningNow)
            shardsResults.Tap();
        else if (_pullCounter > 0)
            hurried = true;
        else
            taps++;
    }

    protected override void Update()
    {
        // Reads presses directly, without Tap. While the shard results run, they handle their own
        // input.
        if (!UI_RecruitPopup.IsSummoningNow || shardsResults.IsSummoningNow)
            return;
        if (!PressUtil.GetPress())
            waitsForRelease = false;
        // A press counts once per show, and not while a prompt is open. With 0.6 deaf seconds, a
        // press 0.4 s after the start is ignored and one at 0.7 s hurries the show.
        if (!PressUtil.GetPressDown() || hurried || _pullCounter == 0 || Time.RealNow - begun < DeafSeconds || Prompt.Instance is not null)
            return;
        // Both are set, so the press that hurries the show cannot also dismiss it while the finger
        // is still down.
        hurried = waitsForRelease = true;
    }

    IEnumerator WaitForTap()
    {
        // Ends when Tap has raised the count, or when something is pressed after the earlier press
        // was let go.
        for (var before = taps; taps == before && (waitsForRelease || !PressUtil.GetPress()); )
            yield return MivvoHelper.MivvoWaitNull;
    }

    /// <summary>A wait that a tap ends.</summary>
    internal IEnumerator Pause(float seconds)
    {
        // Ends a hair early, so that rounding does not cost one more frame.
        for (var end = Time.Now + seconds - 1e-4; Time.Now < end && !hurried; )
            yield return MivvoHelper.MivvoWaitNull;
        // Even a hurried pause takes a frame. Routines of a page therefore advance step by step
        // together instead of one running through in a single frame.
        if (hurried)
            yield return MivvoHelper.MivvoWaitNull;
    }

    IEnumerator WaitForPrompt()
    {
        // Holds the show while a prompt exists whose IsWaiting is false; with no prompt it goes on
        // at once.
        while (Prompt.Instance is { IsWaiting: false })
            yield return MivvoHelper.MivvoWaitNull;
    }

    // ---------- pages ----------

    IEnumerator SummonMultiMofos()
    {
        // Remembers that the buttons are already gone, so the branch for lesser fighters below
        // does not retract them twice.
        var retracted = false;
        if (IsOrb && UI_RecruitPopup_Navi.IsOrbRollReload)
        {
            RetractUI();
            retracted = true;
            UI_RecruitPopup_Navi.CheckForServerAttempts(false);
            BufferManager.Instance?.ShowOverlay(true);
            try
            {
                // After a reload the fighters are not known yet. The loop ends when either the
                // best ones or the lesser ones have arrived, and the choice below depends on
                // which.
                while (summonedHeroes.Count == 0 && !IsReadyToShowNonEliteBomb)
                    yield return MivvoHelper.MivvoWaitNull;
            }
            finally
            {
                // In a finally block, so the overlay is also taken away if the wait throws or the
                // routine is disposed.
                BufferManager.Instance?.ShowOverlay(false);
            }
        }
        // Without any best fighter no card is shown: the lesser ones go straight to the shard
        // results, and no Begin runs, so _pullCounter is not touched.
        if (summonedHeroes.Count == 0 && IsReadyToShowNonEliteBomb)
        {
            if (!retracted)
                RetractUI();
            if (IsOrb)
                UI_RecruitPopup_Navi.CheckForServerAttempts(false);
            yield return ShowNonEliteBomb();
            if (IsOrb)
                UI_RecruitPopup_Navi.IsOrbRollReload = false;
            popup.ShowBonusBarReward(TypeIndex);
            yield break;
        }
        // Splits off the first page. With 12 fighters the first pass shows 5 and keeps 7; the next
        // pass, started by GoOn, takes 5 and leaves 2, and the one after takes those 2.
        if (summonedHeroes.Count > PageSize)
            (summonedHeroesExtras, summonedHeroes) = (summonedHeroes[PageSize..], summonedHeroes[..PageSize]);
        else if (IsReadyToShowExtraPurples)
        {
            var count = Math.Min(PageSize, summonedHeroesExtras.Count);
            (summonedHeroes, summonedHeroesExtras) = (summonedHeroesExtras[..count], summonedHeroesExtras[count..]);
        }

        // Maps fighters to cards. Three fighters use row 2, {1, 2, 3, 0, 4}, so fighters 0, 1 and
        // 2 get cards 1, 2 and 3.
        var order = bombOrder[Math.Clamp(summonedHeroes.Count - 1, 0, 4)];
        var stands = StandsFor(summonedHeroes, order);
        // Goes through all cards, not just the used ones, so that those left from a fuller page
        // are switched off.
        for (var i = 0; i < summonWidgets.Length; i++)
        {
            var card = summonWidgets[order[i]];
            card.Node.Active = i < summonedHeroes.Count;
            if (i >= summonedHeroes.Count)
                continue;
            // The place is looked up by fighter, not by card, because StandsFor may have swapped
            // the best fighter to the front.
            card.Stand(stands[i]);
            StartRoutine(Summon(new(card, i)));
        }
        yield return MivvoHelper.MivvoWaitNull;
    }

    IEnumerator ShowNonEliteBomb()
    {
        caldronWidget.ToggleCaldronDarkness(true);
        shardsResults.PrepareForBlueShardsResults(summonedHeroesNonElite.Count);
        // Relies on the preparation having set IsSummoningNow already; otherwise the loop ends at
        // once. IntroCustom afterwards clears the counters and summonedHeroes.
        while (shardsResults.IsSummoningNow)
            yield return MivvoHelper.MivvoWaitNull;
        caldronWidget.ToggleCaldronDarkness(false);
        IntroCustom();
    }

    // ---------- one fighter ----------

    /// <param name="card">Where it appears.</param>
    /// <param name="index">Its place on the page.</param>
    sealed class Arrival(HeroWidgetSummonHelper card, int index)
    {
        public HeroWidgetSummonHelper Card => card;
        public int Index => index;

        /// <summary>The first of a page alone moves the place, the screen and the end.</summary>
        public bool Leads => index == 0;

        /// <summary>
        /// Null until Meet. IsRare and IsBlue read it, so they may be asked only after that.
        /// </summary>
        public HeroData Hero = null!;

        /// <summary>How many purple ones are on their way with it; -1 for another colour.</summary>
        public int PurpleIndex = -1;
        public bool IsPurple => PurpleIndex >= 0;
        public bool IsRare => Hero.Rarity > RarityType.Super;
        public bool IsBlue => !IsPurple && Hero.Rarity > RarityType.Base;
    }

    /// <summary>
    /// Whatever is neither orb nor scroll goes to the altar.
    /// </summary>
    IEnumerator Summon(Arrival one) =>
        summonType switch
        {
            SummonTypes.Orb => SummonOrb(one),
            SummonTypes.Scroll => SummonScroll(one),
            _ => SummonShard(one),
        };

    /// <summary>The lid in the street opens, and the sky follows the scroll's light.</summary>
    IEnumerator SummonScroll(Arrival one)
    {
        // Read once, before the first wait, so that the later steps use the same answer even if
        // the state changes meanwhile.
        var (isFree, isHundred) = (CheckForFreeRoll(), _navi.IsSummon100xOn);
        Begin(one, onlyElites: isHundred && !isFree);
        if (one.Leads)
            manholeWidget.GlowUp();
        yield return Pause(0.35f);
        yield return WaitForPrompt();
        manholeWidget.OpenUp(one.Leads);
        yield return Pause(0.15f);
        yield return WaitForBackend();

        Meet(one, manholeWidget);
        ChangeBgColor_Scroll(bgColorLight, Ease.OutQuart);
        yield return Pause(0.15f);
        yield return WaitForPrompt();
        // In a summon of a hundred the followers rise one by one: index 3 waits an extra 0.9 s.
        if (isHundred && !one.Leads)
            yield return Pause(one.Index * 0.3f);
        yield return Rise(one, manholeWidget);
        ChangeBgColor_Scroll(Colour.White, Ease.InQuart);
        one.Card.RevealOrb(isScroll: true);
        yield return Pause(0.35f);
        ChangeBgColor_Scroll(Colour.Lerp(bgColor, darkBgColor, 0.5f), Ease.InQuart);
        // Followers in a summon of a hundred are already spread out by the wait above, so their
        // Elites need just 0.05 s between them instead of 0.25.
        yield return ShowRarity(one, isHundred && !one.Leads ? 0.05f : 0.25f);

        yield return Reveal(one);
        if (one.Leads)
            BlowInTheWind();
        yield return Settle(one, manholeWidget, seconds: Statistics.XpLevel < 10 ? 0.45f : 0.15f);
        yield return Finish(one);
    }

    /// <summary>The cauldron boils until the backend has taken the orbs, and has sent new rolls if the factions have changed.</summary>
    IEnumerator SummonOrb(Arrival one)
    {
        Begin(one);
        if (one.Leads)
        {
            caldronWidget.IntroduceMe();
            UI_RecruitPopup_Navi.CheckForServerAttempts(false);
        }
        yield return Pause(BufferManager.GetServerThrottle(false) / 3 + 0.3f);
        // Meet reads summonedHeroes by index, so the new rolls must be in before it runs. A tap
        // does not shorten this wait, since it is no Pause.
        while (UI_RecruitPopup_Navi.IsOrbRollReload && summonedHeroes.Count == 0)
            yield return MivvoHelper.MivvoWaitNull;
        // With any of these flags set, the reveal is held until PlayFab has nothing queued; a tap
        // does not shorten this either.
        while ((UI_RecruitPopup_Navi.IsOrbChetaroo || _navi.IsOrb50xOn || AuthManager.IsProbableCheater) && PlayFabController.IsAnyQueued())
            yield return MivvoHelper.MivvoWaitNull;
        if (GeneralManager.Instance is { } manager)
            yield return manager.WaitForDisconnectCheat();
        yield return WaitForPrompt();
        yield return WaitForBackend();

        Meet(one, caldronWidget);
        yield return Pause(0.15f);
        yield return WaitForPrompt();
        yield return Rise(one, caldronWidget);
        one.Card.RevealOrb(isScroll: false);
        yield return Pause(0.35f);
        yield return ShowRarity(one, 0.25f);

        yield return Reveal(one);
        yield return Settle(one, caldronWidget, seconds: Statistics.XpLevel < 10 ? 0.45f : 0.15f);
        yield return Finish(one);
    }

    /// <summary>Shards and hero cards are exchanged at the altar, one after the other.</summary>
    IEnumerator SummonShard(Arrival one)
    {
        Begin(one);
        altarWidget.IntroduceMe();
        yield return Pause(0.3f);
        yield return WaitForPrompt();
        // A picked hero card becomes the fighter here, before Meet needs one. Clearing the pick
        // keeps it from being used for a second summon.
        if (heroCardPick is { } pick && summonedHeroes.Count == 0)
        {
            summonedHeroes.Add(new HeroData(pick._index, 1));
            heroCardPick = null;
        }

        Meet(one, altarWidget);
        yield return Pause(0.15f);
        yield return WaitForPrompt();
        yield return Rise(one, altarWidget);
        one.Card.RevealOrb(isScroll: false);
        yield return Pause(0.35f);
        yield return ShowRarity(one, 0.25f);

        yield return Reveal(one);
        altarWidget.GlowBg();
        yield return Settle(one, altarWidget, seconds: 0.45f);
        yield return Finish(one);
    }

    // ---------- what all three share ----------

    /// <param name="onlyElites">A summon of a hundred shows only its best fighters here.</param>
    void Begin(Arrival one, bool onlyElites = false)
    {
        // Each routine counts itself in, and Settle counts it out. A routine that stopped in
        // between would leave the others of its page waiting in Settle.
        _pullCounter++;
        one.Card.PrepareSummon(onlyElites);
        if (!one.Leads)
            return;
        // Makes Update listen to presses. The reset below starts with waitsForRelease on, because
        // the press that began the summon may still be held.
        UI_RecruitPopup.IsSummoningNow = true;
        (hurried, waitsForRelease, begun) = (false, true, Time.RealNow);
        SoundManager.FastShoosh(true);
        popup.ToggleBonusBar(false, TypeIndex);
        popup.ToggleBottomAnchor(false);
        StepBack();
    }

    /// <summary>The summon has been reported, and the connection stands.</summary>
    IEnumerator WaitForBackend()
    {
        UI_RecruitPopup_Navi.CheckForServerAttempts(IsScroll);
        // Waits until the ping is over. If it turns late, the attempts are checked once more;
        // isLatePing keeps that from repeating every frame.
        for (var isLatePing = false; PingManager.IsPinging; )
        {
            if (!isLatePing && PingManager.IsPingLate)
            {
                UI_RecruitPopup_Navi.CheckForServerAttempts(false);
                isLatePing = true;
            }
            yield return MivvoHelper.MivvoWaitNull;
        }
        yield return WaitForPrompt();
    }

    /// <summary>It is known now who comes: the card prepares, and the light breaks out.</summary>
    void Meet(Arrival one, SummonStage stage)
    {
        one.Hero = summonedHeroes[one.Index];
        // Rank index above 3 makes a fighter purple, and at the altar all are. Numbers start at 1,
        // and ShowRarity turns them into a delay.
        if (one.Hero.Progress.RankIndex > 3 || IsAltar)
            one.PurpleIndex = ++_purpleCounter;
        one.Card.InitWidget(one.Hero);
        if (!one.Leads)
            return;
        SoundManager.PlayPitchedSfx(SFX.SummonReveal, -1, 0.8f);
        stage.Pop();
    }

    /// <summary>The scroll, orb or shard comes up; the sound tells its colour.</summary>
    IEnumerator Rise(Arrival one, SummonStage stage)
    {
        if (one.Leads)
            stage.Spawn();
        one.Card.SpawnOrb(stage.SpawnPos, IsOrb, IsScroll);
        // Staggers the page: index 0 waits 0.1 s, index 4 waits 0.1 + 4 * 0.07 = 0.38 s.
        yield return Pause(0.1f + 0.07f * one.Index);
        if (one.IsPurple)
            SoundManager.PlaySFX(SFX.PurpleReveal);
        else if (one.IsBlue)
            SoundManager.PlaySFX(SFX.SummonPop, 0.6f);
        yield return Pause(0.25f);
    }

    /// <param name="step">Seconds between two Elites, which build up one after the other.</param>
    IEnumerator ShowRarity(Arrival one, float step)
    {
        if (one.IsRare)
        {
            SoundManager.PlayPitchedSfx(SFX.DiceReveal, 1 + 0.1f * one.Index, 1);
            // Elites build up in turn: with a step of 0.25 the third purple one waits 0.75 s. A
            // PurpleIndex of -1 gives a negative time, which ends at once.
            yield return Pause(one.PurpleIndex * step);
            yield return one.Card.ShowPurpleOrb();
            yield break;
        }
        if (one.IsPurple)
        {
            SoundManager.PlaySFX(SFX.PurpleShimmer);
            yield return Pause(0.1f);
        }
        // The others follow one another by 0.13 s, so index 4 comes 0.52 s after the leader.
        yield return Pause(0.13f * one.Index);
    }

    IEnumerator Reveal(Arrival one)
    {
        // Passes -1 when this is the only fighter still counted, either alone on its page or the
        // last to be revealed.
        one.Card.PlayLightning(_pullCounter == 1 ? -1 : one.Index);
        if (one.IsPurple)
            SoundManager.PlayPitchedSfx(SFX.FireExplosion, -1, 1);
        else if (one.Leads)
            SoundManager.PlayPitchedSfx(SFX.FirePunch, -1, 0.5f);
        yield return Pause(0.1f);
        one.Card.DropOrb();
        one.Card.RevealHero();
        GlowPlace();
    }

    /// <summary>The place closes, and the page waits for its last fighter.</summary>
    /// <param name="seconds">An Elite is looked at for longer.</param>
    IEnumerator Settle(Arrival one, SummonStage stage, float seconds)
    {
        if (one.Leads)
            stage.FadeGlowOut();
        yield return Pause(0.05f);
        if (one.Leads)
            SoundManager.PlayPitchedSfx(SFX.BattleExplosion, 0.8f, 0.5f);
        if (one.IsPurple)
            SoundManager.PlaySFX(SFX.PurpleShimmer, 0.5f);
        yield return Pause(0.4f);
        if (one.Leads)
        {
            stage.Retract();
            yield return Pause(0.15f);
            _navi.RefreshStuff();
        }
        yield return Pause(one.IsRare ? 1.25f : seconds);
        if (one.IsPurple)
            _purpleCounter--;
        _pullCounter--;
        yield return MivvoHelper.MivvoWaitNull;
        // The meeting point of the page: with three fighters the count goes 3, 2, 1, 0, and nobody
        // passes before 0. From then on a tap means going on, not hurrying.
        while (_pullCounter >= 1)
            yield return MivvoHelper.MivvoWaitNull;
    }

    /// <summary>The player looks as long as they like; then the first of the page leads on.</summary>
    IEnumerator Finish(Arrival one)
    {
        if (one.Leads)
            Core.FadeMeIn(tapLabel, 0.2f);
        yield return WaitForTap();
        SoundManager.TickTiny();
        // The leader closes the popup and the others just stop, so the cards are not wrapped up.
        if (IsFirstBattleDue)
        {
            if (one.Leads)
                popup.Leave();
            yield break;
        }
        one.Card.WrapUp();
        // Each routine wraps up its own card, but one alone may choose what follows, or the next
        // page would start several times.
        if (one.Leads)
            yield return IsAltar && summonedHeroes.Count > 1 ? GoToNextShard() : GoOn();
    }

    IEnumerator GoToNextShard()
    {
        // The altar shows index 0 on the single card, so removing the fighter just seen moves the
        // next one up. With three fighters this runs twice, and the last one leads to GoOn.
        summonedHeroes.RemoveAt(0);
        altarWidget.GlowBg();
        Core.FadeMeOut(tapLabel, 0.2f);
        yield return MivvoHelper.MivvoWait(0.2f);
        StartRoutine(Summon(new(summonWidget, 0)));
        UI_RecruitPopup_HeroCardRevealer.TurnOff();
    }

    /// <summary>To the next page, to the lesser fighters of a large summon, or back to the buttons.</summary>
    IEnumerator GoOn()
    {
        Core.FadeMeOut(tapLabel, 0.2f);
        SoundManager.PlaySFX(SFX.SlideWhooshSimple, 0.5f);
        yield return MivvoHelper.MivvoWait(0.15f);
        // A further page skips DoneClicked, whose IntroCustom would empty the list and bring back
        // the buttons. The new leader's Begin switches IsSummoningNow on again.
        if (IsReadyToShowExtraPurples)
        {
            UI_RecruitPopup.IsSummoningNow = false;
            StartRoutine(SummonMultiMofos());
            yield break;
        }
        // The lesser fighters come once, after the last page of the best.
        if (IsReadyToShowNonEliteBomb)
            yield return ShowNonEliteBomb();
        if (IsOrb)
            UI_RecruitPopup_Navi.IsOrbRollReload = false;
        DoneClicked();
        UI_RecruitPopup.IsSummoningNow = false;
        popup.ToggleBonusBar(true, TypeIndex);
        yield return MivvoHelper.MivvoWait(0.15f);
        popup.ShowBonusBarReward(TypeIndex);
        UI_RecruitPopup_HeroCardRevealer.TurnOff();
    }

    /// <summary>A new player has fighters now; the street waits for the first battle.</summary>
    static bool IsFirstBattleDue => Statistics.CampaignLevel == 0;

    /// <summary>
    /// Clears the buttons where no leader's Begin has done so yet. DoneClicked brings back the
    /// navigation and the bottom anchor, and GoOn the bonus bar.
    /// </summary>
    void RetractUI()
    {
        _navi.LaunchMe(false);
        popup.ToggleBonusBar(false, TypeIndex);
        popup.ToggleBottomAnchor(false);
    }

    void DoneClicked()
    {
        // Resets the street and cauldron before IntroCustom, which ends the show by clearing the
        // counters and fighters and fading the lures back in.
        manholeWidget.Reset();
        caldronWidget.Reset();
        popup.ToggleBottomAnchor(true);
        _navi.RefreshStuff();
        _navi.LaunchMe(true);
        IntroCustom();
    }
}
