/*
 * Draws one campaign island and keeps it in step with the player's progress. The constructor reads
 * the named marks of the island's picture and lays out steps, chapter stops, master, lantern and
 * avatar around them; Start then shows the master and calls Refresh. Refresh derives the state of
 * the island from Statistics.Progress, updates the stops, and hands the count from StepsWalked to
 * Light, or to Walk when the count has grown since the last time. The field lit remembers that
 * count between calls. MapStop draws a single chapter's sign and tells Light whether its boss is
 * the next one.
 */
using Game.Battle;

namespace Game.Progression;

/// <summary>
/// A stage of the campaign: an island with a way from the shore up to its master. The way glows as far as the player has come, and their
/// avatar marks the place. Where all of this lies, the island's picture says.
/// </summary>
public sealed class UI_ZonePopup_Island : Component
{
    const int Chapters = LevelManager.STAGE_SIZE;

    /// <summary>A higher master is shown smaller, so that it stays below the title.</summary>
    const float MostHeight = 62;

    readonly Sprite[] steps;
    /// <summary>
    /// One stop for each chapter of this island, in campaign order; Refresh hides them while hard
    /// mode is fought here and after it is cleared.
    /// </summary>
    readonly MapStop[] stops = new MapStop[Chapters];
    /// <summary>
    /// Positions of the steps, from the shore upwards and measured from the middle of the island.
    /// It has the same length and order as steps, and is empty when the picture has no step marks.
    /// </summary>
    readonly Vector2[] places;
    readonly int index;
    readonly Sprite islandSprite;
    readonly Node lockedNode,
        completedNodeHm;
    readonly UI_EnemyWidget boss;
    readonly UI_AvatarWidget player = Kit.Avatar(ground: "purple");
    readonly Node here;
    readonly Sprite lantern = Kit.Part("lantern_lit").Scaled(1.8f);

    /// <summary>Steps that glow.</summary>
    int lit = -1;

    /// <summary>The master wears hard mode's cloak.</summary>
    bool isCloaked;

    static int CurrentStage => Statistics.Progress.Campaign.CampaignStage;
    bool IsHere => index == CurrentStage && !Statistics.Progress.Campaign.IsCampaignBeat;

    /// <summary>Hard mode is being fought here: the master is back, and the way is walked once more.</summary>
    bool IsHard => index == Statistics.Progress.HardMode.HardModeStage && !Statistics.Progress.HardMode.IsHardModeFinished;
    /// <summary>
    /// True for the stages before the present hard mode stage, and for that stage itself once hard
    /// mode is finished.
    /// </summary>
    bool IsHardCleared => index <= Statistics.Progress.HardMode.HardModeStage && !IsHard;
    string PictureName => $"map_{index:00}" + (IsHard || IsHardCleared ? "_hard" : "");
    bool IsLocked => index > CurrentStage;

