namespace Backend;

static class QuestRecords
{
    extension(Player player)
    {
        public QuestProgress QuestProgress =>
            new(
                player.Tuning,
                player.Content.Tables.Levels,
                new Scores(player),
                player.Heroes.Select(hero => (player.Content.Hero(hero.Name)._type, hero.Standing)),
                tier => player.Heroes.Count(hero => HardBoostFunctions.Tiers(player, hero.Id).All(boost => boost >= tier)),
                track => TechTree.LevelOf(player, track),
                () => Stalls.All(player).Sum(static stall => Math.Max(stall.Stars - 1, 0)),
                () => Charms.Levels(player).DefaultIfEmpty().Max(),
                () => player.Wallet[Enums.Currency.VIP],
                player.HasEmail
            );
    }
}
