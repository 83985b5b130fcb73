namespace Game;

/// <summary>
/// The bubble that explains a thing: its name, what it is good for, and how many the player has. It points at its cause, and the
/// next release of the finger closes it.
/// </summary>
public sealed partial class UI_ToolTipWidget : Component
{
    const float Edge = 12,
        Gap = 16;

    static Ref<UI_ToolTipWidget> instance;

    /// <summary>The newest one.</summary>
    public static UI_ToolTipWidget? Instance => instance.Value;

    Vector2 cause;
    float reach;

    /// <summary>Opens a tooltip; call Init on it in the same frame. Fast taps on what was a claim a moment ago ask for none.</summary>
    public static UI_ToolTipWidget? Launch() => Pointer.IsRepeated && !Pointer.Held ? null : Screens.Spawn<UI_ToolTipWidget>();

    public static void Show(Sprite? icon, object? dType, string addPosfix = "") => Launch()?.Init(icon, dType, addPosfix);

    public void Init(ItemDrop item)
    {
        Init(item.ItemSprite, item.DType, item.tooltipPosTip);
        Point(item.BgFrame ?? item.ItemSprite);
        // Building materials and snow globes have names of their own.
        if (item.DType is UserDataType.Materials or UserDataType.ZoneDrops)
            title.Text = Kit.NameOf(Reward.Of(item.DType, item.Amount, item.KeyIndex));
        if (item.DType is UserDataType.Materials or UserDataType.ZoneDrops && item.KeyIndex >= 0)
            ShowOwned(UserData.GetIntValue((UserDataType)item.DType, item.KeyIndex));
    }

    /// <param name="dType">A member of an enumeration, or the key of an explanation.</param>
    /// <param name="addPosfix">The key of one more line.</param>
    public void Init(Sprite? sprite, object? dType, string addPosfix = "")
    {
        if (sprite is not null)
            icon.Show(sprite.Atlas, sprite.Name, IconBox);
        Point(sprite);
        title.Text = MivvoHelper.GetEnumName(dType, true);
        description.Text = UI_InfoScreen.GetItemDescription(dType) + UI_InfoScreen.GetAddPosfix(addPosfix);
        if (dType is Currency currency)
            ShowOwned(Inventory.Owned(currency));
        else
            owned.Text = "";
    }

    /// <summary>Shows a given title and text.</summary>
    public void Init(Sprite? sprite, string titleText, string text)
    {
        if (sprite is not null)
            icon.Show(sprite.Atlas, sprite.Name, IconBox);
        Point(sprite);
        (title.Text, description.Text, owned.Text) = (titleText, text, "");
    }

    void ShowOwned(long amount) =>
        owned.Text = $"[C9B6EC]{LanguageManager.Get("kit_fact", LanguageManager.Get("owned"), $"[-]{IntX.GuccifyMe(amount)}")}";

    void Point(Widget? at)
    {
        cause = at is null ? default : at.Node.StagePosition;
        reach = at is null ? 0 : at.Height * 0.5f;
    }

    protected override void Awake()
    {
        instance = this;
        bubble.Alpha = 0;
        Core.SetFaderOn(blackout, false);
    }

    protected override void Start()
    {
        Place();
        bubble.Alpha = 1;
        Motion.Fade(blackout, 0.4f);
        Motion.Pop(bubble);
        Core.PunchMeSoft(icon);
        Core.GlowMe(icon, 0.35f, 3);
        SoundManager.Click(false);
        StartRoutine(CloseWithTheFinger());
    }

    /// <summary>Places it above its target, or below when the target is near the top.</summary>
    void Place()
    {
        description.Height = TextMeasure.Size(description).Y;
        var head = owned.Text.Length > 0 ? 84 : 52;
        var height = Math.Max(IconBox + 56, head + description.Height + 52);
        bubble.Height = height;
        title.Node.Y = height / 2 - 42;
        owned.Node.Y = title.Node.Y - 34;
        description.Node.Y = height / 2 - head - 20 - description.Height / 2;
        icon.Node.Y = 0;

        var isAbove = cause.Y + reach + Gap + height < ScreenX.Height / 2 - 90;
        var away = reach + Gap + height / 2;
        var room = ScreenX.Width / 2 - Width / 2 - Edge;
        bubble.Node.Position = new(
            Math.Clamp(cause.X, -room, room),
            Math.Max(cause.Y + (isAbove ? away : -away), -ScreenX.Height / 2 + height / 2 + Edge)
        );
        tip.Node.Position = new(
            Math.Clamp(cause.X - bubble.Node.X, -Width / 2 + 40, Width / 2 - 40),
            isAbove ? -height / 2 - 6 : height / 2 + 6
        );
        tip.Node.Rotation = isAbove ? 0 : 180;
    }

    IEnumerator CloseWithTheFinger()
    {
        yield return Wait.RealSeconds(0.35f);
        while (!PressUtil.GetPressUp())
            yield return null;
        Close();
    }

    public void Close()
    {
        SoundManager.FastShoosh(true);
        Node.Destroy();
    }
}
