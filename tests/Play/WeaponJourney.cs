using Backend.Battle;
using Engine;
using Game;
using Game.Heroes;
using Game.Teams;
using Game.Weapons;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

/// <summary>Weapons and dragons go into the team that the page names, and the backend fights with what the page shows.</summary>
public sealed class WeaponJourney
{
    [Belongings(UserDataType.WeaponsFormation_v2)]
    static IEnumerable<string> Formations() =>
        UserData
            .Read(WeaponFormation.Key)
            .Select(static team => $"Weapons of {team.Key}: {string.Join(' ', UserData.TeamData.GetWeapons(team.Key).ToStored())}");

    static HeroData Shown => UI_HeroDetailsPopup._heroData!;

    static string Held(string? hero, string team) =>
        string.Join(
            ' ',
            Enumerable.Range(0, WeaponRules.Slots).Select(slot => UserData.TeamData.GetWeapons(team).In(hero, slot)?.ToString() ?? "-")
        );

    static void Taps(Journey game, params string[] widgets)
    {
        foreach (var widget in widgets)
            game.Play("tap " + widget, "wait 0.8");
    }

    static void Back(Journey game, int times)
    {
        for (var i = 0; i < times; i++)
            game.Play("key escape", "wait 0.8");
    }

    [Fact]
    public void Each_team_keeps_its_own_gear_and_fights_with_it()
    {
        using var game = new Journey();
        game.Play("roster 8", "give XpLevel 60", "armed 17", "dragons 11 3");
        Taps(game, "fighters", "cards/card", "\"Gear\"");
        var (hero, other) = (Shown.InstanceID, UserData.TeamData.GetWeapons().HolderOf(WeaponType.Pipe));
        Taps(game, "weapon 1", "change", "weapon row#2", "equip");
        Taps(game, "weapon 3", "\"Desert Gate\"", "weapon row#3"); // its stall is locked
        Assert.Null(Screens.Find<UI_WeaponScreen>());
        Taps(game, "weapon row", "equip", "weapon 2", "unequip");
        Assert.Equal(("Pipe - CobraStaff", "Nunchucks - -"), (Held(hero, "0"), Held(other, "0")));

        Taps(game, "gear team/team", "team 2", "weapon 1", "weapon row#3", "equip");
        Taps(game, "dragon 1", "ArtifactEquipScreen/dragon card", "equip");
        Assert.Equal(("Pipe - CobraStaff", "Knife - -"), (Held(hero, "0"), Held(hero, "1")));
        Assert.Equal((null, hero), (UserData.Artifacts.All[0].GetOwner("0"), UserData.Artifacts.All[0].GetOwner("1")));
        Back(game, 2);

        game.Play("open CampaignZone", "wait 1");
        Taps(game, "progress/battle", "fight", "choice of the team/team", "team 2", "auto", "practice", "one dummy");
        game.Play("until skip", "tap skip", "until continue");
        game.Restart();
        Assert.Equal(("Pipe - CobraStaff", "Knife - -"), (Held(hero, "0"), Held(hero, "1")));

        // The campaign is on team 2 now, so the page begins with it.
        Taps(game, "fighters", "cards/card", "\"Gear\"");
        Assert.Equal("1", UI_TeamPopup.GetCurrentTeamKey());
        Taps(game, "weapon 2", "all off", "yes");
        Assert.Equal(("Pipe - CobraStaff", "- - -"), (Held(hero, "0"), Held(hero, "1")));
        game.Restart();
    }

