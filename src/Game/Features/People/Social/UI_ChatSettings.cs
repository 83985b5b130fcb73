/*
 * Builds the chat settings dialog: four switches, each bound to a static user setting. A switch
 * starts from the current value and writes every change straight back, so closing the dialog needs
 * no save step.
 */
using static Game.UserData.Settings;

namespace Game.Social;

/// <summary>Which rooms may light a badge, and the filter.</summary>
public sealed class UI_ChatSettings : PopupHelper
{
    [Layout("UI/ChatSettings")]
    static Node Build(UI_ChatSettings s) =>
        Kit.Dialog(
            s,
            UI_ChatScreen.Look,
            "chat_settings",
            Tick("chat_settings_1", ChatMuteGlobal, static on => ChatMuteGlobal = on),
            Tick("chat_settings_2", ChatMuteGuild, static on => ChatMuteGuild = on),
            Tick("chat_settings_3", ChatMuteDM, static on => ChatMuteDM = on),
            Tick("chat_settings_4", ChatFilterBadWords, SetFilter),
            Kit.Prose("chat_settings_info", size: Token.Caption).Soft()
        );

    static void SetFilter(bool on)
    {
        // The new value is stored before the reload, since a reload that ran first would still
        // find the old one.
        ChatFilterBadWords = on;
        ChatManager.Reload();
    }

    static Node Tick(string text, bool isOn, Action<bool> set)
    {
        var toggle = Kit.Switch(isOn, set);
        toggle.Clicked = SoundManager.Tick;
        return Kit.Row(Kit.DialogWidth, 88, Kit.Heading(text, Token.Body, 400).Left().At(-266, 2), toggle.At(216, 2));
    }
}
