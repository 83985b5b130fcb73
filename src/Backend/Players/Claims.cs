using System.Text.Json.Nodes;

namespace Backend;

/// <summary>What a server function answers. The client reads the keys in the order in which they were set.</summary>
public sealed class Claims
{
    readonly JsonObject answer = [];
    JsonArray? heroes;

    public JsonNode? this[string key]
    {
        get => answer[key];
        set => answer[key] = value;
    }

    /// <summary>A new hero: without this the client cannot level it or put it into a team.</summary>
    internal void AddHero(Hero hero)
    {
        if (heroes is null)
            answer[AnswerKeys.Heroes] = heroes = [];
        heroes.Add(
            new JsonObject
            {
                ["itemInstanceId"] = hero.Id,
                ["itemId"] = hero.ItemId,
                ["customData"] = new JsonObject { ["Rank"] = hero.Rank.ToString() },
            }
        );
    }

    internal void ForgetHeroes()
    {
        answer.Remove(AnswerKeys.Heroes);
        heroes = null;
    }

    internal JsonObject ToJson() => answer;
}
