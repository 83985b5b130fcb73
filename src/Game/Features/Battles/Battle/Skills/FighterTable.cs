namespace Game.Battle;

/// <summary>A situation in which a fighter does something else than usual.</summary>
public enum SkillCase
{
    Always,
    InFront,
    Scorpioned,
    LastEnemy,
    CyberMode,
    Carnivore,
    Fantasy,
}

/// <summary>
/// A table of assets/tables whose lines belong to fighters. Of several lines for one fighter, the first whose case holds counts, so the
/// line without a case stands last.
/// </summary>
public sealed class FighterTable<T>
    where T : class
{
    readonly Dictionary<HeroName, List<(SkillCase Case, T Row)>> rows = [];

    /// <param name="belongs">Which lines are meant; without it all.</param>
    public FighterTable(string file, Func<TableFile.Line, T> read, Func<TableFile.Line, bool>? belongs = null)
    {
        foreach (var line in new TableFile(Path.Combine(ContentFolder.Find(), "tables", file)).Lines)
        {
            if (belongs?.Invoke(line) == false)
                continue;
            var hero = line.Name<HeroName>("hero");
            if (!rows.TryGetValue(hero, out var own))
                rows[hero] = own = [];
            if (own.Count > 0 && own[^1].Case == SkillCase.Always)
                throw line.Wrong($"comes after {hero}'s line without a case and can never count");
            own.Add((line.Name<SkillCase>("case"), read(line)));
        }
    }

    public IEnumerable<(HeroName Hero, SkillCase Case, T Row)> Rows =>
        rows.SelectMany(own => own.Value.Select(line => (own.Key, line.Case, line.Row)));

    /// <summary>A fighter without a line gets that of the hero None, if there is one.</summary>
    public T? Find(Hero fighter) =>
        (rows.GetValueOrDefault(fighter.BattleStats.HeroName) ?? rows.GetValueOrDefault(HeroName.None))
            ?.Find(line => fighter.IsIn(line.Case))
            .Row;
}
