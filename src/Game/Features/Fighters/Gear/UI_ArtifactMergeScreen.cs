/*
 * Merges a dragon with a second one of its kind and shows beforehand what each merge gives. Setup
 * makes a preview object and fills the candidates; after that the arrows change pageIndex, taps on
 * cards change foodDragon, and Refresh redraws the screen from those two. The merge can only be
 * made on the page where pageIndex equals mergeCacheIndex. OnMergeClicked changes the data at
 * once, and Reveal then plays the result and closes the screen.
 */
using Game.Bag;

namespace Game.Gear;

/// <summary>
/// Past its last star a dragon grows by another one of its kind, three times at most. The player leafs through what each merge
/// gives and picks the second dragon below.
/// </summary>
public sealed partial class UI_ArtifactMergeScreen : PopupHelper
{
    int mergeCacheIndex,
        pageIndex;
    ArtifactData preview = null!;
    ArtifactData? foodDragon;
    /// <summary>
    /// Set when the merge is made and not cleared, since the reveal ends by closing the screen.
    /// </summary>
    bool isMerging;

    /// <summary>The dragon to raise. Set before this opens.</summary>
    public ArtifactData SelectedDragon { get; set; } = null!;

    protected override void Awake()
    {
        base.Awake();
        Listen(Events.On_ArtifactClicked, OnArtifactClicked);
    }

    protected override void Setup()
    {
        // A separate object, so leafing sets the fake merge index here and not on the player's
        // dragon.
        preview = new ArtifactData(SelectedDragon) { IsFakeNextMerge = true };
        // A dragon merged once starts with both at 2: page 1 is the merge it already has, page 2
        // the one on offer, and higher pages show later ones.
        pageIndex = mergeCacheIndex = SelectedDragon.MergeIndex + 1;
        candidates.Show(
            UserData
                .Artifacts.All.Where(other => other != SelectedDragon && other.raw == SelectedDragon.raw && !other.IsMerged)
                .OrderByDescending(static other => other.Stars)
        );
        foreach (var widget in candidates.Widgets)
        {
            widget.UpdateMarkers(widget.Data!.IsInUse, false, false, false);
            widget.ToggleAvailability(widget.Data.IsStarMaxed);
        }
        // The candidates are of one kind and sorted by stars, highest first, so if the first is
        // not at its last star, none is.
        if (candidates.Widgets.Count > 0 && !candidates.Widgets[0].Data!.IsStarMaxed)
            hint.Text = LanguageManager.Get("arti_need_6stars");
        Refresh();
    }

    void Refresh()
    {
        // Has to come first, because the stage and the perk labels both read the preview.
        preview.SetFakeMergeIndex(pageIndex);
        stage.Show(preview);
        UI_ArtifactScreen.SetPerkLabels(perkTitle, perkText, preview);
        perkSprite.Show(Kit.Atlas, "arti_perk_" + preview.raw._name, 84);
        leftButton.Usable(pageIndex > 1, Style.Night);
        rightButton.Usable(pageIndex < ArtifactRules.MERGE_MAX, Style.Night);
        var isNext = pageIndex == mergeCacheIndex;
        mergeButton.Node.Active = isNext;
        backButton.Node.Active = !isNext;
        mergeButton.Usable(foodDragon is not null);
        foreach (var item in candidates.Widgets)
            item.ToggleSelection(item.Data == foodDragon);
    }

    void Turn(int page)
    {
        // Leaving on the current page too means that Turn(mergeCacheIndex) neither slides nor
        // ticks when the player is already there.
        if (page is < 1 or > ArtifactRules.MERGE_MAX || page == pageIndex)
            return;
        // The direction is taken before pageIndex changes: from 2 to 3 gives 100, from 2 to 1
        // gives -100.
        Core.SlideMeX(content, page > pageIndex ? 100 : -100, 0.25f);
        pageIndex = page;
        SoundManager.Tick();
        Refresh();
    }

