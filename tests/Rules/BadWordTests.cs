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

    [Theory]
    [InlineData("German", "So ein Scheiß, knapp verloren", "So ein ******, knapp verloren")]
    [InlineData("French", "Putain, quel pique-nique!", "******, quel pique-nique!")]
    [InlineData("Spanish", "La puta disputa", "La **** disputa")]
    [InlineData("Portuguese", "Caralho, meu time foi desviado kkkk", "*******, meu time foi desviado kkkk")]
    [InlineData("Italian", "Magnifica scazzottata, stronzo", "Magnifica scazzottata, *******")]
    [InlineData("Polish", "O kurwa, kuruję drużynę", "O *****, kuruję drużynę")]
    [InlineData("Russian", "Подстрахуй меня, мудак", "Подстрахуй меня, *****")]
    [InlineData("Japanese", "負けたから死ねと言った", "負けたから**と言った")]
    [InlineData("Korean", "출시발표 보지 마 씨발놈아", "출시발표 보지 마 **놈아")]
    [InlineData("Chinese", "我妈的队伍他妈的强", "我妈的队伍***强")]
    [InlineData("English", "La puta disputa", "La puta disputa")]
    public void A_players_own_language_counts_too(string language, string typed, string shown) =>
        Assert.Equal(shown, BadWords.CheckForBadWords(typed, language));

    [Theory]
    [InlineData("ARSCHLOCH", "")]
    [InlineData("ARSCHLÖCHER", "")]
    [InlineData("LATERNEN", "Kein Arschloch hier")]
    public void A_guild_is_named_in_its_leaders_language(string name, string motto) =>
        Assert.Equal("feedback_input_bad_words", GuildRules.FaultOf(name, motto, "German"));
}
