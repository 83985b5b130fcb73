/*
 * Builds the lobby's bottom bar of five places and turns taps on them into screen changes. A tap
 * reaches the button widget, which hands its type to OnBtClicked on the controller. Battle and Hub
 * act at once, while Events, Guild and Fighters must first pass the lock check inherited from
 * UnlockXpHelper and then wait briefly before their screen opens. The controller finds its widgets
 * through a dictionary, and a widget keeps a reference back to the controller for taps and for the
 * hint towards the hub.
 */
using Game.Account;

namespace Game.Lobby;

/// <summary>The bar at the bottom of the lobby.</summary>
public sealed class UI_NaviController : Component
{
    public enum NaviType
    {
        None,
        Battle,
        Fighters,
        Guild,
        Events,
        Hub,
    }

    const float Cell = ScreenX.Width / 5;

    /// <summary>
    /// Filled in Build, one widget for each place. None has no entry, so looking it up throws.
    /// </summary>
    readonly Dictionary<NaviType, UI_NaviButtonWidget> buttons = [];
    /// <summary>
    /// True while a tap waits in Go. Until it ends, further taps on the bar are dropped, Battle and
    /// Hub included.
    /// </summary>
    bool clicking;

    /// <summary>The battle button is at the right and highlighted.</summary>
    internal static UI_NaviController Build()
    {
        var bar = new UI_NaviController();
        var plate = Kit.Plate("nav_bar", ScreenX.Width, 134).Pivoted(0.5f, 0);
        plate.Node.Add(new TouchArea { Size = new(ScreenX.Width, 134), Pivot = new(0.5f, 0) });
        var root = new Node("navigation", plate).With(new Widget()).With(bar);
        (NaviType type, string icon, string text, LobbyDoor? door)[] places =
        [
            (NaviType.Hub, "nav_hub_icon", "menu_hub", null),
            Door(NaviType.Events, LobbyDoor.At(LobbySpot.Events)),
            Door(NaviType.Guild, LobbyDoor.At(LobbySpot.Guild)),
            Door(NaviType.Fighters, LobbyDoor.At(LobbySpot.Fighters)),
            (NaviType.Battle, "nav_battle_icon", "menu_fight", null),
        ];
        static (NaviType, string, string, LobbyDoor) Door(NaviType type, LobbyDoor door) => (type, door.Icon, door.Text, door);
        for (var i = 0; i < places.Length; i++)
        {
            var (type, icon, text, door) = places[i];
            var button = bar.buttons[type] = UI_NaviButtonWidget.Build(bar, type, icon, text);
            // Hub and Battle keep a null door, so their XpUnlockType is None and RefreshNoti finds
            // no count for them.
            button.door = door;
            // Indexes 0 to 4 give offsets of -2 to 2 cells, which puts Hub at the left end, Guild
            // in the middle and Battle at the right end.
            root.Add(button.Node.At((i - 2) * Cell, 67));
            // A seam stands half a cell left of its button, at -1.5, -0.5 and 0.5 cells. The edge
            // before Battle gets none, since that button has its own plate.
            if (i is > 0 and < 4)
                root.Add(Kit.Part("nav_seam").At((i - 2.5f) * Cell, 60));
        }
        return bar;
    }

    // ---------- for the lobby and the first steps ----------

    public Sprite GetButtonSprite(NaviType type) => buttons[type].button.Icon!;

    public void RefreshNotis()
    {
        foreach (var button in buttons.Values)
            button.RefreshNoti();
    }

    public void RefreshFightersNoti() => buttons[NaviType.Fighters].RefreshNoti();

    /// <summary>
    /// Takes the padlock off and ends the blinking without asking the lock. The next RefreshNoti
    /// decides anew from the hero count.
    /// </summary>
    public void UnlockHeroesPage() => buttons[NaviType.Fighters].PrepareToUnlock(false);

    // ---------- taps ----------

