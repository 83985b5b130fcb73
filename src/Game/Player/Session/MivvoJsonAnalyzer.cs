/*
 * Logs an answer's total size as UTF-8 JSON and then that of each top-level part, largest first,
 * so the heaviest key heads the list.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>Writes into the development log which parts make an answer large.</summary>
public static class MivvoJsonAnalyzer
{
    public static void Analyze(JsonNode? payload, int minKb)
    {
        // With minKb 50 the threshold is 51,200 bytes, and a payload of exactly that size is still
        // logged.
        if (!MivvoHelper.IsDevEnviro || SizeOf(payload) is var total && total < minKb * 1024)
            return;
        Core.Log("TOTAL JSON SIZE: {0} bytes", total);
        foreach (
            var (name, size) in (payload as JsonObject ?? [])
                .Select(static part => (part.Key, SizeOf(part.Value)))
                .OrderByDescending(static part => part.Item2)
        )
            Core.Log("{0} = {1} bytes", name, size);
    }

    static int SizeOf(JsonNode? node) => Encoding.UTF8.GetByteCount(node?.ToJsonString() ?? "null");
}
