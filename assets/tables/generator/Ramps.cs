namespace Tables.Generator;

/// <summary>The long curves of tuning.csv. Change a curve here and run the generator.</summary>
public static class Ramps
{
    public static readonly Dictionary<string, int[]> All = new()
    {
        // Gold for one level, by five levels. With the stalls' yield this sets how fast fighters grow.
        // From level 25 on it rises faster, since by then every other feature pays gold too, and again from 125 on,
        // so that levels still rise while the ranks wait for the temple.
        ["Hero_LevelUpCosts"] = Curve(
            56,
            k => Round(300 * Math.Pow(1 + k, 1.35) * (1 + Math.Max(k - 4, 0) / 12.0) * (1 + Math.Max(k - 24, 0) / 24.0), 10)
        ),
        ["Hero_TierUpCosts_Ooze"] = [100, .. Curve(15, k => Round(250 * Math.Pow(k + 1, 2.2), 50))],

        // A won battle pays about a third of what the next one asks a team to grow. The rest has to come from the stalls.
        ["Battle_RewardGold"] = Curve(45, k => Round(1 + 0.08 * Math.Pow(k, 1.5), 1)),

        ["Level_Xp_Reward_Campaign"] = Curve(90, k => 20 + 3 * k),
        ["Level_Xp_Reward_Sewer"] = Curve(100, k => 5 + k / 2),

        // In a player's first hour something opens about every ten minutes.
        ["Xp_LevelUp_Base"] = [100, 100, 200, 200, 300, 400, 500, 700, 900, .. Curve(21, k => 1000 + 150 * k)],

        // A pizza is worth 250 gold in a new stall and twelve percent more with each level, six from the fifteenth on; a run costs one pizza more a level.
        ["Stall_GoldYield"] = Curve(
            25,
            k => Round(250 * (k + 2) * Math.Pow(1.12, Math.Min(k, 14)) * Math.Pow(1.06, Math.Max(k - 14, 0)), 50)
        ),
        ["Stall_Durations"] = [5, 8, 12, 16, 20, 25, 30, 36, 42, 50, 60, 70, 80, 90, 105, 120, 135, 150, 165, 180, 200, 220, 240, 270, 300],

        // From about 2,250 floors in all on, the faction sewers go slowly and pay more for each: these are the Supers for the temple's ranks.
        ["Achievements_FactionSewer10_Rewards"] = Curve(72, k => k < 6 ? 1 : Math.Clamp(3 * (k - 44) / 2, 2, 40)),
        ["Achievements_FactionSewer50_Rewards"] = Curve(72, k => k < 3 ? 1 : Math.Clamp(6 * (k - 44), 2, 160)),

        ["Hourly_GoldAmounts"] = Curve(40, k => Round(2000 + 23000 * k / 39.0, 500)),
        ["Hourly_OozeAmounts"] = Curve(40, k => Round(50 + 1950 * k / 39.0, 50)),
        ["Hourly_GemsAmounts"] = Curve(40, k => 5 + k / 8),
        ["Hourly_PokerChipAmounts"] = Curve(40, k => 3 + k / 10),
    };

    /// <summary>The table with its curves filled in; everything else stays as it was written by hand.</summary>
    public static string Fill(string tuning) =>
        string.Join(
            "\n",
            tuning
                .Split('\n')
                .Select(line =>
                    line.Split(',') is [var name, _, .. var note] && All.TryGetValue(name, out var values)
                        ? string.Join(",", [name, string.Join("/", values), .. note])
                        : line
                )
        );

    static int[] Curve(int length, Func<int, int> at) => [.. Enumerable.Range(0, length).Select(at)];

    static int Round(double value, int step) => (int)Math.Round(value / step, MidpointRounding.AwayFromZero) * step;
}
