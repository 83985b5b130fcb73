namespace Game.Account;

/// <summary>A row of the settings: icon, label, and its control at the right.</summary>
public static class SettingsRow
{
    public const float Width = 624,
        Height = 104,
        Pitch = 124;

    /// <summary>The icon's distance from the centre.</summary>
    public const float Edge = Width / 2 - 56;

    const float WordsWidth = Width - 240;

    /// <summary>The whole line is the button.</summary>
    public static ButtonHelper Link(string icon, string text, Action action, Node? right = null)
    {
        var row = Fill(Kit.Card(Width, Height), icon, text);
        row.Node.Add((right ?? Kit.Icon(Kit.Atlas, "angle_right", 30).Node).At(Edge, 2));
        var button = Kit.Bare(row, Width, Height, action);
        button.Text = row.Node.Find("words")!.Get<Label>();
        button.Icon = row.Node.Find("sign")!.Get<Sprite>();
        return button;
    }

    /// <summary>Half a line, for <see cref="Pair"/>.</summary>
    public static ButtonHelper Half(string icon, string text, Action action)
    {
        const float width = (Width - Token.S12) / 2;
        var card = Kit.Card(width, Height)
            .Holding(
                Kit.Icon(Kit.Atlas, icon, 56).At(-width / 2 + 56, 2),
                Kit.Heading(text, Token.Heading, width - 120).Left().At(-width / 2 + 100, 0)
            );
        return Kit.Bare(card, width, Height, action);
    }

    public static Node Pair(params ReadOnlySpan<Node?> halves) => Kit.Across(Token.S12, halves);

    /// <param name="tooltip">The key of an explanation, which a question mark opens.</param>
    public static Switch Switch(string icon, string text, bool on, Action<bool> changed, string? tooltip = null)
    {
        var flip = Kit.Switch(on, changed).At(Edge - 26, 2);
        var row = Fill(Kit.Row(Width, Height), icon, text, tooltip is null ? WordsWidth : WordsWidth - 130);
        row.Node.Add(flip);
        if (tooltip is not null)
            row.Holding(Explaining.QuestionMark(tooltip, icon).Scaled(0.8f).At(Edge - 146, 2));
        return flip;
    }

    static Sprite Fill(Sprite row, string icon, string text, float room = WordsWidth) =>
        row.Named(text)
            .Holding(
                Kit.Icon(Kit.Atlas, icon, 56).Named("sign").At(-Edge, 2),
                Kit.Heading(text, Token.Heading, room).Left().Named("words").At(-Edge + 60, 0)
            );

    /// <summary>Lays lines below each other, the first one at the top. More than five stand closer.</summary>
    public static Node Column(float top, params ReadOnlySpan<Node?> rows)
    {
        var column = new Node("rows");
        var count = 0;
        foreach (var row in rows)
            if (row is not null)
                count++;
        var pitch = count > 5 ? Height + 4 : Pitch;
        foreach (var row in rows)
            if (row is not null)
            {
                column.Add(row.At(0, top));
                top -= pitch;
            }
        return column;
    }
}
