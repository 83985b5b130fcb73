namespace Game.Summon;

/// <summary>Fills with the summons of its page and pays in another summoning currency. A full bar may hold several prizes.</summary>
public sealed partial class UI_RecruitPopup_BonusBar : Component
{
    static readonly Currency[] toolTipperReqs = [Currency.SummonScrolls, Currency.Orbs, Currency.ShardsHeroPurple];
    static readonly string[] toolTipperReqsPrefixes = ["recruit_bar_scrolls", "recruit_bar_orbs", "recruit_bar_shards"];
    static readonly Style[] fills = [Style.Leaf, Style.Vermilion, Style.Purple];

    bool? _on;
    int typeIndex;

    public bool IsLocked => !SummonRules.IsBonusBarOpen(Statistics.VipLevel, CloudStats.SummonVipUnlock, typeIndex);
    public int Points => Statistics.GetBonusPoints(typeIndex);
    public int Cost => SummonRules.BonusCost(TuningDB.Table, typeIndex);
    public int PrizeCount => Math.Max(Points, 0) / Cost;

    public Reward Prize(int prizes) => SummonRules.BonusReward(TuningDB.Table, typeIndex, prizes);

    bool IsFull => Points >= Cost;
    string LockedText => LanguageManager.Get("feedback_vip_lock", CloudStats.SummonVipUnlock + typeIndex - 1);

    public void Setup(int i)
    {
        typeIndex = i;
        fader.Alpha = 0;
        reqDrop.UpdateMyVisuals(toolTipperReqs[i], 1);
        autoTipperReq.Type = toolTipperReqsPrefixes[i];
        RefreshBonusBar();
    }

    public void RefreshBonusBar()
    {
        padlock.Node.Active = IsLocked;
        bonusBar.Paint(IsFull ? Style.Amber : fills[typeIndex]);
        bonusBar.Run((float)Points / Cost);
        bonusLabels[0].Text = $"{IntX.GuccifyMe(Points)}[CDB8EF]/{IntX.GuccifyMe(Cost)}";
        prizeDrop.UpdateMyVisuals(Prize(Math.Max(1, PrizeCount)));
        hint.Text =
            IsLocked ? LockedText
            : IsFull ? LanguageManager.Get("summon_bonus_ready")
            : LanguageManager.Get("summon_bonus_left", IntX.GuccifyMe(Cost - Points));
        prizeDrop.ShowNotification(IsFull && !IsLocked, false);
        readyGlow.Node.Active = IsFull && !IsLocked;
        // Once it is full, a tap anywhere on the bar takes the prize.
        autoTipperReward.ToggleTooltipCollider(!IsFull);
        autoTipperReq.ToggleTooltipCollider(!IsFull);
        popup._navi.RefreshStuff();
    }

    public void BonusClicked()
    {
        UI_RecruitPopup_Navi.CheckForServerAttempts(false);
        if (IsLocked)
        {
            Core.Refuse(LockedText);
            Core.GlowMe(padlock);
            Core.PunchMe(padlock, 0.5f, 0.2f);
        }
        else if (!IsFull)
        {
            SoundManager.Deny();
            Core.GlowMe(bonusBar.Fill);
            Core.PunchMe(bonusLabels[0], 0.5f, 0.2f);
            autoTipperReq.LaunchToolTip();
        }
        else
            ClaimRewards();
    }

    public void ClaimRewards()
    {
        var (prizes, prize) = (PrizeCount, Prize(PrizeCount));
        SoundManager.Collect();
        SoundManager.CollectSuper(true);
        Summons.ClaimBonus(typeIndex, prizes, prize);
        Widget target = typeIndex switch
        {
            0 => popup.GetOrbsButton().Face,
            1 => popup.GetPuzzleButton().Face,
            _ => popup._navi.GetHeroCardIcon(),
        };
        FXManager.Instance?.ShowFlyingItemFX(prizeDrop.Node.WorldPosition, target, prize.Amount, prize.Kind!, true);
        RefreshBonusBar();
        popup._navi.RefreshShardValues();
        popup.RefreshTabNotis();
    }

    /// <summary>The last summon has filled it a little more.</summary>
    public void ShowBonusBarReward()
    {
        Core.GlowMe(reqDrop.ItemSprite);
        Core.PunchMe(reqDrop, 0.5f, 0.2f);
        Core.PunchMeSoft(bonusLabels[0]);
        RefreshBonusBar();
        Core.GlowMe(bonusBar.Fill, 1);
    }

    public void ToggleMe(bool on)
    {
        if (_on == on)
            return;
        _on = on;
        Tweens.Kill(fader);
        Tweens.Kill(fader.Node);
        fader.Node.Y = on ? 50 : 0;
        fader.Node.MoveYTo(on ? 0 : 50, on ? 0.4f : 0.05f).Ease(on ? Ease.OutElastic : Ease.OutExpo);
        Core.FadeMe(fader, on, on ? 0.25f : 0.02f, force: true);
    }

    public void TurnOff()
    {
        Tweens.Kill(fader);
        fader.Alpha = 0;
    }
}
