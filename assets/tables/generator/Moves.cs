namespace Tables.Generator;

/// <summary>The building blocks of skills, with the value ladders that keep all fighters comparable.</summary>
public static class Moves
{
    // Percent of the owner's attack for each blow, by the number of enemies it strikes.
    static readonly int[][] Blows =
    [
        [240, 275, 310, 355, 400],
        [145, 166, 188, 214, 240],
        [110, 125, 140, 160, 180],
        [95, 108, 122, 138, 155],
    ];
    static readonly int[] Flurry3 = [88, 100, 113, 130, 147],
        Flurry4 = [70, 80, 91, 105, 119];
    static readonly int[] Often = [30, 40, 50, 60, 70],
        Short = [1, 1, 2, 2, 2],
        Long = [2, 2, 3, 3, 3];

    public static Line Hit(int enemies) =>
        new("Enemy")
        {
            Count = $"{enemies}",
            Values = Blows[enemies - 1],
            Stat = "Hp",
            Multiplier = "Attack",
        };

    public static Line Flurry(int blows) =>
        new("Enemy")
        {
            Count = $"x{blows}",
            Values = blows == 3 ? Flurry3 : Flurry4,
            Stat = "Hp",
            Multiplier = "Attack",
        };

    /// <summary>A further blow outside the active skill: a counter-attack, for example.</summary>
    public static Line Strike(string target) =>
        new(target)
        {
            Values = [80, 95, 110, 130, 150],
            Stat = "Hp",
            Multiplier = "Attack",
        };

    /// <summary>The enemy loses turns, skills or its way for a while.</summary>
    public static Line Inflict(string effect, string target = "Struck") =>
        new(target)
        {
            Effect = effect,
            Rounds = Short,
            Chance = Often,
        };

    /// <summary>The enemy loses health, at each round's end or when a mark goes off.</summary>
    public static Line Harm(string effect, string target = "Struck") =>
        new(target)
        {
            Effect = effect,
            Values = [25, 30, 35, 40, 50],
            Multiplier = "Attack",
            Rounds = Long,
        };

    public static Line Mark(string effect, string target = "Struck") =>
        new(target)
        {
            Effect = effect,
            Values = [90, 105, 120, 140, 160],
            Multiplier = "Attack",
            Rounds = [3],
        };

    public static Line Lower(string stat, string target = "Struck") =>
        new(target)
        {
            Stat = stat,
            Values = Points(stat),
            Rounds = [2],
        };

    public static Line Raise(string stat, string target = "Self") =>
        new(target)
        {
            Stat = stat,
            Values = Points(stat),
            Rounds = [2],
        };

    public static Line Drain(int points, string target = "Struck") => new(target) { Stat = "Energy", Values = Around(points) };

    public static Line Energy(int points, string target = "Self") => new(target) { Stat = "Energy", Values = Around(points) };

    public static Line Heal(string target) =>
        new(target)
        {
            Stat = "HpHeal",
            Values = [80, 95, 110, 130, 150],
            Multiplier = "Attack",
        };

    public static Line Heal(int allies) => Heal("Ally") with { Count = $"{allies}" };

    public static Line Shield(string target) =>
        new(target)
        {
            Effect = "Shield",
            Values = [10, 14, 18, 22, 26],
            Multiplier = "HpMax",
            Rounds = [3],
        };

    public static Line Mend(string target) =>
        new(target)
        {
            Effect = "HealOverTime",
            Values = [28, 34, 40, 47, 54],
            Multiplier = "Attack",
            Rounds = Long,
        };

    /// <summary>The enemy is weaker for a while.</summary>
    public static Line Afflict(string effect, string target = "Struck") =>
        new(target)
        {
            Effect = effect,
            Values = Points(effect),
            Rounds = [2],
        };

    /// <summary>A state that helps its bearer and needs no number.</summary>
    public static Line Grant(string effect, string target = "Self") => new(target) { Effect = effect, Rounds = Long };

    /// <summary>A state that helps its bearer, worth that many percent.</summary>
    public static Line Gain(string effect, string target = "Self") =>
        new(target)
        {
            Effect = effect,
            Values = [15, 20, 25, 30, 35],
            Rounds = Long,
        };

    public static Line Clean(string stat, string target) => new(target) { Stat = stat, Values = [1] };

    // Speed is counted in points, and fighters have some hundred of them; everything else is in percent.
    // Armor stops only a part of each blow, so a change of it has to be larger to be felt.
    static int[] Points(string what) =>
        what switch
        {
            "Speed" or "Slow" => [40, 50, 60, 70, 80],
            "Armor" or "Cripple" => [20, 27, 34, 42, 50],
            _ => [10, 15, 20, 25, 30],
        };

    static int[] Around(int points) => [points - 5, points, points + 5, points + 10, points + 15];
}
