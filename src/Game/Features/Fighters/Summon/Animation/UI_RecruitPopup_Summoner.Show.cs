namespace Game.Summon;

// One routine for each fighter of a page. That of the first one leads: it alone moves the place, the screen and the end.
public sealed partial class UI_RecruitPopup_Summoner
{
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

    double begun;
    bool hurried,
        waitsForRelease;
    int taps;

    // ---------- taps ----------

    /// <summary>The first tap brings the show to its end, the next one goes on.</summary>
    public void Tap()
    {
        if (shardsResults.IsSummoningNow)
            shardsResults.Tap();
        else if (_pullCounter > 0)
            hurried = true;
        else
            taps++;
    }

    protected override void Update()
    {
        if (!UI_RecruitPopup.IsSummoningNow || shardsResults.IsSummoningNow)
            return;
        if (!PressUtil.GetPress())
            waitsForRelease = false;
        if (!PressUtil.GetPressDown() || hurried || _pullCounter == 0 || Time.RealNow - begun < DeafSeconds || Prompt.Instance is not null)
            return;
        hurried = waitsForRelease = true;
    }

    IEnumerator WaitForTap()
    {
        for (var before = taps; taps == before && (waitsForRelease || !PressUtil.GetPress()); )
            yield return MivvoHelper.MivvoWaitNull;
    }

    /// <summary>A wait that a tap ends.</summary>
    internal IEnumerator Pause(float seconds)
    {
        for (var end = Time.Now + seconds - 1e-4; Time.Now < end && !hurried; )
            yield return MivvoHelper.MivvoWaitNull;
        if (hurried)
            yield return MivvoHelper.MivvoWaitNull;
    }

    IEnumerator WaitForPrompt()
    {
        while (Prompt.Instance is { IsWaiting: false })
            yield return MivvoHelper.MivvoWaitNull;
    }

    // ---------- pages ----------

    IEnumerator SummonMultiMofos()
    {
        var retracted = false;
        if (IsOrb && UI_RecruitPopup_Navi.IsOrbRollReload)
        {
            RetractUI();
            retracted = true;
            UI_RecruitPopup_Navi.CheckForServerAttempts(false);
            BufferManager.Instance?.ShowOverlay(true);
            try
            {
                while (summonedHeroes.Count == 0 && !IsReadyToShowNonEliteBomb)
                    yield return MivvoHelper.MivvoWaitNull;
            }
            finally
            {
                BufferManager.Instance?.ShowOverlay(false);
            }
        }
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
        if (summonedHeroes.Count > PageSize)
            (summonedHeroesExtras, summonedHeroes) = (summonedHeroes[PageSize..], summonedHeroes[..PageSize]);
        else if (IsReadyToShowExtraPurples)
        {
            var count = Math.Min(PageSize, summonedHeroesExtras.Count);
            (summonedHeroes, summonedHeroesExtras) = (summonedHeroesExtras[..count], summonedHeroesExtras[count..]);
        }

        var order = bombOrder[Math.Clamp(summonedHeroes.Count - 1, 0, 4)];
        var stands = StandsFor(summonedHeroes, order);
        for (var i = 0; i < summonWidgets.Length; i++)
        {
            var card = summonWidgets[order[i]];
            card.Node.Active = i < summonedHeroes.Count;
            if (i >= summonedHeroes.Count)
                continue;
            card.Stand(stands[i]);
            StartRoutine(SummonTheMofo(card, i));
        }
        yield return MivvoHelper.MivvoWaitNull;
    }

    IEnumerator ShowNonEliteBomb()
    {
        caldronWidget.ToggleCaldronDarkness(true);
        shardsResults.PrepareForBlueShardsResults(summonedHeroesNonElite.Count);
        while (shardsResults.IsSummoningNow)
            yield return MivvoHelper.MivvoWaitNull;
        caldronWidget.ToggleCaldronDarkness(false);
        IntroCustom();
    }

    // ---------- one fighter ----------

