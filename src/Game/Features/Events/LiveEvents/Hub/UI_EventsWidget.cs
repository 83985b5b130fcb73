namespace Game.LiveEvents;

/// <summary>An event's card in the hub.</summary>
public sealed class UI_EventsWidget : Component
{
    const float Width = Kit.PageWidth,
        Height = 216,
        Left = -Width / 2 + 28;

    Sprite picture = null!,
        emblem = null!;
    Label title = null!,
        info = null!;
    Bar bar = null!;
    ItemDrop reward = null!;
    Countdown clock = null!;
    Badge badge = null!;
    Padlock padlock = null!;
    EventEntry? entry;
    Action<EventEntry>? open;

    public static UI_EventsWidget Build()
    {
        var card = new UI_EventsWidget
        {
            picture = Kit.Part("event_card_biweeklycard"),
            emblem = Kit.Part("white").At(226, 0),
            title = Kit.Loud("", 38, 430).Golden().Left().Named("name").At(Left, 73),
            info = Kit.Loud("", Token.Caption).Sized(440, 48).Left().Named("info").At(Left, 26),
            bar = Kit.Bar(290, Style.Teal, height: 32).At(Left + 145, -22),
            reward = Kit.Item(76).At(Left + 338, -46),
            clock = Kit.Countdown(RefreshTimer.TimerType.Weekly),
            badge = Kit.Badge().At(Width / 2 - 22, Height / 2 - 20),
            padlock = Kit.Padlock(Width - 24, Height - 24),
        };
        (card.info.Overflow, card.info.LineStep) = (Overflow.Wrap, 22);
        card.reward.isDisplayOnly = true;
        card.clock.Get<Stack>()!.Left().At(Left, -68);
        var face = Kit.Plate("white_round", Width - 8, Height - 8)
            .Tinted(Token.Ink)
            .Holding(card.picture, card.emblem, Kit.Plate("picture_frame_gold", Width, Height))
            .Holding(card.title, card.info, card.bar, card.reward, card.clock, card.badge, card.padlock);
        return Kit.Bare(face, Width, Height, card.OnClicked).Named("event").Node.Add(card);
    }

    public void Show(EventEntry shown, Action<EventEntry> opener)
    {
        (entry, open) = (shown, opener);
        Node.Name = shown.Type.ToString();
        picture.Name = shown.Picture;
        if (emblem.Node.Active = shown.Emblem.Length > 0)
            emblem.Show(Pictures.Exists("Portraits", shown.Emblem) ? "Portraits" : Kit.Atlas, shown.Emblem, Height - 22);
        title.Text = Kit.Translate(shown.Title);
        info.Text = Kit.Translate(shown.Info);
        badge.Show(shown.HasBadge ? "!" : "");
        padlock.Show(shown.Locked);

        var goal = shown.Goal;
        (bar.Node.Active, reward.Node.Active) = (goal is not null, goal?.Reward is not null);
        if (goal is not null)
        {
            var isReady = goal.Have >= goal.Need;
            bar.Paint(isReady ? Style.Leaf : Style.Teal);
            bar.Set(Math.Clamp(goal.Have / (float)Math.Max(1, goal.Need), 0, 1));
            bar.Text!.Text =
                goal.Text.Length > 0 ? Kit.Translate(goal.Text)
                : isReady ? LanguageManager.Get("events_ready")
                : $"{Kit.Amount(goal.Have)}/{Kit.Amount(goal.Need)}";
            if (goal.Reward is { } prize)
                reward.UpdateMyVisuals(prize);
        }

        clock.Node.Active = shown.EndsAt is not null;
        if (shown.EndsAt is { } end)
            clock.Seconds = () => (int)Math.Ceiling((end - CloudStats.MivvoNow).TotalSeconds);
    }

    void OnClicked()
    {
        if (entry is null || padlock.Refuses())
            return;
        SoundManager.Click(vary: true);
        open?.Invoke(entry);
    }
}
