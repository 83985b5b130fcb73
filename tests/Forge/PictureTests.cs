/*
 * Checks that the packed art holds a sprite for names the game puts together at run time. The
 * expected names are built from table columns, enum members and the fixed lists here, then looked
 * up in the shared manifest. Most tests hand their names to Missing and assert that nothing comes
 * back, so one failure lists all absent pictures at once. The manifest is read from Repo.Output,
 * so the art has to be packed there before these tests run.
 */
using Engine.Art;
using Forge.Build;
using Rules;

/// <summary>Fighters, backdrops, effects and the street: every name that a table or a rule puts together has its pictures.</summary>
public sealed class PictureTests
{
    /// <summary>
    /// Static, so the manifest is loaded once although xUnit makes a new instance for each test. If
    /// loading throws, the tests that use it fail with a TypeInitializationException that wraps the
    /// real cause.
    /// </summary>
    static readonly ArtManifest art = ArtManifest.Load(Repo.Output);

    /// <summary>
    /// Name prefixes checked in addition to those of heroes.csv, and held to the same battle
    /// frames. They are written without a trailing underscore because the tests add it.
    /// </summary>
    static readonly string[] forms =
    [
        "SuperHorace",
        "SuperGlacio",
        "SuperBishop",
        "SuperSaban",
        "SuperSnake",
        "SuperOkami",
        "SuperKing",
        "SuperRaja",
        "SuperMasa",
        "SuperXeno",
        "SuperRex",
        "TechnoSpike",
        "Bezerk",
        "ScorpionStance",
        "ScorpionTail",
        "FlintOverdrive",
        "VenusTrap",
        "sput",
        "r_rex",
        "mermaid",
        "tree_golem",
        "teapot",
        "scarecrow",
        "fantasy_shark",
        "turtle_monk",
        "tiger_assassin",
        "beetle_knight",
        "rhino",
        "frogtank",
        "fishguy",
        "icemage",
        "fantasy_croc",
        "fantasy_demon",
        "samurai_ninja",
        "parrot",
        "deer_lady",
        "cat_mage",
        "sand_mage",
        "songbird",
    ];

    /// <summary>
    /// Prefixes searched for in the Effects atlas along with those of fx.csv; one sprite that
    /// starts with the prefix is enough. How far a prefix reaches matters: "fx_laser_beam_0" can't
    /// be satisfied by a sprite of "fx_laser_beam_yellow_".
    /// </summary>
    static readonly string[] thrown =
    [
        "proj_smokeBomb_",
        "proj_nade_",
        "proj_mortar_",
        "proj_fireball_",
        "proj_earth_",
        "proj_eve_",
        "fx_laser_beam_0",
        "proj_biker_",
        "proj_bee_",
        "proj_darkBomb",
        "fx_shadow_dragon_",
        "proj_ice_",
        "proj_fish_",
        "proj_missile_",
        "proj_parrot_note_",
        "proj_shuriken_",
        "proj_saban_",
        "proj_kong_",
        "proj_komodo_",
        "meteor_fx_",
        "fx_laser_beam_yellow_",
        "fx_void_",
        "fx_aim_",
        "fx_new_fireball_blue",
        "fx_croc",
        "Triceratops_skill_0",
        "fx_typhoon_",
        "fx_phoenix_hit_",
        "fx_prop_kotaro_",
        "prop_anchor",
        "fx_prop_zemus_",
        "fx_pyra_aoe_",
        "fx_gorillaFist_",
        "proj_ruby_",
        "fx_skill_hyena_",
        "skullpile_front_",
        "fx_stoneparticle_",
        "fx_chair_meteor_",
        "fx_dax_clone_0",
        "fx_earth_proj_",
        "fx_purplemagic_",
        "dino_prop1",
        "dino_prop2",
        "dino_prop3",
        "fx_mayan_proj_",
        "proj_rocket_",
        "mace_ball_meteor_",
        "fx_prop_sawboss_",
    ];

    /// <summary>
    /// The sprite prefix is the eleventh column, so inserting a column before it breaks the tests
    /// here that use it. The query is lazy and reads the file again on each enumeration.
    /// </summary>
    static IEnumerable<string> Prefixes => Table("heroes.csv").Select(row => row[10]);

