namespace Game.CarSmash;

/// <summary>One gift on the damage bar. A tap claims it when it is ready, and explains it otherwise.</summary>
public sealed class UI_EventsPopup_CarSmash_ToolTip : Component
{
    int index;
    Sprite glow = null!;

    public ItemDrop Reward { get; private init; } = null!;

    internal static UI_EventsPopup_CarSmash_ToolTip Build(int index, Action collect)
    {
        var gift = new UI_EventsPopup_CarSmash_ToolTip
        {
            index = index,
            Reward = Kit.Item(92),
            glow = Kit.Part("rays_gold").Sized(190, 190).Spinning(40),
        };
        gift.Reward.isDisplayOnly = true;
        return new Node("gift", gift.glow, Kit.Icon(Kit.Atlas, "angle_down_amber", 30).At(0, -56), gift.Reward)
            .With(new TouchArea { Size = new(110) }, new Button(() => (gift.glow.Node.Active ? collect : gift.Reward.LaunchToolTip)()))
            .Add(gift);
    }

    public void UpdateVisuals(CarSmashData data)
    {
        var isReady = data.ReadyGifts().Contains(index);
        if (isReady && !glow.Node.Active)
        {
            SoundManager.PlaySFX(SFX.CollectShimmer);
            Core.PunchMe(Reward, 0.4f, 0.3f);
        }
        glow.Node.Active = isReady;
        Reward.UpdateMyVisuals(data.GetGiftReward(TuningDB.Table, index));
        Reward.ShowAsCollectedToggle(data.CollectedGifts.Contains(index));
        Reward.ShowNotification(isReady, checkmarkOff: false);
    }
}
