using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>One row of fighters.txt or people.txt.</summary>
sealed record Fighter(string Name, string Faction, string Class, string Species, string Build,
    string[] Hair, string[] Hats, string[] Face, string[] Outfit, string[] Weapons, string[] Extras, string Moves, Dictionary<string, SKColor> Colors)
{
    public static Dictionary<string, SKColor[]> Swatches(string folder) =>
        Notation.Rows(Path.Combine(folder, "palette.txt")).ToDictionary(r => r[0], r => r[1..].Select(SKColor.Parse).ToArray());

    public static Fighter Read(string[] r, Dictionary<string, SKColor[]> swatch)
    {
        string[] skin = r[5].Split(':'), hair = r[6].Split(':');
        SKColor[] faction = swatch[r[1]];
        var colors = swatch.ToDictionary(s => s.Key, s => s.Value[0]);
        colors["main"] = faction[0];
        colors["deep"] = faction[1];
        colors["glow"] = faction[2];
        colors["iris"] = faction[3];
        SKColor One(string name) => name[0] == '#' ? SKColor.Parse(name) : colors[name];
        colors["trim"] = One(r[10]);
        colors["skin"] = One(skin[0]);
        colors["belly"] = skin.Length > 1 ? One(skin[1]) : colors["skin"].Light();
        colors["hair"] = hair.Length > 1 ? One(hair[1]) : colors["skin"].Shade();
        colors["nape"] = hair[0] == "-" ? colors["skin"] : colors["hair"];
        return new(r[0], r[1], r[2], r[3], r[4],
            List(hair[0]), List(r[7]), List(r[8]), List(r[9]), List(r[11]), List(r[12]), r.Length > Cast.MovesColumn ? r[Cast.MovesColumn] : "", colors);
    }

    static string[] List(string s) => s == "-" ? [] : s.Split('+');

    /// <summary>A colour role such as "main", darker with "-", lighter with "+", or a literal "#RRGGBB".</summary>
    public SKColor Color(string role)
    {
        if (role[0] == '#') return SKColor.Parse(role);
        var c = Colors[role.TrimEnd('-', '+')];
        foreach (char s in role) c = s == '-' ? c.Shade() : s == '+' ? c.Light() : c;
        return c;
    }
}
