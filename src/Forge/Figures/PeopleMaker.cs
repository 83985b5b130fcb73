using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>Who walks through the market: the people of each stage, and the animals. Vendors of the screens are large and come alone.</summary>
sealed class PeopleMaker : IMaker
{
    /// <summary>The street is enlarged twice.</summary>
    const float StreetScale = 2;

    /// <summary>Who stands behind a counter is seen from here up.</summary>
    const float CounterTop = -40;

    /// <summary>Townspeople are a little smaller than heroes, vendors in their stalls a little larger.</summary>
    const float Townsfolk = .86f, Vendor = 1.08f;

    public IEnumerable<Job> Jobs()
    {
        for (var stage = 0; stage < 4; stage++)
        {
            var rows = Cast.Rows($"street_{stage:00}.txt");
            yield return new Job($"people/{stage:00}", output => MakePeople(rows.Select(Cast.Read), output)) { Sources = Cast.Sources, Recipe = Cast.Text(rows) };
        }
        var animals = Cast.Rows("animals.txt");
        yield return new Job("people/animals", output => MakeAnimals(animals, output)) { Sources = Cast.Sources, Recipe = Cast.Text(animals) };
        foreach (var row in Cast.Rows("vendors.txt"))
            yield return new Job($"vendors/{row[0]}", output => MakeVendor(Cast.Read(row), output)) { Sources = Cast.Sources, Recipe = Cast.Text([row]) };
    }

    static void MakePeople(IEnumerable<Fighter> people, Output output)
    {
        foreach (var who in people)
        {
            var body = Cast.Stage.Body(who);
            foreach (var take in Cast.Takes(who))
                for (var index = 0; index < Cast.Stage.Count(who, take.Move); index++)
                    Add(output, $"{who.Name}{take.Ending}_{index:00}", Cast.Stage.Rig(who, take.Move, index).Ink, body, take.Move == "work" ? CounterTop : 0);
        }
    }

    static void MakeAnimals(List<string[]> animals, Output output)
    {
        const int frames = 6;
        foreach (var row in animals)
        {
            // An animal is read as a fighter, but only its colours and its head are used.
            var who = Cast.Read([row[0], "Slate", "Folk", row[1], "normal", row[3], "-", "-", "-", "-", "gold", "-", "-", row[7]]);
            SKRect? body = null;
            foreach (var take in Cast.Takes(who))
                for (var index = 0; index < frames; index++)
                {
                    var ink = new Animal(row, who, take.Move, index / (float)frames, Cast.Stage.Parts).Ink;
                    var all = ink.Bounds();
                    body ??= new SKRect(-Math.Max(-all.Left, all.Right), all.Top, Math.Max(-all.Left, all.Right), 0);
                    Add(output, $"{who.Name}{take.Ending}_{index:00}", ink, body.Value);
                }
        }
    }

    static void Add(Output output, string name, Ink ink, SKRect body, float ground = 0)
    {
        var room = SKRect.Inflate(ink.Bounds(), 3, 3);
        if (ground < 0) room.Bottom = ground;
        using var drawn = new Drawn(room, ground < 0 ? Vendor : Townsfolk, ink.Draw);
        body.Bottom = ground;
        output.Add("People", name, drawn.Bitmap, new Placing { Density = StreetScale, Margin = drawn.Around(body, StreetScale), Pivot = new(.5f, 0) });
    }

    static void MakeVendor(Fighter who, Output output)
    {
        var ink = Cast.Stage.Rig(who, "welcome", 0).Ink;
        using var drawn = new Drawn(SKRect.Inflate(ink.Bounds(), 3, 3), 2.5f, ink.Draw);
        output.Add("Portraits", who.Name, drawn.Bitmap, new Placing { Pivot = new(.5f, 0) });
    }
}
