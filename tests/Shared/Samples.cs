using System.Reflection;
using Engine;
using Game;

namespace PlayTests;

/// <summary>
/// On a constant of a <see cref="Samples"/> class: the script that leads from the lobby to a screen, or to one more view of it.
/// It is played many times in one game, so it must not use up what it needs.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public class SampleAttribute : Attribute
{
    /// <summary>The script changes the player for good, so each visit needs a new game. That is slow.</summary>
    public bool NewGame { get; init; }

    /// <summary>The player has to answer here: the back key does not lead to the lobby.</summary>
    public bool NoWayBack { get; init; }
}

/// <summary>A sample that must end with this screen on top.</summary>
public sealed class SampleAttribute<TScreen> : SampleAttribute;

/// <summary>
/// On a constant of a <see cref="Samples"/> class: the script that leads from the lobby to a screen and buys, claims or changes
/// something there. Only the table of the screens holds it (tests/Play/ScreenTable.cs), after all samples of the class.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ChangeAttribute : Attribute;

/// <summary>
/// The screens of one feature, in a file whose name ends in "Samples.cs". Each such class is a test (tests/Play/SampleChecks.cs);
/// tests/Look takes pictures of the same samples, and tests/Bench times them.
/// </summary>
public abstract partial class Samples
{
    /// <summary>The script that gives a new player what all samples of the class need.</summary>
    public virtual string Given => "";

    /// <summary>Only a new player sees these views: an old account has them behind it.</summary>
    public virtual bool AreForBeginners => false;

    public string Feature => GetType().Name.Replace(nameof(Samples), "");

    public IEnumerable<Sample> All => Marked<SampleAttribute>();

    public IEnumerable<Sample> Changes => Marked<ChangeAttribute>();

    IEnumerable<Sample> Marked<TMark>()
        where TMark : Attribute =>
        GetType()
            .GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(static constant => constant.IsDefined(typeof(TMark)))
            .Select(constant => new Sample(
                $"{Feature}_{constant.Name}",
                (string)constant.GetValue(null)!,
                constant.GetCustomAttribute<SampleAttribute>() ?? new()
            ));

    public static IEnumerable<Samples> Features =>
        typeof(Samples)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Samples)) && !type.IsAbstract)
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .Select(static type => (Samples)Activator.CreateInstance(type)!);

    /// <summary>The features with these names. None: all.</summary>
    public static IEnumerable<Samples> Named(params string[] names) =>
        names.Length == 0 ? Features : names.Select(static name => Features.Single(feature => feature.Feature == name));

    /// <summary>The chosen samples in order, each with the script that has to run before it: a new game, or the way back to the lobby.</summary>
    /// <param name="names">Starts of names, such as "Bag" or "Bag_Dragons". None: all.</param>
    public static IEnumerable<(string Before, Sample Sample)> Tour(params string[] names)
    {
        foreach (var feature in Features)
        {
            var needsGame = true;
            foreach (var sample in feature.All.OrderBy(static sample => sample.Mark.NewGame))
            {
                if (names.Length > 0 && !names.Any(name => sample.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)))
                    continue;
                yield return (needsGame || sample.Mark.NewGame ? "new; " + feature.Given : "leave", sample);
                needsGame = false;
            }
        }
    }
}

/// <param name="Name">The feature and the constant: "Bag_Dragons".</param>
public sealed record Sample(string Name, string Script, SampleAttribute Mark)
{
    /// <summary>The script with a pause after each line, in which the screen comes to rest.</summary>
    public string Steps => Script.Replace(";", "; wait 0.8;") + "; wait 0.8";

    public Type? Screen => Mark.GetType().GenericTypeArguments.FirstOrDefault();

    /// <summary>Its screen is on top now, if it names one.</summary>
    public bool IsShown => Screen is not { } screen || (Screens.Top ?? Stage.Root).FindAll<Component>().Any(screen.IsInstanceOfType);
}
