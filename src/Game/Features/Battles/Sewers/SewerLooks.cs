namespace Game.Sewers;

/// <summary>The name and colors of each sewer. None is the main one.</summary>
public static class SewerLooks
{
    public static string Title(ColorType sewer) => LanguageManager.Get("sewer_title_" + (sewer == ColorType.None ? "main" : Word(sewer)));

    /// <summary>The faction in the names of texts and pictures.</summary>
    public static string Word(ColorType sewer) => StringX.IsPurpleOrWhite(sewer) ? "purple_and_white" : sewer.ToString().ToLowerInvariant(); // not a text

    public static Theme Theme(ColorType sewer)
    {
        var (colour, ribbon) = sewer switch
        {
            ColorType.Red => (0xE23F32u, Style.Vermilion),
            ColorType.Green => (0x4FAE3Au, Style.Leaf),
            ColorType.Yellow => (0xD99A1Fu, Style.Amber),
            ColorType.Blue => (0x2E82E4u, Style.Blue),
            ColorType.Purple => (0x9446DAu, Style.Purple),
            _ => (0x1FA088u, Style.Teal),
        };
        return new(Scenery(nameof(Popups.BATTLE_SEWER), sewer), colour)
        {
            Ribbon = ribbon,
            Pattern = "drops",
            Air = Air.Bubbles,
        };
    }

    public static string Scenery(string scene, ColorType sewer) =>
        sewer == ColorType.None ? scene : $"{scene}_{(sewer is ColorType.White ? ColorType.Purple : sewer).ToString().ToUpperInvariant()}";

    /// <param name="level">Floors that were cleared before it.</param>
    public static string Floor(int level) => LanguageManager.Get("menu_fight_floor", level + 1);
}
