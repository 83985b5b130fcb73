using Game.Lobby;
using Game.Progression;

namespace Game.Stall;

/// <summary>
/// The scene around one stall: building, scenery, lamps and the money on its counter. While the stall sells, or its money waits, it is evening and every
/// lamp burns; otherwise night lies over it.
/// </summary>
public sealed partial class UI_Stall_HUD : Component
{
    /// <summary>By stage: how many kinds of things stand beside the stalls and along the road.</summary>
    static readonly int[] shopProps = [6, 2, 2, 2],
        streetProps = [4, 5, 4, 5];
    static readonly string[] pets = ["Dog", "Tanuki", "Capybara", "Snake"];

    /// <summary>What rises higher above the pavement is lost behind the wallet.</summary>
    const float MostHeight = 850;

    internal UI_Stall myStore = null!;
    Colour? tone;
    int localAmount;

    StallData Data => myStore.Data;
    Sprite[] AllProps => field ??= [shopPropLeft, shopPropRight, streetPropLeft, streetPropRight, randomProp, dog];

    // ---------- what stands there ----------

    /// <summary>Shows the stall with its stars, or boarded up.</summary>
    internal void SetupStore()
    {
        var (stage, locked) = (Data.StageIndex, Data.IsLocked);
        var place = Data.TypeIndex % StallRules.StallsPerStage * 2;
        scenery.Show(Data);
        building.Show(Data, Data.Stars);
        TieRopes();
        Show(shopPropLeft, locked ? "shop_side_00_locked_left" : $"shop_side_{stage:00}_{place % shopProps[stage]:00}");
        Show(shopPropRight, locked ? "shop_side_00_locked_right" : $"shop_side_{stage:00}_{(place + 1) % shopProps[stage]:00}");
        Show(streetPropLeft, locked ? "street_side_00_locked_left" : $"street_side_{stage:00}_{place % streetProps[stage]:00}");
        Show(streetPropRight, locked ? "street_side_00_locked_right" : $"street_side_{stage:00}_{(place + 1) % streetProps[stage]:00}");
        Show(randomProp, locked ? "prop_00_locked" : $"prop_{stage:00}");
        ShowDog();
        tone = null;
        UpdateVisuals(false);

        static void Show(Sprite sprite, string name) => sprite.Show("Street", name);
    }

    internal void UpdateTopFloor()
    {
        building.Show(Data, Data.Stars);
        TieRopes();
    }

    // ---------- evening and night ----------

    /// <param name="animate">The lamps go on or out before the player's eyes.</param>
    internal void UpdateVisuals(bool animate)
    {
        var (lit, seconds) = (Data.IsOpen, animate ? 0.7f : 0);
        var now = StallBuilding.ToneOf(lit, Data.IsLocked);
        UpdateLanterns();
        building.Light(lit, Data.IsDay, Data.IsLocked, now, lit || Data.IsLocked ? 0 : 0.26f, seconds);
        openDisplay.Active = Data.IsDay;
        if (tone == now)
            return;
        tone = now;
        scenery.Tint(now, seconds);
        foreach (var prop in AllProps)
        {
            Tweens.Kill(prop);
            if (animate)
                prop.ColourTo(now, seconds);
            else
                prop.Colour = now;
        }
        foreach (var lantern in garlands)
            lantern.Burn(lit, now, seconds);
        Tweens.Kill(pool);
        pool.AlphaTo(lit ? 0.5f : 0, seconds);
        UpdateDog();
    }

    /// <summary>The lanterns of a seven-star stall are lit one after the other, and are full of light when its run is over.</summary>
    internal void UpdateLanterns()
    {
        var progress = Data.IsOpen ? GetCompletionData().Share : 0;
        for (var i = 0; i < progressLights.Count; i++)
            progressLights[i].Node.Parent!.Active = Data.IsLanternUnlocked && (Data.IsReadyToCollect || progress > (i + 1) / 5f);
    }

    /// <summary>A candle from each of them flies to the fighters.</summary>
    internal void CollectLanterns()
    {
        if (FXManager.Instance is not { } effects || UI_MainScreen.Instance?.GetHeroesSprite() is not { } target)
            return;
        foreach (var lantern in progressLights)
        {
            effects.ShowFX(FXtype.n_Plin, lantern.Node.WorldPosition, Effects);
            effects.ShowFlyingItemFX(lantern.Node.WorldPosition, target, 1, Currency.Candles);
            lantern.Node.Parent!.Active = false;
        }
    }

    /// <summary>One animal for each stage; it sleeps at night.</summary>
    internal void ShowDog() => dog.Node.Active = Data.IsUnlocked && StoreManager.HasDog(Data);

