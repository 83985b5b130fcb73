/*
 * Shows the legend of signs over a running battle. Build makes the frame once with its alpha at 0;
 * PlayIntro fills it with a new list and slides it in, and CloseMe or disabling the component
 * fades it out.
 */
namespace Game.Battle;

/// <summary>The legend inside the battle, beginning with the signs that are on the field. It stays there unseen until somebody asks.</summary>
public sealed class UI_BattleInfoWidget : Component
{
    const float Height = 900;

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

    Node[] allItems = [];
    /// <summary>
    /// Null until the first opening, then replaced at each one, since the signs on the field
    /// change.
    /// </summary>
    Node? list;
    readonly Widget fader = new() { Alpha = 0 };
    Node slider = null!;

    public bool IsOpen => fader.Alpha > 0;

    public static UI_BattleInfoWidget Build()
    {
        var own = new UI_BattleInfoWidget();
        var blackout = Kit.Dim(0.5f, own.CloseMe);
        own.slider = Kit.Paper(710, Height + 110).Holding(Kit.Ribbon("shop_battle_info_title", 360).Node.Parent!.At(0, Height / 2 + 47));
        own.slider.Holding(Kit.Key("cross", own.CloseMe, size: 64).Named("close").At(325, Height / 2 + 29));
        return new Node("signs", blackout, own.slider).With(own.fader).Add(own);
    }

    // The fight stands still meanwhile: this moves by the real clock.
    public void PlayIntro()
    {
        SoundManager.Click(true);
        var onField = BattleManager.Instance?.TeamNode.FindAll<StatusIcons>().SelectMany(icons => icons.Shown) ?? [];
        list?.Destroy();
        // KeyOf maps counted signs to one key, so battle_tag_buff_3 becomes battle_tag_buff_1.
        // Legend drops repeats and keeps the first, which leaves the signs on the field at the
        // top.
        list = UI_BattleInfoScreen.Legend(onField.Select(UI_BattleInfoScreen.KeyOf).Concat(keys), Height, out allItems).At(0, -20);
        slider.Add(list);
        Core.SetFaderOn(fader, true);
        // A slide still running is finished first, so that slider.Y is the resting place;
        // otherwise a quick reopening would shift the panel for good.
        Tweens.Complete(slider);
        slider.MoveYTo(slider.Y - 200, 0.25f).From().Ease(Ease.OutQuint).RealTime();
        // Legend keeps a row for each of these distinct keys, so allItems has at least keys.Length
        // rows and the index stays in range.
        for (var i = 0; i < keys.Length; i++)
            Core.PunchMe(allItems[i], 0.2f + i * 0.03f, 0.06f)?.RealTime();
    }

    public void CloseMe()
    {
        SoundManager.Click(false);
        Core.SetFaderOn(fader, false);
    }

    protected override void OnDisable() => Core.SetFaderOn(fader, false);
}
