namespace Game.Battle;

// The log says how much health an entry takes and how much is left. Whether both agree is checked while it plays, in development only.
public sealed partial class BattleStatsProfile
{
    long disparity;

    void AddDisparities(TargetData targetData)
    {
        if (figure is not { IsChecked: true } || IsDummy)
            return;
        long damage = targetData.Damage,
            heal = targetData.HealValue,
            actual = targetData.Hp;
        if (Battle_HP < 0 && !targetData.IsRevival)
        {
            figure.OnDisparity($"HERO ALREADY DED?! {HeroName} ({Battle_HP})");
            return;
        }
        if (damage <= 0 && heal <= 0)
            return;
        if (damage > 0 && heal > 0)
            figure.OnDisparity("HEAL AND DMG IN THE SAME TARGETDATA?");

        var expected = heal > 0 ? Math.Min(Battle_HP + heal - Math.Max(damage, 0), Battle_HP_Cap) : Battle_HP - damage;
        if (expected == actual || targetData.IsRevival && damage <= 0)
        {
            disparity = 0;
            return;
        }
        disparity += heal > 0 && damage > 0 ? Math.Abs(expected - actual) : expected - actual;
        figure.OnDisparity(
            $"{(damage <= 0 ? "HEAL" : heal > 0 ? "DMG+HEAL" : "DMG")} IS OFF? E:{expected:N0} / A:{actual:N0} / DMG: {damage:N0} / HEAL: {heal:N0} / ({expected - actual:N0})"
        );
    }

    /// <summary>Logs the accumulated health mismatch and resets it.</summary>
    public void CheckDisparities()
    {
        if (disparity >= 1 && !IsDummy)
            Core.LogError("DISPARITY [{0}] :: {1}", BattleIndex, IntX.GuccifyMe(disparity));
        disparity = 0;
    }
}
