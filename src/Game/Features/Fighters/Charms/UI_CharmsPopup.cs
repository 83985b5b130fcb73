/*
 * Runs the main charms screen: three pages in a pager, tied to a strip of tabs, under a shared
 * milestone bar. Build lays out the parts, Setup wires the pager and fixes the order of the
 * achievements, and Refresh redraws the pages from the player's data. Spins, perks and prize
 * choices open screens of their own, and OnReturn calls Refresh so that what was changed there
 * appears here. Changes to the player's data go through Cauldron, whose result decides whether a
 * spin is revealed or a claim counts. The field shownTab records the current page and keeps
 * SwitchTab from reacting twice.
 */
using Game.Store;

namespace Game.Charms;

/// <summary>The cauldron's clearing: spins, class perks and charm achievements, under the bar of charm points that all three fill.</summary>
public sealed class UI_CharmsPopup : PopupHelper
{
    const int SpinTab = 0,
        PerksTab = 1,
        AchievementsTab = 2;

    internal static readonly Theme Look = new("BATTLE_FANTASY_2", 0xB83C8C)
    {
        Keeper = "monkey_vendor",
        Ribbon = Style.Purple,
        Pattern = "stars",
        Air = Air.Embers,
    };

    static readonly string[] greetings = ["charms_says_spin", "charms_says_perks", "charms_says_achievements"];

    UI_CharmsPopup_TopMilestone milestone = null!;
    UI_CharmsPopup_SpinPage spinPage = null!;
    Listing<UI_CharmsPopup_PerksRow> perksPage = null!;
    Listing<TaskRow> achievementsPage = null!;
    ButtonHelper spinButton = null!;
    Pager pager = null!;
    /// <summary>
    /// Starts on the page where the pager opens, so its first report equals this value and
    /// SwitchTab ignores it, without a sound or a new line from the keeper.
    /// </summary>
    int shownTab = SpinTab;
    UI_TabHelper tabs = null!;

    /// <summary>Sorted when the screen opens, so that a row that can be claimed again stays under the finger.</summary>
    List<int> achievements = [];

    static UserData.CharmsData Charms => UserData.MyCharmsData;

    [Screen(ScreenState.Charms)]
    static void Launch(object? pass) => Screens.Open<UI_CharmsPopup>();

    /// <summary>
    /// The tab and help handlers read s.pager and s.tabs when tapped, not when built. That matters
    /// for the pager, which is assigned only after the tabs have been made.
    /// </summary>
    [Layout("Popups/CharmsPopup")]
    static Node Build(UI_CharmsPopup s) =>
        Kit.TaskScreen(
            s,
            new Page(Look, "menu_hub_charms")
            {
                Says = greetings[SpinTab],
                Help = () => Screens.Open<UI_InfoScreen>(info => info.SelectedIndex = s.tabs.IndexSelected),
                Balances = [Kit.Balance(Currency.CharmShards), Kit.Balance(Currency.CharmSpins, s.OpenShop)],
                Tabs = s.tabs = Kit.Tabs(tab => s.pager.Centre(tab), "charms_spins_title", "charms_class_perks", "achievements"),
            },
            s.milestone = UI_CharmsPopup_TopMilestone.Build(),
            s.pager = Kit.Pages(
                s.BuildSpinPage(),
                (s.perksPage = Kit.ListOf(UI_CharmsPopup_PerksRow.Build())).Node,
                (s.achievementsPage = Kit.ListOf(Kit.TaskRow())).Node
            )
        );

    Node BuildSpinPage() =>
        Kit.Down(
                Token.S12,
                spinPage = UI_CharmsPopup_SpinPage.Build(OnBubbleClicked),
                Kit.Footer(
                    Kit.PageWidth,
                    Kit.Button("charms_select_rewards", OpenPrizePicker, Style.Secondary, height: 112).Named("change"),
                    spinButton = Kit.PricedButton("charms_spin", OnSpinClicked, height: 112).Named("spin")
                )
            )
            .Pivoted(0.5f, 1);

    protected override void Setup()
    {
        // The mark is drawn from the flag before CheckCharmSpinNoti(false) runs, so it shows the
        // state in which the player arrived.
        tabs.Tabs[SpinTab].ToggleNotification(UserData.CharmsData.IsSpinNotiOn);
        if (Inventory.CharmSpins > 0)
            UserData.CharmsData.CheckCharmSpinNoti(false);
        pager.Centred = page => SwitchTab(page.Index);
        // Sorts by the share that is done, highest first: 6 of 5 gives 1.2 and comes before 3 of 4
        // with 0.75. The cast to float matters, as whole-number division would turn 3 of 4 into 0.
        // Equal shares keep their index order, because the sort is stable.
        achievements =
        [
            .. Enumerable
                .Range(0, CharmRules.Achievements)
                .OrderByDescending(static one => Charms.GetAchievementsStats(one) is var (have, need) ? have / (float)need : 0),
        ];
        Refresh();
        if (UserData.CharmsData.IsWelcomeReady)
            Screens.Open<UI_CharmsWelcomeScreen>();
    }

    /// <summary>After a swipe or a tap on a tab. The pager also reports the page on which it opens.</summary>
    void SwitchTab(int index)
    {
        if (index == shownTab)
            return;
        // If the strip does not yet show this page as selected, the change came from a swipe, and
        // only then does the sound play here.
        if (index != tabs.IndexSelected)
            SoundManager.FastShoosh(false);
        tabs.Show(shownTab = index);
        Cauldron.CheckForServerAttempts();
        tabs.Tabs[SpinTab].ToggleNotification(false);
        this.Say(greetings[index]);
    }

