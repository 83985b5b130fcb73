/*
 * Turns the cell of a table into steps that can be played on two fighters. Read cuts the text into
 * versions, steps and words; ReadStep handles the fixed words and hands everything else to
 * ReadEffect. Each step becomes a function: names and numbers are checked while reading, so a
 * mistake is reported with its line, but places and colours that depend on the fighters are worked
 * out when the step runs. Play picks a version and runs its steps in order with their waits.
 * Prepare preloads the looks that reading has collected, so it has to come after Read.
 */
using System.Globalization;

namespace Game.Battle;

/// <summary>
/// What is seen and heard at one moment, as a table writes it: effects, lights and sounds in their order. assets/tables/README.md
/// explains the notation.
/// </summary>
public sealed class Cue
{
    delegate void Step(Hero by, Hero at);

    /// <summary>
    /// The wait of a step counts from the step before it, not from the start of the cue.
    /// </summary>
    readonly List<List<(float Wait, Step Do)>> versions = [];
    readonly List<FxLook> looks = [];

    /// <param name="by">Who causes it: its side decides where everything looks.</param>
    /// <param name="at">On whom it is seen.</param>
    /// <param name="turn">Several versions take turns.</param>
    public Routine Play(Hero by, Hero at, int turn = 0) => by.StartRoutine(Steps(by, at, versions[turn % versions.Count]));

    static IEnumerator Steps(Hero by, Hero at, List<(float Wait, Step Do)> steps)
    {
        foreach (var (wait, step) in steps)
        {
            if (wait > 0)
                yield return MivvoHelper.MivvoWait(wait);
            // Asked again before each step, since the battle may end during a wait; the rest of
            // the cue is then dropped.
            if (by.IsGameOver)
                yield break;
            step(by, at);
        }
    }

    /// <summary>Preloads its pictures.</summary>
    public void Prepare()
    {
        foreach (var look in looks)
        foreach (var sheet in look.Sheets)
            Pictures.Prepare(Pictures.StartingWith("Effects", sheet));
    }

    // ---------- reading ----------

