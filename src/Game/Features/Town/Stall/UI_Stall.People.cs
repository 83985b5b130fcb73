namespace Game.Stall;

// The people before the stall. By day five clients queue, pay and come back as somebody else; at night a few cross the street, and
// creatures roam before a boarded-up stall.
public sealed partial class UI_Stall
{
    const int clientCount = 5,
        maxWanderers = 8,
        lineupGap = 37;
    const float peasantspeed = 40,
        peasantspeedIncremental = 8;

    /// <summary>Half a screen, in units of the street.</summary>
    const float Edge = ScreenX.Width / 2 / UI_StallBg.StreetScale;

    static readonly Vector2 lineupSpot = new(4, -62),
        counter = new(-4, -14);

    /// <summary>By stage: the looks of its people, and who roams there before a stall has been opened.</summary>
    static readonly (int First, int Last)[] clientRanges = [(1, 12), (21, 29), (40, 49), (50, 61)];
    static readonly string[][] possibleWanderersByStage =
    [
        ["biker", "meandog_walking", "rat", "homelessman", "homelesswoman"],
        ["rat", "biker"],
        ["rat", "thief"],
        ["mummy", "hound", "ninja"],
    ];

    /// <summary>What the townspeople carry home at night.</summary>
    static readonly string[] errands = ["icon_pizza_small", "stall_hammer", "material_WoodBlock", "weapon_icon_06"];

    /// <summary>Those who are on the street already keep apart, as shares of its width.</summary>
    static readonly float[] places = [0.2f, 0.62f, 0.4f];

    readonly Node people = new("people") { Scale = new Vector2(UI_StallBg.StreetScale) };
    readonly List<Passer> clients = [],
        line = [],
        wanderers = [];
    int[] possibleClients = [];
    string[] possibleWanderers = [];
    int clientCounter,
        wandererCounter,
        direction = 1;
    bool lineupIsShowing,
        animalIsShowing;

    void CreatePeasants()
    {
        var (first, last) = clientRanges[Data.StageIndex];
        possibleClients = [.. Enumerable.Range(first, last - first + 1)];
        possibleWanderers = Data.IsLocked ? [.. possibleWanderersByStage[Data.StageIndex]] : [];
        GameRandom.Shared.Shuffle(possibleClients);
        GameRandom.Shared.Shuffle(possibleWanderers);
        Fill(clients, clientCount);
        Fill(wanderers, maxWanderers);

        void Fill(List<Passer> group, int count)
        {
            while (group.Count < count)
            {
                var passer = Passer.Build();
                group.Add(passer);
                people.Add(passer.Node);
            }
        }
    }

    /// <summary>Replaces the passers-by once the stall is open.</summary>
    void ResetPeasants()
    {
        ShowLineUp(false);
        ShowAnimals(false);
        CreatePeasants();
    }

    string GetClientID() => $"peasant_{possibleClients[clientCounter++ % possibleClients.Length]:00}_";

    string GetWandererID() =>
        possibleWanderers.Length > 0 ? possibleWanderers[wandererCounter++ % possibleWanderers.Length] + "_" : GetClientID() + "walk_";

    // ---------- the queue ----------

    void ShowLineUp(bool state)
    {
        if (state == lineupIsShowing)
            return;
        lineupIsShowing = state;
        line.Clear();
        if (!state)
        {
            foreach (var client in clients)
                client.Stop();
            return;
        }
        line.AddRange(clients);
        foreach (var client in clients)
        {
            client.Node.Active = true;
            client.Node.Position = Slot(line.IndexOf(client));
            client.Errand = StartRoutine(Queue(client, isFirst: client == clients[0]));
        }
    }

    static Vector2 Slot(int place) => lineupSpot - new Vector2(lineupGap * place, place % 2 * 5);

    /// <param name="isFirst">The stall has just opened: the first client goes to the counter at once.</param>
    IEnumerator Queue(Passer client, bool isFirst)
    {
        client.Look = GetClientID() + "idle_";
        client.Figure.Flip = Flip.None;
        client.Figure.Colour = ColorList.Bleach;
        client.Figure.ColourTo(Colour.White, 0.5f);
        while (true)
        {
            for (var place = line.IndexOf(client); place > 0 || client.Node.Position != Slot(place); place = line.IndexOf(client))
            {
                if (client.Node.Position == Slot(place))
                {
                    yield return null;
                    continue;
                }
                // They follow one by one, as people do.
                yield return Wait.Seconds(place * 0.7f);
                client.Do("walk");
                yield return client.Walk(Slot(place), 1.4f).Wait();
                client.Do("idle");
            }
            if (!isFirst)
                yield return Wait.Seconds(5);
            isFirst = false;
            client.Do("walk");
            yield return client.Walk(counter, 2.6f).Wait();
            client.Do("back");
            line.Remove(client);
            yield return Wait.Seconds(3);

            StartRoutine(AnimateCoinPurchase(client));
            client.Figure.ColourTo(Colour.Grey(2), 0.3f).From();
            yield return Wait.Seconds(0.5f);
            client.Carry($"weapon_icon_{Data.TypeIndex:00}");
            client.Do("walk");
            yield return client.Walk(new Vector2(60, -44), 2.6f).Wait();
            yield return client.Walk(new Vector2(Edge + 20, -50), 4.5f).Wait();

            // Off screen the customer gets a new look, and joins the end of the line.
            client.Carry(null);
            client.Look = GetClientID() + "walk_";
            line.Add(client);
            client.Node.Position = new Vector2(-Edge - 20, -58);
            yield return client.Walk(Slot(line.IndexOf(client)), 3).Wait();
            client.Do("idle");
        }
    }

