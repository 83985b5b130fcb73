/*
 * Checks that the settings record is read field by field, so that a value of the wrong kind falls
 * back to its default without spoiling the others. The text goes through the same registering and
 * unpacking as a login, and Dispose clears both the records and the settings read from them.
 */
using System.Text.Json.Nodes;
using static Game.UserData;
using static Rules.Enums;

namespace Game.Tests.State;

public sealed class SettingsRecordTests : IDisposable
{
    public void Dispose()
    {
        UserData.Clear();
        UserData.Settings.Clear();
    }

    /// <summary>
    /// Without an entry NotificationsSave reads as 7 and counts as not registered; an entry of 0
    /// does count as registered. Numbers written as text are accepted, but a 1 is not taken for
    /// true.
    /// </summary>
    [Theory]
    [InlineData("{}", null, null, true, 7, false)]
    [InlineData("""{"Music":1,"MusicVolume":null,"AdvancedAutoPromote":"no","NotificationsSave":"3"}""", null, null, true, 3, true)] // wrong kinds count as none
    [InlineData("""{"Music":false,"MusicVolume":"40","AdvancedAutoPromote":false,"NotificationsSave":0}""", false, 40, false, 0, true)]
    public void Settings_are_read_whatever_stands_in_the_record(
        string text,
        bool? music,
        int? volume,
        bool promotes,
        int notifications,
        bool registered
    )
    {
        RegisterUserData(new JsonObject { [nameof(UserDataType.SettingsData)] = text });
        UnpackUserData();
        Assert.Equal(
            (music, volume, promotes, notifications, registered),
            (
                UserData.Settings.Music,
                UserData.Settings.MusicVolume,
                UserData.Settings.AdvancedAutoPromote,
                UserData.Settings.NotificationsSaveRaw,
                UserData.Settings.IsNotificationRegistered
            )
        );
    }
}
