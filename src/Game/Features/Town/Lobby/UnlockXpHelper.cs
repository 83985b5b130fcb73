using Game.Progression;
using static Rules.XpUnlockRules;

namespace Game.Lobby;

/// <summary>
/// A tile of the lobby that leads to a feature. It is locked until the account level or something else opens it, blinks once when
/// it has opened, and then shows whether its feature wants the player.
/// </summary>
public abstract class UnlockXpHelper : Component
{
    bool isXpUnlocking;

    /// <summary>What it leads to: a hub tile, a way of fighting or a place of the navigation bar.</summary>
    public object? unlockType;

    public ButtonHelper button = null!;
    public Sprite padlock = null!;
    public Badge noti = null!;

    /// <summary>None on the navigation bar.</summary>
    public DoorCard? card;

    /// <summary>None for the keys that only open a panel of the lobby.</summary>
    public LobbyDoor? door;

    public XpUnlockType XpUnlockType => door?.Lock ?? XpUnlockType.None;

    public bool IsXpLocked =>
        unlockType switch
        {
            UI_Hub.HubTypes.Mutagens => !Statistics.Progress.HardMode.IsHardModeUnlocked || !Inventory.HasGm,
            UI_NaviController.NaviType.Battle or UI_NaviController.NaviType.Fighters => Inventory.HeroCount == 0,
            _ => XpUnlocksManager.IsLocked(XpUnlockType),
        };

    public int XpLockLevel => XpUnlocksManager.GetUnlocksAtLevel(XpUnlockType);

    /// <summary>The level is reached, and the opening was not celebrated yet.</summary>
    public bool IsReadyToXpUnlock => XpUnlocksManager.IsReadyToUnlock(XpUnlockType);

    /// <summary>Its feature wants the player.</summary>
    protected virtual bool WantsPlayer => door is not null && Notices.IsOn(door.Spot);

    const string CountBadge = "badge_teal";
    static readonly Colour lockedColor = new(0.56f, 0.54f, 0.68f);

    /// <summary>The tile is unlocked and shows a badge that is more than a count.</summary>
    public bool IsNotiOn => !IsXpLocked && noti.Node.Active && noti.Plate.Name != CountBadge;

    /// <param name="force">Shown or hidden, whatever the feature says.</param>
    public void RefreshNoti(bool? force = null)
    {
        var (locked, ready) = (IsXpLocked, IsReadyToXpUnlock);
        padlock.Node.Active = locked;
        if (card is null)
            button.Icon!.Colour = button.Text!.Colour = locked ? lockedColor : Colour.White;
        if (ready != isXpUnlocking)
            PrepareToUnlock(ready);
        if (ready)
            return;
        var isOn = !locked && (force ?? WantsPlayer);
        var picture = isOn ? door?.BadgePicture : null;
        var count = isOn || locked ? 0 : door?.Count ?? 0;
        noti.Plate.Name = picture ?? (count > 0 ? CountBadge : "badge_red");
        noti.Text.Node.Active = picture is null;
        if (isOn)
            noti.Show("!");
        else
            noti.Show(count);
    }

    /// <summary>Blinks until the first tap, which celebrates it.</summary>
    public void PrepareToUnlock(bool on)
    {
        isXpUnlocking = on;
        padlock.Node.Active = false;
        noti.Plate.Name = on ? "badge_blue" : "badge_red";
        noti.Text.Node.Active = true;
        noti.Show(on ? "!" : "");
        foreach (var part in (ReadOnlySpan<Widget?>)[noti.Plate, button.Icon])
            if (on)
                Core.BlinkMe(part, 0.4f, 1.8f);
            else
                Core.ResetMeWhite(part);
    }

    /// <summary>Checks the lock and announces a new unlock. False: it is locked, and the player has been told why.</summary>
    protected bool TryEnter()
    {
        if (IsXpLocked)
        {
            ShowLocked();
            return false;
        }
        if (!IsReadyToXpUnlock)
            return true;
        XpUnlocksManager.LaunchUnlockPopup(XpUnlockType);
        RefreshNoti();
        return true;
    }

    protected virtual void ShowLocked()
    {
        MivvoHelper.ShowUnlocksAtWarning(XpLockLevel);
        SoundManager.Deny();
    }
}
