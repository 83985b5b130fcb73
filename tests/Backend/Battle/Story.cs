using System.Text.Json.Nodes;
using Backend.Battle;
using Rules;
using static Rules.Enums;

namespace BackendTests.Battle;

/// <summary>
/// A small fight that is told and then read: two or more fighters with plain stats, a few lines of skill, one claim.
/// The status effects are those of the game.
/// </summary>
sealed class Story
{
    const string Columns = "owner,type,trigger,condition,conditionValue,target,count,values,stat,effect,multiplier,rounds,chance,uses";
    static readonly EffectBook effects = new(new TableFile(Path.Combine(TestClient.Content, "tables", "effects.csv")).Lines);

    readonly List<Combatant> combatants = [];
    int level = 1;
    readonly List<string> skills = [];

    /// <param name="skills">Lines of the skill table, as they stand in the game's own.</param>
    public static Story With(params string[] skills)
    {
        var story = new Story();
        story.skills.AddRange(skills);
        return story;
    }

    /// <summary>The level of the fighters that come after it. Their passive skills open at 20, 80 and 180.</summary>
    public Story At(int fighterLevel)
    {
        level = fighterLevel;
        return this;
    }

    /// <summary>1,000 health and 100 attack, no armor and no luck.</summary>
    public Story Fighter(
        int slot,
        HeroName hero,
        int hp = 1000,
        int attack = 100,
        int speed = 100,
        int energy = 0,
        int block = 0,
        bool isDummy = false
    )
    {
        var stats = new int[Enum.GetValues<BattleStatType>().Length];
        (stats[(int)BattleStatType.Hp], stats[(int)BattleStatType.Attack], stats[(int)BattleStatType.Speed]) = (hp, attack, speed);
        (stats[(int)BattleStatType.Energy], stats[(int)BattleStatType.Block]) = (energy, block);
        combatants.Add(
            new Combatant
            {
                Hero = hero,
                Slot = slot,
                Level = level,
                Stats = stats,
                IsDummy = isDummy,
            }
        );
        return this;
    }

    public Told Run(BattleMode mode = BattleMode.Campaign, ulong seed = 1)
    {
        var book = new BattleBook(
            new SkillBook(new TableFile("story", Columns + "\n" + string.Join("\n", skills)).Lines),
            effects,
            new Dictionary<HeroName, HeroName[]> { [HeroName.Smith] = [HeroName.Sarah] }
        );
        var outcome = new BattleSimulator(book).Run(
            new BattleSetup
            {
                Mode = mode,
                Combatants = combatants,
                Seed = seed,
            }
        );
        Assert.False(outcome.Endless);
        return new Told(outcome, JsonNode.Parse(outcome.Log.Span)!);
    }
}

sealed record Told(BattleOutcome Outcome, JsonNode Log)
{
    public IEnumerable<JsonNode> Attacks => Log["AttackData"]!.AsArray().SelectMany(round => round!.AsArray()).Select(attack => attack!);

    public IEnumerable<JsonNode> AttacksOf(int slot) => Attacks.Where(attack => (int)attack["atk"]! == slot);

    public IEnumerable<JsonNode> Entries(string list) =>
        Attacks.Concat(Log["Rounds"]!.AsArray()!).SelectMany(record => record![list]?.AsArray() ?? []).Select(entry => entry!);
}
