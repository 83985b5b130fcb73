using Game.Lobby;
using Game.Sewers;
using static Game.Progression.BattleMilestones;

namespace Game.Progression;

/// <summary>Prizes for levels of the campaign, of a sewer or of hard mode, at regular steps. Each is paid once.</summary>
public sealed partial class UI_BattleAchievementPopup : PopupHelper
{
    BattleMode mode;

    /// <summary>Whose milestones are shown, in the sewers.</summary>
    static ColorType sewerType;

    protected override void Setup()
    {
        if (mode == BattleMode.Sewer)
            sewerType = UI_SewerPopup.GetSelectedOrFocusedIsland();
        var all = Enumerable.Range(0, GetCount(mode, sewerType)).ToList();
        // What can be taken comes first, what was taken last.
        rows.Show(
            [
                .. all.OrderBy(k =>
                    IsCollected(k) ? 2
                    : IsSatisfied(k) ? 0
                    : 1
                ),
            ],
            (row, k) => row.Init(this, k)
        );
    }

    // ---------- one milestone ----------

    internal BattleMode BattleMode => mode;
    internal int Current => Progress(mode, sewerType);

    internal int LvlReq(int k) => BattleMilestoneRules.GetRequirement(mode, k);

    internal bool IsSatisfied(int k) => Current >= LvlReq(k);

    internal bool IsCollected(int k) => UserData.CollectionData.IsCollected(BattleMilestoneRules.LedgerOf(mode, sewerType), k);

    internal Reward GetReward(int k) => BattleMilestoneRules.GetReward(TuningDB.Table, mode, k, sewerType);

    internal void Collect(int k) => BattleMilestones.Claim(mode, sewerType, k);

    // ---------- what the lobby and the maps ask ----------

    [Notice(LobbySpot.Campaign)]
    static bool IsCampaignReady() => GetNotifications(BattleMode.Campaign)[0];

    [Notice(LobbySpot.Sewer)]
    static bool IsSewerReady() => IsNotifiable(BattleMode.Sewer);

    [Notice(LobbySpot.HardMode)]
    static bool IsHardModeReady() => GetNotifications(BattleMode.HardMode)[0];

    public static bool IsNotifiable(BattleMode mode) => LevelData.SewerData.IsAnyTutorialReady || GetNotifications(mode).Contains(true);

    /// <summary>Whether the first prize that was not taken is ready; one answer for each sewer, else a single one.</summary>
    public static bool[] GetNotifications(BattleMode mode) =>
        mode == BattleMode.Sewer
            ? [.. UI_SewerPopup.SewerTypes.Select(sewer => IsNextReady(mode, sewer))]
            : [IsNextReady(mode, ColorType.None)];

    [Reset]
    static void ForgetSewer() => sewerType = default;
}

/// <summary>One milestone: how far, how much is missing, and what it pays.</summary>
public sealed class UI_BattleAchievementPopup_Widget : Component
{
    public void Init(UI_BattleAchievementPopup popup, int k)
    {
        var (mode, level) = (popup.BattleMode, popup.LvlReq(k));
        var text = LanguageManager.Get(
            $"level_beat_{mode.ToString().ToLowerInvariant()}",
            mode == BattleMode.Campaign ? LevelManager.StageNumber(level) : Kit.Amount(level)
        );
        Get<TaskRow>()!
            .Show(
                new(text, popup.Current, level, popup.GetReward(k))
                {
                    Claimed = popup.IsCollected(k),
                    Claim = Collect,
                    IsSpecial = BattleMilestoneRules.IsSpecial(mode, k),
                    Icon =
                        mode != BattleMode.Sewer ? UI_BattleAchievementPopup.IslandOf(mode, level)
                        : BattleMilestoneRules.IsSpecial(mode, k) ? "sewer_achievement_icon_special"
                        : "sewer_achievement_icon",
                }
            );

        bool Collect()
        {
            popup.Collect(k);
            Init(popup, k);
            return true;
        }
    }
}
