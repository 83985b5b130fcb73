using Game.Calendar;
using Game.LiveEvents;
using Game.Progression;
using static Game.Tavern.UI_TavernItem;
using static Rules.XpUnlockRules;

namespace Game.Tavern;

/// <summary>The tavern: the login calendar on one page, the day's board on the other.</summary>
public sealed class UI_TavernPopup : PopupHelper
{
    const int LoginPage = 0,
        SpinsPage = 1;

    static readonly Theme Look = new("MENU_TAVERN", 0xD8503C)
    {
        Keeper = "vendor_panda",
        Pattern = "cups",
        Air = Air.Embers,
    };

    /// <summary>The pause after a reveal, by its stars.</summary>
    static readonly float[] delays = [0.2f, 0.2f, 0.2f, 0.3f, 0.5f];

    UI_DailyPopup calendar = null!;
    UI_TavernItem[] tavernItems = [];
    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Pill tapes = null!;
    ButtonHelper rollButton = null!,
        rerollButton = null!;
    Countdown clock = null!;
    bool isRevealing;
    int shownPage;

    public override bool IsBusy => isRevealing;

    /// <summary>The show gets faster with the account level.</summary>
    static float SpeedMulti => 1 - 0.2f * Math.Min(3, Statistics.XpLevel / 100);

    [Screen(ScreenState.Tavern)]
    static void Launch(object? pass) => Screens.Open<UI_TavernPopup>();

    [Layout("Popups/TavernPopup")]
    static Node Build(UI_TavernPopup s)
    {
        s.tavernItems =
        [
            .. Enumerable.Range(0, UserData.Tavern.TavernSlotsCount).Select(slot => UI_TavernItem.Build(slot, s.OnSlotClicked)),
        ];
        var rows = s.tavernItems.Chunk(3).ToList();
        var wall = Kit.Well(Kit.PageWidth, rows.Count * 216 + Token.S12);
        foreach (var (y, row) in rows.Index())
        {
            var height = ((rows.Count - 1) / 2f - y) * 216;
            wall.Holding(Kit.ThemeCard(Kit.PageWidth - Token.S24, 26).At(0, height - 100));
            foreach (var (x, tv) in row.Index())
                wall.Holding(tv.At((x - (row.Length - 1) / 2f) * 230, height + 8));
        }
        var spins = Kit.Down(
                Token.S12,
                wall,
                s.rollButton = Kit.Button("tavern_watch", s.RollItUpClicked, width: 380, height: Token.ButtonPrompt).Named("reveal"),
                s.rerollButton = Kit.PricedButton("tavern_reroll", s.RerollClicked, Style.Secondary, 380, 116).Named("reroll"),
                s.clock = Kit.Countdown(RefreshTimer.TimerType.Daily, "kit_resets_in")
            )
            .Pivoted(0.5f, 1);
        var page = new Page(Look, "menu_tavern")
        {
            Says = "tavern_says_login",
            Help = () => Screens.Open<UI_InfoScreen>(help => help.SelectedIndex = s.tabs.IndexSelected),
            Balances = [s.tapes = Kit.Balance(Currency.TavernRolls)],
            Tabs = s.tabs = Kit.Tabs(page => s.pager.Centre(page), "tavern_daily_login", "tavern_daily_spins"),
        };
        return Kit.TaskScreen(s, page, s.pager = Kit.Pages((s.calendar = UI_DailyPopup.Page()).Node, spins));
    }

    protected override void Setup()
    {
        calendar.Claimed = RefreshRollUI;
        pager.Centred = page => ToggleScreens(page.Index);
        foreach (var item in tavernItems)
            item.UpdateState();
        RefreshRollUI();
        Listen(Events.On_DailyTimerEnded, UserData.Tavern.CheckForServerAttempts);
        UI_HolidayGift.HideIn(this, GiftPlaces.Tavern);
        if (StateManager.WayBack != ScreenState.MainLobby) // tasks are about the board
            pager.Centre(SpinsPage, atOnce: true);
    }

    /// <summary>After a swipe or a tap on a tab. The pager also reports the page on which it opens.</summary>
    void ToggleScreens(int page)
    {
        if (page == shownPage)
            return;
        shownPage = page;
        tabs.Select(page);
        UserData.Tavern.CheckForServerAttempts();
        if (page == LoginPage)
        {
            calendar.LaunchMe();
            this.Say("tavern_says_login");
            return;
        }
        Motion.Follow([.. tavernItems.Select(static item => item.Node)]);
        SayWhatIsLeft();
        if (XpUnlocksManager.IsReadyToUnlock(XpUnlockType.Tavern))
            XpUnlocksManager.LaunchUnlockPopup(XpUnlockType.Tavern);
    }

