namespace Game;

/// <summary>Texts of the chosen language by key.</summary>
[StandIn("Localised texts")]
public static class LanguageManager
{
    /// <param name="n1">Takes the place of "_x_".</param>
    /// <param name="n2">Takes the place of "_y_".</param>
    public static string Get(string key, object? n1 = null, object? n2 = null) => key;

    public static bool HasKey(string key) => false;
}
