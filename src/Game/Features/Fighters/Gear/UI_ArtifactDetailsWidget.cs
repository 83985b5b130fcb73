using Game.Teams;

namespace Game.Gear;

/// <summary>A dragon large on its pedestal, with its name, rank, stars and who holds it. What it gives is in <see cref="Stats"/>.</summary>
public sealed class UI_ArtifactDetailsWidget : Component
{
    public const float Height = 720;

    Label nameLabel = null!,
        levelLabel = null!;
    Fact[] facts = [];
    Sprite[] stars = [];
    Node maxNode = null!,
        holderNode = null!;
    Sprite figure = null!,
        inUseAvatar = null!;
    UISpriteAnimation breath = null!;

    /// <summary>For the sheet below the stage.</summary>
    public Node Stats { get; private set; } = null!;

    internal static UI_ArtifactDetailsWidget Build()
    {
        var s = new UI_ArtifactDetailsWidget
        {
            figure = Kit.Part("artifact_00").Sized(400, 400).Named("figure").At(0, 176),
            stars = DragonShowcase.Stars(48),
            facts =
            [
                .. Enumerable.Range(0, ArtifactDataRaw.MostStats).Select(static _ => Kit.Fact("star", "", (Kit.PageWidth - Token.S12) / 2)),
            ],
            inUseAvatar = Kit.Picture(Kit.Atlas, "hand"),
        };
        s.breath = s.figure.Node.Add(new UISpriteAnimation { framesPerSecond = 7, UsesPictureSize = false });
        s.Stats = Kit.Down(Token.S12, [.. s.facts.Chunk(2).Select(static pair => Kit.Across(Token.S12, pair[0], pair[1]).Node)]);
        s.maxNode = Kit.Tag("max").Node.Parent!.At(270, 70).Off();
        s.holderNode = Kit.Part("avatar_ground_purple").Holding(s.inUseAvatar, Kit.Part("avatar_frame_gold")).Named("holder").At(-290, 84);
        var words = Kit.Down(0, s.nameLabel = Kit.Loud("", 32, 560).Golden(), s.levelLabel = Kit.Loud("", Token.Body, 300));
        return new Node(
            "dragon",
            Kit.Part("glow").Sized(700, 700).Tinted(static theme => theme.Light).Faded(0.7f).At(0, 290),
            Kit.Part("rays").Sized(860, 860).Tinted(static theme => theme.Light).Spinning(8).At(0, 290),
            new Node("stand", Kit.Part("tint_pedestal").Tinted(static theme => theme.Colour), Kit.Part("pedestal_rim"))
                .Scaled(1.5f)
                .At(0, 84),
            new Node("float", s.figure).At(0, 116).With(new Bob(5, 3)),
            Kit.Across(0, [.. s.stars.Select(static star => star.Node)]).At(0, 52),
            words.On("well", padding: Token.S12).At(0, Height - 168),
            s.maxNode,
            s.holderNode
        ).Add(s);
    }

    public void Init(ArtifactData data)
    {
        maxNode.Active = data.IsMaxed;
        breath.namePrefix = data.Prefix;
        breath.ResetToBeginningAndPlay();
        Core.GlowMe(figure);
        DragonShowcase.ShowStars(stars, data, 48);
        nameLabel.Text = data.FullName;
        var rank = (RankType)(data.raw.RankIndex * 2);
        levelLabel.Text = MivvoHelper.GetEnumName(rank, true);
        levelLabel.Colour = ColorList.GetFontColor(ColorList.GetHeroRankColorType(rank));
        var stats = data.Stats.FindAll(static stat => stat.Value > 0);
        foreach (var (i, fact) in facts.Index())
            if (fact.Node.Active = i < stats.Count)
            {
                fact.Icon.Show(Kit.Atlas, $"fantasy_stat_{stats[i].Type}", 52);
                fact.Caption.Text = MivvoHelper.GetEnumName(stats[i].Type);
                fact.Show($"+{stats[i].ValueFormatted}".In(Token.Good));
            }
        var team = UI_TeamPopup.GetCurrentTeamKey();
        var hero = data.HasOwner(team) ? Inventory.GetHeroFromInstanceID(data.GetOwner(team)) : null;
        holderNode.Active = hero is not null;
        if (hero is not null)
            inUseAvatar.Show("Cards", "portrait_mini_" + hero.Prefix, 88);
    }
}
