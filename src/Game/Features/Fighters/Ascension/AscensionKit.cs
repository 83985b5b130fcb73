using Game.Heroes;

namespace Game.Ascension;

/// <summary>The themes and parts that the screens of this folder share.</summary>
static class AscensionKit
{
    public static readonly Theme Hall = new("MENU_PROMOTION", 0x1FA0B8)
    {
        Keeper = "fantasy_vendor_tiger",
        Ribbon = Style.Teal,
        Pattern = "stars",
    };

    public static readonly Theme Temple = new("MENU_TEMPLE", 0xD0405A)
    {
        Keeper = "fantasy_vendor_turtle",
        Pattern = "flames",
        Air = Air.Embers,
    };

    /// <summary>A fighter's card that can carry a word across the portrait (<see cref="HeroWidget.ChangeBonusText"/>).</summary>
    /// <param name="named">With room for the name below.</param>
    public static HeroWidget Card(float scale = 1, bool clickable = true, bool named = false)
    {
        var card = Kit.HeroCard(scale);
        (card.isClickable, card.CapArrow) = (clickable, null);
        var word = Kit.Loud("", Token.Heading, 108).Golden().At(0, -10);
        var name = Kit.Loud("", 22, 136).At(0, -104);
        card.Node.Children[0].Holding(word, name);
        card.Node.Add(new HeroWidgetSupport { bonusLabels = [word], nameLabels = [name] });
        if (named)
        {
            card.Fader.Height += 30 * scale;
            card.Node.Children[0].Y = 15 * scale;
        }
        return card;
    }

    /// <summary>Draws the fighter on a card that may have shown another one in any state.</summary>
    public static void Show(
        this HeroWidget card,
        HeroData hero,
        bool grey = false,
        bool picked = false,
        bool ready = false,
        string word = ""
    )
    {
        card.GrayMeOut(false);
        card.SetupHeroWidget(hero, -1);
        Core.SetActive(card.CheckmarkNode, picked);
        card.ShowNoti(ready);
        card.ChangeBonusText(word);
        if (grey)
            card.GrayMeOut(true);
    }

    /// <summary>"Power  1,200 → 1,450".</summary>
    public static string Gain(string what, int before, int after) =>
        $"{LanguageManager.Get(what).In(Token.TextSoft)}  {Kit.Amount(before)} → {Kit.Amount(after).In(Token.Good)}";

    /// <summary>The rank with the number of its step, which the card shows only as a small mark.</summary>
    public static string RankName(HeroData hero) =>
        hero.IsAscended ? $"{hero.GetFormattedRankName()} {hero.Progress.Ascension}"
        : hero.GrandMasterIndex is { } step ? $"{hero.GetFormattedRankName()}{step}"
        : hero.GetFormattedRankName();

    public static Colour RankColour(HeroData hero) =>
        hero.IsAscended ? Token.Gold : ColorList.GetHighlightColor(HeroData.GetRankColorType(hero.Progress.RankIndex)).WithAlpha(1);

    public static Sprite Arrow(float size) => Kit.Icon(Kit.Atlas, "promote_icon", size).Turned(-90);
}
