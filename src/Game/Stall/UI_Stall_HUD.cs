using System.Collections;
using System.Numerics;
using static Rules.Enums;

namespace Game;

/// <summary>
/// The scene around one stall: building, scenery, lamps and the money on its counter. While the stall sells it is evening and every
/// lamp burns; otherwise night lies over it.
/// </summary>
public sealed partial class UI_Stall_HUD : Component
{
    static readonly Colour litColour = new(1.04f, 1, 0.97f), lockedColour = new(0.56f, 0.54f, 0.76f);

    /// <summary>By stage: how many kinds of things stand beside the stalls and along the road.</summary>
    static readonly int[] shopProps = [6, 2, 2, 2], streetProps = [4, 5, 4, 5];
    static readonly string[] pets = ["Dog", "Tanuki", "Capybara", "Snake"];

    internal UI_Stall myStore = null!;
    bool? isLit;
    Colour tint;
    int localAmount;

    StallData Data => myStore.Data;
    Sprite[] ToDarkenObjs => field ??= [mountainSprite, houseSprite, treeSprite, grass, StoreSprite, StoreSpriteTop, shopPropLeft, shopPropRight, streetPropLeft, streetPropRight, randomProp, dog];

    // ---------- what stands there ----------

    /// <summary>Shows the stall with its stars, or boarded up.</summary>
    internal void SetupStore()
    {
        var (stage, locked) = (Data.StageIndex, Data.IsLocked);
        var place = Data.TypeIndex % StallRules.StallsPerStage * 2;
        Show(mountainSprite, $"mountains_{stage:00}");
        Show(houseSprite, $"houses_{stage:00}");
        Show(treeSprite, $"bush_{stage:00}");
        Show(grass, $"ground_{stage:00}");
        // Every second one is seen from the other side, so that the street does not repeat itself.
        foreach (var sprite in (ReadOnlySpan<Sprite>)[mountainSprite, houseSprite, treeSprite]) sprite.Flip = Data.TypeIndex % 2 == 1 ? Flip.Horizontal : Flip.None;
        (grass.Fill, grass.Width) = (SpriteFill.Tiled, (Display.Width + StoreManager.DividerGap) / StreetScale);

        Show(StoreSprite, locked ? "store_locked" : Data.PictureName + "base");
        Show(flasher, StoreSprite.Name);
        Show(LockedSign, Data.PictureName + "locked");
        UpdateTopFloor();
        Show(shopPropLeft, locked ? "shop_side_00_locked_left" : $"shop_side_{stage:00}_{place % shopProps[stage]:00}");
        Show(shopPropRight, locked ? "shop_side_00_locked_right" : $"shop_side_{stage:00}_{(place + 1) % shopProps[stage]:00}");
        Show(streetPropLeft, locked ? "street_side_00_locked_left" : $"street_side_{stage:00}_{place % streetProps[stage]:00}");
        Show(streetPropRight, locked ? "street_side_00_locked_right" : $"street_side_{stage:00}_{(place + 1) % streetProps[stage]:00}");
        Show(randomProp, locked ? "prop_00_locked" : $"prop_{stage:00}");
        vendorAnim.Prefix = $"worker_{stage:00}_{Data.TypeIndex % StallRules.StallsPerStage:00}_";
        vendorAnim.Restart();
        ShowDog();
        isLit = null;
        UpdateVisuals(false);

        static void Show(Sprite sprite, string name) { sprite.Name = name; sprite.UsePictureSize(); }
    }

    internal void UpdateTopFloor()
    {
        TieRopes();
        StoreSpriteTop.Node.Active = Data.IsUnlocked;
        if (!Data.IsUnlocked) return;
        StoreSpriteTop.Name = $"{Data.PictureName}roof_{Math.Min(Data.Stars, 6) - 1:00}";
        StoreSpriteTop.UsePictureSize();
    }

    // ---------- evening and night ----------

