/*
 * Checks that motion effects, sprite pools, row layout and easings leave things where they belong.
 * Sprites are put on the shared stage, effects are started through Core, and host.Run moves time
 * on before positions are compared.
 */
using System.Numerics;

namespace Game.Tests.Foundation;

public sealed class MotionTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    static Sprite Put(Vector2 at = default)
    {
        var sprite = new Sprite();
        Stage.Root.Add(new Node("thing") { Position = at }.With(sprite));
        return sprite;
    }

    /// <summary>Players tap faster than things move: a thing that is thrown again must not end up elsewhere.</summary>
    [Fact]
    public void Repeated_effects_end_where_the_thing_belongs()
    {
        var sprite = Put(new(10, 20));
        sprite.Colour = Colour.Hex(0x336699);
        // A new set starts every 0.1 s while the half-second ones still run, so an effect that
        // took the current place for home would drift.
        for (var i = 0; i < 5; i++)
        {
            Core.SlideMe(sprite, -200, 0.5f);
            Core.ShakeMe(sprite, 10, 0.5f);
            Core.SlideMeX(sprite, 100, 0.5f);
            Core.PunchMe(sprite, 0.4f, 0.2f);
            Core.GlowMe(sprite, 0.5f, 3);
            host.Run(0.1f);
        }
        host.Run(1);
        Assert.Equal((new Vector2(10, 20), Vector2.One, Colour.Hex(0x336699)), (sprite.Node.Position, sprite.Node.Scale, sprite.Colour));
    }

    [Fact]
    public void What_bobs_twice_stays_around_its_place()
    {
        var sprite = Put();
        for (var i = 0; i < 9; i++)
        {
            Core.BobMe(sprite, 6, 1);
            // 0.37 s doesn't divide the bob evenly, so each restart meets another phase. Bobs that
            // added up would leave the range of 6 plus a little slack.
            host.Run(0.37f);
            Assert.InRange(sprite.Node.Y, -6.1f, 6.1f);
        }
        Core.CancelMe(sprite, resetLocalPos: true);
        host.Run(1);
        Assert.Equal(0, sprite.Node.Y);
    }

    [Fact]
    public void A_row_arrives_in_the_next_frame_and_comes_to_rest()
    {
        var row = Enumerable.Range(0, 4).Select(i => Put(new(i * 50, 0))).ToArray();
        Core.BunchSlide(row, y: -300);
        // Hidden at once, before the first frame, so the row never flashes at its final place.
        Assert.All(row, sprite => Assert.Equal(0, sprite.Alpha));
        // Destroyed while its slide is pending; the others must still arrive.
        row[1].Node.Destroy();
        host.Run(2);
        Assert.All(row.Where(sprite => !sprite.Destroyed), sprite => Assert.Equal((1, 0), (sprite.Alpha, sprite.Node.Y)));
    }

    [Fact]
    public void A_pool_hands_out_what_is_free_and_grows_by_half()
    {
        var nest = new Node("nest");
        Stage.Root.Add(nest);
        var pool = PoolingHelper.CreatePool<Sprite>(new Node("model").With(new Sprite()), nest, 3);
        var taken = new List<Sprite>();
        for (var i = 0; i < 3; i++)
        {
            taken.Add(PoolingHelper.FindPoolObj(pool)!);
            // Being active is what marks an object as taken. The caller has to set it, or the next
            // request may return the same one.
            taken[^1].Node.Active = true;
        }
        Assert.Equal(pool[1..], taken);
        pool[0].Node.Destroy();
        // The tuple is evaluated from left to right, so Count is read after the request has made
        // the pool grow.
        Assert.Equal(9, (PoolingHelper.FindPoolObj(pool), pool.Count).Count);
        taken[1].Node.Active = false;
        Assert.Same(taken[1], PoolingHelper.FindPoolObj(pool));
    }

    [Fact]
    public void A_row_is_centred_on_its_parent()
    {
        var items = Enumerable.Range(0, 3).Select(_ => new Node()).ToArray();
        var parent = new Node("row", items);
        Core.ArrayArray(items, 100);
        // Items sit at 0, 100 and 200, and the parent moves back by half the span: -(3 - 1) * 100
        // / 2 = -100.
        Assert.Equal((0, 100, 200, -100), (items[0].X, items[1].X, items[2].X, parent.X));
    }

    [Fact]
    public void Easings_blend_towards_linear()
    {
        // 1 - (1 - 0.5)² = 0.75.
        Assert.Equal(0.75f, EasingMath.Easing.EaseOut(0.5f, EasingMath.EasingType.Quadratic), 4);
        // 4 * 0.25³ = 0.0625.
        Assert.Equal(0.0625f, EasingMath.Easing.EaseInOut(0.25f, EasingMath.EasingType.Cubic), 4);
        // Halfway between the quadratic 0.25 and the linear 0.5.
        Assert.Equal(0.375f, EasingMath.Easing.Ease(0.5f, 0.5f, EasingMath.EasingType.Quadratic), 4);
    }
}
