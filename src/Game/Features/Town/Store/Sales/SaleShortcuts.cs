/*
 * Brings sales to the player in the lobby, by opening them unasked and by signs that open them on
 * a tap. A lobby visit starts OpenSale, which waits for the lobby to become quiet and then opens
 * at most one sale. The signs for the flash and one-day sales go through the same Open methods, so
 * a tap also starts the rest that holds back the next unasked sale. The other signs and the event
 * card open their screens directly and leave that rest alone.
 */
using Game.LiveEvents;
using Game.Lobby;

namespace Game.Store;

/// <summary>The sales that open by themselves when the player comes to the lobby.</summary>
public static class SaleGreetings
{
    /// <summary>How long the next sale waits after one. Its sign is in the lobby meanwhile.</summary>
    static readonly TimeSpan Rest = TimeSpan.FromMinutes(20);

    /// <summary>
    /// Set by a tap on the sign as well, so after either the one-day sale no longer opens by itself
    /// until the next reset.
    /// </summary>
    static bool onedaysalePrompted;
    /// <summary>
    /// The default is the earliest possible time, so nothing has to rest after a reset.
    /// </summary>
    static DateTime restsUntil;

    [SurvivesRelaunch("set by whoever starts the game")]
    public static bool IsOff { get; set; }

    /// <summary>Only on a visit that brings nothing else: a sale never follows a level-up or a gift, and leaves beginners alone.</summary>
    [LobbyVisit]
    static void OnLobby(bool on)
    {
        // The routine runs on the main screen; without one, no sale opens.
        if (on && !IsOff && Statistics.Quests.IsBeginnersQuestCompleted)
            UI_MainScreen.Instance?.StartRoutine(OpenSale());
    }

    static IEnumerator OpenSale()
    {
        // The screen that is left closes first, and whatever the lobby has to celebrate opens.
        yield return MivvoHelper.MivvoWait(0.2f);
        // Checked after each wait, because the player may have opened a screen or another sale
        // meanwhile.
        if (!IsQuiet)
            yield break;
        yield return MivvoHelper.MivvoWaitForRest();
        if (!IsQuiet)
            yield break;
        // The one-day sale goes first and the flash sale takes a later visit. If the first opens
        // at 12:00, a visit at 12:15 brings nothing, and one at 12:20 can bring an unseen flash
        // sale.
        if (!onedaysalePrompted && OneDaySale.Ready is not null)
            OpenOneDaySale(byItself: true);
        else if (FlashSaleData.IsUnseen)
            OpenFlashSale(byItself: true);
    }

    static bool IsQuiet => AndroidBackButton.IsAloneInLobby && !Stall.StoreManager.IsAnyUnlocking && CloudStats.MivvoNow >= restsUntil;

    internal static void OpenFlashSale(bool byItself = false)
    {
        // Counted from the opening and not from the closing of the popup.
        restsUntil = CloudStats.MivvoNow + Rest;
        Screens.Open<UI_FlashSalePopup>(s => s.OpensByItself = byItself);
    }

    /// <summary>
    /// Both marks are set before the sale is looked up, so they hold even if there is none to open.
    /// </summary>
    internal static void OpenOneDaySale(bool byItself = false)
    {
        (onedaysalePrompted, restsUntil) = (true, CloudStats.MivvoNow + Rest);
        // Ready is asked again, since the day may have changed between the sign being shown and
        // the tap.
        if (OneDaySale.Ready is { } sale)
            Screens.Open<UI_OneDaySaleScreen>(s => (s.Sale, s.OpensByItself) = (sale, byItself));
    }

    /// <summary>
    /// IsOff is left out, in keeping with its attribute: whoever starts the game sets it, and a
    /// reset must not undo that.
    /// </summary>
    [Reset]
    static void Clear() => (onedaysalePrompted, restsUntil) = (false, default);
}

