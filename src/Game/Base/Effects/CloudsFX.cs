namespace Game;

/// <summary>Little clouds that rise again and again, each at its own time of a common round: smoke over the roofs.</summary>
/// <param name="triggers">For each cloud the share of the round at which it sets off, in rising order.</param>
public sealed class CloudsFX(UISpriteAnimation[] clouds, float[] triggers, float timespan = 10) : Component
{
    readonly bool[] played = new bool[clouds.Length];
    float clock;

    /// <summary>Starts at a random point of the cycle.</summary>
    protected override void OnEnable() => Begin(GameRandom.Shared.NextSingle());

    /// <param name="share">The elapsed share of the cycle. Clouds due before it wait for the next cycle.</param>
    public void Begin(float share)
    {
        clock = share * timespan;
        for (var i = 0; i < clouds.Length; i++)
            played[i] = triggers[i] < share;
    }

    protected override void Update()
    {
        if ((clock += Time.Delta) >= timespan)
        {
            clock = 0;
            Array.Clear(played);
        }
        for (var i = 0; i < clouds.Length; i++)
        {
            // One that is still in the air comes later.
            if (played[i] || clock < triggers[i] * timespan || clouds[i].Running)
                continue;
            played[i] = true;
            clouds[i].Node.Active = true;
            clouds[i].ResetToBeginningAndPlay();
        }
    }
}
