/*
 * Shows a fighter's live battle stats as coloured text over the figure and lets a tap select that
 * fighter. Build hangs the plate, label and component on one node; Update shows them only while
 * both the debug panel and DEBUG_ON are on, and refreshes the text through Describe. The selection
 * lives in DebugBattle.SELECTED_HERO, where CheckForDebugging reads it to pause before that
 * fighter attacks.
 */
using System.Text;

namespace Game.Battle;

/// <summary>What a fighter's mirror holds, written over the fighter. A tap chooses whom the debugger waits for.</summary>
public sealed class Hero_Debugger : Component
{
    const int skipperCount = 10;

    Sprite bg = null!;
    Label label = null!;
    Widget fader = null!;
    int frameSkipper;

    public Hero hero { get; private init; } = null!;

    [SurvivesRelaunch("A switch for developers")]
    public static bool DEBUG_ON { get; set; }
    static bool IsOn => DebugBattle.IsOn && DEBUG_ON;

    public static Hero_Debugger Build(Hero hero)
    {
        var debugger = new Hero_Debugger
        {
            hero = hero,
            fader = new Widget { Alpha = 0 },
            bg = Kit.Plate("white", 156, 130),
            label = Kit.Paragraph("", 150, 126, 14).Light(),
        };
        debugger.bg.Depth = BattleManager.HUD_DEPTH + 60;
        debugger.label.Depth = BattleManager.HUD_DEPTH + 61;
        debugger.bg.Node.Add(new Button(debugger.OnBgClicked));
        // The inverse scale cancels FIGURE_SCALE, so the text keeps its size on a scaled figure.
        new Node("debug", debugger.bg, debugger.label).At(0, 26).Scaled(1 / BattleManager.FIGURE_SCALE).With(debugger.fader, debugger);
        return debugger;
    }

    public void OnBgClicked() => DebugBattle.SELECTED_HERO = DebugBattle.SELECTED_HERO == this ? null : this;

    protected override void OnDestroy()
    {
        // The selection is static and would otherwise keep pointing to a destroyed fighter.
        if (DebugBattle.SELECTED_HERO == this)
            DebugBattle.SELECTED_HERO = null;
    }

    protected override void Update()
    {
        fader.Alpha = IsOn ? 1 : 0;
        if (!IsOn)
            return;
        bg.Colour = DebugBattle.SELECTED_HERO == this ? new Colour(1, 235 / 255f, 4 / 255f) : Colour.Black.WithAlpha(0.8f);
        // Frames count only while the text is visible, so a first text appears on the tenth such
        // frame.
        if (++frameSkipper % skipperCount == 0)
            label.Text = Describe(hero.BattleStats);
    }

    public static string Describe(BattleStatsProfile stats)
    {
        var text = new StringBuilder();
        // Full health is tested first, so green wins over red if the cap itself is below 1.
        text.Append("HP: [")
            .Append(
                stats.Battle_HP >= stats.Battle_HP_Cap ? "00FF00"
                : stats.Battle_HP < 1 ? "FF0000"
                : "FFFF00"
            )
            .Append("] ")
            .Append(IntX.GuccifyMe(stats.Battle_HP))
            .Append("[-]");
        if (stats.Statuses.ShieldHp > 0)
            text.Append(" [00FFFF](").Append(IntX.GuccifyMe(stats.Statuses.ShieldHp)).Append(')').Append("[-]");
        text.Append("\nENERGY: [")
            .Append(
                stats.Battle_Energy > 99 ? "00FF00"
                : stats.Battle_Energy < 1 ? "FF0000"
                : "FFFF00"
            )
            .Append("] ")
            .Append(IntX.GuccifyMe(stats.Battle_Energy))
            .Append("[-]\n");
        Write("[00FFFF]", stats.Statuses.CCs.Select(static active => ($"{active.Effect}", active.Rounds)));
        Write("[00FF00]", stats.Statuses.Buffs.Select(static change => ($"{change.Stat}", change.Rounds)));
        Write("[FF0000]", stats.Statuses.Nerfs.Select(static change => ($"{change.Stat}", change.Rounds)));
        return text.ToString().TrimEnd('\n');

        // Merges entries of one name into a line with the longest duration: two nerfs of one stat
        // with 2 and 3 rounds read "(3 (2x))" after its name.
        void Write(string colour, IEnumerable<(string Name, int Rounds)> entries)
        {
            foreach (var group in entries.GroupBy(static entry => entry.Name))
                text.Append(colour)
                    .Append(group.Key)
                    .Append(" (")
                    .Append(group.Max(static entry => entry.Rounds))
                    .Append(group.Count() > 1 ? $"[FFFFFF] ({group.Count()}x)[-]" : "")
                    .Append(")[-]\n");
        }
    }
}
