/*
 * Lays out the milestones popup of one battle mode, and makes the map button that opens it. Key
 * opens the screen under a layout name that ends in the mode, and Build reads the mode back from
 * the path, so both rely on the same naming. A single row is built as the model, and Rows receives
 * it together with the row size.
 */
namespace Game.Progression;

public sealed partial class UI_BattleAchievementPopup
{
    const float Width = 640,
        RowHeight = 124;

    Rows<UI_BattleAchievementPopup_Widget> rows = null!;

    [Layout("UI/BattleAchievementCampaign"), Layout("UI/BattleAchievementSewer"), Layout("UI/BattleAchievementHardMode")]
    static Node Build(UI_BattleAchievementPopup s, string path)
    {
        // Cuts the mode out of the path: in "UI/BattleAchievementSewer" the slash is at 2, so the
        // cut starts at 2 + 17 + 1 = 20 and leaves "Sewer". Enum.Parse throws on an unknown name,
        // so the ending of each layout must be a BattleMode.
        s.mode = Enum.Parse<BattleMode>(path[(path.LastIndexOf('/') + "BattleAchievement".Length + 1)..]);
        var model = new UI_BattleAchievementPopup_Widget();
        model.card = Kit.Row(
            Width,
            RowHeight - 10,
            (model.icon = Kit.Icon(Kit.Atlas, "achievement_icon", 64)).Node.At(-268, 0),
            (model.description = Kit.Heading("", Token.Body, 360).Left()).Node.At(-222, 24),
            (model.bar = Kit.Bar(340, text: " ")).Node.At(-52, -22),
            (model.itemDrop = Kit.Item(92)).Node.At(256, 2)
        );
        model.card.Node.Add(new Button(model.OnCollectClicked).Explains(model.itemDrop));
        model.card.Node.Add(model);
        // 420 is half the panel's height of 840. The first row's centre lies at 420 - 62 = 358,
        // which puts the top of its slot at the panel's upper edge.
        var list = new Node("rows", model.card.Node)
            .At(0, 420 - RowHeight / 2)
            .With(s.rows = new Rows<UI_BattleAchievementPopup_Widget>(model, Width, RowHeight));
        return Kit.Popup(
            s,
            s.mode == BattleMode.Sewer ? Sewers.SewerLooks.Title(Sewers.UI_SewerPopup.GetSelectedOrFocusedIsland()) : "milestones_title",
            734,
            960,
            new Node("milestones", list)
                .With(
                    new Panel
                    {
                        Size = new Vector2(Width + 20, 840),
                        Clips = true,
                        SoftEdge = new Vector2(0, 12),
                    },
                    new ScrollView()
                )
                .At(0, -18)
        );
    }

    /// <summary>The way here, for a map. A badge says that something can be taken.</summary>
    public static PushButton Key(BattleMode mode)
    {
        PushButton key = null!;
        Badge badge = Kit.Badge().At(28, 28);
        // Runs once when the key is made and again when the popup closes. By then the map with its
        // badge may be gone, hence the check.
        void Refresh()
        {
            if (!badge.Destroyed)
                badge.Show(GetNotifications(mode).Contains(true) ? "!" : "");
        }
        key = Kit.Key(
                "sewer_achievement_icon_special",
                () => Screens.Open<UI_BattleAchievementPopup>(closed: Refresh, layout: "BattleAchievement" + mode)
            )
            .Named("milestones");
        key.Face.Holding(badge);
        Refresh();
        return key;
    }
}
