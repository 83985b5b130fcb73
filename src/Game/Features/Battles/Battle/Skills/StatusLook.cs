/*
 * Holds how each status effect shows on its bearer, from two tables that are loaded on first use.
 * Find gives the look and FormOf the picture prefix of another body, both null where no line fits.
 * Prepare goes through both, so that the pictures are requested ahead of their use.
 */
namespace Game.Battle;

/// <summary>How a status effect looks on whoever bears it: a line of assets/tables/status_looks.csv, where the columns are explained.</summary>
public sealed record StatusLook(StatusLook.Piece[] Worn, Colour? Tint, Cue? On, Cue? Off)
{
    /// <summary>A sheet that hangs on the fighter.</summary>
    public readonly record struct Piece(string Sheet, Place Place, bool IsBehind, bool Fades);

    /// <summary>
    /// Two lines for the same effect make ToDictionary throw, and Lazy keeps that exception and
    /// throws it again at each later access.
    /// </summary>
    static readonly Lazy<Dictionary<ControlType, StatusLook>> table = new(static () =>
        new TableFile(Path.Combine(ContentFolder.Find(), "tables", "status_looks.csv")).Lines.ToDictionary(
            static line => line.Name<ControlType>("effect"),
            Read
        )
    );

    /// <summary>Another body, by the effect and by who bears it.</summary>
    static readonly Lazy<Dictionary<(ControlType, HeroName), string>> forms = new(static () =>
        new TableFile(Path.Combine(ContentFolder.Find(), "tables", "forms.csv")).Lines.ToDictionary(
            static line => (line.Name<ControlType>("effect"), line["hero"].Length > 0 ? line.Name<HeroName>("hero") : HeroName.None),
            static line => line["prefix"]
        )
    );

    public static StatusLook? Find(ControlType effect) => table.Value.GetValueOrDefault(effect);

    /// <summary>
    /// A line for this very hero wins. Otherwise the line with an empty hero column applies, which
    /// is stored under HeroName.None.
    /// </summary>
    public static string? FormOf(ControlType effect, HeroName hero) =>
        forms.Value.GetValueOrDefault((effect, hero)) ?? forms.Value.GetValueOrDefault((effect, HeroName.None));

    /// <summary>Preloads the effect's pictures, its transformation included.</summary>
    public static void Prepare(ControlType effect, HeroName hero)
    {
        // The form comes before the look, because an effect may have a line in forms.csv and none
        // in status_looks.csv, and would then leave at the return below.
        if (FormOf(effect, hero) is { } form)
            Pictures.Prepare(Pictures.StartingWith(AtlasManager.Battle, form + "_"));
        if (Find(effect) is not { } look)
            return;
        look.On?.Prepare();
        look.Off?.Prepare();
        foreach (var piece in look.Worn)
            Pictures.Prepare(Pictures.StartingWith("Effects", piece.Sheet));
    }

    /// <summary>
    /// Empty cells are allowed: "worn" gives an empty array, the others null. The colour is
    /// resolved without a hero, so it is the same for every bearer.
    /// </summary>
    static StatusLook Read(TableFile.Line line) =>
        new(
            [
                .. line["worn"]
                    .Split('+', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                    .Select(text => ReadPiece(line, text)),
            ],
            line["tint"].Length > 0 ? Cue.ReadColour(line, line["tint"])(null) : null,
            line["on"].Length > 0 ? Cue.Read(line, "on") : null,
            line["off"].Length > 0 ? Cue.Read(line, "off") : null
        );

    static Piece ReadPiece(TableFile.Line line, string text)
    {
        var words = text.Split(' ');
        // The sheet is checked only if the manifest has the Effects atlas; without that atlas no
        // sheet would be found and every worn piece would throw.
        if (Pictures.StartingWith("Effects", words[0] + "_").Length == 0 && Pictures.Manifest.Atlas("Effects") is not null)
            throw line.Wrong($"lets fighters wear '{words[0]}', which is no sheet");
        // "behind" and "fades" must be taken out first, since Place.Read would try to parse them
        // as offsets. A sheet drawn from the ground starts at height 0 unless its words say
        // otherwise.
        return new Piece(
            words[0] + "_",
            Place.Read(line, [.. words[1..].Except(["behind", "fades"])], Place.IsOnGround(words[0] + "_")),
            words.Contains("behind"),
            words.Contains("fades")
        );
    }
}
