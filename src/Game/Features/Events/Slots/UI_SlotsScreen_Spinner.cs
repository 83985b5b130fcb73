namespace Game.Slots;

/// <summary>The machine. It shows a spin that is paid already, and changes nothing.</summary>
public sealed class UI_SlotsScreen_Spinner : Component
{
    const float WindowY = 322,
        Width = 540;

    /// <summary>From this result on it is a jackpot: two lines or more.</summary>
    const int Jackpot = 7;

    public static readonly Colour PairColour = Colour.Hex(0x2EA8FF),
        LineColour = Colour.Hex(0xFF3CC8);

    static readonly float[] stopSeconds = [1, 1.56f, 2.46f];

    Reel[] reels = [];
    Sprite[] lights = [],
        frames = [],
        lines = [];
    UI_SlotsScreen_Widget[] upgrades = [];
    Sprite upgradeNode = null!;
    Node jackpot = null!;
    Particles gemShower = null!;
    Node lever = null!;
    Label gemsLabel = null!,
        message = null!;
    Particles sparks = null!;
    Colour? winColour;
    float lightSpeed = 1,
        lightPhase;
    bool isPressed;

    /// <summary>The show gets faster with the account level.</summary>
    static float Speed => Math.Clamp(Statistics.XpLevel / 50 * 0.5f + 0.5f, 1, 2.5f);

    static Vector2 PlaceOf(int tile) => new Vector2(tile / 3 - 1, 1 - tile % 3) * Reel.Cell;

    /// <summary>Its place is the middle of its foot.</summary>
    public static UI_SlotsScreen_Spinner Build(Action pulled)
    {
        var m = new UI_SlotsScreen_Spinner
        {
            reels = [.. Enumerable.Range(0, 3).Select(static i => Reel.Build(2 * i).At((i - 1) * Reel.Cell, 0))],
            frames = [.. Enumerable.Range(0, 9).Select(static i => Kit.Plate("glow_frame", 126, 130).At(PlaceOf(i).X, PlaceOf(i).Y).Off())],
            lines = [.. Enumerable.Range(0, 6).Select(static _ => Kit.Plate("white_pill", 100, 14).Off())],
            upgrades = [.. Enumerable.Range(0, 3).Select(static _ => UI_SlotsScreen_Widget.Build(130))],
            lights = [.. Enumerable.Range(0, 20).Select(static i => Bulb(i < 10 ? -1 : 1, i < 10 ? i : 19 - i))],
            sparks = new Node("sparks").Add(
                new Particles(Kit.Atlas, "spark")
                {
                    Life = (0.5f, 1.1f),
                    StartSize = (24, 56),
                    StartSpeed = (200, 560),
                    Spread = 360,
                    Additive = true,
                    StartColour = (Token.Gold, Token.TextLight),
                }
            ),
        };
        m.upgradeNode = Kit.Plate("white_round", 3 * Reel.Cell, 3 * Reel.Cell)
            .Tinted(Token.Ink.WithAlpha(0.92f))
            .Holding(
                Kit.Part("rays_gold").Sized(420, 420).Faded(0.6f).Spinning(30),
                Kit.Loud("slots_star_up", Token.Title, 400).Golden().At(0, 150),
                Kit.Group([.. m.upgrades.Select(static one => one.Node)])
            )
            .Off();
        m.jackpot = new Node(
            "jackpot",
            Kit.Part("rays_gold").Sized(760, 760).Spinning(24),
            Kit.Loud("slots_jackpot", 84, 3 * Reel.Cell).Golden()
        ).Off();
        m.gemShower = new Node("gems").Add(
            new Particles(Kit.Atlas, ItemDrop.LookOf(Currency.Gems).picture)
            {
                Rate = 24,
                Life = (1.2f, 1.7f),
                StartSize = (36, 64),
                StartSpeed = (500, 1000),
                Spread = 80,
                Gravity = new(0, -1500),
                Spin = (-240, 240),
                FadeOut = 0.2f,
            }
        );
        m.gemShower.Stop();
        m.lever = new Node("arm", Kit.Icon(Kit.Atlas, "slots_lever", 250).Pivoted(0.5f, 0.08f));
        return new Node(
            "machine",
            Kit.Part("glow").Sized(900, 900).Tinted(Token.Gold).Faded(0.35f).At(0, 360),
            m.lever.At(Width / 2 + 22, 270),
            Kit.Touch(72, 260, pulled).Named("lever").At(Width / 2 + 32, 380),
            Kit.Plate("key_amber", 70, 90).At(Width / 2 + 8, 270),
            Kit.Plate("button_vermilion", Width, 640).At(0, 290),
            Kit.Plate("button_amber", 420, 124).At(0, 626),
            Kit.Plate("well", 376, 80).At(0, 630),
            Kit.Icon(Kit.Atlas, "gems_heap_small", 84).At(-136, 634),
            Kit.Icon(Kit.Atlas, "gems_heap_small", 84).At(136, 634),
            (m.gemsLabel = Kit.Loud("", Token.Show, 190).Golden()).Named("gems won").At(0, 632),
            Kit.Plate("button_amber", 3 * Reel.Cell + 26, 3 * Reel.Cell + 36).At(0, WindowY - 4),
            Kit.Part("white").Sized(3 * Reel.Cell + 2, 3 * Reel.Cell + 6).Tinted(Token.Ink).At(0, WindowY),
            Kit.Group([.. m.lights.Select(static light => light.Node)]),
            Kit.Group(
                    Kit.Group([.. m.reels.Select(static reel => reel.Node)]),
                    Kit.Group([.. m.lines.Concat(m.frames).Select(static mark => mark.Node)]),
                    m.upgradeNode,
                    m.jackpot,
                    m.sparks
                )
                .At(0, WindowY),
            m.gemShower.At(0, 640),
            Kit.Plate("well", 420, 52).At(0, 48).Holding(m.message = Kit.Loud("slots_invite", Token.Body, 396))
        ).Add(m);

        static Sprite Bulb(int side, int step) =>
            Kit.Part("white_circle")
                .Sized(18, 18)
                .At(side * (Width / 2 - 19), 96 + step * 52)
                .Holding(Kit.Part("glow_gold").Sized(56, 56).Faded(0.6f));
    }

