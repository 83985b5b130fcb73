using System.Text.Json.Nodes;

namespace Backend;

/// <summary>Parts of a record, by name. A missing one is made, and changes to it are kept.</summary>
static class Parts
{
    public static JsonArray Array(this JsonObject record, string key)
    {
        if (record[key] is not JsonArray part)
            record[key] = part = [];
        return part;
    }

    public static JsonObject Object(this JsonObject record, string key)
    {
        if (record[key] is not JsonObject part)
            record[key] = part = [];
        return part;
    }
}
