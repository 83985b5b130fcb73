using System.Text.Json.Nodes;
using Game.Lobby;

namespace Game.Account;

/// <summary>What the settings pay and charge. Only the backend knows the codes and the free names, so the wallet follows its answer.</summary>
public static class AccountChanges
{
    public static IReadOnlyList<Reward> PayCode(JsonNode? result)
    {
        var rewards = MailRewards.Read(result);
        MivvoHelper.ClaimRewards(rewards);
        return rewards;
    }

    public static void ChooseAvatar(int avatar)
    {
        PlayFabManager.SaveAvatar(avatar);
        Statistics.SetValueLocally(StatisticsType.AvatarIndex, avatar);
    }

    /// <summary>The backend takes the name and its price together, and the player's gems follow.</summary>
    /// <param name="done">Gets why it was refused, or nothing.</param>
    public static void SubmitNameChange(string name, Action<string?> done)
    {
        var old = UserProfile.DisplayName;
        ServerLink.Send(
            Requests.SetDisplayName,
            new() { ["displayName"] = name },
            answer =>
            {
                var taken = answer["displayName"]?.ToString() ?? name;
                UserProfile.SetValue(UserProfile.ProfileDataType.DisplayName, taken);
                Inventory.LoadCurrencyClaims(answer[AnswerKeys.Currencies]); // a purchase sets all balances to the last that were heard
                if (!DisplayNames.IsRenameFree(old))
                {
                    Inventory.ChargeCurrency(Currency.Gems, CloudStats.GetValue(CloudStats.StatType.UsernameGemCost));
                    PlayFabManager.ChargeUsernameChange(taken, old);
                }
                UI_HUD.Instance?.UpdateXpBar();
                done(null);
            },
            error => done(error.Sentence)
        );
    }
}
