using Game.Lobby;
using Game.Progression;
using LocalUnlockType = Game.Progression.XpUnlocksManager.LocalUnlockType;

namespace Game.Stall;

// The animations of a stall's opening and of each new star.
public sealed partial class UI_Stall
{
    bool isOpening;

    /// <summary>The boards come off as soon as the player taps. Until then the rest of the lobby keeps quiet.</summary>
    void Inaugurate()
    {
        if (isOpening || !IsInLobby)
            return;
        isOpening = true;
        StartRoutine(AnimateInauguration());
    }

    IEnumerator AnimateInauguration()
    {
        XpUnlocksManager.LaunchUnlockPopup(
            Data.IsFirstStallTutorial ? LocalUnlockType.ShopUnlockTutorial
            : Data.TypeIndex == 1 ? LocalUnlockType.ShopUnlock
            : LocalUnlockType.ShopUnlockAgain
        );
        yield return null;
        UI_MainScreen.Instance?.ShowBottomHUD(false);
        StoreManager.Instance?.HoldStreet(true);
        lockNode.Active = false;
        while (UI_UnlockPopup.IsOn)
            yield return null;
        // Whoever has tapped the stall while the guide was still asking for it need not do so again.
        var isTapped = Aim.Met(Pointer.PressedAt)?.Name == "stall";
        UI_HUD.Instance?.ShowNormalTops(false); // not before: the battle's rewards still fly to the wallet
        ZapEnemies();
        yield return MivvoHelper.MivvoWait(0.7f);

        SoundManager.FastShoosh(false);
        SoundManager.PlaySFX(SFX.StarUpdate, true);
        var invitation = Kit.Tag("stall_tap_to_open").Node.Parent!.At(0, 120).Named("tap to open");
        invitation.Active = !isTapped;
        view.Add(invitation);
        Core.PunchMe(invitation, 0.5f, 0.3f);
        var glow = storeWidget!.building.Glow();
        storeWidget.building.Bounce(1);
        yield return MivvoHelper.MivvoWait(0.5f);
        while (!isTapped && !Pointer.WentDown || !GeneralManager.IsGucci || Prompt.Instance is not null)
            yield return null;

        glow.Kill();
        invitation.Destroy();
        SoundManager.PlaySFX(SFX.TokenUsed);
        SoundManager.PlaySFX(SFX.MagicChest);
        Data.UpgradeStore();
        storeWidget.SetupStore();
        ResetPeasants();
        UpdateStatus();
        storeWidget.AnimateFXs("stall_new_cheer");
        storeWidget.AnimateClick(1.6f);
        SoundManager.PlaySFX(SFX.StallOpen);
        yield return MivvoHelper.MivvoWait(0.5f);
        UI_MainScreen.Instance?.ShowBottomHUD(true);
        UI_HUD.Instance?.ShowNormalTops(true);
        StoreManager.Instance?.HoldStreet(false);
        StoreManager.Instance?.RefreshPizzaHUD();
        isOpening = false;
    }

    /// <summary>The star that was bought falls on the stall, and the new floor stands.</summary>
    /// <param name="gold">What the run that it ended has paid; 0 while the stall was closed.</param>
    public void AnimateStarLevelUp(int gold = 0, int xp = 0) => StartRoutine(AnimateLevelUpCoroutine(gold, xp));

    IEnumerator AnimateLevelUpCoroutine(int gold, int xp)
    {
        IsUpgrading = true;
        StoreManager.Instance?.HoldStreet(true);
        try
        {
            var old = Data.Stars - 1;
            ShowStars(old);
            // The run that it ended may have brought the player a new level, which is celebrated first.
            while (UI_XpLevelUpPopup.Instance is not null)
                yield return null;
            yield return MivvoHelper.MivvoWait(0.35f);
            if (gold > 0 && IsInLobby)
            {
                storeWidget!.AnimateCollecting(gold, xp, Currency.Gold);
                yield return MivvoHelper.MivvoWait(1.5f); // until the amount has faded
            }
            // Whoever has gone on to another screen need not hear the rest.
            if (IsInLobby)
                yield return StartRoutine(DropStar(old));
            storeWidget!.UpdateTopFloor();
            ShowStars(Data.Stars);
            if (IsInLobby)
            {
                storeWidget.AnimateFXs("stall_star_cheer");
                storeWidget.AnimateClick(1.6f);
                Array.ForEach(stars, static star => Core.GlowMe(star));
                FXManager.Instance?.ShowFX(FXtype.n_Poof, starRow.WorldPosition, storeWidget.Effects);
                SoundManager.PlaySFX(SFX.StarUpdate);
                yield return MivvoHelper.MivvoWait(0.3f);
            }
        }
        finally
        {
            IsUpgrading = false;
            StoreManager.Instance?.HoldStreet(false);
        }
        StoreManager.Instance?.RefreshAllStatus();
        StoreManager.Instance?.RefreshShortcuts();
        StoreManager.Instance?.ShowWeather();
    }

    /// <summary>The new star grows before the stall, and flies to the end of the row, which then makes room for it.</summary>
    IEnumerator DropStar(int old)
    {
        SoundManager.PlaySFX(SFX.PurpleShimmer);
        var star = Kit.Part(Data.Stars > 5 ? "plat_star_big" : "star_trophy").Named("new star");
        storeWidget!.Effects.Add(star.Node);
        star.Node.StagePosition = Vector2.Zero;
        star.Node.Scale = Vector2.Zero;
        star.Node.ScaleTo(2, 0.35f).Ease(Ease.OutBack);
        star.ColourTo(ColorList.Bleach, 0.7f).From();
        FXManager.Instance?.ShowFX(FXtype.n_SparklesBig, Vector2.Zero, storeWidget.Effects);
        yield return MivvoHelper.MivvoWait(0.9f);

        var way = starRow.StagePosition + new Vector2(old / 2f * starWidth, 0) - star.Node.StagePosition;
        star.Node.MoveTo(star.Node.Position + way, 0.4f).Ease(Ease.InBack);
        star.Node.ScaleTo(0.4f, 0.4f).Ease(Ease.InBack);
        yield return MivvoHelper.MivvoWait(0.4f);
        star.Node.Destroy();
    }
}
