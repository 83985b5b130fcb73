/*
 * Builds a tappable sign and keeps its content current. Kit.OfferSign hangs the parts on one
 * glowing face, wraps that in a button and puts the component on the button's node. Show then
 * fills the parts, and can be called again for each change because it reuses them.
 */
namespace Game;

public static partial class Kit
{
    /// <summary>A picture before turning rays, with a name and a small note below: the way to an offer.</summary>
    public static OfferSign OfferSign(Action open)
    {
        var sign = new OfferSign
        {
            Picture = Part("white").At(0, 6),
            Title = Loud("", Token.Caption, 136).At(0, -44),
            Note = Loud("", Token.Caption, 116).Golden(),
            Badge = Badge().At(42, 42).Off(),
        };
        sign.Strip = Plate("strip", 128, 34).At(0, -74).Holding(sign.Note);
        var face = Part("glow_gold")
            .Sized(150, 150)
            .Holding(
                Part("rays_gold").Sized(200, 200).Spinning(16),
                sign.Picture.Node.With(new Sway(4)),
                sign.Strip,
                sign.Title,
                sign.Badge
            );
        return Bare(
            face,
            120,
            140,
            () =>
            {
                SoundManager.ClickPositive();
                open();
            }
        )
            .Node.Add(sign);
    }
}

/// <summary>
/// Kit.OfferSign fills the null! fields; Show relies on them.
/// </summary>
public sealed class OfferSign : Component
{
    internal Sprite Picture = null!,
        Strip = null!;
    internal Label Title = null!,
        Note = null!;
    internal Badge Badge = null!;

    public static string TimeLeft(DateTime end) => Kit.TimeText(end - CloudStats.MivvoNow);

    /// <summary>
    /// Built on the first call that needs a fighter, then kept and switched on or off.
    /// </summary>
    LargeFighter? fighter;

    /// <param name="icon">A picture of the interface.</param>
    /// <param name="hero">The fighter who stands there in place of the picture.</param>
    public void Show(string icon, string title, string note, bool hasBadge, HeroName hero = HeroName.None)
    {
        // Only a sign that was off grows in, so a refresh does not replay the motion.
        if (!Node.Active)
            Motion.Follow([Node]);
        Node.Active = true;
        // Disables the sprite alone: its node stays on, since the fighter hangs there and sways
        // with it.
        Picture.Enabled = hero == HeroName.None;
        if (hero != HeroName.None && HeroDB.GetRawData(hero) is { } raw)
        {
            if (fighter is null)
                Picture.Holding(fighter = Kit.LargeFighter(0.2f).At(0, -40));
            // LargeFighter.Show returns early for the same prefix, so a refresh does not restart
            // the idle animation.
            fighter.Show(raw._prefix);
        }
        else
            Picture.Show(Kit.Atlas, icon, 96);
        fighter?.Node.Active = hero != HeroName.None;
        (Title.Text, Note.Text, Strip.Node.Active) = (Kit.Translate(title), note, note.Length > 0);
        Badge.Show(hasBadge ? "!" : "");
    }
}
