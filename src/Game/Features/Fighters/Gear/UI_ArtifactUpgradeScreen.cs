/*
 * Raises a dragon star by star for gold and essence, where other dragons can be given away as
 * essence. Setup waits for missing ids and fills the food grid. The selection consists of chosen
 * and isDustSelected: taps, auto and clear change them, and Refresh redraws the screen from them.
 * LevelUpClicked checks the price and may ask for confirmation, LevelUp changes the data and
 * resets the selection, and Celebrate plays the star before it refreshes.
 */
using Game.Bag;
using Game.Store;

namespace Game.Gear;

/// <summary>A dragon gains stars for gold and essence. Smaller dragons that the player gives away count as essence.</summary>
public sealed partial class UI_ArtifactUpgradeScreen : PopupHelper
{
    /// <summary>
    /// Emptied after each level-up, when its dragons have been given away.
    /// </summary>
    readonly List<ArtifactData> chosen = [];
    /// <summary>
    /// isCelebrating is true while the star flies and blocks both taps on food and the next
    /// level-up.
    /// </summary>
    bool isDustSelected,
        isCelebrating;

    /// <summary>The dragon to raise. Set before this opens.</summary>
    public ArtifactData SelectedArtifact { get; set; } = null!;

    /// <summary>
    /// Takes no more essence than the star costs: for a price of 300, a stock of 500 counts as 300
    /// and a stock of 200 as 200.
    /// </summary>
    int Dust => isDustSelected ? Math.Min(Inventory.ArtifactDust, SelectedArtifact.UpgradeCostDust) : 0;
    /// <summary>
    /// Chosen dragons are added on top of the essence, so the total can exceed the price.
    /// </summary>
    int TotalDust => Dust + chosen.Sum(static food => food.DustValue);

    // ---------- coming and going ----------

    protected override void Awake()
    {
        base.Awake();
        Listen(Events.On_ArtifactClicked, OnArtifactClicked);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Runs once when the screen goes, however many stars were gained on it.
        UserData.Artifacts.CheckForLevelUps();
    }

    protected override void Setup()
    {
        UserData.Artifacts.CheckForArtifactsChange();
        StartRoutine(Fill());

        // New dragons get their ids with the next answers; without one they can be neither fed nor raised.
        IEnumerator Fill()
        {
            // Waits only if an id is missing and a request is queued; with an empty queue there
            // would be no answer to wait for.
            if (UserData.Artifacts.All.Exists(static dragon => dragon.IsFake) && PlayFabController.IsAnyQueued())
            {
                BufferManager.Instance?.ShowOverlay(true);
                while (PlayFabController.IsAnyQueued())
                    yield return null;
                BufferManager.Instance?.ShowOverlay(false);
            }
            // Food ranks no higher than Super and no higher than the dragon being raised. Dragons
            // in use come last, the rest from the lowest rank and fewest stars up; AutoClicked
            // relies on this order to take the lowest first.
            food.Show(
                UserData
                    .Artifacts.All.Where(other =>
                        other != SelectedArtifact
                        && !other.IsFake
                        && other.raw.RankType <= RankType.Super
                        && other.raw.RankType <= SelectedArtifact.raw.RankType
                    )
                    .OrderBy(static other => other.IsInUse)
                    .ThenBy(static other => other.raw.RankIndex)
                    .ThenBy(static other => other.Stars)
                    .ThenBy(static other => other.raw.Index)
            );
            // Ticked from the start only if the essence pays the whole price by itself.
            isDustSelected = Inventory.ArtifactDust >= SelectedArtifact.UpgradeCostDust;
            Refresh();
        }
    }

    // ---------- choosing ----------

    void OnArtifactClicked(UI_ArtifactWidget widget)
    {
        if (widget.Data is not { } dragon || !food.Widgets.Contains(widget) || isCelebrating || SelectedArtifact.IsStarMaxed)
            return;
        // Remove returns false for a dragon that was not chosen, so this line and the next work as
        // a toggle.
        if (!chosen.Remove(dragon))
            chosen.Add(dragon);
        Refresh();
    }

