/*
 * Guards the structure of the client by searching its source text and its types. Three tests scan
 * source files with patterns: for lower layers that name features, for backend calls outside
 * PlayFabManager and for payments made in screens. The last compares the screen states and the
 * lobby doors with the registered screens. Because the scans work on text, they depend on folder
 * names, file names and spelling, and a rename can change what they find.
 */
using System.Text.RegularExpressions;
using Game.Lobby;
using static Rules.Enums;

namespace Game.Tests;

/// <summary>The joints between the base, the player model and the features.</summary>
public sealed class LayerTests
{
    /// <summary>
    /// The sources are found relative to the assets folder, so the tests need the repository's
    /// folders and not just the built assembly.
    /// </summary>
    static readonly string Source = Path.Combine(Tables.Assets, "..", "src", "Game");
    static readonly Type[] Types = typeof(PopupHelper).Assembly.GetTypes();

    /// <summary>The base and the player model.</summary>
    static readonly string[] LowerFolders = ["Base", "Player"];

    /// <summary>This list may only shrink. A feature reaches down with an attribute, a signal or a virtual member.</summary>
    static readonly string[] Exceptions =
    [
        "Base/Effects/AnimatedFXobj: BattleManager",
        "Base/Effects/FXManager: UI_HUD",
        "Base/Effects/ItemDrop: UserData.Artifacts",
        "Base/Foundation/MivvoCalendar: WelcomeBackData",
        "Base/Kit/UI_AvatarWidget: UserData.AvatarsData",
        "Base/Shell/AndroidBackButton: UI_MainScreen",
        "Base/Shell/BufferManager: BattleManager",
        "Base/Shell/Events: LevelData",
        "Base/Shell/GeneralManager: UI_MainScreen",
        "Player/Roster/ArtifactData: UserData.Artifacts",
        "Player/Roster/BattleTeam: UserData.TeamData",
        "Player/Roster/HeroData: TempleData",
        "Player/Roster/HeroData: UserData.Artifacts",
        "Player/Roster/HeroData: UserData.CharmsData",
        "Player/Roster/HeroData: UserData.HardBoosts",
        "Player/Roster/HeroData: UserData.TechTreeData",
        "Player/Roster/HeroSkillDB: UserData.HardBoosts",
        "Player/Roster/HeroSkillDB: UserData.TeamData",
        "Player/Session/PlayFabLogin: UserData.TeamData",
        "Player/State/Inventory: Statistics.Progress",
        "Player/State/Inventory: Statistics.Quests",
        "Player/State/Inventory: TempleData",
        "Player/State/Inventory: XpUnlocksManager",
        "Player/State/UserData: UI_SettingsPopup",
    ];

    /// <summary>
    /// Feature names come from two places. Top-level types in a namespace below Game are taken by
    /// name, without the arity suffix of generics. Parts of UserData and Statistics are not types
    /// of their own, so they are taken from file names such as UserData.TeamData.cs in the Features
    /// folder.
    /// </summary>
    [Fact]
    public void The_base_and_the_player_model_know_no_feature()
    {
        // A feature's types lie in its own namespace, or in a part of UserData or Statistics that is named like its file.
        var types = Types
            .Where(static type => type.Namespace?.StartsWith("Game.", StringComparison.Ordinal) == true && type.DeclaringType is null)
            .Select(static type => type.Name.Split('`')[0])
            .Concat(
                Directory
                    .EnumerateFiles(Path.Combine(Source, "Features"), "*.cs", SearchOption.AllDirectories)
                    .Select(static file => Path.GetFileNameWithoutExtension(file))
                    .Where(static name => Regex.IsMatch(name, @"^(UserData|Statistics)\.\w+$"))
            )
            .Except(["UserData.Events", "DiamondFund", "Lantern", "Place"]) // names that the lower layers use themselves
            .ToHashSet();
        // Line comments and one-word string literals are removed first, so a name mentioned there
        // does not count. The lookbehind skips members after a dot, while UserData.TeamData is
        // matched whole and compared as one name. The path is cut at its first dot, so the parts
        // of a split class share one entry, as in "Player/State/Inventory: TempleData". The set
        // keeps one entry for repeated uses.
        var found = (
            from folder in LowerFolders
            from file in Directory.EnumerateFiles(Path.Combine(Source, folder), "*.cs", SearchOption.AllDirectories)
            let code = Regex.Replace(File.ReadAllText(file), """//.*|"\w+["]""", "")
            from word in Regex.Matches(code, @"(?<![\w.])((UserData|Statistics)\.)?\w+")
            where types.Contains(word.Value)
            select $"{Path.GetRelativePath(Source, file).Replace('\\', '/').Split('.')[0]}: {word.Value}"
        ).ToHashSet();
        // Equality works in both directions: a new dependency fails, and so does an entry whose
        // dependency is gone. The message lists the two cases apart.
        Assert.True(
            found.SetEquals(Exceptions),
            $"Not allowed: {string.Join("; ", found.Except(Exceptions).Order())}\nNo longer needed in the list: {string.Join("; ", Exceptions.Except(found))}"
        );
    }

