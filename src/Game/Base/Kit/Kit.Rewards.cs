namespace Game;

public static partial class Kit
{
    /// <summary>In full up to 99,999, then as 128.4K.</summary>
    public static string Amount(long amount) => amount < 100_000 ? IntX.GuccifyMe(amount) : Core.ConvertIntToAbbreviatedString(amount);

    /// <summary>"Lv 12".</summary>
    public static string LevelText(int level) => $"{LanguageManager.Get("level_short")} {level}";

    /// <summary>"Not enough Gems", for any kind of reward.</summary>
    public static string NotEnough(object? kind) => LanguageManager.Get("confirm_notenough", MivvoHelper.GetEnumName(kind, isPlural: true));

    /// <summary>What the player calls a reward.</summary>
    public static string NameOf(Reward reward) =>
        reward.Kind switch
        {
            UserDataType.Materials when reward.Index >= 0 => LanguageManager.Get($"material_{(MaterialType)reward.Index}"),
            UserDataType.PendantsData when reward.Index > 0 && new PendantData(reward.Index) is { IsFactionType: true } pendant =>
                PendantData.GetPendantTooltipTitle($"{pendant.factionType}{pendant.tier}"),
            UserDataType.ZoneDrops when reward.Index >= 0 => LanguageManager.Get(
                "kit_fact",
                LanguageManager.Get("zone_globe"),
                LanguageManager.Get($"globe_shop_tab{reward.Index + 1}")
            ),
            var kind => MivvoHelper.GetEnumName(kind, isPlural: true),
        };

    /// <summary>Rewards beside each other, each of which explains itself. Too many for the width are shown smaller.</summary>
    public static RewardRow Rewards(float size = 96, float width = DialogWidth) =>
        new Node("rewards").With(new Widget { Size = new(0, size) }).Add(new RewardRow { Size = size, Room = width });

    /// <summary>At the left of the plate what the rewards are for, at the right the rewards.</summary>
    public static Sprite WithRewards(this Sprite plate, Label caption, RewardRow rewards) =>
        plate.Holding(caption.Left().At(-plate.Width / 2 + Token.S32, 0), rewards.From(1).At(plate.Width / 2 - Token.S24, 2));

    /// <summary>Asks for a claim. If it is granted, the rewards pop out of their tiles and fly to their counters.</summary>
    public static void Claim(Func<bool>? claim, params IEnumerable<ItemDrop> tiles)
    {
        // Claiming mostly refreshes the screen, and the tiles show something else then.
        // One that is scrolled out of view would fly from behind whatever lies there.
        var taken = tiles
            .Where(static tile =>
                tile.Node.GetAbove<Panel>() is not { Clips: true } view || view.Contains(tile.Node.StageMatrix.Translation)
            )
            .Select(static tile => (tile.Node.WorldPosition, tile.Shown))
            .ToList();
        if (claim?.Invoke() != true)
            return;
        Fly(taken);
        if (Screens.Top is { } top && top.Get<PopupHelper>() is { OpensNow: true })
            FXManager.Instance?.CoverWith(top); // the claim itself has opened it
    }

    /// <summary>Lets rewards fly from where they were shown. They have been granted already.</summary>
    public static void Fly(IEnumerable<(Vector2 At, ItemDrop.Data? What)> taken)
    {
        SoundManager.Collect();
        if (FXManager.Instance is not { } effects)
            return;
        foreach (var (place, what) in taken)
        {
            if (what?.Type is not { } kind)
                continue;
            effects.ShowTaken(place);
            effects.ShowLootFX(place, what.Amount, kind, what.KeyIndex);
            effects.ShowFlyingItemFX(place, FXManager.GetTarget(kind), what.Amount, kind, keyIndex: what.KeyIndex);
        }
    }

    /// <summary>Lets rewards fly that have been granted already.</summary>
    public static void Fly(params IEnumerable<ItemDrop> tiles) => Claim(static () => true, tiles);

    /// <summary>The pulsing light around what can be claimed.</summary>
    static Sprite Halo(float width, float height)
    {
        var halo = Plate("glow_frame", width, height).Tinted(Token.Gold).Named("halo");
        halo.Node.Add<Pulse>();
        return halo.Off();
    }

    sealed class Pulse : Component
    {
        protected override void Update() => Get<Widget>()!.Alpha = 0.75f + 0.25f * (float)Math.Sin(Time.Now * 5);
    }
}

public sealed class RewardRow : Component, IShows<IReadOnlyList<Reward>>
{
    readonly List<ItemDrop> tiles = [];

    internal float Size { get; init; }
    internal float Room { get; init; }

    public IEnumerable<ItemDrop> Tiles => tiles.Where(static tile => tile.Node.Active);

    /// <summary>Which side stays on its place: 0 left, 1 right.</summary>
    public RewardRow From(float side)
    {
        Get<Widget>()!.Pivot.X = side;
        return this;
    }

    public void Show(IReadOnlyList<Reward> rewards) => Show(rewards, claimed: false);

    public void Show(IReadOnlyList<Reward> rewards, bool claimed)
    {
        while (tiles.Count < rewards.Count)
        {
            var tile = Kit.Item(Size).Explained();
            tile.isDisplayOnly = true;
            tiles.Add(Node.Add(tile));
        }
        var whole = Math.Max(1, rewards.Count * (Size + Token.S8) - Token.S8);
        var scale = Math.Min(1, Room / whole);
        var box = Get<Widget>()!.Sized(whole * scale, Size);
        for (var i = 0; i < tiles.Count; i++)
        {
            if (!(tiles[i].Node.Active = i < rewards.Count))
                continue;
            tiles[i].Scaled(scale).At(box.Bounds.min.X + (Size / 2 + i * (Size + Token.S8)) * scale, 0).UpdateMyVisuals(rewards[i]);
            tiles[i].ShowAsCollectedToggle(claimed);
        }
    }
}
