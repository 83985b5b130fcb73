namespace Game;

/// <summary>
/// The icon of a reward: every prize list, price and shop row shows its things with it. <see cref="Kit.Item"/> makes one with a
/// ground, <see cref="Kit.Cost"/> a small one for lines of text.
/// </summary>
public sealed partial class ItemDrop : Component
{
    /// <summary>A reward as screens hand it around.</summary>
    public sealed class Data(object? type, int amount, int keyIndex = -1)
    {
        /// <summary>A member of the enumeration that says what it is.</summary>
        public object? Type { get; } = type;
        public int Amount { get; } = amount;

        /// <summary>Which one inside a record; -1 for none.</summary>
        public int KeyIndex { get; } = keyIndex;
    }

    // The parts. Those that a layout leaves out are skipped.
    public Sprite? ItemSprite,
        BgFrame,
        CheckMark;
    public Widget? fader;
    public Label? AmountLabel;
    public Bar? ProgressBar;
    public Badge? Notification;

    // Switches of the layout.
    /// <summary>Shows the amount over what one use costs.</summary>
    public bool showOufOfSlash;

    /// <summary>Never shows a badge.</summary>
    public bool isDisplayOnly;
    public bool isMicro;

    /// <summary>The square that every picture fills. 0: its own size.</summary>
    public float Box;

    Data? data;

    public object? DType => data?.Type;
    public int Amount => data?.Amount ?? 0;
    public int KeyIndex => data?.KeyIndex ?? -1;
    public Data? Shown => data;

    public void SetItem(object? type, int keyIndex, int amount) => UpdateReward(type, amount, false, keyIndex);

    public void UpdateMyVisuals(object? dType, int amount) => UpdateReward(dType, amount);

    public void UpdateMyVisuals(Reward reward) => UpdateReward(reward.Kind, reward.Amount, false, reward.Index);

    /// <param name="off">Dims the amount.</param>
    /// <param name="keyIndex">Which one inside a record; -1 for none.</param>
    public void UpdateReward(object? dType, int amount, bool off = false, int keyIndex = -1)
    {
        data = new Data(dType, amount, keyIndex);
        ShowNotification(false, true);
        ChangeAlpha(1);

        var look = ItemLooks.Find(dType) ?? ItemLooks.Unknown;
        if (dType is HeroName hero)
        {
            ShowHero(hero);
            if (showOufOfSlash)
                ShowNotification(true, true);
        }
        else if (look.Sprite.Length > 0)
        {
            if (look == ItemLooks.Unknown)
                Core.LogError("There is no picture of {0}.", dType);
            ShowPicture("Interface", PictureOf(look, dType, amount, keyIndex));
        }
        if (BgFrame is not null)
            BgFrame.Name = "reward_" + look.Ground;

        var cost = look.IsShard && (!isMicro || look.Zero) ? MivvoHelper.GetShardCost(dType!) : 0;
        var ready = cost > 0 && amount >= cost && !IsBlocked(dType);
        if (ready && !isDisplayOnly)
            ShowNotification(true, true);
        ShowBar(
            showOufOfSlash && cost > 0 ? (float)amount / cost
            : showOufOfSlash && dType is HeroName ? 1
            : 0
        );

        if (AmountLabel is null)
            return;
        AmountLabel.Text =
            look.Prefix
            + Write(look, dType is Currency.GoldMillions ? amount * (long)Inventory.ONE_MILLION : amount)
            + (showOufOfSlash && !isDisplayOnly && cost > 1 ? $"[DDD8FB]/{cost}" : "");
        (AmountLabel.Colour, AmountLabel.ShadowColour) =
            showOufOfSlash ? (Colour.White, Token.Ink)
            : off ? (Dim(look.Colour), Token.Ink)
            : BgFrame is not null ? (Token.TextLight, Token.Ink)
            : (look.Colour, Colour.Lerp(Token.Ink, look.Shadow, 0.5f));
        AmountLabel.Node.Active = dType is Currency.Candles ? amount > 1 : amount > 0 || showOufOfSlash || look.Zero || cost > 0;
    }

    static Colour Dim(Colour colour) => Colour.Lerp(colour, new Colour(0, 0, 0), 0.5f);

