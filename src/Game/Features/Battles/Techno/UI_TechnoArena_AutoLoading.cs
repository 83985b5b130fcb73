/*
 * Covers the arena while the backend fights, for at least LeastSeconds and until no arena call is
 * waiting. It then quits without judging the outcome, because the callback that
 * UI_TechnoArena.AutoFight gave to Cover does that.
 */
namespace Game.Techno;

/// <summary>Shown while the backend fights the rest of a run.</summary>
public sealed class UI_TechnoArena_AutoLoading : TechnoScreen
{
    const float LeastSeconds = 2.5f;

    Bar progress = null!;

    public override bool IsBusy => true;

    [Layout("UI/TechnoAutoLoading")]
    static Node Build(UI_TechnoArena_AutoLoading s) =>
        new Node(
            "screen",
            Kit.Scenery(Look.Scene, 0.3f),
            Kit.Ambience(Look, ScreenX.Width, ScreenX.MaxHeight),
            new Node(
                "content",
                Kit.Part("rays").Sized(900, 900).Tinted(Neon).Faded(0.6f).Spinning(40).At(0, 60),
                Kit.Figure(Look.Keeper, 460, 500).At(0, -180),
                Kit.Loud("techno_auto_running", Token.Title, 680).Golden().At(0, -250),
                s.progress = Kit.Bar(520, Style.Teal).At(0, -320)
            ).With(s.fader = new Widget())
        ).With(new TouchArea { Size = new(ScreenX.Width, ScreenX.MaxHeight) }, new Themed { Theme = Look });

    /// <summary>
    /// Setup of the base class calls this once. Each further call would start another wait.
    /// </summary>
    protected override void Refresh() => StartRoutine(WaitForAnswer());

    IEnumerator WaitForAnswer()
    {
        SoundManager.PlaySFX(SFX.SlotsDings);
        progress.Run(1, LeastSeconds);
        yield return Wait.RealSeconds(LeastSeconds);
        // A quick answer still leaves the bar its full run, while a slow one keeps the screen open
        // after the bar is full.
        while (UserData.TechnoArena.IsWaiting)
            yield return MivvoHelper.MivvoWaitNull;
        QuitPopup();
    }
}
