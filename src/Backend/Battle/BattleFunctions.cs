using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend.Battle;

static class BattleFunctions
{
    /// <summary>Fights the player's battle and answers with its record. Nothing is paid here: a win is remembered and collected later.</summary>
    [ServerFunction]
    static Claims BATTLE(Player player, BattleCall request)
    {
        if (request.TeamsData != null)
            SavedTeams.Save(player, request.TeamsData);
        if (request.SaveArenaTeam)
            SavedTeams.SaveArenaDefense(player);

        var mode = (BattleMode)request.Index;
        if (mode >= BattleMode.DEBUG)
            return TestBattles.Run(player, mode, request);
        var field = mode switch
        {
            BattleMode.Campaign => Campaign(player),
            BattleMode.Sewer => Sewer(
                player,
                request.Value is >= 0 and < (int)ColorType.None and var colour ? (ColorType)colour : ColorType.None
            ),
            BattleMode.Training => Practice(player, isSingle: request.Value == 1),
            _ => throw new Refusal($"There are no battles of the kind {mode} yet."),
        };
        var key = request.TeamKey ?? SavedTeams.KeyOf(player, mode);
        var team = Team(player, key);
        if (
            mode == BattleMode.Sewer
            && !team.All(member => SewerRules.MayEnter((ColorType)field.Place, player.Content.Hero(member.Hero.Name)._type))
        )
            throw new Refusal("Only fighters of this sewer's faction may enter.");
        var lifted = mode == BattleMode.Sewer ? HeroLevels.GetLiftedLevel(player.Heroes.Select(hero => hero.Level)) : (int?)null;

        var setup = new BattleSetup
        {
            Mode = mode,
            Seed = (ulong)player.Random.NextInt64(),
            Combatants = [.. team.Select(member => Enter(player, member.Hero, key, member.Slot, lifted, field)), .. field.Enemies],
        };
        var outcome = new BattleSimulator(player.Content.Battles).Run(setup);
        if (outcome.IsVictorious && mode != BattleMode.Training)
            WonBattles.Remember(player, mode, field.Level, field.Place);
        player.Claims["BattleResults"] = MivvoZip.Compress(outcome.Log.Span);
        return player.Claims;
    }

    /// <param name="Level">The level that a win is remembered for.</param>
    /// <param name="Place">Tells apart several ladders of one mode.</param>
    /// <param name="Bonus">Heroes of this class and of this faction are stronger here.</param>
    sealed record Field(IEnumerable<Combatant> Enemies, int Level, int Place = 0, (HeroClass Class, ColorType Faction)? Bonus = null);

    static Field Campaign(Player player)
    {
        var level = player.Statistics[StatisticsType.Progress_Campaign];
        return new Field(
            player.Content.Muster.Enemies(player.Content.Tables.Levels.Find(level) ?? throw new Refusal("The campaign is won.")),
            level
        );
    }

    static Field Sewer(Player player, ColorType sewer)
    {
        Unlocks.Require(player, Unlock.Sewer);
        if (!SewerRules.Exists(sewer))
            throw new Refusal("There is no such sewer.");
        var level = player.Statistics[SewerRules.GetStatType(sewer)];
        if (sewer != ColorType.None)
            CheckFactionSewer(player, sewer, level);
        var row = SewerRules.GetRow(player.Tuning, sewer, level);
        return new Field(
            player.Content.Muster.Enemies(player.Content.Tables.Sewers.Find(row) ?? throw new Refusal("This sewer ends here.")),
            level,
            (int)sewer,
            SewerRules.GetBonus(row)
        );
    }

    /// <summary>Straw figures that never strike and that no team can fell in time.</summary>
    static Field Practice(Player player, bool isSingle)
    {
        var strongest = player
            .Heroes.Select(hero => player.Content.Muster.Hero(hero.Name, hero.Standing, 0).Stats[(int)BattleStatType.Attack])
            .DefaultIfEmpty(1)
            .Max();
        int[] slots = isSingle ? [7] : [6, 7, 8, 9, 10, 11];
        return new Field(
            slots.Select(slot =>
            {
                var straw = player.Content.Muster.Hero(HeroName.Joe, new HeroStanding(1, 0), slot);
                straw.Stats[(int)BattleStatType.Hp] = (int)Math.Min(5000L * strongest, int.MaxValue / 2);
                return new Combatant
                {
                    Hero = straw.Hero,
                    Slot = slot,
                    Level = 1,
                    Stats = straw.Stats,
                    IsDummy = true,
                };
            }),
            0
        );
    }

    static void CheckFactionSewer(Player player, ColorType sewer, int level)
    {
        var isPurple = sewer == ColorType.Purple;
        if (!SewerRules.IsFactionSewerUnlocked(player.Tuning, player.Statistics[StatisticsType.Progress_Sewer], isPurple))
            throw new Refusal("This sewer is still closed.");
        if (player.Records.Object(UserDataType.DailyGrants).Int(SewerRules.GetDailyKey(sewer)) >= SewerRules.MAX_DAILY_ATTEMPTS)
            throw new Refusal("This sewer has been won often enough today.");
        if (!isPurple && SewerPoints(player) < SewerRules.GetRequiredUnlockPoints(player.Tuning, level))
            throw new Refusal("The other sewers have to be climbed first.");
    }

    static int SewerPoints(Player player) =>
        Enumerable.Range((int)ColorType.Red, 5).Sum(colour => player.Statistics[SewerRules.GetStatType((ColorType)colour)]);

    /// <summary>The heroes of the team with their slots. Whoever fights must be the player's, and nobody fights twice.</summary>
    static List<(Hero Hero, int Slot)> Team(Player player, string key)
    {
        var team = SavedTeams
            .Get(player, key)
            .Select((hero, slot) => (hero, slot))
            .Where(member => member.hero != null)
            .Select(member => (member.hero!, member.slot))
            .ToList();
        if (team.Count == 0)
            throw new Refusal("This team is empty.");
        if (team.DistinctBy(member => member.Item1.Name).Count() < team.Count)
            throw new Refusal("A fighter stands in this team twice.");
        return team;
    }

    static Combatant Enter(Player player, Hero hero, string team, int slot, int? lifted, Field field) =>
        player.Content.Muster.Hero(
            hero.Name,
            hero.Standing,
            slot,
            hero.Id,
            lifted,
            WornGear.Of(player, hero, team),
            Charms.LevelOf(player, hero.Name),
            field.Bonus
        );
}
