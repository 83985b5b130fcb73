using System.Text.Json.Nodes;

namespace Game;

public static partial class UserData
{
    /// <summary>The factions' summoning missions. Their record is there once the player has opened them.</summary>
    public static class RecruitMissions
    {
        public static bool IsAvailable => HasKey(UserDataType.RecruitMissions);

        /// <summary>Counts a summon with scrolls or orbs, by faction and rank.</summary>
        public static void AddToFactionHistory(IEnumerable<HeroData> heroes)
        {
            if (!IsAvailable)
                return;
            var history = GetDictionaryValuesRaw(UserDataType.RecruitMissions)["History"]?.DeepClone() as JsonObject ?? [];
            foreach (var hero in heroes)
            {
                var (faction, rank) = (hero.Faction.ToString(), RecruitMissionRules.GetRecordedRank(hero.Rarity).ToString());
                if (history[faction] is not JsonObject ranks)
                    history[faction] = ranks = [];
                ranks[rank] = (ranks[rank] is { } count ? Core.TryParseInt(count) : 0) + 1;
            }
            SaveDictionaryValueLocally(UserDataType.RecruitMissions, "History", history);
        }
    }
}
