namespace Game;

/// <summary>
/// The one window to type a text into: names, searches, codes. Open it with <see cref="Launch"/> and change its fields at once; it
/// calls back with the text, or with null on cancel.
/// </summary>
public sealed partial class NameInputScreen : PopupHelper
{
    static Ref<NameInputScreen> instance;

    public static NameInputScreen? Instance => instance.Value;

    /// <summary>True while an input window is open; other screens then ignore the back key.</summary>
    public static bool IsOn => Instance is not null;

    /// <summary>The open one asks for a name that costs nothing.</summary>
    public static bool IsUsernameFree { get; private set; }
    public static bool IsNotEnoughGemsForUsername { get; private set; }

    /// <summary>Shortest and longest text.</summary>
    public (int Min, int Max) Limits = (DisplayNames.Shortest, DisplayNames.Longest);

    /// <summary>Filters and maps typed characters. Null accepts all.</summary>
    public Func<string, char, char>? Validation = MivvoStyleUsername;

    /// <summary>Closes itself after the answer. Otherwise whoever asked closes it, or lets the player try again.</summary>
    public bool AutoQuit = true;

    /// <summary>It asks for the player's own name. Without one yet they cannot cancel, only take a random one.</summary>
    public bool IsName;

    /// <summary>The player has opened the question themselves, so they may cancel it even without a name.</summary>
    public bool IsOptional;

    public Action<string?>? Answer;

    /// <summary>What stands in the field already.</summary>
    public string Text
    {
        get => uiInput.Text;
        set => uiInput.Text = value;
    }

    bool clicked;

    public static NameInputScreen? Launch(string title, Action<string?> answer, string hint = "")
    {
        if (Screens.Open<NameInputScreen>() is not { } screen)
            return null;
        screen.Answer = answer;
        screen.TitleLabel.Text = title;
        screen.FeedbackLabel.Text = hint;
        return screen;
    }

    /// <summary>Letters and digits that every keyboard has, and the underscore.</summary>
    public static char MivvoStyleUsername(string text, char typed) => char.IsAsciiLetterOrDigit(typed) || typed == '_' ? typed : '\0';

    /// <summary>Shows a hint when a typed character is rejected.</summary>
    char Filter(string text, char typed)
    {
        var taken = Validation?.Invoke(text, typed) ?? typed;
        if (taken == '\0' && Validation == MivvoStyleUsername)
            ShowCustomFeedback(LanguageManager.Get("name_only_letters"));
        return taken;
    }

    /// <summary>Capitals, and nothing that could be taken for markup or a path, or that cannot be drawn.</summary>
    public static char MivvoStyleTitle(string text, char typed) =>
        "\"/:;<>\\^`|\t\n".Contains(typed) || !TextMeasure.CanDraw(typed) ? '\0'
        : char.IsAsciiLetterLower(typed) ? (char)(typed - 32)
        : typed;

    protected override void Awake()
    {
        instance = this;
        base.Awake();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (Instance is not null && Instance != this)
            return;
        (instance, IsUsernameFree, IsNotEnoughGemsForUsername) = (default, false, false);
    }

    protected override void Setup()
    {
        (uiInput.Limit, uiInput.Filter, uiInput.Submitted) = (Limits.Max, Filter, ConfirmClicked);
        var isFirstName = IsName && string.IsNullOrEmpty(UserProfile.DisplayName);
        Core.SetActive(skipButton, isFirstName);
        Core.SetActive(cancelButton, IsOptional || !isFirstName);
        // The window has room for two buttons.
        if (cancelButton.Node.Active)
            skipButton.At(0, -High / 2 - 60);
    }

    public override void PlayIntro()
    {
        Motion.Fade(dim);
        base.PlayIntro();
        Motion.Drop(TitleLabel.Node.Parent!);
        Core.ShakeMe(vendor, 10, 0.7f);
        Core.GlowMe(vendor, 0.5f, 1.6f);
    }

