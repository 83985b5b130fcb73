namespace Game.Lobby;

/// <summary>One counter of the wallet. Its number counts up or down to the latest amount.</summary>
public sealed class UI_HUD_widget : Component
{
    const float SECS = 0.4f;

    internal Pill pill = null!;
    internal Currency currency;

    /// <summary>Its place in the lobby.</summary>
    internal Vector2 Home;
    long shown,
        target = -1;

    public Sprite Icon => pill.Sign;

    /// <summary>What the counter shows, or will when its number has arrived.</summary>
    public long Value
    {
        get => target;
        set
        {
            if (value < 0)
                Core.LogWarning("The counter of {0} is negative: {1}", currency, value);
            value = Math.Max(value, 0);
            if (value == target)
            {
                Write(Tweens.IsRunning(this) ? shown : value);
                return;
            } // the cap after the slash may have changed
            var from = shown;
            target = value;
            Tweens.Kill(this);
            Tweens.Value(this, 0, 1, SECS, t => Write(from + (long)((target - from) * (double)t))).Ease(Ease.InOutQuad).RealTime();
            Core.PunchMe(pill.Amount, 0.25f, 0.2f);
        }
    }

    void Write(long amount)
    {
        shown = amount;
        pill.Show(amount, currency == Currency.Tickets ? $"[C9B6EC]/{UserData.GetTicketMax()}" : "");
    }

    /// <summary>Flashes when a flying reward arrives.</summary>
    public void Highlight()
    {
        pill.Bump();
        Core.GlowMe(pill.Sign, 0.15f, 3);
        Core.GlowMe(pill.Plate, 0.35f, 2);
    }

    public bool Active
    {
        set => Core.FadeMe(pill.Plate, value, 0.13f);
    }
}