    public static Cue Read(TableFile.Line line, string column = "cue")
    {
        var cue = new Cue();
        // An empty cell still gives one version, without steps, so Play can always divide by the
        // number of versions.
        foreach (var version in line[column].Split('|'))
        {
            var (steps, wait) = (new List<(float, Step)>(), 0f);
            foreach (var text in version.Split('+', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            {
                var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (words[0] == "wait")
                {
                    // Waits add up until the next step takes them: "shake 3 + wait 0.2 + wait 0.1
                    // + flash" becomes shake after 0 and flash after 0.3 seconds.
                    wait += Number(line, words[1]);
                    continue;
                }
                steps.Add((wait, cue.ReadStep(line, words)));
                wait = 0;
            }
            // A wait at the end has no step to belong to. An empty one keeps it, so that the
            // routine lasts that long for whoever waits for it.
            if (wait > 0)
                steps.Add((wait, static (_, _) => { }));
            cue.versions.Add(steps);
        }
        return cue;
    }

    /// <summary>
    /// Whatever stands outside the returned function runs once, at reading; what stands inside runs
    /// at each playing.
    /// </summary>
    Step ReadStep(TableFile.Line line, string[] words)
    {
        switch (words[0])
        {
            case "sound":
                var sounds = SoundManager.ReadSounds(line, string.Join(' ', words[1..]));
                return (_, _) => SoundManager.PlayAll(sounds);
            case "glow":
                // The order is name, size, seconds, colour, and then the place from the sixth word
                // on: "glow eased 200 0.5 gold" leaves the place no words. The size loses its
                // decimals.
                var (place, size, seconds, light) = (
                    Place.Read(line, words[5..]),
                    (int)Number(line, words[2]),
                    Number(line, words[3]),
                    ReadColour(line, words[4])
                );
                var name = words[1] == "eased" ? "GlowBigEased" : "Big_Glow_" + words[1];
                // The name can only be checked if the manifest knows the atlas; without it any
                // name passes.
                if (!Pictures.Exists("Effects", name) && Pictures.Manifest.Atlas("Effects") is not null)
                    throw line.Wrong($"has the glow '{words[1]}', which does not exist");
                return (by, at) => FXManager.Instance?.GlowIt(place.Of(by, at), size, seconds, light(by), name);
            case "tint":
                // The colour is set for all effects together and not for this cue alone, so it
                // stays until something sets another.
                var tint = ReadColour(line, words[1]);
                return (by, _) => AnimatedFXobj.CurrentColor = tint(by);
            case "fire":
                return (_, at) => FXManager.ShowBattleFire(VectorX.AddY(at.Node.WorldPosition, 30));
            case "shake":
                var weight = Number(line, words[1]);
                return (_, _) => BattleManager.Instance?.Shake(weight);
            case "flash":
                return (by, at) => (words.Contains("own") ? by : at).HighlightMe();
            case "swell":
                var growth = Number(line, words[1]);
                return (by, _) => by.Swell(growth);
            case "ghost":
                var ghost = Place.Read(line, words[1..]);
                return (by, at) => by.ShowGhost(ghost.Of(by, at));
            default:
                return ReadEffect(line, words);
        }
    }

    /// <summary>A kind of effect, or a sheet of the art build that belongs to no kind.</summary>
    Step ReadEffect(TableFile.Line line, string[] words)
    {
        // The names of FXtype go first; only a word that is none of them is looked up as a sheet,
        // by its pictures that begin with the word and "_".
        var isKind = Enum.TryParse<FXtype>(words[0], out var type);
        if (!isKind && Pictures.StartingWith("Effects", words[0] + "_").Length == 0 && Pictures.Manifest.Atlas("Effects") is not null)
            throw line.Wrong(
                $"shows '{words[0]}', which is neither an effect nor a sheet (perhaps {Spelling.Closest(words[0], Enum.GetNames<FXtype>())})"
            );
        var look = isKind ? FxTable.Find(type) ?? throw line.Wrong($"shows {type}, which has no look") : SignOf(words[0]);
        // A kind without a mirrored twin, or whose twin has no look, shows the same look on both
        // sides.
        var twin = isKind ? FxTable.Find(TwinOf(type)) ?? look : look;
        looks.Add(look);
        var isBehind = words.Contains("behind");
        // The depth behind a fighter is reckoned from its sprite, which only works for looks that
        // share the fighters' layer.
        if (isBehind && !look.Is("battle"))
            throw line.Wrong($"wants {words[0]} behind a fighter, but it lies in front of the whole battle (fx.csv: battle)");
        var place = Place.Read(line, [.. words[1..].Where(static word => word != "behind")], look.Is("foot"));
        return (by, at) =>
        {
            if (FXManager.Instance is not { } effects)
                return;
            var effect = effects.ShowFX(by.Dir > 0 ? look : twin, place.Of(by, at));
            effect.Node.Scale *= place.Size;
            if (isBehind)
                effect.Texture.Depth = (place.OnOwn ? by : at).HeroSprite.Depth - 4; // an attacker lies 3 further in front while it strikes, and moves back before the light is gone
            // A sheet has no twin to choose, so its picture is flipped for the side that looks
            // left.
            if (!isKind && by.Dir < 0)
                effect.Texture.Flip = Flip.Horizontal;
            // From is the offset at which the slide starts, mirrored by Dir. It is divided by the
            // node's scale, which therefore has to be set before: 60 at scale 2 becomes 30 inside
            // the node and is still seen as 60.
            if (place.From == Vector2.Zero)
                return;
            // It slides into its place while it plays.
            effect.Texture.Node.Position = place.From * new Vector2(by.Dir, 1) / effect.Node.Scale;
            effect.Texture.Node.MoveTo(Vector2.Zero, effect.Anim.Duration).Ease(Ease.OutCubic);
        };
    }

    /// <summary>The thing that a skill is about lies in front of the fighters.</summary>
    static FxLook SignOf(string sheet) =>
        new([sheet + "_"], (17, 17), 3.3f, false, "", new HashSet<string>(Place.IsOnGround(sheet + "_") ? ["battle", "foot"] : ["battle"]))
        {
            Depth = 240,
        };

    /// <summary>Many effects have a mirrored twin for the other side.</summary>
    static FXtype TwinOf(FXtype type) => twins.Value.GetValueOrDefault(type, type);

    /// <summary>
    /// Leads from the plain kind to its flipped one. "_Flipped" is removed before "Flipped", so
    /// that no underscore is left over. A flipped kind without a plain one makes the parsing throw
    /// at first use.
    /// </summary>
    static readonly Lazy<Dictionary<FXtype, FXtype>> twins = new(static () =>
        Enum.GetValues<FXtype>()
            .Where(static type => type.ToString().Contains("Flipped"))
            .ToDictionary(static type => Enum.Parse<FXtype>(type.ToString().Replace("_Flipped", "").Replace("Flipped", "")))
    );

    /// <summary>A name, "faction" (who causes it), or RRGGBB, RRGGBBAA; behind "*" how bright.</summary>
    public static Func<Hero?, Colour> ReadColour(TableFile.Line line, string text)
    {
        // "gold*0.5" gives the name "gold" and the factor 0.5; without "*" the factor is 1.
        var parts = text.Split('*');
        var light = parts.Length > 1 ? Number(line, parts[1]) : 1;
        if (parts[0] == "faction")
            return by => ColorList.GetHighlightColor(by?.heroData?.Faction ?? ColorType.White) * light;
        if (parts[0] == "turns")
            return _ => ColorList.DaxColor2 * light;
        // The number of the fighter's attack picks the entry of volleys, so it must stay within
        // that array. Without a fighter it is the first, yellow.
        if (parts[0] == "attack")
            return by => ColorList.GetFontColor(volleys[by is null ? 0 : ProjectileLook.AttackOf(by)]) * light;
        if (!names.TryGetValue(parts[0], out var hex))
            hex = parts[0];
        // Known names have been replaced by their digits above, so what fails here is neither a
        // name nor a colour of 6 or 8 digits.
        if (hex.Length is not (6 or 8) || !uint.TryParse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var number))
            throw line.Wrong($"has the colour '{parts[0]}', which does not exist (perhaps {Spelling.Closest(parts[0], names.Keys)})");
        // With eight digits the last two are the opacity: FF201080 gives the colour FF2010 and 128
        // / 255, about 0.5.
        var colour = (hex.Length == 6 ? Colour.Hex(number) : Colour.Hex(number >> 8, (number & 255) / 255f)) * light;
        return _ => colour;
    }

    static readonly ColorType[] volleys = [ColorType.Yellow, ColorType.Purple, ColorType.Red];

    static readonly Dictionary<string, string> names = new()
    {
        ["white"] = "FFFFFF",
        ["grey"] = "808080",
        ["red"] = "FF2010",
        ["orange"] = "FF7A10",
        ["gold"] = "FFC030",
        ["yellow"] = "FFEB30",
        ["green"] = "50E040",
        ["mint"] = "60FFC0",
        ["cyan"] = "30E8FF",
        ["blue"] = "4080FF",
        ["violet"] = "9040FF",
        ["pink"] = "FF60C0",
        ["brown"] = "A06A40",
        ["dark"] = "302050",
    };

    /// <summary>
    /// The invariant culture keeps the decimal point valid whatever language the device is set to.
    /// </summary>
    internal static float Number(TableFile.Line line, string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw line.Wrong($"has '{text}', which is no number");
}
