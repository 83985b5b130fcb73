namespace Game;

/// <summary>Why the backend refused or could not answer.</summary>
public sealed record CallError(
    string ApiEndpoint,
    int HttpCode,
    string HttpStatus,
    string Error,
    string ErrorMessage,
    Dictionary<string, List<string>>? ErrorDetails = null
)
{
    public int Code { get; init; }

    /// <summary>Seconds after which the backend wants to be asked again.</summary>
    public int? RetryAfter { get; init; }

    /// <summary>What the player is told. Whatever they can have caused themselves is in their language.</summary>
    public string Sentence =>
        Code switch
        {
            ErrorCode.InvalidEmailOrPassword or ErrorCode.InvalidUserNameOrPassword => LanguageManager.Get("login_wrong"),
            ErrorCode.InvalidEmail => LanguageManager.Get("feedback_input_valid_email"),
            ErrorCode.InvalidPassword => LanguageManager.Get("feedback_input_password_length"),
            ErrorCode.EmailNotAvailable => LanguageManager.Get("register_email_taken"),
            ErrorCode.NameNotAvailable => LanguageManager.Get("name_not_available"),
            ErrorCode.MailNotSet => LanguageManager.Get("reset_password_no_mail"),
            _ when LanguageManager.HasKey(ErrorMessage) => LanguageManager.Get(ErrorMessage), // such as a full disk
            _ => ErrorMessage,
        };
}