    /// <summary>The client's coin jumps onto the counter, where it is counted.</summary>
    IEnumerator AnimateCoinPurchase(Passer client)
    {
        if (storeWidget!.GetCompletionData().Amount == 0)
            yield break;
        var coin = Kit.Icon(Kit.Atlas, Data.IsSilverPayout ? "plat_coin_small" : "new_coin_small", 18).Named("coin");
        people.Add(coin.Node);
        coin.Depth = 90;
        coin.Node.StagePosition = client.Node.StagePosition + new Vector2(14, 90);
        var target = new Node();
        people.Add(target);
        target.StagePosition = storeWidget.VendorCoin.Node.StagePosition;
        yield return coin.Node.JumpTo(target.Position, 26, 0.45f).Wait();
        FXManager.Instance?.ShowFX(FXtype.n_SparklesTiny, coin.Node.WorldPosition, storeWidget.Effects);
        target.Destroy();
        coin.Node.Destroy();
        storeWidget.UpdateCollectedGold(false);
    }

    // ---------- the night ----------

    void ShowAnimals(bool state)
    {
        if (state == animalIsShowing)
            return;
        animalIsShowing = state;
        if (!state)
        {
            foreach (var wanderer in wanderers)
                wanderer.Stop();
            return;
        }
        var (count, delay) = (Data.IsLocked ? clientCount : GameRandom.Shared.Next(3, 5), 0f);
        for (var i = 0; i < count; i++)
        {
            if (i > count * 0.5f)
                delay += GameRandom.Shared.NextSingle() * i * 10;
            Send(delay, delay == 0 ? places[i % places.Length] + 0.16f * GameRandom.Shared.NextSingle() : null);
        }
    }

    void Send(float delay, float? place = null)
    {
        if (wanderers.Find(static one => !one.Node.Active) is { } wanderer)
            wanderer.Errand = StartRoutine(Wander(wanderer, delay, place));
    }

    /// <param name="place">How far across the figure is already, seen from the left: the street is not empty when one first looks at it.</param>
    IEnumerator Wander(Passer wanderer, float delay, float? place)
    {
        wanderer.Node.Active = true;
        wanderer.Node.Position = new Vector2(Edge * 3, 0);
        wanderer.Steps.framesPerSecond = 5;
        wanderer.Look = GetWandererID();
        wanderer.Figure.Colour = ColorList.OffNightColor;
        wanderer.Carry(Data.IsUnlocked && GameRandom.Shared.Next(3) > 0 ? errands[GameRandom.Shared.Next(errands.Length)] : null);
        yield return Wait.Seconds(delay);

        var seconds = peasantspeed + peasantspeedIncremental * (2 * GameRandom.Shared.NextSingle() - 1);
        if (wanderer.Look.StartsWith("rat", StringComparison.Ordinal))
            seconds /= 3;
        direction = -direction;
        var lane = -30 - 5 * GameRandom.Shared.Next(0, 11);
        var (from, to) = (new Vector2(-direction * (Edge + 30), lane), new Vector2(direction * (Edge + 30), lane));
        if (place is { } left)
        {
            var gone = direction > 0 ? left : 1 - left;
            (from, seconds) = (Vector2.Lerp(from, to, gone), seconds * (1 - gone));
        }
        wanderer.Node.Position = from;
        var walk = wanderer.Walk(to, seconds);
        if (wanderer.Look.Contains("dog") && GameRandom.Shared.Next(2) == 0)
        {
            yield return Wait.Seconds(Math.Max(seconds * GameRandom.Shared.NextSingle() - 5, 1));
            walk.Paused = true;
            wanderer.Look = wanderer.Look.Replace("walking", "sniffing");
            yield return Wait.Seconds(5);
            walk.Paused = false;
            wanderer.Look = wanderer.Look.Replace("sniffing", "walking");
        }
        yield return walk.Wait();
        wanderer.Node.Active = false;

        // The street never stays empty.
        var others = wanderers.Count(static one => one.Node.Active);
        if (others == 0)
            Send(0);
        if (others <= 1)
            Send(GameRandom.Shared.NextSingle() * 2);
        if (GameRandom.Shared.Next(2) == 0)
            Send(GameRandom.Shared.Next(5, 15));
    }

    /// <summary>Lightning removes the creatures before a stall that is being opened.</summary>
    public void ZapEnemies()
    {
        SoundManager.PlaySFX(SFX.HeroLevelButton, true);
        SoundManager.PlaySFX(SFX.Lightning, true);
        foreach (var enemy in wanderers)
        {
            if (!enemy.Node.Active || MathF.Abs(enemy.Node.X) > Edge || FXManager.Instance is not { } effects)
                continue;
            var at = enemy.Node.WorldPosition;
            effects.ShowFX(FXtype.n_Lightning, at, storeWidget!.Effects);
            effects.ShowFX(FXtype.n_Poof, at, storeWidget.Effects);
            effects.ShowFX(FXtype.n_BigPoof, at, storeWidget.Effects);
            effects.ShowFX(FXtype.n_PurplePlin, VectorX.AddY(at, 40), storeWidget.Effects);
            StoreManager.Instance?.ShowPixelParticles(VectorX.AddY(at, 20), ColorList.GetFontColor(ColorType.Purple), 20);
        }
        ShowAnimals(false);
    }
}
