/*
 * Draws another player as a row with avatar, trophies, power and up to six defenders. Build makes
 * the widgets once, and one of two SetupWidget methods fills them. The one for an opponent shows
 * what could be won or lost; the one for a log calls it first, then replaces the stakes with the
 * real change and adds the replay, revenge and verdict. The clicks read the profile and log stored
 * by the last setup, so a reused row acts for whoever it shows now.
 */
using Game.Heroes;
using Game.Profiles;

namespace Game.Arena;

/// <summary>Another player with their defense: a row of the opponents or of a log.</summary>
public sealed class UI_ArenaPopup_EnemyWidget : Component
{
    const float Height = 226,
        Left = -Kit.PageWidth / 2,
        Side = 256;

    UI_AvatarWidget avatar = null!;
    Label userName = null!,
        detail = null!,
        trophies = null!,
        stakes = null!;
    Badge level = null!,
        power = null!;
    Sprite outcome = null!,
        verdict = null!;
    HeroWidget[] heroWidgets = [];
    ButtonHelper fight = null!,
        replay = null!;
    FriendProfile profile = null!;
    /// <summary>
    /// Null in a row of the opponents. It decides whether the fight button looks for a revenge.
    /// </summary>
    BattleDataLog? log;

    public static UI_ArenaPopup_EnemyWidget Build()
    {
        var w = new UI_ArenaPopup_EnemyWidget { avatar = Kit.Avatar(ground: "blue") };
        // Reads w.profile at the click, because no profile is set while the row is built.
        w.avatar.Callback = () => UI_ProfileScreen.LaunchProfilePopup(w.profile);
        // Cards stand 82 apart, with 10 more between the two groups of three: slot 2 is at Left +
        // 222 and slot 3 at Left + 314.
        w.heroWidgets =
        [
            .. Enumerable.Range(0, 6).Select(static slot => Kit.HeroCard(0.58f).At(Left + 58 + slot * 82 + slot / 3 * 10, -44)),
        ];
        var card = Kit.Card(Kit.PageWidth, Height)
            .Named("opponent")
            .Holding(
                w.avatar.Scaled(0.8f).At(Left + 60, 62).Holding(w.level = Kit.Badge("1", "teal").At(-34, -34)),
                w.userName = Kit.Heading("", Token.Heading, 230).Left().Named("player name").At(Left + 114, 80),
                w.detail = Kit.Text("", Token.Caption, 230).Soft().Left().At(Left + 114, 46),
                Kit.Plate("pill", 146, 40)
                    .At(84, 84)
                    .Holding(Kit.Icon(Kit.Atlas, ArenaLook.Trophy, 44).At(-60, 0), w.trophies = Kit.Loud("", Token.Body, 100).At(14, 1)),
                (w.power = Kit.Badge("", "amber")).Named("power").At(84, 40),
                w.outcome = Kit.Plate("white_round", 172, 80)
                    .Tinted(static theme => theme.Deep)
                    .At(Side, 56)
                    .Holding(w.stakes = Kit.Loud("", Token.Heading, 156).Sized(156, 76).Named("stakes").At(0, 2)),
                w.fight = Kit.Button("btn_fight", w.BrawlClicked, width: 172, height: Token.ButtonNormal).Named("fight").At(Side, -48),
                w.verdict = Kit.Part("white").At(Side, -46).Off(),
                w.replay = Kit.Key("battle_key_replay", w.ReplayClicked, style: Style.Secondary).Named("replay").At(Side + 50, 56)
            );
        // The same width as the trophy plate above it, with icon and text at the same offsets.
        w.power.Plate.Width = 146;
        w.power.Holding(Kit.Icon(Kit.Atlas, "nav_battle_icon", 42).At(-60, 0));
        w.power.Text.At(14, 1);
        foreach (var hero in w.heroWidgets)
        {
            // The cards only display the defense; a click on one does nothing of its own.
            hero.isClickable = false;
            card.Holding(hero);
        }
        return card.Node.Add(w);
    }

    public void SetupWidget(FriendProfile opponent, int myPower)
    {
        (profile, log) = (opponent, null);
        avatar.RefreshMe(opponent.AvatarIndexRaw);
        (userName.Text, detail.Text) = (Label.Escape(opponent.ShownName), opponent.LastLoginText);
        (level.Text.Text, trophies.Text, power.Text.Text) = (
            $"{opponent.XpLevel}",
            Kit.Amount(opponent.ArenaPoints),
            Kit.Amount(opponent.Power)
        );
        // Grows with the number, but never gets narrower than it is high.
        level.Plate.Width = Math.Max(level.Plate.Height, TextMeasure.Width(level.Text) + Token.S16);
        // The sprite's name is made from the style's word, so the badge shows the result of the
        // power comparison.
        power.Plate.Name = "badge_" + ArenaLook.PowerStyle(opponent.Power, myPower).Word();
        foreach (var (slot, card) in heroWidgets.Index())
        {
            // Keys are folded onto six slots, so 2 and 8 both mean slot 2. A missing team or place
            // gives null, which hides the card.
            var hero = opponent.ArenaDefenseTeam?.Team.FirstOrDefault(place => place.Key % 6 == slot).Value;
            card.Node.Active = hero is not null;
            card.SetupHeroWidget(hero, -1);
        }
        // The win comes first and the defeat second, for example "+12 / -8".
        stakes.Text = $"{ArenaLook.Change(ArenaLook.Preview(opponent, true))} / {ArenaLook.Change(ArenaLook.Preview(opponent, false))}";
        replay.Node.Active = false;
    }

    public void SetupWidget(BattleDataLog entry, int myPower)
    {
        // Must come before the log is stored, since this call sets it to null. It also hides the
        // replay key and writes texts that are replaced below.
        SetupWidget(entry.Profile, myPower);
        log = entry;
        detail.Text =
            $"{LanguageManager.Get(entry.IsVictorious ? "arena_victory" : "arena_defeat")} · {Core.FormatMinutesToTimePassedAgo(entry.MinutesAgo)}";
        stakes.Sized(80, stakes.Height).Text = ArenaLook.Change(entry.Trophies.Delta);
        // 78 narrower and moved left by half of that, 39, which keeps the left edge in place and
        // frees the right side for the replay key.
        outcome.Sized(94, 72).At(Side - 39, 56);
        replay.Node.Active = entry.ReplayId is not null;
        fight.Node.Active = entry.IsRevengeable;
        fight.Named("revenge").Say("arena_revenge");
        fight.Style = Style.Danger;
        // Verdict and revenge button share one place, so exactly one of them shows.
        verdict.Node.Active = !fight.Node.Active;
        verdict.Show(Kit.Atlas, entry.IsVictorious ? "quest_icon_ArenaWins" : "arena_lost", 88);
    }

    void BrawlClicked()
    {
        SoundManager.Click(true);
        // A revenge is against the team of the latest defeat by that player.
        var revenge = log is null
            ? null
            : UserData.PvP.Logs(log.IsAttackingLog).Find(other => other.Profile.PlayFabId == profile.PlayFabId && !other.IsVictorious);
        // Without a matching defeat this is a plain fight against the row's own profile. With one,
        // the profile of that log entry is the opponent.
        Screens.Open<UI_ArenaBattleInfo>(s => s.Fight = new() { Match = revenge?.Profile ?? profile, Revenge = revenge });
    }

    void ReplayClicked()
    {
        SoundManager.Click(true);
        // The log is set here, because the key is only shown for a log entry with a replay.
        ArenaReplay.Show(log!);
    }
}
