namespace Game.Stall;

/// <summary>A round sign at the edge of the street: in this direction a stall wants something. A tap leads there.</summary>
public sealed class UI_StallShortcut : Component
{
    int side;

    /// <summary>This sign points only to upgrades; the other kind to everything else.</summary>
    bool isUpgradeWidget;
    StallData? myStall;
    Sprite bg = null!,
        icon = null!;

    internal static UI_StallShortcut Build(int side, bool forUpgrades)
    {
        var own = new UI_StallShortcut
        {
            side = side,
            isUpgradeWidget = forUpgrades,
            bg = Kit.Part("fr_framebox_button_simple_teal_circly"),
            icon = Kit.Icon(Kit.Atlas, "new_coin_small", 42).At(0, 2),
        };
        var angle = Kit.Icon(Kit.Atlas, side < 0 ? "angle_left" : "angle_right", 26).At(side * 42, 0);
        var node = own.bg.Named("shortcut").Holding(own.icon, angle).At(side * 318, forUpgrades ? 176 : 92).Off().Node;
        PopupHelper.RegisterButton(node, own.OnClicked);
        return node.Add(own);
    }

    /// <summary>Called by the street, since the sign is switched off while it has nothing to point to.</summary>
    public void OnStallCentered(StallData centred)
    {
        myStall = null;
        foreach (var (test, picture, ground) in isUpgradeWidget ? upgrades : others)
        {
            // An urgent reason at any stall hides the less urgent ones.
            if (!StoreManager.StoresData.Values.Any(test))
                continue;
            myStall = StoreManager.StoresData.Values.FirstOrDefault(stall => (stall.Type - centred.Type) * side > 0 && test(stall));
            if (myStall is null)
                break;
            var silver = picture == "new_coin_small" && myStall.IsSilverPayout;
            icon.Show(Kit.Atlas, silver ? "plat_coin_small" : picture, 42);
            bg.Name = "fr_framebox_button_simple_" + (silver ? "gm_circly" : ground);
            break;
        }
        if (bg.Node.Active == myStall is not null)
            return;
        bg.Node.Active = myStall is not null;
        if (myStall is not null)
            Core.PunchMe(bg, 0.4f, 0.3f);
    }

    static readonly (Func<StallData, bool>, string, string)[] upgrades =
        [(static stall => stall.IsReadyToUpgrade, "star", "green_circly_2")],
        others =

        [
            (static stall => stall.IsLevelUpNotifiable, "upgrade_arrow_yellow3", "green_circly_2"),
            (static stall => stall.IsReadyToCollect, "new_coin_small", "yellow_circly_2"),
            (static stall => stall.IsReadyToOpen, "icon_pizza_small", "teal_circly"),
        ];

    void OnClicked()
    {
        if (myStall is null || StateManager.ScreenState != ScreenState.MainLobby || StoreManager.SelectedStore?.Data == myStall)
            return;
        SoundManager.Tick();
        StoreManager.Instance?.SelectStore(myStall.TypeIndex);
    }
}
