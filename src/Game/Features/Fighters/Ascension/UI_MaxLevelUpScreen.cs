using Game.Heroes;

namespace Game.Ascension;

/// <summary>Raises the level cap of a fighter after its last ascension, by one for each copy.</summary>
public sealed class UI_MaxLevelUpScreen : PopupHelper
{
    HeroWidget recipeWidget = null!;
    RewardRow vip = null!;
    ButtonHelper confirmButton = null!;
    HeroData? foodHero;

    public HeroData Hero { get; set; } = null!;

    [Layout("UI/MaxLevelUpScreen")]
    static Node Build(UI_MaxLevelUpScreen s) =>
        Kit.Dialog(
            s,
            AscensionKit.Temple with
            {
                Keeper = "portrait_full_" + s.Hero.Prefix,
            },
            "level_cap_title",
            Kit.Across(
                Token.S24,
                Kit.Loud(s.Hero.LevelCap.ToString(), Token.Show),
                AscensionKit.Arrow(56),
                Kit.Loud((s.Hero.LevelCap + 1).ToString().In(Token.Good), Token.Show)
            ),
            Kit.Prose(LanguageManager.Get("level_cap_text", s.Hero.DisplayName)),
            Kit.Across(
                    Token.S48,
                    Kit.Down(Token.S8, Kit.Heading("promote_used_up"), s.recipeWidget = AscensionKit.Card(0.9f, clickable: false)),
                    Promotions.VipPerLevelCap > 0 ? Kit.Down(Token.S8, Kit.Heading("level_cap_bonus"), s.vip = Kit.Rewards(160)).Node : null
                )
                .On("well_paper", Kit.DialogWidth),
            Kit.Footer(s.confirmButton = Kit.Button("btn_upgrade", s.OnConfirmClicked).Named("confirm"))
        );

    protected override void Setup()
    {
        foodHero = Hero.GetFoodHero();
        recipeWidget.Show(foodHero ?? new HeroData(Hero.HeroIndex, 1, (int)RankType.ElitePlus, 0), grey: foodHero is null);
        confirmButton.Usable(foodHero is not null);
        vip?.Show([new(Currency.VIP, Promotions.VipPerLevelCap)]);
    }

    void OnConfirmClicked()
    {
        if (foodHero is not { } copy)
        {
            recipeWidget.HighlightMe(0.2f);
            Core.Refuse(LanguageManager.Get("techno_crystal_need_food"));
            return;
        }
        if (Promotions.MustWait(new Promotion(Hero, [copy])))
            return;
        Promotions.RaiseLevelCap(Hero, copy);
        Kit.Fly(vip?.Tiles ?? []);
        UI_HeroDetailsPopup.Instance?.ShowMaxLevelUpgrade();
        QuitPopup();
    }
}