    public void OnBtClicked(NaviType type)
    {
        if (clicking || UI_MainScreen.Instance is not { } lobby)
            return;
        var button = buttons[type];
        // These two never reach Enter, so neither a lock nor a pending unlock holds up the tap.
        if (type is NaviType.Battle or NaviType.Hub)
        {
            if (type == NaviType.Battle)
            {
                UI_AppReviewManager.CheckForInAppReview();
                lobby.GoToZoneSelection();
            }
            else
                lobby.OpenHub();
            SoundManager.Click(true);
            return;
        }
        // On false, ShowLocked has already answered the player, so the click sound must not
        // follow.
        if (!button.Enter())
            return;
        SoundManager.Click(true);
        StartRoutine(Go());

        // The tap is seen before the next screen covers it.
        IEnumerator Go()
        {
            clicking = true;
            yield return MivvoHelper.MivvoWaitNull;
            yield return MivvoHelper.MivvoWaitNull;
            clicking = false;
            switch (type)
            {
                case NaviType.Fighters:
                    lobby.OpenHeroes();
                    break;
                case NaviType.Guild:
                    lobby.OpenGuild();
                    break;
                case NaviType.Events:
                    lobby.OnEventsClicked();
                    break;
            }
        }
    }

    /// <summary>Without fighters the tap shows where they come from.</summary>
    internal void PointAtHub()
    {
        var hub = buttons[NaviType.Hub].button;
        Core.PunchMe(hub.Icon, 0.3f, 0.3f);
        Core.GlowMe(hub.Icon, 0.4f, 3);
    }
}

/// <summary>One place of the navigation bar.</summary>
public sealed class UI_NaviButtonWidget : UnlockXpHelper
{
    UI_NaviController bar = null!;

    /// <summary>
    /// Unboxes the value that Build stores. The base class keeps it as an object because hub tiles
    /// use another enum there.
    /// </summary>
    UI_NaviController.NaviType Type => (UI_NaviController.NaviType)unlockType!;

    internal static UI_NaviButtonWidget Build(UI_NaviController bar, UI_NaviController.NaviType type, string icon, string text)
    {
        var place = new UI_NaviButtonWidget { bar = bar, unlockType = type };
        var picture = Kit.Icon(Kit.Atlas, icon, 84).Named("icon");
        var isMain = type == UI_NaviController.NaviType.Battle;
        var button = Kit.Bare(isMain ? Kit.Part("nav_on") : picture, 146, 134, place.OnClicked)
            .Once()
            .Named(type.ToString().ToLowerInvariant());
        // The base class tints and blinks Icon, so it has to be the picture even where the face is
        // the highlighted plate.
        button.Icon = picture;
        button.Text = Kit.Loud(text, Token.Body - 2, 140);
        if (isMain)
        {
            button.Face.At(0, 10);
            button.Face.Holding(picture.At(0, 18), button.Text.At(0, -50));
        }
        else
        {
            picture.At(0, 14);
            button.Node.Add(button.Text.At(0, -41));
        }
        place.button = button;
        place.padlock = Kit.Icon(Kit.Atlas, "padlock_gold", 36).Named("lock").At(46, 36).Off();
        place.noti = Kit.Badge().At(44, isMain ? 60 : 36).Off();
        picture.Holding(place.padlock);
        button.Node.Add(place.noti);
        button.Node.Add(place);
        return place;
    }

    /// <summary>
    /// Battle and Hub have no door, so the base answer would be false for them; the hub is asked
    /// instead. A missing hub counts as no, because null == true is false.
    /// </summary>
    protected override bool WantsPlayer =>
        Type switch
        {
            UI_NaviController.NaviType.Battle => UI_Hub.Instance?.HasAnyFightNotiOn() == true,
            UI_NaviController.NaviType.Hub => UI_Hub.Instance?.HasAnyHudNotiOn() == true,
            _ => base.WantsPlayer,
        };

    void OnClicked() => bar.OnBtClicked(Type);

    internal bool Enter() => TryEnter();

    /// <summary>
    /// Fighters is locked by an empty roster and not by a level, so the base warning about a level
    /// would not fit.
    /// </summary>
    protected override void ShowLocked()
    {
        if (Type != UI_NaviController.NaviType.Fighters)
        {
            base.ShowLocked();
            return;
        }
        Core.Refuse(LanguageManager.Get("YOU MUST FIRST RECRUIT FIGHTERS"));
        bar.PointAtHub();
    }
}
