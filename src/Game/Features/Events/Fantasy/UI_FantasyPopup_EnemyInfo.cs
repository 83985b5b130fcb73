/*
 * Shows the week's enemies as cards above a row of perk cards, with the text of one chosen perk
 * below. Build creates the cards, and PerkCard adds a frame to the shared list for each perk.
 * Setup then selects the first perk, and a tap on another goes through OnClickPerk to
 * RefreshPerkSelection, which moves the frame and rewrites the text.
 */
using Game.Heroes;

namespace Game.Fantasy;

/// <summary>This week's villain and minions, and the perk that they gain with each part.</summary>
public sealed class UI_FantasyPopup_EnemyInfo : PopupHelper
{
    /// <summary>
    /// Matched by index to Book.Enemies, so the villain must come first and there can be at most
    /// three enemies.
    /// </summary>
    static readonly string[] roles = ["boss", "front_row", "back_row"];

    /// <summary>
    /// One frame per perk, in the order of the cards; the index is the perk's place.
    /// </summary>
    readonly List<Sprite> frames = [];
    Label perkTitle = null!,
        perkLabel = null!;

    static UserData.FantasyData Book => UserData.MyFantasyData;

    [Layout("UI/FantasyPopup_EnemyInfo")]
    static Node Build(UI_FantasyPopup_EnemyInfo s) =>
        Kit.Dialog(
            s,
            FantasyLooks.Theme with
            {
                Keeper = Book.Enemies[0].VendorSpriteName,
            },
            "team_enemies",
            Kit.Across(Token.S8, [.. Book.Enemies.Select(HeroCard)]),
            Kit.Section("fantasy_enemy_perks"),
            Kit.Across(Token.S12, [.. Book.Rolls.EnemyPerkRolls.Select(s.PerkCard)]),
            Kit.Plate("well_paper", Kit.DialogWidth, 150)
                .Holding(
                    Kit.Down(Token.S8, (s.perkTitle = Kit.Heading("", width: 520)).Named("perk title"), s.perkLabel = Kit.Prose("", 520))
                )
        );

    static Node HeroCard(FantasyFigure figure, int index)
    {
        // The hero must exist in HeroDB, as its type picks the class icon; the icon's name is
        // lowercased to fit.
        var faction = HeroDB.GetRawData(figure.Hero)!._type;
        var portrait = Kit.Icon("Cards", "portrait_fantasy_" + figure.Prefix, 140).At(0, 14);
        var name = Kit.Paragraph("fantasy_hero_" + figure.Prefix, 164, 56, Token.Caption).Light();
        var card = Kit.ThemeCard(188, 272)
            .Holding(
                Kit.Loud(roles[index], Token.Caption, 160).Tinted(index == 0 ? Token.Gold : Token.TextLight).At(0, 108),
                portrait,
                Kit.Icon(Kit.Atlas, index == 0 ? "avatar_frame_gold" : "avatar_frame_silver", 144).At(0, 14),
                Kit.Icon(Kit.Atlas, $"hero_class_{faction}".ToLowerInvariant(), 44).At(-58, 68),
                name.At(0, -92)
            );
        return Kit.Bare(card, 188, 272, () => UI_ToolTipWidget.Show(portrait, "fantasy_hero_tooltip" + index)).Named($"enemy {index}");
    }

    Node PerkCard(int perk, int place)
    {
        // The first perk belongs to the second part, hence the numeral place + 2. At Tier 2,
        // places 0 and 1 are active, and later ones are faded and padlocked but can still be
        // tapped.
        var isActive = place < Book.Tier;
        // The frame just added is read back as frames[place], which holds as long as the cards are
        // made once each, in order.
        frames.Add(Kit.Plate("glow_frame", 104, 128).Tinted(Token.Gold));
        var card = Kit.ThemeCard(104, 128)
            .Holding(
                frames[place],
                Kit.Icon(Kit.Atlas, $"fantasy_enemyperk_icon_{perk:00}", 72).Faded(isActive ? 1 : 0.45f).At(0, 16),
                Kit.Loud(Core.ToRoman(place + 2), Token.Body, 80).At(0, -38)
            );
        if (!isActive)
            card.Holding(Kit.Icon(Kit.Atlas, "padlock", 36).At(30, 42));
        return Kit.Bare(card, 104, 128, () => OnClickPerk(place)).Named($"perk {place}");
    }

    protected override void Setup() => RefreshPerkSelection(0);

    void OnClickPerk(int place)
    {
        SoundManager.Tick();
        RefreshPerkSelection(place);
        Core.SlideMeX(perkLabel.Node, 30, 0.25f);
    }

    void RefreshPerkSelection(int place)
    {
        foreach (var (i, frame) in frames.Index())
            frame.Node.Active = i == place;
        var title = LanguageManager.Get("fantasy_enemyperk_title", Core.ToRoman(place + 2));
        perkTitle.Text = place < Book.Tier ? title : title.In(Token.Of(Style.Vermilion));
        // The text key counts one above the roll while the icon uses the roll itself: roll 4 reads
        // info_05 here and icon_04 on its card. The perk's strength comes from its place, not from
        // the roll.
        perkLabel.Text = UI_SkillWidget.GetDescription($"fantasy_enemyperk_info_{Book.Rolls.EnemyPerkRolls[place] + 1:00}", place + 1);
    }
}
