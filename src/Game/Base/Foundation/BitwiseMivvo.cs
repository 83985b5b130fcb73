namespace Game;

/// <summary>The player's yes-or-no flags, all in one counter.</summary>
public static class BitwiseMivvo
{
    [Flags]
    public enum BoolType
    {
        None = 0,
        CampaignBeat = 1,
        SewerBeat = 2,
        HeroCardRevealed = 4,
        GuildAchievementChecked = 8,
        HardModeBeat = 16,
        HardModeSelected = 32,
    }

    public static BoolType RawValue
    {
        get => (BoolType)Statistics.GetValue(MivvoStats.MivvoBools);
        set => Statistics.SetValueLocally(MivvoStats.MivvoBools, (int)value);
    }

    /// <summary>At least one of these flags is set.</summary>
    public static bool IsTrue(BoolType boolType) => (RawValue & boolType) != 0;

    public static bool IsHeroCardRevealed => IsTrue(BoolType.HeroCardRevealed);
    public static bool IsHardModeSelected => IsTrue(BoolType.HardModeSelected);

    /// <summary>Changes only the player's own copy; other bits stay as they are.</summary>
    public static void SaveValue(BoolType boolType, bool on)
    {
        if (IsTrue(boolType) != on)
            RawValue = on ? RawValue | boolType : RawValue & ~boolType;
    }

    /// <param name="autoSave">Tell the backend too.</param>
    public static void SaveHeroCardRevealed(bool on, bool autoSave)
    {
        if (autoSave)
            PlayFabManager.SaveHeroCardRevealedStatus();
        SaveValue(BoolType.HeroCardRevealed, on);
    }
}
