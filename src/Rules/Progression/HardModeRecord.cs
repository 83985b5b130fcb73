using static Rules.Enums;

namespace Rules;

/// <summary>The way through the present hard-mode level: six mini bosses, the big one, four gifts.</summary>
public sealed class HardModeRecord
{
    public static readonly RecordKey<HardModeRecord> Key = new(UserDataType.HardModeData);

    public const int BOSS_REQ = 6,
        TOTAL_GIFTS = 4;

    /// <summary>In the order of the wins: 0 to 7 the mini bosses, 8 the big one.</summary>
    public List<int> SlotsBeat { get; set; } = [];
    public int CollectedGifts { get; set; }

    public bool IsBigBossReady() => SlotsBeat.Count == BOSS_REQ;

    public bool IsBigBossBeat() => SlotsBeat.Count > BOSS_REQ;

    public int ReadyGiftIndex() => IsBigBossBeat() ? TOTAL_GIFTS : SlotsBeat.Count / 2;

    public bool MayFight(int slot) =>
        slot == HardModeRules.BigBoss
            ? IsBigBossReady()
            : slot is >= 0 and < HardModeRules.SLOT_COUNT && SlotsBeat.Count < BOSS_REQ && !SlotsBeat.Contains(slot);

    /// <summary>Takes every gift that is ready. The fourth ends the level and empties the record.</summary>
    public (int Mutagens, bool EndsLevel) CollectGifts(TuningDB tuning)
    {
        var mutagens = 0;
        while (CollectedGifts < ReadyGiftIndex())
            mutagens += HardModeRules.GetHardModeGiftReward(tuning, CollectedGifts++).Amount;
        if (CollectedGifts < TOTAL_GIFTS)
            return (mutagens, false);
        (SlotsBeat, CollectedGifts) = ([], 0);
        return (mutagens, true);
    }
}
