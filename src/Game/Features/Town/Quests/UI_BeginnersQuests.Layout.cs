namespace Game.Quests;

public sealed partial class UI_BeginnersQuests
{
    ButtonHelper[] signs = [];
    Label[] counts = [];
    ButtonHelper finalSign = null!;
    Widget fader = null!;
    Node list = null!;
    Grid grid = null!;
    Sprite details = null!;
    Label title = null!,
        message = null!;
    Bar progress = null!;
    ItemDrop reward = null!;

    [Layout("Prefabs/BeginnersQuests")]
    static Node Build(UI_BeginnersQuests s)
    {
        s.signs =
        [
            Sign("nav_campaign_icon0", "menu_fight", s.OnCampaign, "campaign quest"),
            Sign("menu_recruit_icon", "recruit_btn", s.OnRecruit, "recruit quest"),
            Sign("ooze_ball", "btn_levelup", s.OnLevelUp, "training quest"),
        ];
        s.counts = [.. s.signs.Select(static _ => Kit.Loud("", Token.Caption, 76).At(0, -22))];
        foreach (var (sign, count) in s.signs.Zip(s.counts))
            sign.Face.Holding(count);
        s.finalSign = Sign("new_gem", "btn_collect", s.OnFinalClicked, "final quest");
        s.grid = new Grid(92, 118, 1);
        s.title = Kit.Loud("", Token.Heading, 330).Golden().Left().At(-212, 60);
        s.message = Kit.Loud("", Token.Body, 330).Left().At(-212, 22);
        s.progress = Kit.Bar(270).At(-76, -44);
        s.reward = Kit.Item(84).Explained().At(176, 44);
        s.details = Kit.Plate("tooltip", 480, 190)
            .Named("quest")
            .Holding(
                Kit.Part("tooltip_tip").Turned(-90).At(-246, 0),
                s.title,
                s.message,
                s.progress,
                s.reward,
                Kit.Button("btn_go", s.OnGoClicked, Style.Primary, 130, Token.ButtonRow).Named("go").At(158, -44)
            )
            .At(-10, 0);
        s.details.Node.Add(new Button());
        s.list = new Node("signs", s.signs[0], s.signs[1], s.signs[2], s.finalSign).At(-310, -236).With(s.grid);
        return new Node("beginner", s.list, s.details).With(s.fader = new Widget());
    }

    static ButtonHelper Sign(string icon, string word, Action action, string name) =>
        Kit.Key(icon, action, word, size: 84, textWidth: 116).Once().Named(name);
}
