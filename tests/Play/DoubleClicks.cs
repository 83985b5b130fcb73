using System.Diagnostics.CodeAnalysis;
using Engine;
using Game;
using Game.Lobby;
using Game.Progression;
using Rules;
using Script;

namespace PlayTests;

// Many people double-click everything.
public abstract partial class Samples
{
    static readonly float[] pauses = [0.1f, 0.25f, 0.35f];

    /// <summary>
    /// Presses each button twice. Where the second click counts, it may repeat what the first has done, such as the next level, but
    /// neither take it back nor lead to another screen.
    /// </summary>
    [Fact]
    public void A_double_click_does_what_one_click_does()
    {
        Journey? game = null;
        var known = new HashSet<string>();
        try
        {
            foreach (var sample in All)
            {
                Reach(ref game, sample);
                var screen = Screens.Top ?? Stage.Root;
                var buttons =
                    from touch in screen.FindAll<Touch>()
                    where Aim.Obstacle(touch.Node) is null && known.Add(KindOf(touch.Node))
                    select PathOf(touch.Node);
                foreach (var (i, button) in buttons.Distinct().ToList().Index())
                {
                    // "Back, back" is meant so, unless it comes at once.
                    var pause = AtPath(button)?.Get<Button>() is { GoesOn: true } ? pauses[0] : pauses[i % pauses.Length];
                    // What differs after a claim or a purchase is tried once more by a new player.
                    if (
                        Compare(ref game, sample, button, pause) is not null
                        && Compare(ref game, sample, button, pause, anew: true) is { } fault
                    )
                        faults.Add(fault);
                    Reach(ref game, sample);
                }
            }
        }
        finally
        {
            game?.Dispose();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Each closes a screen. Only the second of very fast ones may belong to a double click.</summary>
    [Theory]
    [InlineData(0.2f, 1)]
    [InlineData(0.3f, 0)]
    public void Taps_on_the_way_back_lose_one_at_most(float pause, int mayBeLost)
    {
        Journey? game = null;
        try
        {
            foreach (var sample in All)
            {
                Reach(ref game, sample);
                if (Stage.Root.FindAll<Button>().FirstOrDefault(static key => key.GoesOn && Aim.Obstacle(key.Node) is null) is not { } back)
                    continue;
                var (place, lost) = (Aim.Centre(back.Node), 0);
                for (var taps = 0; taps < 4; taps++)
                {
                    Pointer.Report(place, true);
                    game.Host.Step();
                    if (!Pointer.WentDown && Pointer.Pressed?.Get<Button>() is { GoesOn: true })
                        lost++;
                    Pointer.Report(place, false);
                    game.Host.Run(pause - Frame);
                }
                if (lost > mayBeLost)
                    faults.Add($"{sample.Name}: {lost} of 4 taps on the way back, {pause} s apart, are lost.");
            }
        }
        finally
        {
            game?.Dispose();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    string? Compare(ref Journey? game, Sample sample, string button, float pause, bool anew = false)
    {
        if (anew)
            Reach(ref game, sample, anew);
        if (Press(game!, button, pause) is not { } twice)
            return null;
        Reach(ref game, sample, anew);
        return Press(game, button) is { } once && (once.View != twice.View || once.Changes && !twice.Changes)
            ? $"{sample.Name}: two clicks on {button} within {pause} s lead to {twice.View}, one to {once.View}."
            : null;
    }

    void Reach([NotNull] ref Journey? game, Sample sample, bool anew = false)
    {
        if (game is not null && !anew && !sample.Mark.NewGame)
            try
            {
                game.Play("leave");
                Play(game, sample);
                return;
            }
            catch (ScriptException) { } // an earlier press has used it up
        game?.Dispose();
        game = Begin();
        XpUnlocksManager.CurrentState = (XpUnlockRules.XpUnlockType)int.MaxValue; // no talk begins at the first visit
        Play(game, sample);
    }

    /// <summary>What two clicks or one lead to. Null: the second does not count, or the button is used up.</summary>
    static (bool Changes, string View)? Press(Journey game, string button, float? again = null)
    {
        if (AtPath(button) is not { } node || Aim.Obstacle(node) is not null)
            return null;
        var (place, before) = (Aim.Centre(node), Words());
        game.Host.TapAt(place);
        if (again is { } pause)
        {
            game.Host.Run(pause - Frame);
            Pointer.Report(place, true);
            game.Host.Step();
            var counts = Pointer.WentDown;
            Pointer.Report(place, false);
            game.Host.Step();
            if (!counts)
                return null;
        }
        game.Host.Run(2.5f);
        return (!Words().SequenceEqual(before), View());
    }

    static List<string> Words() => [.. ScreenText.Lines(Screens.Top ?? Stage.Root)];

    static string View() =>
        string.Join(
            ", ",
            PopupHelper
                .PopupNest!.ChildrenNow()
                .Select(static screen => screen.Name)
                .Prepend($"{StateManager.ScreenState}{(UI_Hub.Instance!.IsOn ? " with its panel" : "")}")
        );

    /// <summary>Buttons with the same word at the same place of a screen are alike.</summary>
    static string KindOf(Node node) =>
        $"{Screens.Top?.Name} {node.Parent?.Parent?.Name}/{node.Parent?.Name}/{node.Name} {string.Concat((node.Find<Label>()?.Text ?? "").Where(char.IsLetter))}";

    static string PathOf(Node node) =>
        node.Parent is { } parent
            ? $"{PathOf(parent)}/{node.Name}#{parent.ChildrenNow().TakeWhile(other => other != node).Count(other => other.Name == node.Name)}"
            : "";

    static Node? AtPath(string path)
    {
        var node = Stage.Root;
        foreach (var part in path.Split('/').Skip(1))
        {
            var cut = part.LastIndexOf('#');
            node = node?.ChildrenNow().Where(child => child.Name == part[..cut]).ElementAtOrDefault(int.Parse(part[(cut + 1)..]));
        }
        return node;
    }
}
