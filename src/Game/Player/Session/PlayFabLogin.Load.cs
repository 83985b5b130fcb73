/*
 * Fills the player's and the game's data from a single backend answer, as one step of the login.
 * The answer is unpacked in a fixed order: user records, statistics, title tables, then heroes and
 * currencies, because later parts read earlier ones. Success or failure is passed on only through
 * the shared login state. Tables reach their loaders through the attribute declared here, so a new
 * table needs just a marked method. Apart from the load, the title data version is watched in
 * later answers to notice a change during play.
 */
using System.Text.Json.Nodes;

namespace Game;

/// <summary>
/// On a static method that takes one table of the title data: <c>[TitleTable("HeroDB")] public static void Init(string? text)</c>.
/// Without its table the game cannot be played.
/// </summary>
public sealed class TitleTableAttribute(string name) : AnnouncementAttribute
{
    public string Name { get; } = name;

    /// <summary>Tables that others read come first.</summary>
    public int Order { get; init; }
}

// Everything about the player and the game comes in one request.
public static partial class PlayFabLogin
{
    /// <summary>
    /// Searched for once, on first use. The sort is stable, so tables of equal order, 0 unless set,
    /// keep the order in which they were found.
    /// </summary>
    static readonly Lazy<List<(TitleTableAttribute Mark, Action<string?> Load)>> tables = new(() =>
        [.. Announced.Find<TitleTableAttribute, Action<string?>>().OrderBy(table => table.Mark.Order)]
    );

    /// <summary>
    /// Null until the login check answers, and again after Clear; until then no version is
    /// compared.
    /// </summary>
    static string? titleDataVersion;

    public static void LoadTheWholeShebang() =>
        ServerLink.Send(
            Requests.GetPlayerInfo,
            new() { ["dataKeys"] = new JsonArray([.. UserData.GetFetchKeys().Select(key => (JsonNode)key)]) },
            static answer =>
            {
                try
                {
                    UserData.RegisterUserData(answer["userData"] as JsonObject ?? []);
                    Statistics.RegisterStatistics(answer["statistics"] as JsonObject);
                    // Needs the statistics, since it reads the XP level, and must precede the
                    // inventory, whose heroes are built from HeroDB.
                    LoadDBs(answer["titleData"] as JsonObject ?? []);
                    LoadInventory(answer["inventory"] as JsonArray ?? [], answer["currencies"] as JsonObject ?? []);
                    // A missing table has already set CallError without throwing; this condition
                    // keeps success from overwriting it.
                    if (State == LoginSteps.LoadingTheWholeShebang)
                        State = LoginSteps.WholeShebangLoadedSuccessfully;
                    Inventory.CheckForLateRevokes();
                }
                catch
                {
                    State = LoginSteps.CallError;
                    throw;
                } // a partly loaded player is of no use: the logo scene offers another try
            },
            static error =>
            {
                RememberTrouble(error.ErrorMessage);
                ReportError(MivvoHelper.GenerateMivvoReport(error));
            }
        );

    static void ReportError(string error)
    {
        Core.LogAlways(LogKind.Error, error);
        State = LoginSteps.CallError;
    }

    static void LoadDBs(JsonObject data)
    {
        if (
            data["BUILD_SUGGEST_ANDROID"] is { } suggested
            && Statistics.XpLevel >= 3
            && Core.TryParseInt(suggested) > BuildVersion.MIVVO_BUILD_VERSION
        )
            GeneralManager.SuggestNewVersion = true;
        // Without the key, or outside a development environment, the offset goes back to 0.
        WeekOffset = data["EVENT_WEEK_OFFSET"] is { } offset && MivvoHelper.IsDevEnviro ? Core.TryParseInt(offset) : 0;
        // The loop goes on after a missing table, so one run logs all that are lacking.
        foreach (var (mark, load) in tables.Value)
            if (data[TitleData.Key(mark.Name)]?.ToString() is { } text)
                load(text);
            else
                ReportError($"The title data lacks the table {mark.Name}.");
        if (data["Localization"]?.ToString() is { } texts)
            LanguageManager.LoadOverwrites(texts);
        if (data["Links"]?.ToString() is { } links)
            LinksManager.LoadLinks(links);
    }

    static void LoadInventory(JsonArray items, JsonObject currencies)
    {
        Inventory.ClearHeroes();
        foreach (var item in items.OfType<JsonObject>())
            if (item["itemClass"]?.ToString() == "Hero")
                LoadHero(item);
        if (currencies.Count > 0)
            Inventory.RegisterCurrencies(currencies);
        else
            Core.LogError("The wallet is empty: there are no currencies.");
    }

    static void LoadHero(JsonObject item)
    {
        var id = item["itemId"]?.ToString() ?? "";
        // TryParse also accepts plain numbers, so "hero_9999" would pass as a name; IsDefined
        // rejects values that the enum lacks.
        var raw =
            Enum.TryParse<HeroName>(id.Replace("hero_", ""), out var name) && name != HeroName.None && Enum.IsDefined(name)
                ? HeroDB.GetRawData(name)
                : null;
        if (raw is null)
        {
            Core.LogWarning("HERO NOT FOUND: {0}", id);
            return;
        }
        var data = item["customData"];
        // The fallback serves only for an absent or null entry: without custom data a hero starts
        // at level 1 and rank -1.
        int Read(string key, int otherwise) => data?[key] is { } value ? Core.TryParseInt(value) : otherwise;
        var progress = new HeroProgress(
            (int)raw._rarity,
            Read("Level", 1),
            Read("Rank", -1),
            Read("Ascension", 0),
            Read("MaxLevelBoost", 0)
        );
        Inventory.AddHeroToInventory(new HeroData(raw, progress, item["instanceId"]?.ToString(), -1), false);
    }

    /// <summary>After the records are unpacked.</summary>
    public static void LoadTeams()
    {
        if (UserData.ContainsData(UserDataType.Teams))
            UserData.TeamData.PopulateTeams(UserData.GetStringValue(UserDataType.Teams));
    }

    /// <summary>New title data marked with "!" must not be mixed with old ones.</summary>
    [OnAnswerKey(LoginCheckCall.TitleVersion)]
    static void GetTitleDataVersion(JsonNode? value, ServerAnswer answer)
    {
        if (!GeneralManager.IsGucci || value?.ToString() is not { Length: > 0 } version)
            return;
        // The login check sets the version to compare with, and other answers never replace it.
        // With "7" stored, "8" is ignored, while "8!" asks for a refresh.
        if (answer.Call == PlayFabCalls.LOGIN_CHECK)
            titleDataVersion = version;
        else if (titleDataVersion is not null && titleDataVersion != version && version.Contains('!'))
            GeneralManager.ShowRefreshGame(null);
    }
}
