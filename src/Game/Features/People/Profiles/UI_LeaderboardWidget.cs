using Game.Heroes;
using Game.Progression;

namespace Game.Profiles;

/// <summary>The row of one player in any ranking or list. A tap opens their profile.</summary>
public sealed class UI_LeaderboardWidget : Component, IShows<FriendProfile>
{
    RankRow row = null!;
    UI_HeroLevelWidget? topHero;

    /// <summary>The statistic at the right.</summary>
    public StatisticsType Stat { get; set; }

    public static UI_LeaderboardWidget Build(StatisticsType stat = StatisticsType.ArenaPoints, float width = Kit.PageWidth)
    {
        var row = Kit.RankRow(BoardLook.Of(stat).Icon, width);
        var widget = row.Node.Add(new UI_LeaderboardWidget { row = row, Stat = stat });
        if (stat == StatisticsType.HeroLevel)
        {
            row.Name.Width -= 124; // the fighter stands there
            row.Holding((widget.topHero = UI_HeroLevelWidget.Build(withTexts: false)).Scaled(0.7f).At(width / 2 - 250, -38));
        }
        return widget;
    }

    public void Show(FriendProfile data) => Show(StandingOf(data, Stat));

    /// <summary>For a row that differs: <c>row.Show(StandingOf(profile, stat) with { Detail = …, Tapped = null })</c>.</summary>
    public void Show(Standing standing)
    {
        row.Show(standing);
        topHero?.Init((int)standing.Score);
    }

    /// <summary>The list below a podium of friends asks for some only where the player is alone: a few all stand on the podium.</summary>
    public static void AskForFriends(Listing<UI_LeaderboardWidget> list, List<FriendProfile> ranking) =>
        list.Empty.Node.Active &= ranking.TrueForAll(static who => who.IsSelf);

    /// <summary>A player as the kit's rows and podium show them.</summary>
    public static Standing StandingOf(FriendProfile profile, StatisticsType stat) =>
        new(profile.RankPosition + 1, profile.ShownName, profile[stat])
        {
            Avatar = profile.AvatarIndexRaw,
            Level = profile.XpLevel,
            ChatBadge = profile.ChatBadge,
            Detail = stat == StatisticsType.HeroLevel ? TopHeroName(profile) : PowerAndLogin(profile),
            ScoreText = FormatStat(stat, profile[stat]),
            IsMine = profile.IsSelf,
            Tapped = profile.AvatarIndexRaw < 0 ? null : () => UI_ProfileScreen.LaunchProfilePopup(profile),
        };

    static string TopHeroName(FriendProfile profile) =>
        profile.HeroLevelRaw > 0 && HeroDB.GetRawData(profile.TopHero.Name) is { } hero ? LanguageManager.Get(hero._itemID) : "";

    static string PowerAndLogin(FriendProfile profile)
    {
        var power = profile.Power > 0 ? LanguageManager.Get("leaderboard_power", Kit.Amount(profile.Power)) : "";
        return string.Join(" · ", new[] { power, profile.IsSelf ? "" : profile.LastLoginText }.Where(static part => part.Length > 0));
    }

    /// <summary>Damage is stored in units of many points, and the top fighter's level together with the fighter.</summary>
    public static string FormatStat(StatisticsType stat, int value) =>
        stat switch
        {
            StatisticsType.GuildBossDamageTotal or StatisticsType.ClubSmashDamage or StatisticsType.ClubSmashDamageTotal => Kit.Amount(
                (long)value * Statistics.GetRounder(stat)
            ),
            StatisticsType.HeroLevel => $"{LanguageManager.Get("level_short")} {Kit.Amount(value / 1000)}",
            StatisticsType.FantasyWeekly => $"{LanguageManager.Get("level_short")} {Kit.Amount(value)}",
            StatisticsType.Progress_Campaign => value > 0 ? LevelManager.StageNumber(value) : "-",
            _ => Kit.Amount(value),
        };
}
