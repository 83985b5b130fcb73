using System.Text.Json.Nodes;
using Game.Battle;
using Game.Guild;
using Game.LiveEvents;
using Game.Profiles;
using Game.Teams;

namespace Game.ClubSmash;

/// <summary>What both fights of Club Smash share: one ticket, one roll, and the guild's screens that wait behind the battle.</summary>
public abstract class SmashEventFight(MivvoRolls rolls, Currency ticket) : FightMode
{
    /// <summary>The head of the queue, as the screen before the fight has shown it.</summary>
    public int Roll { get; init; }

    /// <summary>The fight has brought its extra reward.</summary>
    public bool IsDropping { get; protected set; }

    public override (Colour Frame, Colour Number, Colour Rim)? SlotColours =>
        (new Colour(1, 0.8f, 0.68f), new Colour(1, 0.8f, 0.62f), new Colour(0.37f, 0.21f, 0.19f));

    public override void Pay()
    {
        Inventory.ChargeCurrency(ticket, 1);
        MivvoRolls.GetRolls(rolls, 1);
    }

    public override ICall MakeCall(BattleCall usual) => usual with { Value = Roll, Id = FightersBySlot };

    static IEnumerable<PopupHelper> Behind =>
        PopupHelper
            .PopupNest!.ChildrenNow()
            .Select(static node => node.Get<PopupHelper>())
            .OfType<PopupHelper>()
            .Where(static screen => screen is UI_GuildPopup or UI_ClubSmashPopup or SmashFightScreen);

    public override void OnStageSet()
    {
        foreach (var screen in Behind)
            if (screen is SmashFightScreen)
                screen.QuitPopupInstantly(destroy: true);
            else
                screen.Node.Active = false;
    }

    public override ScreenState Back()
    {
        foreach (var screen in Behind)
            screen.Node.Active = true;
        return Behind.Any() ? ScreenState.Guild : ScreenState.MainLobby;
    }

    public override ScreenState Return(bool won) => Back();

    /// <summary>After a practice fight the roll is still the next one.</summary>
    public override ScreenState Retry() => Team is null ? ToTeam() : Back();

    public override void Quit()
    {
        foreach (var screen in Behind.Reverse())
            screen.QuitPopupInstantly(destroy: true);
    }
}

/// <summary>A raid on a rival guild, with a team of the rolled faction.</summary>
public sealed class SmashFight() : SmashEventFight(MivvoRolls.ClubSmashRolls, Currency.SmashTickets)
{
    public ClubSmashRollData Raid => ClubSmashRollData.Decode(Roll);

    /// <summary>Known once the backend has answered, like the shields that their location had and the points that the raid brought.</summary>
    public FriendProfile? Defender { get; private set; }
    public int Shields { get; private set; } = SmashRules.STARTING_SHIELDS;
    public int Points { get; private set; }

    public override BattleMode Mode => BattleMode.ClubSmash;

    public override ICall MakeCall(BattleCall usual) => (BattleCall)base.MakeCall(usual) with { Name = UserProfile.DisplayName };

    public override Popups Scene => SmashLooks.Scene(Raid.LocationRoll);
    public override Theme Look => SmashLooks.City;
    public override ColorType Faction => Raid.MyFactionRoll;
    public override string Title => Defender is null ? SmashLooks.Name(Raid.LocationRoll) : Label.Escape(Defender.ShownName);
    public override IReadOnlyList<HeroData> Pool => [.. Inventory.Heroes.Where(hero => hero.IsFactionGucci(Faction))];

    protected override TeamRules MakeRules() => TeamRules.Usual with { IsAutoCompletable = false, LiftsHeroes = true };

    /// <summary>The faction changes with every raid, so a team that was never saved starts with the best who may come.</summary>
    public override BattleTeam? StartingTeam =>
        UserData.TeamData.GetTeamFormationFactionKey(Mode, Faction) is { } key && UserData.TeamData.GetTeam(key) is null
            ? FillUp(new() { TeamKey = key }, Pool)
            : null;

    public override Node? BuildHeader(UI_TeamPopup screen) => Smash.Data is null ? null : UI_TeamPopup_SmashHelper.OfRaid(Raid);

    /// <summary>The versus screen shows while the backend fights.</summary>
    protected override void OnBattleTeamConfirmed()
    {
        if (GameManager.AskForBattle(this))
            Screens.Open<UI_ClubSmashBattleTransition>(screen => screen.Fight = this);
    }

    public override IEnumerable<string> OwnAnswerKeys => [SmashKeys.Opponent, SmashKeys.Shields, SmashKeys.Points, SmashKeys.Drop];

    public override void OnAnswer(JsonObject answer)
    {
        Defender = answer[SmashKeys.Opponent] is JsonObject who ? new(who) : null;
        (Shields, Points) = (answer[SmashKeys.Shields].IntOrZero(), answer[SmashKeys.Points].IntOrZero());
        IsDropping = answer.ContainsKey(SmashKeys.Drop);
    }

    public override ModeResults MakeResults() => new SmashRaidResults(this);
}

/// <summary>An attack on the daily boss, with the best copy of each fighter that the event asks for.</summary>
public sealed class SmashBossFight() : SmashEventFight(MivvoRolls.SmashBossRolls, Currency.SmashBossTickets)
{
    public long Damage { get; private set; }
    public bool IsLucky => SmashRules.IsLucky(SmashRules.GetBossFaction(Roll));

