/*
 * Checks how texts are found, filled in and translated, how numbers and times are written, and
 * which language a new player gets. Most tests pick a language with SetLanguage and compare what
 * comes back. Those that need the asset texts or a folder of their own change the shared
 * Texts.Folder and put it back themselves, as Dispose resets only the loaded texts, the language
 * and the settings.
 */
using Game.Heroes;
using static Game.LanguageManager;

namespace Game.Tests.Shell;

public sealed class LanguageTests : IDisposable
{
    public void Dispose()
    {
        LanguageManager.Clear();
        Texts.Use(Locations.None);
        Settings.DeleteAll();
    }

    [Fact]
    public void The_server_may_overwrite_a_text_of_one_language()
    {
        // The name of a language counts whatever its case, so "english" serves Locations.English.
        // The 7 is no table of languages, and its key is skipped without harm to the other.
        LoadOverwrites("""{"greeting": {"english": "_x_ pizzas, _Y_ friends", "Latin": "salve"}, "damaged": 7}""");
        SetLanguage(Locations.English);
        // The first value fills _x_ and the second _y_, in either case. A number gets the
        // language's separators, and null leaves its place standing.
        Assert.Equal(("12,000 pizzas, 3 friends", "_x_ pizzas, 5 friends"), (Get("greeting", 12_000, 3), Get("greeting", null, 5)));
        // The name itself contains _y_. It must come out untouched, so values already put in are
        // not searched for places again.
        Assert.Equal("pro_y_gamer pizzas, 3 friends", Get("greeting", "pro_y_gamer", 3));
        Assert.True(HasKey("greeting") && !HasKey("damaged"));
        // An unreadable table leaves the earlier overwrites in force.
        LoadOverwrites("no table");
        Assert.True(HasKey("greeting"));
        SetLanguage(Locations.French);
        Assert.False(HasKey("greeting"));
    }

    [Fact]
    public void A_damaged_file_costs_no_other_texts()
    {
        var (usual, folder) = (Texts.Folder, Directory.CreateTempSubdirectory("words-"));
        folder.CreateSubdirectory("English");
        // One file is empty and c.csv ends inside a quote. The sound one stands between them, so
        // neither a fault before it nor one after it may cost its text.
        File.WriteAllText(Path.Combine(folder.FullName, "English", "a.csv"), "");
        File.WriteAllText(Path.Combine(folder.FullName, "English", "b.csv"), "key,text\nhello,Hello!");
        File.WriteAllText(Path.Combine(folder.FullName, "English", "c.csv"), "key,text\nbye,\"Good");
        Texts.Folder = folder.FullName;
        Texts.Use(Locations.English);
        Assert.Equal("Hello!", Texts.Find("hello"));
        Texts.Folder = usual;
        folder.Delete(recursive: true);
    }

    [Fact]
    public void A_forgotten_text_is_no_damage_but_a_lost_file_is()
    {
        LanguageManager.Clear();
        DamagedFiles.AreFound = false;
        for (var i = 0; i < 20; i++)
            Get("forgotten");
        Assert.False(DamagedFiles.AreFound);
        // Twenty different keys raise the flag where one key asked for twenty times did not: what
        // counts is how many texts are missing, not how often.
        for (var i = 0; i < 20; i++)
            Get($"lost {i}");
        Assert.True(DamagedFiles.AreFound);
        DamagedFiles.AreFound = false;
    }

    [Theory]
    [InlineData(Locations.English, "12,345 1.5K 12.5%")]
    [InlineData(Locations.German, "12.345 1,5K 12,5%")]
    [InlineData(Locations.French, "12\u00A0345 1,5K 12,5%")]
    public void Numbers_are_written_as_the_player_knows_them(Locations language, string written)
    {
        SetLanguage(language);
        // The language decides both marks: German swaps point and comma, and French groups
        // thousands with a no-break space. The percentage is given as a fraction, 0.125 for 12.5%.
        Assert.Equal(written, $"{IntX.GuccifyMe(12_345)} {Core.AbbreviateDamage(1_500)} {Core.ShowPercentage(0.125f, 1)}");
    }

