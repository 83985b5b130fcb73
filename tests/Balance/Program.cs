using Balance;
using Battles;

// dotnet run -c Release --project tests/Balance            every fighter against its own rarity, some 100,000 fights
// dotnet run -c Release --project tests/Balance campaign   how strong a team must be for each part of the campaign
// dotnet run -c Release --project tests/Balance pace 60 3  how far a regular player comes in 60 days, with the third player's luck
// dotnet run -c Release --project tests/Balance world       the generated players on day 1, 100 and 1,000
// dotnet run -c Release --project tests/Balance arena       where a weak, a middling and a strong team settle
// dotnet run -c Release --project tests/Balance gear        what each weapon is worth, and the classes with full gear
var battles = new RandomBattles();
if (args is ["pace", var days, var luck])
    PaceReport.Print(RandomBattles.Assets(), int.Parse(days), int.Parse(luck));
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
