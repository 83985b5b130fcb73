/*
 * Gives the arena's screens one look: the theme, badge names, colours for trophy changes and
 * power, and pills for the header. Preview feeds the player's points and the opponent's into the
 * Elo rules, and Change colours the result. The trophy and ticket pills each carry a LiveAmount,
 * which listens for changes and rewrites the text, so a screen only has to place the pill.
 */
using Game.Profiles;

namespace Game.Arena;

/// <summary>What the arena's screens share.</summary>
public static class ArenaLook
{
    public const string Trophy = "trophy_big";

    public static readonly Theme Theme = new("BATTLE_ARENA", 0xD93A4A)
    {
        Keeper = "rabbit_vendor",
        Pattern = "swords",
        Air = Air.Embers,
    };

    /// <summary>
    /// Integer division lets three neighbouring divisions share a badge: 6, 7 and 8 all give
    /// "arena_badge_big_02".
    /// </summary>
    public static string Badge(int division) => $"arena_badge_big_{division / 3:00}";

    /// <summary>Trophies won or lost, in green or red.</summary>
    public static string Change(int trophies) => trophies > 0 ? $"+{trophies}".In(Token.Good) : $"{trophies}".In(Token.Bad);

    public static int Preview(FriendProfile opponent, bool won) =>
        ArenaRules.CalculateElo(Statistics.ArenaPoints, opponent.ArenaPoints, won);

    public static int OwnPower => UserData.TeamData.GetTeam(BattleMode.Arena).CalculatedTeamPower;

    /// <summary>Green for an opponent who is clearly weaker than the player's team, red for a clearly stronger one.</summary>
    public static Style PowerStyle(int power, int own) =>
        Math.Abs(power - own) < 0.15f * Math.Max(power, own) ? Style.Amber
        : power > own ? Style.Vermilion
        : Style.Leaf;

    public static Standing StandingOf(FriendProfile who) => UI_LeaderboardWidget.StandingOf(who, StatisticsType.ArenaPoints);

    public static Pill Trophies()
    {
        var pill = Kit.Pill(Kit.Atlas, Trophy, 170).Named("trophies");
        pill.Node.Add(new LiveAmount(static () => Kit.Amount(Statistics.ArenaPoints)));
        return pill;
    }

    public static Pill Tickets()
    {
        var pill = Kit.Pill(Kit.Atlas, "arena_ticket", 150).Named("tickets");
        pill.Node.Add(new LiveAmount(static () => $"{Kit.Amount(Inventory.ArenaTicket)}/{ArenaRules.TicketCap(TuningDB.Table)}"));
        return pill;
    }

    /// <summary>A division's badge in its light.</summary>
    public static Node Emblem(Sprite badge, float size) =>
        new("emblem", Kit.Part("rays_gold").Sized(size * 2.8f, size * 2.8f).Faded(0.7f).Spinning(8), badge.Fit(size, size));

    /// <summary>
    /// Takes a function and not a value, because the amount is read again at each change.
    /// </summary>
    sealed class LiveAmount(Func<string> text) : Component
    {
        protected override void OnEnable()
        {
            // Written directly and not through Show, so the pill doesn't bump when it first
            // appears.
            Get<Pill>()!.Amount.Text = text();
            Listen(Statistics.Changed, Show);
            Listen(Inventory.Changed, _ => Show());
        }

        void Show()
        {
            // Both events may come from something this pill doesn't show, so an equal text ends
            // here without a bump.
            if (Get<Pill>() is not { } pill || pill.Amount.Text == text())
                return;
            pill.Amount.Text = text();
            pill.Bump();
        }
    }
}
