/*
 * Shows up to four gained stats in a row, each as a name and a number that rise and fade. Build
 * makes the four widgets once, and ShowFx reuses them for each announcement, starting them one
 * shortly after the other. Each widget is invisible until ShowMe runs and fades back to invisible
 * at its end.
 */
namespace Game.Heroes;

/// <summary>Announces stats that a fighter has just gained, side by side.</summary>
public sealed class UI_NewStatsFx : Component
{
    readonly List<UI_NewStatsFx_Widget> widgets = [];

    internal static UI_NewStatsFx Build(float step = 172)
    {
        var row = new UI_NewStatsFx();
        var node = new Node("new stats").With(row);
        for (var i = 0; i < 4; i++)
        {
            // The outer node keeps the place in the row, at -258, -86, 86 and 258 for the usual
            // step. The widget's own node can then be reset to Y 0 and moved freely.
            var widget = UI_NewStatsFx_Widget.Build();
            row.widgets.Add(widget);
            node.Add(new Node("gain", widget.Node).At((i - 1.5f) * step, 0));
        }
        return row;
    }

    public void ShowFx(IReadOnlyList<DisplayBattleStat> stats)
    {
        // Stats beyond the fourth are not shown. An empty or non-positive one leaves its place
        // blank, and the others do not move up.
        foreach (var (i, widget) in widgets.Index())
            if (i < stats.Count && stats[i] is { Type: not BattleStatType.None, Value: > 0 } stat)
                Tweens.Pause(widget, 0.05f * i).OnComplete(() => widget.ShowMe(stat.Type, "+" + stat.ValueFormatted, 2));
    }
}

/// <summary>The name of a stat and a number, which rise and fade.</summary>
public sealed class UI_NewStatsFx_Widget : Component
{
    Widget fader = null!;
    Label typeLabel = null!,
        upgradeLabel = null!;

    internal static UI_NewStatsFx_Widget Build()
    {
        var widget = new UI_NewStatsFx_Widget();
        var node = new Node(
            "rising",
            (widget.typeLabel = Kit.Loud("", Token.Caption)).At(0, 30),
            widget.upgradeLabel = Kit.Loud("", Token.Title)
        );
        widget.upgradeLabel.Colour = Token.Good;
        node.With(widget.fader = new Widget { Alpha = 0 });
        return node.Add(widget);
    }

    public void ShowMe(BattleStatType type, string value, float seconds)
    {
        (typeLabel.Text, upgradeLabel.Text) = (MivvoHelper.GetEnumName(type, true), value);
        Core.GlowMe(upgradeLabel, 0.5f, 3);
        Core.PunchMe(upgradeLabel, 0.5f, 0.2f);

        // Both old tweens must go before alpha and height are set again, or a repeated call would
        // be pulled along by the earlier one.
        Tweens.Kill(fader);
        Tweens.Kill(Node);
        fader.Alpha = 1;
        fader.AlphaTo(0, seconds).Ease(Ease.InExpo);
        Node.Y = 0;
        Node.MoveYTo(70, seconds).Ease(Ease.OutQuart);
        if (FXManager.Instance is not { } effects)
            return;
        effects.GlowIt(Node.WorldPosition, 340, 0.5f, 12, new Colour(0, 1, 0));
        effects.ShowFX(FXtype.n_SparklesGreen, Node.WorldPosition);
    }
}
