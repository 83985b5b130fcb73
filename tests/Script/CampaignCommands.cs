using System.Collections;
using System.Globalization;
using Engine;
using Game;
using Game.Progression;
using Game.Summon;
using Rules;

namespace Script;

/// <summary>What belongs to levels, of the campaign and of the account.</summary>
static class CampaignCommands
{
    /// <summary>"announce Market": a feature, or one of the talks of the first steps.</summary>
    [Command("announce WHAT")]
    static void Announce(string what)
    {
        if (Enum.TryParse<XpUnlockRules.XpUnlockType>(what, true, out var feature))
            XpUnlocksManager.LaunchUnlockPopup(feature);
        else
            XpUnlocksManager.LaunchUnlockPopup(Enum.Parse<XpUnlocksManager.LocalUnlockType>(what, true));
    }

    /// <summary>"sewerlimit Red": today's wins in a faction's sewer are used up.</summary>
    [Command("sewerlimit FACTION")]
    static IEnumerator UseUpSewer(string faction)
    {
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
                player
                    .Records.Get(GrantBook.Key)
                    .Raise(SewerRules.GetDailyKey(Enum.Parse<Enums.ColorType>(faction)), SewerRules.MAX_DAILY_ATTEMPTS)
        );
        return GameCommands.Give("Gems 0");
    }

    /// <summary>Taps through whatever the lantern lighter has to say now.</summary>
    [Command("listen")]
    internal static IEnumerator Listen(string rest)
    {
        var speech = new System.Numerics.Vector2(0, 130 - ScreenX.Height / 2f);
        for (var end = Time.RealNow + 60; UI_UnlockPopup.IsOn; )
        {
            if (Time.RealNow > end)
                throw new InvalidOperationException("the guide does not stop talking.");
            Pointer.Report(speech, true);
            yield return null;
            Pointer.Report(speech, false);
            yield return Wait.RealSeconds(0.2f);
        }
    }

    /// <summary>Presses what the hand points at.</summary>
    [Command("follow")]
    internal static IEnumerator Follow(string rest)
    {
        for (var end = Time.RealNow + 30; Widgets.TryFind("ring") is null; )
        {
            if (Time.RealNow > end)
                throw new InvalidOperationException("the hand points at nothing.");
            yield return null;
        }
        yield return Wait.RealSeconds(0.4f);
        var place = Aim.Centre(Widgets.Find("ring"));
        Pointer.Report(place, true);
        yield return null;
        Pointer.Report(place, false);
        yield return Wait.RealSeconds(0.3f);
    }

    /// <summary>For so long does nothing but what a new player is asked to, and closes what opens by itself.</summary>
    [Command("obey SECONDS")]
    static IEnumerator Obey(string seconds)
    {
        for (var end = Time.RealNow + float.Parse(seconds, CultureInfo.InvariantCulture); Time.RealNow < end; )
        {
            if (UI_UnlockPopup.IsOn && UI_XpLevelUpPopup.Instance is null)
                yield return Listen(""); // the guide waits for new levels
            else if (Widgets.TryFind("ring") is not null)
                yield return Follow("");
            else if (UI_RecruitPopup.IsSummoningNow || Widgets.TryFind("tap to open") is not null) // anywhere will do
            {
                Pointer.Report(default, true);
                yield return null;
                Pointer.Report(default, false);
            }
            else if (
                ((string[])["collect level", "continue", "skip"]).FirstOrDefault(static name =>
                    Widgets.TryFind(name) is { } node && Aim.Obstacle(node) is null
                ) is
                { } name
            )
            {
                var place = Aim.Centre(Widgets.Find(name));
                Pointer.Report(place, true);
                yield return null;
                Pointer.Report(place, false);
            }
            yield return Wait.RealSeconds(0.5f);
        }
    }
}
