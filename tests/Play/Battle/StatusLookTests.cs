using System.Numerics;
using System.Text.Json.Nodes;
using Backend.Battle;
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

    /// <summary>Some effects have their text under another key.</summary>
    [Fact]
    public void The_legend_explains_what_a_skill_can_leave_on_a_fighter_and_nothing_else()
    {
        var battles = new RandomBattles();
        var book = battles.Book.Skills;
        var skills = battles.Heroes.Select(hero => book.Of(hero._name, 280)).Concat(book.Owners.Select(owner => book.OfPerk(owner, 1)));
        var brought = skills
            .SelectMany(skill => Enum.GetValues<Trigger>().SelectMany(trigger => skill[trigger]))
            .Select(line => line.Effect);
        var borne = brought
            .Where(effect =>
                battles.Book.Effects.Of(effect, Moment.Applied).All(rule => rule.Does is Deed.Decoy or Deed.Transform or Deed.RollDie)
            )
            .Except([ControlType.None, ControlType.IceTomb]) // the ice is seen when nothing else is
            .Append(ControlType.DiceRoll6);
        var explained = Enum.GetValues<ControlType>().Where(effect => LanguageManager.HasKey($"status_{effect}"));
        ControlType[] elsewhere =
        [
            ControlType.Bleed,
            ControlType.Poison,
            ControlType.Burn,
            ControlType.Curse,
            ControlType.Frostbite,
            ControlType.Freeze,
            ControlType.Petrify,
            ControlType.Cloak,
            ControlType.Taunt,
        ];
        Assert.Equal(borne.Distinct().Order(), explained.Concat(elsewhere).Order());
    }

    /// <summary>With fighters whose effects come several at a time, share a picture, or end with somebody else.</summary>
    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void Signs_and_pictures_are_those_of_the_effects_from_the_first_blow_to_the_last(int number)
    {
        HeroName[] names =
        [
            HeroName.Nyx,
            HeroName.Teryx,
            HeroName.Rocco,
            HeroName.Fenrus,
            HeroName.Lucius,
            HeroName.Jasper,
            HeroName.Mazu,
            HeroName.Chancer,
        ];
        var battles = new RandomBattles();
        var setup = battles.Make(number, [.. battles.Heroes.Where(hero => names.Contains(hero._name))], level: 280);
        BattleStage.Open();
        BattleStage.Answer(new BattleSimulator(battles.Book).Run(setup));
        host.Run(0.1f);
        var sheets = Enum.GetValues<ControlType>().SelectMany(SheetsOf).ToHashSet();
        var expected = new StatusIcons();
        new Node("expected").With(expected);
        var last = new HashSet<string>();
        while (BattleManager.IsGucci)
        {
            var now = BattleManager
                .BattleData!.AllHeroes.Where(hero => hero.BattleStats.IsAlive && !hero.IsShowingDeath)
                .SelectMany(Faults);
            var faults = now.ToHashSet();
            Assert.Empty(faults.Intersect(last)); // one moment may lie between an effect and its look
            last = faults;
            host.Run(0.5f);
        }

        IEnumerable<string> Faults(Hero hero)
        {
            var statuses = hero.BattleStats.Statuses;
            var sprites = hero.Node.FindAll<Sprite>().ToList();
            expected.Refresh(statuses);
            var shown = hero.Node.FindAll<StatusIcons>(inactiveToo: true).Single().Shown;
            if (!shown.SequenceEqual(expected.Shown))
                yield return $"{hero.GetHeroName()} has the signs {string.Join(' ', shown)}, not {string.Join(' ', expected.Shown)}";
            var worn = sprites.Select(sprite => sprite.Node.Parent!.Name).Where(sheets.Contains).Distinct().Order();
            var borne = statuses.CCs.SelectMany(active => SheetsOf(active.Effect)).Distinct().Order();
            if (!worn.SequenceEqual(borne))
                yield return $"{hero.GetHeroName()} wears {string.Join(' ', worn)}, not {string.Join(' ', borne)}";
            var (crystals, orbs) = (statuses.Count(ControlType.HexShield), statuses.Count(ControlType.DinoOrb));
            if (crystals > 0 != sprites.Exists(sprite => sprite.Name.StartsWith("fx_HexShield_" + (crystals > 0 ? $"{crystals}_" : ""))))
                yield return $"{hero.GetHeroName()} does not show {crystals} hex shields";
            if (orbs != sprites.Count(sprite => sprite.Name.StartsWith("worn_dino_orb_")))
                yield return $"{hero.GetHeroName()} does not show {orbs} orbs";
        }

        static IEnumerable<string> SheetsOf(ControlType effect) => StatusLook.Find(effect)?.Worn.Select(static piece => piece.Sheet) ?? [];
    }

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
        Change(joe, effects);
        Assert.StartsWith(picture, joe.HeroSprite.Name);
    }

    /// <summary>A frog is smaller than Joe.</summary>
    [Fact]
    public void Whatever_hangs_on_a_fighter_follows_the_height_of_the_body()
    {
        var joe = Joe();
        Change(joe, "Stun Silence Shield HexShield DinoOrb");
        var onJoe = Places();
        Change(joe, "Polymorth");
        var onFrog = Places();
        Change(joe, "-Polymorth");
        Assert.Equal(onJoe, Places());
        Change(joe, "-Stun -Silence -Shield -HexShield -DinoOrb Polymorth Stun Silence Shield HexShield DinoOrb");
        Assert.Equal(onFrog, Places());
        Assert.All(onFrog.Zip(onJoe), static place => Assert.True(place.First.Y < place.Second.Y));

        List<Vector2> Places() =>
            [.. joe.Node.Find("status")!.Children.Where(static node => node.Active).Select(static node => node.Position)];
    }

    [Theory, InlineData("Polymorth", "polyfrog"), InlineData("Transcendence", "Joe_block")]
    public void An_animal_stays_one_when_a_blow_misses_it_and_who_floats_blocks(string effect, string picture)
    {
        var joe = Joe();
        Change(joe, effect);
        joe.GetHit(new TargetData(new JsonObject { ["a"] = joe.BattleStats.Battle_HP, ["f"] = (int)TargetFlags.Missed }));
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
        foreach (var effect in new[] { ControlType.Poison, ControlType.StoneShield, ControlType.Shield })
            statuses.Apply(new StatusTag(StatusTag.Of(effect), 1, 500, 1, TagFlags.None), isAlive: true, isAttacking: false);
        for (var twice = 0; twice < 2; twice++)
            statuses.Apply(new StatusTag(StatusTag.Of(BattleStatType.Attack), 1, 5, 3, TagFlags.Friendly), true, false);
        Assert.Contains("status_Poison", icons.Shown);
        var whileShielded = bar.Active;
        statuses.RoundEnded();
        Assert.Equal((true, false, "battle_tag_buff_1"), (whileShielded, bar.Active, string.Join(' ', icons.Shown)));
    }

    void Change(Hero hero, string effects)
    {
        foreach (var word in effects.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var tag = new StatusTag(
                StatusTag.Of(Enum.Parse<ControlType>(word.TrimStart('-'))),
                1,
                0,
                3,
                word[0] == '-' ? TagFlags.Removal : TagFlags.None
            );
            hero.BattleStats.Statuses.Apply(tag, isAlive: true, isAttacking: false);
            host.Run(0.3f);
        }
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
