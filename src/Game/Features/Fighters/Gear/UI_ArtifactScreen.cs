/*
 * Shows one dragon and leads to what can be done with it: grow, merge, untie, equip, unequip or
 * change. SelectedArti is set by the opener, and Init redraws the page from it, both on Setup and
 * after each level-up event. Holder and Team are read from the other open popups, so the same page
 * serves the bag, where nobody can equip, and a fighter's details. Growing and merging happen on
 * their own screens, while changes of owner are made here locally and close the page.
 */
using Game.Bag;
using Game.Heroes;
using Game.Teams;

namespace Game.Gear;

/// <summary>One dragon: what it gives, what it needs to grow, and the ways to make it stronger.</summary>
public sealed partial class UI_ArtifactScreen : PopupHelper
{
    public ArtifactData? SelectedArti { get; set; }

    /// <summary>Opened from the catalogue or during a reveal: the screen offers no actions.</summary>
    bool IsDisplayOnly =>
        UI_InventoryPopup.Instance is { MyState: UI_InventoryPopup.State.Catalog or UI_InventoryPopup.State.Results }
        || !UserData.Artifacts.All.Contains(SelectedArti!);

    /// <summary>The fighter that could carry it. From the bag there is none.</summary>
    static HeroData? Holder =>
        UI_InventoryPopup.Instance is null && UI_HeroDetailsPopup.Instance is not null ? UI_HeroDetailsPopup._heroData : null;

    /// <summary>
    /// Owners are asked for and changed per team, here with the key of the current one.
    /// </summary>
    static string Team => UI_TeamPopup.GetCurrentTeamKey();

    protected override void Awake()
    {
        base.Awake();
        Listen(Events.On_ArtifactLevelUp, OnArtifactLevelUp);
    }

    protected override void Setup() => Init();

    /// <summary>
    /// The dragon in the event is ignored: whichever one grew, the page is redrawn for
    /// SelectedArti.
    /// </summary>
    void OnArtifactLevelUp(ArtifactData artifact) => Init();

    public void Init()
    {
        // Without a dragon that exists, the page stays as it was last drawn.
        if (SelectedArti is not { } dragon || !ArtifactData.Exists(dragon))
            return;
        var isMine = !IsDisplayOnly;
        details.Init(dragon);
        // Grow and merge exclude one another: below the last star only grow can show, and at the
        // last star only merge, until the dragon is maxed.
        upgradeButton.Node.Active = isMine && !dragon.IsStarMaxed;
        mergeButton.Node.Active = isMine && dragon is { IsStarMaxed: true, IsMaxed: false };
        upgradeButton.Note(dragon.IsReadyToUpgrade ? "!" : "");
        mergeButton.Note(dragon.IsReadyToUpgrade ? "!" : "");
        resetButton.Node.Active = isMine && dragon is { IsMerged: true, IsFake: false };
        // False without a Holder, so unequip and change stay hidden when the page is opened from
        // the bag.
        var isHeld = Holder is { } hero && dragon.GetOwner(Team) == hero.InstanceID;
        equipButton.Node.Active = isMine && Holder is not null && !isHeld;
        // If untie is visible, its row may be full with merge beside it, so equip goes to the row
        // of change, which is hidden whenever equip shows. If not, equip takes the free place
        // beside grow or merge. This reads resetButton's state, so that must be set first.
        equipButton.Node.SetParent((resetButton.Node.Active ? changeButton : resetButton).Node.Parent!, index: 0); // two to a row
        unequipButton.Node.Active = changeButton.Node.Active = isMine && isHeld;
        // Comes last because it reads whether the merge and untie buttons are active.
        ShowNextStep(dragon, isMine);
    }

    /// <summary>Its perk, if it can ever have one; else the price of the next star.</summary>
    void ShowNextStep(ArtifactData dragon, bool isMine)
    {
        // The price goes before the perk: the player's own dragon below its last star shows the
        // price even if it is IsPurplePlus, while one that is only displayed shows its perk at any
        // number of stars.
        var isGrowing = isMine && !dragon.IsStarMaxed;
        var hasPerk = dragon.IsPurplePlus && !isGrowing;
        perkNode.Active = hasPerk;
        priceNode.Active = isGrowing;
        // Appears only when price, merge and untie are all absent; the perk card may still stand
        // above it.
        grownLabel.Node.Active = !isGrowing && !mergeButton.Node.Active && !resetButton.Node.Active;
        grownLabel.Text = LanguageManager.Get(dragon.IsMaxed ? "dragon_grown" : "dragon_new");
        if (isGrowing)
        {
            essence.Show(IntX.GuccifyMe(dragon.UpgradeCostDust));
            gold.Show(IntX.GuccifyMe(dragon.UpgradeCostGold));
        }
        if (!hasPerk)
            return;
        perkSprite.Show(Kit.Atlas, "arti_perk_" + dragon.raw._name, 84);
        SetPerkLabels(perkTitle, perkText, dragon);
    }

    /// <summary>The perk as it is after the dragon's merges.</summary>
    public static void SetPerkLabels(Label title, Label text, ArtifactData dragon)
    {
        // TrimEnd removes the space that would be left behind by an empty numeral.
        title.Text = $"{LanguageManager.Get("arti_perk_title_" + dragon.raw._name)} {Core.ToRoman(dragon.MergeIndex)}".TrimEnd();
        text.Text = UI_SkillWidget
            .GetDescription("arti_perk_" + dragon.raw._name, dragon.MergeIndex + 1)
            .WithNumbersIn(Token.NumberOnPaper); // the first of its numbers counts before any merge
    }

