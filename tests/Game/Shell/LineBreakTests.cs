/*
 * Checks where lines of Chinese, Japanese and other texts may end. Each sample carries "|" at the
 * expected breaks; a test strips the bars, asks the font rules or the laid-out label for the
 * breaks, puts bars back there and compares the two texts.
 */
namespace Game.Tests.Shell;

public class LineBreakTests
{
    /// <summary>"|" stands where a line may end, besides at spaces.</summary>
    [Theory]
    [InlineData("好|的，|我|们|走。")]
    [InlineData("造|成|240%|攻|击")]
    [InlineData("大|喊|“宾|果！”")]
    [InlineData("「ビンゴ！」|ちょっ|と")]
    [InlineData("今|の|グランドマスター+|は")]
    [InlineData("Lanterns, 100%, -5, a Grão-|mestre")]
    [InlineData("등불을 켜요")]
    public void Chinese_and_Japanese_break_anywhere_but_before_a_mark_or_in_a_foreign_word(string text) =>
        Assert.Equal(text, Marked(text, Fonts.MayBreak));

    [Theory]
    [InlineData("酒場で|四つ|星以上の|試合を|2回見つける")]
    [InlineData("昇格させてくれたらお互い|得。")]
    [InlineData("昇格も|ピザも|酒場も、|全部カウント。")]
    [InlineData("引っ張りだこだね。")]
    [InlineData("古代コインで|エリートを。|みんな|志願者さ。")]
    public void Japanese_phrases_stay_whole_where_there_is_room(string text) => Assert.Equal(text, Marked(text, Fonts.BeginsPhrase));

    [Theory]
    [InlineData("フレンド希望の人はここで|待ってる。ぼくなら全員OKだな。")]
    [InlineData("古代コインでエリートを。|みんな志願者さ。だいたいは。")]
    [InlineData("ミッションひとつでメダル一枚。|メダルでゲージがたまる。")]
    public void Japanese_letters_are_a_little_smaller_where_a_line_would_end_in_a_word(string text)
    {
        const float size = 22;
        var plain = text.Replace("|", "");
        // The third sample wants 15 characters on the first line, but only 14.6 of full size fit,
        // so they have to be drawn smaller.
        var label = new Label(plain, size) { Overflow = Overflow.Wrap, Size = new(14.6f * size, 3 * size) };
        // Glyphs of one line share their Y, so the size of the first group is the index at which
        // the second line begins.
        var first = TextLayout.Of(label).Glyphs.CountBy(static glyph => glyph.Y).First().Value;
        Assert.Equal(text, plain.Insert(first, "|"));
    }

    [Theory]
    [InlineData("把碎片拿来，我给你拼成一|条龙。", 12)]
    [InlineData("把碎片拿来，我给你拼成|一条。", 12)]
    [InlineData("把碎片拿来我给你|拼成", 8)]
    [InlineData("斗士的护符达到| 10 级", 9)]
    public void A_last_character_does_not_stand_alone(string text, int room)
    {
        const float size = 22;
        var plain = text.Replace("|", "");
        // In the second sample 12 characters fit, but the break comes after 11, as 条 would
        // otherwise stand alone with its full stop.
        var label = new Label(plain, size)
        {
            Overflow = Overflow.Wrap,
            Align = Align.Left,
            Size = new((room + 0.2f) * size, 3 * size),
        };
        var first = TextLayout.Of(label).Glyphs.CountBy(static glyph => glyph.Y).First().Value;
        Assert.Equal(text, plain.Insert(first, "|"));
    }

    static string Marked(string text, Func<int, int, bool> isPlace)
    {
        // Rebuilds the sample by asking isPlace about each pair of neighbours. The first letter
        // has none before it and gets no bar.
        var plain = text.Replace("|", "");
        return string.Concat(plain.Select((letter, i) => i > 0 && isPlace(plain[i - 1], letter) ? $"|{letter}" : $"{letter}"));
    }
}
