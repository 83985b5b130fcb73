using Game.Lobby;
using Game.Store;

namespace Game.Summon;

// The summon buttons: who may summon, what it costs, and what happens then. A refused summon changes nothing.
public sealed partial class UI_RecruitPopup_Navi
{
    public const int FITTY_BOMB_SCROLLS = SummonRules.LargeScroll,
        FITTY_BOMB_ORB = SummonRules.LargeOrb;

    /// <summary>The account level from which the largest number of fighters can be summoned at once.</summary>
    const int BOMB_XP_UNLOCK = 50;

    public static bool Is50xUnlocked => Statistics.XpLevel >= BOMB_XP_UNLOCK;

    static int ScrollPrice => SummonRules.GemPrice(TuningDB.Table, SummonRules.Single);
    static int ScrollPrice5x => SummonRules.GemPrice(TuningDB.Table, SummonRules.Multi);
    static int ScrollPrice50x => SummonRules.GemPrice(TuningDB.Table, SummonRules.LargeScroll);

    public static bool IsSummonFree => UserData.IsFreeSummonAvailable;

    /// <summary>A summon is under way: from the tap until the panel is drawn anew after the reveal.</summary>
    public bool clicked { get; internal set; }

    /// <summary>The panel still takes taps while it fades away for a show.</summary>
    bool IsTaken => clicked || UI_RecruitPopup.IsSummoningNow;

    // ---------- scrolls ----------

    ScrollPayment lastPayment;

    /// <summary>Whoever taps on sees a dearer price bounce first, and fast taps never pay gems.</summary>
    bool IsUnmeant(ScrollPayment payment, ButtonHelper button)
    {
        var isDearer = payment > lastPayment;
        lastPayment = payment;
        return button.Bounces(isDearer || payment == ScrollPayment.Gems && Pointer.IsFast);
    }

    public void SummonClicked() => SummonHero_Scroll();

    public void SummonHero_Scroll()
    {
        if (StateManager.ScreenState != ScreenState.Recruit || !_popup.IsBottomOn)
            return;
        if (isFirstSummon)
        {
            Core.Refuse(LanguageManager.Get("summon_first_is_five"));
            return;
        }
        if (!HasRoom(1))
        {
            ShowNoHeroSlots();
            return;
        }
        var payment = SummonRules.PaymentOf(1, Inventory.SummonScrolls, IsSummonFree);
        if (IsUnmeant(payment, summonButton))
            return;
        if (payment == ScrollPayment.Gems && Inventory.Gems < ScrollPrice)
        {
            LaunchOutOfGems();
            return;
        }
        if (!MivvoRolls.IsReady(MivvoRolls.RecruitScrolls, 1))
        {
            BufferManager.RefuseForLag();
            return;
        }
        if (!Begin())
            return;

        if (payment == ScrollPayment.Gems)
            Summons.BuyWithScrolls(1, Currency.Gems, ScrollPrice);
        else
            Summons.BuyWithScrolls(1, Currency.SummonScrolls, payment == ScrollPayment.Free ? 0 : 1);
        AddServerAttempt(1, false);
        if (payment == ScrollPayment.Free)
            UI_Hub.Instance?.CheckForNotiChange(UI_Hub.HubTypes.Recruit);
        RefreshSummonMultiNoti(false);
        _summoner.SummonMono_Scroll();
        if (Inventory.SummonScrolls < 1)
            noti1x.Off();
    }

    public void SummonScroll5x() => SummonMulti_Scroll_n(false);

    public void SummonScroll50x() => SummonMulti_Scroll_n(true);

    /// <summary>Asks for confirmation before a hundred summons are paid with gems.</summary>
    public void OnMulti50xClicked()
    {
        if (summonMultiButton50x.Bounces(true))
            return;
        if (Inventory.SummonScrolls < FITTY_BOMB_SCROLLS && Inventory.Gems >= ScrollPrice50x && HasRoom(FITTY_BOMB_SCROLLS))
            ShowMulti50xPrompt();
        else
            SummonMulti_Scroll_n(true);
    }

    public void SummonMulti_Scroll_n(bool is50)
    {
        if (MivvoHelper.CheckForDailyReset())
        {
            CheckForServerAttempts(false);
            return;
        }
        if (StateManager.ScreenState != ScreenState.Recruit)
            return;
        var (size, price) = is50 ? (FITTY_BOMB_SCROLLS, ScrollPrice50x) : (SummonRules.Multi, ScrollPrice5x);
        if (!HasRoom(size))
        {
            ShowNoHeroSlots();
            return;
        }
        var payment = SummonRules.PaymentOf(size, Inventory.SummonScrolls, false);
        if (!is50 && IsUnmeant(payment, summonMultiButton)) // a hundred are asked for
            return;
        if (payment == ScrollPayment.Gems && Inventory.Gems < price)
        {
            LaunchOutOfGems();
            return;
        }
        if (!MivvoRolls.IsReady(MivvoRolls.RecruitScrolls, size))
        {
            BufferManager.RefuseForLag();
            return;
        }
        if (!Begin())
            return;

        if (Inventory.HeroCount == 0)
            UI_MainScreen.Instance?.naviController.UnlockHeroesPage();
        if (payment == ScrollPayment.Scrolls)
            Summons.BuyWithScrolls(size, Currency.SummonScrolls, size);
        else
        {
            Summons.BuyWithScrolls(size, Currency.Gems, price);
            Settings.Delete(SUMMON_SCROLL_CHECK);
        }
        AddServerAttempt(size, false);
        RefreshSummonMultiNoti(true);
        _summoner.SummonMulti_Scroll();
        if (is50)
            CheckForServerAttempts(false);
    }

