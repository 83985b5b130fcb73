using Game.Training;

namespace Game.Teams;

// From the deck into battle: what the team must be, what the game offers when it is not, and to whom it is handed.
public sealed partial class UI_TeamPopup
{
    const int FullTeam = TeamSnap.deckmax;

    static IEnumerable<HeroData> Able => GetAllHeroes().Where(static hero => !Plan.IsFallen(hero));

    /// <summary>The key of the text that says what is wrong with the team; nothing when it may fight.</summary>
    string? FindFault()
    {
        var heroes = teamSnap.Heroes.ToList();
        if (heroes.Count == 0)
            return "feedback_incomplete_team";
        if (Plan.FindFault(heroes) is { } own)
            return own;
        if (!Plan.Rules.IsEditable)
            return null;
        var kinds = Able.DistinctBy(static hero => hero.HeroIndex).Count();
        if (kinds < FullTeam && heroes.Count != kinds)
            return "feedback_add_heroes";
        if (heroes.Count < Math.Min(kinds, FullTeam))
            return "feedback_incomplete_team";
        return heroes.DistinctBy(static hero => hero.HeroIndex).Count() == heroes.Count ? null : "feedback_team_unique";
    }

    /// <summary>Tells the player what is wrong, shows where, and offers to mend it.</summary>
    public bool ContainsIrregularities(bool ShowFeedback)
    {
        if (FindFault() is not { } fault)
            return false;
        for (var slot = 0; slot < FullTeam; slot++)
            if (!teamSnap.Team.ContainsKey(slot))
                teamSnap.PunchSlot(slot);
        if (!ShowFeedback)
            return true;
        foreach (
            var twins in teamSnap
                .Widgets.Where(static card => card.Node.Active)
                .GroupBy(static card => card.data!.HeroIndex)
                .Where(static kind => kind.Count() > 1)
        )
        foreach (var card in twins)
            card.HighlightMe(0.2f);
        if (Plan.Rules.IsAutoCompletable)
            Plan.CheckForAutoPopup(fault, this); // its title says what is wrong
        else
            Core.ShowFeedbackBad(LanguageManager.Get(fault));
        return true;
    }

    /// <summary>Removes fighters that are in the team twice, and fills free places with the best who may come.</summary>
    public void FillUp() => FillUp(Able.Where(MayCome));

    void FillUp(IEnumerable<HeroData> candidates)
    {
        teamSnap.RefreshTeam(Plan.FillUp(teamSnap.Shown, candidates), animate: true);
        RefreshChanges(true);
    }

    internal void OnAuto()
    {
        if (Plan.TakeAutoKey(this))
            return;
        SoundManager.Click(true);
        if (FindFault() is not null)
            FillUp();
        else if (DismissWeaker() is { Count: > 0 } stronger)
            FillUp(stronger);
        else
            Core.ShowFeedback(LanguageManager.Get("team_strongest"));
    }

    /// <summary>Takes those out of a whole team for whom somebody stronger waits, and tells who that is. Equals stay.</summary>
    List<HeroData> DismissWeaker()
    {
        var team = new BattleTeam(teamSnap.Shown);
        var best = BattleTeam.StrongestFirst(teamSnap.Heroes.Concat(Able.Where(MayCome)), Plan.Lift).Take(FullTeam).ToList();
        var weaker = teamSnap.Heroes.Except(best).OrderBy(static hero => hero.GetPower(Plan.Lift)).ToList();
        List<HeroData> stronger = [];
        foreach (var hero in best.Except(teamSnap.Heroes))
        {
            // Nobody may come twice, so a better copy comes for the one who is there.
            var member = weaker.Find(member => member.HeroIndex == hero.HeroIndex) ?? weaker.Find(member => IsWorthIt(hero, member));
            if (member is null || !IsWorthIt(hero, member))
                continue;
            team.Team.Remove(team.Team.First(place => place.Value == member).Key);
            weaker.Remove(member);
            stronger.Add(hero);
        }
        if (stronger.Count > 0)
            teamSnap.RefreshTeam(team, animate: false);
        return stronger;

        // Modes without the lift use the same loadout: there, who has no levels would cost far more than a trifle gains here.
        static bool IsWorthIt(HeroData hero, HeroData member) =>
            Plan.Lift is not { } lift
            || !Plan.Rules.HasLoadouts
            || IsFactionTeam
            || hero.GetPower(null) >= member.GetPower(null)
            || hero.GetPower(lift) > member.GetPower(lift) * TeamTips.ClearlyStronger;
    }

