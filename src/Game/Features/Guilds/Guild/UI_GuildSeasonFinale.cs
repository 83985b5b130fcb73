using Game.Profiles;

namespace Game.Guild;

/// <summary>How a guild event ended for the guild and its members.</summary>
/// <param name="Emblem">The picture of the guild's tier or bracket.</param>
/// <param name="Position">Among the guilds, from 0; negative when there is none.</param>
/// <param name="Caption">The name of the tier or bracket.</param>
/// <param name="Points">As the player reads them.</param>
/// <param name="Members">The best first; see <see cref="StandingsOf"/>.</param>
/// <param name="Prizes">One or two groups of rewards, each with the key of its heading.</param>
public sealed record GuildSeason(
    Theme Theme,
    string Title,
    string Emblem,
    int Position,
    string Caption,
    long Points,
    IReadOnlyList<Standing> Members,
    string ScoreIcon,
    params IReadOnlyList<(string Heading, IReadOnlyList<Reward> Rewards)> Prizes
)
{
    public bool IsClaimed { get; init; }

    /// <summary>False for a member who did not score: they see the results, and there is nothing to claim.</summary>
    public bool IsEarned { get; init; } = true;

    /// <summary>Pays the rewards and tells the backend. It runs at most once.</summary>
    public required Action Claim { get; init; }

    public Action? Rankings { get; init; }

    /// <summary>Members by their scores. Equal scores keep their order, and whoever has left the guild is shown as removed.</summary>
    public static List<Standing> StandingsOf(IEnumerable<KeyValuePair<string, long>> scores) =>
        [.. scores.OrderByDescending(static entry => entry.Value).Select(static (entry, i) => StandingOf(entry.Key, i + 1, entry.Value))];

    static Standing StandingOf(string id, int rank, long score)
    {
        var member = UserData.MyGuildData?.GetMember(id)?.Profile;
        var who = member ?? FriendProfile.GetRemovedProfile(id);
        return new(rank, who.ShownName, score)
        {
            Avatar = who.AvatarIndexRaw,
            Level = member?.XpLevel ?? 0,
            ChatBadge = who.ChatBadge,
            IsMine = who.IsSelf,
            ScoreText = score > 0 ? null : "--",
            Tapped = member is null || who.IsSelf ? null : () => UI_ProfileScreen.LaunchProfilePopup(who),
        };
    }
}

/// <summary>The end of either guild event: the guild's place, the player's rewards, and what each member did.</summary>
public sealed class UI_GuildSeasonFinale : PopupHelper
{
    GuildSeason season = null!;
    Node emblem = null!;
    Particles confetti = null!;
    RewardRow[] prizes = [];
    Listing<RankRow> members = null!;
    ButtonHelper claim = null!;
    bool isClaimed;

    public static void Open(GuildSeason season) => Screens.Open<UI_GuildSeasonFinale>(s => s.season = season);

    [Layout("UI/GuildSeasonFinale")]
    static Node Build(UI_GuildSeasonFinale s)
    {
        var season = s.season;
        var width = (Kit.PageWidth + Token.S12) / season.Prizes.Count - Token.S12;
        s.prizes = [.. season.Prizes.Select(_ => Kit.Rewards(104, width - Token.S32))];
        var stage = new Node(
            "result",
            Kit.Part("rays_gold").Sized(760, 760).Faded(0.75f).Spinning(10).At(0, 230),
            s.confetti = Kit.Ambience(season.Theme with { Air = Air.Confetti }, ScreenX.Width * 1.6f, 560).At(0, 280),
            s.emblem = new Node("wreath", Kit.Part("wreath").Fit(330, 330), Kit.Icon(Kit.Atlas, season.Emblem, 170)).At(0, 236),
            Kit.Loud(season.Caption, Token.Title, 260).Golden().Named("tier name").At(0, 62),
            Figure("club_rank", season.Position < 0 ? "--" : $"#{Kit.Amount(season.Position + 1)}").Named("place").At(-256, 86),
            Figure("points", Kit.Amount(season.Points)).At(256, 86)
        );
        var rankings = Kit.Button("guild_season_rankings", s.OnRankings, Style.Secondary).Named("rankings");
        rankings.Node.Active = season.Rankings is not null;
        return Kit.StageScreen(
            s,
            new Page(season.Theme, season.Title) { Actions = [rankings, s.claim = Kit.Button("kit_claim", s.OnClaim).Named("claim")] },
            stage,
            520,
            Kit.Across(
                Token.S12,
                [
                    .. season.Prizes.Select(
                        (prize, i) =>
                            Kit.Down(Token.S8, Kit.Loud(prize.Heading, Token.Body, width - Token.S32).Golden(), s.prizes[i])
                                .On("well", width)
                                .Node
                    ),
                ]
            ),
            s.members = Kit.ListOf(Kit.RankRow(season.ScoreIcon))
        );
    }

    static Stack Figure(string caption, string value) =>
        Kit.Down(0, Kit.Loud(caption, Token.Caption, 160).Soft(), Kit.Loud(value, 40, 160)).On("glass", 196, Token.S12);

    protected override void Setup()
    {
        isClaimed = season.IsClaimed;
        members.Show(season.Members);
        Refresh();
        emblem.ScaleTo(0.3f, 0.45f).From().Ease(Ease.OutBack).RealTime();
        if (!isClaimed)
            SoundManager.PlaySFX(SFX.SeasonFinaleShimmer);
    }

    void Refresh()
    {
        foreach (var (row, prize) in prizes.Zip(season.Prizes))
        {
            row.Show(prize.Rewards, isClaimed && season.IsEarned);
            row.Get<Widget>()!.Alpha = season.IsEarned ? 1 : 0.5f;
        }
        confetti.Node.Active = !isClaimed;
        claim.Say(isClaimed ? "guild_season_claimed" : "kit_claim");
        claim.Usable(!isClaimed);
        claim.Node.Active = season.IsEarned;
    }

    void OnClaim()
    {
        if (isClaimed)
        {
            SoundManager.Deny();
            return;
        }
        Kit.Claim(
            () =>
            {
                isClaimed = true;
                season.Claim();
                QuitPopup();
                return true;
            },
            prizes.SelectMany(static row => row.Tiles)
        );
    }

    void OnRankings()
    {
        SoundManager.Click(true);
        season.Rankings!();
    }
}
