/*
 * Holds optional labels and a second glow for a fighter's card; HeroWidget reaches it through
 * Support and forwards texts to it.
 */
namespace Game.Heroes;

/// <summary>What some screens add to a fighter's card: names, a bonus, a word across the portrait.</summary>
public sealed class HeroWidgetSupport : Component
{
    public Sprite? Glow2;
    public Label[] nameLabels = [],
        bonusLabels = [];

    public void ShowNames(HeroData heroData) => Core.SetText(nameLabels, heroData.DisplayName.ToUpperInvariant());

    public void UpdateBonusLabels(string bonusText)
    {
        Core.SetText(bonusLabels, bonusText);
        // Only the first label is switched: "" hides it, "+5%" shows it.
        if (bonusLabels.Length > 0)
            Core.SetActive(bonusLabels[0], bonusText.Length > 0);
    }

    /// <summary>
    /// HeroWidgetsManager.Get calls this, so a reused card drops its former texts.
    /// </summary>
    public void Reset()
    {
        Core.SetActive(Glow2, false);
        foreach (var labels in (ReadOnlySpan<Label[]>)[bonusLabels, nameLabels])
        {
            if (labels.Length > 0)
                Core.SetActive(labels[0], false);
            Core.SetText(labels, "");
        }
    }
}
