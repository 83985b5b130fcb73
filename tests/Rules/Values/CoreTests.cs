using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Rules.Tests.Values;

public class CoreTests
{
    public static TheoryData<object?, int> Integers =>
        new()
        {
            { "12", 12 },
            { "12.5", -1 },
            { "", -1 },
            { null, -1 },
            { 5L, 5 },
            { (1L << 32) + 7, 7 },
            { 12.0, 12 },
            { 12.5, -1 },
            { true, -1 },
            { JsonNode.Parse("42"), 42 },
            { JsonNode.Parse("42.0"), 42 },
            { JsonNode.Parse("\"42\""), 42 },
            { JsonNode.Parse("[42]"), -1 },
            { JsonValue.Create(42), 42 },
        };

    [Theory, MemberData(nameof(Integers))]
    public void An_integer_is_read_from_anything(object? value, int expected) => Assert.Equal(expected, Core.TryParseInt(value));

    [Fact]
    public void Names_are_read_in_any_case_and_by_number()
    {
        Assert.Equal(Currency.Gold, Core.TryParseEnum("gold", Currency.None));
        Assert.Equal(Currency.Gold, Core.TryParseEnum(Currency.None, JsonNode.Parse("\"GOLD\"")));
        Assert.Equal(MivvoStats.MivvoBools, Core.TryParseEnum("57", MivvoStats.None));
        Assert.Equal(StatisticsType.XpLevel, Core.TryParseEnum("xplevel", StatisticsType.None));
        Assert.Equal(HeroName.None, Core.TryParseEnum("Smith, Sarah", HeroName.None));
        Assert.Equal(HeroName.None, Core.TryParseEnum(null, HeroName.None));
    }

    [Fact]
    public void Moments_become_utc()
    {
        Assert.Equal(new DateTime(2026, 1, 2, 1, 4, 5, DateTimeKind.Utc), Core.TryParseDateTimeUTC("2026-01-02T03:04:05+02:00"));
        Assert.Equal(DateTime.MinValue, Core.TryParseDateTimeUTC("soon"));
    }

    [Theory]
    [InlineData(9_999, "9,999")]
    [InlineData(10_000, "10K")]
    [InlineData(10_999, "11.0K")]
    [InlineData(12_345, "12.3K")]
    [InlineData(20_050, "20K")]
    [InlineData(999_949, "999.9K")]
    [InlineData(999_950, "1.0M")]
    [InlineData(1_500_000, "1.5M")]
    [InlineData(1_999_999, "2.0M")]
    [InlineData(2_000_000_000, "2B")]
    [InlineData(-12_345, "-12,345")]
    public void Large_numbers_are_shortened(long number, string text) => Assert.Equal(text, Core.ConvertIntToAbbreviatedString(number));

    [Theory]
    [InlineData(999, "999")]
    [InlineData(1_000, "1K")]
    [InlineData(1_260, "1.3K")]
    [InlineData(999_999, "1.0M")]
    [InlineData(2_500_000_000, "2,500M")]
    public void Damage_is_shortened_earlier(long damage, string text) => Assert.Equal(text, Core.AbbreviateDamage(damage));

    [Theory]
    [InlineData(50, false, 50)]
    [InlineData(57, false, 55)]
    [InlineData(949, false, 940)]
    [InlineData(12_345, false, 12_000)]
    [InlineData(123_456, false, 123_000)]
    [InlineData(3, true, 0)]
    [InlineData(949, true, 900)]
    public void Rewards_are_tidy(float input, bool highSpread, int expected) =>
        Assert.Equal(expected, Core.MivvoRoundDown(input, highSpread));

    /// <summary>Merging the two roundings would change stored values: a half goes up in one, to the even neighbour in the other.</summary>
    [Fact]
    public void Two_roundings_stay_apart()
    {
        Assert.Equal((3, 2, -2), (MivvoHelper.RoundToInt(2.5f), MivvoHelper.RoundToInt(2.49f), MivvoHelper.RoundToInt(-2.5f)));
        Assert.Equal((2, 4, 2), (Core.BuffMe(1, 2.5f), Core.BuffMe(1, 3.5f), Core.BuffMe(5, 50)));
        Assert.Equal((20, 10), (Core.RoundToNearestDivisible(15, 10), Core.RoundToNearestDivisible(14, 10)));
        Assert.Equal((120_000, 9_000), (Core.MivvoRoundDownBigTime(123_456, 2), Core.MivvoRoundDownBigTime(9_999, 2)));
    }

    [Fact]
    public void Powers_leave_the_range_loudly()
    {
        Assert.Equal((0, 1, 1024), (Core.PowInt(2, -1), Core.PowInt(2, 0), Core.PowInt(2, 10)));
        Assert.Throws<OverflowException>(() => Core.PowInt(10, 10));
    }

    [Fact]
    public void Numbers_become_words()
    {
        Assert.Equal(
            ("12.5%", "50%", "1%", "0%"),
            (
                Core.ShowPercentage(0.125f, 2),
                Core.ShowPercentage(0.5f, 2),
                Core.ShowPercentageRoundedUp(0.001f),
                Core.ShowPercentageRoundedUp(0)
            )
        );
        Assert.Equal(("MCMXCIV", "", "AB", "AZ"), (Core.ToRoman(1994), Core.ToRoman(0), Core.ToAlphabet(28), Core.ToAlphabet(52)));
        Assert.Equal(
            (17, null, null),
            (Core.GetFirstIntegerInString("hero_17_2"), Core.GetFirstIntegerInString("none"), Core.GetFirstIntegerInString("99999999999"))
        );
    }

    [Fact]
    public void Best_teams_count_white_with_purple()
    {
        Assert.Equal(UserDataType.None, Enums.GetBestTeamFaction(ColorType.White));
        Assert.Equal(ColorType.Purple, Enums.GetBestTeamFaction(UserDataType._BestTeamPurpleAndWhite));
        Assert.True(StringX.IsOfFactionType(ColorType.White, ColorType.Purple));
        Assert.False(StringX.IsOfFactionType(ColorType.Red, ColorType.Blue));
    }
}
