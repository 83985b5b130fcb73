using System.Text.Json.Nodes;
using Saves;
using static Rules.Enums;

namespace BackendTests;

public sealed class OldSaveTests : IDisposable
{
    readonly TestClient client = new(OldSaves.Copy(OldSaves.FirstRelease)) { Device = "device-of-a-test" };

    public OldSaveTests() => client.Clock.Advance(OldSaves.SameMorning - client.Clock.UtcNow);

    public void Dispose()
    {
        client.Dispose();
        Directory.Delete(client.Folder, recursive: true);
    }

    [Fact]
    public void An_update_in_the_middle_of_a_day_takes_nothing_and_deals_nothing_twice()
    {
        Assert.False((bool)client.Login()["created"]!);
        var before = client.Load();
        var after = client.Enter().Load();

        Assert.Equal(43, after["inventory"]!.AsArray().Count);
        Assert.Equal(before["inventory"]!.ToJsonString(), after["inventory"]!.ToJsonString());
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
        Assert.All(kept, kind => Assert.Equal((string)before["userData"]![$"{kind}"]!, (string)after["userData"]![$"{kind}"]!));
    }

    [Fact]
    public void The_file_from_before_the_update_is_kept_as_it_was()
    {
        client.Enter();
        var kept = Assert.Single(Directory.GetFiles(client.Folder, "production.before-*.db"));
        var bytes = File.ReadAllBytes(kept);
        Assert.Equal(1, bytes[63]); // the last byte of the version in the file's header
        client.Restart();
        Assert.Equal(bytes, File.ReadAllBytes(kept));
    }

    /// <summary>Holds for every feature that is added from now on, without a line here.</summary>
    [Fact]
    public void An_old_account_has_every_record_that_a_new_one_has()
    {
        var old = Kinds(client.Enter());
        client.Device = "another-device";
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
            var met = (JsonObject)player.Records.Hidden("Hooks")["met"]!;
            Assert.True(met.Remove("RelicShop.Deal") && met.Remove("QuestFunctions.Deal"));
        });
        Assert.Equal(all, Kinds(client.Enter()));
    }

    static List<string> Kinds(TestClient client) => [.. client.Load()["userData"]!.AsObject().Select(record => record.Key).Order()];
}
