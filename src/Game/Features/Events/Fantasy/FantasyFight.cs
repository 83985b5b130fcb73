/*
 * Plugs the Fantasy event into the shared battle flow. FantasyFight supplies the team rules and
 * the legal fighters, takes the ticket in Pay, gives it back in Refused and records the cleared
 * chapters in OnAnswer. FantasyResults then turns the same round count into the result screen.
 * Both work on UserData.MyFantasyData, whose level moves on with the record, so the level from
 * before the battle is held in the fight and handed to the results.
 */
using System.Text.Json.Nodes;
using Game.Battle;
using Game.Teams;

namespace Game.Fantasy;

/// <summary>A run through the Storybook's chapters, with a team that meets the season's requirements.</summary>
public sealed class FantasyFight : FightMode
{
    const string BadTeam = "feedback_fantasy_bad_team",
        AutoTeam = "feedback_fantasy_auto_team";

    /// <summary>
    /// Null until Pay sets it or LevelBefore is first read; from then on it no longer follows the
    /// record.
    /// </summary>
    int? levelBefore;
    UI_TeamPopup_FantasyTeamHelper? helper;

    static UserData.FantasyData Book => UserData.MyFantasyData;

    /// <summary>Chapters cleared before this battle. It stays when the record moves on, so that a replay shows the same.</summary>
    public int LevelBefore => levelBefore ??= Book.Level;

    public override BattleMode Mode => BattleMode.Fantasy;
    public override string Title => FantasyLooks.Part(Book.Rules.TierOf(LevelBefore));
    /// <summary>
    /// Adds the tier to the first scene's value, so the Fantasy scenes must stay consecutive and in
    /// tier order in Popups.
    /// </summary>
    public override Popups Scene => Popups.BATTLE_FANTASY_0 + Book.Rules.TierOf(LevelBefore);
    public override Theme Look => FantasyLooks.Theme;
    public override (Colour Frame, Colour Number, Colour Rim)? SlotColours =>
        (new Colour(1, 0.86f, 0.86f), new Colour(0.95f, 0.9f, 0.8f), new Colour(0.4f, 0.24f, 0.2f));
    public override bool HasBoss => true;

    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = false,
            IsAutoCompletable = true,
            LiftsHeroes = true,
            TeamKey = nameof(BattleMode.Fantasy),
            PurpleTakesWhite = true,
            KeepsList = true,
        };

    // ---------- the team ----------

    public override IReadOnlyList<HeroData> Pool =>
        Book.Rolls.GetPossibleHeroesForTeam(Inventory.Heroes, RawOf, StrengthOf) is { Count: > 0 } fitting ? fitting : Inventory.Heroes;

    static HeroDataRaw RawOf(HeroData hero) => hero._raw;

    /// <summary>
    /// Each read takes the current lift once and keeps it in the returned function, so all fighters
    /// of one comparison are measured alike.
    /// </summary>
    Func<HeroData, long> StrengthOf
    {
        get
        {
            var lift = Lift;
            return hero => hero.GetPower(lift);
        }
    }

    /// <summary>
    /// Null means that the team is legal; otherwise the result is the language key that
    /// CheckForAutoPopup uses as its title.
    /// </summary>
    public override string? FindFault(IReadOnlyList<HeroData> team) => Book.Rolls.IsTeamInvalid(team.Select(RawOf)) ? BadTeam : null;

    /// <summary>Deletes a saved team that does not meet this season's requirements.</summary>
    public override void OnOpening()
    {
        // Leaves early when nothing is saved or the saved team is still legal. Empty places are
        // filtered out before the check.
        if (UserData.TeamData.GetTeam(Rules.TeamKey) is not { } saved || FindFault([.. saved.Team.Values.OfType<HeroData>()]) is null)
            return;
        // Removes the team both here and on the backend, so that the two copies agree.
        UserData.TeamData.RemoveTeam(Rules.TeamKey!);
        PlayFabManager.DeleteTeams([Rules.TeamKey!]);
    }

    /// <summary>
    /// Takes only the key from the shown team. The fighters are picked anew from the candidates and
    /// then sorted by their place in the formation.
    /// </summary>
    public override BattleTeam FillUp(BattleTeam shown, IEnumerable<HeroData> candidates) =>
        new(Book.Rolls.PickFantasyAutoTeam(candidates, RawOf, StrengthOf).OrderBy(static hero => TeamTips.PlaceOf(hero._raw)).ToArray())
        {
            TeamKey = shown.TeamKey,
        };

    /// <summary>
    /// Returns true because the key is handled here: the player is asked first, instead of the team
    /// being filled at once.
    /// </summary>
    public override bool TakeAutoKey(UI_TeamPopup screen)
    {
        SoundManager.Click(true);
        CheckForAutoPopup(AutoTeam, screen);
        return true;
    }

    /// <summary>Yes replaces the team and does not start the battle. Nothing is offered while the player's fighters allow no legal team.</summary>
    public override void CheckForAutoPopup(string fault, UI_TeamPopup screen)
    {
        // Tries the automatic pick on the whole inventory. If even that breaks the requirements,
        // an offer to fill the team could not be kept.
        if (FindFault(Book.Rolls.PickFantasyAutoTeam(Inventory.Heroes, RawOf, StrengthOf)) is not null)
        {
            Core.Refuse(LanguageManager.Get("fantasy_too_few_fighters"));
            return;
        }
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Confirmation,
                Title = LanguageManager.Get(fault),
                Message = $"{LanguageManager.Get(AutoTeam + "_msg")}\n\n({FantasyLooks.Requirements})",
                VendorName = "fantasy_vendor_clunker",
                NoCallBack = static () => { },
                YesCallBack = screen.FillUp,
            }
        );
    }

    /// <summary>
    /// Keeps the header, so that OnTeamShown can pass it each later team. Before it is built,
    /// OnTeamShown does nothing.
    /// </summary>
    public override Node BuildHeader(UI_TeamPopup screen) => (helper = UI_TeamPopup_FantasyTeamHelper.Build(screen)).Node;

    public override void OnTeamShown(IReadOnlyList<HeroData> team) => helper?.Init(team);

    // ---------- the battle ----------

    public override void Pay()
    {
        // Reads the level before the battle can raise it, and replaces a value that was cached
        // while the team was being chosen.
        levelBefore = Book.Level;
        Book.PayBattle(1);
    }

    /// <summary>Counted at once: the backend has done so too, whether or not the player sees the end.</summary>
    public override void OnAnswer(JsonObject answer) => Book.SaveBattleResult(BattleManager.BattleData?.FantasyRounds.Count ?? 0);

    /// <summary>
    /// Undoes the payment of Pay with the opposite count, then leaves for the Fantasy screen.
    /// </summary>
    public override ScreenState Refused()
    {
        Book.PayBattle(-1);
        return Back();
    }

    public override ModeResults MakeResults() => new FantasyResults(LevelBefore);

    public override ScreenState Back() => ScreenState.Fantasy;

    public override ScreenState Return(bool won) => Back();

    /// <summary>
    /// Starts with a new FantasyFight, because this one holds on to its old LevelBefore. Without a
    /// ticket it goes back to the event.
    /// </summary>
    public override ScreenState Retry() => Inventory.FantasyTickets > 0 ? new FantasyFight().ToTeam() : Back();

    public override void Quit() => SoundManager.Instance?.PlayMarketSong(0.4f);
}

