using Balance;
using Battles;

// dotnet run -c Release --project tests/Balance            every fighter against its own rarity, some 100,000 fights
// dotnet run -c Release --project tests/Balance campaign   how strong a team must be for each part of the campaign
// dotnet run -c Release --project tests/Balance walls 601 900   campaign levels that are harder than those around them
// dotnet run -c Release --project tests/Balance year       a year of daily play; "year 60 3": 60 days with the third player's luck
// dotnet run -c Release --project tests/Balance year 365 2 FOLDER   the same, and keeps the save of every tenth day for scripts to "resume"
// dotnet run -c Release --project tests/Balance evening    how often beginners lose on the first island; "evening 40": so many players of each kind
// dotnet run -c Release --project tests/Balance world       the generated players on day 1, 100 and 1,000
// dotnet run -c Release --project tests/Balance arena       where a weak, a middling and a strong team settle
// dotnet run -c Release --project tests/Balance gear        what each weapon is worth, and the classes with full gear
// dotnet run -c Release --project tests/Balance full-gear   every fighter among equals, with all that they can carry
// dotnet run -c Release --project tests/Balance loops       whether any purchase pays for itself
var battles = new RandomBattles();
if (args is ["year", .. var numbers])
    YearReport.Print(
        RandomBattles.Assets(),
        numbers is [var days, ..] ? int.Parse(days) : 365,
        numbers is [_, var luck, ..] ? int.Parse(luck) : 1,
        numbers is [_, _, var saves] ? saves : null
    );
else if (args is ["evening", .. var players])
    EveningReport.Print(RandomBattles.Assets(), battles.Tables.Levels, players is [var count] ? int.Parse(count) : 10);
else if (args is ["loops"])
    Environment.ExitCode = LoopReport.Print(RandomBattles.Assets()) ? 0 : 1;
else if (args is ["walls", var from, var to])
    WallReport.Print(battles, int.Parse(from), int.Parse(to));
else if (args is ["full-gear"])
    Environment.ExitCode = FullGearReport.Print(battles) ? 0 : 1;
else if (args is ["world"])
    WorldReport.Print(RandomBattles.Assets());
else if (args is ["arena"])
    ArenaReport.Print(RandomBattles.Assets());
else if (args is ["gear"])
    GearReport.Print(battles);
else if (args is ["campaign"])
    CampaignReport.Print(battles);
else
    FighterReport.Print(battles);
