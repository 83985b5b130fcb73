using System.Globalization;

namespace Game;

// What the fighters sound like. Their sounds are listed in assets/tables/blows.csv.
public sealed partial class SoundManager
{
    sealed record Blows(Sound[] Attack, Sound[] Skill, Sound[] BeforeAttack, Sound[] BeforeSkill, HeroName AsFantasy);

    /// <param name="Pitch">Negative: a little different each time.</param>
    internal readonly record struct Sound(SFX Clip, float Pitch = 1, float Volume = 0.9f);

    /// <summary>A placeholder name for the alternating punch sounds.</summary>
    static readonly Sound punch = new(SFX.BattlePunch, -1, 0.7f),
        kick = new(SFX.BattleKick, -1, 1);
    static readonly Blows others = new([punch], [kick], [], [], HeroName.None);

    static readonly Lazy<Dictionary<HeroName, Blows>> blows = new(static () =>
        new TableFile(Path.Combine(ContentFolder.Find(), "tables", "blows.csv")).Lines.ToDictionary(
            static line => line.Name<HeroName>("hero"),
            static line => new Blows(
                Read(line, "attack"),
                Read(line, "skill"),
                Read(line, "beforeAttack"),
                Read(line, "beforeSkill"),
                line["asFantasy"].Length > 0 ? line.Name<HeroName>("asFantasy") : HeroName.None
            )
        )
    );

    [SurvivesRelaunch("Only alternates between two sounds")]
    static bool _punchBit;

    /// <summary>When a fighter winds up.</summary>
    public static void PreAttack(HeroName hero, bool isSkill)
    {
        var found = blows.Value.GetValueOrDefault(hero, others);
        PlayAll(isSkill ? found.BeforeSkill : found.BeforeAttack);
    }

    /// <summary>When the blow lands.</summary>
    /// <param name="isFantasy">A figure of the fantasy event: some of them fight with the moves of another.</param>
    public static void HeroAttack(HeroName hero, bool isSkill, bool isFantasy = false)
    {
        var found = blows.Value.GetValueOrDefault(hero, others);
        if (isFantasy && found.AsFantasy != HeroName.None)
            found = blows.Value.GetValueOrDefault(found.AsFantasy, others);
        PlayAll(isSkill ? found.Skill : found.Attack);
    }

    /// <summary>What <see cref="ReadSounds"/> has read.</summary>
    internal static void PlayAll(Sound[] sounds)
    {
        foreach (var sound in sounds)
            PlayPitchedSfx(
                sound == punch && (_punchBit = !_punchBit) is false ? SFX.BattlePunchVariant : sound.Clip,
                sound.Pitch,
                sound.Volume
            );
    }

    /// <summary>"Kick + BattleStab r/0.85"</summary>
    static Sound[] Read(TableFile.Line line, string column) =>
        [
            .. line[column]
                .Split('+', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .SelectMany(text => ReadSounds(line, text)),
        ];

    /// <summary>One of them, such as "BattleStab r/0.85". Some names stand for two clips.</summary>
    internal static Sound[] ReadSounds(TableFile.Line line, string text)
    {
        var (name, numbers) = text.Split(' ') is [var first, var second] ? (first, second.Split('/')) : (text, null);
        if (name == "Punch")
            return [punch];
        if (name == "Kick")
            return [kick];
        if (name == "Blade")
            return [new Sound(SFX.BattleBladeSwipe, -1, 0.85f), kick];
        if (!Enum.TryParse<SFX>(name, out var clip))
            throw line.Wrong($"has the sound '{name}', which does not exist (perhaps {Spelling.Closest(name, Enum.GetNames<SFX>())})");
        return numbers is null ? [new Sound(clip)] : [new Sound(clip, numbers[0] == "r" ? -1 : Number(numbers[0]), Number(numbers[1]))];
        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }
}
