namespace Game;

/// <summary>A player's or a guild's line in a ranking.</summary>
/// <param name="Rank">From 1; 0 for somebody who is not ranked; -1 where there is no ranking to speak of.</param>
public sealed record Standing(int Rank, string Name, long Score)
{
    /// <summary>The number of the player's avatar.</summary>
    public int Avatar { get; init; }

    /// <summary>Pictures laid on one another instead of the avatar, such as a guild's badge and crest.</summary>
    public string[] Emblem { get; init; } = [];

    /// <summary>Hangs on the avatar; 0 for none.</summary>
    public int Level { get; init; }

    /// <summary>The level of the player's chat badge; 0 for none.</summary>
    public int ChatBadge { get; init; }

    /// <summary>A second line, such as the guild or the power.</summary>
    public string Detail { get; init; } = "";

    /// <summary>Written instead of the score, such as "3-6".</summary>
    public string? ScoreText { get; init; }

    /// <summary>The picture of the score, where it is not the one of the whole list.</summary>
    public string? ScoreIcon { get; init; }
    public bool IsMine { get; init; }
    public Action? Tapped { get; init; }
}

/// <summary>What the places from one to another win. <c>To</c> 0: all from there on.</summary>
public sealed record RankPrize(int From, int To, params IReadOnlyList<Reward> Rewards)
{
    public bool IsMine { get; init; }

    /// <summary>Marked as the player's own if it holds their rank, which counts from 1.</summary>
    public RankPrize For(int? rank) => this with { IsMine = rank >= From && (To == 0 || rank <= To) };
}

public static partial class Kit
{
    /// <summary>Rank, face, name and score. The player's own is golden.</summary>
    /// <param name="icon">The picture of the score.</param>
    public static RankRow RankRow(string icon = "star", float width = PageWidth)
    {
        const float height = 104;
        var (left, room) = (-width / 2, width - 410);
        var row = new RankRow
        {
            Card = Card(width, height),
            Rank = PlaceMark(72).At(left + 54, 2),
            Face = RankFace().Scaled(0.8f).At(left + 142, 3),
            Name = Heading("", Token.Heading, room).Left().Named("name"),
            Detail = Text("", Token.Caption, room).Soft().Left(),
            Score = Loud("", 26, 124).Named("score").At(14, 1),
            Sign = ScoreSign(icon, 48).At(-74, 0),
        };
        var score = Plate("pill", 176, 44).At(width / 2 - 106, 2).Holding(row.Sign, row.Score);
        row.Who = new Node("person", row.Face, Down(0, row.Name, row.Detail).Left().At(left + 202, 3));
        row.Card.Holding(row.Rank, row.Who, score);
        return Bare(row.Card, width, height, row.Tapped).Named("rank").Node.Add(row);
    }

    /// <summary>The same half as wide, for a list that has little height.</summary>
    public static RankRow RankCell(string icon = "star")
    {
        var cell = new RankRow
        {
            Card = Card(Game.RankRow.CellWidth, 94),
            Rank = PlaceMark(60).Scaled(0.66f).At(34 - Game.RankRow.CellWidth / 2, 2),
            Face = RankFace().Scaled(0.66f),
            Name = Heading("", Token.Body, 140).Left().Named("name"),
            Detail = Text("", Token.Caption, 240).Soft().Left(),
            Score = Loud("", Token.Body, 100).Named("score"),
            Sign = ScoreSign(icon, 36),
        };
        cell.CellScore = Across(Token.S4, cell.Sign, cell.Score).On("pill");
        cell.CellScore.Padding = new(Token.S8, 2);
        cell.Card.Holding(cell.Rank, cell.Face, cell.Name, cell.Detail, cell.CellScore);
        return Bare(cell.Card, Game.RankRow.CellWidth, 94, cell.Tapped).Named("rank").Node.Add(cell);
    }

    /// <summary>The first three on their steps, standing on the node's place, 380 high: the stage of a ranking.</summary>
    public static Podium Podium(string icon = "star")
    {
        var podium = new Podium();
        var node = new Node("podium", Part("rays_gold").Sized(620, 620).Faded(0.6f).Spinning(8).At(0, 250));
        foreach (var (place, x, height) in (ReadOnlySpan<(int, float, float)>)[(1, 0, 176), (2, -236, 140), (3, 236, 120)])
        {
            var step = new Podium.Step
            {
                Face = RankFace().Scaled(place == 1 ? 1.3f : 1.1f).At(0, height + (place == 1 ? 70 : 60)),
                Name = Loud("", Token.Body, 196).Named("name"),
                Score = Loud("", Token.Body).Golden(),
                Sign = ScoreSign(icon, 32),
            };
            step.Words = Down(0, step.Name, Across(Token.S4, step.Sign, step.Score)).At(0, height - 68);
            if (place == 1)
                step.Face.Holding(Icon(Atlas, "crown", 58).Turned(14).At(-26, 58));
            step.Face.Holding(PlaceMark(84).Scaled(0.62f).At(46, 38).Showing(place));
            step.Vacant = Loud("?", place == 1 ? 88 : 72).Faded(0.6f).At(0, height + 56);
            var block = Plate($"podium_{place}", 236, height).Pivoted(0.5f, 0);
            var touch = Touch(220, height + 120, step.Tapped).At(0, height / 2 + 60);
            podium.Steps.Add(new Node("step", block, step.Vacant, step.Face, step.Words, touch).At(x, 0).Add(step));
            node.Add(step.Node);
        }
        podium.Show([]);
        return node.With(new Widget { Size = new(PageWidth, 380), Pivot = new(0.5f, 0) }).Add(podium);
    }

