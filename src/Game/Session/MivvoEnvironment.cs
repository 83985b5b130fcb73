namespace Game;

/// <summary>Which backend the game talks to.</summary>
public static class MivvoEnvironment
{
    /// <summary>The development backend, with a world of its own.</summary>
    public static bool IsForce_DEV { get; private set; }

    /// <summary>Connects the game to the other backend; set by whoever started the game. It takes effect with the next login.</summary>
    public static Action<bool>? Switch { get; set; }

    public static void ToggleForce_DEV()
    {
        IsForce_DEV = !IsForce_DEV;
        Switch?.Invoke(IsForce_DEV);
    }
}
