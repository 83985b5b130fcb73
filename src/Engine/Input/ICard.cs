namespace Engine;

/// <summary>On a component that shows one of several things that may look the same. A double click does not mean the next one, too.</summary>
public interface ICard
{
    object? Shown { get; }
}
