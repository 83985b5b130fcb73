/*
 * Draws a guild's emblem and the card that presents a guild in a list. Both are built empty and
 * filled later, the emblem by RefreshVisuals and the card by Show, so one card can be given
 * another guild. The card's buttons read the guild shown last. FactsOf and ShowJoin also serve
 * UI_GuildSnapScreen, which keeps the facts and the join rules the same in both places.
 */
namespace Game.Guild;

/// <summary>A guild's emblem: a crest on a badge.</summary>
public sealed class UI_GuildWidget_Emblem : Component
{
    Sprite badge = null!,
        crest = null!;

    public static UI_GuildWidget_Emblem Build(float size)
    {
        var emblem = new UI_GuildWidget_Emblem { badge = Kit.Part("gb_00_00"), crest = Kit.Part("gc_00") };
        // Both layers share one factor taken from the badge's height, so the crest keeps its
        // proportion to the badge. A badge 232 high at size 116 would be scaled by 0.5.
        var layers = new Node("layers", emblem.badge, emblem.crest).Scaled(size / emblem.badge.Height);
        // The scale sits on the inner node, so the outer one can state the plain size.
        return new Node("emblem", layers).With(new Widget { Size = new(size) }).Add(emblem);
    }

    /// <summary>
    /// The order matters: the first name is the badge, the second the crest.
    /// </summary>
    public void RefreshVisuals(GuildData.SettingsData settings) => (badge.Name, crest.Name) = (settings.Emblem[0], settings.Emblem[1]);
}

/// <summary>A guild's card in a list: emblem, flag, name, motto, size and privacy. A tap opens its snapshot.</summary>
public sealed class UI_GuildWidget : Component, IShows<GuildData>
{
    /// <summary>
    /// Left is where the column of texts begins; emblem, flag and tag are placed by their distance
    /// to the left of it.
    /// </summary>
    const float Height = 148,
        Left = -Kit.PageWidth / 2 + 148;

    UI_GuildWidget_Emblem emblem = null!;
    Sprite card = null!,
        flag = null!;
    Label name = null!,
        description = null!,
        facts = null!;
    Badge newTag = null!;
    ButtonHelper join = null!;
    /// <summary>
    /// Null until the first Show. The taps rely on a guild having been shown before.
    /// </summary>
    GuildData? data;

    public static UI_GuildWidget Build()
    {
        const float room = 380;
        // Made before its parts because the join button's action captures it and looks up data
        // only when pressed.
        var w = new UI_GuildWidget();
        w.card = Kit.Card(Kit.PageWidth, Height)
            .Holding(
                (w.emblem = UI_GuildWidget_Emblem.Build(116)).At(Left - 76, 4),
                (w.flag = Kit.Icon(Kit.Atlas, "flag_icon__00", 42)).At(Left - 36, -38),
                (w.newTag = Kit.Badge("", "teal")).At(Left - 100, 52),
                (w.name = Kit.Heading("", Token.Heading, room)).Left().Named("name").At(Left, 46),
                (w.description = Kit.Paragraph("", room, 56, Token.Caption)).Soft().Left().At(Left, 2),
                (w.facts = Kit.Heading("", Token.Caption, room)).Left().At(Left, -42),
                (w.join = Kit.Button("", () => Guilds.Join(w.data!), Style.Secondary, 168, Token.ButtonRow)).Named("join").At(260, 2)
            );
        return Kit.Bare(w.card, Kit.PageWidth, Height, w.WidgetClicked).Named("guild card").Node.Add(w);
    }

    public void Show(GuildData guild) => Show(guild, isProposed: false);

    /// <summary>
    /// A proposed guild differs in looks alone: a gold card and a primary join button.
    /// </summary>
    public void Show(GuildData guild, bool isProposed)
    {
        data = guild;
        card.Name = isProposed ? "card_gold" : "card";
        emblem.RefreshVisuals(guild.Settings);
        flag.Show(Kit.Atlas, guild.Settings.FlagPicture, 42);
        // An older guild gets an empty text, which also clears the tag left by the guild shown
        // before.
        newTag.Show(guild.IsGuildLessThan2DaysOld ? LanguageManager.Get("guild_new_tag") : "");
        (name.Text, description.Text, facts.Text) = (Label.Escape(guild.Name), Label.Escape(guild.Description), FactsOf(guild));
        ShowJoin(join, guild, isProposed ? Style.Primary : Style.Secondary);
    }

    /// <summary>"24/30 · Open · Lv 10+".</summary>
    public static string FactsOf(GuildData guild) =>
        LanguageManager.Get("guild_size", guild.GuildSize, CloudStats.MaxGuildSize)
        + $" · {LanguageManager.Get(guild.Settings.IsPrivate ? "guild_privacy_private" : "guild_privacy_open")}"
        + (guild.Settings.XpRequirement > 0 ? $" · {Kit.LevelText(guild.Settings.XpRequirement)}+" : "");

    internal static void ShowJoin(ButtonHelper button, GuildData guild, Style style)
    {
        // Only a private guild can keep the player waiting; for an open one an earlier application
        // is ignored and the button offers to join.
        var waits = guild.Settings.IsPrivate && Guilds.HasApplied(guild);
        button.Say(
            waits ? "guild_applied"
            : guild.Settings.IsPrivate ? "guild_apply"
            : "guild_join_button"
        );
        // A full guild or too low a level blocks the button without changing its text. With a
        // requirement of 10, level 9 is blocked and level 10 is enough.
        button.Usable(!waits && !guild.IsFull && Statistics.XpLevel >= guild.Settings.XpRequirement, style);
    }

    void WidgetClicked()
    {
        SoundManager.Click(true);
        UI_GuildSnapScreen.Open(data!);
    }
}
