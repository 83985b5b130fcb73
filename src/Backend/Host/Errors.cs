namespace Backend.Host;

/// <summary>The request failed before or outside the game's rules. The client acts on the code.</summary>
sealed class RequestException(int code, string message) : Exception(message)
{
    public int Code => code;
}

static class ErrorCode
{
    public const int InvalidParameters = 1000,
        AccountNotFound = 1001,
        InvalidUserNameOrPassword = 1003,
        InvalidEmail = 1005,
        InvalidPassword = 1008,
        UnknownError = 1039,
        InvalidRequest = 1071,
        NotAuthenticated = 1074,
        NotAuthorised = 1089,
        ServiceUnavailable = 1123,
        InvalidEmailOrPassword = 1142,
        // Our own: the client shows their message and has nothing else to do about them.
        NameNotAvailable = 9001,
        EmailNotAvailable = 9002,
        UserNameNotAvailable = 9003,
        DeviceInUse = 9004,
        MailNotSet = Requests.MailNotSet;
}
