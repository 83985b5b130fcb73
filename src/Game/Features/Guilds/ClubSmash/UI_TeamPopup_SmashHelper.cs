/*
 * Builds the header that tells the player whom a team is for: OfRaid for a raid, OfBoss for a boss
 * fight. OfRaid only displays the rival, its defenders and the streak bonus. OfBoss makes a
 * tappable Face for each wanted fighter and a key that sums up the owned ones; both lead to
 * Explain, which groups the boosts into tooltip lines and words their conditions with Requirement.
 */
using Game.Guild;
using Game.LiveEvents;

namespace Game.ClubSmash;

/// <summary>The headers of the team screen.</summary>
static class UI_TeamPopup_SmashHelper
{
    /// <summary>
    /// Rank scores below this are plain ranks; from here on they count ascensions.
    /// </summary>
    const int FirstAscension = 15;

    /// <summary>Whom the raid is against.</summary>
    public static Node OfRaid(ClubSmashRollData raid)
    {
        // The emblem is built blank and takes on the rival's look in RefreshVisuals.
        var (rival, emblem) = (Smash.RivalOf(raid), UI_GuildWidget_Emblem.Build(130));
        emblem.RefreshVisuals(rival.Settings());
        var bonus = Smash.Rules.DefeatStreakBonus(Smash.MyClubSmashLocal.DefeatStreak);
        return Kit.Plate("glass", 700, 170)
            .Holding(
                emblem.At(-262, 0),
                Kit.Down(
                        Token.S4,
                        Kit.Loud(Label.Escape(rival.Name), Token.Title, 500).Golden().Left(),
                        Kit.Across(
                            Token.S8,
                            Kit.Icon(Kit.Atlas, SmashLooks.Picture(raid.EnemyFactionRoll), 44),
                            Kit.Loud(LanguageManager.Get("smash_defenders", SmashLooks.Name(raid.EnemyFactionRoll)), Token.Body, 440).Left()
                        ),
                        Kit.Loud(bonus > 0 ? LanguageManager.Get("smash_streak", bonus).In(Token.Good) : "", Token.Body, 500).Left()
                    )
                    .Left()
                    .At(-178, 0)
            );
    }

    /// <summary>The fighters that the event asks for, each with the number of boosts that it gives. A tap lists them.</summary>
    public static Stack OfBoss()
    {
        // Only the player's own fighters are in this list. A wanted kind that Find does not meet
        // in it gives null, and Face draws that one as locked.
        var owned = Inventory.GetClubSmashHeroes(TitleEventsData.ClubSmashHeroes);
        var faces = TitleEventsData.ClubSmashHeroes.Select(kind => Face(kind, owned.Find(hero => hero.HeroIndex == kind)));
        // Declared before it is assigned because the tap handler refers to the key's own icon. The
        // handler runs on a tap, when the key exists.
        ButtonHelper sum = null!;
        sum = Kit.Key(
                "clubsmash_perk_icon",
                () => Explain(sum.Icon, LanguageManager.Get("smash_team_boosts"), owned, "smashboss_no_boosts_tooltip")
            )
            .Named("boosts");
        return Kit.Down(Token.S8, Kit.Loud("smash_wanted", Token.Body, 640).Golden(), Kit.Across(Token.S8, [.. faces, sum.Node]))
            .On("glass", Kit.PageWidth, Token.S12);
    }

    static Node Face(int kind, HeroData? hero)
    {
        // Every wanted kind has to be in HeroDB, as a missing entry would throw on the next line.
        var raw = HeroDB.GetRawData(kind)!;
        var face = Kit.Icon("Cards", $"portrait_mini_{raw._prefix}", 92).Tinted(hero is null ? Token.Locked : Colour.White);
        var ground = Kit.Icon(Kit.Atlas, $"avatar_ground_{raw._type.ToString().ToLowerInvariant()}", 92);
        ground.Holding(face, Kit.Icon(Kit.Atlas, hero is null ? "avatar_frame_silver" : "avatar_frame_gold", 92));
        if (hero is null)
            ground.Holding(Kit.Icon(Kit.Atlas, "padlock", 36).At(28, -28));
        else if (Smash.Rules.GetSmashBossBoosts(hero.RankScore).Count() is > 0 and var boosts)
            ground.Holding(Kit.Badge($"+{boosts}", "teal").At(28, -30));
        // An owned fighter without boosts gets neither padlock nor badge, and its tap explains
        // that there are none.
        return Kit.Bare(ground, 92, 92, Tapped).Named("wanted");

        void Tapped()
        {
            // The temporary HeroData serves only to get the display name of a fighter whom the
            // player lacks.
            if (hero is null)
                Core.Refuse(LanguageManager.Get("smashboss_no_hero", new HeroData(kind, 1).DisplayName));
            else
                Explain(face, hero.DisplayName, [hero], "smashboss_no_boosts");
        }
    }

    static void Explain(Sprite? icon, string title, IEnumerable<HeroData> heroes, string none)
    {
        // Boosts with the same stat and the same rank score share a line, with their number and
        // the sum of their percentages. Two fighters who each give 5% to one stat at one rank make
        // a single line with "(2x)" and "+10%".
        var lines = heroes
            .SelectMany(static hero => Smash.Rules.GetSmashBossBoosts(hero.RankScore))
            .GroupBy(static boost => (boost.Stat, boost.RankScore))
            .Select(static stat =>
                LanguageManager.Get(
                    "kit_fact",
                    $"{Requirement(stat.Key.RankScore)} ({stat.Count()}x)",
                    $"{MivvoHelper.GetEnumName(stat.Key.Stat, true)} +{stat.Sum(static boost => boost.Percent)}%"
                )
            );
        // Without any boosts, the text behind the none key becomes the only line. If no tooltip
        // can be launched, nothing happens.
        UI_ToolTipWidget.Launch()?.Init(icon, title, string.Join('\n', lines.DefaultIfEmpty(LanguageManager.Get(none))));
    }

    /// <summary>
    /// A score of 14 is still looked up as a RankType. 15 becomes A1 and 17 becomes A3, because
    /// ascensions count from 1.
    /// </summary>
    static string Requirement(int rankScore) =>
        rankScore < FirstAscension
            ? MivvoHelper.GetEnumName((RankType)rankScore, true)
            : $"{LanguageManager.Get("ascended")} A{rankScore - FirstAscension + 1}";
}
