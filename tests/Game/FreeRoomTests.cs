/*
 * Packs random rectangles into one page through FreeRoom, checks each against those placed before
 * it, and repeats this after Clear to show that the room can be used again.
 */
using System.Drawing;

namespace Game.Tests;

public sealed class FreeRoomTests
{
    [Fact]
    public void Pictures_never_overlap_and_use_most_of_a_page_again_after_clearing()
    {
        var (room, page, random) = (new FreeRoom(1280, 1440), new Rectangle(0, 0, 1280, 1440), new Random(1));
        for (var round = 0; round < 2; round++, room.Clear())
        {
            List<Rectangle> taken = [];
            for (var i = 0; i < 300; i++)
            {
                // The big first picture goes into an empty page, so it must find room in both
                // rounds for the page to fill well.
                var (wide, high) = i == 0 ? (978, 700) : (random.Next(8, 260), random.Next(8, 260));
                // Null means that no room was found, which is expected as the page fills up.
                if (room.Take(wide, high) is not var (x, y))
                    continue;
                var place = new Rectangle(x, y, wide, high);
                Assert.True(page.Contains(place));
                Assert.DoesNotContain(taken, place.IntersectsWith);
                taken.Add(place);
            }
            // Nothing overlaps, so the sum of the areas is the covered share of the page.
            Assert.InRange(taken.Sum(place => place.Width * place.Height) / (1280.0 * 1440), 0.8, 1);
        }
    }
}
