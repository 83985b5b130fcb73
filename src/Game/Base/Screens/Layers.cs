namespace Game;

/// <summary>Draw layers, back to front. Each screen gets its own layer, in the order of opening.</summary>
public static class Layers
{
    public const int Street = 0,
        Lobby = 10,
        Battle = 20,
        Screens = 100,
        Hud = 1000,
        Busy = 1050,
        Prompt = 1100,
        Tooltip = 1200,
        Tutorial = 1300,
        Effects = 1400,
        Toast = 1500,
        Curtain = 1600;
}
