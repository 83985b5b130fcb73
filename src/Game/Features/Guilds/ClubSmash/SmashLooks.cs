/*
 * Turns the event's values into what its screens show: themes, sprite names, translated words and
 * a few ready-made nodes. It keeps no changing state, so its methods can be called in any order.
 * Places and days come in counted from 0 and are shown counted from 1. Several names are put
 * together from enum names or numbers, so renaming or reordering such an enum also changes which
 * picture, text or scene is looked up.
 */
using Game.Guild;
using Game.Profiles;

namespace Game.ClubSmash;

/// <summary>Themes, pictures and words that the screens of Club Smash share.</summary>
static class SmashLooks
{
    public const string OwnPoints = "clubsmash_points_local_small",
        GuildPoints = "clubsmash_points_small",
        Damage = "nav_battle_icon";

    /// <summary>
    /// Base of Docks and Machine, which copy it and replace a few values; a change here reaches
    /// them wherever they do not override it. Static fields are set from top to bottom, so City has
    /// to stay above both.
    /// </summary>
    public static readonly Theme City = new("BATTLE_CLUBSMASH_STADIUM", 0x3F5FD8)
    {
        Keeper = "tucan_vendor",
        Pattern = "swords",
        Air = Air.Confetti,
    };

    public static readonly Theme Docks = City with { Scene = "BATTLE_CLUBSMASH_DOCKS", Keeper = "tucan_vendor_2", Air = Air.Sparks };

    /// <summary>The cabinet of the machine that picks the next raid.</summary>
    public static readonly Theme Machine = City with { Rgb = 0xF04A38 };

    /// <summary>
    /// Built from nothing rather than copied from City, so changes to City do not reach it.
    /// </summary>
    public static readonly Theme Boss = new("BATTLE_CLUBSMASH_HQ", 0xC8327E)
    {
        Keeper = "vendor_smash_boss2",
        Pattern = "skulls",
        Ribbon = Style.Purple,
        Air = Air.Embers,
    };

    /// <summary>
    /// Sprite endings by bracket: the best three have words, and the numbers start again at 0 after
    /// them. Bracket 3 is thus top_rank_tier_0.
    /// </summary>
    static readonly string[] brackets = ["first", "second", "third", "0", "1", "2", "3", "4"];

    /// <summary>
    /// Brackets beyond the pictures share the last one: bracket 9 is held to index 7 and gives
    /// top_rank_tier_4.
    /// </summary>
    public static string GetRankSpriteName(int bracket) => "top_rank_tier_" + brackets[Math.Clamp(bracket, 0, brackets.Length - 1)];

    /// <summary>
    /// Takes the bracket as it is, without the clamp used for the sprite, so it has to be a valid
    /// index into the rules' brackets.
    /// </summary>
    public static string BracketName(int bracket) => LanguageManager.Get("top_x", Smash.Rules.Brackets[bracket]);

    public static string Name(ClubSmashLocation location) => LanguageManager.Get($"clubSmash_loc_{location}");

    public static string Picture(ClubSmashLocation location) => $"smash_loc_{(int)location}";

    /// <summary>
    /// Adds the location's number to the docks' entry, so the battle scenes in Popups have to
    /// follow one another in the order of ClubSmashLocation.
    /// </summary>
    public static Popups Scene(ClubSmashLocation location) => Popups.BATTLE_CLUBSMASH_DOCKS + (int)location;

    public static string Name(ColorType faction) => MivvoHelper.GetFactionGroupName(faction);

    public static string Picture(ColorType faction) => $"faction_{faction.ToString().ToLowerInvariant()}";

    /// <summary>
    /// Place 0 reads #1. Both null and negative places read as two dashes, since a comparison with
    /// null is false.
    /// </summary>
    public static string Place(int? place) => place >= 0 ? $"#{Kit.Amount(place.Value + 1)}" : "--";

    /// <summary>
    /// Expects percent points, while ShowPercentage takes a fraction: 12.5 is passed on as 0.125.
    /// </summary>
    public static string Percent(float value) => $"+{Core.ShowPercentage(value / 100, 2)}";

    /// <summary>
    /// Part minutes are cut off, and a moment slightly in the future counts as 0 minutes ago.
    /// </summary>
    public static string Ago(DateTime moment) =>
        Core.FormatMinutesToTimePassedAgo(Math.Max(0, (int)(CloudStats.MivvoNow - moment).TotalMinutes));

