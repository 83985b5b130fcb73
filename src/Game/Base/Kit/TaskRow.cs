namespace Game;

/// <summary>Something to do, how far the player is with it, and what it pays.</summary>
public sealed record TaskInfo(string Text, long Have, long Need, params IReadOnlyList<Reward> Rewards)
{
    public bool Claimed { get; init; }

    /// <summary>Leads to where it is done.</summary>
    public Action? Go { get; init; }

    /// <summary>Grants the rewards, and says whether it did.</summary>
    public Func<bool>? Claim { get; init; }

    /// <summary>The condition, while it is locked.</summary>
    public string Locked { get; init; } = "";

    /// <summary>Offers what opens it, while it is locked.</summary>
    public Action? Unlock { get; init; }

    /// <summary>A small picture at the start of the bar.</summary>
    public string Icon { get; init; } = "";

    /// <summary>A milestone that stands out: its reward shines until it is claimed.</summary>
    public bool IsSpecial { get; init; }

    /// <summary>The key of a tooltip that a tap opens while there is nothing to claim.</summary>
    public string? Tooltip { get; init; }

    /// <summary>Its claim takes every row of this kind along that is ready, so all their rewards fly.</summary>
    public bool ClaimsAll { get; init; }

    public bool IsReady => !Claimed && Have >= Need && Locked.Length == 0;

    /// <summary>Sort by this: what can be claimed comes first, what is claimed last.</summary>
    public int Order =>
        IsReady ? 0
        : Claimed ? 3
        : Locked.Length > 0 ? 2
        : 1;
}

public static partial class Kit
{
    /// <summary>Rewards, text and progress, and at the right Go, Claim or a tick.</summary>
    public static TaskRow TaskRow(float width = PageWidth)
    {
        const float height = 124;
        var row = new TaskRow
        {
            Card = Card(width, height).Named("task"),
            Rewards = Rewards(92, 192).From(0).At(-width / 2 + 16, 2),
            Text = Paragraph("", 0, 56).Left().Named("what"),
            Bar = Bar(100, Style.Teal, height: 30),
            Tick = Icon(Atlas, "check", 64).Named("done").At(width / 2 - 90, 2),
            Emblem = Icon(Atlas, "check", 52).Named("emblem"),
            Starburst = Part("burst").Sized(132, 132).Named("starburst").Spinning(20).At(-width / 2 + 62, 2),
            Lock = Padlock(width, height),
        };
        row.Text.LineStep = 27;
        row.Button = Button("kit_go", row.Tapped, Style.Secondary, 160, Token.ButtonRow).At(width / 2 - 92, 2);
        return row.Card.Holding(row.Starburst, row.Rewards, row.Text, row.Bar, row.Emblem, row.Button, row.Tick, row.Lock).Node.Add(row);
    }
}

public sealed class TaskRow : Component, IShows<TaskInfo>
{
    internal Sprite Card = null!,
        Emblem = null!,
        Starburst = null!,
        Tick = null!;
    internal RewardRow Rewards = null!;
    internal Label Text = null!;
    internal Bar Bar = null!;
    internal ButtonHelper Button = null!;
    internal Padlock Lock = null!;
    TaskInfo? task;

    public void Show(TaskInfo data)
    {
        task = data;
        var isLocked = data.Locked.Length > 0;
        Card.Name = data.IsReady ? "card_gold" : "card";
        Card.Colour = data.Claimed ? Token.Spent : Colour.White;
        Rewards.Show(data.Rewards, data.Claimed);
        Starburst.Node.Active = data.IsSpecial && !data.Claimed;

        var left = Rewards.Node.X + Rewards.Get<Widget>()!.Width + Token.S16 + (Starburst.Node.Active ? Token.S12 : 0);
        var room = Card.Width / 2 - 180 - left;
        Text.At(left, 22).Sized(room, Text.Height).Text = Kit.Translate(data.Text).WithNumbersIn(Token.NumberOnPaper);
        var have = data.Claimed ? data.Need : data.Have;
        var indent = data.Icon.Length > 0 ? 52 : 0;
        if (Emblem.Node.Active = indent > 0)
        {
            Emblem.Name = data.Icon;
            Emblem.Fit(42, 42).At(left + 22, -31);
        }
        Bar.At(left + (room + indent) / 2, -28).Resize(room - indent);
        Bar.Paint(have >= data.Need ? Style.Leaf : Style.Teal);
        Bar.Set(isLocked ? 0 : Math.Clamp(have / (float)Math.Max(1, data.Need), 0, 1));
        Bar.Text!.Text = isLocked ? Kit.Translate(data.Locked) : $"{Kit.Amount(have)}/{Kit.Amount(data.Need)}";

        Lock.Show(data.Locked, written: false);
        Tick.Node.Active = data.Claimed;
        Button.Node.Active = !data.Claimed;
        var goes = !data.IsReady && data.Go is not null;
        if (isLocked && data.Unlock is not null)
        {
            Button.Named("unlock").Say("kit_unlock");
            Button.Usable(true, Style.Purple);
            return;
        }
        Button.Named(goes ? "go" : "claim").Say(goes ? "kit_go" : "kit_claim");
        Button.Usable(data.IsReady || goes && !isLocked, goes ? Style.Secondary : Style.Primary);
    }

    IEnumerable<TaskRow> Fellows =>
        Node.Parent!.ChildrenNow()
            .Where(static row => row.Active)
            .Select(static row => row.Get<TaskRow>())
            .OfType<TaskRow>()
            .Where(static row => row.task is { IsReady: true, ClaimsAll: true });

    internal void Tapped()
    {
        if (task is { Locked.Length: > 0, Unlock: { } unlock })
        {
            SoundManager.Click(vary: true);
            unlock();
            return;
        }
        if (task is null || Lock.Refuses())
            return;
        if (task.IsReady)
            Kit.Claim(task.Claim, task.ClaimsAll ? Fellows.SelectMany(static row => row.Rewards.Tiles) : Rewards.Tiles);
        else if (task.Go is { } go)
        {
            SoundManager.Click(vary: true);
            go();
        }
        else
        {
            SoundManager.Deny();
            Core.PunchMeSoft(Bar);
            if (task.Tooltip is not null)
                UI_ToolTipWidget.Show(Rewards.Tiles.First().ItemSprite, task.Tooltip);
        }
    }
}
