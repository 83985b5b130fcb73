using System.Text.Json.Nodes;

namespace Game;

/// <summary>The game's addresses outside: they come with the title data, so that they can change without a new build.</summary>
public static class LinksManager
{
    public enum LinkType
    {
        Reddit,
        Twitter,
        Discord,
        StorePageIOS,
        StorePageAndroid,
        TermsAndConditions,
        EmailFeedback,
        None,
    }

    /// <summary>Begins the names of the local settings that hold an address.</summary>
    internal const string SETTING = "Link.";

    static readonly Dictionary<LinkType, string> links = [];

    /// <summary>Hands an address to the system. False if no program takes it. Set by whoever started the game.</summary>
    [SurvivesRelaunch("Set once by the host program")]
    public static Func<string, bool>? Opener { get; set; }

    public static void LoadLinks(string? data)
    {
        if (Core.TryParseJson(data) is not JsonObject table)
            return;
        links.Clear();
        foreach (var (name, address) in table)
            links[Core.TryParseEnum(LinkType.None, name)] = address?.ToString() ?? "";
    }

    [Reset]
    static void Clear() => links.Clear();

    /// <summary>From the table, else from the local setting "Link.NAME", else empty.</summary>
    public static string GetLink(LinkType type) =>
        links.GetValueOrDefault(type) is { Length: > 0 } link ? link : Engine.Settings.GetText(SETTING + type);

    /// <summary>Otherwise its button is not shown.</summary>
    public static bool Has(LinkType type) => GetLink(type).Length > 0;

    public static bool HasStorePage => Has(LinkType.StorePageAndroid);

    public static void OpenWebLink(LinkType type) => Open(GetLink(type), Uri.UriSchemeHttps, Uri.UriSchemeHttp);

    public static void GoToTheStorePage() => OpenWebLink(LinkType.StorePageAndroid);

    /// <summary>Opens the mail program with a message that only has to be sent.</summary>
    public static void SendEmail(string subject, string body)
    {
        if (GetLink(LinkType.EmailFeedback) is { Length: > 0 } address)
            Open(
                $"mailto:{address}?subject={Uri.EscapeDataString($"{subject} - X{Statistics.XpLevel}V{Statistics.VipLevel}")}&body={Uri.EscapeDataString("\n\n\n\n" + body)}",
                Uri.UriSchemeMailto
            );
        else
            Open("");
    }

    /// <summary>Only pages and mails: anything else that came with the table could start a program on the player's machine.</summary>
    static void Open(string link, params string[] schemes)
    {
        var isSafe = Uri.TryCreate(link, UriKind.Absolute, out var address) && schemes.Contains(address.Scheme);
        if (!isSafe || Opener?.Invoke(address!.AbsoluteUri) != true)
            Core.ShowFeedbackBad(LanguageManager.Get("feedback_not_available"));
    }
}
