namespace Game;

/// <summary>A reward on a track, and the points from which it can be claimed.</summary>
public sealed record Milestone(long Needs, Reward Reward, bool Claimed = false)
{
    /// <summary>Stands under the reward in place of the number.</summary>
    public string? Caption { get; init; }
}

public static partial class Kit
{
    /// <summary>A bar with rewards standing on it. More than five scroll sideways.</summary>
    /// <param name="icon">The picture of the points.</param>
    /// <param name="explains">What a tap on the points explains: a member of an enumeration, or the key of an explanation.</param>
    public static PrizeTrack PrizeTrack(string icon, float width = PageWidth, object? explains = null)
    {
        const float height = 168,
            head = 124;
        var track = new PrizeTrack
        {
            Points = Loud("0", Token.Heading, head - 24).Golden().Named("points"),
            Round = Text("", Token.Caption, head - 24).Light(),
            Bar = Bar(100, height: 20),
            Room = width - head - Token.S8,
        };
        track.Strip = new Node("prizes", track.Bar).At(-track.Room / 2, 0).Add(new Widget { Pivot = new(0, 0.5f) });
        track.View = new ScrollView(sideways: true);
        var window = new Panel
        {
            Size = new(track.Room, height + Token.S16),
            Clips = true,
            SoftEdge = new(10, 0),
        };
        var (card, sign) = (ThemeCard(head - 12, height - 20), Icon(Atlas, icon, 64));
        if (explains is not null)
            card.Explained(explains, sign);
        return Well(width, height)
            .Named("track")
            .Holding(
                card.At((head - width) / 2 + 4, 0),
                Down(0, sign, track.Points, track.Round).At((head - width) / 2 + 4, 2),
                new Node("view", track.Strip).With(window, track.View).At(head / 2 - 4, 0)
            )
            .Node.Add(track);
    }

    internal static PrizeTrack.Stop TrackStop(Action tapped)
    {
        var stop = new PrizeTrack.Stop(Item(88), Halo(88, 88), Part("knob").Fit(30, 30), Loud("", Token.Caption, 104));
        stop.Item.isDisplayOnly = true;
        var prize = new Node("prize", stop.Halo, stop.Item).At(0, 28).With(new TouchArea { Size = new(96, 96) }, new Button(tapped));
        new Node("stop", stop.Knob.At(0, -34), prize, stop.Needs.At(0, -63)).With(new Widget { Size = new(104, 160) });
        return stop;
    }
}

public sealed class PrizeTrack : Component
{
    internal sealed record Stop(ItemDrop Item, Sprite Halo, Sprite Knob, Label Needs)
    {
        public Node Node => Needs.Node.Parent!;
    }

    const float LeastStep = 108,
        End = 58;

    /// <summary>How much of a prize is seen at the edge, to tell that more follow. The number below it is not cut.</summary>
    const float Peek = 22;

    readonly List<Stop> stops = [];
    Func<int, bool>? claim;
    bool inOrder;
    long? shown;
    internal Widget Strip = null!;
    internal ScrollView View = null!;

    /// <summary>One claim grants every milestone that is reached, so all their rewards fly.</summary>
    public bool ClaimsAll { get; set; }

    internal Label Points { get; init; } = null!;
    internal Label Round { get; init; } = null!;
    internal Bar Bar { get; init; } = null!;
    internal float Room { get; init; }

    /// <param name="claim">Grants the milestone of this index, and says whether it did.</param>
    public void Show(long points, IReadOnlyList<Milestone> milestones, Func<int, bool> claim) => Show(points, 0, milestones, claim);

    /// <summary>The milestones are claimed in order: a tap takes the ready ones before it too.</summary>
    /// <param name="claimNext">Grants the next one, and says whether it did.</param>
    public void ShowInOrder(long points, IReadOnlyList<Milestone> milestones, Func<bool> claimNext) =>
        Show(points, 0, milestones, _ => claimNext(), inOrder: true);