    [Fact]
    public void A_tap_on_a_stat_tells_what_makes_it_up()
    {
        using var game = new Journey();
        game.Play("roster 6", "give XpLevel 60, Progress_Campaign 700", "armed 17", "dragons 11 3", "charmed 8 2", "mastery 20");
        Taps(game, "fighters", "cards/card");
        var hero = UI_HeroDetailsPopup._heroData!;
        var attack = hero.GetStat(BattleStatType.Attack);
        UserData.TeamData.ChangeWeapon(WeaponType.Nunchucks, hero, 0);
        UserData.Artifacts.All[0].ChangeOwnerIdLocally(hero.InstanceID, "0");
        var gear = UserData.TeamData.GetGearOf(hero);
        Assert.True(hero.GetStat(BattleStatType.Attack, gear) > attack);
        Assert.All(
            UI_HeroDetailsPopup.MainStats.Concat(UI_HeroDetailsPopup.StatNames),
            stat => Assert.Equal(hero.GetStat(stat, gear), hero.GetStatSources(stat, gear, null).Sum(static source => source.Value))
        );
        Taps(game, "stats/Attack");
        Assert.Contains(LanguageManager.Get("weapons"), UI_ToolTipWidget.Instance!.Node.FindAll<Label>().Last().Text);
    }

