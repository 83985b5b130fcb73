namespace Game.Account;

/// <summary>The two advanced settings.</summary>
public sealed class UI_SettingsPopup_AdvancedWidget : Component
{
    UI_SettingsPopup popup = null!;
    Widget fader = null!;
    Switch autoEquip = null!;
    Sprite lockIcon = null!;

    public bool IsOn { get; private set; }

    static bool IsAutoEquipLocked => Statistics.XpLevel < UserData.Settings.ADVANCED_AUTO_EQUIP_XP_LOCK;

    internal static UI_SettingsPopup_AdvancedWidget Build(UI_SettingsPopup popup)
    {
        var own = new UI_SettingsPopup_AdvancedWidget { popup = popup };
        own.autoEquip = SettingsRow.Switch("weapon_icon_00", "settings_auto_equip", UserData.Settings.AdvancedAutoEquip, own.OnAutoEquip);
        own.autoEquip.Node.Add((own.lockIcon = Kit.Icon(Kit.Atlas, "padlock_gold", 44).At(-80, 0)).Node);
        return new Node(
            "advanced",
            Kit.Down(
                Token.S24,
                Kit.Spotlight(
                    190,
                    Kit.Icon(Kit.Atlas, "settings_advanced", 110).At(-190, 2),
                    Kit.Loud("settings_advanced", Token.Title, 240),
                    Kit.Icon(Kit.Atlas, "settings_advanced", 110).At(190, 2)
                ),
                own.autoEquip.Node.Parent,
                SettingsRow
                    .Switch(
                        "rank_gold",
                        "settings_auto_promote",
                        UserData.Settings.AdvancedAutoPromote,
                        OnAutoPromote,
                        "auto_promote_details"
                    )
                    .Node.Parent,
                Kit.Button("btn_confirm", own.CheckClose, Style.Secondary, 320).Named("close")
            )
        )
            .With(own.fader = new Widget { Alpha = 0 })
            .Add(own);
    }

    protected override void Awake() => lockIcon.Node.Active = IsAutoEquipLocked;

    public void LaunchMe(bool on)
    {
        if (on == IsOn)
            return;
        IsOn = on;
        Core.FadeMe(fader, on, 0.1f);
        if (on)
            Core.SlideMeX(this, 80, 0.2f);
    }

    void CheckClose()
    {
        SoundManager.Click(false);
        popup.CloseSubOptions();
    }

    void OnAutoEquip(bool on)
    {
        if (IsAutoEquipLocked)
        {
            autoEquip.Set(false);
            MivvoHelper.ShowUnlocksAtWarning(UserData.Settings.ADVANCED_AUTO_EQUIP_XP_LOCK);
            SoundManager.Deny();
            return;
        }
        SoundManager.Tick();
        UserData.Settings.AdvancedAutoEquip = on;
    }

    static void OnAutoPromote(bool on)
    {
        SoundManager.Tick();
        UserData.Settings.AdvancedAutoPromote = on;
    }
}
