/*
 * Prepares summons for a script: which fighters come next, how many slots there are, and the
 * reveal of a single fighter. Next writes the order into the backend's queue and then loads a copy
 * into MivvoRolls, so that both hold the same fighters.
 */
using System.Text.Json.Nodes;
using Game;
using Game.Store;
using Game.Summon;
using Rules;
using static Rules.Enums;

namespace Script;

static class SummonCommands
{
    /// <summary>"next RecruitScrolls King, Hado": who comes next, on both sides.</summary>
    [Command("next QUEUE FIGHTER, …")]
    static void Next(string rest)
    {
        // Split in two at most, so the spaces after the commas stay within the names and are
        // trimmed later. A queue without names throws.
        var (kind, names) = rest.Split(' ', 2) is [var first, var others]
            ? (Enum.Parse<MivvoRolls>(first, true), others)
            : throw new InvalidOperationException("name a queue and its fighters.");
        var heroes = names.Split(',', StringSplitOptions.TrimEntries).Select(name => (int)Enum.Parse<HeroName>(name, true)).ToList();
        JsonNode? queue = null;
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                var rolls = player.Records.Rolls(kind);
                for (var i = 0; i < heroes.Count; i++)
                    rolls[i] = heroes[i];
                // Cloned after the new entries are in, so the copy has them and also the untouched
                // rest of the queue, yet shares no nodes with the backend's own.
                queue = rolls.DeepClone();
            }
        );
        MivvoRolls.ClearRolls(kind);
        MivvoRolls.LoadAddonRolls("CACHE_PAYLOAD_" + kind, queue);
    }

    /// <summary>Room for this many fighters, from the next login on.</summary>
    [Command("rooms COUNT")]
    static void Rooms(string count) =>
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player => player.Records.Get(HeroSlotsRecord.Key).Slots = int.Parse(count, System.Globalization.CultureInfo.InvariantCulture)
        );

    /// <summary>A fighter whom the player has got elsewhere.</summary>
    [Command("reveal FIGHTER [twice] [gifts|masters]")]
    static void Reveal(string rest)
    {
        var words = rest.Split(' ');
        // Without its word a slot goes back to null, so the choice of an earlier reveal does not
        // linger. Both are set before the screen opens.
        BeginnerSaleData.selectedSlot = words.Contains("gifts") ? 0 : null;
        GrandmasterSaleData.SelectedSlot = words.Contains("masters") ? 0 : null;
        Screens.Open<UI_HeroReveal>(s =>
        {
            s.heroData = new HeroData((int)Enum.Parse<HeroName>(words[0], true), 1);
            s.showDouble = words.Contains("twice");
        });
    }
}
