using Game.Battle;
using Game.Heroes;
using Game.Store;

namespace Game.LiveEvents;

/// <summary>One step of a pass or card: its first reward, its second, and what the step asks for.</summary>
/// <param name="Why">Said when the step is tapped before it is reached.</param>
/// <param name="Claim">Grants what is ready of it, and says whether it did.</param>
public sealed record PassStep(EventPrize First, EventPrize Second, string Why, Func<bool> Claim)
{
    /// <summary>The fighter at the step's rank; without one the step shows its day.</summary>
    public HeroData? Hero { get; init; }

    public bool IsReady => First.IsReady || Second.IsReady;
    public bool IsDone => First.IsClaimed && (Second.IsClaimed || Second.IsLocked);
}

/// <summary>The row of a <see cref="PassStep"/>, and what else passes and cards share.</summary>
public sealed class PassRow : Component, IShows<PassStep>
{
    const float Width = Kit.PageWidth,
        Height = 132,
        HeadX = -292,
        FirstX = -162,
        SecondX = 36,
        ButtonX = 268;

    Sprite card = null!,
        dayPlate = null!,
        tick = null!,
        firstLock = null!,
        secondLock = null!;
    Label day = null!,
        rank = null!;
    HeroWidget hero = null!;
    RewardRow first = null!,
        second = null!;
    PushButton button = null!;
    PassStep? step;

    public static PassRow Build()
    {
        var row = new PassRow
        {
            card = Kit.Card(Width, Height).Named("step"),
            day = Kit.Loud("", 26, 96),
            rank = Kit.Paragraph("", 164, 100).At(ButtonX - 2, 2),
            dayPlate = Kit.ThemeCard(108, Height - 28).At(HeadX, 2),
            hero = Kit.HeroCard(0.64f).At(HeadX, 2),
            first = Kit.Rewards(92, 100).At(FirstX, 2),
            second = Kit.Rewards(92, 200).At(SecondX, 2),
            firstLock = Kit.Icon(Kit.Atlas, "padlock_gold", 40).At(FirstX + 44, 40),
            secondLock = Kit.Icon(Kit.Atlas, "padlock_gold", 46).At(SecondX + 116, 36),
            tick = Kit.Icon(Kit.Atlas, "check", 64).Named("done").At(ButtonX, 2),
        };
        row.card.Holding(Kit.Touch(164, Height, row.OnClicked).At(ButtonX, 0));
        row.button = Kit.Button("kit_claim", row.OnClicked, Style.Primary, 148, Token.ButtonRow).At(ButtonX, 2);
        return row
            .card.Holding(row.dayPlate.Holding(row.day), row.hero, Kit.Plate("card_amber", 250, Height - 18).At(SecondX, 2))
            .Holding(row.first, row.second, row.firstLock, row.secondLock, row.tick, row.rank, row.button)
            .Node.Add(row);
    }

    /// <summary>The words above the two columns of rewards.</summary>
    public static Node Headings(Label first, Label second) =>
        new Node("headings", first.At(FirstX, 0), second.Golden().At(SecondX, 0)).With(new Widget { Size = new(Width, 30) });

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
        dayPlate.Node.Active = data.Hero is null;
        day.Text = LanguageManager.Get("kit_day", data.First.Need);
        if (hero.Node.Active = data.Hero is not null)
            hero.SetupHeroWidget(data.Hero, -1);
        first.Show(data.First.Rewards, data.First.IsClaimed);
        second.Show(data.Second.Rewards, data.Second.IsClaimed);
        (firstLock.Node.Active, secondLock.Node.Active) = (data.First.IsLocked, data.Second.IsLocked);
        rank.Text = data is { Hero: not null, IsDone: false, IsReady: false } ? MivvoHelper.GetEnumName((RankType)data.First.Need) : "";
        (tick.Node.Active, button.Node.Active) = (data.IsDone, !data.IsDone && rank.Text.Length == 0);
        button.Named(data.IsReady ? "claim" : "later").Usable(data.IsReady);
    }

    void OnClicked()
    {
        if (step is { IsReady: true })
            Kit.Claim(step.Claim, [.. step.First.IsReady ? first.Tiles : [], .. step.Second.IsReady ? second.Tiles : []]);
        else if (step is not null)
            Core.Refuse(step.Why);
    }
}
