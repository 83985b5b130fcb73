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

    /// <summary>The backend wants to be asked again after so many seconds.</summary>
    public int? RetryAfter { get; init; }
}