    /// <summary>
    /// Comment lines are dropped before the header is skipped; the other way round, a comment above
    /// the header would be skipped in its place and the header would pass as data. The split knows
    /// no quotes, so a cell can't contain a comma, and "a,,c" gives three cells with an empty one
    /// in the middle.
    /// </summary>
    static IEnumerable<string[]> Table(string file) =>
        File.ReadLines(Repo.PathOf($"assets/tables/{file}")).Where(line => !line.StartsWith('#')).Skip(1).Select(line => line.Split(','));

    /// <summary>
    /// Yields each absent name with its atlas in front, such as "Figures/rhino_block", so that the
    /// assertion message tells where to add the picture.
    /// </summary>
    static IEnumerable<string> Missing(string atlas, IEnumerable<string> names) =>
        names.Where(name => art.Find(atlas, name) is null).Select(name => $"{atlas}/{name}");

    /// <summary>
    /// Crosses each prefix with nine endings, so "rhino" asks for rhino_idle_01 through
    /// rhino_petrify. Of idle, attack and skill just the first frame is looked up here; the next
    /// test examines the attack and skill sequences as a whole.
    /// </summary>
    [Fact]
    public void Every_fighter_and_every_form_has_all_battle_frames() =>
        Assert.Empty(
            Missing(
                "Figures",
                from prefix in Prefixes.Concat(forms)
                from ending in new[] { "idle_01", "attack_01", "skill_01", "hurt", "block", "stun", "death", "freeze", "petrify" }
                select $"{prefix}_{ending}"
            )
        );

    /// <summary>
    /// Each attack and skill needs exactly one frame marked "hit" and at least one frame after it.
    /// </summary>
    [Fact]
    public void Every_blow_lands_in_one_frame_and_is_seen_to_the_end()
    {
        // Failures are gathered rather than asserted one by one, so a single run names all moves
        // that need work.
        var problems = new List<string>();
        // Two moves come from each prefix: "rhino" gives "rhino_attack_" and "rhino_skill_".
        foreach (var move in Prefixes.Concat(forms).SelectMany(prefix => new[] { $"{prefix}_attack_", $"{prefix}_skill_" }))
        {
            // The index found below has a meaning only if the atlas returns the frames in the
            // order they are played.
            var frames = art.Atlas("Figures")!.StartingWith(move).ToArray();
            // FindIndex gives -1 when no frame is marked; the count in the next condition catches
            // that case.
            var contact = Array.FindIndex(frames, frame => frame.Mark("hit") is not null);
            // With six frames the last allowed contact is index 4: 5 > 4 is reported, 4 > 4 is
            // not. A move without frames is reported too, as its count of marks is 0.
            if (frames.Count(frame => frame.Mark("hit") is not null) != 1 || contact > frames.Length - 2)
                problems.Add(move);
        }
        Assert.Empty(problems);
    }

    /// <summary>
    /// Covers the heroes.csv prefixes but not the extra forms. Each needs a full and a mini
    /// portrait in Cards, the full one again in Portraits, and a first idle frame in FiguresLarge.
    /// </summary>
    [Fact]
    public void Every_fighter_has_its_portraits() =>
        Assert.Empty(
            Missing("Cards", Prefixes.SelectMany(prefix => new[] { $"portrait_full_{prefix}", $"portrait_mini_{prefix}" }))
                .Concat(Missing("Portraits", Prefixes.Select(prefix => $"portrait_full_{prefix}")))
                .Concat(Missing("FiguresLarge", Prefixes.Select(prefix => $"{prefix}_idle_01")))
        );

    /// <summary>
    /// Boss figures lie in one atlas per faction under the same names, while their portraits share
    /// Cards and carry the faction in the name. Purple thus asks for FiguresPurple/sput_idle_01 and
    /// Cards/portrait_solo_boss_Purple. A new ColorType member demands eleven more pictures.
    /// </summary>
    [Fact]
    public void Bosses_come_in_the_colours_of_all_factions() =>
        Assert.Empty(
            from faction in Enum.GetNames<Enums.ColorType>()
            where faction != "None"
            from name in Missing(
                    "Figures" + faction,
                    [
                        "sput_idle_01",
                        "r_rex_idle_01",
                        "SmashFront_idle_01",
                        "SmashBack_idle_01",
                        "SmashBoss_idle_01",
                        "SmashLuckyBoss_idle_01",
                        "DroidBoss_idle_01",
                    ]
                )
                .Concat(
                    Missing(
                        "Cards",
                        [
                            $"portrait_solo_boss_{faction}",
                            $"portrait_guild_boss_{faction}",
                            $"portrait_mini_DruidBoss{faction}",
                            $"portrait_mini_SmashBoss{faction}",
                        ]
                    )
                )
            select name
        );

