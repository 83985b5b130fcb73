namespace Game.Heroes;

/// <summary>One of the four main stats. When it grows, the gain rises from it. A tap tells how it comes about.</summary>
public sealed class UI_HeroDetailsStatWidget : Component
{
    public required Sprite IconSprite { get; init; }
    public required Label StatLabel { get; init; }
    public required Label TitleLabel { get; init; }

    /// <summary>The gain that rises from the box. It hangs above the page, which would clip it.</summary>
    public required UI_NewStatsFx_Widget Rising { get; init; }

    public BattleStatType Type { get; private set; }

    int shown;

    internal static UI_HeroDetailsStatWidget Build(BattleStatType type)
    {
        const float Width = 164;
        var widget = new UI_HeroDetailsStatWidget
        {
            IconSprite = Kit.Part("attack_icon").At(-54, 0),
            Rising = UI_NewStatsFx_Widget.Build(),
            TitleLabel = Kit.Text("", Token.Caption, 104).Light().Soft().Left().At(-27, 20),
            StatLabel = Kit.Loud("0", Token.Heading, 104).Left().At(-27, -12),
        };
        var box = Kit.Plate("well", Width, 92).Named(type.ToString()).Holding(widget.IconSprite, widget.TitleLabel, widget.StatLabel);
        box.Node.Add(widget);
        box.WithStatSources(type, widget.IconSprite);
        widget.Setup(type);
        return widget;
    }

    void Setup(BattleStatType type)
    {
        Type = type;
        UpdateSprite();
        TitleLabel.Text = MivvoHelper.GetEnumName(type, true);
    }

    public void UpdateSprite() =>
        Show(
            Type switch
            {
                BattleStatType.Hp => "HeartIconUIbig",
                BattleStatType.Attack => "attack_icon",
                BattleStatType.Armor => "armor_icon",
                BattleStatType.Speed => "speed_icon",
                BattleStatType.Block => "block_icon",
                _ => "",
            }
        );

    void Show(string icon)
    {
        Tweens.Complete(IconSprite);
        IconSprite.Name = icon;
        IconSprite.UsePictureSize();
    }

    /// <param name="animateIndex">The box's place in its row, when the stat has just grown; else -1.</param>
    /// <param name="showGreen">The fighter is lifted to a higher level now.</param>
    public void SetValue(int value, int animateIndex, bool showGreen)
    {
        StatLabel.Text = IntX.GuccifyMe(value);
        StatLabel.Colour = showGreen ? Token.Good : Token.TextLight;
        if (animateIndex >= 0 && value > shown)
            AnimateUpgrade(value - shown, animateIndex);
        shown = value;
    }

    void AnimateUpgrade(int gain, int place)
    {
        var t = 1.6f - 0.05f * place; // those to the right end a little sooner
        Rising.ShowMe(Type, "+" + Core.ConvertIntToAbbreviatedString(gain), t);
        Tweens.Complete(IconSprite);
        Tweens.Complete(IconSprite.Node);
        IconSprite.ColourTo(ColorList.Bleach, t / 2).From().Ease(Ease.OutQuart);
        IconSprite.Node.PunchScale(new(0.34f), t / 2, 10, 1);
    }
}
