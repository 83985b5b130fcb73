namespace Game;

// Rewards, prices and what the player has of them.
public static partial class Kit
{
    /// <summary>A reward on the colour of its rarity, the amount on a dark strip inside. Say what it is with <see cref="ItemDrop.UpdateMyVisuals(object?, int)"/>.</summary>
    public static ItemDrop Item(float size = 96)
    {
        var ground = Plate("reward_common", size, size).Named("item");
        var item = new ItemDrop
        {
            fader = ground,
            BgFrame = ground,
            Box = size * 0.7f,
        };
        item.ItemSprite = Part("white").Named("icon").At(0, size * 0.04f);
        var font = size < 110 ? Token.Caption : Token.Body;
        var y = -size / 2 + font / 2 + 7;
        item.AmountLabel = Loud("", font, size - 8).Right().Named("amount").At(size / 2 - 9, y + 1);
        var strip = Plate("strip", size, font + 4).Pivoted(1, 0.5f).At(size / 2 - 4, y);
        strip.Node.Add(new AmountStrip(item.AmountLabel, size - 8));
        item.CheckMark = Icon(Atlas, "check", size * 0.6f).Named("taken").Off();
        item.Notification = Badge().At(size / 2 - 6, size / 2 - 6).Off();
        ground.Holding(item.ItemSprite, strip, item.AmountLabel, item.CheckMark, item.Notification);
        return ground.Node.Add(item);
    }

    /// <summary>Keeps its strip as wide as the amount on it, and away while there is none.</summary>
    sealed class AmountStrip(Label amount, float widest) : Component
    {
        protected override void LateUpdate()
        {
            var strip = Get<Sprite>()!;
            strip.Alpha = amount.Node.Active && amount.Text.Length > 0 ? amount.Alpha : 0;
            strip.Width = Math.Clamp(TextMeasure.Width(amount) + 11, 34, widest);
        }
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
    /// <param name="takesTap">A tap shows the player. In a row that takes the tap itself: false.</param>
    public static UI_AvatarWidget Avatar(string metal = "gold", string ground = "red", bool takesTap = true)
    {
        var widget = new UI_AvatarWidget { avatar = Part("white").Named("face"), frame = Part("avatar_frame_" + metal).Named("frame") };
        var area = Part("avatar_ground_" + ground).Named("avatar").Holding(widget.avatar, widget.frame);
        area.Node.Add(widget);
        if (takesTap)
            area.Node.Add(new Button(widget.AvatarClicked));
        return widget;
    }
}
