namespace Engine;

/// <summary>On a screen that the player taps through: prizes, a talk.</summary>
public interface IShow
{
    /// <summary>Fast taps go on through it, and do not change what the next ones mean.</summary>
    bool IsShowing { get; }
}
