/*
 * Shows the tier of a hard boost as a coloured letter, or as a text given by the caller, on one or
 * more labels. Init turns the tier into a grade and uses it as the index into the tables of
 * letters, colours and font sizes. A tier of zero or less goes to DisableMe, which blanks the
 * labels and the glow but leaves the component active.
 */
namespace Game.Heroes;

/// <summary>The grade of a hard boost, from D to S, in its colours. Three tiers share a grade.</summary>
public sealed class UI_MiniHardBoost : Component
{
    /// <summary>By grade: D, C, B, A, S.</summary>
    static readonly string[] boostText = ["D", "C", "B", "A", "S"];
    /// <summary>
    /// These tables and fontSizes are read with the same index as boostText, so each needs an entry
    /// for every grade.
    /// </summary>
    static readonly Colour[] mainColor =
        [Colour.Hex(0xB8EE62), Colour.Hex(0x84D2FF), Colour.Hex(0xDDA4FF), Colour.Hex(0xFFE680), Colour.Hex(0xFFB0A0)],
        gradientColor = [Colour.Hex(0x5FC13A), Colour.Hex(0x2E82E4), Colour.Hex(0x9446DA), Colour.Hex(0xF2AC26), Colour.Hex(0xE0383C)],
        outlineColor = [Colour.Hex(0x14401F), Colour.Hex(0x14285F), Colour.Hex(0x35106A), Colour.Hex(0x6A3208), Colour.Hex(0x6A0C26)];
    static readonly int[] fontSizes = [22, 22, 24, 26, 28];

    public required Label[] labels;

    /// <summary>Lit behind the two best grades.</summary>
    public required Sprite Glow { get; init; }

    /// <param name="tierText">Instead of the grade's letter.</param>
    public void Init(int tier, string tierText)
    {
        Core.SetActive(this, true);
        if (tier <= 0)
        {
            DisableMe();
            return;
        }
        // Tiers 1 to 3 give 0, 4 to 6 give 1, and 13 gives 4. Tier 16 would give 5 and is held at
        // 4.
        var grade = Math.Min((tier - 1) / 3, boostText.Length - 1);
        var onDetails = UI_HeroDetailsPopup.Instance is not null;
        var (main, outline) = (mainColor[grade], outlineColor[grade]);
        if (onDetails)
            (main, outline) = (Colour.Lerp(main, Colour.White, 0.5f), Colour.Lerp(outline, Colour.Black, 0.5f));
        Glow.Node.Active = grade >= boostText.Length - 2;
        Glow.Colour = gradientColor[grade].WithAlpha(0.8f);
        foreach (var label in labels)
        {
            // A running tween is finished first, so that it cannot write over the values set next.
            Tweens.Complete(label);
            label.Text = tierText.Length > 0 ? tierText : boostText[grade];
            label.FontSize = fontSizes[grade] - (onDetails ? 2 : 0);
            (label.Colour, label.OutlineColour, label.Gradient) = (main, outline, (Colour.White, gradientColor[grade]));
        }
    }

    public void DisableMe()
    {
        Core.SetText(labels, "");
        Glow.Node.Active = false;
    }
}
