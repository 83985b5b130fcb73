/*
 * Checks when a hard mode boss may be fought and what a mutagen card is worth and pays. The boss
 * test writes level, beaten slots and team through Edit and then sends a single battle call. The
 * card tests take their expected rewards from MutagenCardRules and the tuning, so they follow
 * changed numbers without being edited.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public sealed class HardModeTests
{
    /// <summary>
    /// A null refusal means that the battle is allowed. Slot 8 opens with six slots beaten but not
    /// with five, and slot 7 stays closed even then. Green is refused at slot 0 yet accepted at
    /// slot 8, so the faction rule depends on the slot.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, ColorType.Blue, null)]
    [InlineData(0, 0, 1, ColorType.White, null)]
    [InlineData(0, 6, 8, ColorType.Green, null)]
    [InlineData(0, 0, 0, ColorType.Green, "factions")]
    [InlineData(0, 1, 0, ColorType.Red, "cannot be fought")]
    [InlineData(0, 5, 8, ColorType.Red, "cannot be fought")]
    [InlineData(0, 6, 7, ColorType.Red, "cannot be fought")]
    [InlineData(0, 0, 9, ColorType.Red, "cannot be fought")]
    [InlineData(3, 0, 0, ColorType.Red, "another day")]
    [InlineData(200, 0, 0, ColorType.Red, "ends here")]
    public void A_boss_is_fought_only_when_and_by_whom_it_may_be(int level, int beaten, int slot, ColorType faction, string? refusal)
    {
        using var client = new TestClient().Enter().Reach(Unlock.HardMode);
        client.Edit(player =>
        {
            player.Statistics[StatisticsType.HardModeLevel] = level;
            // Marks the slots from 0 upwards as beaten: 6 gives 0 to 5, and 0 gives an empty list.
            player.Records.Get(HardModeRecord.Key).SlotsBeat = [.. Enumerable.Range(0, beaten)];
            LockTests.PutInTeam(player, faction);
        });
        var battle = new BattleCall((int)BattleMode.HardMode, "0", Slot: slot);
        if (refusal is null)
            client.Call(battle);
        else
            Assert.Contains(refusal, client.Refused(battle));
    }

    [Fact]
    public void A_card_is_worth_what_it_promises()
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
            Assert.All(
                MutagenCardRules.All,
                card =>
                    Assert.InRange(
                        Products.ValuePercent(
                            player.Buyer,
                            card.Product,
                            [.. card.Bonus(player.Tuning), .. card.Daily(player.Tuning, card.Days(player.Tuning))]
                        ),
                        card.Value,
                        2 * card.Value
                    )
            )
        );
    }

    [Fact]
    public void A_card_pays_for_each_of_its_days_once_even_after_a_long_absence()
    {
        using var client = new TestClient().Enter().Reach(Unlock.HardMode);
        Assert.True(client.Buy(PurchaseType.MutagenCard));
        // The letters cover 1 + 1 + 28 = 30 days. The absence of 40 days is cut to the 28 that
        // remain, and neither entering twice at the same time nor entering after the end adds a
        // letter.
        foreach (var days in (int[])[1, 0, 40, 1])
        {
            client.Clock.Advance(TimeSpan.FromDays(days));
            client.Enter();
        }
        var letters = client.Record(UserDataType.MailData).AsArray().Where(mail => (string)mail!["Title"]! == "hardmode_card_mail_title");
        Assert.Equal(
            ((int[])[1, 1, 28]).Select(days => MailRewards.Write(MutagenCardRules.All[0].Daily(client.Tuning, days)).ToString()),
            letters.Select(mail => mail!["Rewards"]!.ToString())
        );
    }
}
