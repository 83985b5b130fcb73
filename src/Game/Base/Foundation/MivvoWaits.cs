namespace Game;

/// <summary>
/// Waits for routines. They hold while the app is not healthy: while it closes or starts again, nothing may go on.
/// </summary>
public static class MivvoWaits
{
    extension(MivvoHelper)
    {
        /// <summary>The next frame, or the first healthy one.</summary>
        public static object? MivvoWaitNull => GeneralManager.IsGucci ? null : Healthy();

        /// <summary>
        /// Waits for seconds of game time, and then until the app is healthy. Begun while it is not, the wait lasts only until it is
        /// again: the seconds belong to what was going on before.
        /// </summary>
        public static object MivvoWait(float secs)
        {
            // On the app manager, so that the wait ends also when the screen that began it is switched off meanwhile.
            return GeneralManager.IsGucci ? Routines.Start(GeneralManager.Instance, Steps()) : Healthy();

            IEnumerator Steps()
            {
                yield return Wait.Seconds(secs);
                if (!GeneralManager.IsGucci)
                    yield return Healthy();
            }
        }

        /// <summary>
        /// Until the player has not touched anything for a moment. For windows that open by themselves: they must not slip under a
        /// finger that is on its way to something else.
        /// </summary>
        public static Wait MivvoWaitForRest(float secs = 1.5f)
        {
            var begun = Time.RealNow;
            return Wait.Until(() => Time.RealNow >= Math.Max(begun, Pointer.LastUsed) + secs && GeneralManager.IsGucci);
        }
    }

    static Wait Healthy() => Wait.Until(static () => GeneralManager.IsGucci);
}
