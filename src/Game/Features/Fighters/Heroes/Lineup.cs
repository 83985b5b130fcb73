/*
 * Shows heroes as idling figures on fixed places. Build makes one place per position, and Show
 * then matches heroes to places by index, changing only those whose figure differs.
 */
namespace Game.Heroes;

/// <summary>Fighters who stand about on the floor of a place.</summary>
sealed class Lineup : Component
{
    UISpriteAnimation[] figures = [];

    /// <param name="places">Those in front first.</param>
    public static Lineup Build(params ReadOnlySpan<(float X, float Y, float Scale)> places)
    {
        var lineup = new Lineup { figures = new UISpriteAnimation[places.Length] };
        foreach (var (i, (x, y, scale)) in places.ToArray().Index())
            lineup.figures[i] = Figure(x, y, scale);
        // Reversed because later children are drawn over earlier ones, while figures keeps the
        // front places first.
        return new Node("lineup", [.. lineup.figures.Reverse().Select(static figure => figure.Node.Parent)]).Add(lineup);
    }

    static UISpriteAnimation Figure(float x, float y, float scale)
    {
        var figure = new Node("figure").With(new Sprite { Atlas = AtlasManager.Battle, Pivot = new(0.5f, 0) });
        figure.Scale = new(x > 0 ? -scale : scale, scale); // all look to the middle
        new Node("place", Kit.Part("shadow_floor").Sized(150, 34).At(0, 4), figure).At(x, y).Off();
        // The speed varies with x, so neighbours fall out of step: x = 200 gives 7.5 frames a
        // second.
        return figure.Add(new UISpriteAnimation { framesPerSecond = 7 + x / 400, loop = true });
    }

    /// <summary>Where there is nobody, the place stays free.</summary>
    public void Show(IReadOnlyList<HeroData?> heroes)
    {
        foreach (var (i, figure) in figures.Index())
        {
            var place = figure.Node.Parent!;
            var hero = heroes.ElementAtOrDefault(i);
            // Sets the place's visibility, then skips empty places and figures already playing
            // this hero, which would otherwise pop up anew at each refresh.
            if (!(place.Active = hero is not null) || figure.namePrefix == hero!.Prefix + "_idle_")
                continue;
            figure.namePrefix = hero.Prefix + "_idle_";
            figure.ResetToBeginningAndPlay();
            // Ends a growth still running before the scale is set to zero.
            Tweens.Complete(place);
            place.Scale = Vector2.Zero;
            place.ScaleTo(1, 0.25f).Delay(i * 0.06f).Ease(Ease.BackOut(1)).RealTime();
        }
    }
}
