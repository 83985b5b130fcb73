namespace Backend;

/// <summary>What never changes about a generated player. <see cref="Resident"/> is the same player at one moment.</summary>
sealed class Person
{
    /// <summary>Generated players ease off over the years, so that a player who keeps at it overtakes the best of them.</summary>
    const double DaysToHalfPace = 500;

    (int Minute, Resident.State? State) latest,
        earlier;

    public Person(Town town, Town.Seat seat, int generation)
    {
        (Town, Seat, Generation) = (town, seat, generation);
        Luck = seat.Luck.About(generation);
        Joined = seat.JoinedAt(generation);
        var isDabbler = !seat.IsForGood && Luck.About("dabbler").Chance(0.3);
        Pace = isDabbler ? Luck.About("pace").Skewed(0.01, 0.15) : seat.Pace * Luck.About("pace").Between(0.85, 1.15);
        // Some stop a while before the next player takes their place on the boards.
        var stops = seat.IsForGood ? int.MaxValue : Joined + (int)(seat.Minutes * Math.Min(1, Luck.About("stops").Between(0.55, 1.35)));
        Habits = new Habits(Luck, Pace, Joined, stops);
        Id = town.IdOf(seat.Number, generation);
    }

    /// <summary>The progress after this number of days at a pace of 1.</summary>
    public static double Eased(double days) => DaysToHalfPace * Math.Log(1 + days / DaysToHalfPace);

    public Town Town { get; }
    public Town.Seat Seat { get; }
    public int Generation { get; }
    public Luck Luck { get; }
    public string Id { get; }
    public Habits Habits { get; }

    /// <summary>In minutes of the game's calendar.</summary>
    public int Joined { get; }

    /// <summary>1 is the regular player of the growth table.</summary>
    public double Pace { get; }

    public string Name => field ??= Town.NameOf(Seat, Generation);

    /// <summary>
    /// Nothing changes between two sessions, so what was computed for the last one is kept. A weekly board looks at an earlier moment
    /// too, which is kept apart: otherwise everybody's fighters would be drawn again after it.
    /// </summary>
    public Resident.State At(int minute)
    {
        ref var kept = ref minute >= latest.Minute ? ref latest : ref earlier;
        if (kept.State is not null && minute == kept.Minute)
            return kept.State; // a board asks everybody, and finding the last session is most of its work
        kept.Minute = minute;
        var session = Habits.LastSession(minute);
        if (kept.State?.Session != session)
        {
            var age = (session - Joined) / 1440.0;
            var firstSession = Luck.About("first session").Between(0.02, 0.3);
            kept.State = new(this, session, firstSession + Pace * Eased(age));
        }
        return kept.State;
    }
}
