/*
 * Turns each guild and dojo request into a typed call and hands it to Send. The methods return
 * nothing: for guild calls, the answers come back to the receivers in Guilds. Requests about the
 * player's own guild take its ids from UserData.MyGuildData at the moment of sending, so the ids
 * are null without a guild. Rules and prompts are the callers' business.
 */
using Game.Guild;

namespace Game;

public static partial class PlayFabManager
{
    public static void SearchForGuilds() => Send(new SearchGuildsCall(UserData.PvP.DivisionIndex));

    /// <summary>
    /// The flag decides whether the input is sent as the id or as the name; the other is left at
    /// its default.
    /// </summary>
    public static void FetchGuild(string groupInput, bool isGroupId) =>
        Send(isGroupId ? new FetchGuildCall(groupInput) : new FetchGuildCall(GroupName: groupInput));

    public static void JoinGuild(GuildData guildData) => Send(new JoinGuildCall(guildData.GroupId));

    public static void SendGuildApplication(GuildData guildData) => Send(new ApplyToGuildCall(guildData.GroupId));

    public static void LeaveMyGuild() => Send(new LeaveGuildCall(UserData.MyGuildData?.GroupId));

    public static void CreateGuild(string guildName, string description, GuildData.SettingsData s) =>
        Send(new CreateGuildCall(guildName, description, s.Badge, s.BadgeSec, s.Crest, s.Flag, s.IsPrivate, s.XpRequirement));

    /// <param name="newDesc">Null when it has not changed.</param>
    /// <param name="s">Null when only the texts have changed.</param>
    public static void SaveGuildChanges(string newName, string? newDesc, GuildData.SettingsData? s)
    {
        // Without settings, each of their fields is sent as null, which keeps "unchanged" apart
        // from real values such as false or 0.
        var guild = UserData.MyGuildData?.GroupId;
        Send(new EditGuildCall(newName, newDesc, s?.Badge, s?.BadgeSec, s?.Crest, s?.Flag, s?.IsPrivate, s?.XpRequirement, guild));
    }

    public static void GetGuildApplications() => Send(new GuildApplicantsCall(UserData.MyGuildData?.GroupId));

    /// <summary>
    /// Both lists are always sent, so the side without a decision must be empty, not null.
    /// </summary>
    public static void HandleGuildApplications(List<string> acceptList, List<string> denyList) =>
        Send(new AnswerApplicantsCall([.. acceptList], [.. denyList], UserData.MyGuildData?.GroupId));

    public static void PerformGuildAction(string userId, ActionType action) => Send(new GuildMemberCall(action, userId));

    /// <param name="leaderboardName">The name of the board's call.</param>
    /// <param name="day">For the damage of one day.</param>
    public static void FetchGuildLeaderboard(string leaderboardName, int day = 0)
    {
        // Both are null without a guild.
        var (owner, character) = (UserData.MyGuildData?.OwnerId, UserData.MyGuildData?.OwnerCharacterId);
        // An unknown name falls through to the general guild board. The day reaches only the
        // damage board.
        Send(
            leaderboardName switch
            {
                SmashBoardCall.Name => new SmashBoardCall(owner, character),
                SmashDamageBoardCall.Name => new SmashDamageBoardCall(day, owner, character),
                _ => new GuildBoardCall(owner, character),
            }
        );
    }

    // ---------- dojo ----------

    public static void GuildStoreRoll(List<int> attempts) => Send(new DojoSpinCall([.. attempts]));

    public static void GuildStoreCollectRotationPrize() => Send(new DojoCycleCall());

    public static void GuildMarketBuy(List<int> attempts) => Send(new DojoMarketCall([.. attempts]));

    public static void GuildStoreBuyHero(int heroIndex) => Send(new DojoHeroCall(heroIndex));
}
