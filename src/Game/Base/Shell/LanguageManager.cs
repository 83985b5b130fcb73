using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Texts of the chosen language by key. The server may override any of them.</summary>
public sealed partial class LanguageManager : Component
{
    public enum Locations
    {
        None,
        English,
        Portuguese,
        Spanish,
        French,
        German,
        Russian,
        Japanese,
        Korean,
        Chinese,
        Italian,
        Polish,
    }

    internal const string LANGUAGE = "Language";

    static readonly Dictionary<Locations, string> codes = new()
    {
        [Locations.English] = "en",
        [Locations.Portuguese] = "pt",
        [Locations.Spanish] = "es",
        [Locations.French] = "fr",
        [Locations.German] = "de",
        [Locations.Russian] = "ru",
        [Locations.Japanese] = "ja",
        [Locations.Korean] = "ko",
        [Locations.Chinese] = "zh-Hans",
        [Locations.Italian] = "it",
        [Locations.Polish] = "pl",
    };

    /// <summary>More missing texts than these were not forgotten: a file is gone.</summary>
    const int MostForgotten = 5;

    static readonly HashSet<string> missing = [];

    static Ref<LanguageManager> instance;

    /// <summary>None until the player's records are loaded.</summary>
    public static Locations Language { get; private set; }

    public static Dictionary<string, Dictionary<Locations, string>> Overwrites { get; private set; } = [];

    protected override void Awake()
    {
        if (!this.BecomeInstance(ref instance))
            return;
        Node.GetOrAdd<DoNotDestroyMe>();
        // Until the records are loaded, use the language of the last run.
        Texts.Use(GetStoredLanguage());
    }

    protected override void Update()
    {
        if (Language != Locations.None || !UserData.IsLoaded)
            return;
        Language = GetDeviceLanguageToUse();
        Texts.Use(Language);
        if (UserData.Settings.GetLanguage() != Locations.None)
            Settings.SetText(LANGUAGE, Language.ToString()); // on another machine too, the next start speaks it from the first picture on
    }

    /// <summary>Stands between the parts of a list.</summary>
    public static string Comma => Language is Locations.Japanese or Locations.Chinese ? "、" : ", ";

    public static string Get(string key)
    {
        var text = GetUnfilled(key);
        return text.Contains('_') ? Fill(key, text, null, null) : text;
    }

    /// <param name="n1">Takes the place of "_x_".</param>
    /// <param name="n2">Takes the place of "_y_".</param>
    public static string Get(string key, object? n1, object? n2 = null) => Fill(key, GetUnfilled(key), n1, n2);

    /// <summary>The text with its gaps open, for whoever fills them in another way.</summary>
    public static string GetUnfilled(string key) =>
        Overwrites.TryGetValue(key, out var texts) && texts.TryGetValue(Language, out var text) ? text : Texts.Find(key) ?? Missing(key);

    /// <summary>Fills all gaps at once: a player's name may look like one.</summary>
    static string Fill(string key, string text, object? n1, object? n2) =>
        Gap()
            .Replace(
                text,
                gap =>
                {
                    var value = gap.ValueSpan[1] is 'x' or 'X' ? n1 : n2;
                    if (value is null)
                        Core.LogError("Nothing fills {0} in the text '{1}'.", gap.Value, key);
                    return value is int number ? IntX.GuccifyMe(number) : value?.ToString() ?? gap.Value;
                }
            );

    [GeneratedRegex("_[xyXY]_")]
    private static partial Regex Gap();

    public static bool HasKey(string key) =>
        Texts.Find(key) is not null || Overwrites.TryGetValue(key, out var texts) && texts.ContainsKey(Language);

    static string Missing(string key)
    {
        Core.LogError("There is no text '{0}'.", key);
        missing.Add(key);
        DamagedFiles.AreFound |= missing.Count > MostForgotten;
        return key;
    }

    public static void SetLanguage(Locations lg)
    {
        Language = lg;
        Texts.Use(lg);
        Settings.SetText(LANGUAGE, lg.ToString());
    }

    /// <summary>The player's choice, else that of this device, else the system's language. English stands in for one that has no texts.</summary>
    public static Locations GetDeviceLanguageToUse() =>
        UserData.Settings.GetLanguage() is var chosen && chosen != Locations.None ? OrEnglish(chosen) : GetStoredLanguage();

    static Locations GetStoredLanguage() =>
        OrEnglish(Settings.Has(LANGUAGE) ? Core.TryParseEnum(Locations.None, Settings.GetText(LANGUAGE)) : Texts.SystemLanguage);

    static Locations OrEnglish(Locations language) => Texts.Exists(language) ? language : Locations.English;

    /// <param name="locale">As systems write it: "pt_BR.UTF-8", "zh-Hans".</param>
    public static Locations FromLocale(string? locale) =>
        codes.FirstOrDefault(row => locale?.Length > 1 && row.Value.StartsWith(locale[..2], StringComparison.OrdinalIgnoreCase)).Key;

    /// <summary>{key: {language: text}}</summary>
    public static void LoadOverwrites(string? data)
    {
        if (Core.TryParseJson(data) is not JsonObject table)
            return;
        Overwrites = [];
        foreach (var (key, texts) in table)
        {
            var byLanguage = Overwrites[key] = [];
            foreach (var (name, text) in texts as JsonObject ?? [])
                if (Core.TryParseEnum(Locations.None, name) is var language && language != Locations.None)
                    byLanguage.TryAdd(language, text?.ToString() ?? "");
        }
    }

    [Reset]
    public static void Clear()
    {
        Overwrites = [];
        missing.Clear();
        Language = Locations.None;
    }
}
