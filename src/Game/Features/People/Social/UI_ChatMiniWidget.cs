using Game.Tutorial;

namespace Game.Social;

/// <summary>The newest line of a room. On the street it shows for a moment, and only when it is news; a guild's stays.</summary>
public sealed class UI_ChatMiniWidget : Component
{
    const string LAST_MSG = "lastMsg";
    const float ShowSeconds = 10;

    ChatTab room;
    Sprite bg = null!;
    Label label = null!;

    public static UI_ChatMiniWidget Build(ChatTab room, float width = 480)
    {
        var widget = new UI_ChatMiniWidget { room = room, label = Kit.Text("", Token.Caption, width - 40).Light().Named("latest") };
        (widget.label.Align, widget.label.Overflow) = (Align.Left, Overflow.Cut);
        widget.bg = Kit.Plate("tag", width, 48).Named("chat line").Faded(0).Holding(widget.label.At(0, 1));
        widget.bg.Node.Add(new Button(widget.OnClicked) { Margin = new(0, 12) });
        return widget.bg.Node.Add(widget);
    }

    /// <summary>The key at the lower edge of the street, and the line above the stall's buttons.</summary>
    internal static Node ForLobby() =>
        new Node("chat corner", Build(ChatTab.Global, 470).At(30, 64), UI_ChatButtonWidget.Build(guildOnly: false).At(321, -14)).With(
            new Widget { Alpha = 0 },
            new Corner()
        );

    sealed class Corner : Component
    {
        protected override void Awake() =>
            Listen(Events.UI_On_Lobby, _ => Get<Widget>()!.Alpha = TutorialManager.IsLeadingFirstSteps ? 0 : 1);
    }

    protected override void Start()
    {
        Listen(ChatManager.Changed, _ => CheckForAutoDisplay());
        if (room == ChatTab.Global)
            Listen(Events.UI_On_Lobby, OnLobby);
        CheckForAutoDisplay();
    }

    void OnLobby(bool on)
    {
        Tweens.Kill(bg);
        bg.Alpha = 0;
        if (on)
            CheckForAutoDisplay();
    }

    void CheckForAutoDisplay()
    {
        if (ChatManager.Messages(room).FindLast(static message => !message.IsEmoji) is not { } newest)
            return;
        if (room == ChatTab.Global)
        {
            var isHere =
                StateManager.ScreenState == ScreenState.MainLobby
                && Statistics.Quests.IsBeginnersQuestCompleted
                && !UserData.Settings.ChatMuteGlobal;
            if (!isHere || newest.IsRead || !newest.IsSomewhatFresh || Settings.GetText(LAST_MSG) == newest.Id)
                return;
            Settings.SetText(LAST_MSG, newest.Id);
        }
        label.Text = newest.IsSystem
            ? newest.MessageSafu
            : $"{Label.Escape(newest.Sender.ShownName + ":").In(Token.Gold)} {newest.MessageSafu}";
        Shorten(label);
        Tweens.Kill(bg);
        if (room != ChatTab.Global)
        {
            bg.AlphaTo(1, 0.2f);
            return;
        }
        Core.SlideMeX(bg, 30, 0.4f);
        Tweens.Value(bg, 0, ShowSeconds, ShowSeconds, Fade).Ease(Ease.Linear);
    }

    /// <summary>Ends a preview with dots where its line ends.</summary>
    internal static void Shorten(Label preview)
    {
        var text = preview.Text;
        for (var length = text.Length - 1; length > 0 && !TextMeasure.Fits(preview); length--)
            if (!char.IsLowSurrogate(text[length]))
                preview.Text = text[..length].TrimEnd(' ', '.') + "...";
    }

    void Fade(float seconds) => bg.Alpha = Math.Clamp(Math.Min(seconds, ShowSeconds - seconds) * 5, 0, 1);

    void OnClicked()
    {
        SoundManager.Click(true);
        UI_ChatScreen.Open(room);
    }
}
