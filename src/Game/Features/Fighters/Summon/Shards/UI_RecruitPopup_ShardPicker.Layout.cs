/*
 * Builds the panel where shards are turned into fighters, and ties it to its neighbours. The
 * summoner with its results page and the hero card revealer must exist before Build is called,
 * which also gives the revealer its way back to the picker. The same window serves three kinds of
 * shard: it holds both the counter with its summon button and the hero card's info with its reveal
 * button, and Init decides which are active.
 */
namespace Game.Summon;

public sealed partial class UI_RecruitPopup_ShardPicker
{
    /// <summary>
    /// Shared with the revealer, whose backdrop uses it too, so a change here alters both.
    /// </summary>
    internal static readonly Theme Look = new("REVEAL_HALL", 0x9446DA) { Keeper = "vendor_bat", Ribbon = Style.Purple };

    UI_RecruitPopup popup = null!;
    UI_RecruitPopup_Navi _navi = null!;
    UI_RecruitPopup_Summoner _summoner = null!;
    UI_RecruitPopup_ShardsResults _shardsResults = null!;
    UI_RecruitPopup_HeroCardRevealer heroCardRevealer = null!;
    Widget fader = null!;
    Node window = null!,
        counter = null!,
        cardInfo = null!;
    Sprite ribbon = null!,
        heroCardButtonIcon = null!,
        herocardButtonGlow = null!;
    Label title = null!,
        amountLabel = null!,
        countLabel = null!;
    ItemDrop shardItem = null!;
    ButtonHelper summonButton = null!,
        minusButton = null!,
        plusButton = null!,
        minButton = null!,
        maxButton = null!,
        heroCardPickButton = null!;

    internal static UI_RecruitPopup_ShardPicker Build(
        UI_RecruitPopup popup,
        UI_RecruitPopup_Navi navi,
        UI_RecruitPopup_Summoner summoner,
        UI_RecruitPopup_HeroCardRevealer revealer
    )
    {
        var s = new UI_RecruitPopup_ShardPicker
        {
            popup = popup,
            _navi = navi,
            _summoner = summoner,
            _shardsResults = summoner.shardsResults,
            heroCardRevealer = revealer,
            fader = new Widget(),
        };
        revealer.shardPicker = s;
        s.shardItem = Kit.Item(168).At(0, 24);
        // The item's own label is hidden and detached, because amountLabel below shows the amount
        // owned beside the amount needed.
        s.shardItem.AmountLabel!.Node.Active = false;
        s.shardItem.AmountLabel = null;
        // The heading is a blank here; Init writes the real one for each kind.
        s.window = Kit.Dialog(
            Look,
            " ",
            Kit.Spotlight(270, s.shardItem, (s.amountLabel = Kit.Loud("", Token.Heading, 300)).At(0, -92)),
            s.counter = s.BuildCounter(),
            s.cardInfo = Kit.Prose("recruit_herocard_info_tooltip", size: 26).Node,
            s.summonButton = Kit.PricedButton("recruit_btn", s.SummonClicked, Style.Primary, 380, 118).Named("summon"),
            s.BuildCardButton()
        );
        // The dialog makes its heading itself, so the label is looked up by node name, and the
        // ribbon is the sprite on its parent. Both lookups rely on how Kit.Dialog nests them.
        s.title = s.window.Find("title")!.Get<Label>()!;
        s.ribbon = s.title.Node.Parent!.Get<Sprite>()!;
        // A tap on the dimmed backdrop counts as cancelling.
        return new Node("shard picker", Kit.Dim(tapped: s.CancelClicked), s.window).With(s.fader).Add(s);
    }

    /// <summary>
    /// Fills the button fields while it builds the row, so it must run before RefreshValues touches
    /// them.
    /// </summary>
    Node BuildCounter() =>
        Kit.Across(
            Token.S12,
            minButton = Kit.Button("1x", MinClicked, Style.Teal, 110, Token.ButtonRow).Named("least"),
            minusButton = Kit.Key("minus", MinusClicked, size: 76).Named("minus"),
            countLabel = Kit.Loud("1x", Token.Title, 110),
            plusButton = Kit.Key("plus", PlusClicked, size: 76).Named("plus"),
            maxButton = Kit.Button("max", MaxClicked, Style.Teal, 110, Token.ButtonRow).Named("most")
        );

    /// <summary>
    /// Has the size of the summon button, whose role it takes for hero cards.
    /// </summary>
    Node BuildCardButton()
    {
        heroCardPickButton = Kit.Button("recruit_reveal", OnHeroCardRevealClicked, Style.Primary, 380, 118).Named("reveal");
        heroCardButtonIcon = Kit.Icon(Kit.Atlas, "icon_HeroCardSpecial", 70).At(-130, 6);
        herocardButtonGlow = Kit.Plate("glow_frame", 380, 118).Tinted(Token.Gold);
        herocardButtonGlow.Additive = true;
        // The glow comes first and the icon second. The text is then moved 34 to the right, away
        // from the icon at -130.
        heroCardPickButton.Face.Holding(herocardButtonGlow, heroCardButtonIcon);
        heroCardPickButton.Text!.Node.X = 34;
        return heroCardPickButton;
    }
}
