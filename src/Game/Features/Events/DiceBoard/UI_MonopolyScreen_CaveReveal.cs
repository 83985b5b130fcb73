using Game.LiveEvents;
using static Rules.MonopolyBoardConsts;

namespace Game.DiceBoard;

/// <summary>The cave's prizes run past and stop on the one that the roll has paid already.</summary>
public sealed class UI_MonopolyScreen_CaveReveal : PopupHelper
{
    const int Stop = 22;
    const float Step = 148;

    Node reel = null!;
    ItemDrop[] items = [];
    Sprite rays = null!;
    Tween? run;
    ButtonHelper collect = null!;

    public Reward Prize { get; set; }

    [Layout("UI/MonopolyCaveReveal")]
    static Node Build(UI_MonopolyScreen_CaveReveal s)
    {
        s.items = [.. Enumerable.Range(0, Stop + 3).Select(static i => Kit.Item(132).At(i * Step, 0))];
        s.reel = new Node("reel", [.. s.items.Select(static item => item.Node)]);
        var window = new Node("window", s.rays = Kit.Part("rays_gold").Sized(420, 420).Faded(0).Spinning(30), s.reel).With(
            new Panel
            {
                Size = new(Kit.DialogWidth - Token.S16, 196),
                Clips = true,
                SoftEdge = new(70, 0),
            }
        );
        return Kit.Dialog(
            s,
            EventLooks.Week,
            "dice_cave_title",
            Kit.Icon(Kit.Atlas, "dice_cave", 130),
            Kit.Prose("dice_cave_found"),
            Kit.Well(Kit.DialogWidth, 204).Holding(window),
            Kit.Icon(Kit.Atlas, "arrow_up_amber", 40),
            Kit.Footer(s.collect = Kit.Button("dice_skip", s.BackClicked, Style.Secondary, height: Token.ButtonPrompt).Named("collect"))
        );
    }

    protected override void Setup()
    {
        var order = Enumerable.Range(0, CaveOdds(TuningDB.Table).Count).Select(static i => GetQuestionReward(TuningDB.Table, i)).ToArray();
        GameRandom.Shared.Shuffle(order);
        var shift = Array.IndexOf(order, Prize) + order.Length - Stop % order.Length;
        foreach (var (i, item) in items.Index())
            item.UpdateMyVisuals(order[(i + shift) % order.Length]);
        SoundManager.PlaySFX(SFX.DiceCave);
        SoundManager.PlaySFX(SFX.SlotsDings);
        run = reel.MoveXTo(-Stop * Step, 2.2f).Ease(Ease.OutCubic).OnComplete(OnStopped);
    }

    void OnStopped()
    {
        SoundManager.PlaySFX(SFX.DiceReveal);
        rays.AlphaTo(1, 0.2f);
        items[Stop].Node.ScaleTo(1.15f, 0.3f).Ease(Ease.OutBack);
        foreach (var other in items.Where(item => item != items[Stop]))
            other.fader!.AlphaTo(0.35f, 0.2f);
        collect.Say("kit_claim");
        collect.Style = Style.Primary;
    }

    /// <summary>The first tap stops the reel, the next one closes.</summary>
    public override void BackClicked()
    {
        if (run is { Playing: true })
        {
            run.Complete();
            HoldBackKey();
        }
        else if (!quitClicked)
        {
            Kit.Fly(items[Stop]);
            QuitPopup();
        }
    }
}

/// <summary>The cave's prizes and their odds.</summary>
public sealed class UI_MonopolyScreen_CaveRewardsInfo : PopupHelper
{
    ItemDrop[] items = [];

    [Layout("UI/MonopolyCaveRewards")]
    static Node Build(UI_MonopolyScreen_CaveRewardsInfo s)
    {
        var odds = CaveOdds(TuningDB.Table);
        s.items = [.. odds.Select(static _ => Kit.Item(116).Explained())];
        var prizes = odds.Select((weight, i) => Kit.Down(Token.S4, s.items[i], Kit.Heading($"{100f * weight / odds.Sum():0}%")).Node);
        return Kit.Dialog(
            s,
            EventLooks.Week,
            "dice_cave_title",
            Kit.Prose("dice_cave_info"),
            Kit.Down(Token.S16, [.. prizes.Chunk(4).Select(static row => Kit.Across(Token.S16, row).Node)])
                .On("well_paper", Kit.DialogWidth)
        );
    }

    protected override void Setup()
    {
        foreach (var (i, item) in items.Index())
            item.UpdateMyVisuals(GetQuestionReward(TuningDB.Table, i));
    }
}