    protected override void OnReturn() => Refresh();

    /// <summary>
    /// Redraws from current data and keeps no copies, so it can be called at any time after Build.
    /// It leaves the spin tab's mark alone, which Setup, SwitchTab and OnSpinClicked handle.
    /// </summary>
    void Refresh()
    {
        milestone.RefreshBar();
        tabs.Tabs[PerksTab].ToggleNotification(UserData.CharmsData.IsClassPerkNotiOn);
        tabs.Tabs[AchievementsTab].ToggleNotification(UserData.CharmsData.IsAchievementNotiOn);
        spinButton.Cost(Kit.Atlas, "charms_spin_icon", "1", Inventory.CharmSpins > 0);
        spinPage.RefreshSlots();
        // HeroClass.None serves as the count of real classes, so the range stops just before it. A
        // class added after None would get no row.
        perksPage.Show(
            [.. Enumerable.Range(0, (int)HeroClass.None).OrderByDescending(Charms.GetOrderScore)],
            (row, heroClass) => row.Init((HeroClass)heroClass, OnPerkClicked)
        );
        achievementsPage.Show(achievements.ConvertAll(TaskOf));
    }

    public override void BackClicked()
    {
        Cauldron.CheckForServerAttempts();
        LeaveTo(StateManager.WayBack);
    }

    // ---------- spins ----------

    void OpenShop() => Shops.Open(Currency.CharmShards);

    void OpenPrizePicker()
    {
        SoundManager.Click(true);
        Screens.Open<UI_CharmsPopup_PrizePicker>();
    }

    /// <summary>
    /// Bubbles are numbered with the prizes first and the fighters after them. With six prize
    /// slots, bubble 5 opens the prize picker and bubble 7 opens the hero picker for pick 1.
    /// </summary>
    void OnBubbleClicked(int slot)
    {
        if (slot < CharmRules.PrizeSlots)
            OpenPrizePicker();
        else
            UI_CharmsPopup_HeroPicker.Open(slot - CharmRules.PrizeSlots);
    }

    /// <summary>
    /// The tests run from what the player lacks to what the server may lack: no spin leads to the
    /// shop, an unfinished selection makes the plus signs jump, and only then is Cauldron.Spin
    /// called. A null from it means that no spin took place, and the player gets the lag message
    /// instead of a reveal.
    /// </summary>
    void OnSpinClicked()
    {
        if (Inventory.CharmSpins < 1)
        {
            BufferManager.ShowNotEnoughCurrency(Currency.CharmSpins);
            SoundManager.Deny();
            OpenShop();
        }
        else if (!Charms.IsSpinSelectionGucci)
        {
            spinPage.HighlightPlusSigns();
            Core.Refuse(LanguageManager.Get("charms_slots_not_selected"));
        }
        else if (Cauldron.Spin() is { } prizes)
        {
            SoundManager.PlayPitchedSfx(SFX.FireBurst, 0.7f, 0.85f);
            SoundManager.SuperClick();
            tabs.Tabs[SpinTab].ToggleNotification(false);
            Screens.Open<UI_CharmsPopup_SpinReveal>(s => s.Prizes = prizes, OnSpinRevealed);
        }
        else
            BufferManager.RefuseForLag();
    }

    /// <summary>
    /// Handed to the reveal screen as its callback, so the points fly on this screen and not under
    /// the shells. The selection is tested again, because the spin may have left it incomplete, and
    /// that chooses the keeper's line.
    /// </summary>
    void OnSpinRevealed()
    {
        milestone.FlyPoints(spinPage.Node.WorldPosition, CharmRules.GetPointsPerSpin(TuningDB.Table));
        this.Say(Charms.IsSpinSelectionGucci ? "charms_says_again" : "charms_says_pendant");
    }

    // ---------- class perks and achievements ----------

    void OnPerkClicked(int key)
    {
        SoundManager.Click(true);
        Screens.Open<UI_CharmsPopup_PerksPage_PerkScreen>(s => s.Key = key);
    }

    /// <summary>
    /// An achievement without a faction is a general one, told by level and count. Its text key
    /// uses the index as it is, but its picture counts from one: achievement 0 reads
    /// charm_ach_GenericTier_0 and shows charm_ach_GenericTier1.
    /// </summary>
    TaskInfo TaskOf(int achievement)
    {
        var (have, need) = Charms.GetAchievementsStats(achievement);
        var faction = CharmRules.GetAchievementFaction(achievement);
        var text = faction is null
            ? LanguageManager.Get($"charm_ach_GenericTier_{achievement}", CharmRules.GetAchievementLevel(TuningDB.Table, achievement), need)
            : LanguageManager.Get("charm_ach_Faction", MivvoHelper.GetFactionGroupName(faction.Value), need);
        var points = new Reward(LocalPrize.CharmAchPoints, UserData.CharmsData.GetAchievementPoints(achievement));
        return new(text, have, need, Charms.GetAchievementsRewards(achievement), points)
        {
            Icon = faction is null ? $"charm_ach_GenericTier{achievement + 1}" : $"charm_ach_Faction{faction}",
            Claim = () => Claim(achievement),
        };
    }

    bool Claim(int achievement)
    {
        if (!Cauldron.ClaimAchievement(achievement))
            return false;
        // A row with nothing more to claim moves to the end, while one that is ready again keeps
        // its place. Add runs only if Remove found the entry, so the list cannot gain a duplicate.
        // A failed claim has returned before this and moves nothing.
        if (!Charms.IsAchievementReady(achievement) && achievements.Remove(achievement))
            achievements.Add(achievement);
        Refresh();
        return true;
    }
}
