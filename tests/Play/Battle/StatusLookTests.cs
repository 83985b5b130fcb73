using Battles;
using Engine;
using Game;
using Game.Battle;
using Rules.Battle;
using static Rules.Enums;

namespace PlayTests.Battle;

/// <summary>What a fighter suffers can be seen.</summary>
public sealed class StatusLookTests : IDisposable
{
    readonly HeadlessHost host = new();

    public StatusLookTests() => BattleStage.Prepare();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Every_effect_shows_on_the_fighter_or_in_an_icon() =>
        Assert.Empty(
            from effect in Enum.GetValues<ControlType>()
            where effect != ControlType.None && StatusLook.Find(effect) is null && !Pictures.Exists("Interface", $"status_{effect}")
            select effect
        );

    /// <summary>Effects in the order in which they come, "-" takes one away; then the picture that the fighter shows.</summary>
    [Theory]
    [InlineData("", "Joe_idle")]
    [InlineData("Freeze", "Joe_freeze")]
    [InlineData("Freeze Burn", "Joe_idle")]
    [InlineData("Petrify Freeze", "Joe_freeze")]
    [InlineData("Petrify Freeze -Freeze", "Joe_petrify")]
    [InlineData("Petrify Stun", "Joe_petrify")]
    [InlineData("Stun", "Joe_stun")]
    [InlineData("Polymorth", "polyfrog_idle")]
    [InlineData("Freeze Polymorth", "polyfrog_freeze")]
    [InlineData("Polymorth -Polymorth", "Joe_idle")]
    [InlineData("BezerkMode ScorpionTail -BezerkMode", "ScorpionTail_idle")]
    [InlineData("SuperCharm", "Joe_idle")]
    public void The_body_tells_what_has_happened(string effects, string picture)
    {
        var joe = Joe();
        foreach (var word in effects.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var tag = new StatusTag(
                StatusTag.Of(Enum.Parse<ControlType>(word.TrimStart('-'))),
                1,
                0,
                3,
                word[0] == '-' ? TagFlags.Removal : TagFlags.None
            );
            joe.BattleStats.Statuses.Apply(tag, isAlive: true, isAttacking: false);
            host.Run(0.3f);
        }
        Assert.StartsWith(picture, joe.HeroSprite.Name);
    }

    [Fact]
    public void A_bubble_is_seen_only_while_it_holds_a_last_breath()
    {
        var joe = Joe();
        bool IsBubbleSeen() => joe.Node.FindAll<Sprite>().Any(sprite => sprite.Name.StartsWith("worn_bubble_"));
        joe.BattleStats.Statuses.Apply(
            new StatusTag(StatusTag.Of(ControlType.MarkBubble), 1, 0, 3, TagFlags.None),
            isAlive: true,
            isAttacking: false
        );
        host.Run(0.3f);
        Assert.False(IsBubbleSeen());
        joe.BattleStats.Statuses.CheckForBubbleMark(1, struck: true);
        host.Run(0.3f);
        Assert.True(IsBubbleSeen());
        joe.BattleStats.Statuses.CheckForBubbleMark(0, struck: true);
        host.Run(0.3f);
        Assert.False(IsBubbleSeen());
    }

    /// <summary>A six is an effect of its own.</summary>
    [Theory]
    [InlineData(ControlType.DiceRoll, 3)]
    [InlineData(ControlType.DiceRoll6, 6)]
    public void The_die_shows_what_was_rolled(ControlType effect, int face)
    {
        var joe = Joe();
        joe.BattleStats.Statuses.Apply(
            new StatusTag(StatusTag.Of(effect), 0, face - 1, 0, TagFlags.None),
            isAlive: true,
            isAttacking: false
        );
        host.Run(0.3f);
        Assert.Contains(joe.Node.FindAll<Sprite>(), sprite => sprite.Name == $"battle_diceroll_{face}");
    }

    [Fact]
    public void A_new_shield_replaces_the_look_of_the_old_one()
    {
        var joe = Joe();
        foreach (var effect in new[] { ControlType.Shield, ControlType.StoneShield, ControlType.Shield })
            joe.BattleStats.Statuses.Apply(
                new StatusTag(StatusTag.Of(effect), 1, 500, 3, TagFlags.None),
                isAlive: true,
                isAttacking: false
            );
        host.Run(0.3f);
        var shields = joe
            .Node.FindAll<Sprite>()
            .Where(static sprite => sprite.Name.Contains("shield_"))
            .Select(static sprite => sprite.Name);
        Assert.StartsWith("jasper_shield_", Assert.Single(shields));
    }

    [Fact]
    public void Icons_and_the_shield_bar_come_and_go_with_their_effects()
    {
        var joe = Joe();
        var statuses = joe.BattleStats.Statuses;
        var icons = joe.Node.FindAll<StatusIcons>().Single();
        var bar = joe.Node.Find("shield bar")!;
        foreach (var code in new[] { StatusTag.Of(ControlType.Poison), StatusTag.Of(ControlType.Shield) })
            statuses.Apply(new StatusTag(code, 1, 500, 1, TagFlags.None), isAlive: true, isAttacking: false);
        for (var twice = 0; twice < 2; twice++)
            statuses.Apply(new StatusTag(StatusTag.Of(BattleStatType.Attack), 1, 5, 3, TagFlags.Friendly), true, false);
        Assert.Contains("status_Poison", icons.Shown);
        var whileShielded = bar.Active;
        statuses.RoundEnded();
        Assert.Equal((true, false, "battle_tag_buff_1"), (whileShielded, bar.Active, string.Join(' ', icons.Shown)));
    }

    /// <summary>The fighter stands in a battle in which nobody moves any more, and bears nothing.</summary>
    Hero Joe()
    {
        BattleStage.Open();
        BattleStage.Answer(SkillStage.Fight(new RandomBattles(), HeroName.Nyx));
        Assert.True(host.RunUntil(() => BattleManager.Instance!.CurrentAttack is not null));
        BattleManager.Instance!.CancelAttacks();
        host.Run(4);
        var joe = BattleManager.BattleData!.AllHeroes.Find(hero => hero.GetHeroName() == HeroName.Joe)!;
        joe.BattleStats.Statuses.Clear();
        joe.AnimIdle(0, false);
        return joe;
    }
}
