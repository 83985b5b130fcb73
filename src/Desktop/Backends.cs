using Backend;
using Game;
using Rules;

namespace Desktop;

/// <summary>The two worlds that one can play in. The development one is opened when somebody first goes there.</summary>
sealed class Backends(string folder) : IDisposable
{
    readonly Dictionary<Title, EmbeddedBackend> open = [];

    public EmbeddedBackend Get(bool development)
    {
        var title = development ? Title.Development : Title.Production;
        if (!open.TryGetValue(title, out var backend))
            open[title] = backend = new EmbeddedBackend(folder, ContentFolder.Find(), CloudStats.Clock, title)
            {
                Log = static text => Core.LogError("{0}", text),
            };
        return backend;
    }

    public void Dispose()
    {
        foreach (var backend in open.Values)
            backend.Dispose();
        open.Clear();
    }
}
