/*
 * Lets the player describe what went wrong in a battle and sends it off. Build lays two blocks
 * over each other, the letter with its text field and a hidden thank-you; SubmitClicked passes the
 * text on and swaps the blocks at once, without waiting for an answer.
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
        Kit.Popup(
            s,
            "bug_report_title",
            640,
            420,
            s.inputNode = new Node(
                "letter",
                Kit.Paragraph("settings_bug_report_details", 540, 70).At(0, 100),
                (s.input = Kit.Field("", 540, 84, 500)).Node.At(0, 6),
                Kit.Button("btn_send", s.SubmitClicked, width: 300).Named("send").At(0, -120)
            ),
            s.sentNode = new Node(
                "sent",
                Kit.Icon(Kit.Atlas, "check", 110).At(0, 60),
                Kit.Heading("bug_report_sent", width: 540).At(0, -30),
                Kit.Button("btn_continue", s.BackClicked, width: 300).Named("done").At(0, -120)
            ).Off()
        );

    void SubmitClicked()
    {
        PlayFabManager.ReportBattleBug(input.Text);
        SoundManager.ClickPositive();
        // Kept outside this popup, so the stats popup can still tell that a report went out after
        // this one has closed.
        UI_ResultsPopup_Stats.BugReportSubmitted = true;
        (inputNode.Active, sentNode.Active) = (false, true);
        Core.ShakeMe(sentNode, 10, 0.7f);
    }
}
