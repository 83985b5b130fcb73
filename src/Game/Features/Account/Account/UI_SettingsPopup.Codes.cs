using System.Text.Json.Nodes;

namespace Game.Account;

// Gift codes.
public sealed partial class UI_SettingsPopup
{
    static void OnCodeClicked()
    {
        SoundManager.Click(false);
        if (NameInputScreen.Launch(LanguageManager.Get("code_input"), OnCodeInputClose, LanguageManager.Get("code_hint")) is not { } input)
            return;
        (input.Limits, input.AutoQuit) = ((3, 25), false);
    }

    static void OnCodeInputClose(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        NameInputScreen.Instance?.ShowLoading(true);
        PlayFabManager.RedeemCode(text);
    }

    [OnAnswerKey(RedeemCodeCall.Fail)]
    static void OnCodeRedeemFail(JsonNode? value, ServerAnswer answer)
    {
        NameInputScreen.Instance?.ShowLoading(false);
        NameInputScreen.Instance?.ShowCustomFeedback(LanguageManager.Get(value?.ToString() ?? "code_not_found"));
    }

    [OnAnswerKey(RedeemCodeCall.Result)]
    static void OnCodeRedeemSucceded(JsonNode? value, ServerAnswer answer)
    {
        NameInputScreen.Instance?.QuitPopup();
        var rewards = AccountChanges.PayCode(value);
        if (Instance is null || rewards.Count == 0)
            return;
        SoundManager.PlaySFX(SFX.CollectShimmer);
        Screens.Open<UI_CodeRewards>(s => s.Rewards = rewards);
    }
}

/// <summary>What a gift code has brought. It pays nothing itself.</summary>
public sealed class UI_CodeRewards : GiftDialog
{
    static readonly Theme Look = Theme.Market with { Keeper = "rabbit_vendor", Ribbon = Style.Purple };

    public IReadOnlyList<Reward> Rewards { get; set; } = [];

    [Layout("Popups/CodeRewards")]
    static Node Build(UI_CodeRewards s) =>
        Kit.Dialog(
            s,
            Look,
            "code_success_title",
            Kit.Prose("code_success_msg"),
            Kit.Spotlight(200, s.rewards = Kit.Rewards(120, Kit.DialogWidth - Token.S48)),
            Kit.Footer(Kit.Button("btn_collect", s.BackClicked).Named("claim"))
        );

    protected override void Setup() => rewards.Show(Rewards);
}