    protected override void Start() => RenameGems(0);

    protected override void Update()
    {
        lightPhase += Time.Delta * lightSpeed * 4;
        for (var i = 0; i < lights.Length; i++)
            lights[i].Colour = Colour
                .Lerp(winColour ?? Token.Gold, Colour.White, 0.4f)
                .WithAlpha(0.65f + 0.35f * MathF.Sin(lightPhase - i * MathF.Tau / 5));
    }

    public void RefreshAllStars(int[] levels) => Array.ForEach(reels, reel => reel.ShowStars(levels));

    /// <summary>The player's tap, where the show waits for one.</summary>
    public void Continue() => isPressed = true;

    /// <param name="levels">The factions' stars after the spin.</param>
    /// <param name="pointsLanded">The points have flown to the track.</param>
    public IEnumerator Present(SlotsSpin spin, int[] levels, Action pointsLanded)
    {
        Pull(spin.Board);
        yield return Wait.Seconds(stopSeconds[^1] / Speed + 0.25f);
        lightSpeed = 1;
        if (spin.Board.Result == 0)
        {
            SoundManager.PlaySFX(SFX.TileMatch);
            Write("slots_no_match");
            yield break;
        }
        ShowMatches(spin.Board);
        var bell = SoundManager.Loop(SFX.SlotsDings, Node, 0.5f);
        yield return CountGems(spin.Gems).Wait();
        bell.Stop();
        bell.Destroy();
        yield return AwaitPress("slots_tap_claim");
        gemShower.Stop();
        jackpot.Active = false;
        ShowPointsCollection(spin);
        yield return Wait.Seconds(0.45f / Speed);
        pointsLanded();
        foreach (var mark in lines.Concat(frames))
            mark.Node.Active = false;
        if (spin.StarUpgrades.Count > 0)
        {
            ShowUpgrades(spin.StarUpgrades, levels);
            yield return Wait.Seconds(0.7f / Speed);
            yield return AwaitPress("slots_tap_continue");
            SoundManager.PlaySFX(SFX.SlotsAutoPlay);
            upgradeNode.Node.Active = false;
        }
        (winColour, lightSpeed) = (null, 1);
        Write("slots_invite");
    }

