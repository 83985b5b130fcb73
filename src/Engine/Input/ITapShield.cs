namespace Engine;

/// <summary>On a component that keeps presses away for a while, anywhere on the stage.</summary>
public interface ITapShield
{
    /// <summary>Nothing that is drawn behind its node can be pressed.</summary>
    bool ShieldsWhatIsBehind { get; }

    /// <summary>Neither can anything inside its node.</summary>
    bool ShieldsItself { get; }
}
