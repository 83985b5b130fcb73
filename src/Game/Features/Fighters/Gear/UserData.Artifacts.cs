using System.Text.Json.Nodes;

namespace Game;

public static partial class UserData
{
    /// <summary>
    /// The player's dragons and who holds them. The record is read once after the login; from then on this list counts, and the
    /// backend hears of each change.
    /// </summary>
    public static class Artifacts
    {
        static List<ArtifactData>? all;

        /// <summary>The team whose duplicate dragons are being repaired. Saves name it instead of the present one.</summary>
        public static string? SelfFixKey { get; private set; }

        public static List<ArtifactData> All
        {
            get
            {
                LoadArtifacts();
                return all ?? [];
            }
        }

        public static void LoadArtifacts()
        {
            if (all is not null || !IsLoaded)
                return;
            all = [.. Read(ArtifactRecord.Key).Select(static stored => new ArtifactData(stored)).Where(ArtifactData.Exists)];
            RepairDuplicates();
        }

        /// <summary>In one team a fighter holds no kind of dragon twice: the one with the most stars stays.</summary>
        static void RepairDuplicates()
        {
            foreach (var key in all!.SelectMany(static artifact => artifact.Owners.Keys).Distinct().ToList())
            {
                foreach (
                    var same in all!
                        .Where(artifact => !string.IsNullOrEmpty(artifact.GetOwner(key)))
                        .GroupBy(artifact => (artifact.GetOwner(key), artifact.raw.Index))
                )
                foreach (var extra in same.OrderByDescending(static artifact => artifact.Stars).Skip(1))
                    extra.ChangeOwnerIdLocally("", key);
                SelfFixKey = key;
                CheckForArtifactsChange();
            }
            SelfFixKey = null;
        }

        // ---------- coming and going ----------

        public static void Merge(ArtifactData dragon, ArtifactData food)
        {
            PlayFabManager.MergeArtifacts(dragon, food);
            dragon.UpgradeMeLocally();
            All.Remove(food);
        }

        public static void GrantArtifactsLocally(IEnumerable<ArtifactData> artifacts) => All.AddRange(artifacts);

        /// <summary>New dragons are the player's at once; the backend's answer gives them their ids.</summary>
        /// <param name="dragonResult">{kind: [ids]}</param>
        public static void LoadShardsResult(JsonObject dragonResult)
        {
            var nameless = All.FindAll(static artifact => artifact.IsFake);
            foreach (var (kind, ids) in dragonResult)
            foreach (var id in ids as JsonArray ?? [])
            {
                var index = Core.TryParseInt(kind, debug: true);
                if (nameless.Find(artifact => artifact.raw.Index == index) is not { } artifact)
                {
                    Core.Log("Nobody waits for the dragon {0} of kind {1}.", id, kind);
                    continue;
                }
                artifact.Id = id?.ToString();
                nameless.Remove(artifact);
            }
        }

        [OnAnswerKey(AnswerKeys.Dragons)]
        static void ReceiveShardsResult(JsonNode? value, ServerAnswer answer)
        {
            if (value is JsonObject result)
                LoadShardsResult(result);
        }

        /// <summary>The food of an upgrade becomes dust. What it is worth beyond the price stays with the player.</summary>
        public static void ConsumeArtifactsLocally(IReadOnlyCollection<ArtifactData> food, int totalCostDust, int totalGold)
        {
            var left = food.Sum(static artifact => artifact.DustValue) - totalCostDust;
            if (left != 0)
                Inventory.AddToCurrency(Currency.ArtifactDust, left);
            if (totalGold != 0)
                Inventory.AddToCurrency(Currency.Gold, -totalGold);
            All.RemoveAll(food.Contains);
        }

        // ---------- owners ----------

        public static void UnequipAll(string teamKey)
        {
            foreach (var artifact in All)
                artifact.ChangeOwnerIdLocally("", teamKey);
        }

        /// <summary>Dragons that have changed hands since the backend was last told.</summary>
        internal static readonly Batch<ArtifactData> Moved = new(static _ => CheckForArtifactsChange()) { RidesAlong = true };

        /// <summary>Tells the backend who holds which dragon now.</summary>
        public static void CheckForArtifactsChange()
        {
            TeamData.CheckForWeaponSaveData();
            Moved.Clear();
            if (all?.Count(static artifact => artifact.HasChanged()) > 0)
                PlayFabManager.SaveArtifacts();
        }

        // ---------- upgrades ----------

        static readonly Batch<(ArtifactData Dragon, List<ArtifactData> Food)> stars = new(static gained =>
        {
            foreach (var steps in gained.GroupBy(static step => step.Dragon, static step => step.Food))
                PlayFabManager.LevelUpArtifact(steps.Key, [.. steps]);
        });

        /// <summary>Pays for the dragon's next star with gold, the given dragons and as much essence as they leave open.</summary>
        public static void LevelUp(ArtifactData dragon, HashSet<ArtifactData> food)
        {
            stars.Add((dragon, [.. food]));
            ConsumeArtifactsLocally(food, dragon.UpgradeCostDust, dragon.UpgradeCostGold);
            dragon.UpgradeMeLocally();
        }

        /// <summary>Sends the stars that wait.</summary>
        public static void CheckForLevelUps() => stars.Flush();

        /// <returns>The dragons that were merged into it.</returns>
        public static List<ArtifactData> Unmerge(ArtifactData dragon)
        {
            PlayFabManager.UnmergeArtifact(dragon);
            Inventory.ChargeCurrency(Currency.Gems, CloudStats.UnmergeDragonCost);
            return dragon.ResetMergeLocally();
        }

        public static bool IsReadyToUpgrade(ArtifactData artifact) =>
            Inventory.ArtifactDust + GetDesinchantPossibleDust(artifact) >= artifact.UpgradeCostDust;

        /// <summary>What lesser dragons would turn into. Those that a team carries are left out, as by the Auto key.</summary>
        public static int GetDesinchantPossibleDust(ArtifactData artifact) =>
            All.Where(food =>
                    food != artifact
                    && food.raw.RankType <= RankType.BasePlus
                    && food.raw.RankType <= artifact.raw.RankType
                    && food.Stars <= artifact.Stars
                    && !food.IsInUse
                )
                .Sum(static food => food.DustValue);

        [Reset]
        public static void Clear() => (all, SelfFixKey) = (null, null);
    }
}
