namespace Engine;

/// <summary>A scroll view that comes to rest on one of its pages, which are the children of its content.</summary>
public sealed class Pager : ScrollView
{
    Node? page;
    bool reported;

    public Pager() => Sideways = true;

    /// <summary>
    /// Gets the page as soon as it is chosen, by a swipe or by code, and the first one by itself after the creation. Its
    /// <see cref="Node.Index"/> is the page number.
    /// </summary>
    public Action<Node>? Centred;

    /// <summary>The chosen page.</summary>
    public Node? Page => page is { Destroyed: false, Active: true } ? page : Nearest(Offset);

    /// <summary>Goes to a page and reports it.</summary>
    public void Centre(Node page, bool atOnce = false)
    {
        var place = PlaceOf(page);
        if (atOnce)
            Offset = place;
        else
            ScrollTo(place);
        Choose(page);
    }

    public void Centre(int index, bool atOnce = false)
    {
        if (Content is { } content && index >= 0 && index < content.ChildList.Count)
            Centre(content.ChildList[index], atOnce);
    }

    /// <summary>The offset at which this page stands in the middle.</summary>
    float PlaceOf(Node page) => Extent(page) is var (near, far) ? (near + far - ViewLength) / 2 : 0;

    public override (float first, float last) Limits
    {
        get
        {
            var (first, last) = (float.MaxValue, float.MinValue);
            foreach (var page in Content?.ChildList ?? [])
            {
                if (!page.Active)
                    continue;
                var place = PlaceOf(page);
                (first, last) = (Math.Min(first, place), Math.Max(last, place));
            }
            return last < first ? (0, 0) : (first, last);
        }
    }

    Node? Nearest(float offset)
    {
        Node? nearest = null;
        var least = float.MaxValue;
        foreach (var page in Content?.ChildList ?? [])
        {
            if (!page.Active)
                continue;
            var away = MathF.Abs(PlaceOf(page) - offset);
            if (away < least)
                (nearest, least) = (page, away);
        }
        return nearest;
    }

    /// <summary>A flick goes to the next page, however strong or long it is.</summary>
    protected override float? Settle(float momentumEnd)
    {
        if (Page is not { } from)
            return null;
        var to = Nearest(momentumEnd);
        var step = Math.Sign(PlaceOf(to!) - PlaceOf(from));
        var half = ViewLength / 2;
        if (step != 0)
            to =
                MathF.Abs(PlaceOf(from) - Offset) < half
                    ? Neighbour(from, step)
                    : Nearest(Math.Clamp(momentumEnd, Offset - half, Offset + half));
        Choose(to!);
        return PlaceOf(to!);
    }

    Node Neighbour(Node from, int step)
    {
        var (best, least, place) = (from, float.MaxValue, PlaceOf(from));
        foreach (var page in Content!.ChildList)
            if (page.Active && (PlaceOf(page) - place) * step is > 0.5f and var away && away < least)
                (best, least) = (page, away);
        return best;
    }

    void Choose(Node to)
    {
        page = to;
        reported = Centred is not null;
        Centred?.Invoke(to);
    }

    internal override bool Wheel(float steps)
    {
        if (!Draggable || IsMoving || Page is not { } from || Neighbour(from, -Math.Sign(steps)) is var to && to == from)
            return false;
        Centre(to);
        return true;
    }

    protected internal override void LateUpdate()
    {
        if (!reported && Centred is not null && Page is { } first)
            Choose(first);
        base.LateUpdate();
    }
}
