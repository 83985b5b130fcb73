using System.Text.RegularExpressions;

namespace Tables.Generator;

/// <summary>How a fighter's skills are written down.</summary>
public static partial class Writing
{
    public static Skill Active(string title, string text, params Line[] lines) => Make("ActiveSkill", "", title, text, lines);

    public static Skill Second(string trigger, string title, string text, params Line[] lines) =>
        Make("Passive2", trigger, title, text, lines);

    public static Skill Third(string trigger, string title, string text, params Line[] lines) =>
        Make("Passive3", trigger, title, text, lines);

    /// <summary>The first passive skill is the fighter's training: the same numbers for the whole class, own words for each.</summary>
    public static Skill Training(Class @class, string title, string words)
    {
        var (first, second, text) = @class switch
        {
            Class.Tank => (Own("Hp", 10, 15, 20, 25), Own("Block", 5, 8, 11, 14), "Health rises by {1}%, Block by {2}%."),
            Class.Brawler => (Own("Attack", 8, 12, 16, 20), Own("Hp", 8, 12, 16, 20), "Attack rises by {1}%, Health by {2}%."),
            Class.Finisher => (
                Own("Attack", 10, 15, 20, 25),
                Own("CritChance", 5, 8, 11, 14),
                "Attack rises by {1}%, Crit Chance by {2}%."
            ),
            Class.Mage => (Own("SkillDamage", 10, 15, 20, 25), Own("Attack", 6, 9, 12, 15), "Skill Damage rises by {1}%, Attack by {2}%."),
            _ => (Own("Hp", 10, 15, 20, 25), Own("Speed", 15, 25, 35, 45), "Health rises by {1}%, Speed by {2}."),
        };
        return Make("Passive1", "PreBattle", title, $"{words} {text}", [first, second]);

        static Line Own(string stat, params int[] values) => new("Self") { Stat = stat, Values = values };
    }

    static Skill Make(string type, string trigger, string title, string text, Line[] lines) =>
        new(type, trigger, title, text, type == "ActiveSkill" ? lines : [.. lines.Select(line => line.Steps(4))]);

    /// <summary>Puts the numbers into a skill's text. What grows with the skill stands as [10/15/20]: the game shows the player's step.</summary>
    public static string Fill(string text, Line[] lines) =>
        Token()
            .Replace(
                text,
                token =>
                {
                    var line = lines[int.Parse(token.Groups[1].Value) - 1];
                    var steps = token.Groups[2].Value switch
                    {
                        "%" => line.Chance.Select(n => $"{n}"),
                        "r" => line.Rounds.Select(n => n == 1 ? "1 round" : $"{n} rounds"),
                        _ => line.Values.Select(n => $"{n}"),
                    };
                    var list = steps.ToArray().Shorten();
                    if (list.Length == 0)
                        throw new FormatException($"The line has no numbers for {token.Value}: {text}");
                    return list.Length == 1 ? list[0] : $"[{string.Join("/", list)}]";
                }
            );

    /// <summary>Equal entries at the end say nothing new: a step past the end takes the last.</summary>
    public static T[] Shorten<T>(this T[] steps) => steps.Length > 1 && Equals(steps[^1], steps[^2]) ? steps[..^1].Shorten() : steps;

    [GeneratedRegex(@"\{(\d)([%r]?)\}")]
    private static partial Regex Token();
}
