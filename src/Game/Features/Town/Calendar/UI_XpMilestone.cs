using Game.Bag;

namespace Game.Calendar;

/// <summary>The next reward for account levels, as a strip in the settings. A tap claims it, or shows the whole round.</summary>
public sealed class UI_XpMilestone : Component
{
    const float Wide = 702,
        High = 84;

    ButtonHelper strip = null!;
    ItemDrop itemDrop = null!;
    Label caption = null!;
    Bar bar = null!;

    public static Node Build()
    {
        var own = new UI_XpMilestone { itemDrop = Kit.Item(72) };
        own.itemDrop.isDisplayOnly = true;
        var face = Kit.Card(Wide, High)
            .Holding(
                Kit.Icon(Kit.Atlas, "quest_icon_XpLevel10", 56).At(-304, 2),
                own.caption = Kit.Heading("", 26, 230).Left().At(-266, 2),
                own.bar = Kit.Bar(270, Style.Teal, height: 32).At(112, 2),
                own.itemDrop.At(300, 2)
            );
        own.strip = Kit.Bare(face, Wide, High, own.OnMeClicked).Named("level rewards");
        return own.strip.Node.With(own);
    }

    protected override void Start() => UpdateVisuals();

    void UpdateVisuals()
    {
        var (claimed, isReady) = (UserData.Daily.XpMilestone, UserData.Daily.IsXpMilestoneReady);
        var (next, from) = (UserData.Daily.GetXpMilestone(claimed), claimed == 0 ? 0 : UserData.Daily.GetXpMilestone(claimed - 1).Needs);
        itemDrop.UpdateMyVisuals(next.Reward);
        itemDrop.ShowNotification(isReady, checkmarkOff: false);
        strip.Face.Name = isReady ? "card_gold" : "card";
        caption.Text = LanguageManager.Get(isReady ? "xp_milestones_claim" : "xp_milestones_title");
        bar.Paint(isReady ? Style.Leaf : Style.Teal);
        bar.Run(Math.Clamp((Statistics.XpLevel - from) / (float)(next.Needs - from), 0, 1));
        bar.Text!.Text = $"{MivvoHelper.FormatLevel(Statistics.XpLevel)}/{next.Needs}";
    }

    void OnMeClicked()
    {
        if (UserData.Daily.CollectXpMilestone())
        {
            SoundManager.CollectSuper(true);
            UI_CurrencyReveal.RevealMe(itemDrop, null);
            UpdateVisuals();
            return;
        }
        SoundManager.Click(vary: true);
        Screens.Open<UI_XpMilestone_Rewards>();
    }
}

/// <summary>The twelve rewards of the present round.</summary>
public sealed class UI_XpMilestone_Rewards : PopupHelper
{
    Listing<UI_XpMilestone_Card> cards = null!;

    [Layout("UI/XpMilestones")]
    static Node Build(UI_XpMilestone_Rewards s) =>
        Kit.Dialog(
            s,
            Account.UI_SettingsPopup.Look,
            "xp_milestones_title",
            Kit.Prose("xp_milestones_info"),
            s.cards = Kit.ListOf(UI_XpMilestone_Card.Build(), Kit.DialogWidth, 520)
        );

    protected override void Setup()
    {
        var claimed = UserData.Daily.XpMilestone;
        cards.Show([
            .. from index in Enumerable.Range(claimed - claimed % EndlessTrack.Round, EndlessTrack.Round)
            select UserData.Daily.GetXpMilestone(index) with
            {
                Claimed = index < claimed,
            },
        ]);
    }
}

sealed class UI_XpMilestone_Card : Component, IShows<Milestone>
{
    RewardRow reward = null!;
    Label level = null!;

    public static UI_XpMilestone_Card Build()
    {
        var own = new UI_XpMilestone_Card();
        return Kit.Card(136, 156)
            .Holding(own.level = Kit.Heading("", 26, 120).At(0, 52), own.reward = Kit.Rewards(96).At(0, -16))
            .Node.Add(own);
    }

    public void Show(Milestone data)
    {
        level.Text = MivvoHelper.FormatLevel(data.Needs);
        reward.Show([data.Reward], data.Claimed);
    }
}
