/*
 * Checks how the player's records are read, changed locally and merged with claims from the
 * backend, and how stalls, collections and daily grants are derived from them. Most tests pass raw
 * record text through Login and then ask the static accessors of UserData or a class built upon
 * it. That state is shared by the whole process, so Dispose empties it and puts the real clock
 * back after each test.
 */
using System.Text.Json.Nodes;
using Game.Stall;
using static Game.UserData;
using static Rules.Enums;

namespace Game.Tests.State;

public sealed class RecordTests : IDisposable
{
    /// <summary>
    /// A fixed day keeps whatever depends on the date the same on every run.
    /// </summary>
    readonly GameClock clock = GameClock.Manual(GameCalendar.Zero.AddDays(700));

    public RecordTests() => CloudStats.Clock = clock;

    public void Dispose()
    {
        UserData.Clear();
        CollectionData.Clear();
        UserData.TimeStamps.Clear();
        CloudStats.Clock = GameClock.Real();
    }

    /// <summary>
    /// Registers the texts under lower-case names and then unpacks them, in that order. Called
    /// without records it is still a login, only an empty one.
    /// </summary>
    static void Login(params (UserDataType kind, string text)[] records)
    {
        RegisterUserData(
            new JsonObject(
                records.Select(record => KeyValuePair.Create<string, JsonNode?>(record.kind.ToString().ToLowerInvariant(), record.text))
            )
        );
        UnpackUserData();
    }

    /// <summary>Stars of the street's stalls in their order. The one behind the player's own can be seen, and is locked.</summary>
    [Theory]
    [InlineData("", "1 -1")]
    [InlineData("""{"0":{"Stars":-1}}""", "-1 -1")]
    [InlineData("""{"0":{"Stars":3,"Level":4},"1":{"Level":2},"2":{"Stars":0}}""", "3 1 0 -1")]
    [InlineData("""{"0":{"Stars":2},"1":"damaged","20":{"Stars":5},"nobody":{}}""", "2 -1")]
    public void The_street_is_made_of_the_players_record(string record, string stars)
    {
        // The tables come first, then the record, and only then are the stalls built from both. In
        // the third case stall 1 has a level but no stars and gets 1; in the last one the damaged
        // entry, number 20 and the unknown name are dropped, which leaves "2 -1".
        Tables.Load();
        Login((UserDataType.Stalls, record));
        PopulateStores();
        Assert.Equal(stars, string.Join(' ', StoreManager.StoresData.Values.Select(static stall => stall.Stars)));
        StoreManager.Clear();
    }

    /// <summary>
    /// A key is an index in an array and a name in an object, and a number may be written as text.
    /// A key out of range, an empty record or a damaged one counts as 0.
    /// </summary>
    [Theory]
    [InlineData("[4,7,9]", 2, 9)]
    [InlineData("""{"2":"6"}""", 2, 6)]
    [InlineData("""{"2":6}""", 2, 6)]
    [InlineData("[4]", 2, 0)]
    [InlineData("[4]", -1, 0)]
    [InlineData("", 2, 0)]
    [InlineData("{damaged", 2, 0)]
    public void Counts_are_found_in_whatever_form_a_record_has(string text, int key, int count)
    {
        Login((UserDataType.ZoneDrops, text));
        Assert.Equal(count, GetIntValue(UserDataType.ZoneDrops, key));
    }

    /// <summary>
    /// With no record a new object is made; an array is filled with zeros up to the index, so "[1]"
    /// becomes "[1,0,0,5]". Text "2" plus 5 is stored as the number 7, and a record that is neither
    /// form is left as it was.
    /// </summary>
    [Theory]
    [InlineData(null, """{"3":5}""")]
    [InlineData("""{"3":"2"}""", """{"3":7}""")]
    [InlineData("[1]", "[1,0,0,5]")]
    [InlineData("[]", "[0,0,0,5]")]
    [InlineData("text", "text")]
    public void Adding_keeps_the_form_of_the_record(string? before, string after)
    {
        if (before is null)
            Login();
        else
            Login((UserDataType.Materials, before));
        AddValueLocally(UserDataType.Materials, 3, 5);
        Assert.Equal(after, GetStringValue(UserDataType.Materials));
    }

    [Fact]
    public void Before_a_login_nothing_is_found_and_nothing_is_kept()
    {
        AddMaterialLocally(MaterialType.Hammer, 3);
        Assert.Equal(0, GetMaterial(MaterialType.Hammer));
        Assert.False(IsLoaded);
    }

    /// <summary>
    /// The check runs before the login, so the claims have to be held until then. Afterwards
    /// TechTreeData has the claimed 2 and ZoneDrops the claimed 12, while Materials keeps the
    /// login's 4 against a claimed 9.
    /// </summary>
    [Fact]
    public void Claims_wait_for_the_login_and_then_replace_only_what_the_backend_keeps()
    {
        LoadUserDataClaims(
            new JsonObject
            {
                ["TechTreeData"] = new JsonObject { ["a"] = 2 },
                ["Materials"] = new JsonObject { ["1"] = 9 },
                ["ZoneDrops"] = 12,
                ["Nobody"] = 1,
            }
        );
        CheckUserDataDisparity(PlayFabCalls.BATTLE);
        Login((UserDataType.TechTreeData, "{}"), (UserDataType.Materials, """{"1":4}"""));
        Assert.Equal(2, GetIntValue(UserDataType.TechTreeData, "a"));
        Assert.Equal(4, GetIntValue(UserDataType.Materials, 1));
        Assert.Equal(12, GetIntValue(UserDataType.ZoneDrops));
    }

    [Fact]
    public void What_was_taken_once_stays_taken()
    {
        Login((UserDataType.CollectionData, """{"arenamilestone":[0,"1"]}"""));
        Assert.False(CollectionData.IsCollected(CollectionType.DailySale, -1));
        CollectionData.AddCollectionLocally(CollectionType.ArenaMilestone, 2);
        CollectionData.CollectGlobeLocally(5, 3);
        // Clearing drops what CollectionData holds itself; the answers below must therefore come
        // from the record in UserData, where both additions were written.
        CollectionData.Clear();
        Assert.Equal([0, 1, 2], CollectionData.GetCollections(CollectionType.ArenaMilestone));
        Assert.True(CollectionData.IsCollected(CollectionType.GlobeShop4, 3));
    }

    [Fact]
    public void What_is_used_up_today_stands_in_the_record_by_name()
    {
        // DailyMarket stands at 0 and is used up; the guild roll has no entry and is still
        // available.
        Login((UserDataType.DailyGrants, """{"DailyMarket":0}"""));
        Assert.Equal((false, true), (IsFreeMarketItemAvailable, IsFreeGuildRollAvailable));
        Assert.False(IsVipDailyAvailable); // no VIP level
    }
}
