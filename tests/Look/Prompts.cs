/*
 * Shows prompts, a reward and a cheering text with sample content, without playing up to the place
 * where the game has them. Show first registers balances and makes sure there is a nest for
 * popups, then hands the chosen example to GeneralManager. Take hangs its item beside that nest,
 * so it needs one to exist, for instance from an earlier "prompt".
 */
using Engine;
using Game;
using Rules;
using Script;

namespace Look;

/// <summary>Prompts as features ask them.</summary>
static class Prompts
{
    /// <summary>
    /// The values are functions, so each call of Show gets fresh data and not an object that an
    /// earlier prompt has already used. A new key belongs in the hint of the command too.
    /// </summary>
    static readonly Dictionary<string, Func<Prompt.Data>> examples = new()
    {
        ["question"] = () =>
            new()
            {
                Title = "Log out?",
                Message = "The market keeps your place, and the lanterns stay lit.",
                VendorName = "vendor_settings_turtle",
                YesCallBack = Nothing,
                NoCallBack = Nothing,
            },
        ["notice"] = () =>
            new()
            {
                Title = "New day",
                Message = "New gifts have arrived.",
                VendorName = "vendor_bat2",
                YesCallBack = Nothing,
            },
        ["error"] = () =>
            new()
            {
                Title = "Oops",
                Message = "Something went wrong. We start again from where you were, and nothing is lost.",
                PromptType = Prompt.PromptType.Error,
                YesCallBack = Nothing,
            },
        ["offer"] = () =>
            new()
            {
                Title = "Mama's Knives",
                Message = "Your stall sold out. Take a fresh batch and she will sharpen it for you.",
                VendorName = "vendor_panda",
                YesCallBack = Nothing,
                NoCallBack = Nothing,
                Exchange = new()
                {
                    PriceCurrency = Enums.Currency.Gems,
                    Price = 20,
                    Reward = Enums.Currency.SummonScrolls,
                    RewardAmount = 3,
                },
            },
    };

    static void Nothing() { }

    [Command("prompt question|notice|error|offer")]
    static void Show(string name)
    {
        Inventory.RegisterCurrencies(
            new()
            {
                ["GE"] = 2450,
                ["GO"] = 128_400,
                ["TI"] = 86,
                ["SC"] = 4,
            }
        );
        // A nest that exists is used again, so a second "prompt" does not add the scenery once
        // more.
        if (PopupHelper.PopupNest is null)
        {
            Stage.Root.Add(Kit.Scenery("BATTLE_CAMPAIGN_A1"));
            var nest = new Node("screens");
            Stage.Root.Add(nest);
            PopupHelper.PopupNest = nest;
        }
        // The name is looked up last: an unknown one throws here, after the balances and the nest
        // are in place.
        GeneralManager.ShowPromptMessage(examples[name]());
    }

    /// <summary>A reward is taken in the middle of the screen.</summary>
    [Command("take KIND AMOUNT")]
    static void Take(string rest)
    {
        // "take Gems 20" gives the name of a currency and a whole number. They are parsed after
        // the item is on the stage, so a wrong word throws but leaves the item there.
        var words = rest.Split(' ');
        var item = Kit.Item();
        PopupHelper.PopupNest!.Parent!.Add(item.Node.At(0, 60));
        item.UpdateMyVisuals(Enum.Parse<Enums.Currency>(words[0]), int.Parse(words[1]));
        item.ShowCollectionFX_NEW(true);
    }

    [Command("cheer TEXT")]
    static void Cheer(string text) => FXManager.Instance!.ShowText(text, System.Numerics.Vector2.Zero, Enums.TextTypes.Yellow);
}
