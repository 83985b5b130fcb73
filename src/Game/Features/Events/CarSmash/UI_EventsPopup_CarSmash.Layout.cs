/*
 * Builds the scrapyard's node tree and fills the fields that the screen's logic uses later. The
 * gifts hang on the damage bar, and the buttons for hitting, claiming and the next car are all
 * made here and share one place. RefreshVisuals decides which of them shows, so it can only run
 * after Build.
 */
namespace Game.CarSmash;

public sealed partial class UI_EventsPopup_CarSmash
{
    const string PointsIcon = "car_smash_icon";

    const float BarWidth = 620,
        Ground = -130;

    [Layout("UI/EventsPopup_CarSmash")]
    static Node Build(UI_EventsPopup_CarSmash s)
    {
        // Gift i sits at the end of its share of the bar: with four gifts on 620, the first is at
        // -155 and the last at the right end, 310.
        s.giftWidgets =
        [
            .. Enumerable
                .Range(0, CarSmashData.GIFTS_PER_CAR)
                .Select(i =>
                    UI_EventsPopup_CarSmash_ToolTip
                        .Build(i, s.OnAnyGiftCollected)
                        .At(BarWidth * ((i + 1f) / CarSmashData.GIFTS_PER_CAR - 0.5f), 82)
                ),
        ];
        var damage = Kit.Group(s.bar = Kit.Bar(BarWidth, Style.Vermilion, text: "0%"))
            .Holding([.. s.giftWidgets.Select(static gift => gift.Node)]);
        // The yard is a touch area that does the same as the smash button. The parking node stays
        // still while the car in it shakes or drops, which gives effects a steady point to measure
        // from.
        var stage = Kit.Group(
            Kit.Down(0, s.nameLabel = Kit.Loud("", Token.Title, 520).Golden(), s.perkLabel = Kit.Loud("", Token.Body, 640)).At(0, 340),
            s.parking = Kit.Group(s.car = CarView.Build()).At(116, Ground),
            (s.hero = Kit.LargeFighter(0.72f)).At(-246, Ground - 24),
            Kit.Touch(Kit.PageWidth, 400, s.OnSmashClicked).Named("yard").At(0, Ground + 170),
            damage.At(-24, -346)
        );
        var action = Kit.Group(
            (s.smashButton = Kit.PricedButton("car_smash_hit", s.OnSmashClicked, width: 296)).Named("smash"),
            (s.claimButton = Kit.Button("kit_claim", s.OnAnyGiftCollected, Style.Leaf, 296, Token.ButtonBig)).Named("claim gifts"),
            (s.nextButton = Kit.Button("car_smash_next", s.OnNextClicked, Style.Teal, 296, Token.ButtonBig)).Named("next")
        );
        s.smashButton.Cost(Kit.Atlas, "baseball_icon", "1");
        s.friendsButton = Key("tray_friends", "friends_title", s.OnFriendsClicked).Named("drinks");
        var scenery = Kit.Scenery(UserData.Events.IsDecemberish ? "EVENT_SCRAPYARD_SNOW" : "EVENT_SCRAPYARD");
        return s.Frame("event_car_smash", PointsIcon, scenery, stage, action, s.friendsButton);
    }
}
