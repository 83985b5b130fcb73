/*
 * Lays out a column of lobby keys on a glass plate that grows downwards when opened and shrinks
 * when closed. OnArrow and Close flip IsOn, then call Arrange for the layout and UpdateMyNoti for
 * the badges; both read IsOn, so it has to change first. Update watches for taps outside the open
 * tray, and the HUD drives visibility through ShowMe and OnLobby, which also close the tray when
 * it goes away.
 */
using Game.Progression;

namespace Game.Lobby;

/// <summary>
/// A tray of lobby entries at a side of the street. Closed it shows its first two entries and whether any of the others wants the player;
/// it opens by its arrow and closes by a tap elsewhere.
/// </summary>
public sealed class UI_SideHUD : Component
{
    const int AlwaysShown = 2;
    /// <summary>
    /// Two shown entries make a plate of 46 + 110 + 66 = 222, and five make 46 + 440 + 66 = 552.
    /// </summary>
    const float Pitch = 110,
        Above = 46,
        Below = 66;

    readonly List<Entry> entries = [];
    Widget fader = null!;
    Sprite bg = null!;
    ButtonHelper arrow = null!;
    Badge mynoti = null!;
    /// <summary>
    /// The sign of the tray's x, -1 on the left and 1 on the right, so that ShowMe slides it on the
    /// side it belongs to.
    /// </summary>
    float outward;

    /// <summary>A key of the tray, and whether it wants the player.</summary>
    public sealed record Entry(string Name, ButtonHelper Key, LobbyDoor Door)
    {
        public Sprite Padlock { get; } = Kit.Icon(Kit.Atlas, "padlock_gold", 32).Named("lock").At(28, 26).Off();
    }

    public bool IsOn { get; private set; }

    internal static UI_SideHUD Build(string side, float x, IReadOnlyList<Entry> entries)
    {
        var tray = new UI_SideHUD { outward = Math.Sign(x) };
        tray.entries.AddRange(entries);
        tray.bg = Kit.Plate("glass", 98, 100).Pivoted(0.5f, 1).At(0, Above);
        tray.bg.Node.Add(new TouchArea { Size = new(98, 100), Pivot = new(0.5f, 1) });
        tray.arrow = Kit.Key("angle_down", tray.OnArrow, size: 48).Named("more");
        tray.mynoti = Kit.Badge().At(24, 18).Off();
        tray.arrow.Face.Holding(tray.mynoti);
        var root = new Node(side + " tray", tray.bg, tray.arrow);
        foreach (var entry in entries)
        {
            // The text is centred on the key, so its width is twice the distance from the key to
            // the nearer screen edge, less 14.
            if (entry.Key.Text is { } name)
                name.Size = name.Size with { X = ScreenX.Width - 2 * Math.Abs(x) - 14 }; // up to the screen's edge, with the outline
            entry.Key.Face.Holding(entry.Padlock);
            root.Add(entry.Key.Named(entry.Name).Node);
        }
        return root.At(x, -190).With(tray.fader = new Widget()).Add(tray);
    }

    protected override void Awake()
    {
        Arrange(0);
        Listen(UI_Hub.Toggled, on => arrow.Node.Active = !on); // it would lie on the hub's frame
    }

    // ---------- open and closed ----------

    void OnArrow()
    {
        if (StateManager.ScreenState != ScreenState.MainLobby)
            return;
        if (IsOn)
        {
            Close();
            return;
        }
        SoundManager.Tick();
        SoundManager.FastShoosh(false);
        IsOn = true;
        Arrange(0.16f);
        UpdateMyNoti();
    }

    /// <summary>
    /// Does nothing on a closed tray, so callers need not check and no sound is played twice.
    /// </summary>
    public void Close()
    {
        if (!IsOn)
            return;
        SoundManager.PlaySFX(SFX.SlideSoftReverse);
        IsOn = false;
        Arrange(0.12f);
        UpdateMyNoti();
    }

    /// <summary>
    /// Places the keys and moves to the state given by IsOn. Zero seconds sets it at once, as Awake
    /// needs; otherwise it is animated in real time.
    /// </summary>
    void Arrange(float seconds)
    {
        var shown = IsOn ? entries.Count : Math.Min(AlwaysShown, entries.Count);
        var height = Above + (shown - 1) * Pitch + Below;
        for (var i = 0; i < entries.Count; i++)
        {
            var key = entries[i].Key;
            key.Node.Position = new(0, -i * Pitch);
            var widget = key.Get<Widget>()!;
            // A fade still running from a quick open and close would fight the new one over the
            // same alpha.
            Tweens.Kill(widget);
            // Entries appear one after another, the third after 0.05 seconds, but they fade out
            // together.
            if (seconds > 0)
                widget.AlphaTo(i < shown ? 1 : 0, seconds).Delay(i < shown ? i * 0.025f : 0).RealTime();
            else
                widget.Alpha = i < shown ? 1 : 0;
            // Holds only for entries that opening reveals; closed, shown is at most AlwaysShown.
            if (i >= AlwaysShown && i < shown)
                Core.PunchMe(key.Face, 0.3f, 0.15f);
        }
        arrow.Icon!.Name = IsOn ? "angle_up" : "angle_down";
        Tweens.Kill(this);
        Tweens.Kill(arrow.Node);
        // Starting from the present height lets an interrupted stretch turn round without a jump.
        var from = bg.Height;
        if (seconds > 0)
            Tweens.Value(this, from, height, seconds, Stretch).Ease(Ease.OutQuint).RealTime();
        else
            Stretch(height);
    }

    void Stretch(float height)
    {
        bg.Height = height;
        // The plate hangs from Above, so its lower edge is at Above - height and the arrow 30
        // below it: 46 - 222 - 30 = -206 with two entries.
        arrow.Node.Y = Above - height - 30;
    }

    protected override void Update()
    {
        if (!IsOn || !PressUtil.GetPressUp() || StateManager.ScreenState != ScreenState.MainLobby)
            return;
        // The arrow is left out because it closes the tray itself. If this closed it too, OnArrow
        // could find it closed and open it again.
        if (!bg.Contains(PressUtil.PressPosition) && !arrow.Face.Contains(PressUtil.PressPosition))
            Close();
    }

    // ---------- for the HUD ----------

    public void ShowMe(bool on)
    {
        Core.SetFaderOn(fader, on);
        if (!on)
            Close();
        else
            Core.SlideMeX(Node, outward * 150, 0.2f);
    }

    public void OnLobby(bool on)
    {
        if (!on)
            Close();
        Core.SetFaderOn(fader, on && UI_HUD.AreSidesOpen);
        if (on)
            UpdateMyNoti();
    }

    /// <summary>Asks every entry. The tray's own badge speaks for those that cannot be seen.</summary>
    public void UpdateMyNoti(bool? on = null)
    {
        var any = false;
        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            var locked = XpUnlocksManager.IsLocked(entry.Door.Lock);
            var wants = !locked && Notices.IsOn(entry.Door.Spot);
            entry.Key.Note(wants ? "!" : "");
            entry.Key.Say(entry.Door.Text);
            entry.Key.Icon!.Name = entry.Door.CurrentIcon;
            entry.Padlock.Node.Active = locked;
            // Only the entries hidden by a closed tray count here; the first two show their own
            // badges.
            if (i >= AlwaysShown)
                any |= wants;
        }
        // A given value replaces the result for the hidden entries, but an open tray shows no
        // badge of its own either way.
        mynoti.Show(!IsOn && (on ?? any) ? "!" : "");
    }
}
