using Game.Progression;

namespace Game.Quests;

/// <summary>A daily or weekly quest. Its progress is the growth of its counters since it was dealt.</summary>
/// <param name="type">A <see cref="QuestDailyType"/> or a <see cref="QuestWeeklyType"/>.</param>
public sealed class QuestData(Enum type, QuestEntry entry)
{
    public Enum Type => type;
    public bool IsCollected => entry.IsCollected;
    public int Current => UserData.QuestProgress.CountOf(type) - entry.StartedWith;
    public int Required => entry.Requirement - entry.StartedWith;
    public bool IsReady => !IsCollected && Current >= Required;
    public float CompletionRate => Current / (float)Math.Max(1, Required);
    public int Points => QuestRules.PointsOf(type);

    /// <summary>The player cannot do it now. One that is done already stays, so that it can be claimed.</summary>
    public bool IsHidden =>
        !IsReady
        && (
            !Place.IsOpen
            || type is QuestDailyType.BattleCampaign && (Statistics.Progress.Campaign.IsCampaignBeat || UI_ZonePopup.IsDesertCooldown)
            || type is QuestWeeklyType.ZoneShopPurchase && Statistics.CampaignLevel == 0 // the first stall is not won yet
            || type is QuestWeeklyType.GuildSoloBoss or QuestWeeklyType.GuildBoss && (!UserData.Guild.HasGuild || UserData.IsMechEventOff)
        );

    public Place Place => Row.Place;

    public string Description =>
        LanguageManager.Get(Row.Text, type is QuestDailyType.HeroSpawnBlue ? LanguageManager.Get("rank_super") : Required.ToString());

    (string Text, Place Place) Row =>
        type switch
        {
            QuestDailyType.OpenShops => ("quest_openshops", Place.Street),
            QuestDailyType.UseClawMachine => ("quest_casino_rolls", Place.Casino),
            QuestDailyType.GetTavern3Star => ("quest_tavern_3star", Place.Tavern),
            QuestDailyType.UseSummon or QuestWeeklyType.UseSummon => ("quest_consume_summon", Place.Recruit),
            QuestDailyType.HeroSpawnBlue => ("quest_hero_spawn_blue", Place.Recruit),
            QuestDailyType.SpendArenaTickets => ("quest_spend_arena_tickets", Place.Arena),
            QuestDailyType.MarketPurchase => ("quest_market_1item", Place.Market),
            QuestDailyType.LevelUpHero => ("quest_level_up_hero", new(ScreenState.Heroes)),
            QuestDailyType.BattleSewer => ("quest_battle_sewer", Place.Sewer),
            QuestDailyType.BattleCampaign => ("quest_battle_campaign", new(ScreenState.CampaignZone)),
            QuestDailyType.GuildShopRoll => ("quest_dojo_roll", Place.Guild),
            QuestWeeklyType.MarketPurchase => ("quest_market_items", Place.Market),
            QuestWeeklyType.ZoneShopPurchase => ("quest_zone_shop_purchase", new(ScreenState.Stall)),
            QuestWeeklyType.ArenaWins => ("quest_win_arena_battles", Place.Arena),
            QuestWeeklyType.HeroFusion => ("quest_hero_fusion", new(ScreenState.Heroes)),
            QuestWeeklyType.HeroSpawnPurple => ("quest_hero_spawn_purple", Place.Shards),
            QuestWeeklyType.GetTavern4Star => ("quest_tavern_4star", Place.Tavern),
            QuestWeeklyType.GuildShopRoll => ("quest_dojo_rolls", Place.Guild),
            QuestWeeklyType.GuildSoloBoss => ("quest_solo_boss", Place.Guild),
            QuestWeeklyType.GuildBoss => ("quest_guild_boss", Place.Guild),
            QuestWeeklyType.UseOrbs => ("quest_consume_orbs", Place.Orbs),
            _ => throw new NotSupportedException($"The quest {type} has no text."),
        };
}
