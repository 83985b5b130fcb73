/*
 * Offers the cars rolled in SmashData.CarRolls and takes the player's pick. Build calls Card for
 * each roll, which draws the fixed parts and notes the car and its reward row in offers; Setup
 * then fills these in and plays one sound for them all. A tap goes through PickCar to
 * CarSmashGame, and only when that accepts does the popup call Picked and close.
 */
using static Rules.CarSmashData;
using static Rules.CarSmashRules;

namespace Game.CarSmash;

/// <summary>Three cars to go on with. Closing it without a pick keeps the wreck.</summary>
public sealed class UI_EventsPopup_CarSmash_CarPicker : PopupHelper
{
    const float CardHeight = 176;

    /// <summary>
    /// Indexed by the number of the car's RarityType, so the order has to follow that enum.
    /// </summary>
    static readonly (string Name, string Plate)[] types =
    [
        ("event_car_smash_beater_car", "card_leaf"),
        ("event_car_smash_cop_car", "card_blue"),
        ("event_car_smash_sports_car", "card_purple"),
        ("event_car_smash_race_car", "card_amber"),
    ];

    readonly List<(PerkTypes Perk, CarView Car, RewardRow Instant)> offers = [];

    public Action? Picked { get; set; }

    public static string NameOf(PerkTypes perk) => LanguageManager.Get(types[(int)GetCarType(perk)].Name);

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
        Kit.NightDialog(s, "car_smash_pick", [.. CarSmashGame.Instance.SmashData.CarRolls.Select(s.Card)]);

    Node Card(PerkTypes perk)
    {
        var (car, instant) = (CarView.Build(), Kit.Rewards(80));
        offers.Add((perk, car, instant));
        // A perk that is a reward leaves this text empty, because its tiles in instant take nearly
        // the same place on the card.
        var text = perk == PerkTypes.None ? "car_smash_no_perk" : PerkText(perk);
        var card = Kit.Plate(types[(int)GetCarType(perk)].Plate, Kit.DialogWidth, CardHeight)
            .Holding(
                Kit.Part("glow").Sized(300, 170).Faded(0.5f).At(-145, 0),
                Kit.Group(car).Scaled(0.54f).At(-145, -60),
                Kit.Loud(NameOf(perk), Token.Heading, 270).At(136, 54),
                Kit.Loud(text, Token.Body, 270).Wrapped().Sized(270, 96).At(136, -20),
                instant.At(136, -18)
            );
        return Kit.Bare(card, Kit.DialogWidth, CardHeight, () => PickCar(perk, instant)).Named("offer");
    }

    protected override void Setup()
    {
        foreach (var (perk, car, instant) in offers)
        {
            // The second argument is the damage the car starts with, FullHp less its starting HP,
            // so 0 for a car that starts whole.
            car.Show(perk, FullHp - StartingHp(perk));
            instant.Show(InstantRewards(perk));
            Core.SlideMeX(car, 120, 0.5f);
        }
        // The highest RarityType on offer decides: one Elite among lesser cars plays StarUpdate.
        SoundManager.PlaySFX(
            offers.Max(static offer => GetCarType(offer.Perk)) switch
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
                // A refused pick returns false and leaves the popup open, with Picked not called.
                if (!CarSmashGame.Instance.PickCar(perk))
                    return false;
                Picked?.Invoke();
                QuitPopup();
                return true;
            },
            instant.Tiles
        );
}
