using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class RecordKeyTests
{
    const string Stored = """{"0":{"Stars":"2","OpenTime":"2026-05-04T11:00:00.000Z","Level":1},"1":{"OpenTime":""}}""";

    [Fact]
    public void A_record_is_written_only_when_it_was_changed()
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Records.Set(UserDataType.Stalls, JsonNode.Parse(Stored)!));
        client.Edit(player => Assert.Equal([2, 1], player.Records.Get(StallRecord.Key).Values.Select(stall => stall.Stars)));
        Assert.Equal(Stored, client.Record(UserDataType.Stalls).ToJsonString());

        client.Edit(player => player.Records.Get(StallRecord.Key)[1].Level++);
        Assert.Equal(
            """{"0":{"Stars":2,"OpenTime":"2026-05-04T11:00:00.000Z"},"1":{"Stars":1,"Level":2}}""",
            client.Record(UserDataType.Stalls).ToJsonString()
        );
    }

    [Fact]
    public void A_change_by_hand_cannot_get_lost_beside_a_typed_one()
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
        {
            player.Records.Get(StallRecord.Key);
            Assert.Throws<InvalidOperationException>(() => player.Records.Object(UserDataType.Stalls));
        });
    }
}