    [Fact]
    public void The_backend_hands_out_the_gear_that_auto_equip_shows()
    {
        using var game = new Journey();
        game.Play("roster 6", "give XpLevel 60", "armed 17", "dragons 11 3, 11 3, 6 4, 1 0");
        UserData.Settings.AdvancedAutoEquip = true;
        game.Play("open CampaignZone", "wait 1");
        Taps(game, "progress/battle", "fight");
        var shown = TeamSnap.Instance!.Heroes.ToDictionary(
            static hero => hero.InstanceID!,
            static hero =>
                (
                    hero.GetStat(BattleStatType.Hp, UserData.TeamData.GetGearOf(hero)),
                    string.Join(' ', UserData.TeamData.GetWeaponsOnHero(hero).Select(static held => held.Weapon))
                )
        );
        Assert.Equal(17, TeamSnap.Instance.Heroes.Sum(static hero => UserData.TeamData.GetWeaponsOnHero(hero).Count));
        Assert.Equal(4, TeamSnap.Instance.Heroes.Sum(static hero => UserData.TeamData.GetGearOf(hero).Dragons.Count));
        var shared = TeamSnap
            .Instance.Heroes.Select(static hero => UserData.TeamData.GetGearOf(hero))
            .Sum(static gear => gear.Weapons.Count(static held => held.IsAuto) + gear.Dragons.Count(static held => held.IsAuto));
        Assert.Equal(0, UserData.TeamData.CountUnusedGear(TeamSnap.Instance.Shown));
        UserData.Settings.AdvancedAutoEquip = false;
        Assert.Equal(shared, UserData.TeamData.CountUnusedGear(TeamSnap.Instance.Shown));
        UserData.Settings.AdvancedAutoEquip = true;

        // A look at another team's gear leaves the fight with its own team.
        TeamSnap.Instance.Widgets[0].OpenHeroDetails();
        game.Play("wait 1");
        Taps(game, "\"Gear\"");
        Assert.Contains(UI_HeroDetailsPopup.Instance!.Node.FindAll<UI_WeaponWidget>(), static widget => widget.IsAutoEquipped);
        Taps(game, "gear team/team", "gear team/team 3");
        Back(game, 1);
        Assert.Equal("0", UI_TeamPopup.GetCurrentTeamKey());
        game.Play("tap fight", "wait 1");
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
                Assert.Equal(
                    shown,
                    TeamSnapshot
                        .Of(player, "0")
                        .Fighters.ToDictionary(
                            static fighter => fighter.Id!,
                            fighter =>
                                (
                                    player.Content.Muster.Hero(fighter).Stats[(int)BattleStatType.Hp],
                                    string.Join(' ', fighter.Perks.Select(static perk => perk.Owner))
                                )
                        )
                )
        );
    }

    [Fact]
    public void Practice_leads_back_to_the_team_and_its_real_fight()
    {
        using var game = new Journey();
        game.Play("roster 8", "give XpLevel 60", "armed 17", "open CampaignZone", "wait 1");
        Taps(game, "progress/battle", "fight", "practice");
        Back(game, 1);
        Taps(game, "practice", "six dummies");
        game.Play("until skip", "tap skip", "until continue", "wait 1", "tap continue", "wait 2");
        Assert.Equal(ScreenState.Team, StateManager.ScreenState);
        game.Play("tap fight", "until pause");
        Assert.Equal(BattleMode.Campaign, Game.Battle.BattleManager.BattleMode);
    }

    /// <summary>With few fighters of the raid's faction, or of all, the team is smaller than six.</summary>
    [Theory]
    [InlineData("smash; day +2; restart; give SmashTickets 1", "tap ClubSmashEvent; wait 0.5; tap raid; tap go")]
    [InlineData(
        "give GuildSoloKey 5, Joe 60, Okami 60; guild member; guildweek boss; day +2; restart; hunter 80",
        "tap BossHunt; wait 0.5; tap attack"
    )]
    public void A_small_team_of_a_guild_event_can_practice_and_comes_back(string given, string way)
    {
        using var game = new Journey();
        game.Play([.. $"{given}; give XpLevel 60, Progress_Campaign 30; open Guild; tap tab#3; {way}; wait 0.5".Split("; ")]);
        var team = Game.Teams.TeamSnap.Instance!.Heroes.ToList();
        Assert.InRange(team.Count, 1, 5);
        game.Play(
            "tap practice",
            "wait 0.6",
            "tap one dummy",
            "until skip",
            "tap skip",
            "until continue",
            "wait 1",
            "tap continue",
            "wait 2"
        );
        Assert.Equal(ScreenState.Team, StateManager.ScreenState);
        Assert.Equal(team, Game.Teams.TeamSnap.Instance!.Heroes);
        game.Restart();
    }

    [Fact]
    public void Weapons_are_announced_once_and_every_text_has_its_numbers()
    {
        using var game = new Journey();
        game.Play("give Joe 20");
        Game.Progression.XpUnlocksManager.CurrentState &= ~XpUnlockRules.XpUnlockType.Weapon;
        Taps(game, "fighters", "cards/card", "\"Gear\"");
        Assert.NotNull(Screens.Find<Game.Progression.UI_UnlockPopup>());
        Assert.False(Game.Progression.XpUnlocksManager.IsReadyToUnlock(XpUnlockRules.XpUnlockType.Weapon));
        for (var weapon = WeaponType.Nunchucks; weapon < WeaponType.None; weapon++)
        {
            var texts = Enumerable.Range(1, WeaponRules.MostStars).Select(stars => Armoury.EffectOf(weapon, stars)).ToList();
            Assert.Distinct(texts);
            Assert.All(texts, static text => Assert.DoesNotMatch(@"_|\b0\b", text));
        }
    }

    [Fact]
    public void Weapons_and_their_streets_have_room_for_their_words_in_every_language()
    {
        using var game = new Journey();
        game.Play("roster 6", "armed 20", "open Heroes", "tap cards/card", "wait 1");
        foreach (var language in Enum.GetValues<LanguageManager.Locations>().Where(Texts.Exists))
        {
            Texts.Use(language);
            var shop = Screens.Open<Game.Stall.UI_StallPopup_Market>()!;
            ReadTop(game);
            shop.Node.Destroy();
            UI_WeaponSelectScreen.Open(UI_HeroDetailsPopup._heroData!, 2);
            ReadTop(game);
            game.Play("tap WeaponSelectScreen/tab#2");
            ReadTop(game);
            Screens.Find<UI_WeaponSelectScreen>()!.Node.Destroy();
        }
        Texts.Use(LanguageManager.Locations.English);

        static void ReadTop(Journey game)
        {
            game.Play("wait 0.5");
            Assert.All(Screens.Top!.FindAll<Label>(), static label => Assert.True(TextMeasure.Fits(label), label.Text));
        }
    }
}
