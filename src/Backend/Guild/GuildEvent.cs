using System.Text.Json.Nodes;

namespace Backend;

/// <summary>The backend's half of a weekly guild event: one class in the event's folder, found by reflection. See docs/guilds.md.</summary>
public abstract class GuildEvent
{
    internal static readonly GuildEvent[] All =
    [
        .. from type in typeof(GuildEvent).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(GuildEvent))
        orderby type.Name
        select (GuildEvent)Activator.CreateInstance(type)!,
    ];

    /// <summary>Brings the event up to now for the player's guild, mostly along <see cref="GuildClock.Steps"/>.</summary>
    public virtual void Advance(Player player, GuildInfo guild) { }

    /// <summary>Adds the keys that any guild shows. This runs for every guild of a list: keep it cheap. Every value is a text.</summary>
    public virtual void Describe(Player player, GuildInfo guild, JsonObject json) { }

    /// <summary>Adds the keys that only the player's own guild has. Every value is a text.</summary>
    public virtual void DescribeOwn(Player player, GuildInfo guild, JsonObject json) { }
}

/// <summary>Time for what a guild does while nobody looks.</summary>
public static class GuildClock
{
    public const int StepMinutes = 10;

    /// <summary>A longer absence is not played through.</summary>
    const int MostSteps = 21 * 24 * 60 / StepMinutes;

    /// <summary>
    /// The steps that have passed since this topic last asked for this guild; none at the first time, unless it names a beginning.
    /// Each has dice of its own, so one call after three days brings the same as hundreds of calls.
    /// </summary>
    /// <param name="since">Steps up to this moment are skipped.</param>
    public static List<(DateTime At, Luck Luck)> Steps(Player player, string guildId, string topic, DateTime? since = null)
    {
        var (world, kind, now) = (player.World, "guild clock " + topic, StepOf(player.World.Now));
        var stored = world.Store.Get<int?>(kind, guildId);
        var last = Math.Max(now - MostSteps, since is { } start ? Math.Max(stored ?? 0, StepOf(start)) : stored ?? now);
        if (stored is null || stored < now)
            world.Store.Set(kind, guildId, now);
        var luck = world.Luck.About(topic).About(guildId);
        return
        [
            .. Enumerable
                .Range(last + 1, Math.Max(0, now - last))
                .Select(step => (GameCalendar.Zero.AddMinutes((double)step * StepMinutes), luck.About(step))),
        ];
    }

    static int StepOf(DateTime moment) => GameCalendar.Minutes(moment) / StepMinutes;

    public static DateTime EventStart(Player player, int week) => GuildRules.EventStart(week, player.Content.Constant("EventsDuration"));

    /// <summary>This week's event has begun, whichever it is.</summary>
    public static bool IsEventOn(Player player) => player.Now >= EventStart(player, player.Week);
}
