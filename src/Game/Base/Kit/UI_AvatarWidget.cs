namespace Game;

/// <summary>A player's picture in its frame. <see cref="Kit.Avatar"/> makes one; give it something to do with <see cref="Callback"/>.</summary>
public sealed class UI_AvatarWidget : Component
{
    public Sprite avatar = null!,
        frame = null!;
    public Sprite? lockNode,
        statusIcon;

    public Action? Callback;

    public void RefreshMe(UserData.AvatarsData.AvatarInfo shown)
    {
        avatar.Show("Cards", shown.TextureName, 88);
        if (lockNode is not null)
            lockNode.Node.Active = !shown.IsUnlocked;
        PaintFrame(shown.IsUnlocked ? Colour.White : Token.Locked);
    }

    /// <summary>Somebody's choice, by its number.</summary>
    public void RefreshMe(int raw) => RefreshMe(new UserData.AvatarsData.AvatarInfo(raw, true));

    public void PaintFrame(Colour colour) => frame.Colour = colour;

    public void ShowStatus(bool on)
    {
        if (statusIcon is not null)
            statusIcon.Node.Active = on;
    }

    public void HighlightMe()
    {
        Core.PunchMeSoft(avatar);
        Core.GlowMe(avatar, 0.5f, 2);
        Core.GlowMe(frame, 0.5f, 2);
    }

    public void AvatarClicked()
    {
        if (Callback is null)
            return;
        SoundManager.Click(true);
        HighlightMe();
        Callback();
    }
}
