namespace Rules.Tests;

public class BadWordTests
{
    [Theory]
    [InlineData("oh crap!", "oh *****")]
    [InlineData("shiiiit happens", "******* happens")]
    [InlineData("assss", "*****")]
    [InlineData("sh!t", "****")]
    [InlineData("see www.example.org now", "see *************** now")]
    [InlineData("first class pass!", "first class pass!")]
    [InlineData("as good as Bob", "as good as Bob")]
    [InlineData("kkkk", "kkkk")] // laughter in Portuguese
    public void Disguised_words_are_hidden_and_harmless_ones_stay(string typed, string shown) =>
        Assert.Equal(shown, BadWords.CheckForBadWords(typed));
}