    internal UI_ZonePopup_Island(UI_ZonePopup map, int index)
    {
        this.index = index;
        islandSprite = Kit.Part(PictureName);
        var picture = Pictures.Find(Kit.Atlas, islandSprite.Name);
        // Turns a mark into an offset from the island's middle. A missing picture or mark falls
        // back to half the size, which gives zero, so the part lands in the middle instead of
        // failing.
        Vector2 Find(string mark) => (picture?.Mark(mark)?.At ?? islandSprite.Size / 2) - islandSprite.Size / 2;
        places =
        [
            .. Enumerable
                .Range(0, picture?.Marks.Count(static mark => mark.Name.StartsWith("step", StringComparison.Ordinal)) ?? 0)
                .Select(i => Find($"step {i}")),
        ];

        var way = new Node("way");
        steps = Array.ConvertAll(places, place => Kit.Part("map_step").At(place.X, place.Y).Off());
        for (var i = 0; i < steps.Length; i++)
        {
            // Each step is turned along the line from the step before it to the step after it. The
            // ends use themselves in place of the missing neighbour. A difference of (10, 10)
            // gives 45 degrees; a lone step gives (0, 0), which Atan2 turns into 0.
            var along = places[Math.Min(i + 1, places.Length - 1)] - places[Math.Max(i - 1, 0)];
            steps[i].Node.Rotation = MathF.Atan2(along.Y, along.X) * 180 / MathF.PI;
            way.Add(steps[i].Node);
        }
        var signs = new Node("stops");
        for (var chapter = 0; chapter < Chapters; chapter++)
        {
            // Stops count chapters across the whole campaign, so the first stop of island 2 is
            // chapter 2 * Chapters.
            stops[chapter] = new MapStop(index * Chapters + chapter);
            stops[chapter].Node.Position = Find($"stop {chapter}");
            signs.Add(stops[chapter].Node);
        }

        var seat = Find("boss");
        boss = UI_EnemyWidget.Build(3).At(seat.X, seat.Y);
        boss.HeroTypeSprite.Node.Active = boss.LevelLabel.Node.Active = false;
        lantern.At(seat.X, seat.Y + 46).Holding(Kit.Part("glow_gold").Sized(260, 260).InFront(-1));
        here = new Node("here", Kit.Part("white_ring").Sized(52, 40).Tinted(Token.Gold).Node, player.Scaled(0.8f).Node);
        new Node(
            "island",
            islandSprite.Node,
            way,
            lantern.Node,
            boss.Node,
            signs,
            here,
            completedNodeHm = Kit.Plate("tag", 400, 72)
                .Named("hard cleared")
                .Holding(Kit.Icon(Kit.Atlas, "check", 56).At(-156, 2), Kit.Loud("hardmode_cleared", Token.Heading, 290).Golden().At(26, 0))
                .Node.At(0, seat.Y - 70),
            lockedNode = Kit.Icon(Kit.Atlas, "padlock_gold", 110).Node
        )
            .With(new TouchArea { Size = islandSprite.Size }, new Button(() => map.OnIslandClicked(index)))
            .Add(this);
    }

    protected override void Start()
    {
        // The last chapter of this island holds its master. The master must be shown before the
        // scaling below, which looks up the picture by the name of the enemy's sprite. A figure
        // reaching 124 is scaled by 62 / 124 = 0.5, while one reaching 50 keeps its size because
        // of the limit of 1.
        boss.ShowEnemy(LevelManager.GetCampaignData(LevelDB.GetBossLevel((index + 1) * Chapters - 1)).Boss);
        if (Pictures.Find(boss.EnemySprite.Atlas, boss.EnemySprite.Name) is { } figure)
            boss.Scaled(Math.Min(1, MostHeight / (figure.Offset.Y + figure.Drawn.Y)));
        player.RefreshMe(Statistics.AvatarIndex);
        Account.UI_SettingsPopup.RefreshAvatarFrame(player);
        Refresh();
    }

    /// <summary>
    /// Can be called again whenever progress changes. The stops are refreshed before the steps,
    /// because Light asks them through IsNext which boss comes next.
    /// </summary>
    public void Refresh()
    {
        lockedNode.Active = IsLocked;
        completedNodeHm.Active = IsHardCleared;
        islandSprite.Name = PictureName;
        islandSprite.Colour = boss.EnemySprite.Colour = IsLocked ? Token.Locked : Colour.White;
        // Whoever beats the master hangs a lantern in its place.
        Core.SetActive(boss, IsHere || IsLocked || IsHard);
        // The exact opposite of the condition for the boss, so one of the two stands in the seat,
        // never both.
        Core.SetActive(lantern, !IsHere && !IsLocked && !IsHard);
        // The effect is started only on the change into hard mode; isCloaked keeps later refreshes
        // from starting it again.
        if (IsHard && !isCloaked)
            boss.ShowHardModeBossFX(isBoss: true);
        isCloaked = IsHard;
        foreach (var stop in stops)
        {
            stop.Node.Active = !IsHard && !IsHardCleared; // hard mode has no chapters
            stop.Refresh();
        }
        // On the first refresh lit is still -1, so the way is lit at once. Later a larger count is
        // walked step by step, and an equal or smaller one is set directly.
        var reached = StepsWalked;
        if (lit >= 0 && reached > lit)
            StartRoutine(Walk(reached));
        else
            Light(reached);
    }