    [Fact]
    public void A_generated_guilds_motto_is_translated_but_not_what_a_player_wrote()
    {
        var usual = Texts.Folder;
        Texts.Folder = Path.Combine(Tables.Assets, "texts");
        SetLanguage(Locations.German);
        // The first text is known among the mottos and comes back in German. "Claim" is not, and
        // comes back as it was written.
        var (founded, own) = (Texts.Translate("motto_", "Small dose, big effect."), Texts.Translate("motto_", "Claim"));
        Texts.Folder = usual;
        Assert.Equal(("Kleine Menge, große Wirkung.", "Claim"), (founded, own));
    }

    [Theory]
    [InlineData(Locations.English, 3, "with a 70% chance")]
    [InlineData(Locations.English, 4, "with an 80% chance")]
    [InlineData(Locations.Italian, 3, "con il 70% di")]
    [InlineData(Locations.Italian, 4, "con l'80% di")]
    public void The_word_before_a_number_suits_it(Locations language, int level, string part)
    {
        var usual = Texts.Folder;
        Texts.Folder = Path.Combine(Tables.Assets, "texts");
        SetLanguage(language);
        // Level 3 gives 70% and level 4 gives 80%. The word before has to follow the number's
        // sound: "a" becomes "an" before eighty, and "il" becomes "l'" before ottanta.
        var text = UI_SkillWidget.GetDescription("sk_Gorongo_0", level);
        // Put back before the assertion, so that a failed one does not leave the folder changed
        // for later tests.
        Texts.Folder = usual;
        Assert.Contains(part, text, StringComparison.OrdinalIgnoreCase);
    }

    [Theory]
    [InlineData(Locations.English, 0, "")]
    [InlineData(Locations.English, 59, "59m")]
    [InlineData(Locations.English, 120, "2h")]
    [InlineData(Locations.English, -125, "2h 5m")]
    [InlineData(Locations.English, 4385, "3d 1h 5m")]
    [InlineData(Locations.Russian, 4385, "3д 1ч 5мин")]
    public void Spans_of_time_are_written_in_the_players_language(Locations language, int minutes, string written)
    {
        var usual = Texts.Folder;
        Texts.Folder = Path.Combine(Tables.Assets, "texts");
        SetLanguage(language);
        // 4385 minutes are 3 * 1440 + 1 * 60 + 5, hence "3d 1h 5m". Units of zero are left out,
        // the sign is ignored and 0 gives an empty text.
        var text = Core.TimerFromMinutes(minutes);
        Texts.Folder = usual;
        Assert.Equal(written, text);
    }

    /// <summary>
    /// Only the code before "_", "-" or "." counts. "C", an unknown code and null give None.
    /// </summary>
    [Theory]
    [InlineData("pt_BR.UTF-8", Locations.Portuguese)]
    [InlineData("zh-Hans", Locations.Chinese)]
    [InlineData("ja", Locations.Japanese)]
    [InlineData("C.UTF-8", Locations.None)]
    [InlineData("tlh_QS", Locations.None)]
    [InlineData(null, Locations.None)]
    public void The_device_tells_its_language(string? locale, Locations language) => Assert.Equal(language, FromLocale(locale));

    /// <summary>
    /// A stored name comes first, and an unknown one leads to English even on a Polish device. With
    /// nothing stored, the device's language is taken if it has a folder of texts, otherwise
    /// English.
    /// </summary>
    [Theory]
    [InlineData("Polish", Locations.None, Locations.Polish)]
    [InlineData(null, Locations.Polish, Locations.Polish)]
    [InlineData("Klingon", Locations.Polish, Locations.English)]
    [InlineData(null, Locations.German, Locations.English)] // there are no German texts
    [InlineData(null, Locations.None, Locations.English)]
    public void A_new_player_reads_the_language_of_his_device(string? stored, Locations system, Locations language)
    {
        var before = (Texts.SystemLanguage, Texts.Folder);
        Texts.Folder = Directory.CreateTempSubdirectory("words-").FullName;
        // Polish is the only language with a folder here. English needs none to be the last
        // resort.
        Directory.CreateDirectory(Path.Combine(Texts.Folder, "Polish"));
        if (stored is not null)
            Settings.SetText("Language", stored);
        Texts.SystemLanguage = system;
        Assert.Equal(language, GetDeviceLanguageToUse());
        // The folder has to be deleted first, while Texts.Folder still names it.
        Directory.Delete(Texts.Folder, recursive: true);
        (Texts.SystemLanguage, Texts.Folder) = before;
    }
}
