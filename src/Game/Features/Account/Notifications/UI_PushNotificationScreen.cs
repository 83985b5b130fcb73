namespace Game.Notifications;

/// <summary>A switch for each kind of notification. Confirm stores them; the back key discards the changes.</summary>
public sealed class UI_PushNotificationScreen : PopupHelper
{
    static readonly Theme Look = Theme.Market with { Keeper = "vendor_settings_turtle", Ribbon = Style.Teal };

    const string SeenCheck = "NOTIFICATIONS_CHECK";

    /// <summary>The player has never seen these switches, nor stored them on another device.</summary>
    public static bool IsNew => !UserData.Settings.IsNotificationRegistered && !Settings.Has(SeenCheck);

    readonly NotificationType cache = (NotificationType)UserData.Settings.NotificationsSaveRaw;
    NotificationType current;

    [Layout("Popups/PushNotificationScreen")]
    static Node Build(UI_PushNotificationScreen s)
    {
        s.current = s.cache;
        return Kit.Dialog(
            s,
            Look,
            "settings_notifications",
            s.Option(NotificationType.Pizza, "icon_pizza", "pizzafull"),
            s.Option(NotificationType.DailyReset, "noti_icon_daily", "dailyreset"),
            s.Option(NotificationType.PromoCodes, "gift_icon", "promocode"),
            Kit.Prose("noti_info", size: Token.Caption),
            Kit.Footer(Kit.Button("btn_confirm", s.OnConfirmClicked).Named("confirm"))
        );
    }

    protected override void Setup() => Settings.SetInteger(SeenCheck, 1);

    Node Option(NotificationType kind, string icon, string stem)
    {
        const float edge = Kit.DialogWidth / 2;
        return Kit.Row(Kit.DialogWidth, 108)
            .Named(stem)
            .Holding(
                Kit.Icon(Kit.Atlas, icon, 64).At(-edge + 56, 2),
                Kit.Heading($"noti_{stem}_info_title", Token.Heading, 320).Left().At(-edge + 106, 18),
                Kit.Text($"noti_{stem}_info_desc", Token.Caption, 320).Soft().Left().At(-edge + 106, -18),
                Kit.Switch(current.HasFlag(kind), on => SetValue(kind, on)).At(edge - 82, 2)
            );
    }

    void SetValue(NotificationType kind, bool on)
    {
        SoundManager.Tick();
        current = on ? current | kind : current & ~kind;
    }

    void OnConfirmClicked()
    {
        SoundManager.Click(true);
        if (current != cache || !UserData.Settings.IsNotificationRegistered)
        {
            UserData.Settings.NotificationsSaveRaw = (int)current;
            MivvoNotificationController.Instance?.SetUpAllNotis();
        }
        BackClicked();
    }
}
