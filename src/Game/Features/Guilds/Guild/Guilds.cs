/*
 * Carries out the player's guild actions and takes in the backend's answers. An action typically
 * checks the rules, asks in a prompt and then sends its call through PlayFabManager; role changes,
 * removals and decisions on applicants are also applied to the local guild at once. Answers arrive
 * in Receive and in the key receivers, which update the guild, the applications and the applicants
 * before they raise Changed or Answered, so that listeners read the new state. The static lists
 * serve both halves and are emptied together by Clear.
 */
using System.Text.Json.Nodes;
using Game.Lobby;

namespace Game.Guild;

/// <summary>The player's membership: what they can do about it, and what the backend answers.</summary>
public static class Guilds
{
    /// <summary><see cref="UserData.MyGuildData"/> is new or has changed; it may be null now.</summary>
    public static readonly Signal Changed = new();

    /// <summary>A guild call was answered, and the player's guild is up to date. False: it was declined, and the player has been told why.</summary>
    public static readonly Signal<ServerAnswer, bool> Answered = new();

    /// <summary>
    /// Group ids of the guilds the player has applied to. Each answer that carries the list
    /// replaces it whole, and the arrival of a guild empties it.
    /// </summary>
    static readonly List<string> applied = [];

    /// <summary>An answer to an application that came with the login, when nothing can be shown yet.</summary>
    static string? unsaid;

    /// <summary>Applicants whose answer is on its way to the backend.</summary>
    static readonly HashSet<string> answered = [];

    /// <summary>
    /// Those who wait for this guild's decision. Filled by TakeApplicants, shortened at once by
    /// Answer, and emptied when the guild is gone or reports no applications.
    /// </summary>
    public static List<GuildMember> Applicants { get; } = [];

    public static bool HasApplied(GuildData guild) => applied.Contains(guild.GroupId);

    /// <summary>
    /// Depends on whether the player has a guild at this moment: founding one and editing one are
    /// priced differently, so read it before that changes.
    /// </summary>
    public static int Price => GuildRules.Price(TuningDB.Table, isNew: !UserData.Guild.HasGuild);

    /// <summary>Joining, founding, leaving or saving is under way.</summary>
    public static bool IsChanging =>
        PlayFabController.IsQueued(PlayFabCalls.GUILD_JOIN)
        || PlayFabController.IsQueued(PlayFabCalls.GUILD_SEND_APPLICATION)
        || PlayFabController.IsQueued(PlayFabCalls.GUILD_CREATE)
        || PlayFabController.IsQueued(PlayFabCalls.GUILD_SAVE_CHANGES)
        || PlayFabController.IsQueued(PlayFabCalls.GUILD_LEAVE);

    /// <summary>
    /// Everything held here is static and outlives any screen, so state added to this class has to
    /// be cleared here too.
    /// </summary>
    [Reset]
    static void Clear()
    {
        applied.Clear();
        answered.Clear();
        Applicants.Clear();
        unsaid = null;
    }

    /// <summary>Asks for the guild anew if what is known of it is older than half a minute.</summary>
    public static void CheckUp()
    {
        // With a guild, its own age decides. Without one there is only something to ask for while
        // an application is pending. Nothing is sent while another guild call is queued.
        if ((UserData.MyGuildData?.IsRefreshyTime ?? applied.Count > 0) && !PlayFabController.IsAnyGuildStuffQueued)
            PlayFabManager.CheckUpOnGuild(false);
    }

    /// <summary>In the lobby, checks whether a private guild has answered the player's application.</summary>
    [LobbyVisit]
    static void AwaitAnswer(bool on)
    {
        if (on && !UserData.Guild.HasGuild)
            CheckUp();
    }

    [LobbyGreeting(16)]
    static bool TellUnsaid()
    {
        if (unsaid is not { } answer)
            return false;
        // Forgotten before it is told: the prompt's button calls Greet again, which would
        // otherwise find the same text and show it once more.
        unsaid = null;
        Tell("guild_title", answer, then: LobbyVisits.Greet);
        return true;
    }

    // ---------- actions ----------

    /// <summary>Joins an open guild, applies to a private one, or says why neither can be.</summary>
    public static void Join(GuildData guild)
    {
        // The first reason that applies is the one told: level, then room, then a pending
        // application. A level equal to the requirement is enough.
        if (Statistics.XpLevel < guild.Settings.XpRequirement)
            Core.Refuse(LanguageManager.Get("guild_requires_level", guild.Settings.XpRequirement));
        else if (guild.IsFull)
            Core.Refuse(LanguageManager.Get("club_maxed"));
        else if (guild.Settings.IsPrivate && HasApplied(guild))
            Core.Refuse(LanguageManager.Get("guild_application_waits"));
        else
        {
            // Read once, so the button's caption and the call sent after the prompt agree.
            var isPrivate = guild.Settings.IsPrivate;
            AskToEnter(
                Label.Escape(guild.Name),
                isPrivate ? "guild_apply" : "guild_join_button",
                !UserData.IsMechEventOff && guild.BossKills >= GuildRules.FirstBossMilestone(TuningDB.Table),
                () =>
                {
                    if (isPrivate)
                        PlayFabManager.SendGuildApplication(guild);
                    else
                        PlayFabManager.JoinGuild(guild);
                }
            );
        }
    }

