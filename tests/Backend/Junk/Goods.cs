/*
 * Turns a player's possessions into one flat table of amounts, which Forger compares before and
 * after a call to tell a gain from a trade. Of adds up heroes, currencies, progress and stored
 * records, using Sum for the records' JSON. The keys are the same whatever the player owns,
 * because Forger looks up each key in the earlier table.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests.Junk;

/// <summary>What a player would pay for, as amounts by name.</summary>
static class Goods
{
    /// <summary>Records that hold goods. The numbers in each are added up.</summary>
    static readonly UserDataType[] stores =
    [
        UserDataType.Materials,
        UserDataType.DragonsData,
        UserDataType.PendantsData,
        UserDataType.CharmsPerks,
        UserDataType.HardBoosts,
        UserDataType.HeroSlotsData,
        UserDataType.TechTreeData,
        UserDataType.Stalls,
        UserDataType.ZoneDrops,
    ];

    static readonly StatisticsType[] progress =
    [
        StatisticsType.XpLevel,
        StatisticsType.VipLevel,
        StatisticsType.HardModeLevel,
        .. Enum.GetValues<StatisticsType>().Where(statistic => $"{statistic}".StartsWith("Progress_")),
    ];

    public static Dictionary<object, long> Of(Player player)
    {
        // Keys are strings or boxed enums, and members of different enums with the same number
        // stay distinct. A promotion raises the ranks but lowers the number of fighters, so it
        // shows as a trade.
        var goods = new Dictionary<object, long>
        {
            ["fighters"] = player.Heroes.Count,
            ["fighters' levels"] = player.Heroes.Sum(hero => (long)hero.Level),
            ["fighters' ranks"] = player.Heroes.Sum(hero => (long)hero.Rank + hero.Ascension + hero.MaxLevelBoost),
        };
        foreach (var currency in CurrencyCodes.All.Where(currency => currency != Currency.GoldMillions))
            goods[currency] = player.Wallet.Total(currency);
        foreach (var statistic in progress)
            goods[statistic] = player.Statistics[statistic];
        var texts = player.Records.Texts(stores.Select(store => $"{store}"));
        // A record without text counts as 0, so its key is still present.
        foreach (var store in stores)
            goods[store] = texts[$"{store}"] is { } text ? Sum(JsonNode.Parse((string)text!)) : 0;
        return goods;
    }

    /// <summary>
    /// An array also counts its items, so that a new entry of 0 shows: [0,1,2,0] gives 4 + 3 = 7.
    /// Fractions are cut off, and text, booleans and null give 0.
    /// </summary>
    static long Sum(JsonNode? node) =>
        node switch
        {
            JsonObject fields => fields.Sum(field => Sum(field.Value)),
            JsonArray items => items.Count + items.Sum(Sum),
            JsonValue value when value.GetValueKind() == JsonValueKind.Number => (long)(double)value,
            _ => 0,
        };
}
