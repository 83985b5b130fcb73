namespace Game.Summon;

public sealed partial class UI_RecruitPopup_ShardPicker
{
    UI_RecruitPopup popup = null!;
    UI_RecruitPopup_Navi _navi = null!;
    UI_RecruitPopup_Summoner _summoner = null!;
    UI_RecruitPopup_ShardsResults _shardsResults = null!;
    UI_RecruitPopup_HeroCardRevealer heroCardRevealer = null!;
    Widget fader = null!,
        heroShardsFader = null!,
        heroCardsFader = null!;
    Sprite ribbon = null!,
        vendor = null!,
        heroCardButtonIcon = null!,
        herocardButtonGlow = null!;
    Label title = null!,
        amountLabel = null!,
        countLabel = null!,
        heroCardCountLabel = null!;
    ItemDrop shardItem = null!;
    PushButton summonButton = null!,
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
            heroShardsFader = new Widget(),
            heroCardsFader = new Widget(),
        };
        revealer.shardPicker = s;
        s.title = Kit.Loud("", Token.Title, 400).At(0, 3);
        s.ribbon = Kit.Plate("top_bar_newui_hero_blue", 470, 72).Holding(s.title).At(0, 262);
        s.vendor = Kit.Picture("Portraits", "vendor_bat").Pivoted(0.5f, 0).Scaled(0.62f).At(-196, 236);
        s.shardItem = Kit.Item(168).At(0, 96);
        s.shardItem.AmountLabel!.Node.Active = false;
        s.shardItem.AmountLabel = null;
        return new Node(
            "shard picker",
            Kit.Dim(tapped: s.CancelClicked),
            new Node(
                "window",
                s.vendor,
                Kit.Night(620, 584).At(0, -12).Node.Add(new Button()),
                s.ribbon,
                s.shardItem,
                s.BuildShards(),
                s.BuildCards()
            )
        )
            .With(s.fader)
            .Add(s);
    }

    Node BuildShards()
    {
        amountLabel = Kit.Loud("", Token.Heading, 300).At(0, -14);
        countLabel = Kit.Loud("1x", Token.Title).At(0, -92);
        minusButton = Kit.Key("minus", MinusClicked, size: 76).Named("minus").At(-108, -92);
        plusButton = Kit.Key("plus", PlusClicked, size: 76).Named("plus").At(108, -92);
        minButton = Kit.Button("1x", MinClicked, Style.Teal, 96, Token.ButtonRow).Named("least").At(-214, -92);
        maxButton = Kit.Button("summon_max", MaxClicked, Style.Teal, 96, Token.ButtonRow).Named("most").At(214, -92);
        summonButton = Kit.PricedButton("recruit_btn", SummonClicked, Style.Primary, 380, 118).Named("summon").At(0, -200);
        return new Node("shards", amountLabel, minButton, minusButton, countLabel, plusButton, maxButton, summonButton).With(
            heroShardsFader
        );
    }

    Node BuildCards()
    {
        heroCardCountLabel = Kit.Loud("", Token.Heading, 300).At(0, -14);
        heroCardPickButton = Kit.Button("recruit_reveal", OnHeroCardRevealClicked, Style.Primary, 380, 118).Named("reveal").At(0, -200);
        heroCardButtonIcon = Kit.Icon(Kit.Atlas, "icon_HeroCardSpecial", 70).At(-130, 6);
        herocardButtonGlow = Kit.Plate("glow_frame", 380, 118).Tinted(Token.Gold);
        herocardButtonGlow.Additive = true;
        heroCardPickButton.Face.Holding(herocardButtonGlow, heroCardButtonIcon);
        heroCardPickButton.Text!.Node.X = 34;
        return new Node(
            "cards",
            heroCardCountLabel,
            Kit.Loud("recruit_herocard_info_tooltip", Token.Body, 500).Wrapped().Soft().Sized(500, 80).At(0, -88),
            heroCardPickButton
        ).With(heroCardsFader);
    }
}
