using Balance;
using Battles;

// dotnet run -c Release --project tests/Balance            every fighter against its own rarity, some 100,000 fights
// dotnet run -c Release --project tests/Balance campaign   how strong a team must be for each part of the campaign
var battles = new RandomBattles();
if (args is ["campaign"]) CampaignReport.Print(battles);
else FighterReport.Print(battles);
