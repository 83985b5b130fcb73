using Game.Heroes;
using Game.Store;

namespace Game.LiveEvents;

/// <summary>One step of a pass or card: its first reward, its second, and what the step asks for.</summary>
/// <param name="Why">Said when the step is tapped before it is reached.</param>
/// <param name="Claim">Grants what is ready of it, and says whether it did.</param>
public sealed record PassStep(EventPrize First, EventPrize Second, string Why, Func<bool> Claim)
{
    /// <summary>The fighter at the step's rank, for rows that go by rank.</summary>
    public HeroData? Hero { get; init; }

    /// <summary>Both rewards come with the same purchase.</summary>
    public bool IsOneOffer { get; init; }

    public bool IsReady => First.IsReady || Second.IsReady;
    public bool IsDone => First.IsClaimed && (Second.IsClaimed || Second.IsLocked);
}

/// <summary>The row of a <see cref="PassStep"/>, and what else passes and cards share.</summary>
public sealed class PassRow : Component, IShows<PassStep>
{
    const float Width = Kit.PageWidth,
        Height = 132,
        ButtonX = 268;

    Sprite card = null!,
        paid = null!,
        tick = null!,
        firstLock = null!,
        secondLock = null!;
    Label title = null!;
    HeroWidget? hero;
    RewardRow first = null!,
        second = null!;
    ButtonHelper button = null!;
    PassStep? step;
    bool byRank;

    /// <summary>A rank needs a wider head than a day, and has one reward in the second column where a day has two.</summary>
    static (float Head, float FirstX, float SecondX, float Second) Columns(bool byRank) =>
        byRank ? (276, -14, 112, 128) : (108, -162, 36, 250);

    /// <summary>Where both columns of a rank come with the card, they share a plate of this place and width.</summary>
    static readonly (float X, float Width) oneOffer = (55, 242);

    /// <param name="byRank">Its steps are the ranks of a fighter instead of days.</param>
    public static PassRow Build(bool byRank = false)
    {
        var (headWidth, firstX, secondX, secondWidth) = Columns(byRank);
        var row = new PassRow
        {
            byRank = byRank,
            paid = Kit.Plate("card_amber", secondWidth, Height - 18).At(secondX, 2),
            card = Kit.Card(Width, Height).Named("step"),
            title = byRank ? Kit.Loud("", Token.Heading, 160).Golden().At(46, 2) : Kit.Loud("", 26, 96),
            hero = byRank ? Kit.HeroCard(0.66f).At(-92, 0) : null,
            first = Kit.Rewards(92, 100).At(firstX, 2),
            second = Kit.Rewards(92, Math.Min(200, secondWidth - 16)).At(secondX, 2),
            firstLock = Kit.Icon(Kit.Atlas, "padlock_gold", 40).At(firstX + 44, 40),
            secondLock = Kit.Icon(Kit.Atlas, "padlock_gold", 46).At(secondX + secondWidth / 2 - 9, 36),
            tick = Kit.Icon(Kit.Atlas, "check", 64).Named("done").At(ButtonX, 2),
        };
        row.hero?.LevelLabel!.Node.Active = false;
        var head = Kit.ThemeCard(headWidth, Height - 28).At(13 + (headWidth - Width) / 2, 2).Holding(Kit.Group(row.title, row.hero?.Node));
        row.button = Kit.Button("kit_claim", row.OnClicked, Style.Primary, 148, Token.ButtonRow).At(ButtonX, 2);
        return row
            .card.Holding(head, row.paid)
            .Holding(row.first, row.second, row.firstLock, row.secondLock, row.tick, row.button)
            .Node.Add(row);
    }

    /// <summary>The words above the two columns of rewards.</summary>
    public static Node Headings(Label first, Label second, bool byRank = false)
    {
        var (_, firstX, secondX, secondWidth) = Columns(byRank);
        second.Golden().At(secondX, 0);
        // Over a narrow column the words run on to the right.
        if (byRank)
            second.Left().At(secondX - secondWidth / 2 + Token.S8, 0);
        return new Node("headings", first.At(firstX, 0), second).With(new Widget { Size = new(Width, 30) });
    }

    /// <summary>The word above both columns of a rank.</summary>
    public static Node SharedHeading(Label both) =>
        new Node("headings", both.Golden().At(oneOffer.X, 0)).With(new Widget { Size = new(Width, 30) });

    /// <summary>Shows all that a pass or card opens, summed by kind, and sells it.</summary>
    public static void Offer(
        PurchaseType product,
        string title,
        string picture,
        IEnumerable<Reward> rewards,
        Action bought,
        PurchaseChoice choice = default
    )
    {
        SoundManager.ClickPositive();
        Reward[] totals =
        [
            .. rewards.GroupBy(static one => one.Kind, static (kind, all) => Reward.Of(kind, all.Sum(static one => one.Amount))),
        ];
        UI_Market_BundleConfirmation.Ask(
            product,
            new(PurchaseManager.Price(product), totals) { Title = title, Picture = picture },
            bought,
            choice
        );
    }

    public void Show(PassStep data)
    {
        step = data;
        card.Name = data.IsReady ? "card_gold" : "card";
        card.Colour = data.IsDone ? Token.Spent : Colour.White;
        title.Text = hero is null ? LanguageManager.Get("kit_day", data.First.Need) : MivvoHelper.GetEnumName((RankType)data.First.Need);
        hero?.SetupHeroWidget(data.Hero, -1);
        first.Show(data.First.Rewards, data.First.IsClaimed);
        second.Show(data.Second.Rewards, data.Second.IsClaimed);
        var (_, firstX, secondX, secondWidth) = Columns(byRank);
        (paid.Node.X, paid.Width) = data.IsOneOffer ? oneOffer : (secondX, secondWidth);
        (first.Node.X, second.Node.X) = data.IsOneOffer ? (oneOffer.X - 52, oneOffer.X + 52) : (firstX, secondX);
        (firstLock.Node.Active, secondLock.Node.Active) = (data.First.IsLocked && !data.IsOneOffer, data.Second.IsLocked);
        (tick.Node.Active, button.Node.Active) = (data.IsDone, !data.IsDone);
        button.Named(data.IsReady ? "claim" : "later").Usable(data.IsReady);
    }

    void OnClicked()
    {
        if (step is { IsReady: true })
            Kit.Claim(step.Claim, [.. step.First.IsReady ? first.Tiles : [], .. step.Second.IsReady ? second.Tiles : []]);
        else if (step is not null && !MivvoHelper.CheckForDailyReset())
            Core.Refuse(step.Why);
    }
}