    string Write(ItemLook look, long amount) =>
        look.Text == AmountText.Full || look.Text == AmountText.ShortUnlessMicro && isMicro
            ? IntX.GuccifyMe(amount)
            : Core.ConvertIntToAbbreviatedString(amount);

    string PictureOf(ItemLook look, object? type, int amount, int keyIndex)
    {
        var name = isMicro && look.Micro is { } micro ? micro : look.Sprite;
        return type switch
        {
            // A week's worth of keys comes as a bundle.
            Currency.GuildSoloKey when amount >= 7 => "transmitters_silver",
            Currency.GuildKey when amount >= 7 => "transmitters_gold",
            _ => Complete(name, type, keyIndex),
        };
    }

    /// <summary>Where each entry of a record has its own picture, the name ends with the entry.</summary>
    static string Complete(string name, object? type, int keyIndex) =>
        type switch
        {
            UserDataType.DragonsData or UserDataType.ZoneDrops => $"{name}{Math.Max(keyIndex, 0):00}",
            UserDataType.PendantsData when new PendantData(Math.Max(keyIndex, 1)) is var pendant => pendant.heroType is { } hero
                ? "hero_charm_" + HeroDB.GetRawData(hero)?._prefix
                : $"{name}{pendant.factionType}{pendant.tier}",
            UserDataType.Materials => name + (MaterialType)Math.Max(keyIndex, 0),
            _ => name.StartsWith("bingo_", StringComparison.Ordinal) ? name + UserData.Events.BingoPosfix : name,
        };

    /// <summary>The largest picture that there is of a reward, for showing it without a tile.</summary>
    public static (string atlas, string name) LargePictureOf(Reward reward)
    {
        if (reward.Kind is HeroName hero)
            return ("Portraits", $"portrait_full_{HeroDB.GetRawData(hero)?._prefix}");
        var look = ItemLooks.Find(reward.Kind) ?? ItemLooks.Unknown;
        return ("Interface", Complete(look.Biggie ?? look.Sprite, reward.Kind, reward.Index));
    }

    void ShowHero(HeroName hero) => ShowPicture("Cards", $"portrait_mini_{HeroDB.GetRawData(hero)?._prefix}");

    void ShowPicture(string atlas, string name)
    {
        if (ItemSprite is null)
            return;
        (ItemSprite.Atlas, ItemSprite.Name) = (atlas, name);
        if (Box > 0)
            ItemSprite.Fit(Box, Box);
        else
            ItemSprite.UsePictureSize();
        Tweens.Kill(ItemSprite.Node);
        ItemSprite.Node.Scale = Vector2.One;
    }

    /// <summary>Dragon shards cannot be used while the dragon storage is full.</summary>
    static bool IsBlocked(object? type) => MivvoHelper.IsDragonShard(type) && UserData.Artifacts.All.Count >= CloudStats.MaxDragons;

    // ---------- decorations ----------

    /// <summary>Progress toward one use; 0 hides the bar.</summary>
    public void ShowBar(float f)
    {
        if (ProgressBar is null)
            return;
        ProgressBar.Node.Active = f > 0;
        ProgressBar.Paint(f >= 1 ? Style.Leaf : Style.Amber);
        ProgressBar.Set(f);
    }

    public void ShowNotification(bool on, bool checkmarkOff)
    {
        Notification?.Show(on ? "!" : "");
        if (checkmarkOff && CheckMark is not null)
            CheckMark.Node.Active = false;
    }

    public void ShowAsCollected()
    {
        ShowNotification(false, false);
        if (CheckMark is not null)
            CheckMark.Node.Active = true;
        ChangeAlpha(0.5f);
    }

    /// <summary>The tile turns dark under a bright tick.</summary>
    public void ShowAsCollectedToggle(bool claimed)
    {
        CheckMark?.Node.Active = claimed;
        var light = claimed ? Token.Locked * 0.8f : Colour.White;
        BgFrame?.Colour = light;
        ItemSprite?.Colour = light;
    }

    public void ChangeAlpha(float f)
    {
        if (fader is not null)
            fader.Alpha = f;
    }

    public void HighlightMe()
    {
        Core.GlowMe(ItemSprite);
        Core.PunchMeSoft(ItemSprite);
        Core.PunchMe(AmountLabel, 0.5f, 0.2f);
    }
}
