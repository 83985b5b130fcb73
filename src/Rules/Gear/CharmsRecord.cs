using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <summary>What the player has selected for their charm spins, and what charms have earned them.</summary>
public sealed class CharmsRecord
{
    public static readonly RecordKey<CharmsRecord> Key = new(UserDataType.CharmsData);

    /// <summary>Charm levels by the fighter's number. From <see cref="CharmRules.CLASS_PERK_KEY"/> on, the levels of class perks.</summary>
    public static readonly RecordKey<Dictionary<int, int>> Levels = new(UserDataType.CharmsPerks);

    /// <summary>By the pendant's number; see <see cref="PendantData"/>.</summary>
    public static readonly RecordKey<Dictionary<int, int>> Pendants = new(UserDataType.PendantsData);

    /// <summary>The fighters whose own pendants can be won, -1 for none.</summary>
    [JsonPropertyName("heroSelections")]
    public int[] HeroSelections
    {
        get;
        set => field = value.Length == field.Length ? value : field;
    } = [-1, -1];

    /// <summary>The six prizes, -1 for none.</summary>
    [JsonPropertyName("slotSelections")]
    public int[] SlotSelections
    {
        get;
        set => field = value.Length == field.Length ? value : field;
    } = [-1, -1, -1, -1, -1, -1];

    /// <summary>Not spent on a top milestone yet.</summary>
    [JsonPropertyName("milestonePoints")]
    public int MilestonePoints { get; set; }

    [JsonPropertyName("spinCount")]
    public int SpinCount { get; set; }

    [JsonPropertyName("milestoneCols")]
    public int MilestoneCollections { get; set; }

    /// <summary>How often each achievement was claimed.</summary>
    public Dictionary<int, int> AchievementCollections { get; set; } = [];

    /// <summary>Fighters whose own pendant was won this week.</summary>
    [JsonPropertyName("heroCollections")]
    public List<int> HeroCollections { get; set; } = [];

    public void CountSpins(TuningDB tuning, int spins)
    {
        MilestonePoints += spins * CharmRules.GetPointsPerSpin(tuning);
        SpinCount += spins;
    }

    /// <summary>A fighter's own pendant is won once a week; then another fighter has to be selected.</summary>
    public void WinPendant(int pendant)
    {
        if (pendant < PendantData.HERO_PENDANT_ADD_ON)
            return;
        var hero = PendantData.GetHeroFromPendantRaw(pendant);
        HeroCollections.Add(hero);
        if (Array.IndexOf(HeroSelections, hero) is >= 0 and var pick)
            HeroSelections[pick] = -1;
    }

    public void ClaimAchievement(TuningDB tuning, int achievement)
    {
        AchievementCollections.Raise(achievement, 1);
        MilestonePoints += CharmRules.GetAchievementPoints(tuning, achievement);
    }
}