    void OnLeftClicked() => Turn(pageIndex - 1);

    void OnRightClicked() => Turn(pageIndex + 1);

    void OnCancelClicked() => Turn(mergeCacheIndex);

    void OnArtifactClicked(UI_ArtifactWidget tapped)
    {
        if (isMerging || tapped.Data is not { } dragon || !candidates.Widgets.Contains(tapped))
            return;
        if (!dragon.IsStarMaxed)
        {
            Core.Refuse(LanguageManager.Get("arti_need_6stars"));
            return;
        }
        // A second tap on the chosen dragon drops it and a tap on another replaces it, so at most
        // one is held.
        foodDragon = foodDragon == dragon ? null : dragon;
        // Needed even with the Turn below, which returns early without a redraw when the page does
        // not change.
        Refresh();
        Turn(mergeCacheIndex); // what this merge brings, if the player was looking further ahead
    }

    void OnMergeClicked()
    {
        if (isMerging)
            return;
        // An empty list is answered before a missing choice, so the player is not told to choose
        // from nothing.
        if (candidates.Widgets.Count == 0)
        {
            Core.Refuse(LanguageManager.Get("arti_no_recipe", SelectedDragon.raw.LocName));
            return;
        }
        if (foodDragon is not { } food)
        {
            Core.Refuse(LanguageManager.Get("arti_no_mergedragon"));
            return;
        }
        if (SelectedDragon.IsFake || food.IsFake) // no id from the backend yet
        {
            BufferManager.ShowQueueLagFeedback();
            return;
        }
        isMerging = true;
        SoundManager.PlaySFX(SFX.DrinkPotion);
        // The data changes before the routine starts, so the merge does not depend on the reveal
        // being played to its end.
        UserData.Artifacts.Merge(SelectedDragon, food);
        UI_InventoryPopup.Instance?.RemoveArti(food);
        // Sent after the merge because listeners look dragons up in UserData.Artifacts.All;
        // UI_ArtifactEquipScreen drops its cards that way.
        Events.Instance?.ARTIFACT_LEVELUP(SelectedDragon);
        StartRoutine(Reveal(food));
    }

    /// <summary>Two dragons fly into one another. A tap ends it.</summary>
    IEnumerator Reveal(ArtifactData food)
    {
        ToggleBottomAnchor(false);
        union.Active = true;
        // Both cards show the food, since SelectedDragon already holds the merged state and its
        // card would give the result away.
        pair[0].Init(food, false);
        pair[1].Init(food, false);
        result.Node.Active = resultLabel.Node.Active = false;
        SoundManager.PlaySFX(SFX.PurpleReveal);
        for (var i = 0; i < pair.Length; i++)
        {
            pair[i].Node.Position = new(i == 0 ? -230 : 230, 60);
            pair[i].Node.MoveXTo(0, 0.9f).Ease(Ease.InExpo);
        }
        // As long as the flight above, so the pair vanishes just as the two cards meet.
        yield return Wait.Seconds(0.9f);
        foreach (var dragon in pair)
            dragon.Node.Active = false;
        result.Node.Active = resultLabel.Node.Active = true;
        result.Init(SelectedDragon, false);
        resultLabel.Text = SelectedDragon.FullName;
        Core.ShakeMe(result, 10, 0.7f);
        result.HighlightMe();
        var place = result.Node.WorldPosition;
        FXManager.Instance?.ShowFX(FXtype.n_BigPoof, place);
        FXManager.Instance?.GlowIt(place, 0.5f, 1000, 1);
        SoundManager.PlaySFX(SFX.OldExplosion);
        SoundManager.PlaySFX(SFX.PurpleShimmer);
        yield return Wait.Seconds(1);
        continueLabel.Node.Active = true;
        // Presses are only read from here on, so a tap during the animation does not close the
        // screen.
        while (!PressUtil.GetPressUp())
            yield return null;
        QuitPopup();
    }
}
