namespace Game;

/// <summary>The same effects for rows of things, one after the other.</summary>
public static class CoreMotionRows
{
    extension(Core)
    {
        public static void BunchComplete<T>(IEnumerable<T>? ts)
            where T : Component
        {
            foreach (var item in Living(ts))
                Tweens.Complete(item.Node);
        }

        /// <summary>Each punches a little shorter than the one before; with negative seconds a little longer and stronger.</summary>
        public static void BunchPunch<T>(IEnumerable<T>? ts, int max, float secs)
            where T : Component
        {
            var items = First(Living(ts), max);
            for (var j = 0; j < items.Count; j++)
                if (secs < 0)
                    Core.PunchMe(items[j], -secs * (0.4f + 0.6f * j / items.Count), 0.25f);
                else
                    Core.PunchMe(items[j], secs - 0.5f * secs * j / items.Count, 0.2f);
        }

        public static void BunchPunchSoft<T>(IEnumerable<T>? ts, int max, float secs)
            where T : Component => Core.BunchPunch(ts, max, -secs);

        /// <summary>A row slides up into its place as a wave, in the order of its siblings.</summary>
        public static void BunchSlide<T>(IEnumerable<T>? ts, int max = -1, float y = -200, bool reverse = false)
            where T : Component
        {
            var items = First(Living(ts).OrderBy(item => item.Node.Index), max);
            if (reverse)
                items.Reverse();
            var n = (float)items.Count;
            Arrive(items, (item, i) => Core.SlideMe(item, y, i / n * (1 - 0.5f * i / n)));
        }

        /// <summary>The same from the side, the last sibling first.</summary>
        /// <param name="ignoreChildIndex">Keep the order of the list.</param>
        public static void BunchSlideX<T>(
            IEnumerable<T>? ts,
            int max = -1,
            float x = -200,
            bool reverse = false,
            bool ignoreChildIndex = false
        )
            where T : Component
        {
            var living = Living(ts);
            var items = First(ignoreChildIndex ? living : living.OrderByDescending(item => item.Node.Index), max);
            if (reverse)
                items.Reverse();
            var n = (float)items.Count;
            var longest = Math.Clamp(0.1f + 0.1f * n, 0.2f, 0.8f);
            Arrive(items, (item, i) => Core.SlideMeX(item, x, i / n * (longest - 0.5f * longest * i / n)));
        }
    }

    static IEnumerable<T> Living<T>(IEnumerable<T>? items)
        where T : Component => (items ?? []).Where(item => item is { Destroyed: false });

    static List<T> First<T>(IEnumerable<T> items, int max) => [.. max < 0 ? items : items.Take(max)];

    /// <summary>Hides all now and lets them go in the next frame, when lists have laid them out.</summary>
    static void Arrive<T>(List<T> items, Action<T, int> slide)
        where T : Component
    {
        foreach (var item in items)
            item.Node.GetOrAdd<Widget>().Alpha = 0;
        if (items.Count > 0)
            Routines.Start(null, Run());

        IEnumerator Run()
        {
            yield return null;
            for (var i = 0; i < items.Count; i++)
            {
                if (items[i].Destroyed)
                    continue;
                slide(items[i], i + 1);
                items[i].Node.GetOrAdd<Widget>().Alpha = 1;
            }
        }
    }
}
