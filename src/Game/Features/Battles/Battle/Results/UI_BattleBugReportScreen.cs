/*
 * Shows a dialog with two states that share one place: the letter with its text field, and the
 * thanks after sending. Build creates both with the thanks switched off, and SubmitClicked checks
 * the text, hands it to the backend and swaps them.
 */
namespace Game.Battle;

/// <summary>The player tells what was wrong with a battle; its record goes along.</summary>
public sealed class UI_BattleBugReportScreen : PopupHelper
{
    TextField input = null!;
    Node inputNode = null!,
        sentNode = null!;

    [Layout("UI/BattleBugReportScreen")]
    static Node Build(UI_BattleBugReportScreen s) =>
        Kit.Dialog(
            s,
            Account.UI_SettingsPopup.Look,
            "bug_report_title",
            s.inputNode = Kit.Down(
                    Token.S16,
                    Kit.Prose("settings_bug_report_details"),
                    s.input = Kit.Field("", Kit.DialogWidth, 84, 500),
                    Kit.Button("support_save", s.SubmitClicked, width: 300).Named("send")
                )
                .Named("letter"),
            s.sentNode = Kit.Down(
                    Token.S16,
                    Kit.Spotlight(170, Kit.Icon(Kit.Atlas, "check", 110)),
                    Kit.Heading("bug_report_sent", width: Kit.DialogWidth),
                    Kit.Button("btn_continue", s.BackClicked, width: 300).Named("done")
                )
                .Named("sent")
                .Off()
        );

    /// <summary>
    /// Text of nothing but spaces is refused, and the letter stays open with the focus back in the
    /// field.
    /// </summary>
    void SubmitClicked()
    {
        if (string.IsNullOrWhiteSpace(input.Text))
        {
            Core.Refuse(LanguageManager.Get("support_empty"));
            input.Focus();
            return;
        }
        PlayFabManager.ReportBattleBug(input.Text);
        SoundManager.ClickPositive();
        // The flag is static on the statistics popup, so it outlives this dialog.
        UI_ResultsPopup_Stats.BugReportSubmitted = true;
        (inputNode.Active, sentNode.Active) = (false, true);
        // The thanks are switched on before they are shaken, and without waiting for an answer
        // from the backend.
        Core.ShakeMe(sentNode, 10, 0.7f);
    }
}
