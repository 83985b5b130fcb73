using System.Text.Json.Nodes;
using Game.GuildBoss;
using Game.Profiles;
using Game.Progression;

namespace Game.Social;

/// <summary>The rooms.</summary>
public enum ChatTab
{
    Global,
    Guild,
    Inbox,
}

/// <param name="PlayfabId">The sender; empty for a line of the game itself.</param>
/// <param name="Message">As it was typed, or in the reader's language. Not yet safe for a label: see <see cref="MessageSafu"/>.</param>
public sealed record ChatMessageData(ChatTab ChatType, string Id, string PlayfabId, string Message, DateTime TimeStamp)
{
    public string? Username { get; init; }
    public string? TargetId { get; init; }
    public int AvatarRaw { get; init; }
    public int Badge { get; init; }

    /// <summary>The player's own post, shown before the backend has sent it back.</summary>
    public bool IsEcho { get; init; }

    /// <summary>The text is one of the game's own, and needs no filter.</summary>
    bool IsWritten { get; init; }

    public bool IsMine => PlayfabId == UserProfile.PlayFabID;
    public bool IsSystem => PlayfabId.Length == 0;
    public bool IsEmoji => ChatRules.IsEmoji(Message);
    public bool IsGuildBossType => ChatType == ChatTab.Guild && Message.StartsWith(ChatRules.BOSS_HELP_PREFIX, StringComparison.Ordinal);
    public bool IsSomewhatFresh => CloudStats.MivvoNow - TimeStamp < TimeSpan.FromHours(1);
    public bool IsRead => IsMine || IsFadedBoss || ChatStamps.IsRead(this);
    public string? PartnerId => IsMine ? TargetId : PlayfabId;
    public FriendProfile Sender => new(PlayfabId, AvatarRaw, Username);
    public string Age => Core.FormatMinutesToTimePassedAgo((int)(CloudStats.MivvoNow - TimeStamp).TotalMinutes);

    /// <summary>A call for help that can no longer be answered. It is not shown.</summary>
    public bool IsFadedBoss => IsGuildBossType && GetGuildBossData() is null;

    /// <summary>The boss that this message calls for help with, while it is around.</summary>
    public GuildBossData? GetGuildBossData() =>
        IsGuildBossType
        && Bosses.IsOn
        && Bosses.GetBoss(Message[ChatRules.BOSS_HELP_PREFIX.Length..]) is { } boss
        && boss.IsAround(TuningDB.Table, CloudStats.MivvoNow)
            ? boss
            : null;

    public string MessageSafu =>
        IsGuildBossType
            ? LanguageManager.Get("boss_chat_call")
            : Label.Escape(
                TypedEmoji.Drawable(
                    IsWritten || !UserData.Settings.ChatFilterBadWords
                        ? Message
                        : BadWords.CheckForBadWords(Message, $"{LanguageManager.Language}")
                )
            );

    public static ChatMessageData Read(JsonObject json, ChatTab room) =>
        new(room, $"{json["id"]}", $"{json["PlayFabId"]}", TextOf(json), Core.TryParseDateTimeUTC(json["timeStamp"]))
        {
            Username = json["Username"]?.ToString(),
            TargetId = json["targetId"]?.ToString(),
            AvatarRaw = (int?)json["AvatarRaw"] ?? 0,
            Badge = (int?)json["badge"] ?? 0,
            IsWritten = json["key"] is not null,
        };

    public static ChatMessageData GenerateLocalMsgData(ChatTab room, string msg, string id, string? targetId) =>
        new(room, id, UserProfile.PlayFabID!, msg, CloudStats.MivvoNow)
        {
            Username = UserProfile.DisplayName,
            TargetId = targetId,
            AvatarRaw = Statistics.AvatarIndex,
            Badge = Statistics.GetValue(MivvoStats.ChatBadgeIndex),
            IsEcho = true,
        };

    /// <summary>Generated players and the game itself send a key and the facts for its gaps. A key that no longer exists gives no text.</summary>
    static string TextOf(JsonObject json)
    {
        if (json["key"]?.ToString() is not { } key)
            return MivvoEncrypter.Decrypt($"{json["msg"]}");
        if (!LanguageManager.HasKey(key))
            return "";
        var isCasual = (bool?)json["casual"] == true;
        var text = Styled(LanguageManager.GetUnfilled(key));
        if (isCasual && !text.EndsWith("..", StringComparison.Ordinal))
            text = text.TrimEnd('.');
        foreach (var (gap, fact) in json["facts"] as JsonObject ?? [])
            text = text.Replace(
                $"_{gap}_",
                gap switch
                {
                    "hero" or "other" or "featured" or "event" => Styled(LanguageManager.Get($"{fact}")),
                    "stage" => LevelManager.StageNumber(Core.TryParseInt(fact)),
                    "power" or "trophies" => Kit.Amount(Core.TryParseInt(fact)),
                    _ => $"{fact}",
                }
            );
        return text;

        string Styled(string words) => isCasual ? words.ToLowerInvariant() : words;
    }
}
