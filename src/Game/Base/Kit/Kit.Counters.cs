namespace Game;

// Times, balances, amounts and locks.
public static partial class Kit
{
    /// <summary>The time that is left, on the game's clock. It turns red in the last hour.</summary>
    /// <param name="caption">"kit_ends_in", "kit_resets_in", another text or none.</param>
    /// <param name="ended">Once, when the time runs out while the player looks on.</param>
    public static Countdown Countdown(Func<DateTime> end, string caption = "kit_ends_in", Action? ended = null) =>
        Countdown(() => (int)Math.Ceiling((end() - CloudStats.MivvoNow).TotalSeconds), caption, ended);

    public static Countdown Countdown(RefreshTimer.TimerType timer, string caption = "kit_ends_in", Action? ended = null) =>
        Countdown(() => RefreshTimer.GetRemainingTimeInSecs(timer), caption, ended);

    static Countdown Countdown(Func<int> seconds, string caption, Action? ended)
    {
        var countdown = new Countdown
        {
            Seconds = seconds,
            Ended = ended,
            Caption = Text("", Token.Caption).Light().Soft(),
            Says = caption,
            Time = Loud("", Token.Body, 124).Named("time"),
        };
        var row = Across(Token.S4, Icon(Atlas, "stall_clock", 40), countdown.Caption, countdown.Time).On("pill").Named("countdown");
        row.Padding = new(6, 2);
        return row.Node.Add(countdown);
    }

    /// <summary>Days and hours, or a clock on the last day.</summary>
    public static string TimeText(TimeSpan left) =>
        left.Days > 0
            ? LanguageManager.Get("kit_days_hours", left.Days, left.Hours)
            : Core.TimerFromSeconds(Math.Max(0, (int)left.TotalSeconds), force2digits: true);

    /// <summary>What the player has of a currency. It counts along by itself, and rewards fly to it.</summary>
    /// <param name="more">Adds the plus.</param>
    public static Pill Balance(Currency currency, Action? more = null)
    {
        var pill = Pill(Atlas, ItemDrop.LookOf(currency).picture, more is null ? 170 : 200, more).Named(currency.ToString());
        pill.Node.Add(new Balance { Currency = currency });
        return pill;
    }

    /// <summary>How many, between minus and plus. Holding a key counts on.</summary>
    public static Stepper Stepper(Action<int> changed)
    {
        var s = new Stepper { Changed = changed, Count = Loud("1", Token.Title, 110).Named("count") };
        s.Fewer = Key("minus", s.OnFewer).Named("fewer");
        s.More = Key("plus", s.OnMore).Named("more");
        s.Fewer.RepeatEvery = s.More.RepeatEvery = 0.08f;
        return Across(Token.S12, s.Fewer, s.Count, s.More, Button("max", s.OnMost, Style.Night, 130, Token.ButtonRow).Named("max"))
            .Named("stepper")
            .Node.Add(s);
    }

    /// <summary>
    /// To hang on a part of this size: the part keeps its colours, and gets a lock in its corner and the condition on its lower edge.
    /// Shown by <see cref="Padlock.Show"/>.
    /// </summary>
    public static Padlock Padlock(float width, float height)
    {
        var padlock = new Padlock
        {
            Sign = Icon(Atlas, "padlock_gold", Math.Clamp(width * 0.36f, 32, 48)).At(width / 2 - 14, height / 2 - 14),
            Condition = Loud("", Token.Caption, Math.Max(width - 24, 100)).Named("condition").At(0, 1),
            Strip = Plate("tag", width, 44).At(0, -height / 2 + 6),
        };
        return new Node("lock", padlock.Strip.Holding(padlock.Condition), padlock.Sign).Off().Add(padlock);
    }
}

public sealed class Countdown : Component
{
    const int Hour = 3600;

    int? shown;

    public required Func<int> Seconds { get; set; }
    public required Label Caption { get; init; }

