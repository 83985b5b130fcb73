namespace Game.Summon;

public sealed partial class UI_OddsScreen
{
    Node recruitNode = null!;
    Label infoLabel = null!;
    PushButton[] recruitButtons = [];
    ScrollView panel = null!;
    Rows<UI_OddsScreen_HeroWidget> recruitWidgets = null!;

    [Layout("UI/OddsScreen")]
    static Node Build(UI_OddsScreen s)
    {
        var row = new UI_OddsScreen_HeroWidget
        {
            heroWidget = Kit.HeroCard(),
            oddsLabel = Kit.Loud("", Token.Body, 150).At(0, -110),
            nameLabel = Kit.Loud("", Token.Caption, 150).Soft().At(0, -138),
        };
        row.heroWidget.isClickable = false;
        row.heroWidget.LevelLabel!.Node.Active = false;
        var model = new Node("chance", row.heroWidget, row.oddsLabel, row.nameLabel).Add(row);
        s.recruitWidgets = new Rows<UI_OddsScreen_HeroWidget>(row, 156, 268, columns: 4);
        s.panel = Kit.List(640, 750, model);
        s.panel.Node.Children[0].At(-234, 270).Add(s.recruitWidgets);
        s.recruitButtons =
        [
            Tab("recruit_capsules_title", s.OnScrolls, 0),
            Tab("recruit_orbs_title", s.OnOrbs, 1),
            Tab("recruit_cartridges_title", s.OnShards, 2),
            Tab("cartridges_special", s.OnCards, 3),
        ];
        return Kit.NightPopup(
            s,
            "summon_odds",
            710,
            1080,
            s.recruitNode = new Node(
                "odds",
                s.panel.At(0, -74),
                s.recruitButtons[0],
                s.recruitButtons[1],
                s.recruitButtons[2],
                s.recruitButtons[3],
                (s.infoLabel = Kit.Paragraph("", 620, 56, Token.Caption).Tinted(Token.TextSoft)).At(0, -486)
            )
        );
    }

    static PushButton Tab(string text, Action action, int place) =>
        Kit.Button(text, action, Style.Night, 312, Token.ButtonRow).Named("odds " + place).At(place % 2 * 320 - 160, 428 - place / 2 * 80);

    void OnScrolls() => UpdateRecruitButtons(0);

    void OnOrbs() => UpdateRecruitButtons(1);

    void OnShards() => UpdateRecruitButtons(2);

    void OnCards() => UpdateRecruitButtons(3);
}
