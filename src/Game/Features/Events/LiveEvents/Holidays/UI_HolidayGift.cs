namespace Game.LiveEvents;

/// <summary>A gift box that peeks in at the edge of a screen on a holiday. Ten screens have one.</summary>
public sealed class UI_HolidayGift : Component
{
    const float Size = 92;

    int pageIndex;
    ItemDrop reward = null!;

    /// <summary>The holiday's word in the keys of the greeting and the box.</summary>
    static string Feast => UserData.Events.IsHolidayEventOn ? UserData.Events.HolidayPosfix : UserData.Events.BingoPosfix;

    /// <summary>For a screen's Setup: puts the box there, if one is hidden at this place today.</summary>
    public static void HideIn(PopupHelper screen, GiftPlaces place)
    {
        if (HolidayGiftHunt.GiftAt(place) is not { } index)
            return;
        var gift = new UI_HolidayGift { pageIndex = index, reward = Kit.Item(Size).Off() };
        var side = index % 2 == 0 ? 1 : -1;
        var box = Kit.Icon(Kit.Atlas, "holiday_gift_" + Feast, Size).Turned(side * 14);
        box.Node.Add(new Sway(6));
        var button = Kit.Bare(Kit.Part("glow_gold").Sized(Size * 1.6f, Size * 1.6f).Holding(box), Size, Size, gift.Collect)
            .Named("holiday gift");
        new Node("hidden gift", gift.reward, button)
            .At(side * (ScreenX.Width / 2 - Size / 2), 330 - 150 * (index % 5))
            .Add(gift)
            // Just over the content, since a screen may hold windows of its own.
            .Node.SetParent(screen.Node, index: Array.IndexOf(screen.Node.ChildrenNow(), screen.fader!.Node) + 1);
        Core.SlideMeX(box, side * 250, 0.5f);
    }

    void Collect()
    {
        if (HolidayGiftHunt.IsFound(pageIndex) || MivvoHelper.CheckForDailyReset())
            return;
        reward.UpdateMyVisuals(HolidayGiftHunt.Gift);
        Kit.Claim(() => HolidayGiftHunt.Claim(pageIndex), reward);
        SoundManager.PlaySFX(SFX.BubblePop);
        Core.ShowFeedback($"{LanguageManager.Get("happy_" + Feast)}\n{HolidayGiftHunt.Found}/{HolidayRules.Gifts}");
        Node.Destroy();
    }
}