    internal void ConfirmPressed()
    {
        if (buttonPressed)
            return;
        if (ContainsIrregularities(ShowFeedback: true))
        {
            SoundManager.Deny();
            return;
        }
        SoundManager.Click(true);
        GoToBattle();
    }

    public void GoToBattle() => WhenReady(() => Plan.AskBeforeFight(() => HandOver(Plan), ReturnToPopup));

    /// <summary>The player has said no to the mode's question.</summary>
    void ReturnToPopup()
    {
        buttonPressed = false;
        Core.PunchMeSoft(fightButton);
    }

    /// <summary>Tries the team on straw figures. Afterwards the player comes back here.</summary>
    public void OnTrainingClicked()
    {
        if (!ContainsIrregularities(ShowFeedback: false))
        {
            WhenReady(() => HandOver(new TrainingFight { Imitated = Plan }));
            return;
        }
        SoundManager.Deny();
        Core.ShowFeedbackBad(LanguageManager.Get("training_no_bueno_team"));
    }

    /// <summary>Takes the way out once, as soon as the backend knows every fighter of the team.</summary>
    void WhenReady(Action leave)
    {
        if (buttonPressed)
            return;
        buttonPressed = true;
        if (PlayFabController.IsAnyQueued() && HasNewcomers)
            StartRoutine(WaitForNewcomers(leave));
        else
            leave();
    }

    /// <summary>The backend has not yet given them their items, so it would not let them fight.</summary>
    bool HasNewcomers => Plan.Rules.IsSaved && teamSnap.Heroes.Any(static hero => string.IsNullOrEmpty(hero.InstanceID));

    IEnumerator WaitForNewcomers(Action leave)
    {
        BufferManager.Instance?.WaitForClearServer(0);
        Core.ShowFeedback(LanguageManager.Get("loading"));
        while (HasNewcomers && PlayFabController.IsAnyQueued())
            yield return MivvoHelper.MivvoWaitNull;
        if (HasNewcomers)
            buttonPressed = false;
        else
            leave();
    }

    void HandOver(FightPlan taker)
    {
        var team = new BattleTeam(teamSnap.Shown) { TeamKey = GetCurrentTeamKey() };
        // The screen may have changed the team itself: a fighter is gone, or a small roster was added.
        if (Plan.Rules.IsSaved && team.DiffersFrom(UserData.TeamData.GetTeam(team.TeamKey)))
            UserData.TeamData.SaveTeam(team, team.TeamKey, autosave: false);
        taker.Start(team);
        QuitPopupInstantly();
    }

    // ---------- the team that is shown first ----------

    /// <summary>The saved one without those who are gone. With six fighters or fewer, all of them join.</summary>
    static BattleTeam StartingTeam()
    {
        var key = GetCurrentTeamKey();
        if (!IsFactionTeam && Plan.Rules.IsSaved)
            UserData.TeamData.CheckForFirstEverTeam();
        var team = new BattleTeam(Plan.StartingTeam ?? UserData.TeamData.GetTeam(key) ?? new BattleTeam()) { TeamKey = key };
        var pool = Able.ToList();
        foreach (var (slot, hero) in team.Team.ToArray())
            if (hero is null || !pool.Contains(hero) || !MayCome(hero))
                team.Team.Remove(slot);
        return pool.Count <= FullTeam && Plan.Rules.TakesSmallCompany ? team.FilledUp(pool.Where(MayCome), Plan.Lift) : team;
    }
}
