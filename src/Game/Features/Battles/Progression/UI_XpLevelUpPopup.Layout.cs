using static Rules.XpUnlockRules;

namespace Game.Progression;

public sealed partial class UI_XpLevelUpPopup
{
    /// <summary>How a feature shows itself when it opens.</summary>
    static readonly Dictionary<XpUnlockType, (string Title, string Icon)> openings = new()
    {
        [XpUnlockType.Market] = ("menu_hub_market", "menu_market_icon"),
        [XpUnlockType.Casino] = ("menu_hub_casino", "menu_casino_icon"),
        [XpUnlockType.Tavern] = ("tavern_daily_spins", "tv_icon_small"), // the tavern itself is open from the start
        [XpUnlockType.Events] = ("events", "menu_events_icon"),
        [XpUnlockType.Guild] = ("menu_club", "club_bt_icon"),
        [XpUnlockType.Arena] = ("menu_fight_arena", "nav_arena_icon"),
        [XpUnlockType.Sewer] = ("menu_fight_sewers", "nav_sewers_icon"),
        [XpUnlockType.TechTree] = ("btn_techtree", "MasteryIcon"),
        [XpUnlockType.HallOfFame] = ("hof_trophies_title", "hof_tab_trophy"),
        [XpUnlockType.Charms] = ("charms_spins_title", "menu_charms_cauldron_icon"),
        [XpUnlockType.Fantasy] = ("fantasy_event_title", "fantasySoft_big"),
    };

    ItemDrop[] drops = [];
    Widget content = null!;
    Node backdrop = null!;
    Sprite dim = null!,
        unlockIcon = null!,
        emblem = null!;
    Node star = null!,
        ribbon = null!,
        pizzaNode = null!,
        unlockNode = null!,
        rewardNode = null!;
    Label levelLabel = null!,
        pizzaLabel = null!,
        unlockLabel = null!;
    Bar bar = null!;
    ButtonHelper collectButton = null!;

    [Layout("Popups/XpLevelUpPopup"), Layout("Popups/VipLevelUpPopup")]
    static Node Build(UI_XpLevelUpPopup s, string path)
    {
        s.isVip = path.EndsWith("VipLevelUpPopup", StringComparison.Ordinal);
        s.dim = Kit.Dim(0.86f);
        s.ribbon = Kit.Ribbon(s.isVip ? "levelup_vip" : "levelup_title", 460).Node.Parent!;
        s.levelLabel = Kit.Loud("1", 96, 200).At(0, s.isVip ? -92 : -8); // below the crown
        s.star = Kit.Group((s.emblem = Kit.Part(s.isVip ? "vip_badge_00" : "level_up_star").Fit(300, 300)).Node, s.levelLabel.Node);
        s.pizzaNode = Row(Kit.Icon(Kit.Atlas, "icon_pizza_small", 64), s.pizzaLabel = Kit.Loud("", Token.Heading, 420).Left());
        s.unlockNode = Row(
            s.unlockIcon = Kit.Icon(Kit.Atlas, "menu_market_icon", 72),
            s.unlockLabel = Kit.Loud("", Token.Heading, 420).Left().Golden()
        );
        s.drops = [.. LevelUps.Rewards(s.isVip).Select(static _ => Kit.Item(112).Explained())];
        s.rewardNode = new Node("rewards", [.. s.drops.Select(static drop => drop.Node)]);
        s.collectButton = Kit.Button("btn_collect", s.OnCollect, Style.Primary, 400, Token.ButtonBig).Named("collect level");
        return new Node(
            "level up",
            s.dim.Node,
            s.backdrop = Kit.Fanfare(Theme.Gifts with { Scene = "MENU_VICTORY", Air = Air.Confetti }, 300).Off(),
            new Node(
                "content",
                Kit.Part("glow_gold").Sized(760, 760).Faded(0.8f).At(0, 300).Node,
                s.star.At(0, 320),
                s.ribbon.At(0, 130),
                (s.bar = Kit.Bar(480, Style.Teal, 1)).Node.At(0, 52),
                s.pizzaNode.At(0, -40),
                s.unlockNode.At(0, -140),
                s.rewardNode.At(0, -276),
                s.collectButton.Node.At(0, -460)
            ).With(s.content = new Widget())
        );
    }

    static Node Row(Sprite icon, Label text) => Kit.Plate("glass", 560, 88).Holding(icon.At(-226, 0), text.At(-170, 0)).Node;
}
