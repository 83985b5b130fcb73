namespace Game.Account;

/// <summary>Third-party credits. Names and licences stay as their owners write them.</summary>
static class Credits
{
    static readonly (string What, string Who)[] all =
    [
        (
            "credits_icons",
            "Game Icons (game-icons.net)\nLorc, Delapouite, Skoll, sbed and many others\nCC BY 3.0, colored and framed by us"
        ),
        (
            "credits_fonts",
            "M PLUS Rounded 1c, The M+ FONTS Project\nJua, Woowahan Brothers\nNoto Sans SC, Adobe\nSIL Open Font License 1.1"
        ),
        (
            "credits_software",
            ".NET, Microsoft.Data.Sqlite (MIT)\nMonoGame (Ms-PL), SDL (zlib), OpenAL Soft (LGPL)\nSQLite, StbTrueTypeSharp (public domain)\nConcentus (BSD), K4os.Compression.LZ4 (MIT)"
        ),
    ];

    public static Node Build(float width, float height)
    {
        var rows = new List<Node?>();
        var y = height / 2 - 16;
        foreach (var (what, who) in all)
        {
            rows.Add(Kit.Heading(what, Token.Body, width).At(0, y - 16));
            var names = Kit.Paragraph(who, width, 400, Token.Caption);
            names.Height = TextMeasure.Size(names).Y;
            rows.Add(names.At(0, y - 40 - names.Height / 2));
            y -= names.Height + 68;
        }
        return Kit.List(width, height, [.. rows]).Node;
    }
}
