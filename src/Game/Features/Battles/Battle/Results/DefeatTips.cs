/*
 * Gathers what the player owns, the team that fought and the terms of the fight into a TeamTips,
 * lets it find the tips that hold, and turns the first few into a picture and a sentence. Choose
 * does the gathering, Describe the wording, and the small helpers below pick texts by where the
 * player can get something. The result is a deferred query, so Describe runs only while the caller
 * walks through it and reads the player's state at that time.
 */
using Game.Heroes;
using Game.Progression;
using Game.Quests;

namespace Game.Battle;

/// <summary>What the guide advises after a defeat: true for this player, this team and this moment.</summary>
static class DefeatTips
{
    /// <summary>Picture and text of each tip, the most useful first.</summary>
    public static IEnumerable<(string Atlas, string Icon, string Text)> Choose(FightMode fight)
    {
        // A fight without a team of its own falls back to the saved one: the arena defence team
        // when the player was defending, otherwise the team of the mode.
        var team = fight.Team ?? UserData.TeamData.GetTeam(fight.IsDefending ? BattleMode.ArenaDefense : fight.Mode);
        // Summons are capped by the room in the bag: with 7 possible and 3 free places the tips
        // count 3, and a full bag gives 0. Empty places are left out of Team, which is why the
        // values can be taken as not null.
        return new TeamTips(TuningDB.Table, HeroData.PowerOf)
        {
            Owned = Inventory.Heroes.ConvertAll(static hero => hero.AsMember),
            Team = team
                .Team.Where(static place => place.Value is not null)
                .ToDictionary(static place => place.Key, static place => place.Value!.AsMember),
            Balance = Inventory.Owned,
            Summons = Math.Min(Summons + BeginnersQuestData.ReadyScrolls, Inventory.BagRoom),
            CanBuySummons =
                Inventory.BagRoom > 0 && Inventory.Owned(Currency.Gems) >= SummonRules.GemPrice(TuningDB.Table, SummonRules.Multi),
            HasPromotions = UI_HeroesPopup.IsRetireAvailable,
            UnusedGear = UserData.TeamData.CountUnusedGear(team),
            LiftsHeroes = fight.Rules.LiftsHeroes,
            Faction = fight.Faction,
        }
            .Find()
            .Take(TeamTips.Shown)
            .Select(Describe);
    }

    /// <summary>
    /// Shards count only in whole heroes, by integer division for each currency on its own: 25
    /// shards at a cost of 10 make 2, and the remainder does not add up with other shards. The cost
    /// must not be zero.
    /// </summary>
    static int Summons =>
        (UserData.IsFreeSummonAvailable ? 1 : 0)
        + Inventory.SummonScrolls
        + Inventory.Orbs
        + new[] { Currency.ShardsHeroBlue, Currency.ShardsHeroPurple, Currency.HeroCard }.Sum(static shards =>
            (int)Inventory.Owned(shards) / Inventory.GetShardCost(shards)
        );

    /// <summary>
    /// The order of the arms matters: Join with an amount has to stand before the plain Join, which
    /// would otherwise take both. Kinds not named here end in the last arm, where a positive amount
    /// selects the text that shows it.
    /// </summary>
    static (string, string, string) Describe(TeamTip tip)
    {
        // A tip without a fighter gets an empty name, so the texts can be built the same way for
        // every kind.
        var name = tip.Fighter is { } fighter ? LanguageManager.Get(fighter.Raw._itemID) : "";
        var other = tip.Other is { } second ? LanguageManager.Get(second.Raw._itemID) : "";
        var (atlas, icon) = tip.Fighter is null ? (Kit.Atlas, "") : ("Cards", "portrait_mini_" + tip.Fighter.Raw._prefix);
        return tip.Kind switch
        {
            TipKind.Level => (atlas, icon, LanguageManager.Get("results_tip_raise", name, tip.Amount)),
            TipKind.CommonLevel => (atlas, icon, LanguageManager.Get("results_tip_common", name)),
            TipKind.Equip => (Kit.Atlas, "weapon_icon_00", LanguageManager.Get("results_tip_equip")),
            TipKind.Front => (atlas, icon, LanguageManager.Get("results_tip_places", name, other)),
            TipKind.Join when tip.Amount > 0 => (atlas, icon, LanguageManager.Get("results_tip_reset", name, other)),
            TipKind.Join => (atlas, icon, LanguageManager.Get("results_tip_join", name, other)),
            TipKind.Promote => (atlas, icon, LanguageManager.Get("results_tip_promote", name)),
            TipKind.Gather => (atlas, icon, LanguageManager.Get("results_tip_gather", name)),
            TipKind.Save => Lacking(tip.Currency, LanguageManager.Get(WayTo(tip.Currency), name, Kit.Amount(tip.Amount))),
            TipKind.Summon => (Kit.Atlas, "menu_recruit_icon", LanguageManager.Get(WayToSummon)),
            TipKind.AnyLine => (Kit.Atlas, "class_tank", LanguageManager.Get("results_tip_front")),
            _ => (
                Kit.Atlas,
                "nav_fighters_icon",
                tip.Amount > 0 ? LanguageManager.Get("team_lifted", tip.Amount) : LanguageManager.Get("results_tip_level")
            ),
        };
    }

    /// <summary>
    /// Only the picture is taken from a drop of one unit; the amount that is missing already stands
    /// in the text.
    /// </summary>
    static (string, string, string) Lacking(Currency currency, string text)
    {
        var (atlas, icon) = ItemDrop.LargePictureOf(new(currency, 1));
        return (atlas, icon, text);
    }

    /// <summary>
    /// The scrolls of the quest are named only when they are the sole source. One free summon or
    /// one full set of shards is enough for the general text.
    /// </summary>
    static string WayToSummon => Summons == 0 && BeginnersQuestData.ReadyScrolls > 0 ? "results_tip_scrolls" : "results_tip_summon";

    /// <summary>Where the player gets it, once they can go there.</summary>
    static string WayTo(Currency currency) =>
        currency == Currency.Gold && Statistics.CampaignLevel > 0 ? "results_tip_gold"
        : currency == Currency.Ooze && !XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.Sewer) ? "results_tip_elixir"
        : "results_tip_save";
}
