/*
 * Fills the emptied stage with a grid of 35 hero cards that differ in rank, level and card state,
 * so that one picture shows them together.
 */
using Engine;
using Game;
using Script;

namespace Look;

static class HeroCommands
{
    /// <summary>Fighters of all ranks, from Base to the last ascension, on their cards.</summary>
    [Command("cards")]
    static void Cards(string rest)
    {
        foreach (var node in Stage.Root.ChildrenNow())
            node.Destroy();
        Battles.BattleStage.Prepare();
        var cards = new Node("cards");
        var heroes = HeroDB.GetAllHeroDataRaw();
        for (var i = 0; i < 35; i++)
        {
            // Two ranks are gained every three cards: card 20 has rank 13, and from card 21 on it
            // stays at 14. Ascension starts to grow at card 26.
            var rank = Math.Min(i * 2 / 3, 14);
            var hero = new HeroData(heroes[i * 7 % heroes.Length], new HeroProgress(1 + i * 9)) { TeamIndex = -1 };
            (hero.Progress.RankIndex, hero.Progress.Ascension) = (rank, Math.Max(0, i - 25));
            var card = Kit.HeroCard().At((i % 5 - 2) * 142, 540 - i / 5 * 186);
            cards.Add(card.Node);
            card.SetupHeroWidget(hero, -1);
            card.ShowCheckmark(i == 3);
            card.GrayMeOut(i is 3 or 11);
            card.ShowNoti(i == 7);
            card.ToggleHighlight(i == 12);
        }
        Stage.Root.Add(new Node("gallery", Kit.Plate("white", 900, 1500).Tinted(Colour.Hex(0x2A1858)), cards));
    }
}
