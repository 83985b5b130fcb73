using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>
/// One hero: owned, shown in a store or reveal, an enemy, or of another player's team. It joins the fighter's row of the table
/// with this copy's progress.
/// </summary>
public sealed partial class HeroData
{
    /// <summary>The fighter's row of the table. Missing when the table does not know it: see <see cref="Exists"/>.</summary>
    [AllowNull]
    public HeroDataRaw _raw;

    public HeroProgress Progress;

    /// <summary>The owned hero's item. Heroes that are only shown have none, new ones not yet.</summary>
    public string? InstanceID;

    /// <summary>The place in the team that is being built or fights, -1 for none.</summary>
    public int TeamIndex = -1;

    /// <summary>Begins the sprites while the hero is transformed in battle.</summary>
    public string? ForcedPrefix;

    /// <summary>An enemy who wears the colours of its boss.</summary>
    public ColorType? ForcedFaction;

    /// <summary>Come with another player's hero; the own heroes' values stand in the player's records.</summary>
    public int[]? ServerHardBoosts,
        ServerCharms;

    readonly bool isSample;

    /// <summary>A hero to show: it gets a copy of the progress.</summary>
    public HeroData(HeroDataRaw? newRaw, HeroProgress progress)
        : this(newRaw, new HeroProgress(progress), null, -1) { }

    /// <summary>The same hero with another progress, for views of before and after.</summary>
    public HeroData(HeroData copyfrom, HeroProgress? progress)
        : this(copyfrom._raw, new HeroProgress(progress ?? copyfrom.Progress), copyfrom.InstanceID, -1) { }

    public HeroData(int index, int lvl)
        : this(index, lvl, -1, 0) { }

    /// <param name="rank">Negative: the first rank of its rarity.</param>
    public HeroData(int index, int lvl, int rank, int ascension)
        : this(HeroDB.GetRawData(index), lvl, rank, ascension, null) { }

    /// <summary>An owned hero or an enemy. The progress is shared, not copied.</summary>
    public HeroData(HeroDataRaw? rawData, HeroProgress progress, string? id, int teamIndex) =>
        (_raw, Progress, InstanceID, TeamIndex) = (rawData, progress, id, teamIndex);

    /// <summary>A hero that the backend has just granted.</summary>
    public HeroData(string instanceID, HeroName hero, int rank)
        : this(HeroDB.GetRawData(hero), 1, rank, 0, instanceID) { }

    /// <param name="displayHero">
    /// For the catalogue: at its best, which is the highest rank of its rarity at that rank's cap, and without what the player gives to
    /// their own heroes.
    /// </param>
    public HeroData(HeroDataRaw raw, bool displayHero)
        : this(raw, new HeroProgress(), null, -1)
    {
        if (!displayHero)
            return;
        isSample = true;
        Progress.RankIndex = MaxRank;
        Progress.Level = MaxedOutLevelCap;
    }

    HeroData(HeroDataRaw? raw, int lvl, int rank, int ascension, string? id)
        : this(raw, new HeroProgress(raw is null ? 0 : (int)raw._rarity, lvl, rank, ascension, 0), id, -1) { }

    /// <summary>There is a hero, and the table knows it.</summary>
    public static bool Exists([NotNullWhen(true)] HeroData? hero) => hero?._raw is not null;

    public HeroName Name => _raw._name;
    public HeroClass Class => _raw._class;
    public ColorType Faction => ForcedFaction ?? _raw._type;
    public RarityType Rarity => _raw._rarity;
    public int RarityIndex => (int)Rarity;
    public int HeroIndex => _raw._index;
    public string Prefix => _raw._prefix;
    public string BattlePrefix => string.IsNullOrEmpty(ForcedPrefix) ? Prefix : ForcedPrefix;
    public string DisplayName => LanguageManager.Get(_raw._itemID);
    public bool IsElite => _raw.IsElite;
    public bool IsPurpleOrWhite => StringX.IsPurpleOrWhite(Faction);

    /// <summary>Drawn once in the colours of each faction, each in an atlas of its own.</summary>
    public bool HasFactionAtlas => Name is >= HeroName.DroidFront and <= HeroName.BossGuild;
    public bool IsBossOrMinion => Name is >= HeroName.DroidBoss and <= HeroName.BossGuild;

    /// <summary>Purple takes White too, but White only its own.</summary>
    public bool IsFactionGucci(ColorType faction) => faction == ColorType.Purple ? IsPurpleOrWhite : Faction == faction;

    /// <summary>Whether a perk of a faction or a class is for this hero.</summary>
    public bool HasPerk(object? perk)
    {
        switch (perk)
        {
            case ColorType faction:
                return IsFactionGucci(faction);
            case HeroClass heroClass:
                return Class == heroClass;
            default:
                Core.Log("No hero has the perk '{0}'.", perk);
                return false;
        }
    }

    public int SkillsCount =>
        Rarity switch
        {
            RarityType.Base => 2,
            RarityType.Super => 3,
            RarityType.Elite or RarityType.RareElite => 4,
            _ => 1,
        };

    public int GetSkillLevel(int index) => SkillDataRaw.GetArrayTierIndex(index, TotalUpgrades);

    public int MyLeaderboardScore => HeroScore.Of((HeroName)HeroIndex, Progress.Level);

    public static (int Level, HeroName Name) ReadLeaderboardScore(int score) => HeroScore.Read(score);

    public override string ToString() => $"{_raw} {Progress.Level}";
}
