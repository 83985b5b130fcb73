/*
 * Lets the player choose the kind of mutagen and the number of rolls, then hands both to the lab
 * screen. Tabs, stepper and the minimum button change IsSuper or Current and end in RefreshValues,
 * which redraws everything from those two. OnConfirmClicked rolls through Lab.AttemptRolls or says
 * why it cannot. Lab must be set before Setup, since the lock depends on its fighter.
 */
using Game.Store;

namespace Game.HardBoost;

/// <summary>How many rolls, and with which kind of mutagen.</summary>
public sealed class UI_HardBoostScreen_Settings : PopupHelper
{
    const int MAX_NORMIE = 12,
        MAX_SUPER = 3;

    readonly Sprite tank = Kit.Part("white");
    readonly Label info = Kit.Prose("", 330),
        owned = Kit.Heading("", Token.Body, 330);
    UI_TabHelper tabs = null!;
    Stepper stepper = null!;
    ButtonHelper confirmButton = null!;

    public UI_HardBoostScreen Lab { get; set; } = null!;
    public int Current { get; set; } = 1;
    public bool IsSuper { get; set; }

    Currency Currency => (Currency)MutagenLab.PriceOf(IsSuper, 1).Kind!;
    /// <summary>
    /// Whole rolls only: 25 owned at a price of 10 make 2.
    /// </summary>
    int Affordable => Inventory.GetCurrency(Currency) / MutagenLab.PriceOf(IsSuper, 1).Amount;
    bool IsSuperLocked => IsSuper && Lab.Hero.WorstBoost < HardBoostRules.SuperFrom;

    [Layout("UI/HardBoostSettings")]
    static Node Build(UI_HardBoostScreen_Settings s) =>
        Kit.Dialog(
            s,
            UI_HardBoostScreen.Look,
            "dojo_spin_tab",
            s.tabs = Kit.Tabs(
                Kit.DialogWidth,
                s.OnSwapped,
                new UI_TabHelper.TabInfo("mutagens"),
                new UI_TabHelper.TabInfo("super_mutagens")
            ),
            Kit.Across(Token.S8, s.tank.Sized(190, 190), Kit.Down(Token.S12, s.info, s.owned)).On("well_paper", Kit.DialogWidth),
            Kit.Across(
                Token.S12,
                Kit.Button("hard_boost_min", s.OnMinClicked, Style.Night, 130, Token.ButtonRow).Named("min"),
                s.stepper = Kit.Stepper(s.OnCounted)
            ),
            Kit.Across(
                Token.S16,
                Kit.Button("summon_odds", static () => Screens.Open<UI_OddsScreenMutagens>(), Style.Secondary, 190, 112).Named("odds"),
                s.confirmButton = Kit.PricedButton("", s.OnConfirmClicked, width: 360, height: 112).Named("confirm")
            )
        );

    protected override void Setup()
    {
        // The last batch may have been super for another fighter; if this one's weakest boost is
        // below SuperFrom, the choice falls back to normal mutagens.
        IsSuper &= !IsSuperLocked;
        tabs.Show(IsSuper ? 1 : 0);
        RefreshValues();
    }

    /// <summary>
    /// The count starts again at 1, because the two kinds differ in price, stock and limit.
    /// </summary>
    void OnSwapped(int tab)
    {
        (IsSuper, Current) = (tab == 1, 1);
        Core.PunchMeSoft(tank);
        RefreshValues();
    }

    void OnMinClicked()
    {
        SoundManager.TickTiny();
        OnCounted(1);
    }

    void OnCounted(int count)
    {
        Current = count;
        RefreshValues();
    }

    void RefreshValues()
    {
        // The upper limit is the smaller of what can be paid and the cap of the kind: enough for
        // 30 normal rolls still gives 12. A locked super tab stops at 1.
        stepper.Show(Current, IsSuperLocked ? 1 : Math.Min(Affordable, IsSuper ? MAX_SUPER : MAX_NORMIE));
        // Read back so that the label, the price and the later roll use the count that the stepper
        // really shows.
        Current = stepper.Value;
        tank.Show(Kit.Atlas, IsSuper ? "mutagen_tank_super" : "mutagen_tank", 190);
        info.Text = LanguageManager.Get(
            IsSuperLocked ? "hard_boost_super_locked"
            : IsSuper ? "hard_boost_super_range"
            : "hard_boost_range"
        );
        owned.Text = LanguageManager.Get("hard_boost_owned", Kit.Amount(Inventory.GetCurrency(Currency)));
        confirmButton.Say(LanguageManager.Get("spin_10x", Current));
        confirmButton.Cost(
            Kit.Atlas,
            ItemDrop.LookOf(Currency).picture,
            Kit.Amount(MutagenLab.PriceOf(IsSuper, Current).Amount),
            Affordable > 0
        );
        confirmButton.Usable(!IsSuperLocked);
    }

    /// <summary>
    /// The lock is tested before the money, so a fighter who may not use super mutagens is not sent
    /// to buy them. Too little currency closes the popup and opens the matching sale. If
    /// AttemptRolls returns false, the popup stays open with the choice intact, ready for another
    /// try.
    /// </summary>
    void OnConfirmClicked()
    {
        if (IsSuperLocked)
            Core.Refuse(LanguageManager.Get("hard_boost_super_locked"));
        else if (Affordable < Current)
        {
            Core.Refuse(Kit.NotEnough(Currency));
            QuitPopup();
            if (IsSuper)
                UI_HardBoostScreen.LaunchCardSale(isPremium: true);
            else
                Shops.Open(Currency.Mutagens);
        }
        else if (Lab.AttemptRolls(Current, IsSuper))
            QuitPopup();
        else
            BufferManager.RefuseForLag();
    }
}
