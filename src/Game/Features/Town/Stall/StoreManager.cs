using Game.Lobby;

namespace Game.Stall;

/// <summary>The street of weapon stalls behind the lobby: one stall in the middle, the others to both sides. It keeps the player's stalls.</summary>
public sealed partial class StoreManager : Component
{
    /// <summary>The street between two stalls, beyond the edges of the screen.</summary>
    public const int DividerGap = 90;

    static Ref<StoreManager> instance;
    static Ref<UI_Stall> selected;
    static int autoscroll;

    public static StoreManager? Instance => instance.Value;

    /// <summary>The player's stalls in the order of the street, made at the login. The last one may still be locked.</summary>
    public static SortedList<WeaponType, StallData> StoresData { get; } = [];

    /// <summary>Their places on the street, while there is one.</summary>
    public static List<UI_Stall> Stores { get; } = [];

    /// <summary>The stall in the middle.</summary>
    public static UI_Stall? SelectedStore => selected.Value ?? (autoscroll < Stores.Count ? Stores[autoscroll] : null);

    [Reset]
    public static void Clear()
    {
        (selected, autoscroll) = (default, 0);
        Stores.Clear();
        StoresData.Clear();
    }

    protected override void Awake()
    {
        instance = this;
        Stores.Clear();
        selected = default;
        Listen(Events.UI_On_Lobby, OnMainLobby);
        // The street shows below the stall's own screen, where the dots would lie among its buttons.
        Listen(Events.UI_On_Stall, (bool on) => trayDots.Node.Active = !on);
        Listen(Events.On_Ticket_Spent, RefreshShortcuts);
    }

    // ---------- the stalls ----------

    protected override void Start()
    {
        CreateStores();
        autoscroll = GetAutoScrollIndex();
        (storeCenterer.Moved, storeCenterer.Centred) = (Slide, OnStoreCentered);
        SelectStore(autoscroll, atOnce: true);
    }

    /// <summary>Gives each stall its place. Called again it adds what has come since.</summary>
    void CreateStores()
    {
        foreach (var data in StoresData.Values.Skip(Stores.Count))
        {
            var stall = UI_Stall.Build(data).At(Stores.Count * (ScreenX.Width + DividerGap), 0);
            Stores.Add(stall);
            stalls.Add(stall);
        }
        trayDots.CreateDotTray(Stores.Count);
    }

    void Slide()
    {
        for (var i = 0; i < Stores.Count; i++)
            Stores[i].Slide(Stores[i].Node.X - storeCenterer.Offset);
        sky.Slide(storeCenterer.Offset / (StallRules.Stalls * (ScreenX.Width + DividerGap)));
    }

    /// <summary>Where the player is wanted: a stall to open for the first time, one to raise, or the present stage.</summary>
    static int GetAutoScrollIndex()
    {
        if (Stores.FindIndex(static stall => stall.Data.IsReadyToUnlock) is >= 0 and var opening)
            return opening;
        if (Stores.FindIndex(static stall => stall.Data.IsLevelUpNotifiable) is >= 0 and var rising)
            return rising;
        return Math.Max(Stores.Count - 2, 0) / StallRules.StallsPerStage * StallRules.StallsPerStage;
    }

    public void SelectStore(int index) => SelectStore(index, false);

    void SelectStore(int index, bool atOnce)
    {
        if (index < 0 || index >= Stores.Count)
            return;
        storeCenterer.Centre(Stores[index].Node, atOnce);
        if (atOnce)
            Slide();
    }

    /// <summary>A quest leads to the screen of the stall in view, and a locked one has none.</summary>
    internal void LeaveLockedStall()
    {
        if (IsRaining)
            SelectStore(GetLastStallUnlockedIndex(), atOnce: true);
    }

    void OnStoreCentered(Node page)
    {
        if (page.Get<UI_Stall>() is not { } stall)
            return;
        var isNew = selected.Value is { } before && before != stall;
        selected = stall;
        if (isNew)
            SoundManager.PlayPitchedSfx(SFX.Slide, -1, 0.2f);
        trayDots.SelectDot(stall.Data.TypeIndex);
        ShowWeather();
        RefreshPizzaHUD();
        RefreshShortcuts();
        stall.UpdateStatus();
    }

    /// <summary>A chapter is beaten: its stall waits to be opened, and the next one can be seen.</summary>
    public void UnlockNewStall()
    {
        CreateStores();
        autoscroll = GetAutoScrollIndex();
        SelectStore(autoscroll);
    }