    /// <param name="animate">The lamps go on or out before the player's eyes.</param>
    internal void UpdateVisuals(bool animate)
    {
        var (lit, locked) = (Data.IsDay, Data.IsLocked);
        UpdateLanterns();
        Blind(locked || lit || Data.IsReadyToUnlock ? 0 : Data.IsReadyToCollect ? 0.32f : 1, animate);
        LockedSign.Node.Active = locked;
        steam.Node.Active = VendorSprite.Node.Active = lit;
        OpenDisplay.Node.Active = lit || Data.IsReadyToCollect;
        if (isLit == lit) return;
        isLit = lit;
        tint = lit ? litColour : locked ? lockedColour : ColorList.OffNightColor;
        var seconds = animate ? 0.7f : 0;
        foreach (var sprite in ToDarkenObjs) Tint(sprite, tint, seconds);
        Tweens.Kill(light);
        light.AlphaTo(lit ? 0.3f : 0, seconds);
        foreach (var lamp in lamps)
        {
            lamp.Paper.Name = Paper(lamp.Name, lit);
            Tint(lamp.Paper, lit ? Colour.White : tint, seconds);
            if (animate) lamp.Sway.Push();
        }
        UpdateDog();
    }

    static void Tint(Sprite sprite, Colour to, float seconds)
    {
        Tweens.Kill(sprite);
        if (seconds > 0) sprite.ColourTo(to, seconds); else sprite.Colour = to;
    }

    void Blind(float amount, bool animate)
    {
        Tweens.Kill(blind);
        if (!animate || blind.Amount == amount) { Set(amount); return; }
        Tweens.Value(blind, blind.Amount, amount, amount > blind.Amount ? 0.55f : 0.4f, Set).Ease(amount > blind.Amount ? Ease.OutBounce : Ease.OutCubic);
        void Set(float share) => blind.Node.Active = (blind.Amount = share) > 0;
    }

    /// <summary>The lanterns of a seven-star stall are lit one after the other, and are full of light when its run is over.</summary>
    internal void UpdateLanterns()
    {
        var progress = Data.IsOpen ? GetCompletionData().Share : 0;
        for (var i = 0; i < lanterns.Count; i++) lanterns[i].Node.Parent!.Active = Data.IsLanternUnlocked && progress > (i + 1) / 5f;
    }

    /// <summary>A candle from each of them flies to the fighters.</summary>
    internal void CollectLanterns()
    {
        if (FXManager.Instance is not { } effects || UI_MainScreen.Instance?.GetHeroesSprite() is not { } target) return;
        foreach (var lantern in lanterns)
        {
            effects.ShowFX(FXtype.n_Plin, lantern.Node.WorldPosition);
            effects.ShowFlyingItemFX(lantern.Node.WorldPosition, target, 1, Currency.Candles);
            lantern.Node.Parent!.Active = false;
        }
    }

    /// <summary>One animal for each stage; it sleeps at night.</summary>
    internal void ShowDog() => dog.Node.Active = Data.IsUnlocked && StoreManager.HasDog(Data);

    internal void UpdateDog()
    {
        if (!dog.Node.Active) return;
        dogAnim.Prefix = pets[Data.StageIndex] + (Data.IsNight ? "_sleep_" : "_idle_");
        dogAnim.FramesPerSecond = Data.IsNight ? 2 : 6;
        dogAnim.Restart();
    }

    /// <summary>What lies far away follows more slowly, and gives way to that of the next stall.</summary>
    /// <param name="away">How far the stall is from the middle of the screen.</param>
    internal void Slide(float away)
    {
        backdrop.Alpha = 1 - Math.Clamp(MathF.Abs(away) / Display.Width, 0, 1);
        (mountains.X, house.X, trees.X) = (-away * 0.7f / StreetScale, -away * 0.5f / StreetScale, -away * 0.2f / StreetScale);
    }

    /// <summary>The street falls into place, the nearest things last.</summary>
    internal void PlayEntrance()
    {
        foreach (var (layer, fall) in (ReadOnlySpan<(Node, float)>)[(mountains, 130), (house, 200), (trees, 270), (moverNode, 420)])
        {
            Tweens.Complete(layer);
            layer.Y = -fall;
            layer.MoveYTo(0, 0.7f).Ease(Ease.OutExpo);
        }
        SoundManager.PlaySFX(SFX.Slide);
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
        if (GeneralManager.IsRebooting || GeneralManager.IsShuttingDown || myStore.State != UI_Stall.StoreStage.Open) return;
        var (amount, _) = GetCompletionData();
        UpdateLanterns();
        CountTo(amount, instant);
    }

