using Game.HardBoost;
using Game.Heroes;

namespace Game.Teams;

// The fighters who may come, and how they enter and leave the team.
public sealed partial class UI_TeamPopup
{
    /// <summary>Below this many fighters nobody can be left out.</summary>
    const int ENOUGH = 7;

    /// <summary>How far the cards move up, into the middle of the sheet.</summary>
    const float WithoutFilters = 45;

    /// <summary>A faction or a class; None of either is everybody.</summary>
    object currentFilter = ColorType.None;
    List<HeroData> allHeroes = [];

    public object CurrentFilter => currentFilter;

    /// <summary>A header that filters the list shows its banner in the place of the faction keys.</summary>
    public void ToggleFilters(bool on, Node banner)
    {
        if (banner.Parent != filterNode.Parent)
            filterNode.Parent!.Add(banner.At(filterNode.X, filterNode.Y));
        (filterNode.Active, banner.Active) = (on, !on);
        shelf.Y = 0;
    }

    /// <summary>All who may fight in this mode.</summary>
    public static IReadOnlyList<HeroData> GetAllHeroes() => Plan.Pool;

    static bool MayCome(HeroData hero) => !IsFactionTeam || hero.IsFactionGucci(GetTeamFactionName());

    /// <summary>Whether it passes the filter of the list.</summary>
    public bool IsHeroIncluded(HeroData? hero) =>
        hero is not null
        && currentFilter switch
        {
            HeroClass wanted and not HeroClass.None => hero.Class == wanted,
            ColorType faction and not ColorType.None => Plan.Rules.PurpleTakesWhite
                ? hero.IsFactionGucci(faction)
                : hero.Faction == faction,
            _ => true,
        };

    /// <summary>The strongest first.</summary>
    void UpdateTeam()
    {
        var lift = Plan.Lift; // it looks at all fighters
        // A fighter may stand in other saved teams too: only this one counts.
        allHeroes =
        [
            .. GetAllHeroes()
                .Where(hero => !teamSnap.Team.ContainsValue(hero) && MayCome(hero) && IsHeroIncluded(hero))
                .OrderByDescending(hero => hero.GetAutoLevel(lift))
                .ThenByDescending(static hero => hero.Progress.RankIndex)
                .OrderBy(Plan.IsFallen),
        ];
        rows.Show(
            allHeroes,
            static (card, hero) =>
            {
                card.SetupHeroWidget(hero, -1);
                Plan.Dress(card, hero);
            }
        );
        // Under a filter an empty list says only that nobody passes it.
        var isNobodyLeft = allHeroes.Count == 0 && currentFilter is ColorType.None;
        Core.SetActive(emptyLabel, isNobodyLeft);
        foreach (var (i, slot) in listSlots.Index())
            slot.Active = !isNobodyLeft && i >= allHeroes.Count;
    }

    /// <summary>A faction's own team needs no filter, unless the player may still choose the faction.</summary>
    void SetupFilters()
    {
        filterNode.Active = !IsFactionTeam || Plan.Rules.Factions is not null;
        shelf.Y = filterNode.Active ? 0 : WithoutFilters;
        var choices = Plan.Rules.Factions?.ToList() ?? Plan.Rules.Filters?.Prepend(ColorType.None).ToList();
        if (choices is null)
            return;
        foreach (var (faction, key) in filterButtons)
        {
            var place = choices.IndexOf(faction);
            key.Node.Active = place >= 0;
            key.Node.X = (place - (choices.Count - 1) / 2f) * 94;
        }
        PaintFilters(GetTeamFactionName());
    }

    void PaintFilters(object chosen)
    {
        foreach (var (faction, key) in filterButtons)
            key.Style = chosen.Equals(faction) ? Style.Amber : Style.Night;
    }

    /// <summary>Another faction shall fight: its own team stands ready.</summary>
    void SetHardModeFaction(ColorType faction)
    {
        if (faction == Plan.Faction)
            return;
        Plan.Faction = faction;
        PaintFilters(faction);
        teamPickerFaction.RefreshVisuals();
        UpdateTeamChange();
    }

