/*
 * Plays the reveal of what a batch of shards brought and then waits for the player to collect it.
 * PrepareForResults empties the old batch and fades the view in; one of the three Launch methods
 * then turns the results into tiles and hands them to Reveal. Reveal sizes and hides the tiles and
 * starts ShowResults, which uncovers them one by one. Only at its end does that routine move the
 * popup to its Results state, which CollectClicked requires. The tiles of the current batch are
 * held in summaryItems, and the static SelectedSummonType decides the pace.
 */
using Game.Gear;

namespace Game.Bag;

/// <summary>Shows what was inside, one thing after the other.</summary>
public sealed class UI_InventoryPopup_Summon : Component
{
    /// <summary>
    /// Limits in width and height that Reveal fits the scaled grid into.
    /// </summary>
    const float Room = 700,
        Highest = 800;

    readonly List<Component> summaryItems = [];
    UI_InventoryPopup popup = null!;
    Widget fader = null!;
    Node ribbon = null!,
        edge = null!;
    Grid grid = null!;
    ButtonHelper collectButton = null!;

    /// <summary>The shards that were tapped last.</summary>
    public static object? SelectedSummonType { get; set; }

    /// <summary>The shards bring rare dragons, whose reveal is slower.</summary>
    public static bool IsPurpleArti => SelectedSummonType is Currency.ShardsArtifactPurple or Currency.ShardsArtifactUltra;

    internal static UI_InventoryPopup_Summon Build(UI_InventoryPopup popup)
    {
        var s = new UI_InventoryPopup_Summon
        {
            popup = popup,
            fader = new Widget(),
            grid = new Grid(168, 172, 4) { Centred = true },
        };
        s.ribbon = Kit.Ribbon("bag_found", 420).Node.Parent!;
        s.collectButton = Kit.Button("btn_collect", s.CollectClicked, Style.Primary, 400, Token.ButtonBig).Named("collect found");
        s.edge = new Node("edge", s.collectButton.At(0, 130)).With(new Anchor(Edge.Bottom));
        return new Node("found", Kit.Fanfare(Theme.Gifts, 40), s.ribbon.At(0, 500), new Node("things").With(s.grid), s.edge)
            .With(s.fader)
            .Add(s);
    }

    protected override void Start() => fader.Alpha = 0;

    /// <summary>
    /// Must run before a Launch method: Reveal appends to summaryItems and counts the whole list,
    /// so tiles left from an earlier batch would be shown again and shrink the grid.
    /// </summary>
    public void PrepareForResults()
    {
        ClearResultWidgets();
        collectButton.Node.Active = false;
        Core.FadeMeIn(fader, 0.2f, true);
        Motion.Drop(ribbon);
    }

    public void LaunchMaterialShardsResult(IReadOnlyDictionary<int, int> counts) =>
        Reveal(
            counts.Select(static count =>
            {
                var item = Kit.Item(150);
                item.SetItem(UserDataType.Materials, count.Key, count.Value);
                return (Component)item.Explained();
            })
        );

    public void LaunchArtifactShardsResult(IEnumerable<ArtifactData> artifacts) =>
        Reveal(
            artifacts.Select(static artifact =>
            {
                var item = UI_ArtifactWidget.Build(156);
                item.Init(artifact, false);
                return item;
            })
        );

    /// <summary>
    /// Pendants that share a rawIndex become one tile with a count, so three alike and one other
    /// give two tiles, not four.
    /// </summary>
    public void LaunchCharmShardsResult(IEnumerable<PendantData> pendants) =>
        Reveal(
            pendants
                .GroupBy(static pendant => pendant.rawIndex)
                .Select(static same =>
                {
                    var item = UI_PendantWidget.Build(150);
                    item.Init(same.Key, 0, same.Count());
                    return item;
                })
        );