    [Fact]
    public void Every_effect_knows_how_it_plays_and_is_drawn()
    {
        // Made a list because the rows are walked twice below, and the file should be read once.
        var rows = Table("fx.csv").ToList();
        // Compares names and order. Enum.GetNames sorts by numeric value, so fx.csv needs one row
        // per FXtype member in that same order; a missing, extra or swapped row fails.
        Assert.Equal(Enum.GetNames<Enums.FXtype>(), rows.Select(row => row[0]));
        // The second column may hold several prefixes joined by '|', and each of them must match
        // at least one sprite.
        Assert.Empty(
            from sheet in rows.SelectMany(row => row[1].Split('|')).Concat(thrown)
            where art.Atlas("Effects")!.StartingWith(sheet).IsEmpty
            select sheet
        );
    }

    /// <summary>
    /// The Popups enum decides what is asked for: a new member that starts with BATTLE_ needs four
    /// layers, named after it with _sky, _middle, _near and _floor.
    /// </summary>
    [Fact]
    public void Every_battle_has_its_backdrop() =>
        Assert.Empty(
            Missing(
                "Scenes",
                from popup in Enum.GetNames<Enums.Popups>()
                where popup.StartsWith("BATTLE_")
                from layer in new[] { "sky", "middle", "near", "floor" }
                select $"{popup}_{layer}"
            )
        );

    [Fact]
    public void The_street_has_its_stalls_and_its_people()
    {
        // Range takes a start and a count, not an end: these are 1 to 12, 21 to 29, 40 to 49 and
        // 50 to 61, 43 looks in all. Numbers 13 to 20 and 30 to 39 are not asked for.
        int[] looks = [.. Enumerable.Range(1, 12), .. Enumerable.Range(21, 9), .. Enumerable.Range(40, 10), .. Enumerable.Range(50, 12)];
        // Twenty stalls in groups of five, written as group and place: 0 becomes "00_00", 7
        // becomes "01_02" and 19 becomes "03_04".
        var stalls = Enumerable.Range(0, 20).Select(stall => $"{stall / 5:00}_{stall % 5:00}").ToList();
        // Each stall needs twelve pictures: six roofs, four wares, a base and a locked state. With
        // the rainbow that makes 20 * 12 + 1 = 241 names in Street. For workers, peasants and
        // passers-by only frame 00 is looked up, so a gap later in an animation goes unnoticed
        // here.
        Assert.Empty(
            Missing(
                    "Street",
                    stalls
                        .SelectMany(stall =>
                            Enumerable
                                .Range(0, 6)
                                .Select(floor => $"store_{stall}_roof_{floor:00}")
                                .Concat(Enumerable.Range(0, 4).Select(ware => $"store_{stall}_props_{ware:00}"))
                                .Append($"store_{stall}_base")
                                .Append($"store_{stall}_locked")
                        )
                        .Append("street_rainbow")
                )
                .Concat(Missing("People", stalls.Select(stall => $"worker_{stall}_00")))
                .Concat(
                    Missing(
                        "People",
                        looks.SelectMany(look =>
                            new[] { $"peasant_{look:00}_idle_00", $"peasant_{look:00}_walk_00", $"peasant_{look:00}_back_00" }
                        )
                    )
                )
                .Concat(
                    Missing(
                        "People",
                        [
                            "biker_00",
                            "meandog_walking_00",
                            "meandog_sniffing_00",
                            "rat_00",
                            "homelessman_00",
                            "homelesswoman_00",
                            "thief_00",
                            "mummy_00",
                            "hound_00",
                            "ninja_00",
                            "Dog_idle_00",
                            "Dog_sleep_00",
                            "Tanuki_idle_00",
                            "Capybara_idle_00",
                            "Snake_sleep_00",
                        ]
                    )
                )
        );
    }
}
