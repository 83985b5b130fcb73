/*
 * Holds one account's heroes in memory and writes their changes back on Save. The rows are loaded
 * at the first access through All, which the lookups, totals and changes go through. Each hero
 * remembers the standing that the database has, and Save compares it with the current one to
 * choose between insert, update and nothing. Removed heroes wait in a separate list until Save
 * deletes them, so no change reaches the database before that call.
 */
using System.Collections;
using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>One owned hero. The id has a fixed length: the client searches for it within longer texts.</summary>
public sealed class Hero
{
    public required string Id { get; init; }
    public required HeroName Name { get; init; }
    public int Level { get; set; } = 1;
    public int Rank { get; set; }
    public int Ascension { get; set; }
    public int MaxLevelBoost { get; set; }

    /// <summary>
    /// The values that may change after creation, in one piece for Save to compare. A further one
    /// also needs a column in the SELECT, INSERT and UPDATE below.
    /// </summary>
    public HeroStanding Standing
    {
        get => new(Level, Rank, Ascension, MaxLevelBoost);
        set => (Level, Rank, Ascension, MaxLevelBoost) = value;
    }

    internal string ItemId => "hero_" + Name;

    /// <summary>As the database has it; nothing for a new hero.</summary>
    internal HeroStanding? Saved;
}

/// <summary>The owned heroes, oldest first.</summary>
public sealed class Heroes : IEnumerable<Hero>
{
    readonly Database database;
    /// <summary>
    /// Removed since the last Save, their rows still to be deleted.
    /// </summary>
    readonly List<Hero> gone = [];
    /// <summary>
    /// Null until something asks for the heroes.
    /// </summary>
    List<Hero>? heroes;

    internal Heroes(Database database, string account)
    {
        this.database = database;
        Account = account;
    }

    internal string Account { get; }

    List<Hero> All
    {
        get
        {
            if (heroes is null)
            {
                heroes = database.Query(
                    "SELECT id, name, level, rank, ascension, boost FROM heroes WHERE account = @1 ORDER BY serial",
                    row => new Hero
                    {
                        Id = row.GetString(0),
                        Name = Enum.Parse<HeroName>(row.GetString(1)),
                        Level = row.GetInt32(2),
                        Rank = row.GetInt32(3),
                        Ascension = row.GetInt32(4),
                        MaxLevelBoost = row.GetInt32(5),
                    },
                    Account
                );
                // Marks the loaded rows as stored. Without this, Save would take them for new and
                // insert them again.
                foreach (var hero in heroes)
                    hero.Saved = hero.Standing;
            }
            return heroes;
        }
    }

    public int Count => All.Count;
    public bool HasGrandMaster => All.Exists(static hero => hero.Rank >= (int)RankType.GrandMaster);

    /// <summary>0 without a hero.</summary>
    public int HighestLevel => All.Select(static hero => hero.Level).DefaultIfEmpty().Max();

    /// <summary>The common level of modes that lift all of the player's fighters.</summary>
    public int LiftedLevel => HeroLevels.GetLiftedLevel(All.Select(static hero => hero.Level));

    /// <summary>The hero with this id, or nothing when the player does not own it.</summary>
    public Hero? Find(string? id) => All.Find(hero => hero.Id == id);

    /// <summary>As <see cref="Find"/>, but a foreign id refuses the call.</summary>
    public Hero Get(string? id) => Find(id) ?? throw new Refusal("This hero is not yours.");

    /// <summary>
    /// The hero starts at level 1 without ascension or boost. Saved stays null, which makes Save
    /// insert it. All loads the stored heroes first, so the new one lands at the end and the order
    /// by age holds.
    /// </summary>
    internal Hero Add(string id, HeroName name, int rank)
    {
        var hero = new Hero
        {
            Id = id,
            Name = name,
            Rank = rank,
        };
        All.Add(hero);
        return hero;
    }

    /// <summary>
    /// Compares by reference, so the hero must come from this list; another object with the same id
    /// is ignored. For a hero that was never saved, the later DELETE simply matches no row.
    /// </summary>
    public void Remove(Hero hero)
    {
        if (All.Remove(hero))
            gone.Add(hero);
    }

    /// <summary>
    /// Walks the live list: adding or removing a hero inside a foreach makes the next step throw,
    /// so loop over a copy for that.
    /// </summary>
    public IEnumerator<Hero> GetEnumerator() => All.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// The numbers in customData go out as text, level 12 as "12".
    /// </summary>
    internal JsonArray ToJson() =>
        [
            .. All.Select(hero => new JsonObject
            {
                ["itemClass"] = "Hero",
                ["itemId"] = hero.ItemId,
                ["instanceId"] = hero.Id,
                ["displayName"] = hero.Name.ToString(),
                ["customData"] = new JsonObject
                {
                    ["Level"] = hero.Level.ToString(),
                    ["Rank"] = hero.Rank.ToString(),
                    ["Ascension"] = hero.Ascension.ToString(),
                    ["MaxLevelBoost"] = hero.MaxLevelBoost.ToString(),
                },
            }),
        ];

    internal void Save()
    {
        foreach (var hero in gone)
            database.Execute("DELETE FROM heroes WHERE id = @1", hero.Id);
        gone.Clear();
        // Reads the field and not All, so an account whose heroes were never looked at costs no
        // query.
        foreach (var hero in heroes ?? [])
        {
            // A hero loaded at level 3 and raised to 4 differs and is updated; one raised and set
            // back to 3 is skipped.
            if (hero.Saved == hero.Standing)
                continue;
            if (hero.Saved is null)
                database.Execute(
                    "INSERT INTO heroes (account, id, name, level, rank, ascension, boost) VALUES (@1, @2, @3, @4, @5, @6, @7)",
                    Account,
                    hero.Id,
                    hero.Name.ToString(),
                    hero.Level,
                    hero.Rank,
                    hero.Ascension,
                    hero.MaxLevelBoost
                );
            else
                database.Execute(
                    "UPDATE heroes SET level = @2, rank = @3, ascension = @4, boost = @5 WHERE id = @1",
                    hero.Id,
                    hero.Level,
                    hero.Rank,
                    hero.Ascension,
                    hero.MaxLevelBoost
                );
            // Lets a second Save skip this hero; a new one would otherwise be inserted twice.
            hero.Saved = hero.Standing;
        }
    }
}