    void Pull(SlotsBoard board)
    {
        SoundManager.PlaySFX(SFX.SlotsPullSlot);
        lever.ScaleTo(new Vector2(1, -0.7f), 0.18f).Loop(2, yoyo: true);
        lightSpeed = 4;
        RenameGems(0);
        Write("slots_good_luck");
        foreach (var (i, reel) in reels.Index())
            reel.Spin(
                board.Tiles[(3 * i)..(3 * i + 3)],
                stopSeconds[i] / Speed,
                () => SoundManager.PlayPitchedSfx(SFX.SlotsRollStop, 0.9f + 0.1f * i, 0.85f)
            );
    }

    void ShowMatches(SlotsBoard board)
    {
        var hasLine = board.Triples.Count > 0;
        (winColour, lightSpeed) = (hasLine ? LineColour : PairColour, 3);
        SoundManager.PlaySFX(hasLine ? SFX.SlotsLineWin : SFX.SlotsAutoPlay);
        sparks.Emit(10 * board.Result);
        if (board.Result >= Jackpot)
        {
            SoundManager.PlaySFX(SFX.VictoryShimmer);
            gemShower.Play();
            gemShower.Emit(40);
            jackpot.Active = true;
            jackpot.ScaleTo(0.2f, 0.45f).From().Ease(Ease.OutBack);
        }
        Write(hasLine ? "slots_line" : "slots_pair");
        foreach (var (i, match) in board.Doubles.Concat(board.Triples).Index())
        {
            var colour = match.Length == 3 ? LineColour : PairColour;
            var (from, to) = (PlaceOf(match[0]), PlaceOf(match[^1]));
            var (middle, way) = ((from + to) / 2, to - from);
            lines[i]
                .Sized(way.Length(), 14)
                .Tinted(colour.WithAlpha(0.7f))
                .At(middle.X, middle.Y)
                .Turned(float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)))
                .Node.Active = true;
            foreach (var tile in match)
            {
                frames[tile].Tinted(colour).Node.Active = true;
                Core.PunchMe(frames[tile], 0.4f, 0.15f);
                Core.PunchMe(reels[tile / 3].TileAt(tile % 3), 0.5f, 0.3f);
            }
        }
    }

    Tween CountGems(int gems) =>
        Tweens
            .Value(gemsLabel, 0, gems, Math.Min(0.35f + gems * 0.03f, 2.2f) / Speed, shown => RenameGems((int)shown))
            .OnComplete(() =>
            {
                RenameGems(gems);
                Core.PunchMe(gemsLabel, 0.4f, 0.4f);
                SoundManager.PlaySFX(SFX.SlotsWinLoopEndSound);
            });

    void RenameGems(int amount)
    {
        if (amount > 0 && gemsLabel.Text != Kit.Amount(amount))
            SoundManager.TickTiny();
        gemsLabel.Text = Kit.Amount(amount);
    }

    void ShowPointsCollection(SlotsSpin spin)
    {
        SoundManager.PlaySFX(SFX.SlotsSmallWin);
        Fly(gemsLabel, Currency.Gems, spin.Gems);
        Fly(reels[1], LocalPrize.SlotsPoints, spin.Points);

        static void Fly(Component from, object kind, int amount)
        {
            FXManager.Instance?.ShowLootFX(from.Node.WorldPosition, amount, kind);
            FXManager.Instance?.ShowFlyingItemFX(from.Node.WorldPosition, FXManager.GetTarget(kind), amount, kind);
        }
    }

    void ShowUpgrades(List<int> factions, int[] levels)
    {
        SoundManager.PlaySFX(SFX.StarUpdate);
        upgradeNode.Node.Active = true;
        Core.PunchMeSoft(upgradeNode);
        sparks.Emit(40);
        foreach (var (i, upgrade) in upgrades.Index())
            if (upgrade.Node.Active = i < factions.Count)
            {
                upgrade.At((i - (factions.Count - 1) / 2f) * 140, 0).Scaled(0).Show(factions[i], levels[factions[i]]);
                upgrade.Node.ScaleTo(1, 0.3f).Delay(0.1f * i).Ease(Ease.OutBack);
            }
    }

    Wait AwaitPress(string hint)
    {
        isPressed = false;
        Write(hint);
        return Wait.Until(() => isPressed);
    }

    void Write(string key)
    {
        message.Text = LanguageManager.Get(key);
        Core.PunchMeSoft(message);
    }
}
