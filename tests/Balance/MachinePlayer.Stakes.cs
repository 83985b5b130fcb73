using static Rules.Enums;

namespace Balance;

// For the loop check only: the one place where the machine is handed something.
sealed partial class MachinePlayer
{
    const int MostRounds = 20;

    /// <summary>Plays a stake out in the evening, with all that it wins on the way except gems, and takes back what could not be used.</summary>
    /// <returns>How much of the stake was used, and the gems that came of it.</returns>
    public (long Used, long Gems) PlayOut(Currency currency, int stake)
    {
        IsBuying = false;
        if (clock.UtcNow.Hour < 20)
            SleepUntil(day: 0, hour: 20);
        Login();
        PlayOut();
        var (had, gems) = (Has(currency), Earned());
        Change(stake);
        PlayOut();
        var left = (int)Math.Clamp(Has(currency) - had, 0, stake);
        Change(-left);
        IsBuying = true;
        return (stake - left, Earned() - gems);

        long Earned() => Diary.Earned.Where(entry => entry.Key.Currency == Currency.Gems).Sum(entry => entry.Value);

        void Change(int amount) =>
            Diary.Book(
                "stake",
                Look(player =>
                {
                    player.Wallet.Add(currency, amount);
                    return player.Wallet.ToJson();
                })
            );
    }

    /// <summary>Goes through all activities until a round wins nothing.</summary>
    void PlayOut()
    {
        for (var round = 0; round < MostRounds; round++)
        {
            var earned = Diary.Earned.Values.Sum();
            lastVisits.Clear();
            foreach (var (name, action) in Activities.Where(one => one.Name is not ("faction sewers" or "hard mode")))
                Do(name, action);
            if (Diary.Earned.Values.Sum() == earned)
                return;
        }
        throw new InvalidOperationException($"Day {Days + 1}: it still wins something after {MostRounds} rounds.");
    }
}
