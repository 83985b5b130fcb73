using System.Text.Json.Nodes;

namespace Game.Arena;

/// <summary>The trophies of one arena battle. "My" is whoever attacked, whichever side the player was on.</summary>
public sealed class PvpData
{
    public int myEloScore { get; }
    public int myEloDelta { get; }
    public int enemyEloScore { get; }
    public int enemyEloDelta { get; }

    public PvpData(JsonNode? data)
    {
        if (data is not JsonObject keys)
            return;
        myEloScore = Read("myEloScore");
        myEloDelta = Read("myEloDelta");
        enemyEloScore = Read("enemyEloScore");
        enemyEloDelta = Read("enemyEloDelta");

        int Read(string key) => keys.TryGetPropertyValue(key, out var value) ? Core.TryParseInt(value, true) : 0;
    }
}
