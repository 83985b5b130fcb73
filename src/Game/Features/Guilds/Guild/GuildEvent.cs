namespace Game.Guild;

/// <summary>A key in the hall that belongs to an event, such as its achievements.</summary>
/// <param name="Text">A short caption.</param>
public sealed record HallKey(string Icon, string Text, Action Open)
{
    public Func<bool> WantsPlayer { get; init; } = static () => false;
}

/// <summary>How a guild stands in one event, for its snapshot.</summary>
/// <param name="Position">From 0.</param>
/// <param name="Feat">A third figure with its caption, such as bosses defeated.</param>
public sealed record GuildFigures(long? Points, int? Position, (string Caption, long Value) Feat);

/// <summary>A guild's best result in one event: a medal, and the text of its tooltip.</summary>
public sealed record GuildMedal(string Picture, string Text);

/// <summary>The client's half of a weekly guild event: one class in the event's folder, found by reflection. See docs/guilds.md.</summary>
/// <param name="picture">A line of assets/art/scenes/doors.txt, 718 wide.</param>
public abstract class GuildEvent(string picture, string icon, string title)
{
    public static IReadOnlyList<GuildEvent> All { get; } = [.. Announced.OneOfEach<GuildEvent>().OrderBy(static one => one.GetType().Name)];

    public string Picture => picture;
    public string Icon => icon;
    public string Title => title;

    /// <summary>This week is the event's, whether it has begun or not.</summary>
    public abstract bool IsItsWeek { get; }

    public bool IsOn => IsItsWeek && UserData.IsGuildEventOn;

    /// <summary>Its end while it is on, else its next start.</summary>
    public DateTime NextTurn =>
        IsOn ? UserData.WeeklyTime : GuildRules.EventStart(UserData.LoginWeek + (IsItsWeek ? 0 : 1), UserData.EventsDuration);

    /// <summary>The condition on its banner, while the player cannot take part.</summary>
    public virtual string Lock => "";

    /// <summary>Results wait to be claimed: its banner comes first.</summary>
    public virtual bool HasFinale => false;

    /// <summary>Lights its banner, the events tab and the guild's door. Asked only while the player has a guild.</summary>
    public abstract bool WantsPlayer { get; }

    /// <summary>What is going on, such as live bosses. The guild's door shows the number while nothing can be claimed.</summary>
    public virtual int Count => 0;

    /// <summary>Its keys in the hall.</summary>
    public virtual IEnumerable<HallKey> Keys => [];

    /// <summary>The picture on its banner.</summary>
    public virtual string SignOf(GuildData guild) => icon;

    /// <summary>The line below the title of its banner.</summary>
    public abstract string Status(GuildData guild);

    /// <summary>A tap on its banner. Open the screen over the hall, which refreshes itself when it is on top again.</summary>
    public abstract void Enter();

    /// <summary>The player's guild has arrived anew (null: they have none). Runs before <see cref="Guilds.Changed"/>. Keep what is read in a static model.</summary>
    public virtual void Read(GuildData? guild) { }

    public abstract GuildFigures FiguresOf(GuildData guild);

    public virtual GuildMedal? BestResultOf(GuildData guild) => null;
}
