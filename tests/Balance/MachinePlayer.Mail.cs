/*
 * Claims and deletes all mail at each login.
 */
using System.Text.Json.Nodes;
using Rules;

namespace Balance;

sealed partial class MachinePlayer
{
    void ClaimMail()
    {
        var ids = Look(player => new JsonArray([.. player.Records.Get(MailRecord.Key).Select(static mail => (JsonNode)mail.Id)]));
        // A JSON node can have only one parent, so the second list must be a clone.
        if (ids.Count > 0)
            Call("MAIL_ACTION", new() { ["indexes"] = ids, ["deleteList"] = ids.DeepClone() });
    }
}