    void SayWhatIsLeft() =>
        this.Say(
            !UserData.Tavern.IsTavernUnlocked ? LanguageManager.Get("tavern_says_locked", UserData.Tavern.UnlocksAt(0))
            : Unrevealed.Count > 0 ? "tavern_says_watch"
            : UserData.Tavern.Waiting > 0 ? "tavern_says_claim"
            : "tavern_says_done"
        );

    List<UI_TavernItem> Unrevealed => [.. tavernItems.Where(static item => item.MyState == State.PreReveal)];

    void RefreshRollUI()
    {
        // A reroll takes every weak slot that is open, so the player must have seen them all first.
        var (isUnseen, price) = (Unrevealed.Count > 0, UserData.Tavern.Rerolled.Count);
        rollButton.Usable(true);
        rerollButton.Usable(price > 0, Style.Secondary);
        rollButton.Node.Active = isUnseen;
        rerollButton.Node.Active = !isUnseen && UserData.Tavern.Waiting > 0;
        clock.Node.Active = !isUnseen && price == 0 && UserData.Tavern.IsTavernUnlocked;
        rerollButton.Cost(Kit.Atlas, "vhs_icon", Kit.Amount(price), Inventory.TavernRolls >= price);
        tabs.Tabs[LoginPage].ToggleNotification(UserData.Daily.WantsPlayer);
        tabs.Note(SpinsPage, UserData.Tavern.Waiting);
    }

    void OnSlotClicked(UI_TavernItem item)
    {
        if (item.MyState == State.PreReveal)
        {
            RollItUpClicked();
            return;
        }
        item.CollectMe();
        RefreshRollUI();
        if (UserData.Tavern.Waiting == 0)
            SayWhatIsLeft();
    }

    void RollItUpClicked()
    {
        if (MivvoHelper.CheckForDailyReset())
            return; // these prizes can no longer be claimed
        SoundManager.ClickPositive();
        UserData.Tavern.SaveRevealLocally();
        StartRoutine(Reveal(Unrevealed, throwsTapes: false));
    }

    void RerollClicked()
    {
        if (rerollButton.Bounces(Pointer.IsFast) || MivvoHelper.CheckForDailyReset())
            return;
        var slots = UserData.Tavern.Rerolled;
        if (slots.Count == 0)
            Core.Refuse(LanguageManager.Get("tavern_reroll_warning"));
        else if (rerollButton.Style == Style.Disabled)
            return;
        else if (Inventory.TavernRolls < slots.Count)
        {
            tapes.Bump();
            SoundManager.Deny();
            BufferManager.ShowNotEnoughCurrency(Currency.TavernRolls);
        }
        else if (UserData.Tavern.Reroll())
        {
            SoundManager.ClickPositive();
            StartRoutine(Reveal(slots.ConvertAll(slot => tavernItems[slot]), throwsTapes: true));
        }
        else
            BufferManager.RefuseForLag();
    }

    IEnumerator Reveal(List<UI_TavernItem> items, bool throwsTapes)
    {
        isRevealing = true;
        rollButton.Usable(false);
        rerollButton.Usable(false);
        if (throwsTapes)
        {
            foreach (var item in items)
            {
                ThrowTape(item);
                yield return Wait.Seconds(0.06f);
            }
            yield return Wait.Seconds(0.3f + 0.4f * SpeedMulti);
        }
        foreach (var item in items)
        {
            item.RevealMe();
            yield return Wait.Seconds(delays[item.Stars] * SpeedMulti * (throwsTapes ? 1 : 0.6f));
        }
        isRevealing = false;
        SayWhatIsLeft();
        RefreshRollUI();
        // It costs tapes, and takes the place of the key that shows all: first the player sees it.
        rerollButton.Usable(false);
        yield return Wait.Seconds(0.6f);
        if (!isRevealing)
            RefreshRollUI();
    }

    void ThrowTape(UI_TavernItem item)
    {
        var tape = Kit.Icon(Kit.Atlas, "vhs_icon", 72).Spinning(720).Node;
        Node.Add(tape);
        tape.WorldPosition = tapes.Sign.Node.WorldPosition;
        tape.WorldMoveTo(item.Node.WorldPosition, 0.25f)
            .OnComplete(() =>
            {
                tape.Destroy();
                item.LoadUp();
            });
    }

    public override void BackClicked()
    {
        UserData.Tavern.CheckForServerAttempts();
        LeaveTo(StateManager.WayBack);
    }
}
