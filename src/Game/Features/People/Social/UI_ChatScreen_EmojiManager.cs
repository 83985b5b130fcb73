/*
 * Shows a popup of emoji and hands the picture name of the tapped one to Picked, then closes
 * itself. Setup gives each cell its index and sets the sprite name from it, and OnClicked reads
 * that name back, so one string serves both as picture and as choice.
 */
namespace Game.Social;

/// <summary>The emoji picker. A tap sends.</summary>
public sealed class UI_ChatScreen_EmojiManager : PopupHelper
{
    const float EmojiSize = 76;

    Listing<UI_EmojiWidget> list = null!;

    public Action<string>? Picked { get; set; }

    [Layout("UI/EmojiPicker")]
    static Node Build(UI_ChatScreen_EmojiManager s)
    {
        var widget = new UI_EmojiWidget { Picture = Kit.Icon(Kit.Atlas, "emoji_0", EmojiSize) };
        Kit.Bare(widget.Picture, EmojiSize + 8, EmojiSize + 8, widget.OnClicked).Named("sticker").Node.Add(widget);
        return Kit.ClothDialog(s, UI_ChatScreen.Look, "chat_emoji", s.list = Kit.ListOf(widget, Kit.DialogWidth, 720));
    }

    /// <summary>
    /// Indices run from 0 to EmojiCount - 1, so a count of 3 gives the prefix followed by 0, 1 and
    /// 2.
    /// </summary>
    protected override void Setup() =>
        list.Show(
            [.. Enumerable.Range(0, ChatRules.EmojiCount)],
            static (widget, index) => widget.Picture.Name = ChatRules.EMOJI_PREFIX + index
        );

    sealed class UI_EmojiWidget : Component
    {
        public required Sprite Picture { get; init; }

        public void OnClicked()
        {
            var picker = Node.GetAbove<UI_ChatScreen_EmojiManager>()!;
            picker.Picked?.Invoke(Picture.Name);
            picker.QuitPopup();
        }
    }
}
