namespace Game.Notifications;

/// <summary>A service that delivers remote messages to this device. It raises its events on the game's thread.</summary>
public interface IPushService
{
    event Action<string> TokenReceived;
    event Action<string> MessageReceived;
}

/// <summary>Registers the device's token with the backend, if there is a push service and notifications were on at launch.</summary>
public sealed class PushNotificationManager : Component
{
    IPushService? subscribed;

    [SurvivesRelaunch("Set once by the host program")]
    public static IPushService? Service { get; set; }

    protected override void Start()
    {
        if (Service is null || !UserData.Settings.IsNotificationOn)
            return;
        subscribed = Service;
        subscribed.TokenReceived += RegisterForPush;
        subscribed.MessageReceived += OnMessageReceived;
    }

    protected override void OnDestroy()
    {
        subscribed?.TokenReceived -= RegisterForPush;
        subscribed?.MessageReceived -= OnMessageReceived;
    }

    static void RegisterForPush(string token)
    {
        if (GeneralManager.IsGucci && token.Length > 0)
            PlayFabManager.RegisterForPush(token);
    }

    static void OnMessageReceived(string message) => Core.Log("Push Notification Received: {0}", message);
}
