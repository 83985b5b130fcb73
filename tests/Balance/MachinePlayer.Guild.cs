using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>From this day on it stops waiting for luck and buys the fighters whom it has never had.</summary>
    const int CollectsFromDay = 180;

    /// <summary>Joins an open guild, spins all it can in the dojo, buys mastery scrolls, and saves its shekels for the rare Elite it has most of.</summary>
    void VisitDojo()
    {
        if (!IsOpen(Unlock.Guild))
            return;
        if (Look(Guilds.Of) is null)
            Send(new JoinGuildCall(Look(player => player.World.Guilds.First(guild => guild is { IsPrivate: false, XpRequirement: 0 }).Id)));
        while (Send(new DojoSpinCall([1]))) { }
        if (!IsFirstVisitToday())
            return;
        Send(new DojoCycleCall());
        Send(new DojoMarketCall([2, 3]));
        Send(
            new DojoHeroCall(
                Look(player =>
                {
                    if (Days >= CollectsFromDay && Missing(player) is { } missing)
                        return missing._index;
                    var rare = player
                        .Content.Heroes.Where(hero => hero._rarity == RarityType.RareElite)
                        .Select(hero => hero._index)
                        .ToList();
                    return rare[BestPick(player, rare)];
                })
            )
        );

        HeroDataRaw? Missing(Player player) =>
            DojoRules.HeroesOnSale(player.Content.Heroes).LastOrDefault(hero => !Diary.Owned.Contains(hero._name));
    }
}
