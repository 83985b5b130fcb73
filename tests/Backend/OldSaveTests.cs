/*
 * Runs today's backend on databases saved by earlier ones, to prove that an update loses nothing,
 * deals nothing twice and adds what newer features need. Each test works on its own copy of the
 * save, with the clock set to the morning of that save. Login alone leaves the account's records
 * as they were stored, while Enter brings them up to date, so the order of the two decides what a
 * test sees.
 */
using System.Text.Json.Nodes;
using Backend;
using Rules;
using Saves;
using static Rules.Enums;

namespace BackendTests;

public sealed class OldSaveTests : IDisposable
{
    /// <summary>
    /// The device is the one that the save knows, so a login finds the old account instead of
    /// creating one.
    /// </summary>
    readonly TestClient client = new(OldSaves.Copy(OldSaves.FirstRelease)) { Device = "device-of-a-test" };

    /// <summary>
    /// The clock moves by the difference, to stay within the day of the save. On another day the
    /// daily deals would rightly change, and the comparisons would mean nothing.
    /// </summary>
    public OldSaveTests() => client.Clock.Advance(OldSaves.SameMorning - client.Clock.UtcNow);

    public void Dispose()
    {
        // The backend has to let go of its database before the folder can be deleted.
        client.Dispose();
        Directory.Delete(client.Folder, recursive: true);
    }

    [Fact]
    public void An_update_in_the_middle_of_a_day_takes_nothing_and_deals_nothing_twice()
    {
        Assert.False((bool)client.Login()["created"]!);
        // Read between Login and Enter, which is the last moment to see the old state.
        var before = client.Load();
        var after = client.Enter().Load();

        Assert.Equal(43, after["inventory"]!.AsArray().Count);
        Assert.Equal(before["inventory"]!.ToJsonString(), after["inventory"]!.ToJsonString());
        // Goes through the old currencies only, so one that was added later does not fail the
        // test.
        Assert.All(before["currencies"]!.AsObject(), had => Assert.Equal((int)had.Value!, (int)after["currencies"]![had.Key]!));
        UserDataType[] kept =
        [
            UserDataType.Stalls,
            UserDataType.DragonsData,
            UserDataType.Teams,
            UserDataType.HeroSlotsData,
            UserDataType.HeroCardData,
            UserDataType.MarketData,
            UserDataType.QuestsDaily,
            UserDataType.RelicData,
            UserDataType.ScrollRecords,
            UserDataType.TavernData_v2,
        ];
        // The records are compared as text, so even a different order of their fields counts as a
        // change.
        Assert.All(kept, kind => Assert.Equal((string)before["userData"]![$"{kind}"]!, (string)after["userData"]![$"{kind}"]!));
    }

    [Fact]
    public void The_file_from_before_the_update_is_kept_as_it_was()
    {
        client.Enter();
        var kept = Assert.Single(Directory.GetFiles(client.Folder, "production.before-*.db"));
        var bytes = File.ReadAllBytes(kept);
        Assert.Equal(1, bytes[63]); // the last byte of the version in the file's header
        // Another start must not replace the kept file by one that is already updated.
        client.Restart();
        Assert.Equal(bytes, File.ReadAllBytes(kept));
    }

    /// <summary>Holds for every feature that is added from now on, without a line here.</summary>
    [Fact]
    public void An_old_account_has_every_record_that_a_new_one_has()
    {
        var old = Kinds(client.Enter());
        client.Device = "another-device";
        // Only what the new account has and the old one lacks is an error; the old one may have
        // more.
        Assert.Empty(Kinds(client.Enter()).Except(old));
    }

    [Fact]
    public void An_account_from_before_a_feature_gets_its_records_on_the_same_day()
    {
        var all = Kinds(client.Enter());
        client.Edit(player =>
        {
            player.Records.Remove(UserDataType.TechTreeData);
            player.Records.Remove(UserDataType.HeroCardData);
            player.Records.Remove(UserDataType.RelicData);
            player.Records.Remove(UserDataType.QuestsDaily);
            // The hooks that have already run for this player are noted here. Without removing
            // these two notes, their deals would not be made again on the same day. Remove gives
            // false for a missing name, so a renamed hook fails the test here.
            var met = (JsonObject)player.Records.Hidden("Hooks")["met"]!;
            Assert.True(met.Remove("RelicShop.Deal") && met.Remove("QuestFunctions.Deal"));
        });
        Assert.Equal(all, Kinds(client.Enter()));
    }

