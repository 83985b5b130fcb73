using static Rules.Enums.StatisticsType;

namespace Game.Profiles;

/// <summary>How one leaderboard looks.</summary>
/// <param name="Icon">Stands beside each score.</param>
public sealed record BoardLook(string Title, string Icon, Theme Theme)
{
    public static BoardLook Of(StatisticsType board) =>
        board switch
        {
            Progress_Campaign => Look("menu_fight_campaign", "nav_campaign_icon0", "BATTLE_CAMPAIGN_A1", 0x2E82E4, "banners", Air.Confetti),
            HardModeLevel => Look("fight_hard_mode", "nav_hardmode_icon0", "BATTLE_HARDMODE_0", 0xC8372D, "skulls", Air.Embers),
            Progress_Sewer => Look("menu_fight_sewers", "nav_sewers_icon", "BATTLE_SEWER", 0x1FA088, "drops", Air.Bubbles),
            Progress_Sewer_Red => Sewer(ColorType.Red),
            Progress_Sewer_Green => Sewer(ColorType.Green),
            Progress_Sewer_Yellow => Sewer(ColorType.Yellow),
            Progress_Sewer_Blue => Sewer(ColorType.Blue),
            Progress_Sewer_Purple => Sewer(ColorType.Purple),
            HeroLevel => Look("top_fighters_leaderboard", "nav_fighters_icon", "MENU_TEMPLE", 0x9446DA, "stars", Air.Sparks),
            GuildSoloLevel => Look("guild_solo_mechs_title", "quest_icon_GuildSoloBoss", "BATTLE_GUILD", 0x7A4FD8, "flames", Air.Embers),
            GuildBossDamageTotal => Look("guild_damage_leaderboard", "nav_battle_icon", "BATTLE_GUILD", 0xC8372D, "flames", Air.Embers),
            EventMonopoly => Look("event_dino_dice", "star", "BATTLE_CAMPAIGN_B1", 0x4FAE3A, "dice", Air.Leaves),
            EventBattleship => Look("event_ship_breaker", "battleship_points", "BATTLE_CLUBSMASH_DOCKS", 0x2E82E4, "waves", Air.Bubbles),
            EventCarSmash => Look("event_car_smash", "car_smash_icon", "BATTLE_CLUBSMASH_JUNKYARD", 0xE0702A, "gears", Air.Sparks),
            EventSlots => Look("slots", "slots_points_cherry", "MENU_CASINO", 0xF2388F, "coins", Air.Confetti),
            TechnoPoints => Look("technoarena_title", "techno_trophy_small", "BATTLE_TECHNO", 0xC03CE0, "cups", Air.Sparks),
            ClubSmashPoints => Smash("leaderboard_smash_points", "clubsmash_points_local_small"),
            ClubSmashDamage => Smash("clubsmash_leaderboard_damage", "nav_battle_icon"),
            ClubSmashDamageTotal => Smash("clubsmash_leaderboard_damage_total", "nav_battle_icon"),
            FantasyWeekly or FantasyMonthly => Look(
                "fantasy_event_title",
                "fantasy_medal_flag_icon",
                "BATTLE_FANTASY_0",
                0x1FB0A8,
                "leaves",
                Air.Petals
            ),
            _ => Look("leaderboard_title", "trophy_big", "BATTLE_ARENA", 0x9446DA, "cups", Air.Confetti),
        };

    static BoardLook Look(string title, string icon, string scene, uint colour, string pattern, Air air) =>
        new(title, icon, new Theme(scene, colour) { Pattern = pattern, Air = air });

    static BoardLook Sewer(ColorType faction) =>
        new("faction_sewer_title", $"giant_emblem_{faction}", Sewers.SewerLooks.Theme(faction) with { Ribbon = Style.Vermilion });

    static BoardLook Smash(string title, string icon) => Look(title, icon, "BATTLE_CLUBSMASH_STADIUM", 0x3F5FD8, "swords", Air.Confetti);
}
