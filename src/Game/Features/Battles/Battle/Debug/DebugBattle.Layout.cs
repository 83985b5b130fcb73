/*
 * Lays out the developer's battle panel and wires its keys to the debugger's handlers. Build
 * creates the widgets and buttons before it attaches the debugger, because Awake calls ShowState,
 * which writes to them. ShowState copies IsOn and DEBUG_PAUSE to the panel only when it is called.
 */
namespace Game.Battle;

public sealed partial class DebugBattle
{
    Label atkIndexLabel = null!;
    Widget fader = null!,
        overallFader = null!;
    ButtonHelper pauseButton = null!,
        nextButton = null!;

    /// <summary>A small key below the round's number; behind it the whole panel.</summary>
    public static DebugBattle Build()
    {
        var debugger = new DebugBattle
        {
            fader = new Widget(),
            overallFader = new Widget(),
            atkIndexLabel = Kit.Text("", 20).Light(),
        };
        var row = new Node("panel", Kit.Plate("glass", 560, 150).Node, debugger.atkIndexLabel.At(-196, 46)).At(0, -96).With(debugger.fader);
        debugger.pauseButton = Kit.Button("Pause", debugger.OnPauseClicked, Style.Night, 120, 56);
        debugger.nextButton = Kit.Button("Next", debugger.OnNextClicked, Style.Teal, 100, 56);
        row.Add(debugger.pauseButton.At(-206, -22).Named("debug_pause"));
        row.Add(debugger.nextButton.At(-92, -22).Named("debug_next"));
        // The four speeds land at x = -70, 20, 110 and 200.
        for (var i = 0; i < speeds.Length; i++)
        {
            var speed = new Speed(debugger, speeds[i]);
            row.Add(Kit.Button($"{speeds[i]:0.#}x", speed.Choose, Style.Night, 86, 48).At(-70 + i * 90, 44));
        }
        row.Add(Kit.Button("Fighters", debugger.OnDebugClicked, Style.Night, 130, 56).At(30, -22).Named("debug_fighters"));
        row.Add(Kit.Button("Skip", debugger.GetSkippy, Style.Danger, 100, 56).At(152, -22).Named("debug_skip"));
        var key = Kit.Button("dev", debugger.OnClicked, Style.Steel, 96, 44).Named("debug_fold");
        var node = new Node("debug", key, row).With(
            new Panel { Layer = Layers.Battle + 2 },
            debugger.overallFader,
            new Anchor(Edge.Top, -150),
            debugger
        );
        return node.Get<DebugBattle>()!;
    }

    /// <summary>
    /// Keeps one factor for each button. A lambda over the loop's i would read its final value, 4,
    /// which is outside speeds.
    /// </summary>
    sealed class Speed(DebugBattle debugger, float factor)
    {
        public void Choose() => debugger.TimeChange(factor);
    }

    void ShowState()
    {
        fader.Alpha = IsOn ? 1 : 0;
        pauseButton.Style = DEBUG_PAUSE ? Style.Danger : Style.Night;
        // Stepping works only from a pause, as OnNextClicked ignores clicks otherwise, so the key
        // is hidden with it.
        nextButton.Node.Active = DEBUG_PAUSE;
    }
}
