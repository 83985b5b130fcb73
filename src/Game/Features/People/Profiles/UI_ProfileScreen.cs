/*
 * Shows a player's profile in two stages. Setup draws the summary from the profile that the caller
 * gave and requests the full one; the static answer handler checks that it belongs to the player
 * still on screen, and ShowUserFetchedData then replaces profile and fills in guild, division,
 * teams, keys and medals. Choosing a team comes back through OnTeamSelected, which redraws
 * formation, power and champion. The click handlers read the shared profile when they run, so
 * after the answer they work with the fetched data.
 */
using System.Text.Json.Nodes;
using Game.Battle;
using Game.Fame;
using Game.Friends;
using Game.Guild;
using Game.Spar;

namespace Game.Profiles;

/// <summary>One player's public profile. It opens with what the caller knows, and fills in the rest when the backend answers.</summary>
public sealed partial class UI_ProfileScreen : PopupHelper
{
    public FriendProfile profile { get; private set; } = null!;

    /// <summary>
    /// The profile is handed over in the opening callback, because Setup already reads it.
    /// </summary>
    public static UI_ProfileScreen? LaunchProfilePopup(FriendProfile profile, Action? callback = null) =>
        Screens.Open<UI_ProfileScreen>(screen => screen.profile = profile, callback);

    protected override void Setup()
    {
        ShowSummary();
        // ReturnUserProfile uses the same fallback for a missing id, so request and screen still
        // compare equal.
        PlayFabManager.GetUserProfileData(profile.PlayFabId ?? "");
    }

    [OnAnswer(PlayFabCalls.USER_GET_PROFILE)]
    static void ReturnUserProfile(ServerAnswer answer)
    {
        answer.Stop(); // the whole answer is the profile
        // The records are loaded before the screen fills, since ShowHallOfFame reads them through
        // HeldBy.
        AllTimeRecordsData.Load(answer.Result?[AllTimeRecordsCall.Records]);
        // The player may have gone on to another profile meanwhile.
        if (Screens.Find<UI_ProfileScreen>() is { } screen && answer.Parameters["userId"]?.ToString() == (screen.profile.PlayFabId ?? ""))
            screen.ShowUserFetchedData(answer.Result);
    }

    /// <summary>
    /// Runs twice, first with the caller's data and then with the fetched profile, so unknown
    /// values have to leave their labels empty.
    /// </summary>
    void ShowSummary()
    {
        avatar.RefreshMe(profile.AvatarIndexRaw);
        nameLabel.Text = Label.Escape(profile.ShownName);
        levelLabel.Text = profile.XpLevel > 0 ? Kit.LevelText(profile.XpLevel) : "";
        loginLabel.Text =
            profile.IsSelf || profile.LastLoginText.Length == 0 ? "" : $"{LanguageManager.Get("last_login")} {profile.LastLoginText}";
        honours.Show(profile.ChatBadge);
    }

    void ShowUserFetchedData(JsonObject? result)
    {
        loading.Active = false;
        // On a null or error answer the name from the caller stays, the avatar is reset with -1,
        // and the parts that need the full profile remain hidden.
        if (result is null || result.ContainsKey(ProfileCall.Error))
        {
            notFound.Node.Active = true;
            avatar.RefreshMe(-1);
            return;
        }
        SoundManager.Slide();
        // Taken before profile is replaced, because it judges what the caller knew: a defending
        // team without an attacking one marks an opponent.
        var isOpponent = profile is { ArenaDefenseTeam: not null, ArenaAttackTeam: null };
        // The place is carried over, so the one registered by a ranking survives the swap.
        profile = new FriendProfile(result) { RankPosition = profile.RankPosition };
        ShowSummary();
        ShowGuild();
        ShowDivision(profile[StatisticsType.ArenaDivision]);
        campaign.Show(UI_LeaderboardWidget.FormatStat(StatisticsType.Progress_Campaign, profile.ProgressCampaign));
        // Sets the key's visibility and tests it in one step. A top fighter exactly at
        // AscendedLastLevel does not qualify yet.
        if (heroLevelLbButton.Node.Active = profile.TopHero.Level > TuningDB.Table.AscendedLastLevel)
            heroLevelWidget.Init(profile.HeroLevelRaw);
        // Init selects a team and calls OnTeamSelected before it returns, so currentTeam is
        // settled for the lines below.
        teamSelection.Init(profile, isOpponent);
        noTeam.Node.Active = teamSelection.currentTeam is null;
        // Sparring needs another player, a selected team and an open friends popup.
        sparButton.Node.Active = !profile.IsSelf && teamSelection.currentTeam is not null && Screens.Find<UI_FriendsPopup>() is not null;
        ShowSocialButtons();
        ShowHallOfFame();
    }

