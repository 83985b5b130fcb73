using Game.Account;

namespace Game;

// Rewards, prices and what the player has of them.
public static partial class Kit
{
    /// <summary>A reward on the colour of its rarity, the amount at its lower edge. Say what it is with <see cref="ItemDrop.UpdateMyVisuals(object?, int)"/>.</summary>
    public static ItemDrop Item(float size = 96)
    {
        var ground = Plate("reward_common", size, size).Named("item");
        var item = new ItemDrop
        {
            fader = ground,
            BgFrame = ground,
            Box = size * 0.7f,
        };
        item.ItemSprite = Part("white").Named("icon").At(0, 2);
        item.AmountLabel = Loud(
                "",
                size < 80 ? Token.Caption
                    : size < 110 ? Token.Body
                    : Token.Heading,
                size - 8
            )
            .Right()
            .Named("amount")
            .At(size / 2 - 5, -size / 2 + 12);
        item.CheckMark = Icon(Atlas, "check", size * 0.6f).Named("taken").Off();
        item.Notification = Badge().At(size / 2 - 6, size / 2 - 6).Off();
        ground.Holding(item.ItemSprite, item.AmountLabel, item.CheckMark, item.Notification);
        return ground.Node.Add(item);
    }

    /// <summary>The same with a bar that shows how far the player is to the next use.</summary>
    public static ItemDrop ShardItem(float size = 112)
    {
        var item = Item(size);
        item.showOufOfSlash = true;
        item.ProgressBar = Bar(size - 20, height: 14).At(0, -size / 2 - 14);
        item.Node.Add(item.ProgressBar);
        return item;
    }

    /// <summary>A small sign with its amount at the right, for prices and lines of text.</summary>
    public static ItemDrop Cost(float size = 40, float font = Token.Body)
    {
        var all = new Widget { Size = new(size * 3, size) };
        var item = new ItemDrop
        {
            fader = all,
            isMicro = true,
            isDisplayOnly = true,
            Box = size,
        };
        item.ItemSprite = Part("white").Named("icon");
        item.AmountLabel = Loud("", font).Left().Named("amount").At(size * 0.62f, 0);
        return new Node("cost", item.ItemSprite, item.AmountLabel).With(all).Add(item);
    }

    /// <summary>A player's face in a metal frame, 96 high.</summary>
    public static UI_AvatarWidget Avatar(string metal = "gold", string ground = "red")
    {
        var widget = new UI_AvatarWidget { avatar = Part("white").Named("face"), frame = Part("avatar_frame_" + metal).Named("frame") };
        var area = Part("avatar_ground_" + ground).Named("avatar").Holding(widget.avatar, widget.frame);
        area.Node.Add(widget);
        area.Node.Add(new Button(widget.OnClicked));
        return widget;
    }
}
