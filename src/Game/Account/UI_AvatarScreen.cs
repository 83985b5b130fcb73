using Game.Lobby;

namespace Game.Account;

/// <summary>Every avatar that a player can choose: those of their own fighters first.</summary>
public sealed class UI_AvatarScreen : PopupHelper
{
    const int Columns = 5;
    const float Cell = 118,
        Wide = 680,
        High = 980;

    readonly List<UserData.AvatarsData.AvatarInfo>[] groups =
    [
        [],
        [],
    ];
    Rows<UI_AvatarWidget> widgets = null!;
    UI_TabHelper tabs = null!;
    ScrollView panel = null!;

    [Layout("UI/AvatarScreen")]
    static Node Build(UI_AvatarScreen s)
    {
        var model = Kit.Avatar("gold", "purple");
        model.lockNode = Kit.Icon(Kit.Atlas, "padlock_gold", 40).At(28, -26).Off();
        model.statusIcon = Kit.Icon(Kit.Atlas, "check", 48).At(30, -26).Off();
        model.Node.Add(model.lockNode, model.statusIcon);
        // The tabs need room only when there are two groups.
        var height = High - (UserData.FantasyData.IsUnlocked ? 172 : 92);
        s.panel = Kit.List(Wide - 70, height, model);
        s.panel.Node.Find("rows")!
            .At(-(Columns - 1) / 2f * Cell, height / 2 - Cell / 2 - 8)
            .Add(s.widgets = new(model, Cell, Cell, Columns));
        return Kit.NightPopup(
            s,
            "avatar_title",
            Wide,
            High,
            s.tabs = Kit.Tabs(Wide - 80, s.OnTabClicked, new("avatar_fighters"), new("avatar_fantasy")).At(0, High / 2 - 90),
            s.panel.At(0, (height - High) / 2 + 24)
        );
    }

    protected override void Setup()
    {
        // The sort keeps the order of those that are equal.
        foreach (var info in UserData.AvatarsData.LoadAll().OrderBy(static info => !info.IsUnlocked))
            groups[info.IsFantasyAvatar ? 1 : 0].Add(info);
        tabs.HideTabs(groups[1].Count == 0);
        var own = groups[1].Exists(static info => info.Raw == Statistics.AvatarIndex) ? 1 : 0;
        tabs.Show(own);
        OnTabClicked(own);
    }

    void OnTabClicked(int tab)
    {
        panel.Reset();
        widgets.Show(groups[tab], Show);
    }

    void Show(UI_AvatarWidget widget, UserData.AvatarsData.AvatarInfo info)
    {
        widget.RefreshMe(info);
        widget.ShowStatus(info.Raw == Statistics.AvatarIndex);
        widget.Callback = () => Choose(info);
    }

    void Choose(UserData.AvatarsData.AvatarInfo info)
    {
        if (!info.IsUnlocked)
        {
            SoundManager.Deny();
            Core.ShowFeedback(
                LanguageManager.Get(
                    !info.IsFantasyAvatar ? "avatar_locked"
                    : FantasyTeamHelper.IsBoss((HeroName)(info.Raw - FantasyFigure.FirstAvatar)) ? "fantasy_avatar_locked_boss_info"
                    : "fantasy_avatar_locked_minion_info"
                )
            );
            return;
        }
        if (info.Raw != Statistics.AvatarIndex)
        {
            PlayFabManager.SaveAvatar(info.Raw);
            Statistics.SetValueLocally(Rules.Enums.StatisticsType.AvatarIndex, info.Raw);
            UI_SettingsPopup.Instance?.ChangeAvatar(info);
            UI_HUD.Instance?.UpdateAvatar();
            SoundManager.ClickPositive();
        }
        BackClicked();
    }
}
