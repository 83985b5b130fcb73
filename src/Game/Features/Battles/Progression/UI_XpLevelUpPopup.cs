using Game.Account;
using Game.Lobby;
using Game.Store;

namespace Game.Progression;

/// <summary>
/// A new account or VIP level. The level is reached with the points, but it counts when the player takes it here: that pays them and
/// opens what waits for this level.
/// </summary>
public sealed partial class UI_XpLevelUpPopup : Component
{
    static Ref<UI_XpLevelUpPopup> instance;

    bool isVip,
        clicked;

    /// <summary>What is opened meanwhile waits until it has gone.</summary>
    public static UI_XpLevelUpPopup? Instance => instance.Value;

    /// <summary>Where experience flies while it is open.</summary>
    public Sprite XpIcon => emblem;

    static bool IsReady(bool isVip) => isVip ? VipData.IsLevelUpReady : Statistics.IsXpLevelUpReady;

    protected override void Awake() => instance = this;

    protected override void OnDestroy()
    {
        if (GeneralManager.IsGucci)
            SoundManager.Instance?.PauseMusic(false);
    }

    protected override void Start()
    {
        Setup();
        StartRoutine(PlayIntro());
    }

    void Setup()
    {
        SoundManager.Instance?.PauseMusic(true);
        var (level, have, required) = isVip
            ? (Statistics.VipLevel + 1, Inventory.VipPoints, VipRules.PointsToLeave(TuningDB.Table, Statistics.VipLevel))
            : (Statistics.XpLevel + 1, Inventory.XP, Statistics.XpRequired);
        levelLabel.Text = level.ToString();
        if (isVip)
            emblem.Name = $"vip_badge_{(level - 1) / 3:00}";
        bar.Text!.Text = $"{IntX.GuccifyMe(Math.Min(have, required))}/{IntX.GuccifyMe(required)}";
        var rewards = LevelUps.Rewards(isVip);
        for (var i = 0; i < drops.Length; i++)
        {
            drops[i].UpdateMyVisuals(rewards[i]);
            drops[i].Node.X = (i - (rewards.Count - 1) / 2f) * 136;
        }
        pizzaNode.Active = unlockNode.Active = !isVip;
        if (!isVip)
            ShowNews(level);
        // Hidden rows leave no gap.
        var missing = (pizzaNode.Active ? 0 : 1) + (unlockNode.Active ? 0 : 1);
        rewardNode.Y += missing * 58;
        collectButton.Node.Y += missing * 40;
    }

    /// <summary>What the level brings beside its prizes.</summary>
    void ShowNews(int level)
    {
        var pizzas =
            TicketRules.Max(TuningDB.Table, level, Statistics.VipLevel) - TicketRules.Max(TuningDB.Table, level - 1, Statistics.VipLevel);
        pizzaNode.Active = pizzas > 0;
        pizzaLabel.Text = LanguageManager.Get("levelup_pizzas", pizzas);
        if (TavernRules.SlotLevels(TuningDB.Table).Contains(level))
            UserData.Tavern.SaveNewUnlock(level);
        var feature = XpUnlocksManager.GetUnlockByCurrentLevel;
        unlockNode.Active = openings.TryGetValue(feature, out var look);
        if (!unlockNode.Active)
            return;
        unlockLabel.Text = LanguageManager.Get("unlocked", LanguageManager.Get(look.Title));
        unlockIcon.Show(Kit.Atlas, look.Icon, 72);
        // The two rows share the room of one when only one has something to tell.
        if (!pizzaNode.Active)
            unlockNode.Y = pizzaNode.Y;
    }

    IEnumerator PlayIntro()
    {
        TurnInvisible();
        yield return MivvoHelper.MivvoWaitNull;
        while (UI_WelcomePopup.Instance is not null)
            yield return MivvoHelper.MivvoWaitNull;
        // Wait for flying rewards to arrive first.
        yield return Landing();
        FXManager.Instance?.CoverWith(Node);
        UI_HUD.Instance?.EndPeek();
        content.Alpha = 1;
        backdrop.Active = true;
        SoundManager.PlaySFX(SFX.XpJingle);
        Hide(star, ribbon, bar.Node, pizzaNode, unlockNode, rewardNode, collectButton.Node);
        yield return MivvoHelper.MivvoWait(0.1f);
        SoundManager.PlaySFX(SFX.XpCollect);
        yield return Land(star, 0.45f);
        var place = star.WorldPosition;
        if (FXManager.Instance is { } effects)
        {
            effects.ShowFX(FXtype.n_BigPoof, place);
            effects.ShowFX(FXtype.n_Sparkles, place);
        }
        SoundManager.PlaySFX(SFX.PlayerHeal);
        Core.PunchMe(levelLabel, 0.5f, 0.35f);
        yield return Land(ribbon, 0.15f);
        yield return Land(bar.Node, 0.05f);
        bar.Set(0.5f);
        bar.Run(1, 0.5f);
        yield return MivvoHelper.MivvoWait(0.3f);
        foreach (var row in (Node[])[pizzaNode, unlockNode])
        {
            if (!row.Active)
                continue;
            SoundManager.PlaySFX(SFX.DrinkPotion, 0.6f);
            yield return Land(row, 0.2f);
        }
        yield return Land(rewardNode, 0.05f);
        Core.BunchPunch(drops, -1, 0.5f);
        yield return Land(collectButton.Node, 0);
    }

    /// <summary>Nothing is seen, but taps are held.</summary>
    void TurnInvisible() => (content.Alpha, backdrop.Active, dim.Alpha, dim.Blurs) = (0, false, 0.01f, false);

    static IEnumerator Landing()
    {
        for (var end = Time.RealNow + 1.5; Time.RealNow < end && FXManager.Instance is { IsDelivering: true }; )
            yield return MivvoHelper.MivvoWaitNull;
    }

    static void Hide(params ReadOnlySpan<Node?> parts)
    {
        foreach (var part in parts)
            if (part is not null)
                part.Scale = Vector2.Zero;
    }

    /// <summary>A part grows into its place, and something follows a moment later.</summary>
    static IEnumerator Land(Node part, float pause)
    {
        part.ScaleTo(1, 0.35f).Ease(Ease.BackOut(2)).RealTime();
        yield return MivvoHelper.MivvoWait(pause);
    }

    internal void OnCollect()
    {
        if (clicked)
            return;
        clicked = true;
        ApplyLevelUp();
        SoundManager.Collect();
        StartRoutine(Leave());
    }

    void ApplyLevelUp()
    {
        LevelUps.Apply(isVip);
        UI_HUD.Instance?.RefreshPizzas();
    }

    IEnumerator Leave()
    {
        foreach (var drop in drops)
        {
            drop.ShowCollectionFX_NEW(false);
            yield return MivvoHelper.MivvoWait(0.05f);
        }
        yield return MivvoHelper.MivvoWait(0.1f);
        var isAnother = IsReady(isVip);
        if (!isAnother && WelcomeBackData.IsReady)
        {
            // The welcome gift comes next. Taps are held until the rewards have landed.
            TurnInvisible();
            yield return Landing();
        }
        Node.Destroy();
        var asksForReview = !isVip && UI_AppReviewManager.CheckForXpBasedPrompt();
        if (isAnother)
        {
            UI_MainScreen.OpenLevelUpScreen(isVip);
            yield break;
        }
        Events.Instance?.REFRESH_TICKETS();
        if (!asksForReview && StateManager.ScreenState == ScreenState.MainLobby)
            LobbyVisits.Greet();
    }
}
