namespace Backend.Host;

/// <summary>The request failed before or outside the game's rules. The client acts on the code.</summary>
sealed class RequestException(int code, string message) : Exception(message)
{
    public int Code => code;
}
