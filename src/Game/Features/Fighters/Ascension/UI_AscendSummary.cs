using Game.Heroes;
using Game.Store;

namespace Game.Ascension;

/// <summary>One fighter before and after its promotion, and what that uses up.</summary>
public sealed class UI_AscendSummary : PopupHelper
{
    readonly List<(HeroWidget Card, HeroData Hero)> cards = [];
    ButtonHelper yes = null!;

    public Promotion Promotion { get; set; } = null!;
    public Action<IReadOnlyList<Promotion>> Confirmed { get; set; } = null!;

    [Layout("UI/AscendSummary")]
    static Node Build(UI_AscendSummary s)
    {
        var (before, after) = (s.Promotion.Hero, s.Promotion.Preview());
        var title = before.IsGrandMasterIV ? "btn_ascend" : "btn_promote";
        s.yes = before.IsGrandMasterIV
            ? Kit.PricedButton(title, s.HardYesClicked, height: Token.ButtonPrompt)
            : Kit.Button(title, s.HardYesClicked, height: Token.ButtonPrompt);
        return Kit.ClothDialog(
            s,
            before.IsGrandMasterIV ? AscensionKit.Temple : AscensionKit.Hall,
            title,
            Kit.Spotlight(304, Kit.Across(Token.S12, Ranked(before), AscensionKit.Arrow(64), Ranked(after))),
            Kit.Down(
                    Token.S4,
                    Kit.Loud(AscensionKit.Gain("promote_level_cap", before.LevelCap, after.LevelCap), Token.Heading, 520),
                    Kit.Loud(AscensionKit.Gain("profile_power", before.Power, after.Power), Token.Heading, 520)
                )
                .On("well", Kit.DialogWidth),
            Kit.Section("promote_used_up"),
            Kit.Across(Token.S12, [.. s.Promotion.Fodder.Select(hero => Card(hero, 0.8f))]),
            Kit.Prose("promote_refund_note"),
            Kit.Footer(Kit.Button("btn_cancel", s.BackClicked, Style.Secondary, height: Token.ButtonPrompt), s.yes.Named("confirm"))
        );

        Node Card(HeroData hero, float scale)
        {
            var card = AscensionKit.Card(scale, clickable: false);
            s.cards.Add((card, hero));
            return card.Node;
        }

        Node Ranked(HeroData hero) => Kit.Down(Token.S8, Card(hero, 1.25f), Kit.Loud(AscensionKit.RankName(hero), Token.Heading, 230));
    }

    protected override void Setup()
    {
        foreach (var (card, hero) in cards)
            card.Show(hero);
        Core.BunchPunch(cards.Select(static shown => shown.Card), cards.Count, 0.5f);
        UpdateTempleCost();
    }

    void UpdateTempleCost()
    {
        if (Promotion.AscensionCoinCost is var cost and > 0)
            yes.Cost(Kit.Atlas, "ascension_coin", Kit.Amount(cost), Inventory.Candles >= cost);
    }

    void HardYesClicked()
    {
        var isOutranked = Promotion.Hero.IsHigherEliteAlreadyAscended(null);
        var precious = isOutranked ? null : Promotion.FindPreciousFodder();
        if (!isOutranked && precious is null)
        {
            HardYesConfirmed();
            return;
        }
        SoundManager.Click(false);
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get(isOutranked ? "are_you_sure" : "prompt_hero_fuse_title"),
                Message = LanguageManager.Get(isOutranked ? "prompt_hero_fuse_higher_msg" : "prompt_hero_fuse_msg"),
                HeroShow = precious,
                YesCallBack = HardYesConfirmed,
                NoCallBack = QuitPopup,
            }
        );
    }

    void HardYesConfirmed()
    {
        if (quitClicked)
            return;
        if (Inventory.GetCurrency(Currency.Candles) < Promotion.AscensionCoinCost)
        {
            Shops.OfferMore(Currency.Candles, UpdateTempleCost);
            return;
        }
        SoundManager.ClickPositive();
        QuitPopup();
        Confirmed([Promotion]);
    }
}
