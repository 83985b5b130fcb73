namespace Game;

public static partial class UserData
{
    // Which charms the player has been told about.
    public sealed partial class CharmsData
    {
        /// <summary>Missing until the first look, which only learns what was ready already.</summary>
        List<HeroData>? notifiedHeroes;
        List<HeroData> newlyNotifiableHeroes = [];

        /// <summary>Call it before and after pendants come: what became ready in between is news.</summary>
        public void CheckForNotifiableHeroes()
        {
            var ready = Inventory.GetCharmHeroes().Where(IsCharmReadyToUpgrade).ToList();
            notifiedHeroes ??= [.. ready];
            var news = ready.Except(notifiedHeroes).ToList();
            newlyNotifiableHeroes = [.. newlyNotifiableHeroes.Intersect(ready), .. news];
            notifiedHeroes.AddRange(news);
        }

        /// <summary>After a level-up: who is not ready any more can become news again.</summary>
        public void ResetNotifiableHeroes()
        {
            notifiedHeroes?.RemoveAll(hero => !IsCharmReadyToUpgrade(hero));
            newlyNotifiableHeroes.RemoveAll(hero => !IsCharmReadyToUpgrade(hero));
        }

        /// <summary>The player has seen the list.</summary>
        public void ClearNotifiableHeroes() => newlyNotifiableHeroes.Clear();

        public List<HeroData> GetNewlyNotifiableHeroes()
        {
            if (notifiedHeroes is null)
                CheckForNotifiableHeroes();
            return newlyNotifiableHeroes;
        }

        /// <summary>Its charm has become ready, and the player has not looked since.</summary>
        public bool IsHeroCharmNotifiable(HeroData hero) => newlyNotifiableHeroes.Contains(hero);

        public bool IsAnyCharmReadyForLevelUp => newlyNotifiableHeroes.Count > 0;
    }
}
