namespace Forge.Build;

/// <summary>Puts the fonts where the game finds them.</summary>
sealed class FontMaker : IMaker
{
    static readonly (string Name, string File)[] fonts =
    [
        ("Text.ttf", "@expo-google-fonts/m-plus-rounded-1c/800ExtraBold/MPLUSRounded1c_800ExtraBold.ttf"),
        ("Loud.ttf", "@expo-google-fonts/m-plus-rounded-1c/900Black/MPLUSRounded1c_900Black.ttf"),
        ("Korean.ttf", "@expo-google-fonts/jua/400Regular/Jua_400Regular.ttf"),
        ("Chinese.ttf", "@expo-google-fonts/noto-sans-sc/800ExtraBold/NotoSansSC_800ExtraBold.ttf"),
    ];

    public IEnumerable<Job> Jobs()
    {
        yield return new Job("fonts", output =>
        {
            foreach (var (name, file) in fonts)
                File.Copy(Repo.Package(file), output.FileFor(name));
        })
        { Sources = ["assets/package.json"] };
    }
}
