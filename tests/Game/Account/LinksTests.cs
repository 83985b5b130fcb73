/*
 * Checks which links are handed to the static Opener, and that scrambled text survives a round
 * trip. The constructor swaps Opener for a recorder that reports success, and Dispose resets it
 * and the loaded links, since both outlive the test.
 */
using static Game.LinksManager;

namespace Game.Tests.Account;

public sealed class LinksTests : IDisposable
{
    readonly List<string> opened = [];

    public LinksTests() =>
        Opener = link =>
        {
            opened.Add(link);
            return true;
        };

    public void Dispose()
    {
        Opener = null;
        LoadLinks("{}");
    }

    [Fact]
    public void Only_pages_and_mails_leave_the_game()
    {
        LoadLinks(
            """{"discord": "https://talk.example/row", "Twitter": "file:///bin/sh", "Reddit": "calc.exe", "EmailFeedback": "us@row.example"}"""
        );
        // Tries every link type, yet only the https page is recorded. The lower-case "discord" key
        // still serves LinkType.Discord.
        foreach (var link in Enum.GetValues<LinkType>())
            OpenWebLink(link);
        // Percent-encoding keeps "&bcc=" inside the body instead of starting a new mail field.
        SendEmail("[SUPPORT]", "Joe & Ann?\n&bcc=all@row.example");
        Assert.Equal(
            [
                "https://talk.example/row",
                "mailto:us@row.example?subject=%5BSUPPORT%5D%20-%20X1V0&body=%0A%0A%0A%0AJoe%20%26%20Ann%3F%0A%26bcc%3Dall%40row.example",
            ],
            opened
        );
        LoadLinks("""{"Discord": "https://a.example/", "a": "", "b": "", "c": ""}"""); // as many as before, and yet others
        Assert.Equal(("https://a.example/", ""), (GetLink(LinkType.Discord), GetLink(LinkType.Twitter)));
    }

    /// <summary>
    /// The last row holds the neighbours of the surrogate range, the highest code unit and a NUL.
    /// </summary>
    [Theory]
    [InlineData("Two owls 🦉🦉 and a ｆａｎ\n")]
    [InlineData("")]
    [InlineData("\uD7FF\uE000\uFFFF\0")]
    public void A_scrambled_message_comes_back_whole(string text) => Assert.Equal(text, MivvoEncrypter.Decrypt(MivvoEncrypter.Crypt(text)));
}
