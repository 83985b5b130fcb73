using Battles;
using Engine;
using Game;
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
    public void Every_effect_shows_on_the_fighter_or_in_an_icon() => Assert.Empty(
        from effect in Enum.GetValues<ControlType>()
        where effect != ControlType.None && StatusLook.Find(effect) is null && !Pictures.Exists("Interface", $"status_{effect}")
        select effect);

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
        BattleStage.Open();
        BattleStage.Answer(SkillStage.Fight(new RandomBattles(), HeroName.Nyx));
        Assert.True(host.RunUntil(() => BattleManager.Instance!.CurrentAttack is not null));
        BattleManager.Instance!.CancelAttacks();
        var joe = BattleManager.BattleData!.AllHeroes.Find(hero => hero.GetHeroName() == HeroName.Joe)!;
        host.Run(4);
        joe.BattleStats.Statuses.Clear();
        joe.AnimIdle(0, false);

        foreach (var word in effects.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var tag = new StatusTag(StatusTag.Of(Enum.Parse<ControlType>(word.TrimStart('-'))), 1, 0, 3, word[0] == '-' ? StatusFlags.Removal : StatusFlags.None);
            joe.BattleStats.Statuses.Apply(tag, isAlive: true, isAttacking: false);
            host.Run(0.3f);
        }
        Assert.StartsWith(picture, joe.HeroSprite.Name);
    }
}