    void DustItemClicked()
    {
        if (SelectedArtifact.IsStarMaxed)
            return;
        SoundManager.Tick();
        isDustSelected = !isDustSelected;
        Refresh();
    }

    /// <summary>Picks the food: the player's essence first, then the lowest dragons that can be spared.</summary>
    void AutoClicked()
    {
        SoundManager.Click(true);
        chosen.Clear();
        // Unlike in Setup, any essence is enough for the tick, since dragons make up the rest.
        isDustSelected = Inventory.ArtifactDust > 0;
        // TotalDust is worked out anew for each dragon, so choosing stops once the price is met.
        // For a price of 100, with 40 essence and dragons worth 25 each, the total goes 40, 65,
        // 90, 115 and three are chosen. Dragons in use, above BasePlus or with more stars than the
        // one being raised are left for the player to pick by hand.
        foreach (var dragon in food.Widgets.Select(static widget => widget.Data!))
            if (
                TotalDust < SelectedArtifact.UpgradeCostDust
                && dragon.raw.RankType <= RankType.BasePlus
                && dragon.Stars <= SelectedArtifact.Stars
                && !dragon.IsInUse
            )
                chosen.Add(dragon);
        Refresh();
    }

    void ClearClicked()
    {
        SoundManager.Click(true);
        chosen.Clear();
        isDustSelected = false;
        Refresh();
    }

    void Refresh()
    {
        var (dragon, isGrown) = (SelectedArtifact, SelectedArtifact.IsStarMaxed);
        // A dragon at its last star has no next level, so none is asked for and it is shown alone.
        stage.Show(dragon, isGrown ? null : dragon.GetNextLevelMofo(), inNextLook: !isGrown);
        foreach (var item in food.Widgets)
        {
            item.UpdateMarkers(item.Data!.IsInUse, false, false, false);
            item.ToggleSelection(chosen.Contains(item.Data!));
            if (isGrown)
                item.GrayMeOut();
        }
        var (dust, price, gold) = (TotalDust, dragon.UpgradeCostDust, dragon.UpgradeCostGold);
        // The lower bound of 1 keeps a price of 0 from turning the fraction into NaN or infinity.
        bar.Run(isGrown ? 1 : (float)dust / Math.Max(price, 1));
        bar.Paint(dust >= price || isGrown ? Style.Leaf : Style.Amber);
        bar.Text!.Text = isGrown ? LanguageManager.Get("dragon_grown") : $"{IntX.GuccifyMe(dust)}/{IntX.GuccifyMe(price)}";
        essence.Show(IntX.GuccifyMe(Inventory.ArtifactDust));
        (essenceBox.Node.Active, essenceMark.Node.Active) = (!isGrown, isDustSelected);
        levelUpButton.Usable(!isGrown && dust >= price && Inventory.Gold >= gold);
        levelUpButton.Node.Active = autoButton.Node.Active = clearButton.Node.Active = !isGrown;
        levelUpButton.Cost(Kit.Atlas, "new_coin_small", IntX.GuccifyMe(gold), Inventory.Gold >= gold);
        // The mark points to auto only while nothing is selected yet and the dragon could be
        // raised.
        autoButton.Note(!isGrown && dust == 0 && dragon.IsReadyToUpgrade ? "!" : "");
        grownLabel.Node.Active = isGrown;
        hint.Node.Active = food.Node.Active = !isGrown;
    }

    // ---------- growing ----------

