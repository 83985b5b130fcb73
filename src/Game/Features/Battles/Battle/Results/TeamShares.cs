/*
 * Builds the block that shows how much each member of the player's team has contributed. It takes
 * the team from the finished battle, sums up the damage and finds the highest value, then lays out
 * one column per fighter with face, bar and percentage. The results screen puts it in the place of
 * the rewards when there is neither a reward nor advice to show.
 */
namespace Game.Battle;

/// <summary>Everybody of the player's team with their share of all the damage.</summary>
static class TeamShares
{
    public static Node Build()
    {
        var team = BattleManager
            .GetHeroesInTeam(BattleManager.Fight.IsDefending)
            .OrderBy(static hero => hero.BattleStats.BattleIndex)
            .ToList();
        var total = team.Sum(static hero => hero.BattleStats.StatDamage);
        // DefaultIfEmpty gives 0 for an empty team, where Max alone would throw.
        var best = team.Select(static hero => hero.BattleStats.StatDamage).DefaultIfEmpty().Max();
        var block = new Node(
            "shares",
            Kit.Loud(LanguageManager.Get("damage_dealt"), Token.Heading, 600).Soft().At(0, 132),
            Kit.Loud(IntX.GuccifyMe(total), Token.Title, 600).Golden().At(0, 92)
        );
        for (var i = 0; i < team.Count; i++)
        {
            // Text and bar have different measures: the text is the part of the total, the bar the
            // part of the best. With 300, 100 and 100 damage the shares are 60, 20 and 20 percent,
            // but the bars fill to 1, 0.33 and 0.33. Without damage both stay at 0, which also
            // avoids the division by zero.
            var share = total > 0 ? (float)team[i].BattleStats.StatDamage / total : 0;
            // Fighters who tie for the best value all get the amber bar.
            var bar = Kit.Bar(96, best > 0 && team[i].BattleStats.StatDamage == best ? Style.Amber : Style.Teal, 0, 22);
            bar.Run(best > 0 ? (float)team[i].BattleStats.StatDamage / best : 0, 0.6f).Delay(0.4f + 0.06f * i).Ease(Ease.OutCubic);
            // Columns stand 112 apart around the centre: four fighters are at -168, -56, 56 and
            // 168.
            block.Add(
                new Node(
                    "fighter",
                    FaceOf(team[i]),
                    bar.At(0, -78),
                    Kit.Loud(Core.ShowPercentage(share, 1), Token.Body, 108).At(0, -112)
                ).At((i - (team.Count - 1) / 2f) * 112, 4)
            );
        }
        return block;
    }

    static Node FaceOf(Hero hero)
    {
        return Kit.Icon(Kit.Atlas, "avatar_ground_" + hero.Faction.ToString().ToLowerInvariant(), 96)
            .Holding(Kit.Icon("Cards", "portrait_mini_" + hero.heroData?.Prefix, 96), Kit.Icon(Kit.Atlas, "avatar_frame_silver", 98))
            .Node;
    }
}
