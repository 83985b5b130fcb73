using Game.LiveEvents;
using static Rules.CarSmashData;
using static Rules.CarSmashRules;

namespace Game.CarSmash;

/// <summary>Three cars to go on with. Closing it without a pick keeps the wreck.</summary>
public sealed class UI_EventsPopup_CarSmash_CarPicker : PopupHelper
{
    const float CardHeight = 208;

    static readonly (string Name, Style Light)[] types =
    [
        ("event_car_smash_beater_car", Style.Leaf),
        ("event_car_smash_cop_car", Style.Blue),
        ("event_car_smash_sports_car", Style.Purple),
        ("event_car_smash_race_car", Style.Amber),
    ];

    readonly List<(PerkTypes Perk, CarView Car, RewardRow Instant)> offers = [];

    public Action? Picked { get; set; }

    public static string NameOf(PerkTypes perk) => LanguageManager.Get(types[(int)GetCarTypeByIndex(perk)].Name);

    /// <summary>Empty for a car whose perk is a reward, or that has none.</summary>
    public static string PerkText(PerkTypes perk) =>
        perk switch
        {
            PerkTypes.CritDamage2x => LanguageManager.Get("event_car_smash_critdamage2x"),
            PerkTypes.CritDamage4x => LanguageManager.Get("event_car_smash_critdamage4x"),
            PerkTypes.Hp10 or PerkTypes.Hp20 or PerkTypes.Hp40 => LanguageManager.Get("event_car_smash_hp", FullHp - StartingHp(perk)),
            PerkTypes.GoldenCar => LanguageManager.Get("event_car_smash_legendary", PrizeMultiplier(TuningDB.Table)),
            _ => "",
        };

    [Layout("UI/EventsPopup_CarSmash_CarPicker")]
    static Node Build(UI_EventsPopup_CarSmash_CarPicker s) =>
        Kit.ClothDialog(s, EventLooks.Week, "car_smash_pick", [.. CarSmashGame.Instance.SmashData.CarRolls.Select(s.Card)]);

    Node Card(PerkTypes perk)
    {
        var (car, instant) = (CarView.Build(), Kit.Rewards(96, 240).From(0));
        offers.Add((perk, car, instant));
        var text = perk == PerkTypes.None ? "car_smash_no_perk" : PerkText(perk);
        const float left = -Kit.DialogWidth / 2 + 28;
        var card = Kit.Plate("white_round", Kit.DialogWidth - 8, CardHeight - 8)
            .Tinted(Token.Ink)
            .Holding(
                Kit.Part("tint_niche_wide")
                    .Sized(Kit.DialogWidth - 16, CardHeight - 16)
                    .Tinted(Token.Of(types[(int)GetCarTypeByIndex(perk)].Light) * 1.25f),
                Kit.Group(car).Scaled(0.58f).At(126, -68),
                Kit.Plate("picture_frame_gold", Kit.DialogWidth, CardHeight),
                Kit.Loud(NameOf(perk), 32, 300).Golden().Left().At(left, 62),
                Kit.Loud(text, Token.Body, 240).Wrapped().Sized(240, 124).Left().At(left, -24),
                instant.At(left, -24)
            );
        return Kit.Bare(card, Kit.DialogWidth, CardHeight, () => PickCar(perk, instant)).Named("offer");
    }

    protected override void Setup()
    {
        foreach (var (perk, car, instant) in offers)
        {
            car.Show(perk, FullHp - StartingHp(perk));
            instant.Show(InstantRewards(perk));
            Core.SlideMeX(car, 120, 0.5f);
        }
        SoundManager.PlaySFX(
            offers.Max(static offer => GetCarTypeByIndex(offer.Perk)) switch
            {
                RarityType.RareElite => SFX.HeroJingle,
                RarityType.Elite => SFX.StarUpdate,
                _ => SFX.Jump,
            }
        );
    }

    void PickCar(PerkTypes perk, RewardRow instant) =>
        Kit.Claim(
            () =>
            {
                if (!CarSmashGame.Instance.PickCar(perk))
                    return false;
                Picked?.Invoke();
                QuitPopup();
                return true;
            },
            instant.Tiles
        );
}