    void LevelUpClicked()
    {
        if (isCelebrating)
            return;
        if (SelectedArtifact.IsFake) // it has no id from the backend yet
        {
            BufferManager.ShowQueueLagFeedback();
            return;
        }
        var dustShort = SelectedArtifact.UpgradeCostDust - TotalDust;
        // Ticked essence is already in TotalDust, so any shortfall is real; unticked essence could
        // still cover it. For a price of 300, with 100 from food and 250 essence unticked, 200 is
        // missing but not lacking. With the tick the total is 350 and nothing is missing.
        var isDustLacking = dustShort > (isDustSelected ? 0 : Inventory.ArtifactDust);
        if (isDustLacking || Inventory.Gold < SelectedArtifact.UpgradeCostGold)
        {
            Core.Refuse(Kit.NotEnough(isDustLacking ? Currency.ArtifactDust : Currency.Gold));
            return;
        }
        // Reached only with the essence unticked, because with the tick any shortfall was refused
        // above.
        if (dustShort > 0)
        {
            // The player has enough: it only needs the tick.
            SoundManager.Deny();
            Core.PunchMe(essenceBox, 0.6f, 0.3f);
            Core.GlowMe(essenceBox, 0.9f, 4);
            return;
        }
        SoundManager.Click(true);
        // Giving away a purple dragon needs a confirmation; other food is used at once.
        if (!chosen.Exists(static dragon => dragon.IsPurple))
        {
            LevelUp();
            return;
        }
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("are_you_sure"),
                Message = LanguageManager.Get("dragon_confirm_dust_msg"),
                PromptType = Prompt.PromptType.Warning,
                ButtonText = LanguageManager.Get("btn_confirm"),
                YesCallBack = LevelUp,
                NoCallBack = static () => { },
            }
        );
    }

    void LevelUp()
    {
        // The selection is copied because chosen is cleared below, while the bag still needs to
        // know which dragons are gone.
        var (dragon, gone) = (SelectedArtifact, chosen.ToHashSet());
        SoundManager.PlaySFX(SFX.HeroLevelButton);
        UserData.Artifacts.LevelUp(dragon, gone);
        food.Remove(gone.Contains);
        chosen.Clear();
        // Read after the level-up, so the essence is compared with the price of the star that
        // comes next.
        isDustSelected = Inventory.ArtifactDust >= dragon.UpgradeCostDust;
        // Fill left dragons without an id out of the grid, so the chosen ones have one here.
        UI_InventoryPopup.Instance?.DeleteArtis([.. gone.Select(static food => food.Id!)]);
        Events.Instance?.ARTIFACT_LEVELUP(dragon);
        StartRoutine(Celebrate());
    }

    /// <summary>A star comes out of the middle and flies to the dragon.</summary>
    IEnumerator Celebrate()
    {
        isCelebrating = true;
        star.Node.Active = true;
        // The last flight left the star small and at the dragon, so position and scale are set
        // back.
        star.Node.Position = default;
        star.Node.Scale = new(1);
        Core.PunchMe(star, 0.3f, 0.3f);
        Core.GlowMe(star);
        yield return Wait.Seconds(0.3f);
        star.Node.MoveTo(stage.Figure.Node.StagePosition, 0.35f).Ease(Ease.InQuad);
        star.Node.ScaleTo(new System.Numerics.Vector2(0.25f), 0.35f).Ease(Ease.InQuad);
        // The same time as the move and the shrinking, so the star goes out on arrival.
        yield return Wait.Seconds(0.35f);
        star.Node.Active = false;
        var place = stage.Figure.Node.WorldPosition;
        FXManager.Instance?.ShowFX(FXtype.n_BigPoof, place);
        FXManager.Instance?.ShowFX(FXtype.n_Sparkles, place);
        FXManager.Instance?.GlowIt(place, 1, 500, 1);
        SoundManager.PlaySFX(SFX.StarFly);
        // Held back until the star lands: until now the stage and the bar still show the dragon as
        // it was before the level-up.
        Refresh();
        Core.PunchMeSoft(stage.Figure);
        isCelebrating = false;
    }

    void OnInfoButtonClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_InfoScreen>(s => s.FastLoad = this);
    }
}
