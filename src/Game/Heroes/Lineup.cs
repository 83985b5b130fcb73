/*
 * Puts the first three heroes of a list on stage with idle animations. Build makes the three
 * places once, switched off; Show then assigns heroes to them by index and can be called after
 * each change of the list.
 */
namespace Game.Heroes;

/// <summary>The stage of the fighter list: the first three of the list stand in the yard.</summary>
sealed class Lineup : Component
{
    static readonly (float X, float Y, float Scale)[] places = [(0, 24, 2.5f), (-216, 34, 2.2f), (216, 34, 2.2f)];

    SpriteAnimation[] figures = [];

    public static Lineup Build()
    {
        var lineup = new Lineup { figures = [.. places.Select(static place => Figure(place.X, place.Y, place.Scale))] };
        return new Node("lineup", [.. lineup.figures.Reverse().Select(static figure => figure.Node.Parent)]).Add(lineup);
    }

    static SpriteAnimation Figure(float x, float y, float scale)
    {
        var figure = new Node("figure").With(new Sprite { Atlas = AtlasManager.Battle, Pivot = new(0.5f, 0) });
        figure.Scale = new(x > 0 ? -scale : scale, scale); // all look to the middle
        new Node("place", Kit.Part("shadow_floor").Sized(150, 34).At(0, 4), figure).At(x, y).Off();
        // The speed depends on the place, about 6.5, 7 and 7.5 frames a second, so the figures do
        // not move in step.
        return figure.Add(new SpriteAnimation { FramesPerSecond = 7 + x / 400, Loop = true });
    }

    public void Show(IReadOnlyList<HeroData> heroes)
    {
        foreach (var (i, figure) in figures.Index())
        {
            var place = figure.Node.Parent!;
            // Sets the place's visibility and also skips a hero who already stands there, so a
            // refresh does not replay the entrance.
            if (!(place.Active = i < heroes.Count) || figure.Prefix == heroes[i].Prefix + "_idle_")
                continue;
            figure.Prefix = heroes[i].Prefix + "_idle_";
            figure.Restart();
            // Ends a running entrance first, or it would go on changing the scale that is set to
            // zero next.
            Tweens.Complete(place);
            place.Scale = Vector2.Zero;
            place.ScaleTo(1, 0.25f).Delay(i * 0.06f).Ease(Ease.BackOut(1)).RealTime();
        }
    }
}
