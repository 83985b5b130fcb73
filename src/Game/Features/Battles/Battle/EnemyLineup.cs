namespace Game.Battle;

/// <summary>Six enemies in two rows on the floor of a <see cref="Kit.StageScreen"/>, as a preview of a fight.</summary>
public sealed class EnemyLineup : Component
{
    /// <summary>The height of scenery that it needs.</summary>
    public const float Height = 800;

    /// <summary>By slot; the first three stand in front.</summary>
    public UI_EnemyWidget[] Enemies { get; } = new UI_EnemyWidget[6];

    public static EnemyLineup Build()
    {
        var (lineup, node) = (new EnemyLineup(), new Node("enemies"));
        for (var slot = 5; slot >= 0; slot--)
        {
            var isBehind = slot >= 3;
            lineup.Enemies[slot] = UI_EnemyWidget.Build(isBehind ? 2.3f : 2.5f).WithBadgeInFront();
            node.Add(lineup.Enemies[slot].At((slot % 3 - 1) * 200 + (isBehind ? 30 : -30), isBehind ? 245 : 60));
        }
        return node.Add(lineup);
    }

    public void Show(BattleTeam team)
    {
        for (var slot = 0; slot < Enemies.Length; slot++)
            Enemies[slot].ShowEnemy(team.Team.GetValueOrDefault(slot));
    }
}
