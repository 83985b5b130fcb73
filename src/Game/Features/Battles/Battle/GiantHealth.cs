namespace Game.Battle;

/// <summary>A giant's name and health across the top of the battle, and the damage that this fight has done to it.</summary>
sealed class GiantHealth : Component
{
    Bar health = null!;
    Label damage = null!;
    long? atStart;
    long shown = -1;

    public static GiantHealth Build(string name)
    {
        var s = new GiantHealth();
        return new Node(
            "giant",
            Kit.Loud("damage_dealt", 24, 250).Right().At(352, -34),
            s.damage = Kit.Loud("0", 36, 250).Golden().Right().Named("giant damage").At(352, -72),
            s.health = Kit.Bar(704, Style.Vermilion, 1, 48).Named("giant health").At(0, -176),
            Kit.Loud(name, 36, 680).Golden().At(0, -130)
        ).Add(s);
    }

    /// <param name="gang">The health of those around it, where damage to them counts too.</param>
    public void Show(BattleStatsProfile boss, long gang)
    {
        var left = Math.Max(0, boss.Battle_HP);
        if (left + gang == shown)
            return;
        if (atStart is null)
            health.Set(boss.GetHpValue());
        else
        {
            health.Run(Math.Max(0, boss.GetHpValue()), 0.3f);
            Core.GlowMe(health.Fill);
            Core.PunchMeSoft(damage);
        }
        atStart ??= left + gang;
        shown = left + gang;
        health.Text!.Text = $"{IntX.GuccifyMe(left)} / {IntX.GuccifyMe(boss.Battle_HP_Cap)}";
        damage.Text = IntX.GuccifyMe(Math.Max(0, atStart.Value - shown));
    }
}