sealed class FirstPurchaseShortcut() : LobbyShortcut(10)
{
    public override bool IsOn => Statistics.Quests.IsBeginnersQuestCompleted && FirstPurchaseData.IsFeatured;
    public override string Icon => "chest_gold";
    /// <summary>
    /// Calls into the current first purchase without a null check, so it may be read just while
    /// there is one.
    /// </summary>
    public override HeroName Hero => FirstPurchaseData.Current!.Hero(PurchaseManager.Buyer);
    public override string Text => "store_sign_bonus";
    public override DateTime Ends => FirstPurchaseData.End(FirstPurchaseData.Current!);
    public override bool WantsPlayer => FirstPurchaseData.IsNotifiable;

    public override void Open() => UI_FirstPurchaseScreen.Open();
}

sealed class FlashSaleShortcut() : LobbyShortcut(20)
{
    public override bool IsOn => FlashSaleData.IsOn;
    public override string Icon => "store_flash_sale";
    public override string Text => "store_sign_flash";
    public override DateTime Ends => FlashSaleData.End;
    public override bool GivesWay => false;
    /// <summary>
    /// Calls for the player until the popup's Setup marks this sale as seen; the sign itself stays
    /// until the sale ends.
    /// </summary>
    public override bool WantsPlayer => FlashSaleData.IsUnseen;

    public override void Open() => SaleGreetings.OpenFlashSale();
}

sealed class FundShortcut() : LobbyShortcut(30)
{
    public override bool IsOn => Statistics.Quests.IsBeginnersQuestCompleted && DiamondFund.IsAtTheEnd;
    public override string Icon => "gem_pack_3";
    public override string Text => "store_sign_fund";
    public override DateTime Ends => UserData.TimeStamps.DiamondFundTime;

    public override void Open() => Screens.Open<UI_DiamondFundScreen>();
}

sealed class OneDaySaleShortcut() : LobbyShortcut(10)
{
    /// <summary>
    /// Buying the sale makes Ready null, which takes the sign away for the rest of the login day.
    /// </summary>
    public override bool IsOn => OneDaySale.Ready is not null;
    public override string Icon => "store_day_sale";
    public override string Text => "store_sign_day";
    public override DateTime Ends => UserData.TimeStamps.RefreshTime;
    public override bool IsOnTheRight => true;

    public override void Open() => SaleGreetings.OpenOneDaySale();
}

sealed class BeginnerSaleShortcut() : LobbyShortcut(20)
{
    public override bool IsOn => BeginnerSaleData.IsOn;
    public override string Icon => "store_package_4";
    public override string Text => "store_sign_starter";
    public override DateTime Ends => UserData.TimeStamps.BeginnerSaleTime;
    public override bool IsOnTheRight => true;

    public override void Open() => Screens.Open<UI_BeginnerSalePopup>();
}

sealed class GrandmasterSaleShortcut() : LobbyShortcut(30)
{
    /// <summary>
    /// The sign goes once the last tier is bought, although the sale itself may still be on.
    /// </summary>
    public override bool IsOn => GrandmasterSaleData.IsOn && !GrandmasterSaleData.IsFullyPurchased;
    public override string Icon => "chest_royal";
    public override string Text => "store_sign_master";
    public override DateTime Ends => UserData.WeeklyTime;
    public override bool IsOnTheRight => true;

    public override void Open() => Screens.Open<UI_GrandmasterSalePopup>();
}

[EventCard(EventType.GrandMasterSale)]
sealed class GrandmasterSaleEntry() : EventEntry("grandmaster_sale_title", "grandmaster_sale_info")
{
    /// <summary>
    /// Stays listed after all tiers are bought, so the player can still look at the fighters and
    /// goods chosen.
    /// </summary>
    public override bool IsListed => GrandmasterSaleData.IsOn;
    public override bool IsNotifiable => false;

    public override PopupHelper? Open() => Screens.Open<UI_GrandmasterSalePopup>();
}