    /// <param name="filter">A <see cref="ColorType"/> or a <see cref="HeroClass"/>. The active one once more is everybody.</param>
    public void FilterClicked(object filter)
    {
        SoundManager.Tick();
        if (Plan.Rules.Factions is not null && filter is ColorType choice)
        {
            SetHardModeFaction(choice);
            return;
        }
        currentFilter = filter.Equals(currentFilter) ? ColorType.None : filter;
        PaintFilters(currentFilter is ColorType ? currentFilter : ColorType.None);
        ResetScrolling(rows.Node.Parent);
        UpdateTeam();
        Core.SlideMeX(rows.Node, 60, 0.3f);
    }

    [TappedCard(ScreenState.Team)]
    static void OnCardTapped(HeroWidget card) => Instance?.HeroClicked(card);

    /// <summary>A card of the list joins the team; a card on the deck leaves it.</summary>
    public void HeroClicked(HeroWidget card)
    {
        if (!teamSnap.IsEditable || card.data is not { } hero)
            return;
        if (Array.IndexOf(teamSnap.Widgets, card) is >= 0 and var place)
        {
            if (GetAllHeroes().Count < ENOUGH)
            {
                Core.ShowFeedback(LanguageManager.Get("team_drag"));
                return;
            }
            SoundManager.Click(false);
            teamSnap.Put(place, null);
            teamSnap.FlashSlot(place);
        }
        else if (Plan.IsFallen(hero))
        {
            Core.Refuse(LanguageManager.Get("team_fallen"));
            return;
        }
        else if (teamSnap.FreeSlot is { } slot)
        {
            SoundManager.Click(true);
            var from = card.Node.StagePosition;
            teamSnap.Put(slot, hero);
            teamSnap.FlyIn(slot, from, 0.2f);
        }
        else
        {
            SoundManager.Deny();
            Core.ShowFeedback(LanguageManager.Get("team_full") + " (6/6)");
            card.GlowMeClick(0.15f);
            foreach (var standing in teamSnap.Widgets)
                Core.PunchMeSoft(standing);
            return;
        }
        OnTeamChanged();
    }

    void ShowTeam(BattleTeam team)
    {
        teamSnap.RefreshTeam(team, animate: false);
        RefreshChanges(false);
    }

    /// <summary>The player has picked another team.</summary>
    internal void UpdateTeamChange()
    {
        ResetScrolling(rows.Node.Parent);
        teamSnap.RefreshTeam(StartingTeam(), animate: true);
        RefreshChanges(false);
        Core.SlideMeX(rows.Node, 60, 0.3f);
    }

    void OnTeamChanged() => RefreshChanges(true);

    /// <param name="saveChange">The player has changed the team: it is kept, and travels with the next request.</param>
    public void RefreshChanges(bool saveChange)
    {
        UpdateTeam();
        teamSnap.UpdateTeamPower();
        if (company.Node.Active)
            company.Show([.. Enumerable.Range(0, TeamSnap.deckmax).Select(slot => teamSnap.Team.GetValueOrDefault(slot))]);
        var isFaulty = ContainsIrregularities(ShowFeedback: false);
        fightButton.Usable(!isFaulty);
        fightButton.Say(Plan.FightButtonText);
        Plan.OnTeamShown([.. teamSnap.Heroes]);
        if (saveChange && !isFaulty && Plan.Rules.IsSaved)
            UserData.TeamData.SaveTeam(teamSnap.Shown, GetCurrentTeamKey(), autosave: false);
    }

    /// <summary>The neighbour for the arrows of the fighter's details: in the team, or among the others.</summary>
    public HeroData? GetNextHero(HeroData centre, bool right)
    {
        var heroes = teamSnap.Heroes.ToList();
        if (!heroes.Contains(centre))
            heroes = allHeroes;
        if (UI_HardBoostScreen.Instance is not null)
            heroes = heroes.FindAll(static hero => hero.Progress.IsGrandMaster);
        return heroes.ElementAtOrDefault(heroes.IndexOf(centre) + (right ? 1 : -1));
    }
}