    void Reveal(IEnumerable<Component> items)
    {
        foreach (var item in items)
        {
            summaryItems.Add(item);
            grid.Node.Add(item.Node);
        }
        // The grid is arranged while the tiles are still active; they are hidden further down,
        // before the routine starts.
        grid.Arrange();
        // Few things stand large in the middle, many still fit.
        var height = (summaryItems.Count + 3) / 4 * grid.CellHeight;
        // Rows are rounded up to fours, and the width rule alone never goes below 1; only the
        // height limit can. With cells of 168 by 172, two things give 700 / 336 = 2.08, cut to
        // 1.6. Twenty things make five rows, 860 high, so the scale is 800 / 860 = 0.93. An empty
        // batch divides by zero as a float and ends at 1.6.
        var scale = Math.Min(Math.Clamp(Room / (summaryItems.Count * grid.CellWidth), 1, 1.6f), Highest / height);
        grid.Node.Scale = new(scale);
        // Moves the grid by half the height of its extra rows, scaled, so that one row sits at 40
        // and more rows stay centred round the same place.
        grid.Node.Y = (height - grid.CellHeight) / 2 * scale + 40;
        foreach (var item in summaryItems)
            item.Node.Active = false;
        StartRoutine(ShowResults());
    }

    IEnumerator ShowResults()
    {
        UI_InventoryPopup.IsSummoningNow = true;
        yield return MivvoHelper.MivvoWait(IsPurpleArti ? 0.4f : 0.2f);
        if (IsPurpleArti && GeneralManager.Instance is { } manager)
            yield return manager.WaitForDisconnectCheat();
        SoundManager.PlaySFX(SFX.OldExplosion);
        // Loops over a copy, because the routine pauses between tiles and a change to summaryItems
        // meanwhile would break the enumeration.
        foreach (var item in summaryItems.ToArray())
        {
            item.Node.Active = true;
            var artifact = (item as UI_ArtifactWidget)?.Data;
            // ShowReveal returns how long its effect takes, and the routine waits that long before
            // the glow and the sound.
            if (artifact is not null && IsPurpleArti)
                yield return MivvoHelper.MivvoWait(item.Node.Add(new UI_ArtifactWidget_RevealHelper()).ShowReveal(artifact.IsPurplePlus));
            else
                Core.PunchMe(item, 0.4f, 0.25f);
            // The second argument rises with the rank: 0.2 for rank index 0, 0.6 for index 2.
            var colour = artifact is not null
                ? ColorList.GetRarityTierColor(artifact.raw.RankIndex, (artifact.raw.RankIndex + 1) * 0.2f)
                : ColorList.GetFontColor(ColorType.Blue, 1);
            // ShowFX is given no colour, unlike GlowIt, so this shared value has to be set before
            // the call.
            AnimatedFXobj.CurrentColor = colour;
            var place = item.Node.WorldPosition;
            FXManager.Instance?.ShowFX(FXtype.n_NewSmokeBigColored, place);
            FXManager.Instance?.GlowIt(place, IsPurpleArti ? 600 : 400, 1.75f, colour, "Big_Glow_14");
            if (item is UI_PendantWidget { IsHeroCharm: true } pendant)
            {
                pendant.ShowSpecialReveal();
                SoundManager.PlaySFX(SFX.PurpleShimmer);
                yield return MivvoHelper.MivvoWait(0.3f);
            }
            else
                SoundManager.Burst();
            yield return MivvoHelper.MivvoWait(
                artifact is { IsPurplePlus: true } ? 0.6f
                : IsPurpleArti ? 0.15f
                : 0.08f
            );
        }
        yield return MivvoHelper.MivvoWait(0.15f);
        collectButton.Node.Active = true;
        Core.SlideMe(collectButton, -300, 0.25f);
        // The flag is cleared before the state changes, so code that reacts to Results already
        // sees the summoning as over.
        UI_InventoryPopup.IsSummoningNow = false;
        popup.MyState = UI_InventoryPopup.State.Results;
    }

    /// <summary>
    /// Taps before the reveal has ended are ignored. The tiles are not destroyed here, so they stay
    /// visible while the view fades out.
    /// </summary>
    public void CollectClicked()
    {
        if (popup.MyState != UI_InventoryPopup.State.Results)
            return;
        SoundManager.Collect();
        Core.FadeMeOut(fader, 0.12f);
        popup.OnResultsCollected();
    }

    public void ClearResultWidgets()
    {
        foreach (var item in summaryItems)
            item.Node.Destroy();
        summaryItems.Clear();
    }

    [Reset]
    static void ForgetSelection() => SelectedSummonType = null;
}