    // ---------- orbs ----------

    public void OrbClicked() => SummonHero_Orb();

    public void SummonHero_Orb()
    {
        if (!TryOrbs(1))
            return;
        RefreshSummonMultiNotiOrb(false);
        _summoner.SummonMono_Orb();
    }

    public void OrbMultiClicked() => SummonMulti_Orb(false);

    public void SummonMulti_Orb_50x()
    {
        if (!summonMultiButton50xOrb.Bounces(true))
            SummonMulti_Orb(true);
    }

    public void SummonMulti_Orb(bool is50bomb)
    {
        if (!TryOrbs(is50bomb ? FITTY_BOMB_ORB : SummonRules.Multi))
            return;
        _summoner.SummonMulti_Orb();
        _popup.TurnOffOrbNoti();
        RefreshSummonMultiNotiOrb(true);
    }

    /// <summary>The guards, the payment and the fighters, which are the same for every size.</summary>
    bool TryOrbs(int size)
    {
        if (StateManager.ScreenState != ScreenState.Recruit)
            return false;
        if (!HasRoom(size))
        {
            ShowNoHeroSlots();
            return false;
        }
        if (Inventory.Orbs < size)
        {
            LaunchOutOfOrbs();
            return false;
        }
        if (!IsOrbRollReload && !IsOrbCacheReady(size))
        {
            Core.Refuse(LanguageManager.Get("error_message"));
            return false;
        }
        if (!Begin())
            return false;
        Summons.BuyWithOrbs(size);
        AddServerAttempt(size, true);
        return true;
    }

    // ---------- shared ----------

    static bool HasRoom(int heroes) => UserData.HeroSlotsMax >= Inventory.HeroCount + heroes;

    bool Begin()
    {
        if (IsTaken)
            return false;
        clicked = true;
        SoundManager.Collect();
        SoundManager.Click(true);
        return true;
    }

    // ---------- questions ----------

    void ShowNoHeroSlots() =>
        Refuse(
            new()
            {
                Title = LanguageManager.Get("fighter_slots"),
                Message = LanguageManager.Get("fighter_slots_info"),
                PromptType = Prompt.PromptType.Confirmation,
                ButtonText = LanguageManager.Get("btn_go"),
                YesCallBack = () => Leave(ScreenState.Ascend),
            }
        );

    void LaunchOutOfGems()
    {
        MakeRoomForQuestion();
        Shops.OfferMore(Currency.Gems, BackFromShop);
    }

    void LaunchOutOfOrbs() =>
        Refuse(
            new()
            {
                Title = LanguageManager.Get("not_enough_orbs"),
                Message = LanguageManager.Get("not_enough_orbs_info"),
                PromptType = Prompt.PromptType.Confirmation,
                VendorName = "vendor_gems",
                YesCallBack = () => Shops.Open(Currency.Orbs, BackFromShop),
            }
        );

    void ShowMulti50xPrompt()
    {
        SoundManager.Click(true);
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("are_you_sure"),
                Message = LanguageManager.Get("are_you_sure_summon100"),
                PromptType = Prompt.PromptType.Warning,
                VendorName = "vendor_raccoon",
                Exchange = new() { PriceCurrency = Currency.Gems, Price = ScrollPrice50x },
                YesCallBack = SummonScroll50x,
                NoCallBack = NoClicked,
            }
        );
    }

    void Refuse(Prompt.Data question)
    {
        MakeRoomForQuestion();
        SoundManager.Deny();
        question.NoCallBack = NoClicked;
        GeneralManager.ShowPromptMessage(question);
    }

    void MakeRoomForQuestion()
    {
        CheckForServerAttempts(false);
        _popup.ToggleBottomAnchor(false);
    }

    void Leave(ScreenState state, object? pass = null)
    {
        if (!_popup.LeaveTo(state, pass))
            NoClicked();
    }

    void BackFromShop()
    {
        NoClicked();
        _popup.RefreshBonusBars(); // a purchase may have raised the VIP level
        RefreshShardValues(); // the weekly bundles hold shards
        _popup.RefreshTabNotis();
    }

    /// <summary>"No" to any question of this panel.</summary>
    public void NoClicked()
    {
        _popup.ToggleBottomAnchor(true);
        _popup.HighlightVendor();
    }
}