    /// <summary>A line of the table of rewards by rank.</summary>
    public static RankPrizeRow RankPrizeRow(float width = PageWidth)
    {
        var row = new RankPrizeRow
        {
            Card = Card(width, 112).Named("rank prize"),
            Band = Plate("tint_band", width - 190, 103).Pivoted(0, 0.5f).At(-width / 2 + 3, 1.5f),
            Rank = PlaceMark(150).At(-width / 2 + 92, 2),
            Rewards = Rewards(84, width - 210).From(1).At(width / 2 - 16, 2),
            Mine = Badge("kit_you", "teal").At(-width / 2 + 40, 44),
        };
        row.Mine.Plate.Width = TextMeasure.Width(row.Mine.Text) + Token.S24;
        return row.Card.Holding(row.Band, row.Rank, row.Rewards, row.Mine).Node.Add(row);
    }

    static PlaceMark PlaceMark(float width)
    {
        var mark = new PlaceMark { Medal = Part("medal_1").At(0, -4), Number = Loud("", 30, width).At(0, 2) };
        return new Node("place", mark.Medal, mark.Number).Add(mark);
    }

    static ScoreSign ScoreSign(string icon, float size) => Icon(Atlas, icon, size).Node.Add(new ScoreSign { Usual = icon, Size = size });

    static RankFace RankFace()
    {
        var avatar = Avatar(ground: "blue", takesTap: false);
        var face = new RankFace
        {
            Avatar = avatar,
            Honours = ChatHonours(avatar),
            Emblem = new Node("emblem"),
            Level = Badge("1", "teal").At(-34, -38),
        };
        return new Node("who", face.Honours, face.Emblem, face.Level).Add(face);
    }
}

sealed class PlaceMark : Component
{
    public required Sprite Medal { get; init; }
    public required Label Number { get; init; }

    public PlaceMark Showing(int place, string? text = null)
    {
        if (Medal.Node.Active = text is null && place is >= 1 and <= 3)
            Medal.Name = $"medal_{place}";
        Number.Text = text ?? (place > 0 ? Kit.Amount(place) : "-");
        // On a medal it is outlined, on paper it is dark.
        (Number.Colour, Number.Outline, Number.ShadowColour) = Medal.Node.Active
            ? (Token.TextLight, Kit.Rim(Number.FontSize), Token.Ink)
            : (Token.TextDark, 0, Colour.Clear);
        return this;
    }
}

/// <summary>The picture beside a score.</summary>
sealed class ScoreSign : Component
{
    public required string Usual { get; init; }
    public required float Size { get; init; }

    public void Show(Standing who) => Get<Sprite>()!.Show(Kit.Atlas, who.ScoreIcon ?? Usual, Size);
}

sealed class RankFace : Component
{
    public required UI_AvatarWidget Avatar { get; init; }
    public required ChatHonours Honours { get; init; }
    public required Node Emblem { get; init; }
    public required Badge Level { get; init; }

    public void Show(Standing who)
    {
        if (Avatar.Node.Active = who.Emblem.Length == 0)
            Avatar.RefreshMe(who.Avatar);
        Honours.Show(who.ChatBadge);
        foreach (var old in Emblem.ChildrenNow())
            old.Destroy();
        // All layers are scaled as the lowest one is.
        foreach (var layer in who.Emblem)
            Emblem.Add(Kit.Part(layer));
        if (Emblem.Find<Sprite>() is { } lowest)
            Emblem.Scaled(100 / Math.Max(lowest.Width, lowest.Height));
        Level.Node.Active = who.Level > 0;
        Level.Text.Text = who.Level.ToString();
        Level.Plate.Width = Math.Max(Level.Plate.Height, TextMeasure.Width(Level.Text) + Token.S16);
    }
}

