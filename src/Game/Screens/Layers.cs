namespace Game;

/// <summary>What lies over what. Screens lie in the order in which they were opened, each on a layer of its own.</summary>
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
