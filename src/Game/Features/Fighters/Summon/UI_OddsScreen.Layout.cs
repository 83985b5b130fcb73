namespace Game.Summon;

public sealed partial class UI_OddsScreen
{
    UI_TabHelper tabs = null!;
    Listing<UI_OddsScreen_HeroWidget> list = null!;

    [Layout("UI/OddsScreen")]
    static Node Build(UI_OddsScreen s)
    {
        var row = new UI_OddsScreen_HeroWidget
        {
            heroWidget = Kit.HeroCard(),
            nameLabel = Kit.Heading("", 22, 150).At(0, -70),
            oddsLabel = Kit.Loud("", Token.Body, 130).At(0, 1),
        };
        row.heroWidget.isClickable = false;
        row.heroWidget.LevelLabel!.Node.Active = false;
        Kit.Card(170, 280)
            .Named("chance")
            .Holding(row.heroWidget.At(0, 38), row.nameLabel, Kit.Plate("pill", 146, 40).At(0, -106).Holding(row.oddsLabel))
            .Node.Add(row);
        s.tabs = Kit.Tabs(s.ShowOdds, "recruit_capsules_title", "recruit_orbs_title", "recruit_cartridges_title", "cartridges_special")
            .Named("odds tabs");
        return Kit.TaskScreen(
            s,
            new Page(UI_RecruitPopup_ShardPicker.Look with { Pattern = "stars" }, "summon_odds") { Tabs = s.tabs },
            s.list = Kit.ListOf(row)
        );
    }
}
