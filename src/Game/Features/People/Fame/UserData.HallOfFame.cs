/*
 * Keeps the player's own hall of fame as one shared instance and handles the claims made on it.
 * Mine reads the stored record on first use and holds it in the static field mine until Clear
 * drops it. A claim grants its reward locally at once and then reports to the backend, while
 * TakePositions brings newly stored ranks into the live instance.
 */
using Game.Progression;

namespace Game;

public static partial class UserData
{
    public static HallOfFame MyHallOfFame => HallOfFame.Mine;

    /// <summary>The player's own hall of fame, or the one that came with a profile.</summary>
    public sealed class HallOfFame(FameCounts counts) : FameRecord(counts, TuningDB.Table, MivvoHelper.CurrentWeekIndex)
    {
        static readonly Batch<HofAchievements> attempts = new(PlayFabManager.HallOfFameAchievementsAction);
        static HallOfFame? mine;

        internal static HallOfFame Mine => mine ??= Stored();

        /// <summary>
        /// Compares by reference, so a second instance built from the player's own record also
        /// counts as a profile.
        /// </summary>
        public bool IsProfile => this != mine;

        public static bool IsUnlocked => !XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.HallOfFame);
        /// <summary>
        /// The order of the tests matters: Mine is not read from storage while the feature is
        /// locked or the welcome is still to be collected.
        /// </summary>
        public static bool IsNotifiable => IsUnlocked && (!CollectionData.IsHallOfFameIntroCollected || Mine.IsAnyReady);

        static HallOfFame Stored() => new(Read(FameCounts.Key));

        /// <summary>An event may end in the middle of a session. The claims stay as counted here, since some may be on their way.</summary>
        [OnRecord(UserDataType.HallOfFame)]
        static void TakePositions()
        {
            // The stored record is read into a separate instance and only its positions are
            // merged, so claims in mine are not overwritten. With mine still null there is nothing
            // to merge, as the first use of Mine will read the stored record anyway.
            var stored = Stored();
            foreach (var ranked in stored.Events)
                if (stored.GetPosition(ranked.Event) is { } position)
                    mine?.KeepBest(ranked.Event, position);
            // The badge index is only ever raised here, never lowered.
            if (stored.ChatBadge > Statistics.GetValue(MivvoStats.ChatBadgeIndex))
                Statistics.SetValueLocally(MivvoStats.ChatBadgeIndex, stored.ChatBadge);
        }

        public static bool Claim(HofAchievements type)
        {
            // A null reward ends the claim before anything is granted or queued for the backend.
            if (Mine.Collect(type) is not { } reward)
                return false;
            MivvoHelper.ClaimAnyReward(reward);
            attempts.Add(type);
            return true;
        }

        public static bool ClaimWelcome()
        {
            if (CollectionData.IsHallOfFameIntroCollected)
                return false;
            CollectionData.AddCollectionLocally(CollectionType.HallOfFame, 0);
            MivvoHelper.ClaimRewards(FameRules.WelcomeGift(TuningDB.Table));
            PlayFabManager.CollectHallOfFameWelcome();
            return true;
        }

        [Reset]
        static void Clear() => mine = null;
    }
}