/// <summary>What counts is how many chapters one team got through.</summary>
sealed class FantasyResults(int levelBefore) : ModeResults
{
    readonly UserData.FantasyData book = UserData.MyFantasyData;

    /// <summary>
    /// Read once when the results are made, so title, score and rewards all rest on the same count.
    /// No battle data counts as 0.
    /// </summary>
    int Beaten { get; } = BattleManager.BattleData?.FantasyRounds.Count ?? 0;

    /// <summary>The team always falls in the end. Whoever has cleared a chapter has won.</summary>
    protected override bool ReadOutcome(bool isVictorious) => Beaten > 0;

    public override string Title => LanguageManager.Get(FantasyLooks.Title);
    /// <summary>
    /// Names the last chapter cleared, or the one that stopped the team. From level 4, three
    /// cleared chapters show 7, while none shows 5.
    /// </summary>
    public override string Level => FantasyLooks.Chapter(levelBefore + Math.Max(1, Beaten));
    public override string? Score =>
        Beaten == 0 ? null : LanguageManager.Get(Beaten == 1 ? "fantasy_level_beat" : "fantasy_levels_beat", $"[FFCB52]{Beaten}[-]");
    public override string? Note => book.IsTierCollectionReady ? LanguageManager.Get("fantasy_stage_unlocked_title").In(Token.Gold) : null;
    public override bool PaysAlways => true;
    public override bool HasTips => false;
    public override bool KeepsMusic => true;

    /// <summary>
    /// The battle rewards come in either case. Final points lead the list only when a chapter was
    /// cleared, so no entry with amount 0 appears.
    /// </summary>
    public override IReadOnlyList<Reward> Rewards =>
        Beaten > 0
            ? [new(LocalPrize.FantasyFinalPoints, Beaten * book.Rules.FinalPointsPerLevel), .. book.Rules.GetBattleRewards()]
            : book.Rules.GetBattleRewards();

    /// <summary>The week's villain looks in from the corner.</summary>
    public override Node BuildExtra(UI_ResultsPopup screen)
    {
        var villain = Kit.Figure(book.Enemies[0].VendorSpriteName, 110, 126).Named("villain").At(304, -464);
        Core.SlideMeX(villain.Node, 160, 0.5f);
        return new Node("corner", villain);
    }

    /// <summary>
    /// Enemies without a known prefix fall back to the usual portrait, as do the player's own
    /// fighters.
    /// </summary>
    public override string PortraitOf(Hero hero) =>
        hero.BattleStats.IsEnemy && FantasyTeamHelper.GetHeroPrefix(hero.BattleStats.HeroName) is { } prefix
            ? "portrait_fantasy_" + prefix
            : base.PortraitOf(hero);

    public override string LevelOf(Hero hero) => hero.BattleStats.IsEnemy ? "" : base.LevelOf(hero);
}
