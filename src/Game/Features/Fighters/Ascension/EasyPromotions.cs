using Game.Heroes;

namespace Game.Ascension;

/// <summary>"Promote All": pairs the fighters of the low ranks with their fodder, and uses nobody twice.</summary>
public static class EasyPromotions
{
    public const int AUTO_MAX = 100;

    /// <summary>Stored while the player has seen the screen and chosen to leave a promotion undone.</summary>
    const string READY_TO_ASCEND_NOTI = "ReadyToAscendNoti";

    /// <summary>A new player is not sent to a promotion that weakens their team.</summary>
    public static bool IsEasyAscendReady => UI_HeroesPopup.IsRetireAvailable && FindPairs().Any(static pair => !pair.CostsTeam);

    /// <summary>Who fights for the player, and who would be stronger there.</summary>
    static HashSet<HeroData> FindTeam()
    {
        var team = UserData.TeamData.GetTeam(BattleMode.Campaign).Team.Values.OfType<HeroData>().ToHashSet();
        return [.. team, .. BattleTeam.StrongestFirst([.. team, .. Inventory.Heroes], null).Take(BattleTeam.Size)];
    }

    /// <summary>The lobby's badge.</summary>
    public static bool IsNotifiable => !IsReminderOff && IsEasyAscendReady;

    /// <summary>The player has looked and left. The badge keeps reminding one who has never promoted.</summary>
    internal static bool IsReminderOff => Statistics.GetValue(MivvoStats.Count_Fusions) > 0 && Settings.Has(READY_TO_ASCEND_NOTI);

    internal static void OnAscendDestroy()
    {
        if (IsEasyAscendReady)
            Settings.SetInteger(READY_TO_ASCEND_NOTI, 1);
        else
            Settings.Delete(READY_TO_ASCEND_NOTI);
    }

    static bool IsEasyAscendable(RankType rank) =>
        rank is RankType.Base or RankType.BasePlus or RankType.Super or RankType.Elite
        || rank == RankType.SuperPlus && UserData.Settings.AdvancedAutoPromote;

    public static List<Promotion> LoadEasyHeroes() => [.. FindPairs().Take(AUTO_MAX)];

    /// <summary>One after the other, so that a badge can stop at the first that counts.</summary>
    static IEnumerable<Promotion> FindPairs()
    {
        var team = FindTeam();
        List<HeroData> pool = [.. Inventory.Heroes.OrderBy(team.Contains)]; // the others are used up first
        var ready = Promotions.FindReady();
        var copies = pool.CountBy(static hero => hero.HeroIndex).ToDictionary();
        var candidates = Inventory
            .Heroes.Where(hero => ready.Contains(hero) && IsEasyAscendable((RankType)hero.Progress.RankIndex))
            .OrderByDescending(hero => (hero.Progress.RankIndex, hero.Progress.Level, team.Contains(hero), copies[hero.HeroIndex]));
        foreach (var hero in candidates)
        {
            if (!pool.Contains(hero) || FindFodder(hero, pool) is not { } fodder)
                continue;
            pool.RemoveAll(other => other == hero || fodder.Contains(other));
            yield return new(hero, fodder) { CostsTeam = fodder.Exists(team.Contains) };
        }
    }

    static List<HeroData>? FindFodder(HeroData hero, List<HeroData> pool)
    {
        var recipe = hero.MyRecipe;
        var options = pool.FindAll(other => other != hero && recipe.AcceptsAsFirst(other._raw, other.Progress.RankIndex));
        // The step after this one takes an Elite copy, so one spare copy is kept.
        if (
            hero.Progress.RankIndex == (int)RankType.SuperPlus
            && !pool.Exists(other => other.Name == hero.Name && other.Progress.RankIndex == (int)RankType.Elite)
        )
        {
            if (options.Find(other => other.Name == hero.Name) is not { } spare)
                return null;
            options.Remove(spare);
        }
        return options.Count >= recipe.Amount ? options[..recipe.Amount] : null;
    }
}