    /// <summary>A track that begins again after its last prize. It shows the round of the first prize that is not claimed.</summary>
    /// <param name="round">The milestones of the first round.</param>
    /// <param name="claimed">How many are claimed over all rounds. They are claimed in order.</param>
    /// <param name="claimNext">Grants the next one, and says whether it did.</param>
    public void ShowLooping(long points, IReadOnlyList<Milestone> round, int claimed, Func<bool> claimNext)
    {
        var (done, next) = Math.DivRem(claimed, round.Count);
        var start = done * round[^1].Needs;
        Round.Text = LanguageManager.Get("kit_round", done + 1);
        Show(
            points,
            start,
            [.. round.Select((step, i) => new Milestone(start + step.Needs, step.Reward, i < next))],
            _ => claimNext(),
            inOrder: true
        );
    }

    void Show(long points, long start, IReadOnlyList<Milestone> milestones, Func<int, bool> claim, bool inOrder = false)
    {
        (this.claim, this.inOrder) = (claim, inOrder);
        while (stops.Count < milestones.Count)
        {
            var index = stops.Count;
            stops.Add(Kit.TrackStop(() => Tapped(index)));
            Strip.Node.Add(stops[index].Node);
        }
        var step = (Room - End) / Math.Max(0.6f, milestones.Count - 0.4f);
        if (step < LeastStep)
            step = (Room + Peek) / (MathF.Round(Room / LeastStep - 0.6f) + 0.6f);
        float X(int index) => index < 0 ? 0 : step * (index + 0.6f);
        var (reach, next) = (0f, -1);
        for (var i = 0; i < stops.Count; i++)
        {
            if (!(stops[i].Node.Active = i < milestones.Count))
                continue;
            var (stop, (needs, reward, claimed), from) = (stops[i], milestones[i], i == 0 ? start : milestones[i - 1].Needs);
            stop.Node.X = X(i);
            stop.Item.UpdateMyVisuals(reward);
            stop.Item.ShowAsCollectedToggle(claimed);
            stop.Needs.Text = milestones[i].Caption ?? Kit.Amount(needs);
            stop.Needs.Colour = points >= needs ? Token.Gold : Token.TextLight;
            stop.Knob.Name = points >= needs ? "knob_amber" : "knob";
            Offer(stop, !claimed && points >= needs);
            reach += (X(i) - X(i - 1)) * Math.Clamp((points - from) / (float)Math.Max(1, needs - from), 0, 1);
            if (!claimed && next < 0)
                next = i;
        }
        var length = Math.Max(Token.S32, X(milestones.Count - 1));
        Bar.Resize(length);
        Bar.At(length / 2 + 6, -34).Run(reach / length);
        Points.Text = Kit.Amount(points);
        if (points > shown)
            Core.PunchMe(Points, 0.35f, 0.25f);
        var offset = X(next < 0 ? milestones.Count : next) - Room * 0.4f;
        if (shown is null)
            View.Offset = offset;
        else
            View.ScrollTo(offset);
        shown = points;
    }

    /// <summary>For a claim button beside the track: as a tap on the first prize that is ready.</summary>
    public void ClaimReady()
    {
        if (stops.FindIndex(static stop => stop.Node.Active && stop.Halo.Node.Active) is >= 0 and var index)
            Tapped(index);
    }

    static void Offer(Stop stop, bool isReady)
    {
        stop.Halo.Node.Active = isReady;
        stop.Item.ShowNotification(isReady, checkmarkOff: false);
    }

    void Tapped(int index)
    {
        var stop = stops[index];
        Core.PunchMeSoft(stop.Item);
        if (!stop.Halo.Node.Active)
        {
            stop.Item.LaunchToolTip();
            return;
        }
        var ready = stops
            .Where((one, i) => one.Node.Active && one.Halo.Node.Active && (ClaimsAll || i == index || inOrder && i < index))
            .Select(static one => one.Item)
            .ToList();
        var claims = inOrder ? ready.Count : 1;
        Kit.Claim(() => Enumerable.Range(0, claims).Count(_ => claim!(index)) > 0, ready);
    }
}
