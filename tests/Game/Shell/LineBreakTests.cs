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
    public void Chinese_and_Japanese_break_anywhere_but_before_a_mark_or_in_a_foreign_word(string text)
    {
        var plain = text.Replace("|", "");
        Assert.Equal(
            text,
            string.Concat(plain.Select((letter, i) => i > 0 && Fonts.MayBreak(plain[i - 1], letter) ? $"|{letter}" : $"{letter}"))
        );
    }
}
