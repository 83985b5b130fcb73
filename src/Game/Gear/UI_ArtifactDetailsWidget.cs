/*
 * Draws one dragon in full: icon, name, rank, up to four stats, a max tag and the portrait of its
 * holder. Build makes the parts once, and Init may then be called again and again with other
 * dragons. Each Init overwrites the labels, so nothing of the last dragon stays behind.
 */
namespace Game.Gear;

/// <summary>A dragon with all there is to say about it: its name and rank, what it gives, and who holds it.</summary>
public sealed class UI_ArtifactDetailsWidget : Component
{
    const int MostStats = 4;

    UI_ArtifactWidget artiWidget = null!;
    Label nameLabel = null!,
        levelLabel = null!;
    Label[] statLabels = [];
    Node maxNode = null!;
    Sprite inUseAvatar = null!;

    public ArtifactData? Data { get; private set; }
    public UI_ArtifactWidget Widget => artiWidget;

    internal static UI_ArtifactDetailsWidget Build()
    {
        var s = new UI_ArtifactDetailsWidget { artiWidget = UI_ArtifactWidget.Build(230) };
        // Rows go down in steps of 40, at heights 22, -18, -58 and -98.
        s.statLabels =
        [
            .. Enumerable.Range(0, MostStats).Select(static row => Kit.Loud("", Token.Heading, 300).Left().At(-20, 22 - row * 40)),
        ];
        s.maxNode = Kit.Tag("max").Node.Parent!.At(-76, 104).Off();
        s.inUseAvatar = Kit.Picture(Kit.Atlas, "hand").Named("holder").At(-262, -84).Off();
        var node = new Node(
            "dragon",
            s.artiWidget.At(-170, 0),
            (s.nameLabel = Kit.Loud("", 32, 620)).At(0, 158),
            (s.levelLabel = Kit.Loud("", Token.Heading, 300).Left()).At(-20, 72),
            s.maxNode,
            s.inUseAvatar
        );
        foreach (var label in s.statLabels)
            node.Add(label);
        return node.Add(s);
    }

    public void Init(ArtifactData? data)
    {
        Data = data;
        // Set before the early return because ShowEmpty does not touch the tag; otherwise a maxed
        // dragon would leave it lit.
        maxNode.Active = ArtifactData.Exists(data) && data.IsMaxed;
        if (!ArtifactData.Exists(data))
        {
            ShowEmpty();
            return;
        }
        artiWidget.Init(data, false);
        artiWidget.HighlightMe();
        nameLabel.Text = data.FullName;
        // Dragon ranks take every second step of RankType, so a RankIndex of 3 becomes 6.
        var rank = (RankType)(data.raw.RankIndex * 2);
        levelLabel.Text = MivvoHelper.GetEnumName(rank, true);
        levelLabel.Colour = ColorList.GetFontColor(ColorList.GetHeroRankColorType(rank));
        // Zero stats take no row. Two stats left over fill rows 0 and 1 and blank the rest; a
        // fifth would not be shown.
        var stats = data.Stats.FindAll(static stat => stat.Value > 0);
        for (var i = 0; i < statLabels.Length; i++)
            statLabels[i].Text = i < stats.Count ? $"{MivvoHelper.GetEnumName(stats[i].Type)} [B8EE62]+{stats[i].ValueFormatted}" : "";
        ShowHolder(data);
    }

    void ShowHolder(ArtifactData data)
    {
        // The portrait is hidden both for a dragon without an owner and when the owner's id finds
        // no hero.
        var hero = data.HasOwner() ? Inventory.GetHeroFromInstanceID(data.GetOwner(null)) : null;
        inUseAvatar.Node.Active = hero is not null;
        if (hero is not null)
            inUseAvatar.Show("Cards", "portrait_mini_" + hero.Prefix, 72);
    }

    public void ShowEmpty()
    {
        artiWidget.ShowEmpty();
        nameLabel.Text = levelLabel.Text = "";
        foreach (var label in statLabels)
            label.Text = "";
        inUseAvatar.Node.Active = false;
    }
}
