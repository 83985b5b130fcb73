/*
 * Plays the reveal of a spin: shells fly out of the cauldron one by one and open when tapped, or
 * together through the button. Build makes a Shell for each entry in Prizes, so the list must be
 * set before the layout is built. Setup starts Deal, and while its routine is held in dealing,
 * taps on shells are ignored. BackClicked serves both the button and the way back: it first
 * finishes the deal and opens what is closed, and only when no shell is closed does it send the
 * prizes flying and quit.
 */
using Game.Gear;

namespace Game.Charms;

/// <summary>The cauldron throws up three shells, and the player opens them. Their prizes are granted already.</summary>
public sealed class UI_CharmsPopup_SpinReveal : PopupHelper
{
    static readonly Vector2 mouth = new(0, -110);

    /// <summary>
    /// In the order of Prizes, which also fixes their places. They stay switched off until Deal or
    /// FinishDealing shows them.
    /// </summary>
    Shell[] shells = [];
    Node cauldron = null!;
    Label hint = null!;
    ButtonHelper next = null!;
    /// <summary>
    /// Not null exactly while shells are being dealt, and thus the lock on opening them. Deal
    /// clears it at its end, FinishDealing when it is cut short.
    /// </summary>
    Routine? dealing;

    public List<SpinPrize> Prizes { get; set; } = [];
    public override bool HoldsPrompts => true;

    [Layout("UI/CharmsSpinReveal")]
    static Node Build(UI_CharmsPopup_SpinReveal s)
    {
        s.shells = [.. s.Prizes.Select(prize => new Shell(prize, s.Open))];
        var content = Kit.Group(
            Kit.Part("rays").Sized(1300, 1300).Tinted(Token.Good.WithAlpha(0.2f)).Spinning(10).At(0, -60),
            Kit.Group([.. s.shells.Select(static shell => shell.Node)]),
            s.cauldron = UI_CharmsPopup_SpinPage.BuildCauldron(480).At(0, -450),
            (s.hint = Kit.Loud("charms_tap_shells", Token.Heading, 700)).At(0, 520),
            (s.next = Kit.Button("dojo_open_all", s.BackClicked, Style.Disabled, 340, Token.ButtonPrompt)).Named("continue").At(0, -550)
        );
        return new Node("screen", Kit.Scenery(UI_CharmsPopup.Look.Scene, 0.6f), content.With(s.fader = new Widget()));
    }

    protected override void Setup() => dealing = StartRoutine(Deal());

    /// <summary>
    /// Made for three shells: (-236, 230), (0, 330) and (236, 230), with the middle one highest.
    /// </summary>
    static Vector2 PlaceOf(int shell) => new((shell - 1) * 236, shell == 1 ? 330 : 230);

    IEnumerator Deal()
    {
        hint.Node.Active = false;
        // Waits before the first shell appears. Until then BackClicked does nothing, as it looks
        // at whether shell 0 is switched on.
        yield return PingManager.WaitForAnswer();
        yield return cauldron.PunchRotate(4, 0.6f, 20).Wait();
        foreach (var (i, shell) in shells.Index())
        {
            SoundManager.PlaySFX(SFX.FirePunch);
            // Tiers count from 0 for common, so above 2 means legendary or better. The sound hints
            // at such a prize before its shell is opened.
            SoundManager.PlaySFX(shell.Prize.Tier > 2 ? SFX.SpecialPowerUp : SFX.BriefHeal);
            FXManager.Instance?.ShowFX(FXtype.n_SparklesGreen, VectorX.AddY(cauldron.WorldPosition, 380));
            Core.PunchMeSoft(cauldron);
            shell.Node.At(mouth.X, mouth.Y).Scaled(0.3f).Active = true;
            next.Style = Style.Secondary;
            shell.Node.ScaleTo(1, 0.4f);
            shell.Node.MoveTo(PlaceOf(i), 0.55f).Ease(Ease.OutBack);
            // Shorter than the flight of 0.55, so the next shell leaves before the last has
            // landed.
            yield return MivvoHelper.MivvoWait(0.45f);
        }
        // Must be cleared before the player is told to tap, because Open turns taps down while it
        // is set.
        dealing = null;
        ShowButton();
    }

    /// <summary>
    /// Reads the state from the shells themselves, so it fits after the deal, after one tap and
    /// after all were opened. The hint and the label for opening all stay while at least one is
    /// closed.
    /// </summary>
    void ShowButton()
    {
        var hasClosed = hint.Node.Active = shells.Any(static shell => !shell.IsOpen);
        next.Say(hasClosed ? "dojo_open_all" : "btn_continue");
        next.Style = hasClosed ? Style.Secondary : Style.Primary;
    }

