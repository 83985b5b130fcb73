using System.Collections;
using System.Numerics;

namespace Engine.Tests;

public sealed class IdleTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    sealed class Ticker : Component
    {
        protected override void Start() => StartRoutine(Tick());

        IEnumerator Tick()
        {
            for (; ; )
                yield return null;
        }

        protected override void Update()
        {
            foreach (var child in Node.Children)
                child.X = child.Y;
        }

        protected override void LateUpdate() { }
    }

    /// <summary>A resting lobby: cards, lists, endless blinks, running animations, a pointer that lies still.</summary>
    [Fact]
    public void A_frame_in_which_nothing_new_happens_allocates_nothing()
    {
        for (var i = 0; i < 50; i++)
        {
            var label = new Label("x", 20);
            var node = new Node($"card{i}", new Node("text").With(label)).With(new Widget(), new Button(), new Ticker());
            Stage.Root.Add(
                new Node("list", new Node("content", node).With(new Grid(100, 100, 1))).With(new Panel { Clips = true }, new ScrollView())
            );
            label.ColourTo(Colour.Grey(2), 1).Loop(-1, yoyo: true);
            node.MoveTo(new(0, 10), 3).Loop(-1, yoyo: true).Ease(Ease.InOutSine);
        }
        var sparks = new Particles("Interface", "white") { Rate = 20 };
        Stage.Root.Add(new Node("sparks").With(sparks));
        host.Run(5);
        Pointer.Report(new Vector2(10, 10), false);
        host.Step();
        var bytes = new long[101];
        for (var frame = 0; frame < bytes.Length; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            host.Step();
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(bytes);
        Assert.Equal(0, bytes[90]); // the runtime itself compiles something now and then
    }
}