    void OnMainLobby(bool on)
    {
        PlayFabManager.CheckForStallAction();
        ShowWeather();
        if (!on)
            return;
        if (Stores.Count < StoresData.Count || IsAnyUnlocking)
            UnlockNewStall();
        SelectedStore?.PlayEntrance();
        RefreshAllStatus();
        RefreshShortcuts();
    }

    public void RefreshAllStatus()
    {
        foreach (var stall in Stores)
            stall.UpdateStatus();
    }

    /// <summary>The round signs at both sides point to the stalls that want something.</summary>
    public void RefreshShortcuts()
    {
        if (SelectedStore is not { } stall)
            return;
        foreach (var shortcut in shortcuts)
            shortcut.OnStallCentered(stall.Data);
    }

    /// <summary>The pizza counter shows only at an unlocked stall.</summary>
    public void RefreshPizzaHUD() => UI_HUD.Instance?.ToggleTickets(SelectedStore?.Data.IsUnlocked == true);

    /// <summary>While a stall opens or gains a star, nothing leads away from it.</summary>
    internal void HoldStreet(bool on) => signs.Active = storeCenterer.Draggable = !on;

    public bool IsAsleep { get; private set; }

    /// <summary>
    /// Switches off all that moves on the street, or on again. The street and its stalls stay active themselves: they must still hear
    /// of a won chapter and of the lobby's return.
    /// </summary>
    public void SetAsleep(bool asleep)
    {
        if (asleep == IsAsleep)
            return;
        IsAsleep = asleep;
        sky.Node.Active = air.Active = !asleep;
        foreach (var stall in Stores)
            stall.RefreshSleep();
    }

    // ---------- weather ----------

    public static bool IsRaining => SelectedStore?.Data.IsLocked == true;

    /// <summary>The sky of the stall in the middle.</summary>
    internal void ShowWeather()
    {
        if (SelectedStore is not { } stall)
            return;
        sky.Show(stall.Data.StageIndex, stall.Data.IsOpen);
        fireflies.Rate = stall.Data.IsLocked ? 0 : 1.6f;
        // The fairy shows only at a closed stall, in the lobby.
        fairy.Active = StateManager.ScreenState == ScreenState.MainLobby && stall.Data is { IsLocked: false, IsNight: true };
        ToggleRain(IsRaining && StateManager.ScreenState == ScreenState.MainLobby);
    }

    public void ToggleRain(bool state)
    {
        foreach (var drops in (ReadOnlySpan<Particles>)[rain, splashes])
            if (state)
                drops.Play();
            else
                drops.Stop();
    }

    /// <summary>A burst of particles at a world position.</summary>
    public void ShowPixelParticles(Vector2 position, Colour colour, int particles)
    {
        var splinters = Splinters(colour);
        var node = new Node("splinters").With(splinters);
        air.Add(node);
        node.WorldPosition = position;
        splinters.Emit(particles);
        Tweens.Pause(node, splinters.Life.most).OnComplete(node.Destroy);
    }

    // ---------- what others ask ----------

    public static bool IsAnyUnlocking => StoresData.Values.Any(static stall => stall.IsReadyToUnlock);
    public static bool IsAnyReady => StoresData.Values.Any(static stall => stall.IsReadyToCollect);
    public static bool IsLastStallUnlocked => StoresData.TryGetValue(StallData.LastShop, out var last) && last.IsUnlocked;

    public static int GetLastStallUnlockedIndex() => Math.Max(StoresData.Values.Count(static stall => stall.IsUnlocked) - 1, 0);

    /// <summary>All stars that were bought.</summary>
    public static int GetUpgradeCount() => StoresData.Values.Where(static stall => stall.IsUnlocked).Sum(static stall => stall.Stars - 1);

    /// <summary>The first stall of a stage has the stage's animal, and so has the last one that the player owns.</summary>
    internal static bool HasDog(StallData stall) =>
        stall.TypeIndex % StallRules.StallsPerStage == 0 || stall.TypeIndex == GetLastStallUnlockedIndex();

    /// <summary>How much gold a pack of the shop holds.</summary>
    public static int GetGoldPackage(bool isPremium) =>
        StallRules.GoldPackage(
            TuningDB.Table,
            StoresData.Values.Select(static stall => (stall.Stars, stall.Level)),
            UserData.GetTicketMax(),
            StallData.Bonus,
            isPremium
        );

    public static int GetOozePackage(int index) => Core.GetOozePackage(TuningDB.Table, Statistics.XpLevel, index);
}