public sealed class RankRow : Component, IShows<Standing>
{
    internal Sprite Card = null!;
    internal PlaceMark Rank = null!;
    internal RankFace Face = null!;
    internal Label Name = null!,
        Detail = null!,
        Score = null!;
    internal ScoreSign Sign = null!;

    /// <summary>Face and names of a row; null in a cell.</summary>
    internal Node? Who;

    internal const float CellWidth = (Kit.PageWidth - Token.S12) / 2;

    /// <summary>The score in a cell; null in a row.</summary>
    internal Stack? CellScore;
    Standing? who;

    public void Show(Standing data)
    {
        who = data;
        Card.Name = data.IsMine ? "card_gold" : "card";
        Rank.Showing(data.Rank).Node.Active = data.Rank >= 0;
        Who?.X = data.Rank >= 0 ? 0 : -72;
        Face.Show(data);
        Sign.Show(data);
        (Name.Text, Detail.Text, Score.Text) = (Label.Escape(data.Name), data.Detail, data.ScoreText ?? Kit.Amount(data.Score));
        if (CellScore is not null)
            ArrangeCell(CellScore, isRanked: data.Detail.Length == 0);
    }

    /// <summary>A cell has room for the rank or for a detail, not for both.</summary>
    void ArrangeCell(Stack score, bool isRanked)
    {
        const float left = -CellWidth / 2;
        var x = left + (isRanked ? 146 : 94);
        Rank.Node.Active = Sign.Node.Active = isRanked;
        Face.Node.Position = new(x - 48, 3);
        Name.Sized(isRanked ? 198 : 156, Name.Height).At(x, isRanked ? 22 : 18);
        Detail.At(x, -18);
        score.Pivoted(isRanked ? 0 : 1, 0.5f).Scaled(isRanked ? 1 : 0.72f).At(isRanked ? x : -left - Token.S12, isRanked ? -16 : 19);
    }

    internal void Tapped() => Visit(who);

    internal static void Visit(Standing? who)
    {
        if (who?.Tapped is not { } tapped)
            return;
        SoundManager.Click(vary: true);
        tapped();
    }
}

public sealed class Podium : Component
{
    public const int Places = 3;

    /// <summary>Those who rank too low for a step, for the list under it.</summary>
    public static List<Standing> Below(List<Standing> standings) => standings.FindAll(static standing => standing.Rank > Places);

    internal sealed class Step : Component
    {
        public required RankFace Face { get; init; }
        public required Label Name { get; init; }
        public required Label Score { get; init; }
        public required ScoreSign Sign { get; init; }
        public Node Words { get; set; } = null!;
        public Label Vacant { get; set; } = null!;
        public Standing? Who { get; set; }

        public void Tapped() => RankRow.Visit(Who);
    }

    internal List<Step> Steps { get; } = [];

    /// <summary>Takes the first three of the ranking; a step without anybody stays empty.</summary>
    public void Show(IReadOnlyList<Standing> ranking)
    {
        for (var i = 0; i < Steps.Count; i++)
        {
            var (step, who) = (Steps[i], ranking.ElementAtOrDefault(i));
            var isNew = step.Who?.Name != who?.Name;
            step.Who = who;
            step.Face.Node.Active = step.Words.Active = who is not null;
            step.Vacant.Node.Active = who is null;
            if (who is null)
                continue;
            step.Face.Show(who);
            step.Sign.Show(who);
            (step.Name.Text, step.Score.Text) = (Label.Escape(who.Name), who.ScoreText ?? Kit.Amount(who.Score));
            step.Name.Colour = who.IsMine ? Token.Good : Token.TextLight;
            if (!isNew)
                continue;
            Tweens.Complete(step.Face.Node);
            step.Face.Node.JumpTo(step.Face.Node.Position, 36, 0.35f).Delay(0.1f * (Steps.Count - i)).RealTime();
        }
    }
}

public sealed class RankPrizeRow : Component, IShows<RankPrize>
{
    static readonly Colour[] medals = [Colour.Hex(0xFFB81F), Colour.Hex(0x8FA3CC), Colour.Hex(0xD9824A)];

    internal Sprite Card = null!,
        Band = null!;
    internal PlaceMark Rank = null!;
    internal RewardRow Rewards = null!;
    internal Badge Mine = null!;

    public void Show(RankPrize data)
    {
        Card.Name = data.IsMine ? "card_gold" : "card";
        Mine.Node.Active = data.IsMine;
        Band.Colour = data.From is >= 1 and <= 3 ? medals[data.From - 1].WithAlpha(0.85f) : Theme.Of(Node).Colour.WithAlpha(0.25f);
        Rank.Showing(
            data.From,
            data.To == data.From ? null
                : data.To == 0 ? $"{data.From}+"
                : $"{data.From}-{data.To}"
        );
        Rewards.Show(data.Rewards);
    }
}
