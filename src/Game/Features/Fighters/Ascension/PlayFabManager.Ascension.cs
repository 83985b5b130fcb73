using Game.Ascension;

namespace Game;

public static partial class PlayFabManager
{
    public static void AscendHeroes(IEnumerable<Promotion> batch) =>
        Send(
            new AscendHeroesCall([
                .. batch.Select(static one => new Rules.Ascension(
                    one.Hero.InstanceID!,
                    [.. one.Fodder.Select(static used => used.InstanceID!)]
                )),
            ])
        );

    public static void UpgradeHeroLevelMax(HeroData hero, HeroData foodHero) =>
        Send(new RaiseLevelCapCall(hero.InstanceID!, foodHero.InstanceID!));

    public static void CollectFirstCandles() => Send(new FirstCandlesCall());
}
