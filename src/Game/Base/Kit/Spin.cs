namespace Game;

/// <summary>Rotates its node continuously: loading spinners, rays behind a prize.</summary>
/// <param name="speed">Degrees a second, clockwise.</param>
public sealed class Spin(float speed = 240) : Component
{
    protected override void Update() => Node.Rotation = (Node.Rotation - speed * Time.RealDelta) % 360;
}