    void CountTo(int amount, bool instant)
    {
        if (amount == localAmount && !instant) return;
        var from = localAmount;
        localAmount = amount;
        Tweens.Kill(goldCounter);
        if (instant) { RenameCoinCounter(amount); return; }
        Tweens.Value(goldCounter, 0, 1, 0.35f, t => RenameCoinCounter(from + (int)((amount - from) * t)));
        Core.PunchMe(goldCounter, 0.4f, 0.15f);
        Core.GlowMe(VendorCoin, 0.5f, 3);
        if (myStore.IsSelected && StateManager.ScreenState == ScreenState.MainLobby) SoundManager.PlayPitchedSfx(SFX.BuyWithGold, 1.2f, 0.5f);
    }

    void RenameCoinCounter(int value) => goldCounter.Text = value < 100_000 ? IntX.GuccifyMe(value) : Core.ConvertIntToAbbreviatedString(value);

    internal void RefreshCoins()
    {
        VendorCoin.Show(Kit.Atlas, Data.IsSilverPayout ? "plat_coin_small" : "new_coin_small", 24);
        CountTo(Data.IsReadyToCollect ? Data.Payout : Data.IsOpen ? GetCompletionData().Amount : 0, true);
    }

    /// <summary>Gold or silver from now on; what the run earns is paid in it.</summary>
    public void ToggleSilverGold(bool isSilver)
    {
        Data.IsGoldOn = !isSilver;
        RefreshCoins();
        myStore.UpdateStatus();
    }

    /// <summary>Coins and experience fly to the wallet, while the counter is emptied.</summary>
    internal void AnimateCollecting(int payout, int xp, Currency coin)
    {
        if (UI_HUD.Instance is { } hud && FXManager.Instance is { } effects)
        {
            var from = StoreSprite.Node.StagePosition;
            effects.ShowFlyingItemFX((from + new Vector2(-70, 240)) / Display.UnitsPerWorld, hud.GetGoldIcon(), payout, coin, true);
            effects.ShowFlyingItemFX((from + new Vector2(90, 300)) / Display.UnitsPerWorld, hud.GetXpSprite(), xp, Currency.XP);
        }
        SoundManager.Collect();
        Tweens.Kill(goldCounter);
        localAmount = 0;
        Tweens.Value(goldCounter, payout, 0, 0.6f, value => RenameCoinCounter((int)value)).Ease(Ease.Linear);
    }

    // ---------- joy ----------

    Vector2 Above(float units) => (StoreSprite.Node.StagePosition + new Vector2(0, units)) / Display.UnitsPerWorld;

    /// <summary>Sparks and dust around the stall, and a word that rises over it.</summary>
    internal void AnimateFXs(string word = "")
    {
        if (FXManager.Instance is not { } effects) return;
        effects.ShowFX(FXtype.n_SparklesBig, Above(300));
        effects.ShowFX(FXtype.GroundStall, Above(10));
        if (word.Length > 0) effects.ShowText(LanguageManager.Get(word), Above(420), TextTypes.Yellow);
        Flash(StoreSprite, 0.7f);
        Flash(StoreSpriteTop, 0.5f);

        void Flash(Sprite sprite, float seconds)
        {
            Tweens.Kill(sprite);
            sprite.Colour = tint * 3;
            sprite.ColourTo(tint, seconds).Ease(Ease.OutQuart);
        }
    }

    /// <summary>The stall feels the finger.</summary>
    internal void BounceStall(float intensity)
    {
        Tweens.Complete(shop);
        shop.PunchScale(new Vector2(0.07f, -0.05f) * intensity * ShopScale, 0.4f, 4, 0.6f);
        foreach (var lamp in lamps) lamp.Sway.Push(9 * intensity);
    }

    internal void FlashFX()
    {
        Tweens.Kill(flasher);
        flasher.Additive = true;
        flasher.Alpha = 1;
        flasher.AlphaTo(0, 0.5f);
    }
}
