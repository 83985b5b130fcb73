/*
 * Checks how UISpriteAnimation picks, orders, times and repeats the pictures of a prefix. The
 * constructor replaces the static picture manifest with five small entries and puts a sprite and
 * its animation on the stage; Dispose() puts the old manifest back. The tests then step the host
 * and read the last digit of the sprite's name to see which picture is shown.
 */
using System.Numerics;
using Engine.Art;

namespace Engine.Tests;

public sealed class SpriteAnimationTests : IDisposable
{
    readonly ArtManifest others = Pictures.Manifest;
    /// <summary>
    /// A frame of 0.1 seconds is as long as one picture at 10 a second, so a step moves on by about
    /// one picture.
    /// </summary>
    readonly HeadlessHost host = new() { Frame = 0.1f };
    readonly Sprite sprite = new() { Atlas = "Figures" };
    readonly UISpriteAnimation animation = new() { framesPerSecond = 10 };

    public SpriteAnimationTests()
    {
        // Out of order on purpose, to show the sorting. The index also sets the size: Joe_idle_1
        // has index 2 and so size 12.
        string[] names = ["Joe_hit_1", "Joe_idle_3", "Joe_idle_1", "Joe_idle_2", "Mo_idle_1"];
        Pictures.Manifest = new ArtManifest(
            names.Select(
                (name, i) =>
                    new ArtSprite
                    {
                        Atlas = "Figures",
                        Name = name,
                        Pixels = default,
                        Width = 1,
                        Height = 1,
                        Size = new Vector2(10 + i),
                        Offset = default,
                        Density = 1,
                        Pivot = default,
                        Border = default,
                        Marks = [],
                    }
            )
        );
        Stage.Root.Add(new Node("joe").With(sprite, animation));
    }

    public void Dispose()
    {
        host.Dispose();
        Pictures.Manifest = others;
    }

    /// <summary>The last letter of the picture in each of the next frames.</summary>
    string Watch(int frames) =>
        string.Concat(
            Enumerable
                .Range(0, frames)
                .Select(_ =>
                {
                    host.Step();
                    return sprite.Name[^1];
                })
        );

    [Fact]
    public void All_pictures_of_a_prefix_play_in_the_order_of_their_names()
    {
        animation.namePrefix = "Joe_idle_";
        animation.ResetToBeginningAndPlay();
        Assert.Equal(("Joe_idle_1", new Vector2(12), 3, 0.3f), (sprite.Name, sprite.Size, animation.frames, animation.Duration));
        Assert.Equal("12312312", Watch(8)); // a frame ends when more than its time is over

        animation.loop = false;
        var ended = 0;
        animation.Ended = () => ended++;
        animation.ResetToBeginningAndPlay();
        host.Run(1);
        // One second is more than three times the 0.3 of the animation, yet without a loop it ends
        // once and stays on its last picture.
        Assert.Equal((1, false, "Joe_idle_3"), (ended, animation.isPlaying, sprite.Name));

        animation.IsReverse = true;
        animation.namePrefix = "Joe_";
        animation.loop = true;
        animation.Play();
        Assert.Equal("Joe_idle_3", sprite.Name);
        // Four pictures match now, played backwards from idle_3: idle_2, idle_1, hit_1, then
        // idle_3 again.
        Assert.Equal("2113", Watch(4));
        animation.Pause();
        Assert.Equal("33", Watch(2));
        animation.namePrefix = "nothing";
        Assert.Equal(0, animation.frames);
    }

    [Fact]
    public void Frames_can_be_held_by_repeating_them()
    {
        // Goes through the frames by setting Frame and calling Play(), which shows the picture at
        // once, without a step of the host.
        string All()
        {
            animation.ResetToBeginningAndPlay();
            var all = "";
            for (animation.Frame = 0; animation.Frame < animation.frames; animation.Frame++)
            {
                animation.Play();
                all += sprite.Name[^1];
            }
            return all;
        }
        animation.namePrefix = "Joe_idle_";
        animation.AddRepeatingFrames(2);
        Assert.Equal("123123", All());
        animation.AddRepeatingFrames([0, 1], 2, 2); // starts from the plain list again
        // Pictures 1 and 2 are put in twice at index 2: 12, then 1212, then 3.
        Assert.Equal("1212123", All());
        animation.AddRepeatingFrames(0, -1, 2);
        Assert.Equal("11123", All());
        // There is no picture with index 9, so the plain list remains.
        animation.AddRepeatingFrames(9, 0, 1);
        Assert.Equal("123", All());
    }
}
