/*
 * Fills and hides optional additions to a hero's card. Whoever builds the card sets the public
 * parts it wants and leaves the others null or empty; Reset hides and empties them all.
 */
namespace Game.Heroes;

/// <summary>What some screens add to a fighter's card: names, a bonus, a word across the portrait.</summary>
public sealed class HeroWidgetSupport : Component
{
    public Sprite? Glow,
        Glow2;
    public Label? MaxLabel,
        SelectedLabel;
    public Label[] nameLabels = [],
        rankLabels = [],
        bonusLabels = [];

    /// <summary>
    /// Remembered in Awake, so MaxLabel has to be set before. GrayOutMax mixes from this colour, so
    /// graying twice gets no darker.
    /// </summary>
    Colour maxColor;

    protected override void Awake()
    {
        if (MaxLabel is not null)
            maxColor = MaxLabel.Colour;
    }

    public void GrayOutMax(bool on) => MaxLabel?.Colour = on ? Colour.Lerp(maxColor, Colour.Black, 0.5f) : maxColor;

    public void ShowNames(HeroData heroData)
    {
        Core.SetText(nameLabels, heroData.DisplayName.ToUpperInvariant());
        Core.SetText(rankLabels, heroData.GetFormattedRankName());
    }

    /// <param name="amount">In percent.</param>
    public void UpdateBonusLabels(string bonusText)
    {
        Core.SetText(bonusLabels, bonusText);
        // Only the first label is switched, and an empty text hides it.
        if (bonusLabels.Length > 0)
            Core.SetActive(bonusLabels[0], bonusText.Length > 0);
    }

    public void Reset()
    {
        foreach (var part in (ReadOnlySpan<Component?>)[SelectedLabel, MaxLabel, Glow, Glow2])
            Core.SetActive(part, false);
        foreach (var labels in (ReadOnlySpan<Label[]>)[bonusLabels, rankLabels, nameLabels])
        {
            // An empty array has no first label to hide.
            if (labels.Length > 0)
                Core.SetActive(labels[0], false);
            Core.SetText(labels, "");
        }
    }
}
