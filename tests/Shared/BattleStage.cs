using System.Text.Json.Nodes;
using Backend.Battle;
using Engine;
using Game;
using Game.Battle;
using Game.Progression;
using Rules;
using static Rules.Enums;

namespace Battles;

/// <summary>Opens the battle scene as the game does and hands it a fight of the simulator, without a backend.</summary>
static class BattleStage
{
    static readonly RandomBattles battles = new();

    /// <summary>The tables and services that a battle needs. Once for each stage.</summary>
    public static void Prepare()
    {
        Layouts.Scan(typeof(BattleManager).Assembly);
        var texts = TitleData.FromFiles(Path.Combine(RandomBattles.Assets(), "tables"), UserData.CurrentWeekIndex);
        TuningDB.Init(texts["TuningDB"]);
        LevelDB.Init(texts["LevelDB"]);
        SewerDB.Init(texts["SewerDB"]);
        HeroDB.Init(texts["HeroDB"]);
        HeroSkillDB.Init(texts["HeroSkillDB"]);
        Texts.Folder = Path.Combine(RandomBattles.Assets(), "texts");
        Kit.Translate = static text => LanguageManager.HasKey(text) ? LanguageManager.Get(text) : text;
        Texts.Use(LanguageManager.Locations.English);
        if (GeneralManager.Instance is null)
            Stage.Root.Add(new Node("app").With(new GeneralManager()));
        if (Events.Instance is null)
            Stage.Root.Add(new Node("bus").With(new Events()));
        if (FXManager.Instance is null)
            Layouts.Load<FXManager>("Prefabs/FXManager", Stage.Root);
    }

    /// <summary>The same number is always the same fight.</summary>
    public static BattleOutcome Fight(int number, int level = 200, BattleMode mode = BattleMode.Campaign) =>
        new BattleSimulator(battles.Book).Run(battles.Make(number, battles.Heroes, level, mode: mode));

    /// <summary>In the whole game: a fight of a mode whose door may still be closed. The backend knows nothing of it.</summary>
    public static BattleOutcome Enter(BattleMode mode, int number)
    {
        var outcome = Fight(number, mode: mode);
        BattleManager.ExpectResult(FightMode.Create(mode));
        StateManager.GoTo(ScreenState.InBattle, mode);
        Answer(outcome);
        return outcome;
    }

    /// <summary>The scene opens and waits for its log.</summary>
    public static BattleManager Open(BattleMode mode = BattleMode.Campaign, string scene = "BATTLE_CAMPAIGN_A1")
    {
        BattleManager.Instance?.Node.Destroy();
        BattleManager.ExpectResult(FightMode.Create(mode));
        StateManager.SetTo(ScreenState.InBattle);
        var root = Layouts.Build("Popups/" + scene)!;
        Stage.Root.Add(root);
        return root.Get<BattleManager>()!;
    }

    public static void Answer(BattleOutcome outcome) =>
        BattleManager.LoadServerResult(new JsonObject { ["BattleResults"] = MivvoZip.Compress(outcome.Log.Span) });
}
