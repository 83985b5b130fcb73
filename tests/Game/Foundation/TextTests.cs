/*
 * Checks the texts that players read: clock strings, faction colours and the names of rewards and
 * stats. The clock and colour tests compare fixed inputs with fixed results. The name test needs
 * no table of expected names, as it compares the key built for each name with the key column of
 * the English text files.
 */
using System.Text.RegularExpressions;
using static Rules.Enums;

namespace Game.Tests.Foundation;

public class TextTests
{
    /// <summary>
    /// Hours appear only when there are some or when they are forced: 3725 is 3600 + 125 and gives
    /// 1:02:05, while 125 gives 02:05 or, forced, 00:02:05.
    /// </summary>
    [Theory]
    [InlineData(3725, false, "1:02:05")]
    [InlineData(125, false, "02:05")]
    [InlineData(125, true, "00:02:05")]
    public void Clocks(int seconds, bool force, string text) => Assert.Equal(text, Core.TimerFromSeconds(seconds, force));

    /// <summary>
    /// Exactly two days still read as 48:00:00. Beyond that the days are split off: 200,000 -
    /// 172,800 leaves 27,200, which is 7h 33m 20s.
    /// </summary>
    [Theory]
    [InlineData(90, "00:01:30")]
    [InlineData(26 * 3600, "26:00:00")]
    [InlineData(172_800, "48:00:00")]
    [InlineData(200_000, "2d 7h 33m 20s")]
    public void Countdowns(int seconds, string text) => Assert.Equal(text, Core.TimerFromSecondsNew(seconds));

    [Fact]
    public void Colours_of_factions()
    {
        Assert.Equal(
            ("[82EBFFFF]", "82EBFFFF"),
            (ColorList.GetFontString(ColorType.Blue, true), ColorList.GetFontString(ColorType.Blue, false))
        );
        Assert.Equal(ColorList.GetFontColor(ColorType.Red), ColorList.GetFontColor(ColorType.None));
        Assert.Equal(0.5f, ColorList.GetHighlightColor(ColorType.Purple, 0.5f).A);
        // Text that is no hex number gives the default colour and does not throw.
        Assert.Equal((Colour.Hex(0x00FF00), default), (ColorList.HexToColor("00FF00"), ColorList.HexToColor("grass")));
        // The glow is half opaque unless told otherwise, but None stays invisible even when full
        // opacity is asked for.
        Assert.Equal(
            (0.5f, 0.9f, 0),
            (
                ColorList.GetGlowColor(ColorType.Blue).A,
                ColorList.GetGlowColor(ColorType.Blue, 0.9f).A,
                ColorList.GetGlowColor(ColorType.None, 1).A
            )
        );
    }

    /// <summary>A name without a text would show its key to players.</summary>
    [Fact]
    public void Every_name_of_a_reward_or_stat_has_its_text()
    {
        var known = Directory
            .GetFiles(Path.Combine(Tables.Assets, "texts", "English"), "*.csv")
            .SelectMany(file => new TableFile(file).Lines)
            .Select(line => line["key"])
            .ToHashSet();
        // Enum.GetValues sorts by value, so SkipLast(1) leaves out the highest member of each
        // enum.
        object[] named =
        [
            .. Enum.GetValues<Currency>().Except([Currency.None, Currency.FantasyHard, Currency.FantasySoft, Currency.IAPs]).Cast<object>(),
            .. Enum.GetValues<RankType>().SkipLast(1).Cast<object>(),
            .. Enum.GetValues<RarityType>().SkipLast(1).Cast<object>(),
            MaterialType.Brick,
            .. Enum.GetValues<StageType>().SkipLast(1).Cast<object>(),
            "Speed",
            "hof_Slots",
            "xp_bar",
            "bounty_icon",
        ];
        // Texts are keys until a language is loaded.
        Assert.Empty(
            from name in named
            from isPlural in new[] { false, true }
            let key = MivvoHelper.GetEnumName(name, isPlural)
            where !known.Contains(key) && !Regex.IsMatch(key, "^bingo_(soft|hard)_$")
            select $"{name}: {key}"
        );
    }
}
