using System.Text.Json.Nodes;

namespace Game;

/// <summary>
/// Random numbers that the backend has drawn ahead, one queue for each kind. A feature asks <c>MivvoRolls.IsReady</c>, takes the next ones,
/// acts on them at once and reports it later; the answers bring new ones for the end of the queue.
/// </summary>
public static class RollCache
{
    static readonly Dictionary<MivvoRolls, List<int>> rolls = [];

    extension(MivvoRolls)
    {
        /// <summary>Takes over the record of the login. What cannot be read is left out, the rest counts.</summary>
        public static void LoadMivvoRolls(string record)
        {
            if (Core.TryParseJson(record) is not JsonObject queues)
                return;
            foreach (var (name, numbers) in queues)
                if (Core.TryParseEnum(name, MivvoRolls.None, debug: true) is var type and not MivvoRolls.None && numbers is JsonArray list)
                    rolls[type] = Read(list);
        }

        /// <summary>Whether this number of rolls can be taken now. Where a lost answer would show, also whether the backend keeps up.</summary>
        public static bool IsReady(MivvoRolls type, int attempts) =>
            !(IsLagSensitive(type) && PlayFabController.IsQueueLagging)
            && rolls.TryGetValue(type, out var queue)
            && queue.Count >= attempts;

        /// <summary>The next one, which stays in the queue.</summary>
        public static int? Peek(MivvoRolls type) => rolls.GetValueOrDefault(type) is [var next, ..] ? next : null;

        /// <summary>The next ones, in order; nothing at all when there are too few.</summary>
        public static List<int>? GetRolls(MivvoRolls type, int amount)
        {
            if (!rolls.TryGetValue(type, out var queue) || queue.Count < amount)
            {
                Core.LogWarning("cache emptied out: {0} {1}", type, amount);
                return null;
            }
            var taken = queue[..amount];
            queue.RemoveRange(0, amount);
            return taken;
        }

        /// <summary>How a die of the dice board has fallen. Whoever throws it has asked whether a roll is there.</summary>
        public static int GetMonopolyRoll(MonopolyBoardConsts.DiceType diceType) =>
            MonopolyBoardConsts.Pips(diceType, MivvoRolls.GetRolls(MivvoRolls.EventMonopoly, 1)![0]);

        /// <summary>An answer's new numbers go to the end of their queue.</summary>
        public static void LoadAddonRolls(string key, JsonNode? payload)
        {
            var type = Core.TryParseEnum(key[AnswerKeys.Rolls.Length..], MivvoRolls.None);
            if (type == MivvoRolls.None || !rolls.TryGetValue(type, out var queue))
                Core.LogWarning("BADROLLTYPE {0}", type);
            else if (payload is JsonArray numbers)
                queue.AddRange(Read(numbers));
            else
                Core.LogWarning("payloadRaw BAD {0}", payload?.GetType().Name ?? "??");
        }

        /// <summary>The queue is of no use any more. The next answer fills it again.</summary>
        public static void ClearRolls(MivvoRolls type) => rolls[type] = [];

        public static void Clear() => rolls.Clear();
    }

    static bool IsLagSensitive(MivvoRolls type) =>
        type
            is MivvoRolls.RecruitScrolls
                or MivvoRolls.RecruitShardsPurple
                or MivvoRolls.EventMonopoly
                or MivvoRolls.MutagenRolls
                or MivvoRolls.SuperMutagenRolls
                or MivvoRolls.CharmShardsRolls
                or MivvoRolls.RecruitOrbs
                or MivvoRolls.CharmSpins;

    static List<int> Read(JsonArray numbers) => [.. numbers.Select(static number => Core.TryParseInt(number))];

    [OnRecord(UserDataType.MivvoRolls)]
    static void Load() => MivvoRolls.LoadMivvoRolls(UserData.GetStringValue(UserDataType.MivvoRolls));

    /// <summary>Adds new numbers to their queues. Those of the login check are skipped: the login reads the whole queues right after it.</summary>
    [OnAnswerKey(AnswerKeys.Rolls, IsStart = true)]
    static void Receive(JsonNode? payload, ServerAnswer answer)
    {
        if (answer.Call != PlayFabCalls.LOGIN_CHECK)
            MivvoRolls.LoadAddonRolls(answer.Key, payload);
    }

    [Reset]
    static void Reset() => MivvoRolls.Clear();
}
