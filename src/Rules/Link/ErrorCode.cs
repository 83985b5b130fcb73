/*
 * Plain integer constants for the code of an error answer, so they compare with the number in the
 * JSON without a cast.
 */
namespace Rules;

/// <summary>Why a request failed before or outside the game's rules.</summary>
public static class ErrorCode
{
    /// <summary>
    /// The compiler copies constants into the assemblies that use them, so a changed number needs
    /// those rebuilt too.
    /// </summary>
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
        NameNotAvailable = 9001,
        EmailNotAvailable = 9002,
        UserNameNotAvailable = 9003,
        DeviceInUse = 9004,
        MailNotSet = 9005;
}
