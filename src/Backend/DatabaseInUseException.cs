namespace Backend;

/// <summary>The database belongs to another running game. The message can be shown to the player.</summary>
public sealed class DatabaseInUseException() : Exception("The game is already running. Close it before you start it again.");
