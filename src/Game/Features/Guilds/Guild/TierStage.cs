namespace Game.Guild;

/// <summary>The stage of a table of rewards: one tier's emblem, name and range, and arrows to its neighbours. For a scenery <see cref="Height"/> high.</summary>
public sealed class TierStage : Component
{
    public const float Height = 470;

    Sprite emblem = null!;
    Label name = null!,
        range = null!;
    ButtonHelper left = null!,
        right = null!;
    Action<int> turned = null!;
    int index,
        count;

    public Node Emblem => emblem.Node;

    /// <param name="turned">Gets the tier that the player has turned to, and calls <see cref="Show"/>.</param>
    public static TierStage Build(Action<int> turned)
    {
        var s = new TierStage { turned = turned };
        return new Node(
            "tier",
            Kit.Part("rays_gold").Sized(520, 520).Faded(0.6f).Spinning(8).At(0, 226),
            s.emblem = Kit.Part("white").At(0, 226),
            s.name = Kit.Loud("", Token.Title, 460).Golden().Named("tier name").At(0, 98),
            s.range = Kit.Loud("", Token.Body, 600).Named("tier range").At(0, 54),
            s.left = Kit.Key("angle_left", () => s.Turn(-1), size: 88).Named("previous").At(-280, 210),
            s.right = Kit.Key("angle_right", () => s.Turn(1), size: 88).Named("next").At(280, 210)
        ).Add(s);
    }

    /// <param name="count">1 hides the arrows.</param>
    public void Show(int index, int count, string picture, string name, string range)
    {
        (this.index, this.count, this.name.Text, this.range.Text) = (index, count, name, range);
        emblem.Show(Kit.Atlas, picture, 190);
        left.Node.Active = right.Node.Active = count > 1;
        left.Usable(index > 0, Style.Night);
        right.Usable(index < count - 1, Style.Night);
        Core.PunchMeSoft(emblem);
    }

    void Turn(int step)
    {
        if (index + step < 0 || index + step >= count)
        {
            SoundManager.Deny();
            return;
        }
        SoundManager.TickTiny();
        turned(index + step);
    }
}
