namespace Game.Progression;

/// <summary>Which features the player's account level has opened, and which openings they have seen announced.</summary>
public sealed class XpUnlocksManager : XpUnlockRules
{
    /// <summary>The tutorial's scripted talks. Which of them were shown is not stored.</summary>
    public enum LocalUnlockType
    {
        None,
        BeginnersQuest,
        Introduction,
        UnlockFirstShop,
        FirstBattle,
        OpenFirstShop,
        HeroLevelUp,
        HeroLevelUpFinish,
        ShopUnlock,
        ShopUnlockAgain,
        ShopUnlockTutorial,
        BattleIntro,
        RecruitMissions,
    }

    /// <summary>The hero level at which weapons are announced.</summary>
    public const int WEAPON_UNLOCK = 20;

    public static int GetUnlocksAtLevel(XpUnlockType popup) => GetUnlocksAtLevel(TuningDB.Table, popup);

    public static bool IsLocked(XpUnlockType popup) => !IsOpen(TuningDB.Table, popup, Statistics.XpLevel, Kept);

    /// <summary>The features that this account had open before their requirements were raised, one bit each.</summary>
    public static int Kept => Statistics.GetValue(MivvoStats.KeptUnlocks);

    public static bool IsEventsLocked => IsLocked(XpUnlockType.Events);

    /// <summary>The features that were announced, one bit each. A bit is only ever set.</summary>
    public static XpUnlockType CurrentState
    {
        get => (XpUnlockType)Statistics.GetValue(MivvoStats.Unlocks);
        set
        {
            if (value == CurrentState)
                return;
            PlayFabManager.SaveUnlocksStat((int)value);
            Statistics.SetValueLocally(MivvoStats.Unlocks, (int)value);
        }
    }

    /// <summary>The feature is open, and the player has not been told.</summary>
    public static bool IsReadyToUnlock(XpUnlockType popup)
    {
        if (popup == XpUnlockType.None || (CurrentState & popup) != 0 || popup == XpUnlockType.Fantasy && !UserData.FantasyData.IsLaunched)
            return false;
        return popup switch
        {
            XpUnlockType.FactionSewer or XpUnlockType.FactionSewerPurple => LevelData.SewerData.IsFactionSewerUnlocked(
                popup == XpUnlockType.FactionSewerPurple
            ),
            XpUnlockType.Weapon => Inventory.HighestHeroLevel >= WEAPON_UNLOCK,
            _ => HasXpLock(popup) && !IsLocked(popup),
        };
    }

    public static void CompleteUnlock(XpUnlockType popup) => CurrentState |= popup;

    /// <summary>What the coming level opens.</summary>
    public static XpUnlockType GetUnlockByCurrentLevel => OpensAt(TuningDB.Table, Statistics.XpLevel + 1) & ~(XpUnlockType)Kept;

    /// <summary>Announces it once: it counts as told even if the player closes the game now.</summary>
    public static void LaunchUnlockPopup(XpUnlockType popup)
    {
        CompleteUnlock(popup);
        LaunchIt(popup);
    }

    public static UI_UnlockPopup? LaunchUnlockPopup(LocalUnlockType popup) => LaunchIt(popup);

    public static UI_UnlockPopup? LaunchIt(object tutorialType)
    {
        var popup = Screens.Spawn<UI_UnlockPopup>();
        popup?.Init(tutorialType);
        return popup;
    }

    /// <summary>Why the mutagen shop, which waits for no level, stays closed.</summary>
    public static void ShowLockedWarning() =>
        Core.Refuse(LanguageManager.Get(Statistics.Progress.HardMode.IsHardModeUnlocked ? "must_have_grandmaster" : "hardmode_locked"));
}
