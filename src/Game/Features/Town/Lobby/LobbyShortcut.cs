namespace Game.Lobby;

/// <summary>A sign in the lobby's sky that leads to an offer while it lasts: one class in that feature's folder, found by reflection.</summary>
/// <param name="order">The lowest comes first.</param>
public abstract class LobbyShortcut(int order)
{
    static readonly Lazy<LobbyShortcut[]> all = new(() =>
        [.. Announced.OneOfEach<LobbyShortcut>().OrderBy(static shortcut => shortcut.Order)]
    );

    int Order => order;

    public abstract bool IsOn { get; }

    /// <summary>A picture of the interface.</summary>
    public abstract string Icon { get; }

    /// <summary>Stands there in place of the picture.</summary>
    public virtual HeroName Hero => HeroName.None;

    /// <summary>The key of a word or two below it.</summary>
    public abstract string Text { get; }
    public abstract DateTime Ends { get; }

    /// <summary>The right side holds the one large sale, the left side all other offers.</summary>
    public virtual bool IsOnTheRight => false;

    /// <summary>It is shown only while no earlier one of its side is, so that the sky does not fill with signs.</summary>
    public virtual bool GivesWay => true;

    public virtual bool WantsPlayer => false;

    public abstract void Open();

    internal static List<LobbyShortcut> Shown(bool right)
    {
        List<LobbyShortcut> shown = [];
        foreach (var shortcut in all.Value)
            if (
                shortcut.IsOnTheRight == right
                && (shown.Count == 0 || !shortcut.GivesWay)
                && shortcut.IsOn
                && shortcut.Ends > CloudStats.MivvoNow
            )
                shown.Add(shortcut);
        return shown;
    }
}

/// <summary>The shortcuts of one side. It looks once a second, since offers begin and end by the clock.</summary>
sealed class ShortcutColumn : Component
{
    const int Places = 2;

    OfferSign[] signs = [];
    List<LobbyShortcut> shown = [];
    bool isRight;
    double next;

    public static Node Build(bool right)
    {
        var own = new ShortcutColumn { isRight = right };
        own.signs = [.. Enumerable.Range(0, Places).Select(i => Kit.OfferSign(() => own.Open(i)).At(0, -i * 168).Off())];
        return new Node(right ? "sale" : "offers", [.. own.signs.Select(static sign => sign.Node)]).With(own).At(right ? 184 : -184, -196);
    }

    protected override void Awake()
    {
        Listen(Events.UI_On_Lobby, _ => next = 0);
        Listen(Events.On_PurchaseMade, _ => next = 0);
    }

    protected override void Update()
    {
        if (Time.RealNow < next || StateManager.ScreenState != ScreenState.MainLobby || !GeneralManager.IsGucci)
            return;
        next = Time.RealNow + 1;
        shown = LobbyShortcut.Shown(isRight);
        for (var i = 0; i < Places; i++)
            if (i < shown.Count)
                signs[i]
                    .Named(shown[i].GetType().Name)
                    .Show(shown[i].Icon, shown[i].Text, OfferSign.TimeLeft(shown[i].Ends), shown[i].WantsPlayer, shown[i].Hero);
            else
                signs[i].Off();
    }

    void Open(int place)
    {
        next = 0;
        if (
            StateManager.ScreenState == ScreenState.MainLobby
            && place < shown.Count
            && shown[place].IsOn
            && !MivvoHelper.CheckForDailyReset()
        )
            shown[place].Open();
    }
}
