using Game.Lobby;

namespace Game.Account;

/// <summary>Every avatar that a player can choose: those of their own fighters first.</summary>
public sealed class UI_AvatarScreen : PopupHelper
{
    readonly List<UserData.AvatarsData.AvatarInfo>[] groups =
    [
        [],
        [],
    ];
    Listing<UI_AvatarWidget> list = null!;
    UI_TabHelper? tabs;

    [Layout("UI/AvatarScreen")]
    static Node Build(UI_AvatarScreen s)
    {
        var model = Kit.Avatar().Scaled(1.38f);
        model.lockNode = Kit.Icon(Kit.Atlas, "padlock_gold", 32).At(32, -30).Off();
        model.statusIcon = Kit.Icon(Kit.Atlas, "check", 44).At(30, -28).Off();
        model.Node.Add(model.lockNode, model.statusIcon);
        s.tabs = UserData.FantasyData.IsUnlocked ? Kit.Tabs(s.OnTabClicked, "avatar_fighters", "avatar_fantasy") : null;
        return Kit.TaskScreen(
            s,
            new Page(UI_SettingsPopup.Look, "avatar_title") { Says = "avatar_hello", Tabs = s.tabs },
            s.list = Kit.ListOf(model)
        );
    }

    protected override void Setup()
    {
        // The sort keeps the order of those that are equal.
        foreach (var info in UserData.AvatarsData.LoadAll().OrderBy(static info => !info.IsUnlocked))
            groups[info.IsFantasyAvatar ? 1 : 0].Add(info);
        var own = groups[1].Exists(static info => info.Raw == Statistics.AvatarIndex) ? 1 : 0;
        tabs?.Show(own);
        OnTabClicked(own);
    }

    void OnTabClicked(int tab)
    {
        list.Rewind();
        list.Show(groups[tab], Show);
    }

    void Show(UI_AvatarWidget widget, UserData.AvatarsData.AvatarInfo info)
    {
        widget.RefreshMe(info);
        var faction = info.IsFantasyAvatar ? ColorType.Purple : HeroDB.GetRawData(info.Raw)!._type;
        var ground = widget.Get<Sprite>()!;
        (ground.Name, ground.Colour) = ($"avatar_ground_{faction}".ToLowerInvariant(), info.IsUnlocked ? Colour.White : Token.Locked);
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
            AccountChanges.ChooseAvatar(info.Raw);
            UI_SettingsPopup.Instance?.ChangeAvatar(info);
            UI_HUD.Instance?.UpdateAvatar();
            SoundManager.ClickPositive();
        }
        BackClicked();
    }
}
