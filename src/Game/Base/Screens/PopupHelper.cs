namespace Game;

/// <summary>
/// The base of every screen: how it opens, shows its way back, answers the back key and closes. A screen fills itself in
/// <see cref="Setup"/> and says what it does on its way out in <see cref="BackClicked"/>.
/// </summary>
public class PopupHelper : Component, IBack, ITapShield
{
    /// <summary>The folder of a layout's path.</summary>
    public enum FolderTypes
    {
        Popups,
        Prefabs,
        UI,
        None,
    }

    /// <summary>Seconds that a new screen takes to fade in; after that its backdrop blocks taps.</summary>
    const float OpeningSeconds = 0.3f;

    /// <summary>Nobody can have seen a new screen so soon, and a call may have delayed it beyond the time of a double click.</summary>
    internal const float UnseenSeconds = 0.2f;

    /// <summary>Nobody has read a price so soon. Whoever taps fast from one thing to the next meant what lies behind.</summary>
    internal const float UnreadSeconds = 0.5f;

    /// <summary>A tap this soon was meant for what the screen has covered by itself.</summary>
    const float SurpriseSeconds = 0.8f;

    static Ref<Node> popupNest;
    double openedAt;
    bool? isBottomOn;

    /// <summary>The parent of all screens. The main screen sets it.</summary>
    public static Node? PopupNest
    {
        get => popupNest.Value;
        set => popupNest = value;
    }

    /// <summary>The back key closes this screen. Set in the layout.</summary>
    public bool _androidBackCloser = true;

    /// <summary>The container of the back button, if it slides in and out. Set in the layout.</summary>
    public Node? _bottomAnchor;
    public Node? _backButton => _bottomAnchor?.Find("back");

    /// <summary>What moves and fades when the screen comes: its panel, or the whole screen. Set in the layout.</summary>
    public Widget? fader;

    /// <summary>It is a window over another screen, not a whole one.</summary>
    public bool isWindow;

    public Action? QuitCallback;
    bool autoDestroy = true;
    Vector2 bottomPos,
        bottomPosOut;

    /// <summary>The screen is closing.</summary>
    public bool quitClicked { get; private set; }

    /// <summary>The back button is visible.</summary>
    public bool IsBottomOn => isBottomOn == true;

    /// <summary>The player has not asked for this screen. A tap that was meant for what it covers must not hit it.</summary>
    public bool OpensByItself { get; set; }

    /// <summary>A single tap on it pays.</summary>
    protected virtual bool AsksForPrice => false;

    /// <summary>While true, the screen takes no taps and cannot be left: during a request, or a show that must end first.</summary>
    public virtual bool IsBusy => false;

    /// <summary>While true, new prompts stay hidden, so that they do not interrupt a reveal.</summary>
    public virtual bool HoldsPrompts => false;

    bool ITapShield.ShieldsItself =>
        IsBusy
        || Time.RealNow
            < openedAt
                + (
                    OpensByItself ? SurpriseSeconds
                    : AsksForPrice ? UnreadSeconds
                    : UnseenSeconds
                );
    bool ITapShield.ShieldsWhatIsBehind => Time.RealNow < openedAt + OpeningSeconds;

    // ---------- opening ----------

    /// <summary>Opens a layout. Without a nest it becomes a screen above all others.</summary>
    public static Node? LoadPrefab(string name, Node? nest = null, FolderTypes folder = FolderTypes.Prefabs)
    {
        if ((nest ?? PopupNest) is not { } parent)
            return null;
        if (Layouts.Build($"{folder}/{name}") is not { } screen)
        {
            Core.LogError("There is no layout {0}/{1}.", folder, name);
            return null;
        }
        PutOnStage(screen, name, parent);
        return screen;
    }

    internal static void PutOnStage(Node screen, string name, Node parent)
    {
        if (parent == PopupNest)
        {
            screen.GetOrAdd<Panel>().Layer ??= NextLayer(parent);
            FXManager.Instance?.CoverWith(screen);
        }
        screen.Name = name;
        parent.Add(screen);
        SoundManager.Slide();
    }

#pragma warning disable RS0030 // the ways by name, which only scripts and tools take
    public static Node? LoadPopup(string popup, Node? nest = null) => LoadPrefab(popup, nest, FolderTypes.Popups);

    public static Node? LoadPopup(Popups popup, Node? nest = null) => LoadPopup(popup.ToString(), nest);

    public static Node? LoadUIAsset(string name, Node? nest = null) => LoadPrefab(name, nest, FolderTypes.UI);
#pragma warning restore RS0030

    static int NextLayer(Node nest)
    {
        var top = Layers.Screens - 1;
        foreach (var screen in nest.Children)
            if (screen.Get<Panel>()?.Layer is { } layer and < Layers.Hud)
                top = Math.Max(top, layer);
        return top + 1;
    }

    protected override void Awake()
    {
        if (_bottomAnchor is not null)
        {
            // It waits beyond the nearer edge of the screen.
            bottomPos = _bottomAnchor.Position;
            bottomPosOut = bottomPos + new Vector2(0, _bottomAnchor.Parent?.Get<Anchor>()?.Edge == Edge.Top ? 250 : -250);
            _bottomAnchor.Position = bottomPosOut;
        }
        openedAt = Time.RealNow;
    }

    protected override void Start()
    {
        Setup();
        PlayIntro();
    }