    void ShowDivision(int index)
    {
        // A negative index means that there is no division, and caption and icon keep their
        // defaults.
        arena.Show(index < 0 ? "--" : Kit.Amount(profile.ArenaPoints));
        if (index < 0)
            return;
        arena.Caption.Text = UserData.PvP.GetDivisionName(index) + (profile.DivisionPosition is { } place ? $" · #{place + 1}" : "");
        // Three divisions share a badge, and the number stops at 7: index 4 gives arena_badge_01,
        // index 25 gives 8 and so arena_badge_07.
        arena.Icon.Show(Kit.Atlas, $"arena_badge_{Math.Min(index / 3, 7):00}", 52);
    }

    void ShowGuild()
    {
        if (profile.GuildData is not { } guild)
            return;
        clubLabel.ShowWithin(GuildNameWidth, Label.Escape(guild.Name));
        guildEmblem.RefreshVisuals(guild.Settings);
        guildLine.Node.Active = true;
    }

    /// <summary>A guild's members lead to profiles again, so this one is closed until the player comes back.</summary>
    void OnGuildClicked()
    {
        SoundManager.Click(true);
        QuitPopup();
        // The way back starts from the fetched profile, so the summary is filled at once while
        // Setup asks the backend again.
        UI_GuildSnapScreen.Open(profile.GuildData!, () => LaunchProfilePopup(profile));
    }

    void ShowHallOfFame()
    {
        trophyRoomButton.Node.Active = profile is { HallOfFame: not null, MivvoStats: not null };
        var held = AllTimeRecordsData.HeldBy(profile.PlayFabId);
        // Medals are centred on the node, 60 apart or closer when many have to share 340. Three
        // stand at -60, 0 and 60; ten are 34 apart, from -153 to 153.
        foreach (var (index, ranked) in held.Index())
            alltimerNode.Add(FameLooks.Medal(ranked, 60).At((index - (held.Count - 1) / 2f) * Math.Min(60, 340f / held.Count), 0));
    }

    void OnTrophyRoomClicked()
    {
        SoundManager.Click(true);
        UI_HallOfFamePopup_Visit.Open(profile);
    }

    void OnTeamSelected(BattleTeam team)
    {
        var members = team.Team.Where(static slot => slot is { Key: >= 0, Value: not null }).ToList();
        // Hidden first, so that a smaller team does not keep fighters of the one shown before.
        foreach (var card in heroes)
            card.Node.Active = false;
        foreach (var (slot, hero) in members)
        {
            // The remainder folds higher slot numbers onto the six cards, so slot 8 uses card 2.
            heroes[slot % heroes.Length].SetupHeroWidget(hero, slot);
            heroes[slot % heroes.Length].ShowMiniHardBoost(forceShow: true);
        }
        formation.Active = true;
        Motion.Follow([.. heroes.Select(static card => card.Node).Where(static card => card.Active)]);
        power.Show(Kit.Amount(team.CalculatedTeamPower));
        champion.Node.Active = true;
        champion.Show(members.Select(static slot => slot.Value!).MaxBy(static hero => hero.MyLeaderboardScore)!);
    }

    void OnHeroLbClicked()
    {
        SoundManager.Click(false);
        UI_GenericLeaderboard.Open(StatisticsType.HeroLevel);
    }

    void OnSparClicked()
    {
        // The key is shown for an incomplete team too, so completeness is checked here and refused
        // with a message.
        if (teamSelection.currentTeam is not { IsComplete: true } team)
        {
            Core.Refuse(LanguageManager.Get("profile_team_incomplete"));
            return;
        }
        SoundManager.Click(true);
        SparFight.Challenge(profile, teamSelection.GetEnemyTeamKey(), team);
    }
}
