/*
 * Tests the town view as a finger and the back key meet it: buttons, notes, the dimming behind a
 * question, and badges. The large test taps what can be reached and compares the line from Seen()
 * before and after, then relies on GoHome to get back with the back key. Prepare starts from home
 * and opens a view, so it comes before each tap. Buttons are remembered by the text of Place, not
 * by object, because a tap may rebuild the town.
 */
using Engine;
using Game;
using Game.Lobby;
using Game.Progression;
using static Rules.Enums;

namespace PlayTests;

public sealed class LobbyTests
{
    /// <summary>What can lie over the street, and how it gets there.</summary>
    static readonly string[][] views =
    [
        [],
        ["left tray/more"],
        ["right tray/more"],
        ["hub"],
        ["battle"],
    ];

    /// <summary>
    /// The first row is a new player, the second one far enough on to have more buttons. The floor
    /// for the count at the end differs accordingly.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("give XpLevel 60, Joe 50 11, Ruby 30, Smith 20, Gems 500, Tickets -3")]
    public void Every_button_of_the_lobby_answers_and_none_leads_into_a_dead_end(string gifts)
    {
        using var game = new Journey();
        if (gifts.Length > 0)
            game.Play(gifts);
        var faults = new List<string>();
        var count = 0;
        // The trays open with the last line of a beginner's list.
        foreach (
            var view in views.Where(static view =>
                Statistics.Quests.IsBeginnersQuestCompleted || !view.Any(static step => step.Contains("tray"))
            )
        )
        {
            Prepare(game, view);
            // The places are listed before the first tap, since tapping changes what Buttons()
            // finds while the loop runs.
            foreach (var place in Buttons().Select(Place).ToList())
            {
                if (Buttons().FirstOrDefault(button => Place(button) == place) is not { } button)
                    continue; // the tap before has used it up
                count++;
                var before = Seen();
                // Other kinds of button have no face. Their position is then null both times and
                // the check for springing back passes.
                var face = (button as ButtonHelper)?.Face.Node;
                var lay = face?.Position;
                game.Host.Tap(button);
                game.Host.Run(0.6f);
                if (Seen() == before)
                    faults.Add($"{place} does not answer.");
                if (!GoHome(game))
                    faults.Add($"From {place} there is no way back: {Seen()}");
                // Brings the view back for the next place. If home is still out of reach, the
                // assertion in Prepare ends the test here with the state it is stuck in.
                Prepare(game, view);
                // Compared only now, when the half second in Prepare has given the face time to
                // return. A button that the tap has destroyed has nothing to compare.
                if (!button.Destroyed && face?.Position != lay)
                    faults.Add($"{place} does not spring back: {lay} is now {face?.Position}");
            }
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
        // Guards against passing because hardly any button was found to tap.
        Assert.True(count > (Statistics.Quests.IsBeginnersQuestCompleted ? 20 : 12), $"Only {count} buttons were found.");
        game.Restart();
    }

    [Theory]
    [InlineData("give XpLevel 20, Tickets -12; stalls 1 1 1", "tickets/touch")]
    [InlineData("give XpLevel 20; tap collect gift; wait 2", "gift")]
    [InlineData("give Joe 2, Ash 2, Smith 2, Stone 2, Sarah 2, Progress_Campaign 1; stalls 1 1 1; wait 1", "campaign quest")]
    public void The_back_key_closes_a_note_before_it_asks_to_quit(string given, string opener)
    {
        using var game = new Journey();
        game.Play([.. given.Split("; "), "tap " + opener, "wait 0.5"]);
        // Without an open note the first press of the key would prove nothing.
        Assert.True(UI_MainScreen.Instance!.IsAnythingOpen);
        game.Play("key Escape", "wait 0.5");
        // The first press may close the note and no more. The question about quitting is for the
        // second.
        Assert.Equal((false, null), (UI_MainScreen.Instance.IsAnythingOpen, Prompt.Instance));
        game.Play("key Escape", "wait 0.5");
        Assert.NotNull(Prompt.Instance);
    }

    [Fact]
    public void A_question_over_an_open_panel_leaves_some_light_behind_it()
    {
        using var game = new Journey();
        game.Tap("hub");
        game.Host.Run(0.5f);
        GeneralManager.ShowPromptMessage(new() { Title = "?", NoCallBack = static () => { } });
        game.Host.Run(0.5f);
        // Multiplies the light that each dim layer lets through. Two layers of 0.4 leave 0.6 * 0.6
        // = 0.36, which is in range; two of 0.6 would leave 0.16, too dark. A gradient weakens its
        // layer by the alpha at its top.
        Assert.InRange(
            Stage
                .Root.FindAll<Sprite>()
                .Where(static sprite => sprite.Node.Name == "dim")
                .Aggregate(1f, static (light, dim) => light * (1 - dim.EffectiveAlpha * (dim.Gradient?.top.A ?? 1))),
            0.25f,
            0.4f
        );
    }

    /// <summary>
    /// Opens the view from home, so that leftovers of the last tap cannot count as part of it.
    /// </summary>
    static void Prepare(Journey game, string[] view)
    {
        Assert.True(GoHome(game), Seen());
        game.Tap(view);
        game.Host.Run(0.5f);
    }

    /// <summary>Those that a finger can reach now. An area that only keeps taps from what lies below is none.</summary>
    static IEnumerable<Button> Buttons() =>
        Stage.Root.Find("town")!.FindAll<Button>().Where(static button => button.Clicked is not null && Aim.Obstacle(button.Node) is null);

    /// <summary>
    /// The key by which a button is found again after a rebuild, so it has to stay the same while
    /// the town is open.
    /// </summary>
    static string Place(Button button) => button.Node.ToString();

    /// <summary>
    /// Stricter than the screen state alone: a question, a popup or an open tray also means not
    /// being home.
    /// </summary>
    static bool IsHome =>
        StateManager.ScreenState == ScreenState.MainLobby
        && Prompt.Instance is null
        && PopupHelper.PopupNest!.Children.Count == 0
        && !UI_MainScreen.Instance!.IsAnythingOpen;

    /// <summary>With nothing but the back key, once a new feature has been introduced.</summary>
    static bool GoHome(Journey game)
    {
        // An introduction is closed by listening to it, not with the back key.
        if (UI_UnlockPopup.IsOn)
            game.Play("listen", "wait 0.6");
        // Stops as soon as home is reached, because one more press there would open the question
        // about quitting. Five presses are the most a way back may take.
        for (var i = 0; i < 5 && !IsHome; i++)
        {
            game.Host.Press(Key.Escape);
            game.Host.Run(0.6f);
        }
        // An old toast that fades during the next tap would change Seen() and pass for an answer
        // of that button. The wait ends after 5 seconds and its outcome does not decide the
        // result.
        game.Host.RunUntil(static () => Toasts() == "", 5);
        return IsHome;
    }

    static string Toasts() =>
        string.Join(", ", Stage.Root.FindAll<UI_FeedbackWidget>().Select(static toast => toast.Node.Find<Label>()?.Text));

    /// <summary>Whatever a tap can change, in a line.</summary>
    static string Seen() =>
        $"{StateManager.ScreenState}; screens: {string.Join(", ", PopupHelper.PopupNest!.ChildrenNow().Select(static screen => screen.Name))}; "
        + $"hub {UI_Hub.Instance!.IsOn} {UI_Hub.Instance.IsHubView}; trays {string.Join(", ", Stage.Root.FindAll<UI_SideHUD>().Select(static tray => tray.IsOn))}; pizza {UI_PizzaTooltip.Instance!.IsOn}; gifts {UserData.Hourly.Streak}; toasts: {Toasts()}";

    /// <summary>The answer that brings a request for friendship, or the yes of a private guild, comes after the lobby was entered.</summary>
    [Fact]
    public void News_light_their_badge_while_the_player_is_in_town()
    {
        using var game = new Journey();
        game.Play("give XpLevel 30, Unlocks 65535", "guildweek pause");
        Hear(static (player, circle) => circle.Requests.Clear());
        // Both badges must be dark first, or their light later would prove nothing.
        Assert.Equal((false, false), (IsLit("friends"), IsLit("guild")));
        Hear(
            static (player, circle) =>
            {
                circle.Requests.Add(player.World.Residents.First().Id);
                Backend.Guilds.Admit(player, player.Id, player.World.Guilds.First(), player.Now);
            }
        );
        Assert.Equal((true, true), (IsLit("friends"), IsLit("guild")));

        void Hear(Action<Backend.Player, Backend.Circle> change)
        {
            // Changes the records on the server's side, behind the back of the running game, which
            // learns of it through the two checkups below.
            game.World.Backend.Edit(
                PlayFabLogin.PlayFabID!,
                player =>
                {
                    var circle = Backend.Circle.Of(player.World, player.Id);
                    change(player, circle);
                    // The circle is a record of its own beside the player and has to be saved here
                    // for the change to last.
                    circle.Save(player.World, player.Id);
                }
            );
            PlayFabManager.FriendsCheckup();
            PlayFabManager.CheckUpOnGuild(false);
            game.Settle();
            game.Play("wait 0.5");
        }

        // One active badge anywhere beneath the place is enough.
        static bool IsLit(string place) =>
            UI_MainScreen.Instance!.Node.Find(place)!.FindAll<Badge>().Exists(static badge => badge.Node.Active);
    }
}