    void Open(Shell shell)
    {
        if (dealing is not null || shell.IsOpen)
            return;
        shell.Reveal();
        ShowButton();
    }

    /// <summary>Nobody leaves without having seen what they won: the first press opens what is closed.</summary>
    public override void BackClicked()
    {
        // Also true for an empty list, so without prizes the screen simply closes, and the look at
        // shells[0] further down cannot fail.
        if (shells.All(static shell => shell.IsOpen))
        {
            Kit.Fly(shells.Select(static shell => (shell.Node.WorldPosition, shell.Won)));
            QuitPopup();
            return;
        }
        if (!shells[0].Node.Active)
            return; // a double tap on "spin" ends here
        // Comes before the shells are opened, since Open would return at once while dealing is
        // set.
        if (dealing is not null)
            FinishDealing();
        // Open skips shells that the player has already tapped, so their effects do not play
        // twice. The screen stays, and the next press leaves it.
        Array.ForEach(shells, Open);
        HoldBackKey();
    }

    void FinishDealing()
    {
        // The routine goes first, or it would carry on and throw the remaining shells again from
        // the cauldron's mouth.
        dealing?.Stop();
        dealing = null;
        foreach (var (i, shell) in shells.Index())
        {
            // Without this, a running flight or growth would go on pulling the shell away from the
            // place and scale set next. Shells not yet thrown are switched on here too.
            Tweens.Kill(shell.Node);
            shell.Node.At(PlaceOf(i).X, PlaceOf(i).Y).Scaled(1).Active = true;
        }
    }

    sealed class Shell
    {
        const float Size = 150;

        readonly ButtonHelper ball;
        readonly Node content;
        readonly UI_PendantWidget? pendant;

        public SpinPrize Prize { get; }
        public Node Node { get; }
        public ItemDrop.Data? Won => new(Prize.Reward.Kind, Prize.Reward.Amount, Prize.Reward.Index);
        /// <summary>
        /// Taken from the node, so there is no separate flag to keep in step: the constructor
        /// switches the content off, and only Reveal switches it on.
        /// </summary>
        public bool IsOpen => content.Active;

        public Shell(SpinPrize prize, Action<Shell> tapped)
        {
            Prize = prize;
            ItemDrop? item = null;
            // Exactly one of pendant and item is made, and the name and the content below rely on
            // it. A pendant takes its picture and name from its own widget, another prize from its
            // reward.
            if (prize.IsPendant)
                (pendant = UI_PendantWidget.Build(Size)).Init(prize.Reward.Index, 0, forceAmount: 1);
            else
            {
                item = Kit.Item(Size).Explained();
                item.isDisplayOnly = true;
                item.UpdateMyVisuals(prize.Reward);
            }
            var name = pendant is null ? Kit.NameOf(prize.Reward) : MivvoHelper.GetEnumName(pendant.Dtype);
            var caption = Kit.Loud(name, Token.Body);
            (caption.Overflow, caption.Size, caption.LineStep) = (Overflow.Wrap, new(226, 64), 28);
            content = new Node("prize", pendant?.Node ?? item!.Node, caption.At(0, -108)).Off();
            var picture = Kit.Icon(Kit.Atlas, prize.IsPendant ? "charm_ball_charm" : $"charm_ball_{prize.Tier}", 180);
            ball = Kit.Bare(picture, 200, 200, () => tapped(this)).Named("shell");
            ball.Node.Add(new Sway(5, 1.4f));
            // The glow shows the rarity's colour while the shell is still closed, and from tier 3
            // on golden rays join it.
            var colour = Token.Of(UI_CharmsPopup_SpinPage.StyleOf(prize.Tier));
            Node = new Node(
                "result",
                Kit.Part("glow").Sized(380, 380).Tinted(colour),
                prize.Tier > 2 ? Kit.Part("rays_gold").Sized(420, 420).Spinning(30).Node : null,
                ball,
                content
            ).Off();
        }

        /// <summary>
        /// Swaps the ball for the content, which is what makes IsOpen true. It does not test
        /// whether the shell was open already; Open does that. From tier 2, epic, the sound and
        /// sparkles are the richer ones.
        /// </summary>
        public void Reveal()
        {
            (ball.Node.Active, content.Active) = (false, true);
            Core.PunchMe(content, 0.5f, 0.25f);
            SoundManager.PlaySFX(Prize.Tier > 1 ? SFX.HeroShimmer : SFX.ShadowHit);
            FXManager.Instance?.ShowFX(FXtype.n_BigPoof, Node.WorldPosition);
            FXManager.Instance?.ShowFX(Prize.Tier > 1 ? FXtype.n_SparklesBig : FXtype.n_Plin, Node.WorldPosition);
            if (pendant is { IsHeroCharm: true })
                pendant.ShowSpecialReveal();
        }
    }
}