    internal void UpdateDog()
    {
        if (!dog.Node.Active)
            return;
        dogAnim.namePrefix = pets[Data.StageIndex] + (Data.IsNight ? "_sleep_" : "_idle_");
        dogAnim.framesPerSecond = Data.IsNight ? 2 : 6;
        dogAnim.ResetToBeginningAndPlay();
    }

    internal void Slide(float away) => scenery.Slide(away);

    internal void PlayEntrance()
    {
        scenery.PlayEntrance();
        UI_Stall.Rise(moverNode);
    }

    // ---------- the money on the counter ----------

    /// <summary>What the run has earned so far.</summary>
    internal (int Amount, float Share) GetCompletionData()
    {
        var share = (float)(Math.Floor(Data.LapsedTime.TotalSeconds) / Data.Duration.TotalSeconds);
        return ((int)(Math.Min(share, 1) * Data.Payout), share);
    }

    internal void UpdateCollectedGold(bool instant)
    {
        if (GeneralManager.IsRebooting || GeneralManager.IsShuttingDown || myStore.State != UI_Stall.StoreStage.Open)
            return;
        var (amount, _) = GetCompletionData();
        UpdateLanterns();
        CountTo(amount, instant);
    }

    void CountTo(int amount, bool instant)
    {
        if (amount == localAmount && !instant)
            return;
        var from = localAmount;
        localAmount = amount;
        Tweens.Kill(goldCounter);
        if (instant)
        {
            RenameCoinCounter(amount);
            return;
        }
        Tweens.Value(goldCounter, 0, 1, 0.35f, t => RenameCoinCounter(from + (int)((amount - from) * t)));
        Core.PunchMe(goldCounter, 0.4f, 0.15f);
        Core.GlowMe(VendorCoin, 0.5f, 3);
        if (myStore.IsSelected && StateManager.ScreenState == ScreenState.MainLobby)
            SoundManager.PlayPitchedSfx(SFX.BuyWithGold, 1.2f, 0.5f);
    }

    void RenameCoinCounter(int value) =>
        goldCounter.Text = value < 100_000 ? IntX.GuccifyMe(value) : Core.ConvertIntToAbbreviatedString(value);

    internal void RefreshCoins()
    {
        VendorCoin.Show(Kit.Atlas, Data.IsSilverPayout ? "plat_coin_small" : "new_coin_small", 24);
        CountTo(
            Data.IsReadyToCollect ? Data.Payout
                : Data.IsOpen ? GetCompletionData().Amount
                : 0,
            true
        );
    }

    /// <summary>Shows the coin that the stall pays now.</summary>
    public void ToggleSilverGold()
    {
        RefreshCoins();
        myStore.UpdateStatus();
    }

    /// <summary>Gold and experience fly to the wallet, silver to the fighters who train with it, while the counter is emptied.</summary>
    internal void AnimateCollecting(int payout, int xp, Currency coin)
    {
        if (UI_HUD.Instance is { } hud && FXManager.Instance is { } effects)
        {
            var from = building.Node.StagePosition;
            var target = coin == Currency.Silver ? UI_MainScreen.Instance?.GetHeroesSprite() : hud.GetGoldIcon();
            effects.ShowFlyingItemFX((from + new Vector2(-70, 240)) / ScreenX.UnitsPerWorld, target, payout, coin, true, nest: Effects);
            effects.ShowFlyingItemFX(
                (from + new Vector2(90, 300)) / ScreenX.UnitsPerWorld,
                UI_XpLevelUpPopup.Instance?.XpIcon ?? hud.GetXpSprite(),
                xp,
                Currency.XP
            );
        }
        SoundManager.Collect();
        Tweens.Kill(goldCounter);
        localAmount = 0;
        Tweens.Value(goldCounter, payout, 0, 0.6f, value => RenameCoinCounter((int)value)).Ease(Ease.Linear);
    }

    // ---------- animations ----------

    Vector2 Above(float units) => (building.Node.StagePosition + new Vector2(0, units)) / ScreenX.UnitsPerWorld;

    /// <summary>The building and its wares bounce in answer to a tap.</summary>
    internal void AnimateClick(float strength)
    {
        building.Bounce(strength);
        building.HopWares();
        SoundManager.PlayPitchedSfx(SFX.TileCollection, -1, 0.6f);
    }

    /// <summary>A rainbow over the stall, sparks and dust around it, and a word that rises.</summary>
    internal void AnimateFXs(string word = "")
    {
        building.Flash();
        rainbow.Play(Math.Min(building.Height + 90, MostHeight));
        foreach (var lantern in garlands)
            lantern.Push(10);
        if (FXManager.Instance is not { } effects)
            return;
        effects.ShowFX(FXtype.n_SparklesBig, Above(300), Effects);
        effects.ShowFX(FXtype.GroundStall, Above(10), Effects);
        if (word.Length > 0)
            effects.ShowText(LanguageManager.Get(word), Above(420), TextTypes.Yellow, Effects);
    }
}