    /// <summary>One builder for each action: what the backend hears stands in one place.</summary>
    [Fact]
    public void Only_PlayFabManager_makes_calls() =>
        Assert.Empty(
            from file in Directory.EnumerateFiles(Source, "*.cs", SearchOption.AllDirectories)
            where !Path.GetFileName(file).StartsWith("PlayFabManager", StringComparison.Ordinal)
            where File.ReadAllText(file).Contains("PlayFabController.CallFunction(", StringComparison.Ordinal)
            select $"{Path.GetFileName(file)}: give the action a method of PlayFabManager in this folder"
        );

    /// <summary>
    /// Comments are not removed here, so a listed name directly followed by a bracket counts even
    /// in one. Only files named UI_*.cs are searched, and the first group gives the name without
    /// its bracket for the message.
    /// </summary>
    [Fact]
    public void Screens_show_and_models_pay() =>
        Assert.Empty(
            from file in Directory.EnumerateFiles(Source, "UI_*.cs", SearchOption.AllDirectories)
            from payment in Regex.Matches(
                File.ReadAllText(file),
                @"\b(ClaimAnyReward|MivvoHelper\.ClaimRewards|SetValueLocally|ChargeCurrency|AddToCurrency|ConsumeShardsLocally|AddToStatisticsLocally|Grant\w+Locally|UserData\.Change)\("
            )
            select $"{Path.GetFileName(file)}: move {payment.Groups[1].Value} into the feature's model"
        );

    [Fact]
    public void Every_door_and_every_state_has_its_screen()
    {
        // The lobby is always there, the shop is a page of the market, and the others open nothing.
        ScreenState[] withoutScreen =
        [
            ScreenState.None,
            ScreenState.Loading,
            ScreenState.MainLobby,
            ScreenState.Shop,
            ScreenState.Levels,
            ScreenState.LevelUp,
            ScreenState.Gameplay,
            ScreenState.ItemDetails,
            ScreenState.Daily,
        ];
        Layouts.Scan(typeof(PopupHelper).Assembly);
        // Both sides are sorted by value and compared as sequences. A new state therefore needs a
        // screen or a place in the list above, a listed state must not gain a screen, and a state
        // registered twice fails too. Game.Screens is written out because Screens alone would mean
        // the namespace Game.Tests.Screens here.
        Assert.Equal(Enum.GetValues<ScreenState>().Except(withoutScreen), Game.Screens.All.Order());
        // A door without a state opens no screen and is left out. Any other door must lead to a
        // registered one, so it cannot point to a state from the list above.
        Assert.All(
            LobbyDoor.All.Where(static door => door.State != ScreenState.None),
            static door => Assert.Contains(door.State, Game.Screens.All)
        );
    }
}