    /// <summary>There is nothing else to type into, so the field gets the keyboard back after Escape, Enter or a click beside it.</summary>
    protected override void Update()
    {
        if (!clicked && TextField.Focused is null && Screens.Top == Node)
            uiInput.Focus();
    }

    // ---------- answers ----------

    void ConfirmClicked()
    {
        var text = uiInput.Text;
        if (Answer is null || clicked)
            return;
        if (text.Length < Math.Max(Limits.Min, 1) || text.Length > Limits.Max)
            Refuse(Limits.Min > 1 ? LanguageManager.Get("feedback_text_minmax", Limits.Min, Limits.Max) : FeedbackLabel.Text);
        // What nobody else will read, such as the player's own address, may contain anything.
        else if (Validation is not null && BadWords.HasBadWords(text.Replace('_', ' '), $"{LanguageManager.Language}"))
            Refuse(LanguageManager.Get("feedback_input_bad_words"));
        else if (IsNotEnoughGemsForUsername)
            Refuse(Kit.NotEnough(Currency.Gems));
        else
        {
            SoundManager.Click(true);
            Reply(text, AutoQuit);
        }
    }

    void Refuse(string reason)
    {
        ShowCustomFeedback(reason);
        Core.ShakeMe(uiInput, 10, 0.4f);
    }

    /// <summary>Takes a random name. The player's own one is free later, too.</summary>
    void SkipClicked()
    {
        if (clicked)
            return;
        SoundManager.Click(false);
        Reply(HeroDB.GetRandomName(), true);
    }

    /// <summary>Called by the cancel button, and by a tap beside the window.</summary>
    void CancelClicked()
    {
        if (clicked || !cancelButton.Node.Active)
            return;
        SoundManager.Click(false);
        Reply(null, true);
    }

    void Reply(string? text, bool quit)
    {
        clicked = true;
        if (GeneralManager.IsGucci)
            Answer?.Invoke(text);
        if (quit)
            QuitPopup();
    }

    // ---------- for whoever has opened it ----------

    /// <summary>Says what a new name costs this player.</summary>
    public void SetupUsernameGems()
    {
        var cost = CloudStats.GetValue(CloudStats.StatType.UsernameGemCost);
        IsUsernameFree = DisplayNames.IsRenameFree(UserProfile.DisplayName);
        IsNotEnoughGemsForUsername = !IsUsernameFree && Inventory.Gems < cost;
        price.Node.Active = true;
        price.UpdateMyVisuals(Currency.Gems, cost);
        price.ItemSprite!.Node.Active = !IsUsernameFree;
        if (IsUsernameFree)
            (price.AmountLabel!.Text, price.AmountLabel.Colour) = (LanguageManager.Get("free"), Token.Good);
        else
            price.AmountLabel!.Colour = IsNotEnoughGemsForUsername ? Token.Bad : Token.TextLight;
        price.AmountLabel!.Node.Active = true;
        price.Node.X = -TextMeasure.Width(price.AmountLabel) / 2 - (IsUsernameFree ? price.AmountLabel.Node.X : 0);
    }

    /// <summary>Says under the field why a text was not taken.</summary>
    public void ShowCustomFeedback(string text)
    {
        SoundManager.Deny();
        (FeedbackLabel.Text, FeedbackLabel.Colour) = (text, Token.Of(Style.Danger));
        Core.PunchMeSoft(FeedbackLabel);
    }

    /// <summary>While it waits for an answer from outside, nothing can be tapped.</summary>
    public void ShowLoading(bool on)
    {
        clicked = on;
        Core.FadeMe(fader, !on, 0.1f);
        Core.SetActive(loading, on);
    }

    /// <summary>The typed text is exactly the account's address.</summary>
    public bool GetAccountDeletion() => uiInput.Text == UserProfile.Email;

    [Reset]
    static void ForgetPrice() => (IsUsernameFree, IsNotEnoughGemsForUsername) = (false, false);
}
