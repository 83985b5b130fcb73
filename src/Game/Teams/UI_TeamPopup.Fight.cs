using Game.Battle;

namespace Game.Teams;

// From the deck into battle: what the team must be, what the game offers when it is not, and to whom it is handed.
public sealed partial class UI_TeamPopup
{
    const int FullTeam = TeamSnap.deckmax;

    /// <summary>The key of the text that says what is wrong with the team; nothing when it may fight.</summary>
    string? FindFault()
    {
        var heroes = teamSnap.Heroes.ToList();
        if (heroes.Count == 0)
            return "feedback_incomplete_team";
        if (BattleMode == BattleMode.ClubSmashBoss)
            return null;
        if (Inventory.HeroCountUnique < FullTeam)
            return heroes.Count == Inventory.HeroCountUnique ? null : "feedback_add_heroes";
        if (heroes.Count < FullTeam)
            return "feedback_incomplete_team";
        return heroes.DistinctBy(static hero => hero.HeroIndex).Count() == FullTeam ? null : "feedback_team_unique";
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
        Core.ShowFeedbackBad(LanguageManager.Get(fault));
        foreach (
            var twins in teamSnap
                .Widgets.Where(static card => card.Node.Active)
                .GroupBy(static card => card.data!.HeroIndex)
                .Where(static kind => kind.Count() > 1)
        )
        foreach (var card in twins)
            card.HighlightMe(0.2f);
        if (Plan.IsFillable)
            OfferToFill(fault);
        return true;
    }

    void OfferToFill(string fault) =>
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Confirmation,
                Title = LanguageManager.Get(fault),
                Message = LanguageManager.Get(fault + "_msg"),
                NoCallBack = static () => { },
                YesCallBack = () =>
                {
                    FillUp();
                    if (!ContainsIrregularities(ShowFeedback: false))
                        GoToBattle(force: true);
                },
            }
        );

    /// <summary>Nobody twice, and the best of those who may come on the free places.</summary>
    void FillUp()
    {
        teamSnap.RefreshTeam(teamSnap.Shown.FilledUp(GetAllHeroes().Where(MayCome)), animate: true);
        RefreshChanges(true);
    }

    internal void OnAuto()
    {
        if (FindFault() is null)
        {
            SoundManager.Deny();
            return;
        }
        SoundManager.Click(true);
        FillUp();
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
        GoToBattle(force: false);
    }

    /// <param name="force">Nothing more is asked.</param>
    public void GoToBattle(bool force)
    {
        if (buttonPressed)
            return;
        buttonPressed = true;
        if (PlayFabController.IsAnyQueued() && HasNewcomers)
            StartRoutine(WaitForNewcomers());
        else
            HandOver();
    }

    /// <summary>The backend has not yet given them their items, so it would not let them fight.</summary>
    bool HasNewcomers => teamSnap.Heroes.Any(static hero => string.IsNullOrEmpty(hero.InstanceID));

    IEnumerator WaitForNewcomers()
    {
        BufferManager.Instance?.WaitForClearServer(0);
        Core.ShowFeedback(LanguageManager.Get("loading"));
        while (HasNewcomers && PlayFabController.IsAnyQueued())
            yield return MivvoHelper.MivvoWaitNull;
        if (HasNewcomers)
            buttonPressed = false;
        else
            HandOver();
    }

    void HandOver()
    {
        // The screen may have changed the team itself: somebody has left the company, or joined a small one.
        var key = GetCurrentTeamKey();
        UserData.TeamData.SaveTeam(
            teamSnap.Shown,
            key,
            autosave: teamSnap.Shown.DiffersFrom(UserData.TeamData.GetTeam(key)) ? false : null
        );
        if (IsDefensePick)
        {
            if (UserData.TeamData.HasChanges)
                UserData.TeamData.SaveDefenseTeam(key);
            Leave();
            return;
        }
        if (Plan.Confirmed is { } confirmed)
            confirmed();
        else
            GameManager.SendBattleRequest(BattleMode);
        QuitPopupInstantly();
    }

    // ---------- the team that is shown first ----------

    /// <summary>The saved one without those who are gone. A small company comes along as a whole.</summary>
    static BattleTeam StartingTeam()
    {
        var key = GetCurrentTeamKey();
        if (!IsFactionTeam)
            UserData.TeamData.CheckForFirstEverTeam();
        var team = new BattleTeam(UserData.TeamData.GetTeam(key) ?? new BattleTeam()) { TeamKey = key };
        var pool = GetAllHeroes();
        foreach (var (slot, hero) in team.Team.ToArray())
            if (hero is null || !pool.Contains(hero) || !MayCome(hero))
                team.Team.Remove(slot);
        return pool.Count <= FullTeam && BattleMode is not (BattleMode.Sewer or BattleMode.Arena)
            ? team.FilledUp(pool.Where(MayCome))
            : team;
    }
}
