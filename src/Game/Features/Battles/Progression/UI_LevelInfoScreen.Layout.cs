using Game.Battle;

namespace Game.Progression;

public sealed partial class UI_LevelInfoScreen
{
    /// <summary>The window into the scenery.</summary>
    static readonly Vector2 view = new(632, 520);

    readonly UI_EnemyWidget[] enemies = new UI_EnemyWidget[6];
    readonly ItemDrop[] rewardIcons = [Kit.Item(88).Explained(), Kit.Item(88).Explained()];
    Label titleLabel = null!,
        subtitleLabel = null!,
        powerLabel = null!;
    Sprite scenery = null!;
    Node bossTag = null!,
        arrowMinus = null!,
        arrowPlus = null!,
        fightButton = null!,
        resetButton = null!;

    [Layout("UI/LevelInfoScreen")]
    static Node Build(UI_LevelInfoScreen s)
    {
        var window = Kit.Popup(
            s,
            "level_level",
            700,
            984,
            (s.subtitleLabel = Kit.Heading("", Token.Body, 560)).At(0, 424),
            s.Enemies().At(0, 112),
            s.arrowMinus = Kit.Key("angle_left", s.ArrowMinusClicked).Named("earlier").Node.At(-280, -382),
            s.arrowPlus = Kit.Key("angle_right", s.ArrowPlusClicked).Named("later").Node.At(280, -382),
            Kit.Card(632, 124)
                .At(0, -226)
                .Holding(
                    Kit.Heading("level_rewards", Token.Heading, 200).Left().At(-280, 0),
                    s.rewardIcons[0].At(130, 2),
                    s.rewardIcons[1].At(244, 2)
                ),
            s.fightButton = Kit.Button("btn_fight", s.FightClicked, Style.Primary, 420, Token.ButtonBig).Named("fight").Node.At(0, -382),
            s.resetButton = Kit.Button("level_back", s.ResetClicked, Style.Secondary, 420, Token.ButtonBig).Named("reset").Node.At(0, -382)
        );
        s.titleLabel = window.Find("title")!.Get<Label>()!;
        return window;
    }

    Node Enemies()
    {
        var stage = LevelManager.GetCampaignData().StageIndex;
        scenery = Kit.Picture(Kit.Atlas, $"campaign_{stage}_preview");
        scenery.Size *= Math.Max(view.X / scenery.Width, view.Y / scenery.Height);
        var inside = new Node("view", scenery.Node).With(new Panel { Size = view - new Vector2(16), Clips = true });
        for (var slot = enemies.Length - 1; slot >= 0; slot--)
        {
            var isBehind = slot >= 3;
            enemies[slot] = UI_EnemyWidget
                .Build(isBehind ? 2.1f : 2.3f)
                .At((slot % 3 - 1) * 170 + (isBehind ? 30 : -20), isBehind ? -8 : -204);
            enemies[slot].HeroTypeSprite.InFront(1); // no figure hides how strong another is
            enemies[slot].LevelLabel.InFront(1);
            inside.Add(enemies[slot]);
        }
        powerLabel = Kit.Loud("", Token.Heading, 130).Left().At(-24, 0);
        return new Node(
            "enemies",
            inside,
            Kit.Plate("picture_frame_gold", view.X, view.Y).Node,
            Kit.Plate("tag", 220, 50).At(0, 248).Holding(Kit.Icon(Kit.Atlas, "battle_power_icon", 46).At(-62, 0), powerLabel),
            bossTag = Kit.Plate("ribbon_vermilion", 190, 60).Node.At(0, -256).Holding(Kit.Loud("boss", Token.Heading))
        );
    }
}
