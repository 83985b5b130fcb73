using Game.Guild;

namespace Game;

// The backend takes the guild from the player, so no call names the player's own.
public static partial class PlayFabManager
{
    public static void SearchForGuilds() => Send(new SearchGuildsCall());

    public static void FetchGuild(string groupInput, bool isGroupId) =>
        Send(isGroupId ? new FetchGuildCall(groupInput) : new FetchGuildCall(GroupName: groupInput));

    /// <summary>A private guild gets an application instead.</summary>
    public static void JoinGuild(GuildData guild) =>
        Send(guild.Settings.IsPrivate ? new ApplyToGuildCall(guild.GroupId) : new JoinGuildCall(guild.GroupId));

    public static void LeaveMyGuild() => Send(new LeaveGuildCall());

    public static void CreateGuild(string name, string description, GuildData.SettingsData s) =>
        Send(new CreateGuildCall(name, description, s.Badge, s.BadgeSec, s.Crest, s.Flag, s.IsPrivate, s.XpRequirement));

    public static void SaveGuildChanges(string name, string description, GuildData.SettingsData s) =>
        Send(new EditGuildCall(name, description, s.Badge, s.BadgeSec, s.Crest, s.Flag, s.IsPrivate, s.XpRequirement));

    public static void GetGuildApplications() => Send(new GuildApplicantsCall());

    public static void HandleGuildApplication(string userId, bool accept) =>
        Send(accept ? new AnswerApplicantsCall([userId], []) : new AnswerApplicantsCall([], [userId]));

    public static void PerformGuildAction(string userId, GuildAction action) => Send(new GuildMemberCall(action, [userId]));

    public static void FetchGuildLeaderboard() => Send(new GuildBoardCall());

    // ---------- dojo ----------

    public static void GuildStoreRoll(List<int> attempts) => Send(new DojoSpinCall([.. attempts]));

    public static void GuildStoreCollectRotationPrize() => Send(new DojoCycleCall());

    public static void GuildMarketBuy(List<int> slots) => Send(new DojoMarketCall([.. slots]));

    public static void GuildStoreBuyHero(int heroIndex) => Send(new DojoHeroCall(heroIndex));
}
