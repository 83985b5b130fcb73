namespace Game;

// Heroes that could not be levelled when the player left them: a badge tells when they can. The list outlives the session.
public sealed partial class HeroData
{
    public const string HERO_LEVEL_UP_CHECK = "HERO_LEVEL_UP_CHECK";

    /// <summary>The instance ids of the waiting heroes, one after the other. All ids have one length, so none hides in two others.</summary>
    public static string? CheckNotiSaves => Settings.Has(HERO_LEVEL_UP_CHECK) ? Settings.GetText(HERO_LEVEL_UP_CHECK) : null;

    public bool IsWaitingForLevelUpCheck =>
        Progress.Level > 1 && !string.IsNullOrEmpty(InstanceID) && CheckNotiSaves?.Contains(InstanceID) == true;
    public bool IsLevelUpNotifiable => IsWaitingForLevelUpCheck && IsReadyToLevelUp;

    public void CheckForCheckSave()
    {
        if (!IsReadyToLevelUp && !IsWaitingForLevelUpCheck)
            AddMyCheckNotiSave();
    }

    public void AddMyCheckNotiSave() => Settings.SetText(HERO_LEVEL_UP_CHECK, CheckNotiSaves + InstanceID);

    public void RemoveMyCheckNotiSave() =>
        Settings.SetText(
            HERO_LEVEL_UP_CHECK,
            string.IsNullOrEmpty(InstanceID) ? CheckNotiSaves ?? "" : (CheckNotiSaves ?? "").Replace(InstanceID, "")
        );
}
