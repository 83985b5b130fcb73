namespace Game;

/// <summary>
/// On a static method without parameters that forgets what its class remembers of the player: <c>[Reset] public static void Clear()</c>.
/// Every relaunch calls all of them, so that the next login starts as the first one did. Their order does not matter: each touches
/// only its own class.
/// </summary>
public sealed class ResetAttribute : AnnouncementAttribute;

/// <summary>
/// On a static field or property (or a class, for all of its statics) that no <see cref="ResetAttribute"/> method clears, and says why
/// that is safe. Tests fail on any other static that outlives a relaunch. A <see cref="Ref{T}"/> needs neither: it ends with its object.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class)]
public sealed class SurvivesRelaunchAttribute(string reason) : Attribute
{
    public string Reason { get; } = reason;
}

static class Resets
{
    static readonly Lazy<List<(ResetAttribute Mark, Action Run)>> all = new(Announced.Find<ResetAttribute, Action>);

    public static void RunAll()
    {
        foreach (var (_, reset) in all.Value)
            try
            {
                reset();
            }
            catch (Exception error)
            {
                Engine.Log.Error(error, reset.Method.DeclaringType);
            } // one fault must not keep the others' old values
    }
}
