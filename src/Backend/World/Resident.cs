using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>A generated player at one moment. All of it follows from the world's seed, their id and the time.</summary>
public sealed class Resident : Profile
{
    readonly Person person;

    internal Resident(Population world, Person person)
        : base(world) => this.person = person;

    public override string Id => person.Id;
    public override string Name => person.Name;
    public override DateTime Joined => GameCalendar.Zero.AddMinutes(person.Joined);

    /// <summary>By their best rank. It is an estimate until somebody opens the chat or a hall of fame, which keeps the work of the past boards out of a new player's login.</summary>
    public override int ChatBadge =>
        World.ChatBadges?.GetValueOrDefault(Id) ?? (int)Math.Min(5, Math.Sqrt(Days / 12) * Math.Pow(Luck.About("badge").Share, 2));

    public Habits Habits => person.Habits;

    /// <summary>Their own dice: <c>Luck.About("answers request").About(day).Chance(0.8)</c>.</summary>
    public Luck Luck => person.Luck;

    /// <summary>How hard they play: 1 is a regular daily player, most are far below, the very best reach 1.5.</summary>
    public double Pace => person.Pace;

    /// <summary>Their progress, as the days that a regular player needs for it.</summary>
    public double Days => Current.Days;

    public int Week => GameCalendar.Week(World.Now);

    /// <summary>The start of their latest session, in minutes of the game's calendar.</summary>
    internal int Session => Current.Session;

    public bool IsOnline => Habits.IsOnline(World.Now);

    /// <summary>The fighters they own, the strongest first.</summary>
    public IEnumerable<(HeroName Hero, HeroStanding Standing)> Fighters => Current.Roster.Fighters;

    internal Town.Seat Seat => person.Seat;
    internal bool IsSeated => person.Seat.GenerationAt(World.Minute) == person.Generation;

    State Current => field ??= person.At(World.Minute);

    public override int this[StatisticsType statistic] =>
        statistic switch
        {
            StatisticsType.XpLevel => Current.XpLevel,
            StatisticsType.LastLoginInMinutes => Math.Max(Math.Min(Session + Habits.Length(Session), World.Minute), World.SeenAt(Id)),
            StatisticsType.AvatarIndex => (int)Roster.Favourite(person),
            StatisticsType.AttackTeamPower => Current.Roster.AttackPower,
            StatisticsType.DefenseTeamPower => Current.Roster.DefencePower,
            StatisticsType.HeroLevel => Current.Roster.TopHero,
            _ => Math.Max(0, ScoreCurves.Of(statistic, this) + World.ScoreChange(Id, statistic)),
        };

    public override (int? Position, long Score) BestIn(RankedEvent ranked) =>
        PastBoards.BestsOf(this).GetValueOrDefault(ranked.Event) is { } best ? (best.Place, ranked.Points(best.Score)) : (null, 0);

    public override int Count(MivvoStats counter) => FameFunctions.CountOf(this, counter);

    public override TeamSnapshot? Team(UserDataType key) => Current.Roster.Team(key);

    /// <summary>
    /// For weekly scores: about 1 for a regular player who has played all through the event, and a long tail below. It is 0 when the
    /// event begins and rises with each of their sessions, never in between.
    /// </summary>
    /// <param name="topic">Tells events apart: somebody who loves one may skip another.</param>
    /// <param name="days">How many days the event lasts, up to the end of the week.</param>
    public double WeeklyEffort(string topic, int days = 7)
    {
        var luck = Luck.About(topic);
        var end = GameCalendar.Minutes(GameCalendar.EndOfWeek(World.Week));
        var zeal = luck.Skewed(0.5, 1.4) * luck.About(World.Week).Skewed(0.6, 1.5);
        return Pace * zeal * Habits.Effort(end - days * 1440, World.Minute, luck) / days;
    }

    /// <summary>The same player when this week began. A weekly score that depends on their strength takes it from here, and so never falls.</summary>
    public Resident AtStartOfWeek => new(World.StartOfWeek, person);

    /// <summary>The same player in the last minute of the week before: for a board that stays up after its event.</summary>
    public Resident AtEndOfLastWeek => new(World.EndOfLastWeek, person);

    internal State StateAt(int minute) => person.At(minute);

    /// <summary>A column of the growth table, with their own leaning for it.</summary>
    internal int Grown(Growth.Of what, int variant = 0) => (int)Current.Grown(what, variant);

    /// <summary>A player between two of their sessions.</summary>
    internal sealed class State(Person person, int session, double days)
    {
        public int Session => session;
        public double Days => days;
        public int XpLevel { get; } = (int)person.Town.Growth[Growth.Of.XpLevel, days];
        public Roster Roster => field ??= new Roster(person, this);

        public double Grown(Growth.Of what, int variant = 0)
        {
            var isRating = what == Growth.Of.Trophies;
            var leaning = isRating ? Growth.Of.HeroLevel : what; // trophies follow the team
            var own = days * person.Luck.About((int)leaning * 8 + variant).Between(0.85, 1.12);
            return person.Town.Growth[what, isRating ? own / person.Town.Maturity(session) : own];
        }
    }
}
