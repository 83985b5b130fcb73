/*
 * Shows a grid of language buttons and carries a pick through to the relaunch. LaunchMe fades the
 * grid in or out. A press goes to OnLanguageClicked, which closes the list and asks; a yes stores
 * the choice, switches LanguageManager and relaunches, a no only drops the choice. Between
 * question and answer the choice waits in changingLanguage.
 */
using static Game.LanguageManager;

namespace Game.Account;

/// <summary>The language picker. A change relaunches the game, so that all texts are reloaded.</summary>
public sealed class UI_SettingsPopup_LanguageWidget : Component
{
    // In the order of the list. The names are written in their own language, the number is that of the flag.
    static readonly (Locations Language, string Name, int Flag)[] languages =
    [
        (Locations.English, "ENGLISH", 60),
        (Locations.Spanish, "ESPAÑOL", 58),
        (Locations.French, "FRANÇAIS", 66),
        (Locations.German, "DEUTSCH", 3),
        (Locations.Portuguese, "PORTUGUÊS", 210),
        (Locations.Italian, "ITALIANO", 90),
        (Locations.Chinese, "简体中文", 39),
        (Locations.Japanese, "日本語", 92),
        (Locations.Korean, "한국어", 44),
        (Locations.Russian, "РУССКИЙ", 57),
        (Locations.Polish, "POLSKI", 141),
    ];

    UI_SettingsPopup popup = null!;
    Widget fader = null!;
    readonly List<Node> buttons = [];
    /// <summary>
    /// None means that nothing is pending. After a yes it keeps its value, so further picks are
    /// ignored until the game relaunches.
    /// </summary>
    Locations changingLanguage;

    public bool IsOn { get; private set; }

    /// <summary>
    /// A language without a row falls back to the first one, English, so there is always a name and
    /// a flag to show.
    /// </summary>
    static (Locations Language, string Name, int Flag) Current =>
        languages.FirstOrDefault(row => row.Language == LanguageManager.Language, languages[0]);

    public static string GetCurrentName() => Current.Name;

    public static string GetCurrentFlag() => FlagOf(Current.Flag);

    /// <summary>
    /// Pads to two digits and leaves longer numbers whole: 3 gives flag_icon__03, 210 gives
    /// flag_icon__210.
    /// </summary>
    static string FlagOf(int flag) => $"flag_icon__{flag:00}";

    internal static UI_SettingsPopup_LanguageWidget Build(UI_SettingsPopup popup)
    {
        var own = new UI_SettingsPopup_LanguageWidget { popup = popup };
        foreach (var (language, name, flag) in languages)
            own.buttons.Add(Language(name, FlagOf(flag), () => own.OnLanguageClicked(language, name), language));
        // Cancel joins the same list as the languages, so it takes the cell after the last of them
        // and moves in with them.
        own.buttons.Add(Kit.Button("btn_cancel", own.Cancel, Style.Danger, 300, 84).Named("cancel"));
        return Kit.Cells(2, 300, 92, 16, [.. own.buttons]).With(own.fader = new Widget { Alpha = 0 }).Add(own);
    }

    static Node Language(string name, string flag, Action choose, Locations language)
    {
        var button = Kit.Button(name, choose, language == Current.Language ? Style.Primary : Style.Night, 300, 84);
        button.Text!.At(26, 4).Width = 190;
        button.Face.Holding(Kit.Icon(Kit.Atlas, flag, 52).At(-108, 4));
        return button.At(0, 0).Named(language.ToString());
    }

    public void LaunchMe(bool on)
    {
        // A repeated call with the same state must not restart the fade or the motion of the
        // buttons.
        if (on == IsOn)
            return;
        IsOn = on;
        Core.FadeMe(fader, on, 0.1f);
        if (on)
            Motion.Follow(buttons);
    }

    void Cancel()
    {
        SoundManager.Click(false);
        popup.CloseSubOptions();
    }

    void OnLanguageClicked(Locations language, string name)
    {
        // The list closes on any pick, even on the language already in use, which then ends
        // without a question.
        Cancel();
        if (language == LanguageManager.Language || changingLanguage != Locations.None)
            return;
        changingLanguage = language;
        UI_SettingsPopup.Confirm(
            LanguageManager.Get("prompt_change_language_title"),
            LanguageManager.Get("prompt_change_language_msg", name),
            OnLanguageConfirmed,
            no: OnLanguageCancelled
        );
    }

    void OnLanguageCancelled() => changingLanguage = Locations.None;

    void OnLanguageConfirmed()
    {
        UserData.Settings.ChangeLanguage(changingLanguage);
        SetLanguage(changingLanguage);
        GeneralManager.RelaunchGame(); // once the choice has reached the backend
    }
}
