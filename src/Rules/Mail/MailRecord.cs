using System.ComponentModel;
using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <summary>A mail as it is stored and sent.</summary>
public sealed class MailRecord
{
    /// <summary>The inbox, the newest last.</summary>
    public static readonly RecordKey<List<MailRecord>> Key = new(UserDataType.MailData);

    public int Id { get; init; }

    /// <summary>A key of the texts, or plain text. The same for the message.</summary>
    public string Title { get; init; } = "";
    public string Message { get; init; } = "";
    public DateTime? TimeStamp { get; init; }

    [JsonConverter(typeof(MailRewards.Converter))]
    public IReadOnlyList<Reward> Rewards { get; set; } = [];

    /// <summary>Claimed, or read if it has no rewards.</summary>
    public bool IsCollected { get; set; }

    /// <summary>Fills the message's _x_.</summary>
    [DefaultValue("")]
    public string ExtraData { get; init; } = "";

    /// <summary>The first login after this moment removes it, claimed or not. Without it the letter waits for good.</summary>
    [DefaultValue(null)]
    public DateTime? ExpirationDate { get; init; }

    [JsonIgnore]
    public bool OwesNothing => IsCollected || Rewards.Count == 0;
}
