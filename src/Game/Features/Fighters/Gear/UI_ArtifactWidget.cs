/*
 * Fills a built card and answers taps on it. A screen calls Init for a dragon or ShowEmpty or
 * ShowAsLocked for a free slot, then UpdateMarkers, since the first three leave the markers as
 * they were. OnClicked reads the resulting state, including which markers are active, to choose
 * between silence, a refusal and raising ARTIFACT_SELECTED. The fader's alpha is shared by
 * auto-equip, availability and graying out, so the last call wins.
 */
using Game.Ascension;

namespace Game.Gear;

/// <summary>A dragon's card: animated picture, stars and the markers that a screen sets.</summary>
public sealed partial class UI_ArtifactWidget : Component
{
    /// <summary>In the colours of the ranks' names; a merged dragon shines one step brighter.</summary>
    static readonly string[] grounds = ["fine", "rare", "epic", "legend", "red"];

    /// <summary>
    /// grayedOut swallows a tap without a sound; isLocked turns it into a refusal.
    /// </summary>
    bool grayedOut,
        isLocked;

    /// <summary>
    /// Null while the card shows a free or locked slot.
    /// </summary>
    public ArtifactData? Data { get; private set; }
    public bool IsAutoEquipped { get; private set; }

    public void Init(ArtifactData data, bool autoEquip)
    {
        Data = data;
        // A merged dragon of rank index 3 gets 3 + 1 = 4, "reward_red"; the cap keeps a merged one
        // of index 4 there too.
        ground.Name = "reward_" + grounds[Math.Min(data.raw.RankIndex + (data.IsMerged ? 1 : 0), grounds.Length - 1)];
        halo.Node.Active = gem.Node.Active = picture.Node.Active = true;
        gem.Show(Kit.Atlas, $"dragon_gem_{data.GemType}", 34);
        breath.namePrefix = data.Prefix;
        breath.ResetToBeginningAndPlay();
        slot.Node.Active = isLocked = false;
        ToggleAutoEquip(autoEquip);
        ShowStars(data);
    }

    void ShowStars(ArtifactData data)
    {
        // A merged dragon's row counts its merges, not its stars, and uses the other icon.
        var (count, icon) = data.IsMerged ? (data.MergeIndex, "plat_star_big") : (data.Stars, "star_small");
        for (var i = 0; i < stars.Length; i++)
        {
            stars[i].Node.Active = i < count;
            if (i >= count)
                continue;
            stars[i].Show(Kit.Atlas, icon, starSize);
            // Centres the row on the card: three stars stand at -1, 0 and 1 steps, two at -0.5 and
            // 0.5. The float divisor is what keeps the half step.
            stars[i].Node.X = (i - (count - 1) / 2f) * starSize * 0.88f;
            // Only the last star blinks, for a merge that is just previewed. The others are reset
            // because the same sprites may still blink from an earlier dragon.
            if (data.IsFakeNextMerge && i == count - 1)
                Core.BlinkMe(stars[i], 0.35f, 3);
            else
                Core.ResetMeWhite(stars[i]);
        }
    }

    public void ShowEmpty()
    {
        Data = null;
        ground.Name = "slot";
        halo.Node.Active = gem.Node.Active = picture.Node.Active = isLocked = false;
        foreach (var star in stars)
            star.Node.Active = false;
        slot.Node.Active = true;
        slot.Show(Kit.Atlas, "plus", 44);
        ToggleAutoEquip(false);
    }

    public void ShowAsLocked(bool on)
    {
        if (on)
            ShowEmpty();
        // Must follow ShowEmpty, which draws the plus and clears isLocked.
        slot.Show(Kit.Atlas, on ? "padlock" : "plus", 44);
        isLocked = on;
    }

    public void HighlightMe()
    {
        Core.PunchMeSoft(picture);
        Core.GlowMe(ground);
        Core.GlowMe(picture, 0.65f, 3);
    }

    public void HighlightSlot()
    {
        Core.PunchMeSoft(slot);
        Core.GlowMe(slot);
    }

    // ---------- marks ----------

    public void UpdateMarkers(bool inUse, bool equipped, bool readyToUpgrade, bool notPossible)
    {
        // At most one of these three shows: equipped beats not possible, which beats in use.
        inUseMarker.Node.Active = inUse && !equipped && !notPossible;
        equippedMarker.Node.Active = equipped;
        notPossibleMarker.Node.Active = notPossible && !equipped;
        ShowReady(readyToUpgrade && !IsAutoEquipped);
        ToggleAvailability(!(equipped || notPossible || inUse));
    }

    public void RefreshUpgradeNoti() => ShowReady(Data?.IsReadyToUpgrade == true);

    /// <summary>The upgrade mark; a dragon with all stars shows the merge mark instead.</summary>
    void ShowReady(bool on)
    {
        readyMarker.Node.Active = on;
        if (on)
            readyMarker.Name = Data?.IsStarMaxed == true ? "notification_upgrade_yellow" : "notification_upgrade";
    }

    public void ToggleAutoEquip(bool on)
    {
        IsAutoEquipped = on;
        // A fade still running would overwrite the alpha set below.
        Tweens.Kill(fader);
        fader.Alpha = on ? 0.35f : 1;
    }

    /// <summary>
    /// Writes the same alpha as ToggleAutoEquip, so after UpdateMarkers an auto-equipped card
    /// stands at 1 or 0.5 instead of 0.35.
    /// </summary>
    public void ToggleAvailability(bool on) => fader.Alpha = on ? 1 : 0.5f;

    /// <summary>Among those that the player has picked.</summary>
    public void ToggleSelection(bool on) => chosenMarker.Node.Active = on;

    /// <summary>Shows the card as not selectable.</summary>
    public void GrayMeOut()
    {
        fader.Alpha = 0.35f;
        grayedOut = true;
    }

    // ---------- taps ----------

    void OnClicked()
    {
        if (grayedOut)
            return;
        // Null lets the tap through, an empty text refuses with the sound alone, and a key adds
        // its message. A locked slot gives its reason only if the player owns a dragon and no
        // catalog screen is open.
        var refusal = isLocked
            ? UserData.Artifacts.All.Count > 0 && CatalogScreen.Instance is null
                ? "must_be_grandmaster"
                : ""
            : equippedMarker.Node.Active
                ? "feedback_already_equipped"
                : notPossibleMarker.Node.Active
                    ? "feedback_arti_not_possible"
                    : null;
        if (refusal is not null)
        {
            if (refusal.Length > 0)
                Core.ShowFeedbackBad(LanguageManager.Get(refusal));
            SoundManager.Deny();
            return;
        }
        SoundManager.Click(true);
        HighlightMe();
        // A free slot that isn't locked gets here too, so listeners must expect a null Data.
        Events.Instance?.ARTIFACT_SELECTED(this);
    }
}