    public override BattleMode Mode => BattleMode.ClubSmashBoss;
    public override Popups Scene => Popups.BATTLE_CLUBSMASH_HQ;
    public override Theme Look => SmashLooks.Boss;
    public override bool HasBoss => true;
    public override string GiantName => Title;
    public override bool ScoresGangDamage => true;
    public override ColorType? BossFaction => SmashRules.GetBossFaction(Roll);
    public override string Title => LanguageManager.Get(IsLucky ? "smash_lucky_boss" : "clubsmash_daily_boss");
    public override IReadOnlyList<HeroData> Pool => Inventory.GetClubSmashHeroes(TitleEventsData.ClubSmashHeroes);

    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = false,
            IsAutoCompletable = false,
            LiftsHeroes = true,
            TeamKey = UserData.TeamData.smashBossTeamKey,
            IsEditable = false,
        };

    public override void OnOpening() => UserData.TeamData.CheckForSmashBossHeroChanges();

    public override Node BuildHeader(UI_TeamPopup screen) =>
        new(
            "daily boss",
            UI_TeamPopup_SmashHelper.OfBoss(),
            Kit.HelpKey(static () => Screens.Open<UI_InfoScreen>(static s => s.SelectedFace = nameof(BattleMode.ClubSmashBoss)))
                .At(327, 152)
        );

    public override IEnumerable<string> OwnAnswerKeys => [SmashKeys.BossDamage, SmashKeys.BossDrop];

    public override void OnAnswer(JsonObject answer) =>
        (Damage, IsDropping) = (
            answer[SmashKeys.BossDamage] is { } dealt ? Core.TryParseLong(dealt) : 0,
            answer.ContainsKey(SmashKeys.BossDrop)
        );

    public override ModeResults MakeResults() => new SmashBossResults(this);
}

/// <summary>Both fights are paid, won or lost.</summary>
abstract class SmashResults : ModeResults
{
    public override bool PaysAlways => true;
    public override bool HasTips => false;
    public override bool KeepsMusic => true;

    public override string PortraitOf(Hero hero) =>
        base.PortraitOf(hero) + (hero.BattleStats.IsSmashEnemy ? BattleManager.Fight.BossFaction : null);

    public override string LevelOf(Hero hero) => hero.BattleStats.IsSmashEnemy ? "" : base.LevelOf(hero);

    public override void Save()
    {
        MivvoHelper.ClaimRewards(Rewards);
    }
}

sealed class SmashRaidResults(SmashFight fight) : SmashResults
{
    readonly bool isLastDay = Smash.IsRunning && Smash.IsLastEventDay;

    public override string Title => SmashLooks.Name(fight.Raid.LocationRoll);
    public override string VictoryText => LanguageManager.Get("level_youwin");
    public override string DefeatText => LanguageManager.Get("cs_log_status_lose");
    public override string Score =>
        LanguageManager.Get(
            !IsVictorious ? "smash_point_for_trying"
                : isLastDay ? "smash_points_doubled"
                : "results_points",
            fight.Points
        );
    public override IReadOnlyList<Reward> Rewards => Smash.Rules.GetSmashFightRewards(IsVictorious, isLastDay, fight.IsDropping);

    public override string Note =>
        !IsVictorious
            ? LanguageManager.Get("smash_streak_next", Smash.Rules.DefeatStreakBonus(Smash.MyClubSmashLocal.DefeatStreak))
            : LanguageManager.Get(fight.Shields == 0 ? "smash_point_stolen" : "smash_shield_broken")
                + (
                    Smash.Payload.RivalAttackLogs.FindLast(static raid => raid.Raider is not null)?.ShieldDelta == true
                        ? " " + LanguageManager.Get("smash_shield_added").In(Token.Good)
                        : ""
                );

    /// <summary>The opponent, whose profile a tap opens.</summary>
    public override Node? BuildExtra(UI_ResultsPopup screen)
    {
        if (fight.Defender is not { } who)
            return null;
        var avatar = Kit.Avatar(ground: "red").Named("opponent");
        avatar.RefreshMe(who.AvatarIndexRaw);
        avatar.Callback = () => UI_ProfileScreen.LaunchProfilePopup(who);
        return new Node("versus", avatar, Kit.Loud(Label.Escape(who.ShownName), Token.Caption, 140).At(0, -64)).At(296, 390);
    }

    public override void Save()
    {
        base.Save();
        Smash.OnSmashBattleFinished(fight.Raid, IsVictorious, fight.Shields, fight.Points);
    }
}

sealed class SmashBossResults(SmashBossFight fight) : SmashResults
{
    public override string Title => fight.Title;
    public override bool IsFestive => true;
    public override string VictoryText => LanguageManager.Get("smash_attack_over");
    public override string Score => $"{LanguageManager.Get("damage_dealt")} {IntX.GuccifyMe(fight.Damage).In(Token.Gold)}";
    public override string Note => LanguageManager.Get("attack_boosted_to", SmashLooks.Percent(Smash.BossAttackBoost).Trim('+', '%'));
    public override IReadOnlyList<Reward> Rewards => Smash.Rules.GetBossFightRewards(fight.IsLucky, fight.IsDropping);

    public override void Save()
    {
        base.Save();
        Smash.OnBossFought();
    }
}
