namespace Game;

public static partial class Kit
{
    /// <summary>A row of keys with the signs of the six factions, for lists of fighters.</summary>
    public static FactionFilter FactionFilter(Action<ColorType> clicked, float step = 76)
    {
        var filter = new FactionFilter { Clicked = clicked };
        var row = new Node("factions").With(filter);
        for (var faction = ColorType.Red; faction <= ColorType.White; faction++)
        {
            var sign = faction;
            var key = Key("faction_" + faction.ToString().ToLowerInvariant(), () => filter.Clicked(sign))
                .Named(faction.ToString())
                .At(((int)faction - 2.5f) * step, 0);
            filter.Buttons.Add(key);
            row.Add(key.Node);
        }
        return filter;
    }
}

/// <summary>Says which faction the player taps; what that means is up to the list.</summary>
public sealed class FactionFilter : Component
{
    const float Dimmed = 0.3f;

    public required Action<ColorType> Clicked { get; set; }
    public List<ButtonHelper> Buttons { get; } = [];

    /// <param name="current">None: all are shown alike.</param>
    /// <param name="tapped">The key that flashes, because it was tapped.</param>
    public void Show(ColorType current, ColorType tapped = ColorType.None)
    {
        for (var i = 0; i < Buttons.Count; i++)
        {
            var (button, isCurrent) = (Buttons[i], i == (int)current);
            Tweens.Complete(button.Face);
            button.Style = isCurrent ? Style.Amber : Style.Night;
            button.Face.Alpha = current == ColorType.None || isCurrent ? 1 : Dimmed;
            if (i != (int)tapped)
                continue;
            Core.GlowMe(button.Icon, 0.5f, 12);
            Core.PunchMe(button.Icon, 0.5f, 0.3f);
        }
    }

    /// <summary>The keys come in from the left, the last one first.</summary>
    public void SlideIn()
    {
        for (var i = 0; i < Buttons.Count; i++)
            Core.SlideMeX(Buttons[^(i + 1)], -150, 0.25f + 0.05f * i);
    }
}
