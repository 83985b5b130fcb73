/*
 * Plays a short progress bar over the stall. Build lays out a plate that starts transparent, and
 * ShowMe runs Steps as a routine, which fades the plate in, moves the bar by one collection, waits
 * and fades it out. A new call stops the running routine first, so two never drive the same bar.
 */
namespace Game.Stall;

/// <summary>After each collection it shows for a moment how far the stall is to its next level.</summary>
public sealed class UI_Stall_LevelUpWidget : Component
{
    const float Y = -48;

    UI_Stall stall = null!;
    Widget fader = null!;
    Bar bar = null!;
    Sprite arrow = null!;
    Routine? showing;

    internal static UI_Stall_LevelUpWidget Build(UI_Stall stall)
    {
        var own = new UI_Stall_LevelUpWidget
        {
            stall = stall,
            bar = Kit.Bar(220, Style.Teal, height: 20).At(18, 0),
            arrow = Kit.Icon(Kit.Atlas, "upgrade_arrow_yellow3", 34).At(-116, 0),
        };
        var plate = Kit.Plate("strip", 290, 44).Named("level progress").Holding(own.bar.Node, own.arrow).At(0, Y).Faded(0);
        own.fader = plate;
        return plate.Node.Add(own);
    }

    /// <summary>Switching it off ends the routine that would fade it out.</summary>
    protected override void OnDisable() => fader.Alpha = 0;

    public void ShowMe()
    {
        showing?.Stop();
        showing = StartRoutine(Steps());
    }

    IEnumerator Steps()
    {
        var data = stall.Data;
        var ready = data.CollectCount >= data.LevelUpRequirement;
        // With a cost of 5 and 7 collections the remainder is 2, so the bar ends at 0.4; it starts
        // one collection lower, at 0.2. A ready stall shows a full bar whatever the remainder.
        var share = ready ? 1 : data.CollectCount % data.LevelUpCost / (float)data.LevelUpCost;
        Tweens.Complete(Node);
        Node.Y = Y;
        bar.Paint(ready ? Style.Leaf : Style.Teal);
        bar.Set(Math.Max(share - 1f / data.LevelUpCost, 0));
        Core.FadeMeIn(fader, 0.1f);
        Core.SlideMe(this, -60, 0.3f);
        yield return MivvoHelper.MivvoWait(0.1f);
        bar.Run(share);
        Core.PunchMe(bar, 0.5f, 0.1f);
        Core.GlowMe(arrow);
        if (ready)
            Core.BlinkMe(bar.Fill, 0.35f, 3);
        else
            Core.GlowMe(bar.Fill);
        yield return MivvoHelper.MivvoWait(1.1f);
        Node.MoveYTo(Y + 50, 0.8f).Ease(Ease.InExpo);
        fader.AlphaTo(0, 0.8f).Ease(Ease.InExpo);
    }
}