    [Theory]
    [InlineData("device-of-a-test", 20)]
    [InlineData("a-new-device", 1)]
    public void Only_candles_from_before_the_higher_prices_are_multiplied_and_only_once(string device, int factor)
    {
        client.Device = device;
        // The new account enters, and so is up to date before it gets its candles. The old one
        // gets them before its first entry, so they still count as candles of the old prices.
        if (factor == 1)
            client.Enter();
        else
            client.Login(); // the account's records stay as they were
        var letter = 0;
        client.Edit(player =>
        {
            // Grants the difference, negative if need be, so that the balance is exactly 7.
            player.Grant(Currency.Candles, 7 - player.Wallet[Currency.Candles]);
            letter = Mail.Send(player, "title", "message", new Reward(Currency.Candles, 3), new Reward(Currency.Gems, 5));
            var market = player.Records.Get(MarketOffer.Key);
            market[1] = new() { Currency = Currency.Candles, Amount = 1 };
            market[2] = new() { Currency = Currency.Orbs, Amount = 1 };
        });

        // The first start turns 7, 3 and 1 candles of the old account into 140, 60 and 20. The
        // second must leave them so; multiplying again would make 2800 of the 140. Gems and orbs
        // beside them never change.
        for (var start = 0; start < 2; start++)
        {
            client.Restart();
            client.Enter();
            Assert.Equal(7 * factor, client.Balance(Currency.Candles));
            var mail = client.Record(UserDataType.MailData).AsArray().Single(mail => (int)mail!["Id"]! == letter)!;
            Assert.Equal((3 * factor, 5), ((int)mail["Rewards"]!["Candles"]!, (int)mail["Rewards"]!["Gems"]!));
            var market = client.Record(UserDataType.MarketData);
            Assert.Equal((factor, 1), ((int)market[1]!["amount"]!, (int)market[2]!["amount"]!));
        }
    }

    /// <summary>What a record's class does not declare would be lost at the record's next change.</summary>
    [Fact]
    public void The_classes_of_the_records_hold_all_that_a_year_has_stored()
    {
        var folder = OldSaves.Copy(OldSaves.FirstYear);
        using (var year = new TestClient(folder) { Device = client.Device })
        {
            year.Login();
            var records = year.Load()["userData"]!;
            // Finds the record keys by reflection, so a new one is covered without being listed.
            // The types are compared by name because each key has its own type argument, and
            // dynamic lets Read and Write be called without knowing it. Kinds that the save does
            // not contain are skipped.
            foreach (var field in typeof(RecordKey<>).Assembly.GetTypes().SelectMany(static type => type.GetFields()))
                if (
                    field.IsStatic
                    && field.FieldType.Name == typeof(RecordKey<>).Name
                    && field.GetValue(null) is { } found
                    && (dynamic)found is var key
                    && (string?)records[$"{key.Kind}"] is { } text
                )
                {
                    var stored = JsonNode.Parse(text)!;
                    // Reads the stored record into its class and writes it back; whatever the
                    // class does not declare is missing from the result.
                    Assert.True(Holds(key.Write(key.Read(stored)), stored), $"{key.Kind}");
                }
        }
        Directory.Delete(folder, recursive: true);

        // Looks from the stored side only: the written record may have additional fields but must
        // contain each stored one with an equal value. A stored null also matches a field that is
        // not written. Lists must have the same length and agree place by place.
        static bool Holds(JsonNode? written, JsonNode? stored) =>
            stored switch
            {
                JsonObject parts => parts.All(part => Holds(written?[part.Key], part.Value)),
                JsonArray items => items.Count == written?.AsArray().Count && items.Zip(written.AsArray(), Holds).All(static held => held),
                _ => JsonNode.DeepEquals(written, stored),
            };
    }

    /// <summary>
    /// Sorted, so that two accounts can be compared whatever the order in which their records were
    /// made.
    /// </summary>
    static List<string> Kinds(TestClient client) => [.. client.Load()["userData"]!.AsObject().Select(record => record.Key).Order()];
}
