namespace Game.Slots;

/// <summary>One reel: a strip of symbols that runs downwards behind a window of three.</summary>
public sealed class Reel : Component
{
    public const float Cell = 148;
    const float CellsPerSecond = 15;

    readonly UI_SlotsScreen_Widget[] tiles = [.. Enumerable.Range(0, 4).Select(static _ => UI_SlotsScreen_Widget.Build(112))];
    List<int> strip = [];
    int[] levels = new int[SlotsRules.Factions];

    /// <summary>The place on the strip that stands in the lowest row.</summary>
    float position;
    bool isFast;

    public static Reel Build(int first)
    {
        var reel = new Reel { strip = [.. Enumerable.Range(first, 4).Select(static i => i % SlotsRules.Factions)] };
        var shade = Token.Ink.WithAlpha(0.5f);
        var window = new Node("window", [.. reel.tiles.Select(static tile => tile.Node)]).With(
            new Panel { Size = new(Cell, 3 * Cell), Clips = true }
        );
        return new Node(
            "reel",
            Kit.Part("white").Sized(Cell - 6, 3 * Cell).Tinted(Token.TextLight),
            Kit.Part("fade_down").Sized(Cell - 6, 110).Pivoted(0.5f, 1).At(0, 1.5f * Cell).Tinted(shade),
            Kit.Part("fade_up").Sized(Cell - 6, 110).Pivoted(0.5f, 0).At(0, -1.5f * Cell).Tinted(shade),
            window
        ).Add(reel);
    }

    /// <summary>While the reel stands still. Row 0 is the top.</summary>
    public UI_SlotsScreen_Widget TileAt(int row) => tiles[2 - row];

    public void ShowStars(int[] factionLevels)
    {
        levels = factionLevels;
        Place(position);
    }

    /// <param name="factions">Where it ends, from the top.</param>
    public void Spin(int[] factions, float seconds, Action stopped)
    {
        Tweens.Kill(this);
        var end = 3 + (int)(seconds * CellsPerSecond);
        static int Any(int _) => GameRandom.Shared.Next(SlotsRules.Factions);
        strip = [.. strip[^4..^1], .. Enumerable.Range(0, end - 3).Select(Any), factions[2], factions[1], factions[0], Any(0)];
        isFast = true;
        Tweens
            .Value(this, 0, end + 0.3f, seconds, Place)
            .Ease(Ease.Linear)
            .OnComplete(() =>
            {
                isFast = false;
                Tweens.Value(this, end + 0.3f, end, 0.16f, Place).Ease(Ease.OutCubic).OnComplete(() => Place(end));
                stopped();
            });
    }

    void Place(float to)
    {
        if (isFast && (int)(to / 4) != (int)(position / 4))
            SoundManager.PlayPitchedSfx(SFX.Tick, -1, 0.35f);
        position = to;
        foreach (var (i, tile) in tiles.Index())
        {
            var faction = strip[Math.Min((int)to + i, strip.Count - 1)];
            tile.At(0, (i - 1 - to % 1) * Cell + 6).Show(faction, levels[faction], isFast);
        }
    }
}
