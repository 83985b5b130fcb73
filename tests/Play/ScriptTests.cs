/*
 * Builds a small stage by hand, plays a text script on it and then checks the messages of scripts
 * that fail. The nodes hang under the static Stage.Root, while the host that drives them belongs
 * to the test and is disposed with it. The failing lines run on the state that the first script
 * leaves behind.
 */
using Engine;
using Script;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)] // there is one stage

namespace Play.Tests;

public sealed class ScriptTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_script_plays_as_a_player_does_and_says_which_line_fails()
    {
        var (gems, name) = (new Label("0", 20), new Label("name", 20));
        var field = new TextField(name);
        // Both buttons write into the one gems label, each its own amount, so the label tells
        // which was tapped.
        Node Claim(int amount) =>
            new Node("claim") { X = amount }.With(
                new Widget { Size = new(40, 40) },
                new Label("Claim", 20),
                new Button(() => gems.Text = $"{amount}")
            );
        var popup = new Node("popup", new Node("name").With(name, new Widget(), field)) { Y = 300, Active = false };
        Stage.Root.Add(new Node("gems") { Y = -300 }.With(gems), new Node("row", Claim(50)), new Node("row", Claim(100)), popup);
        field.Submitted = () => popup.Active = false;
        // Opens the popup only after half a second, so that "until popup" has something to wait
        // for.
        Tweens.Value(popup, 0, 1, 0.5f, _ => { }).OnComplete(() => popup.Active = true);

        Player.Play(
            host,
            "# the second row",
            "expect gems = 0",
            "tap row#2/claim",
            "expect gems = 100",
            "tap \"Claim\"",
            "expect gems = 50",
            "until popup",
            "tap name",
            "type Joe",
            "expect name = Joe",
            "key enter",
            "expect no popup",
            "shot nothing"
        );

        // The empty first line is counted too, which makes the failing line number 2.
        void Fails(string line, string why) =>
            Assert.StartsWith($"Line 2, '{line}': {why}", Assert.Throws<ScriptException>(() => Player.Play(host, "", line)).Message);
        Fails("expect gems = 7", "it shows '50'.");
        // The two claims share a name and are listed once.
        Fails("tap mail", "there is no mail to be seen. There are: claim.");
        Fails("jump", "there is no command 'jump'. There are:\n  ");
        Fails("expect no gems", "'gems' can be seen.");
    }
}
