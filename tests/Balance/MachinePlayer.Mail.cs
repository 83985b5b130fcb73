using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    void ClaimMail()
    {
        var ids = Look(player => new JsonArray([.. player.Records.Array(UserDataType.MailData).Select(mail => mail!["Id"]!.DeepClone())]));
        if (ids.Count > 0)
            Call("MAIL_ACTION", new() { ["indexes"] = ids, ["deleteList"] = ids.DeepClone() });
    }
}