    IEnumerator SummonTheMofo(HeroWidgetSummonHelper? card, int index)
    {
        var firstsy = index == 0;
        if (firstsy)
        {
            UI_RecruitPopup.IsSummoningNow = true;
            (hurried, waitsForRelease, begun) = (false, true, Time.RealNow);
        }
        _pullCounter++;
        card ??= summonWidget;
        var free = CheckForFreeRoll();
        card.PrepareSummon(IsScroll && _navi.IsSummon100xOn && !free);
        if (firstsy)
        {
            SoundManager.FastShoosh(true);
            popup.ToggleBonusBar(false, TypeIndex);
            popup.ToggleBottomAnchor(false);
            StepBack();
        }

        // The place opens.
        switch (summonType)
        {
            case SummonTypes.Orb:
                if (firstsy)
                {
                    caldronWidget.IntroduceMe();
                    UI_RecruitPopup_Navi.CheckForServerAttempts(false);
                }
                yield return Pause(BufferManager.GetServerThrottle(false) / 3 + 0.3f);
                while (UI_RecruitPopup_Navi.IsOrbRollReload && summonedHeroes.Count == 0)
                    yield return MivvoHelper.MivvoWaitNull;
                while (
                    (UI_RecruitPopup_Navi.IsOrbChetaroo || _navi.IsOrb50xOn || AuthManager.IsProbableCheater)
                    && PlayFabController.IsAnyQueued()
                )
                    yield return MivvoHelper.MivvoWaitNull;
                if (GeneralManager.Instance is { } manager)
                    yield return manager.WaitForDisconnectCheat();
                yield return WaitForPrompt();
                break;
            case SummonTypes.Scroll:
                if (firstsy)
                    manholeWidget.GlowUp();
                yield return Pause(0.35f);
                yield return WaitForPrompt();
                manholeWidget.OpenUp(firstsy);
                yield return Pause(0.15f);
                break;
            default:
                if (firstsy)
                    altarWidget.IntroduceMe();
                yield return Pause(0.3f);
                yield return WaitForPrompt();
                break;
        }
        if (heroCardPick is { } pick && summonedHeroes.Count == 0)
        {
            summonedHeroes.Add(new HeroData(pick._index, 1));
            heroCardPick = null;
        }
        if (!IsAltar)
        {
            UI_RecruitPopup_Navi.CheckForServerAttempts(IsScroll);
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

        // The scroll, orb or shard rises.
        var hero = summonedHeroes[index];
        var isPurple = hero.Progress.RankIndex > 3 || IsAltar;
        var isRare = hero.Rarity > RarityType.Super;
        var isBlue = !isPurple && hero.Rarity > RarityType.Base;
        var purpleIndex = isPurple ? ++_purpleCounter : -1;
        var stage = Stage;
        card.InitWidget(hero);
        if (firstsy)
        {
            SoundManager.PlayPitchedSfx(SFX.SummonReveal, -1, 0.8f);
            stage.Pop();
        }
        if (IsScroll)
            ChangeBgColor_Scroll(bgColorLight, Ease.OutQuart);
        yield return Pause(0.15f);
        yield return WaitForPrompt();
        if (firstsy)
            stage.Spawn();
        else if (IsScroll && _navi.IsSummon100xOn)
            yield return Pause(index * 0.3f);
        card.SpawnOrb(stage.SpawnPos, IsOrb, IsScroll);
        yield return Pause(0.1f + 0.07f * index);

        // Its colour says how good it is.
        if (isPurple)
            SoundManager.PlaySFX(SFX.PurpleReveal);
        else if (isBlue)
            SoundManager.PlaySFX(SFX.SummonPop, 0.6f);
        yield return Pause(0.25f);
        if (IsScroll)
            ChangeBgColor_Scroll(Colour.White, Ease.InQuart);
        card.RevealOrb(IsScroll);
        yield return Pause(0.35f);
        if (IsScroll)
            ChangeBgColor_Scroll(Colour.Lerp(bgColor, darkBgColor, 0.5f), Ease.InQuart);
        if (isRare)
        {
            SoundManager.PlayPitchedSfx(SFX.DiceReveal, 1 + 0.1f * index, 1);
            yield return Pause(purpleIndex * (_navi.IsSummon100xOn && !firstsy ? 0.05f : 0.25f));
            yield return card.ShowPurpleOrb();
        }
        else if (isPurple)
        {
            SoundManager.PlaySFX(SFX.PurpleShimmer);
            yield return Pause(0.1f);
        }
        if (!isRare)
            yield return Pause(0.13f * index);

        // The reveal.
        card.PlayLightning(_pullCounter == 1 ? -1 : index);
        if (isPurple)
            SoundManager.PlayPitchedSfx(SFX.FireExplosion, -1, 1);
        else if (firstsy)
            SoundManager.PlayPitchedSfx(SFX.FirePunch, -1, 0.5f);
        yield return Pause(0.1f);
        card.DropOrb();
        card.RevealHero();
        GlowPlace();
        if (firstsy)
        {
            if (IsScroll)
                BlowInTheWind();
            stage.FadeGlowOut();
        }
        if (IsAltar)
            altarWidget.GlowBg();
        yield return Pause(0.05f);
        if (firstsy)
            SoundManager.PlayPitchedSfx(SFX.BattleExplosion, 0.8f, 0.5f);
        if (isPurple)
            SoundManager.PlaySFX(SFX.PurpleShimmer, 0.5f);
        yield return Pause(0.4f);
        if (firstsy)
        {
            stage.Retract();
            yield return Pause(0.15f);
            _navi.RefreshStuff();
        }
        yield return Pause(
            isRare ? 1.25f
            : IsAltar || Statistics.XpLevel < 10 ? 0.45f
            : 0.15f
        );
        if (isPurple)
            _purpleCounter--;
        _pullCounter--;
        yield return MivvoHelper.MivvoWaitNull;
        while (_pullCounter >= 1)
            yield return MivvoHelper.MivvoWaitNull;

        // The player looks as long as they like.
        if (firstsy)
            Core.FadeMeIn(tapLabel, 0.2f);
        yield return WaitForTap();
        SoundManager.TickTiny();
        if (IsFirstBattleDue)
        {
            if (firstsy)
                popup.Leave();
            yield break;
        }
        card.WrapUp();
        if (IsAltar && summonedHeroes.Count > 1)
        {
            summonedHeroes.RemoveAt(0);
            altarWidget.GlowBg();
            Core.FadeMeOut(tapLabel, 0.2f);
            yield return MivvoHelper.MivvoWait(0.2f);
            StartRoutine(SummonTheMofo(null, 0));
            UI_RecruitPopup_HeroCardRevealer.TurnOff();
            yield break;
        }
        if (!firstsy)
            yield break;
        Core.FadeMeOut(tapLabel, 0.2f);
        SoundManager.PlaySFX(SFX.SlideWhooshSimple, 0.5f);
        yield return MivvoHelper.MivvoWait(0.15f);
        if (IsReadyToShowExtraPurples)
        {
            UI_RecruitPopup.IsSummoningNow = false;
            StartRoutine(SummonMultiMofos());
            yield break;
        }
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

    SummonStage Stage =>
        summonType switch
        {
            SummonTypes.Orb => caldronWidget,
            SummonTypes.Scroll => manholeWidget,
            _ => altarWidget,
        };

    void RetractUI()
    {
        _navi.LaunchMe(false);
        popup.ToggleBonusBar(false, TypeIndex);
        popup.ToggleBottomAnchor(false);
    }

    void DoneClicked()
    {
        manholeWidget.Reset();
        caldronWidget.Reset();
        popup.ToggleBottomAnchor(true);
        _navi.RefreshStuff();
        _navi.LaunchMe(true);
        IntroCustom();
    }
}
