/*
 * Lays out the popup that shows a campaign level before its fight. Build creates the nodes once,
 * mostly with empty texts, and keeps the changing ones in fields; Show and the Refresh methods
 * fill them for each level that is looked at. The order in which nodes join the view decides what
 * covers what: scenery, a boss's light, the fighters, then the text about the boss's skill.
 */
using Game.Battle;

namespace Game.Progression;

public sealed partial class UI_LevelInfoScreen
{
    /// <summary>The window into the scenery.</summary>
    static readonly Vector2 view = new(632, 520);

    /// <summary>Where the tag with the power hangs: on the window's upper edge, or below a boss.</summary>
    const float TagY = 248,
        BossTagY = -255;

    /// <summary>The strip in which a boss's skill is told ends above the fighters' heads.</summary>
    const float DangerHeight = 136,
        DangerRoom = 92,
        DangerMiddle = 172;

    static readonly Theme Look = new("MENU_DEFEAT", 0xE23F32) { Air = Air.Embers };

    /// <summary>
    /// The index is the fighter's slot in the team: 0 to 2 stand in front, 3 to 5 behind.
    /// </summary>
    readonly UI_EnemyWidget[] enemies = new UI_EnemyWidget[6];
    readonly ItemDrop[] rewardIcons = [Kit.Item(88).Explained(), Kit.Item(88).Explained()];
    Label titleLabel = null!,
        subtitleLabel = null!,
        powerLabel = null!,
        bossLabel = null!,
        dangerLabel = null!;
    Sprite scenery = null!,
        powerTag = null!,
        bossLight = null!,
        skillGround = null!,
        skillIcon = null!;
    Node bossTag = null!,
        bossAir = null!,
        danger = null!,
        arrowMinus = null!,
        arrowPlus = null!,
        fightButton = null!,
        resetButton = null!;

    [Layout("UI/LevelInfoScreen")]
    static Node Build(UI_LevelInfoScreen s)
    {
        // The fight and reset buttons share one place because Show keeps just one active: fight at
        // the player's own level, reset when looking ahead.
        var window = Kit.Popup(
            s,
            "level_level",
            700,
            984,
            (s.subtitleLabel = Kit.Heading("", Token.Body, 560)).At(0, 424),
            s.arrowMinus = Kit.Key("angle_left", s.ArrowMinusClicked).Named("earlier").Node.At(-280, -382),
            s.arrowPlus = Kit.Key("angle_right", s.ArrowPlusClicked).Named("later").Node.At(280, -382),
            Kit.Card(632, 124)
                .At(0, -226)
                .Holding(
                    Kit.Heading("level_rewards", Token.Heading, 200).Left().At(-280, 0),
                    s.rewardIcons[0].At(130, 2),
                    s.rewardIcons[1].At(244, 2)
                ),
            s.Enemies().At(0, 112),
            s.fightButton = Kit.Button("btn_fight", s.FightClicked, Style.Primary, 420, Token.ButtonBig).Named("fight").Node.At(0, -382),
            s.resetButton = Kit.Button("level_back", s.ResetClicked, Style.Secondary, 420, Token.ButtonBig).Named("reset").Node.At(0, -382)
        );
        s.titleLabel = window.Find("title")!.Get<Label>()!;
        return window;
    }

    Node Enemies()
    {
        // The player's own stage is enough, as looking ahead ends at the chapter's boss and so
        // never leaves the stage.
        var stage = LevelManager.GetCampaignData().StageIndex;
        scenery = Kit.Picture(Kit.Atlas, $"campaign_{stage}_preview");
        // The larger ratio makes the picture cover the whole window: one of 400 by 400 grows by
        // 632 / 400 = 1.58, not by 520 / 400 = 1.3. The panel clips what sticks out.
        scenery.Size *= Math.Max(view.X / scenery.Width, view.Y / scenery.Height);
        // BossShow also creates the danger node, which is added further down, so it has to run
        // first.
        var inside = new Node("view", scenery.Node, BossShow()).With(new Panel { Size = view - new Vector2(16), Clips = true });
        // Counts down so that the back row is added first and the front row covers it. Slot 4
        // lands at (30, -8), slot 2 at (150, -204).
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
        inside.Add(danger); // no hat covers a word
        powerLabel = Kit.Loud("", Token.Heading, 130).Left().At(-24, 0);
        return new Node(
            "enemies",
            inside,
            Kit.Plate("picture_frame_gold", view.X, view.Y).Node,
            powerTag = Kit.Plate("tag", 220, 50).Holding(Kit.Icon(Kit.Atlas, "battle_power_icon", 46).At(-62, 0), powerLabel),
            bossTag = Kit.Plate("ribbon_vermilion", 400, 60).Node.At(0, 264).Holding(bossLabel = Kit.Loud("", Token.Heading, 320))
        );
    }

    /// <summary>A boss's own light behind the fighters. What the boss can do is told above them.</summary>
    Node BossShow()
    {
        var top = view.Y / 2;
        bossLight = Kit.Part("glow").Sized(330, 330);
        bossLight.Additive = true;
        // The strip reaches from 260 down to 124. The text, 92 high around 172, fills 126 to 218
        // and so stays inside it and below the ribbon, whose lower edge is at 234. Change these
        // constants together.
        danger = new Node(
            "danger",
            Kit.Part("white").Sized(view.X, DangerHeight).Tinted(Token.Ink.WithAlpha(0.66f)).At(0, top - DangerHeight / 2),
            (skillGround = Kit.Part("white")).At(-256, DangerMiddle),
            (skillIcon = Kit.Part("white")).At(-256, DangerMiddle),
            (dangerLabel = Kit.Paragraph("", 496, DangerRoom, Token.Caption).Light()).At(52, DangerMiddle)
        );
        dangerLabel.Align = Align.Left;
        bossAir = new Node(
            "air",
            Kit.Part("white").Sized(view.X, view.Y).Tinted(Look.Deep.WithAlpha(0.45f)),
            Kit.Ambience(Look, view.X, view.Y)
        );
        return new Node("boss", bossAir, bossLight);
    }
}