    /// <summary>Fills the screen. Runs once, before it is first seen, after its opener has told it what to show.</summary>
    protected virtual void Setup() { }

    /// <summary>Shows the screen, also again after another one lay over it.</summary>
    public virtual void PlayIntro()
    {
        IntroPopup(fader);
        if (_bottomAnchor is not null)
            Routines.Start(null, DelayedBottomAnchorReveal(0.1f)); // a routine of the screen's own would end if a battle switched the screen off meanwhile
    }

    public void IntroPopup(Widget? fader)
    {
        quitClicked = false;
        if ((fader ?? Get<Widget>()) is not { } widget)
            return;
        if (isWindow)
            Motion.Pop(widget);
        else
            Motion.Enter(widget);
    }

    public IEnumerator DelayedBottomAnchorReveal(float delay)
    {
        yield return MivvoHelper.MivvoWait(delay);
        if (!Destroyed)
            ToggleBottomAnchor(true);
    }

    public virtual void ToggleBottomAnchor(bool state)
    {
        if (_bottomAnchor is null || isBottomOn == state)
            return;
        isBottomOn = state;
        Tweens.Kill(_bottomAnchor);
        _bottomAnchor.MoveTo(state ? bottomPos : bottomPosOut, state ? 0.15f : 0.12f).Ease(state ? Ease.OutQuart : Ease.InQuart).RealTime();
    }

    bool isCovered;

    /// <summary>The screen is on top again, after another screen or a battle. Either may have changed what it shows.</summary>
    protected virtual void OnReturn() { }

    internal void Cover(bool covered)
    {
        var isBack = isCovered && !covered && !quitClicked;
        isCovered = covered;
        if (isBack)
            OnReturn();
    }

    // ---------- closing ----------

    /// <summary>Handles the back button. Screens with a state of their own go to another one here, with <see cref="LeaveTo"/>.</summary>
    public virtual void BackClicked()
    {
        SoundManager.Click(false);
        QuitPopup();
    }

    /// <summary>Goes to another state and closes. False: the game refuses to go there, and the screen stays.</summary>
    public bool LeaveTo(ScreenState state, object? pass = null)
    {
        if (quitClicked)
            return false;
        quitClicked = true; // the next screen may be of the same class
        if (!StateManager.GoTo(state, pass))
            return quitClicked = false;
        SoundManager.Click(false);
        QuitPopup();
        return true;
    }

    public virtual void QuitPopup()
    {
        quitClicked = true;
        QuitPopupInstantly();
    }

    public virtual void QuitPopupInstantly() => QuitPopupInstantly(autoDestroy);

    /// <param name="destroy">Otherwise it is only switched off.</param>
    public virtual void QuitPopupInstantly(bool destroy)
    {
        if (Destroyed)
            return;
        quitClicked = true;
        QuitCallback?.Invoke();
        if (destroy)
            Node.Destroy();
        else
            Node.Active = false;
    }

    /// <param name="destroySelf">The screen is destroyed after the callback.</param>
    public void RegisterQuitCallback(Action? callback, bool destroySelf)
    {
        QuitCallback = callback;
        autoDestroy = destroySelf;
    }

    /// <summary>Until then the back key is not heard.</summary>
    internal double SeenAt { get; private set; }

    /// <summary>It has opened in this frame.</summary>
    internal bool OpensNow => openedAt == Time.RealNow;

    /// <summary>One press has shown all that was hidden. The second half of a double press must not close it unseen.</summary>
    protected void HoldBackKey() => SeenAt = Time.RealNow + UnreadSeconds;

    /// <summary>The back key, while this is the topmost screen and not busy. It works only while the back button is visible.</summary>
    protected internal virtual void OnBackKey()
    {
        if (_androidBackCloser && (_bottomAnchor is null || IsBottomOn))
            BackClicked();
    }

    /// <summary>No other screen lies over this one.</summary>
    public bool IsOnTop
    {
        get
        {
            if (PopupNest is not { } nest)
                return true;
            for (var i = nest.Children.Count - 1; i >= 0; i--)
                if (nest.Children[i] is { Active: true } screen && screen.Get<PopupHelper>() is not null)
                    return Node.IsUnder(screen);
            return true;
        }
    }

    // ---------- helpers for screens ----------

    /// <summary>Makes any widget a button. Registering again replaces the action.</summary>
    /// <param name="autoButton">A tenth larger to the finger, and with an answer to the press.</param>
    public static void RegisterButton(Node? button, Action callback, bool autoButton = true)
    {
        if (button is null)
        {
            Core.LogWarning("There is no button to register.");
            return;
        }
        var touch = button.GetOrAdd<Button>();
        touch.Clicked = callback;
        if (!autoButton || touch is ButtonHelper)
            return;
        touch.Margin = (button.Get<Widget>()?.Size ?? default) * 0.05f;
        touch.Pressed = () => AnimateButtonClick(button);
    }

    public static void RegisterButton(Component? button, Action callback, bool autoButton = true) =>
        RegisterButton(button?.Node, callback, autoButton);

    public static void AnimateButtonClick(Node button)
    {
        foreach (var sprite in Core.FindAllComponents<Sprite>(button, 5))
        {
            Core.GlowMe(sprite, 0.2f, 6);
            Core.PunchMeRealSoft(sprite);
        }
    }

    /// <summary>Scrolls back to the start and stops.</summary>
    public static void ResetScrolling(Node? panel) => panel?.Get<ScrollView>()?.Reset();
}
