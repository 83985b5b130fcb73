namespace Game.Battle;

/// <summary>The signs that matter most, inside another screen. It stays there unseen until somebody asks.</summary>
public sealed class UI_BattleInfoWidget : Component
{
    const float Row = 72;

    /// <summary>Each names a sign and its text.</summary>
    static readonly string[] keys =
    [
        "battle_stat_poison_cc",
        "battle_stat_curse_cc",
        "battle_stat_bleed_cc",
        "battle_stat_burn_cc",
        "battle_stat_frozen_cc",
        "battle_stat_petrified_cc",
        "battle_stat_cloak_cc",
        "battle_stat_taunt_cc",
        "battle_stat_true_damage_cc",
        "battle_stat_energy_cc",
    ];

    readonly Node[] allItems = new Node[keys.Length];
    readonly Widget fader = new() { Alpha = 0 };
    Node slider = null!;

    public static UI_BattleInfoWidget Build()
    {
        var own = new UI_BattleInfoWidget();
        var blackout = Kit.Dim(0.5f, own.CloseMe);
        blackout.Blurs = false; // what lies behind is blurred already
        for (var i = 0; i < keys.Length; i++)
            own.allItems[i] = UI_BattleInfoScreen.Item(keys[i]).Scaled(0.9f).At(0, ((keys.Length - 1) / 2f - i) * Row - 14);
        own.slider = Kit.Paper(640, keys.Length * Row + 96)
            .Holding(Kit.Ribbon("shop_battle_info_title", 360).Node.Parent!.At(0, keys.Length * Row / 2 + 40))
            .Holding(own.allItems)
            .Node;
        return new Node("signs", blackout, own.slider).With(own.fader).Add(own);
    }

    // The fight stands still meanwhile: this moves by the real clock.
    public void PlayIntro()
    {
        SoundManager.Click(true);
        Core.SetFaderOn(fader, true);
        Tweens.Complete(slider);
        slider.MoveYTo(slider.Y - 200, 0.25f).From().Ease(Ease.OutQuint).RealTime();
        for (var i = 0; i < allItems.Length; i++)
            Core.PunchMe(allItems[i], 0.2f + i * 0.03f, 0.06f)?.RealTime();
    }

    public void CloseMe()
    {
        SoundManager.Click(false);
        Core.SetFaderOn(fader, false);
    }

    protected override void OnDisable() => Core.SetFaderOn(fader, false);
}
