namespace Backend;

/// <summary>
/// A server function refuses what is forged or impossible: nothing of the call is kept, and the client
/// shows the reason and starts anew. For a small mismatch clamp, apply and call <see cref="Player.Warn"/> instead.
/// </summary>
public sealed class Refusal(string reason) : Exception(reason);