    /// <summary>The share of the way that lies behind the player, in steps.</summary>
    int StepsWalked
    {
        get
        {
            if (IsHard)
                return (int)(steps.Length * Math.Min(1, Statistics.Progress.HardMode.GetHardChapterCompletion(index)));
            // An island that is not the present one is either still locked, with no step lit, or
            // passed, with all of them lit. The last island also counts as passed once the
            // campaign is beaten.
            if (!IsHere)
                return IsLocked ? 0 : steps.Length;
            var level = LevelManager.GetCampaignData();
            var inChapter = steps.Length / Chapters;
            // Whole chapters first, then the part of the present one. With 6 steps to a chapter,
            // chapter 2 of the island and level 5 of 10 give 2 * 6 + 5 * 6 / 10 = 15. Multiplying
            // before the division matters, since 5 / 10 alone would be 0 in whole numbers.
            return level.ChapterIndex % Chapters * inChapter + level.LevelIndex * inChapter / level.ChapterSize;
        }
    }

    /// <summary>
    /// Lights the first count steps and puts the avatar on the next one, which is still dark. When
    /// all 20 of 20 are lit, the index is held at 19, the last place.
    /// </summary>
    void Light(int count)
    {
        lit = count;
        for (var i = 0; i < steps.Length; i++)
            Core.SetActive(steps[i], i < count);
        here.Active = IsHere || IsHard;
        if (places.Length > 0)
            here.Position = places[Math.Clamp(count, 0, places.Length - 1)];
        // At the end of the present chapter the avatar stands above the face of its boss.
        var isAtBoss = Array.Exists(stops, stop => stop.IsNext && Vector2.Distance(stop.Node.Position, here.Position) < 40);
        player.At(0, isAtBoss ? 100 : 62);
    }

    /// <summary>Moves the avatar along the path and lights each step.</summary>
    IEnumerator Walk(int to)
    {
        while (lit < to)
        {
            // Taken before Light, which raises lit and thereby also brings the loop to its end.
            var step = steps[lit];
            Light(lit + 1);
            step.Node.PunchScale(new Vector2(0.5f), 0.25f, 4, 0.5f);
            Core.GlowMe(step, 0.4f);
            SoundManager.TickTiny();
            player.Node.PunchMove(new Vector2(0, 14), 0.12f, 2, 0.2f);
            yield return MivvoHelper.MivvoWait(0.12f);
        }
    }
}

/// <summary>The end of a chapter on the way.</summary>
sealed class MapStop
{
    readonly int chapter;
    readonly Sprite sign = Kit.Part("node_locked");
    readonly Label number;
    readonly Sprite face = Kit.Part("white").At(0, 12),
        padlock = Kit.Icon(Kit.Atlas, "padlock", 32).At(0, 6);

    public MapStop(int chapter)
    {
        this.chapter = chapter;
        number = Kit.Loud((chapter + 1).ToString(), Token.Heading).At(0, 6);
        sign.Named("stop").Holding(number, face, padlock);
    }

    public Node Node => sign.Node;
    /// <summary>
    /// The face stays switched on even when the whole stop is hidden, so both must be checked.
    /// </summary>
    public bool IsNext => Node.Active && face.Node.Active;

    public void Refresh()
    {
        var now = Statistics.Progress.Campaign.ChapterIndexScore;
        sign.Show(
            Kit.Atlas,
            chapter < now ? "node_beaten"
                : chapter == now ? "node_boss"
                : "node_locked"
        );
        number.Node.Active = chapter < now;
        face.Node.Active = chapter == now;
        padlock.Node.Active = chapter > now;
        // Only the present chapter looks up its boss. If there is none, the face keeps the picture
        // it had.
        if (chapter == now && LevelManager.GetCampaignData(LevelDB.GetBossLevel(chapter)).Boss is { } boss)
            face.Show("Cards", "portrait_mini_" + boss.Prefix, 78);
    }
}