    /// <summary>The key of its caption.</summary>
    public required string Says
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            Caption.Text = Kit.Translate(value);
            shown = null;
        }
    }
    public required Label Time { get; init; }
    public Action? Ended { get; set; }

    /// <summary>For places without room for the caption.</summary>
    public Countdown Short()
    {
        Caption.Text = "";
        return this;
    }

    protected override void Update()
    {
        var left = Math.Max(0, Seconds());
        if (left == shown)
            return;
        var endsNow = left == 0 && shown > 0;
        shown = left;
        var hasEnded = left == 0 && Says == "kit_ends_in";
        Caption.Node.Active = !hasEnded;
        Time.Colour = left < Hour ? Token.Bad : Token.TextLight;
        Time.Text = hasEnded ? Kit.Translate("kit_ended") : Kit.TimeText(TimeSpan.FromSeconds(left));
        if (endsNow)
            Ended?.Invoke();
    }
}

sealed class Balance : Component
{
    long shown,
        withheld;
    Ref<Widget> formerTarget;

    public required Currency Currency { get; init; }

    Pill Pill => Get<Pill>()!;
    long Owned => Math.Max(0, Inventory.Owned(Currency) - withheld);

    /// <summary>Leaves out a prize that is paid but not revealed yet; 0 shows everything again.</summary>
    public void Withhold(long amount)
    {
        if (amount == withheld)
            return;
        withheld = amount;
        OnChanged(Currency);
    }

    protected override void OnEnable()
    {
        Write(Owned);
        formerTarget = FXManager.GetTarget(Currency);
        FXManager.RegisterTarget(Currency, Pill.Sign);
        Listen(Inventory.Changed, OnChanged);
    }

    protected override void OnDisable()
    {
        if (formerTarget.Value is { } former)
            FXManager.RegisterTarget(Currency, former);
    }

    void OnChanged(Currency changed)
    {
        if (changed != Currency && (changed, Currency) != (Currency.GoldMillions, Currency.Gold))
            return;
        var (from, to) = (shown, Owned);
        Tweens.Kill(this);
        if (to != from) // the icon bumps only with the next frame: a prize that was just paid may be withheld first
            Tweens.Start(this, 0.4f, way => Write(from + (long)((to - from) * (double)way)), begin: Pill.Bump).RealTime();
    }

    void Write(long amount) => Pill.Amount.Text = Kit.Amount(shown = amount);
}

public sealed class Stepper : Component
{
    internal ButtonHelper Fewer = null!,
        More = null!;
    int most = 1;

    public required Action<int> Changed { get; init; }
    public required Label Count { get; init; }
    public int Value { get; private set; } = 1;

    public void Show(int value, int most)
    {
        this.most = Math.Max(1, most);
        Value = Math.Clamp(value, 1, this.most);
        Count.Text = Kit.Amount(Value);
        Fewer.Usable(Value > 1, Style.Night);
        More.Usable(Value < most, Style.Night);
    }

    internal void OnFewer() => Step(Value - 1);

    internal void OnMore() => Step(Value + 1);

    internal void OnMost() => Step(most);

    void Step(int to)
    {
        var before = Value;
        Show(to, most);
        if (Value == before)
            return;
        SoundManager.TickTiny();
        Core.PunchMeSoft(Count);
        Changed(Value);
    }
}

public sealed class Padlock : Component
{
    string why = "";

    public required Sprite Sign { get; init; }
    public required Sprite Strip { get; init; }
    public required Label Condition { get; init; }

    /// <param name="condition">Such as "Level 6"; empty when it is open.</param>
    /// <param name="written">Off: only the lock is seen, and a tap tells the condition.</param>
    public void Show(string condition, bool written = true)
    {
        Condition.Text = why = Kit.Translate(condition);
        Node.Active = why.Length > 0;
        Strip.Node.Active = written;
        Strip.Width = TextMeasure.Width(Condition) + Token.S32;
    }

    /// <summary>For a tap on the part: while it is locked, the lock rattles and says why.</summary>
    public bool Refuses()
    {
        if (why.Length == 0)
            return false;
        Tweens.Complete(Sign.Node);
        Sign.Node.PunchRotate(18, 0.4f).RealTime();
        if (!MivvoHelper.CheckForDailyReset()) // after midnight the reason may be yesterday's
            Core.Refuse(why);
        return true;
    }
}
