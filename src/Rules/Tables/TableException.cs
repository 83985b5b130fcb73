namespace Rules;

/// <summary>A game table that cannot be used. The message says where the fault is and what to do about it.</summary>
public sealed class TableException(string message) : Exception(message);