    /// <summary>Whoever enters a guild may have to stay for days, so they are told before.</summary>
    internal static void AskToEnter(string title, string button, bool hasHunted, Action yes, int price = 0)
    {
        // Checked before the prompt opens; when it returns true, nothing is asked and the action
        // does not run.
        if (MivvoHelper.CheckForDailyReset())
            return;
        SoundManager.Click(true);
        // The title is shown as given, so callers translate or escape it, while the button is a
        // language key. A price above 0 adds an exchange in gems; Join passes none and gets a
        // plain prompt.
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = title,
                Message = StayText(hasHunted),
                ButtonText = LanguageManager.Get(button),
                VendorName = GuildHall.Theme.Keeper,
                Exchange = price > 0 ? new() { PriceCurrency = Currency.Gems, Price = price } : null,
                YesCallBack = yes,
                NoCallBack = static () => { },
            }
        );
    }

    /// <summary>
    /// First throws when no event claims the current week, so the events together have to cover
    /// every week.
    /// </summary>
    static GuildEvent WeeksEvent => GuildEvent.All.First(static one => one.IsItsWeek);

    /// <summary>When members cannot leave. A boss hunt holds them only once something has been achieved.</summary>
    static string StayText(bool hasHunted)
    {
        // The hunt's own wording is used only in a mech week in which nothing has been achieved.
        // The second line counts to the event's end while it is on, else to its start.
        var its = WeeksEvent;
        return LanguageManager.Get(
                UserData.IsMechWeek && !hasHunted ? "guild_leave_held_hunt" : "guild_leave_held",
                LanguageManager.Get(its.Title)
            ) + $"\n{LanguageManager.Get(its.IsOn ? "kit_ends_in" : "guild_starts_in")} {TimeTo(its.NextTurn)}";
    }

    /// <summary>Without seconds, because it stands still in a sentence.</summary>
    static string TimeTo(DateTime end)
    {
        // Under a day, minutes are rounded up: 90 seconds left read as 2 minutes, never as 1. A
        // day or more, or a time already past, goes to Kit.TimeText.
        var left = end - CloudStats.MivvoNow;
        return left.Days > 0 || left < TimeSpan.Zero ? Kit.TimeText(left) : Core.TimerFromMinutes((int)Math.Ceiling(left.TotalMinutes));
    }

    /// <summary>Asks first; or says why the guild cannot be left, and until when.</summary>
    public static void AskToLeave()
    {
        if (UserData.MyGuildData is not { } guild || MivvoHelper.CheckForDailyReset())
            return;
        // The event's hold is checked before the cooldown, so a player under both is told of the
        // event. The cooldown is rounded up to whole minutes: 61 seconds are shown as 2.
        if (!guild.IsQuittable)
            TellHeld(StayText(hasHunted: true));
        else if (guild.QuitCooldownLeft is { Ticks: > 0 } left)
            Core.Refuse(LanguageManager.Get("feedback_club_leave_cooldown", (int)Math.Ceiling(left.TotalMinutes)));
        else
            Confirm(
                "guild_quit_confirm_title",
                guild.GuildSize == 1 ? "guild_quit_last_msg" : "guild_quit_confirm_msg",
                guild.Name,
                "guild_leave_icon",
                PlayFabManager.LeaveMyGuild
            );
    }

    /// <summary>
    /// Takes finished text, not a key, and puts it under the title of this week's event, which is
    /// what holds the members.
    /// </summary>
    static void TellHeld(string text)
    {
        SoundManager.Deny();
        Tell(WeeksEvent.Title, text, Prompt.PromptType.Warning);
    }

    /// <summary>
    /// Needs a guild. An officer can be demoted even when the officers' places are full, since the
    /// cap is checked for promotions only.
    /// </summary>
    public static void AskToChangeRole(GuildMember member)
    {
        var guild = UserData.MyGuildData!;
        var name = member.Profile.ShownName;
        if (guild.RoleOf(member.Id) == GuildRole.Officer)
            Confirm("demote_user_title", "demote_user_msg", name, "demote_icon", () => Act(ActionType.Demote, member.Id));
        else if (guild.IsModCapped)
            Core.Refuse(LanguageManager.Get("guild_mods_full"));
        else
            Confirm(
                "promote_user_title",
                "promote_user_msg",
                name,
                "promote_icon",
                () => Act(ActionType.Promote, member.Id),
                Prompt.PromptType.Neutral
            );
    }

    public static void AskToRemove(GuildMember member)
    {
        if (MivvoHelper.CheckForDailyReset())
            return;
        // Someone away for InactiveDays or longer can be removed even while the event holds the
        // members; for anyone more recent, the guild must be quittable.
        if (member.Profile.DaysSinceLastLogin < GuildRules.InactiveDays && !UserData.MyGuildData!.IsQuittable)
            TellHeld(LanguageManager.Get("guild_remove_held_until", TimeTo(UserData.WeeklyTime)));
        else
            Confirm(
                "guild_remove_member_title",
                "guild_remove_member_msg",
                member.Profile.ShownName,
                "boot_out_icon",
                () => Act(ActionType.KickOut, member.Id)
            );
    }

    static void Act(ActionType action, string id)
    {
        // Runs when the prompt is confirmed, by which time the guild may be gone.
        if (UserData.MyGuildData is not { } guild)
            return;
        // Removed for each action: that alone is the demotion, it keeps a promotion from listing
        // the id twice, and it takes the post from a member who is kicked out.
        guild.Mods.Remove(id);
        if (action == ActionType.Promote)
            guild.Mods.Add(id);
        else if (action == ActionType.KickOut)
            guild.Members.RemoveAll(member => member.Id == id);
        PlayFabManager.PerformGuildAction(id, action);
        Social.ChatManager.Refresh(); // the guild's room tells of it
        // The local guild is already altered, so screens redraw without waiting for the answer.
        Changed.Raise();
    }

    public static void Answer(GuildMember applicant, bool accept)
    {
        var guild = UserData.MyGuildData!;
        // Checked before the applicant is marked as answered, so a refused acceptance leaves them
        // in the list and can be tried again later.
        if (accept && guild.IsFull)
        {
            Core.Refuse(LanguageManager.Get("club_maxed"));
            return;
        }
        // Add returns false for an id already there, so a second tap sends no second decision.
        if (!answered.Add(applicant.Id))
            return;
        Applicants.Remove(applicant);
        if (accept)
        {
            SoundManager.ClickPositive();
            guild.Members.Add(applicant);
        }
        else
            SoundManager.Click(false);
        // The id goes into just one of the two lists; the other is sent empty.
        PlayFabManager.HandleGuildApplications(accept ? [applicant.Id] : [], accept ? [] : [applicant.Id]);
        if (accept)
            Social.ChatManager.Refresh();
        Changed.Raise();
    }

    /// <summary>
    /// Title and question are language keys. The name is escaped here, so callers pass it raw.
    /// </summary>
    static void Confirm(
        string title,
        string question,
        string name,
        string sign,
        Action yes,
        Prompt.PromptType type = Prompt.PromptType.Warning
    )
    {
        SoundManager.Click(false);
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get(title),
                Message = LanguageManager.Get(question, Label.Escape(name)),
                IconName = sign,
                PromptType = type,
                YesCallBack = yes,
                NoCallBack = static () => { },
            }
        );
    }

    /// <summary>
    /// The title is a key but the message is finished text, because callers have often filled in
    /// names or times already. What is passed as then runs when the button is pressed.
    /// </summary>
    internal static void Tell(string title, string message, Prompt.PromptType type = Prompt.PromptType.Neutral, Action? then = null) =>
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get(title),
                Message = message,
                ButtonText = LanguageManager.Get("btn_continue"),
                PromptType = type,
                YesCallBack = then,
            }
        );

    // ---------- answers ----------

    [OnAnswer(PlayFabCalls.GUILD_GET_SEARCHES, GuildKeys.Found)]
    [OnAnswer(PlayFabCalls.GUILD_FETCH, GuildKeys.Fetched)]
    [OnAnswer(PlayFabCalls.GUILD_JOIN, GuildKeys.Error)]
    [OnAnswer(PlayFabCalls.GUILD_SEND_APPLICATION, GuildKeys.Error)]
    [OnAnswer(PlayFabCalls.GUILD_LEAVE, GuildKeys.Error)]
    [OnAnswer(PlayFabCalls.GUILD_CREATE, GuildKeys.Error)]
    [OnAnswer(PlayFabCalls.GUILD_SAVE_CHANGES, GuildKeys.Error)]
    [OnAnswer(PlayFabCalls.GUILD_USER_ACTION, GuildKeys.Error)]
    [OnAnswer(PlayFabCalls.GUILD_GET_APPLICATIONS, GuildKeys.Error, GuildKeys.Applicants)]
    [OnAnswer(PlayFabCalls.GUILD_HANDLE_APPLICATIONS, GuildKeys.Error, GuildKeys.Applicants)]
    static void Receive(ServerAnswer answer)
    {
        // An answer without a result is read as an empty object, so the lookups below find no key
        // instead of failing.
        var result = answer.Result ?? [];
        var error = result[GuildKeys.Error]?.ToString();
        // Charged before the guild in this answer is stored, because Price asks whether the player
        // has one.
        if (error is null && answer.Call is PlayFabCalls.GUILD_CREATE or PlayFabCalls.GUILD_SAVE_CHANGES)
            Inventory.ChargeCurrency(Currency.Gems, Price);
        if (result[GuildKeys.Applicants] is JsonArray applicants)
            TakeApplicants(applicants);
        // Screens see the answer with the stores up to date, so these two keys are read here, before their own receivers run.
        if (result.ContainsKey(GuildKeys.Applied))
            ReceiveApplied(result[GuildKeys.Applied], answer);
        // ReceiveGuild marks the key as taken, so its own receiver does nothing when it runs later
        // for the same answer.
        if (result.ContainsKey(GuildKeys.Guild))
            ReceiveGuild(result[GuildKeys.Guild], answer);
        // Raised before the error is told, so screens have dealt with the refusal by the time the
        // prompt is requested.
        Answered.Raise(answer, error is null);
        if (error is not null)
            Tell("oooops", LanguageManager.Get(error), Prompt.PromptType.Warning);
    }

    static void TakeApplicants(JsonArray applicants)
    {
        // While further calls are queued, the list may still name applicants decided on a moment
        // ago. Their ids are kept and filter it, so they do not reappear; with at most one call in
        // the queue they can be forgotten.
        if (PlayFabController.QueueCount <= 1)
            answered.Clear();
        Applicants.Clear();
        Applicants.AddRange(
            applicants.OfType<JsonObject>().Select(static data => new GuildMember(data)).Where(static who => !answered.Contains(who.Id))
        );
    }

    [OnAnswerKey(GuildKeys.Guild)]
    static void ReceiveGuild(JsonNode? value, ServerAnswer answer)
    {
        // Add returns false the second time, so one answer's guild is read only once, whether it
        // comes through Receive or through the key.
        if (!answer.Taken.Add(GuildKeys.Guild))
            return;
        // Kept for the comparison of group ids below, as the next line overwrites it.
        var before = UserData.MyGuildData;
        // Data that does not load properly counts as having no guild, so null is stored rather
        // than a half-read one.
        var guild = UserData.MyGuildData = new GuildData(value) is { IsLoadedProperly: true } loaded ? loaded : null;
        if (guild is not null)
            applied.Clear();
        // The pattern fails for null as well, so leaving a guild also empties the list.
        if (guild is not { Applications: > 0 })
            Applicants.Clear();
        // The events read the guild before Changed is raised, because its listeners may ask them
        // for their status.
        foreach (var guildEvent in GuildEvent.All)
            guildEvent.Read(guild);
        // Only another guild needs other chat: joining (null to an id) and leaving (an id to null)
        // refresh it, news of the same guild does not.
        if (guild?.GroupId != before?.GroupId && Social.ChatManager.IsLoaded)
            Social.ChatManager.Refresh();
        Changed.Raise();
    }

    [OnAnswerKey(GuildKeys.BossKills)]
    static void ReceiveBossKills(JsonNode? value, ServerAnswer answer)
    {
        // Without a guild the number is dropped, but Changed is raised all the same.
        UserData.MyGuildData?.BossKills = value.IntOrZero();
        Changed.Raise();
    }

    [OnAnswerKey(GuildKeys.Applied)]
    static void ReceiveApplied(JsonNode? value, ServerAnswer answer)
    {
        // Replaced, not added to. A value that is null or no array leaves the list empty.
        applied.Clear();
        applied.AddRange((value as JsonArray ?? []).Select(static id => $"{id}"));
    }

    [OnAnswerKey(GuildKeys.Accepted)]
    static void ReceiveAccepted(JsonNode? value, ServerAnswer answer) => TellAnswer("guild_accepted", value);

    [OnAnswerKey(GuildKeys.Declined)]
    static void ReceiveDeclined(JsonNode? value, ServerAnswer answer) => TellAnswer("guild_declined", value);

    static void TellAnswer(string text, JsonNode? guild)
    {
        text = LanguageManager.Get(text, Label.Escape($"{guild}"));
        // While loading, the text waits in unsaid until TellUnsaid shows it in the lobby; at any
        // other time it is shown directly.
        if (StateManager.ScreenState == ScreenState.Loading)
            unsaid = text;
        else
            Core.ShowFeedback(text);
    }
}
