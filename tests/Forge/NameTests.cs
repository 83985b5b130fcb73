/*
 * Compares the names that source code, tables and enums ask for with the art that was really
 * built. The manifest and the set of picture names are loaded once from Repo.Output, so the art
 * must be built before these tests run. Each test gathers the missing names and asserts that there
 * are none.
 */
using System.Text.RegularExpressions;
using Engine.Art;
using Forge.Build;
using Rules;

/// <summary>What code and tables ask for by name has been made. Each test lists all gaps at once.</summary>
public sealed partial class NameTests
{
    static readonly ArtManifest art = ArtManifest.Load(Repo.Output);

    /// <summary>
    /// Names from all atlases together, so a picture found here may be in another atlas than the
    /// one a call names.
    /// </summary>
    static readonly HashSet<string> names = [.. art.Atlases.SelectMany(atlas => atlas.Sprites.ToArray()).Select(sprite => sprite.Name)];

    /// <summary>
    /// Drops the lines that start with # first and then one more, the header. The other way round,
    /// a comment at the top would be taken for the header.
    /// </summary>
    static IEnumerable<string[]> Table(string file) =>
        File.ReadLines(Repo.PathOf($"assets/tables/{file}")).Where(line => !line.StartsWith('#')).Skip(1).Select(line => line.Split(','));

    [Fact]
    public void Every_picture_that_code_names_exists()
    {
        var missing = new List<string>();
        // The pattern passes over a literal followed by +, because its full name is not known from
        // the text.
        foreach (var file in Directory.GetFiles(Repo.PathOf("src/Game"), "*.cs", SearchOption.AllDirectories))
        foreach (Match call in PictureCalls().Matches(File.ReadAllText(file)))
        {
            // Of a name that is put together only the beginning is known: some picture must begin like it.
            var (name, composed) = (call.Groups["name"].Value, call.Groups["dollar"].Length > 0);
            // For $"hero_{id}" the start is "hero_", and one picture that begins so is enough. An
            // interpolated string without a brace is a full name and must match exactly.
            var start = name.Split('{')[0];
            if (composed && start != name ? !names.Any(known => known.StartsWith(start, StringComparison.Ordinal)) : !names.Contains(name))
                missing.Add($"{Path.GetFileName(file)}: {name}");
        }
        Assert.Empty(missing.Distinct());
    }

    /// <summary>Calls that take the name of a picture, with or without its atlas before it, and words that nothing else is called by.</summary>
    [GeneratedRegex(
        """\b(?:(?:Plate|Part|Key)\(|(?:Picture|Icon|Pill|new Sprite|Show)\((?:"\w+"|[\w.]*Atlas\w*), )(?<dollar>\$?)"(?<name>[^"]+)"(?! *\+)|(?<dollar>)"(?<name>\w+_(?:icon|small|tiny|mini))["]"""
    )]
    private static partial Regex PictureCalls();

    [Fact]
    public void Every_skill_has_an_icon_and_no_two_of_one_fighter_look_alike()
    {
        var problems = new List<string>();
        var texts = File.ReadLines(Repo.PathOf("assets/texts/English/skills.csv")).Select(line => line.Split(',')[0]).ToHashSet();
        foreach (var prefix in Table("heroes.csv").Select(row => row[10]))
        {
            // A fighter may have fewer than four skills: only those with a text count. The text
            // sk_x_0 asks for the icon x_0.
            var icons = Enumerable.Range(0, 4).Where(i => texts.Contains($"sk_{prefix}_{i}")).Select(i => $"{prefix}_{i}").ToList();
            problems.AddRange(icons.Where(icon => !names.Contains(icon)));
            // Equal pictures are stored once.
            var places = icons.Select(icon => art.Find("Interface", icon)).OfType<ArtSprite>().Select(sprite => sprite.Pixels).ToList();
            // Equal Pixels therefore mean equal pictures. Missing icons are dropped by OfType, so
            // they are reported once, as missing, and not as a double.
            if (places.Distinct().Count() < places.Count)
                problems.Add($"{prefix} has one icon twice");
        }
        Assert.Empty(problems);
    }

    [Fact]
    public void Every_status_effect_material_weapon_and_dragon_has_its_picture()
    {
        // A new enum member asks for a picture of its own here without a change to the test.
        // Numbers have two digits: weapon_icon_00 to weapon_icon_19, artifact_00 to artifact_16.
        IEnumerable<string>[] families =
        [
            Enum.GetNames<Enums.ControlType>().Select(name => "status_" + name),
            Enum.GetNames<Enums.MaterialType>().Select(name => "material_" + name),
            Enum.GetNames<Enums.DragonType>().Select(name => name + "_02_idle_01"),
            Enumerable.Range(0, 20).Select(number => $"weapon_icon_{number:00}"),
            Enumerable.Range(0, 17).Select(number => $"artifact_{number:00}"),
            Enum.GetNames<Enums.QuestDailyType>()
                .Concat(Enum.GetNames<Enums.QuestWeeklyType>())
                .Concat(Enum.GetNames<Enums.AchievementType>())
                .Select(name => "quest_icon_" + name),
        ];
        // Members with None in their name stand for no picture and are left out.
        var missing = from family in families from name in family where !name.Contains("None") && !names.Contains(name) select name;
        Assert.Empty(missing);
    }

    [Fact]
    public void Every_sound_and_song_is_made()
    {
        // The path follows from the enum name alone, so renaming a member means renaming its
        // folder.
        var files = Enum.GetNames<Enums.SFX>()
            .Select(name => $"effects/{name}/sound.wav")
            .Concat(Enum.GetNames<Enums.Music>().Select(name => $"songs/{name}/sound.song"));
        var missing = files.Where(file => !File.Exists(Path.Combine(Repo.Output, file)));
        Assert.Empty(missing);
    }
}
