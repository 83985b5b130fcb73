namespace Backend;

/// <summary>An account's friends and open requests. It is kept in the world's store, because other accounts change it too.</summary>
public sealed class Circle
{
    const string Kind = "friends";

    /// <summary>Since when, by id.</summary>
    public Dictionary<string, DateTime> Friends { get; set; } = [];

    /// <summary>Whom the player has asked, and when a generated player will answer.</summary>
    public Dictionary<string, DateTime?> Asked { get; set; } = [];

    /// <summary>Who has asked the player.</summary>
    public List<string> Requests { get; set; } = [];

    /// <summary>The moment up to which the generated players have acted.</summary>
    public DateTime Stepped { get; set; }

    public IEnumerable<string> Everybody() => Friends.Keys.Concat(Asked.Keys).Concat(Requests);

    public void Forget(string id)
    {
        Friends.Remove(id);
        Asked.Remove(id);
        Requests.Remove(id);
    }

    public void Befriend(string id, DateTime at)
    {
        Forget(id);
        Friends[id] = at;
    }

    public static Circle Of(Population world, string id) => world.Store.Get<Circle>(Kind, id) ?? new();

    public void Save(Population world, string id) => world.Store.Set(Kind, id, this);

    /// <summary>Changes the other side of a friendship. A generated player has no circle.</summary>
    public static void Change(Profile? other, Action<Circle> change)
    {
        if (other is not AccountProfile)
            return;
        var circle = Of(other.World, other.Id);
        change(circle);
        circle.Save(other.World, other.Id);
    }
}
