using static Rules.Enums;

namespace Rules;

/// <param name="Indexes">Mails that were claimed, or read if they have no rewards.</param>
/// <param name="DeleteList">A mail may stand in both lists.</param>
[Call(PlayFabCalls.MAIL_ACTION)]
public sealed record MailCall(int[]? Indexes = null, int[]? DeleteList = null) : ICall
{
    /// <summary>In any answer: the mail that the call has sent, or an array if there are several.</summary>
    public const string NewMail = "newMail";

    /// <summary>Begins a title or message that is a JSON object of texts by language.</summary>
    public const string ByLanguage = "__";
}
