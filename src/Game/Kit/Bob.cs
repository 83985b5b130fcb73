namespace Game;

/// <summary>Lets its node float up and down: what wants to be taken.</summary>
/// <param name="units">How far up and down.</param>
/// <param name="seconds">There and back.</param>
public sealed class Bob(float units = 6, float seconds = 2) : Component
{
    float rest;

    protected override void Awake() => rest = Node.Y;
    protected override void Update() => Node.Y = rest + units * (float)Math.Sin(Time.Now * Math.Tau / seconds);
}