    public static GuildData.SettingsData Settings(this SmashRival rival) =>
        new(Badge: rival.Badge, BadgeSec: rival.BadgeSec, Crest: rival.Crest);

    public static List<Standing> Members(IEnumerable<(string Id, long Score)> scores) =>
        GuildSeason.StandingsOf(scores.Select(static one => KeyValuePair.Create(one.Id, one.Score)));

    /// <summary>A row for each tier of members, by <see cref="SmashRules.GetPlayerBracketTier"/>.</summary>
    public static List<RankPrize> Tiers(Func<int, IReadOnlyList<Reward>> rewardsOf, int myPlace) =>
        [
            .. SmashRules.MemberTiers.Select(
                (last, tier) =>
                    new RankPrize(
                        tier == 0 ? 1 : SmashRules.MemberTiers[tier - 1] + 1,
                        last > CloudStats.MaxGuildSize ? 0 : last,
                        rewardsOf(tier)
                    )
                    {
                        IsMine = myPlace >= 0 && SmashRules.GetPlayerBracketTier(myPlace) == tier,
                    }
            ),
        ];

    /// <summary>"Day 1" up to this day, after some other tabs.</summary>
    public static UI_TabHelper DayTabs(Action<int> chosen, int lastDay, params string[] before) =>
        Kit.Tabs(chosen, [.. before, .. Enumerable.Range(1, lastDay + 1).Select(static day => LanguageManager.Get("day_x", day))])
            .Named("days");

    /// <summary>A location's picture, cut to fill a box.</summary>
    public static Node Postcard(out Sprite picture, float width, float height)
    {
        // The docks are a first picture; the caller gets the sprite back and can show another
        // location in it.
        picture = Kit.Part(Picture(ClubSmashLocation.Docks));
        // The larger ratio makes the picture cover the box on both sides. A 200 by 100 picture in
        // a 300 by 300 box has ratios 1.5 and 3, so it grows to 600 by 300 and its width is cut.
        picture.Scaled(Math.Max(width / picture.Width, height / picture.Height));
        // The clipped view is 8 smaller than the frame each way, which tucks the picture's cut
        // edge under the frame.
        return new Node(
            "postcard",
            new Node("view", picture).With(new Panel { Clips = true, Size = new(width - 8, height - 8) }),
            Kit.Plate("picture_frame_gold", width, height)
        );
    }

    public static void Visit(SmashOpponent who) => UI_ProfileScreen.LaunchProfilePopup(new FriendProfile(who.Id, who.Avatar, who.Name));

    /// <summary>The tap of a key that opens a screen.</summary>
    public static void Open<T>(Action<T>? set = null)
        where T : PopupHelper, new()
    {
        SoundManager.Click(true);
        Screens.Open(set);
    }

    /// <summary>The tooltip of the last day's double points.</summary>
    public const string DoublePoints = "clubsmash_2x"; // not a text

    public static void Help(PopupHelper screen) => Open<UI_InfoScreen>(info => info.FastLoad = screen);

    /// <summary>The line below a reward that does not always drop.</summary>
    /// <param name="footnote">The key of the line that the reward's tooltip adds about its chance.</param>
    /// <param name="condition">The key of when the first reward is paid.</param>
    public static Stack Drops(IReadOnlyList<Reward> rewards, int chance, string footnote, string condition = "smash_always")
    {
        // The first reward is the sure one and the others share a single chance, so the list must
        // hold at least one reward.
        var (sure, maybe) = (Kit.Rewards(92, 120), Kit.Rewards(92, 120));
        sure.Show([rewards[0]]);
        maybe.Show([.. rewards.Skip(1)]);
        // Runs after Show, which creates the tiles that get the tooltip line.
        foreach (var tile in maybe.Tiles)
            tile.Named("drop").tooltipPosTip = LanguageManager.Get(footnote, chance);
        return Kit.Across(
            Token.S12,
            sure,
            Kit.Loud(condition, Token.Body, 190).Left(),
            maybe,
            Kit.Loud(LanguageManager.Get("smash_chance", chance), Token.Body, 200).Golden().Left()
        );
    }
}
