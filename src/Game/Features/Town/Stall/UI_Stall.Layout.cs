namespace Game.Stall;

public sealed partial class UI_Stall
{
    /// <summary>Heights above the pavement's back edge.</summary>
    internal const float PanelY = -196,
        SignY = 421;
    const float starWidth = 27;
    static readonly Colour checkColor = new(121 / 255f, 215 / 255f, 168 / 255f);

    Node view = null!,
        signs = null!,
        openNode = null!,
        lockNode = null!;
    internal Widget UINode = null!;
    internal UI_Stall_LevelUpWidget LevelUpWidget = null!;
    Label nameTag = null!,
        timeLabel = null!,
        lockText = null!;
    Badge levelBadge = null!;
    Sprite[] stars = [];
    Node starRow = null!;
    Sprite halo = null!,
        lockMark = null!,
        collectBubble = null!,
        bubbleCoin = null!,
        upgradeNoti = null!;
    ButtonHelper readyButton = null!,
        collectButton = null!,
        storeKey = null!;
    Bar progressBar = null!;

    /// <summary>One piece of the street, as wide as the screen. What stands on it follows when the player comes near.</summary>
    internal static UI_Stall Build(StallData data) =>
        new Node("ST_" + data.Name)
            .With(new TouchArea { Size = new(ScreenX.Width, 1100), Pivot = new(0.5f, 0.25f) })
            .Add(new UI_Stall { Data = data });

    void BuildView()
    {
        storeWidget = UI_Stall_HUD.Build(this);
        var touch = Kit.Touch(400, 520, OnStallClicked).Once().At(0, 230).Named("stall");
        var controls = new Node(
            "controls",
            signs = new Node("signs", SignBoard(), Lock(), Bubble()),
            Panel(),
            LevelUpWidget = UI_Stall_LevelUpWidget.Build(this)
        ).With(new Panel { Layer = Layers.Street + 1, Size = ScreenX.Size });
        view = new Node("view", storeWidget.Node, touch.Node, people, controls);
        Node.Add(view);
    }

    /// <summary>The name over the awning, with level and stars.</summary>
    Node SignBoard()
    {
        nameTag = Kit.Tag(LanguageManager.Get(Data.Name));
        var plate = nameTag.Node.Parent!;
        plate.Get<Sprite>()!.Sized(Math.Max(plate.Get<Sprite>()!.Width, 220), 66); // it is the signboard: none of the painted one shows
        levelBadge = Kit.Badge("", "teal").At(0, 52);
        levelBadge.Plate.Width = 78;
        stars = [.. Enumerable.Range(0, StallRules.LanternStars).Select(static _ => Kit.Icon(Kit.Atlas, "star_small", starWidth))];
        starRow = Kit.Group([.. stars.Select(static star => star.Node)]).Named("stars").At(0, -48);
        halo = Kit.Part("glow").Sized(250, 90).Faded(0.7f).Named("halo").At(0, -48);
        halo.Additive = true;
        halo.Node.Add(new AutoHueColorer());
        return plate.Add(levelBadge.Node, halo.Node, starRow).At(0, SignY);
    }

    Node Lock()
    {
        lockText = Kit.Tag("locked", 300);
        lockText.At(18, 1).Sized(236, 32);
        lockText.Overflow = Overflow.Shrink;
        lockMark = Kit.Icon(Kit.Atlas, "nope", 30).At(-122, 0);
        return lockNode = lockText.Node.Parent!.Add(lockMark.Node).At(0, 96).Named("lock");
    }

    /// <summary>The money that waits, over the roof: it can be seen from everywhere.</summary>
    Node Bubble()
    {
        collectBubble = Kit.Part("bubble").Named("money").Holding(bubbleCoin = Kit.Icon(Kit.Atlas, "gold_heap_medium", 84).At(0, 14));
        collectBubble.Node.Add(new Button(StoreClicked));
        return new Node("bubble", collectBubble.Node) { Position = new(-118, SignY + 104) }
            .Add(new Bob())
            .Node;
    }

    /// <summary>The bottom panel: the key to the stall's screen, and Open, Collect or the progress bar.</summary>
    Node Panel()
    {
        var plate = Kit.Plate("glass", 470, 92).Named("panel");
        storeKey = Kit.Key(Data.GetIconName(), OpenStorePopupUpgrade).Named("stall key").At(-186, 2);
        upgradeNoti = Kit.Icon(Kit.Atlas, "upgrade_arrow_yellow3", 34).At(28, 26).Off();
        storeKey.Face.Holding(upgradeNoti);
        readyButton = Kit.LineButton("stall_open", StoreClicked, Style.Primary, 356).Named("open stall").At(46, 2);
        collectButton = Kit.LineButton("stall_collect", StoreClicked, Style.Leaf, 356).Named("collect stall").At(46, 2);
        progressBar = Kit.Bar(356, Style.Amber).At(46, 0);
        timeLabel = progressBar.Text!;
        openNode = new Node("at work", progressBar.Node);
        plate.Holding(openNode, readyButton.Node, collectButton.Node, storeKey.Node);
        UINode = plate;
        return plate.At(0, PanelY).Node;
    }
}
