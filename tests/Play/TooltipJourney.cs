using Game;

namespace PlayTests;

public sealed class TooltipJourney
{
    const string Smash = "smash; give SmashTickets 12, SmashBossTickets 3; ",
        City = "open Guild; tap tab#3; tap ClubSmashEvent; wait 0.5; ",
        Boss = Smash + "day +2; restart; " + City + "tap pages/tab#2; wait 0.3; ";

    [Theory]
    [InlineData("drop chance after each win", Smash + "day +2; restart; " + City + "tap raid; wait 3; tap drop")]
    [InlineData("drop chance after each attack", Boss + "tap raid; wait 1; tap drop")]
    [InlineData("dealt to the Daily Boss", Boss + "tap guild damage")]
    [InlineData("double points", Smash + "day +4; restart; " + City + "tap doubled")]
    [InlineData("Refills in", TechnoSamples.Player + TechnoSamples.Open + "tap TechnoTickets")]
    [InlineData(
        "Send drinks to",
        "give XpLevel 60, Progress_Campaign 30; week cars; event CarSmash; tap collect; wait 0.5; tap drinks; wait 0.5; tap task/claim"
    )]
    [InlineData("among all players", "board Progress_Campaign; tap explain rank")]
    [InlineData(
        "with one key",
        "give XpLevel 60; guild member; guildweek boss; open Guild; tap tab#3; tap BossHunt; wait 1; key Escape; wait 1; tap auto battle"
    )]
    public void A_tap_explains(string text, string script)
    {
        using var game = new Journey();
        game.Play(script.Split("; "));
        Assert.Contains(UI_ToolTipWidget.Instance!.Node.FindAll<Engine.Label>(), label => label.Text.Contains(text));
    }
}
