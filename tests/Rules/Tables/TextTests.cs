using System.Text.RegularExpressions;
using static Rules.Enums;

namespace Rules.Tests.Tables;

public partial class TextTests
{
    [Fact]
    public void Every_fighter_has_a_name_and_words_for_its_skills() =>
        Assert.Empty(
            from row in Assets.Table("heroes").Lines
            where row["item"] != ""
            let skills = row.Name<RarityType>("rarity") switch
            {
                RarityType.Base => 2,
                RarityType.Super => 3,
                _ => 4,
            }
            from key in Enumerable
                .Range(0, skills)
                .SelectMany(slot => new[] { $"sk_{row["prefix"]}_{slot}", $"sk_{row["prefix"]}_{slot}_title" })
                .Append(row["item"])
            where !Assets.Texts.Value.ContainsKey(key)
            select key
        );

    /// <summary>The game replaces [10/20/30] and [FFE317]; anything else in brackets would be shown as it stands.</summary>
    [Fact]
    public void Texts_are_finished() =>
        Assert.Empty(
            from text in Assets.Texts.Value
            where
                text.Value.Trim() != text.Value
                || text.Value.Length == 0
                || text.Value.Count(letter => letter == '[') != text.Value.Count(letter => letter == ']')
                || Unfinished().IsMatch(text.Value)
            select $"{text.Key}: {text.Value}"
        );

    [GeneratedRegex(@"\{\d|\bTODO\b|lorem|  |\bxxx\b", RegexOptions.IgnoreCase)]
    private static partial Regex Unfinished();
}
