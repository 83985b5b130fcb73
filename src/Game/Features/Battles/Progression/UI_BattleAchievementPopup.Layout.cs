/*
 * Builds the milestones screen of the campaign, the sewers and hard mode. One Build serves three
 * layout paths: the end of the path sets the popup's mode, which picks theme, title and header
 * here and decides later which milestones Setup lists. The rows are only a listing with a sample
 * row at this point; Setup fills them.
 */
namespace Game.Progression;

public sealed partial class UI_BattleAchievementPopup
{
    Listing<UI_BattleAchievementPopup_Widget> rows = null!;

    [Layout("UI/BattleAchievementCampaign"), Layout("UI/BattleAchievementSewer"), Layout("UI/BattleAchievementHardMode")]
    static Node Build(UI_BattleAchievementPopup s, string path)
    {
        // Cuts the mode out of the path: in "UI/BattleAchievementSewer" the last slash is at 2,
        // and 2 + 17 + 1 = 20 is where "Sewer" starts. What remains must be the name of a
        // BattleMode, or Enum.Parse throws.
        s.mode = Enum.Parse<BattleMode>(path[(path.LastIndexOf('/') + "BattleAchievement".Length + 1)..]);
        var sewer = s.mode == BattleMode.Sewer ? Sewers.UI_SewerPopup.GetSelectedOrFocusedIsland() : ColorType.None;
        var look = s.mode switch
        {
            BattleMode.Sewer => Sewers.SewerLooks.Theme(sewer) with { Keeper = "vendor_rat" },
            BattleMode.HardMode => new("BATTLE_HARDMODE_0", 0xB8307A)
            {
                Keeper = "guild_vendor_2",
                Pattern = "skulls",
                Air = Air.Embers,
            },
            _ => new Theme("BATTLE_CAMPAIGN_A1", 0x3F6FE0) { Keeper = "guild_vendor_3", Pattern = "banners" },
        };
        return Kit.TaskScreen(
            s,
            new(look, s.mode == BattleMode.Sewer ? Sewers.SewerLooks.Title(sewer) : "milestones_title") { Says = "milestones_hello" },
            Header(s.mode, sewer),
            s.rows = Kit.ListOf(Kit.TaskRow().Node.Add(new UI_BattleAchievementPopup_Widget()))
        );
    }

    /// <summary>Whose milestones these are, and how far the player has come there.</summary>
    static Stack Header(BattleMode mode, ColorType sewer)
    {
        var wins = BattleMilestones.Progress(mode, sewer);
        // IslandOf looks up the level before the given count, so without wins the count is raised
        // to 1; 0 would ask for level -1. The number that is shown still uses the real wins.
        var (picture, name, reached) = mode switch
        {
            BattleMode.Sewer => (
                sewer == ColorType.None ? "sewer_achievement_icon" : "sewer_achievement_" + sewer.ToString().ToLowerInvariant(),
                "menu_fight_sewers",
                Kit.Amount(wins)
            ),
            BattleMode.HardMode => (IslandOf(mode, Math.Max(wins, 1)), "fight_hard_mode", Kit.Amount(wins)),
            _ => (IslandOf(mode, Math.Max(wins, 1)), "menu_fight_campaign", LevelManager.StageNumber(wins)),
        };
        return Kit.Across(
                Token.S16,
                Kit.Icon(Kit.Atlas, picture, 84).Named("mode"),
                Kit.Loud(name, Token.Title, 380).Golden(),
                wins == 0 ? null : Kit.Across(Token.S8, Kit.Icon(Kit.Atlas, "check", 36), Kit.Loud(reached, Token.Heading)).Node
            )
            .On("well", Kit.PageWidth, Token.S8);
    }

    /// <summary>The picture of the island on which this number of stages is cleared.</summary>
    internal static string IslandOf(BattleMode mode, int wins) =>
        mode == BattleMode.Campaign
            ? $"nav_campaign_icon{LevelManager.GetCampaignData(wins - 1).StageIndex + 1}"
            : $"nav_hardmode_icon{UserData.HardModeData.GetStageIndex(wins - 1) + 1}";
}
