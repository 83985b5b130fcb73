namespace Game;

/// <summary>On a method that returns the row which a figure borrows, such as that of the boss the player has chosen.</summary>
public sealed class BorrowedRowAttribute(HeroName figure) : AnnouncementAttribute
{
    public HeroName Figure { get; } = figure;
}