    // ---------- what can be done ----------

    void OnUpgradeClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_ArtifactUpgradeScreen>(s => s.SelectedArtifact = SelectedArti!, PlayIntro);
    }

    void OnMergeClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_ArtifactMergeScreen>(s => s.SelectedDragon = SelectedArti!, PlayIntro);
    }

    // Who carries it is told to the backend when the fighter's page is left.

    void OnEquipClicked()
    {
        // With quitClicked checked first, a tap that arrives while the page is already closing
        // changes nothing.
        if (quitClicked || SelectedArti is not { } dragon || Holder is not { } hero)
            return;
        if (dragon.IsFake) // it has no id from the backend yet
        {
            BufferManager.ShowQueueLagFeedback();
            return;
        }
        SoundManager.PlaySFX(SFX.PlayerHeal);
        // The dragon in the chosen slot gives up its owner before the new one gets it, so the
        // fighter does not hold both. For an empty slot this does nothing.
        UI_HeroDetailsPopup.Instance?.SelectedArtiWidget?.Data?.ChangeOwnerIdLocally("", Team);
        dragon.ChangeOwnerIdLocally(hero.InstanceID, Team);
        // If this page was opened from the list, the list is closed too, so that the player lands
        // on the fighter's page.
        UI_ArtifactEquipScreen.Instance?.QuitPopupInstantly();
        QuitPopup();
        // Told last, when the owners have already changed.
        UI_HeroDetailsPopup.Instance?.OnArtifactEquipped(true, dragon);
    }

    void OnUnequipClicked()
    {
        if (quitClicked || SelectedArti is not { } dragon)
            return;
        SoundManager.PlaySFX(SFX.BubblePop);
        dragon.ChangeOwnerIdLocally("", Team);
        QuitPopup();
        UI_HeroDetailsPopup.Instance?.OnArtifactEquipped(false, dragon);
    }

    void OnChangeClicked()
    {
        if (quitClicked)
            return;
        SoundManager.Click(true);
        // Kept in a local for the callback, which runs when the list closes and this page has long
        // been told to quit.
        var dragon = SelectedArti;
        QuitPopup();
        Screens.Open<UI_ArtifactEquipScreen>(closed: () => ReturnTo(dragon));
    }

    /// <summary>The list was left: a dragon that the fighter still carries is shown again.</summary>
    static void ReturnTo(ArtifactData? dragon)
    {
        // The way back leads through the fighter's page; without it there is nothing to refresh or
        // reopen.
        if (UI_HeroDetailsPopup.Instance is not { } details)
            return;
        details.RefreshGear();
        // While the list was open the dragon may have been used up, taken off or replaced by
        // another. Its page only returns if it is still in the collection and still with this
        // hero.
        if (
            dragon is not null
            && UserData.Artifacts.All.Contains(dragon)
            && dragon.GetOwner(Team) == UI_HeroDetailsPopup._heroData?.InstanceID
        )
            Screens.Open<UI_ArtifactScreen>(s => s.SelectedArti = dragon, details.RefreshGear);
    }

    void OnResetClicked()
    {
        if (SelectedArti is not { } dragon)
            return;
        var count = UserData.Artifacts.All.Count;
        // Untying needs one free place for each merge. If the limit were 100, a dragon with 3
        // merges would be refused at 98 dragons (101) and accepted at 97 (100).
        if (count + dragon.MergeIndex > CloudStats.MaxDragons)
        {
            Core.Refuse(LanguageManager.Get("dragons_full", $"{count}/{CloudStats.MaxDragons}"));
            return;
        }
        SoundManager.Click(true);
        var price = CloudStats.UnmergeDragonCost;
        // Only the yes answer leads to Untie; the price goes to the prompt in Exchange, marked as
        // a cost.
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("prompt_reset_dragon_title"),
                Message = LanguageManager.Get("prompt_reset_dragon_msg"),
                VendorName = "vendor_rat_2",
                Exchange = new()
                {
                    PriceCurrency = Currency.Gems,
                    Price = price,
                    IsCost = true,
                },
                YesCallBack = () => Untie(dragon),
                NoCallBack = static () => { },
            }
        );
    }

    void Untie(ArtifactData dragon)
    {
        // The data and the bag change at once; the event, the fighter's gear and this page follow
        // when the queue is empty.
        var released = UserData.Artifacts.Unmerge(dragon);
        UI_InventoryPopup.Instance?.AddNewArtisToArtiPage(released);
        StartRoutine(WaitForNames());

        // The released dragons cannot be fed or merged before the backend has sent their ids.
        IEnumerator WaitForNames()
        {
            BufferManager.Instance?.ShowOverlay(true);
            yield return null;
            // Holding the event back until here lets its listeners redraw with the ids in place.
            while (PlayFabController.IsAnyQueued())
                yield return MivvoHelper.MivvoWaitNull;
            BufferManager.Instance?.ShowOverlay(false);
            SoundManager.PlaySFX(SFX.EnergyCharge);
            Events.Instance?.ARTIFACT_LEVELUP(dragon);
            UI_HeroDetailsPopup.Instance?.RefreshGear();
            PlayIntro();
        }
    }
}
