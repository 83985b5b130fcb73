/*
 * Draws the boss for the event's screens and holds the attack button below it. A solo or guild
 * record is first turned into a BossLook, so that BossStage need not know which kind it shows.
 * BossStage is built once and then updated through Show, which compares the new look with the last
 * one to decide whether this is another boss. UI_GuildBossScreen_SuperAttack is built likewise,
 * takes the free state through Show, and hands the number of attempts to its callback; it charges
 * no keys itself.
 */
using Game.Battle;

namespace Game.GuildBoss;

/// <summary>The places and pictures of the boss weeks.</summary>
static class BossLooks
{
    public const string DamageIcon = "nav_battle_icon";

    public static readonly Theme Court = new("BATTLE_GUILD", 0x8A48E0)
    {
        Keeper = "guild_vendor_2",
        Ribbon = Style.Purple,
        Pattern = "flames",
        Air = Air.Embers,
    };

    public static readonly Theme Bay = new("BATTLE_GUILD_BAY", 0x1E8FC8)
    {
        Keeper = "rex_vendor",
        Ribbon = Style.Teal,
        Pattern = "waves",
        Air = Air.Bubbles,
    };

    public static string NameOf(bool isSolo) => LanguageManager.Get(isSolo ? "guild_solo_mechs_title" : "results_guild_boss");

    /// <summary>
    /// Keeps the casing of the enum name, whereas Word lowers it for the faction icons; the two are
    /// not interchangeable in picture names.
    /// </summary>
    public static string FaceOf(bool isSolo, ColorType faction) => $"portrait_{(isSolo ? "solo" : "guild")}_boss_{faction}";

    public static string FigureOf(bool isSolo) => isSolo ? "sput" : "r_rex"; // not a text

    public static string Word(ColorType faction) => faction.ToString().ToLowerInvariant();

    /// <summary>
    /// Measured against CloudStats.MivvoNow rather than the device clock, and cut down to whole
    /// minutes: 90 seconds count as 1.
    /// </summary>
    public static string Ago(DateTime moment) => Core.FormatMinutesToTimePassedAgo((int)(CloudStats.MivvoNow - moment).TotalMinutes);

    /// <summary>A square key beside the boss. Its caption keeps off the edge of the screen.</summary>
    public static ButtonHelper Key(string icon, string text, Action action) =>
        Kit.Key(
                icon,
                () =>
                {
                    SoundManager.Click(true);
                    action();
                },
                text,
                size: 80,
                textWidth: 96
            )
            .Named(text);
}

/// <summary>A solo or a guild boss as it is shown.</summary>
/// <param name="Step">On the solo ladder, from 0.</param>
public sealed record BossLook(bool IsSolo, string Name, int Step, ColorType Faction, int MinionIndex, long Hp, long HpCap)
{
    /// <summary>
    /// The name counts from 1 while Step stays at the stored level: SoloLevel 4 is named with 5 and
    /// passes 4 on to the level rules.
    /// </summary>
    public static BossLook Of(SoloBossData solo) =>
        new(
            true,
            LanguageManager.Get("boss_solo_name", solo.SoloLevel + 1),
            solo.SoloLevel,
            (ColorType)solo.TypeIndex,
            solo.MinionIndex,
            solo.Hp,
            solo.HpCap
        );

    /// <summary>
    /// Hp is held at 0 or above, because BossStage recognises a defeated boss by Hp being exactly
    /// 0.
    /// </summary>
    public static BossLook Of(GuildBossData boss) =>
        new(
            false,
            LanguageManager.Get(boss.IsLucky ? "boss_lucky_name" : "boss_guild_name", boss.Tier),
            boss.Level,
            boss.Faction,
            boss.MinionIndex,
            Math.Max(0, boss.Hp),
            boss.HpCap
        );

    /// <summary>
    /// Divides as double, so that large values keep their precision until the final cast, and by at
    /// least 1, so that a cap of 0 gives no division by zero. 250 of 1000 gives 0.25.
    /// </summary>
    public float Health => (float)((double)Hp / Math.Max(1, HpCap));
    public string HpDisplayText => $"{IntX.GuccifyMe(Hp)} / {IntX.GuccifyMe(HpCap)}";
    /// <summary>
    /// Boss and minions share one Step, but the isMinion flag lets the rules give them different
    /// levels.
    /// </summary>
    public string LevelText => Kit.LevelText(GuildBossRules.GetBossDataLevel(TuningDB.Table, Step, isMinion: false));
    public HeroData Minion => new(MinionIndex, GuildBossRules.GetBossDataLevel(TuningDB.Table, Step, isMinion: true));
}

/// <summary>A boss between its minions, above its name and health: the stage of a screen.</summary>
sealed class BossStage : Component
{
    const float Floor = 150;

    BossFigure figure = null!;
    Widget cast = null!;
    UI_EnemyWidget[] minions = [];
    Sprite faction = null!;
    Label name = null!,
        level = null!;
    Bar health = null!;
    /// <summary>
    /// The look last passed to Show, null until then. The health text reads it, so Show has to run
    /// before the bar can be tapped.
    /// </summary>
    BossLook? shown;
    bool inPercent;

    /// <param name="height">Of the boss.</param>
    public static BossStage Build(float height)
    {
        var s = new BossStage { minions = [UI_EnemyWidget.Build(2.2f).At(-268, Floor + 6), UI_EnemyWidget.Build(2.2f).At(276, Floor + 6)] };
        s.figure = Kit.BossFigure(height).At(0, Floor - 30);
        // Boss and minions share one parent, so a single fade in Show dims all three while the
        // name and health stay clear.
        s.cast = new Node("cast", s.figure, s.minions[0], s.minions[1]).Add(new Widget());
        return new Node(
            "boss stage",
            s.cast,
            Kit.Touch(320, height, s.figure.Roar).At(0, Floor + height / 2),
            Kit.Across(
                    Token.S16,
                    s.faction = Kit.Icon(Kit.Atlas, "faction_red", 48),
                    s.name = Kit.Loud("", 32).Golden().Named("boss name"),
                    s.level = Kit.Loud("", Token.Body)
                )
                .At(0, 94),
            s.health = Kit.Bar(660, Style.Vermilion, 1, 44).Named("boss health").At(0, 46),
            Kit.Touch(660, 44, s.OnHealthClicked).Once().Named("health").At(0, 46)
        ).Add(s);
    }

    /// <param name="isGone">It has escaped, or is escaping.</param>
    public void Show(BossLook boss, bool isGone = false)
    {
        // Must be worked out before shown is overwritten. Name and minion tell bosses apart: a hit
        // that changes only Hp is the same boss, while the first call compares against nulls and
        // counts as new.
        var isNew = (shown?.Name, shown?.MinionIndex) != (boss.Name, boss.MinionIndex);
        shown = boss;
        figure.Show(BossLooks.FigureOf(boss.IsSolo), boss.Faction, isDown: boss.Hp == 0);
        cast.AlphaTo(isGone ? 0.4f : 1, 0.3f).RealTime();
        faction.Show(Kit.Atlas, "faction_" + BossLooks.Word(boss.Faction), 48);
        (name.Text, level.Text) = (boss.Name, boss.LevelText);
        // Sets the text at once, while the bar itself takes 0.6 seconds to reach the new value.
        ShowHealth();
        health.Run(boss.Health, 0.6f);
        // Minions are left alone on an ordinary hit. They are set again for a new boss, and
        // cleared with null once the boss has no health left.
        foreach (var minion in minions)
            if (isNew || boss.Hp == 0)
                minion.ShowEnemy(boss.Hp > 0 ? boss.Minion : null);
        // A boss that has escaped arrives silently; tapping the figure still makes it roar.
        if (isNew && !isGone)
            figure.Roar();
    }

    /// <summary>
    /// Both forms come from the same look, so a tap can switch between them without a new Show. The
    /// choice outlasts a change of boss.
    /// </summary>
    void ShowHealth() => health.Text!.Text = inPercent ? Core.ShowPercentage(shown!.Health, 1) : shown!.HpDisplayText;

    void OnHealthClicked()
    {
        inPercent = !inPercent;
        SoundManager.TickTiny();
        Core.PunchMeSoft(health.Text!);
        ShowHealth();
    }

    /// <summary>The same in small, for the team screen.</summary>
    public static Node Header(BossLook boss)
    {
        var figure = Kit.BossFigure(140).At(-236, -86);
        figure.Show(BossLooks.FigureOf(boss.IsSolo), boss.Faction);
        return Kit.Well(726, 196)
            .Holding(
                figure,
                Kit.Down(
                        Token.S8,
                        Kit.Loud(boss.Name, 32, 440).Golden(),
                        Kit.Across(
                            Token.S8,
                            Kit.Icon(Kit.Atlas, "faction_" + BossLooks.Word(boss.Faction), 44),
                            Kit.Loud(boss.LevelText, Token.Body)
                        ),
                        Kit.Bar(440, Style.Vermilion, boss.Health, 40, boss.HpDisplayText)
                    )
                    .At(120, 0)
            )
            .Node;
    }
}

/// <summary>The attack button with its price in keys, and the switch that triples both price and damage.</summary>
sealed class UI_GuildBossScreen_SuperAttack : Component
{
    /// <summary>
    /// isFree keeps the last value given to Show, so that a currency change or the switch can
    /// redraw without asking the caller.
    /// </summary>
    bool isSolo,
        isFree;
    Action<int> attack = null!;
    ButtonHelper button = null!;
    Stack coins = null!;
    Label coinsPaid = null!;

    /// <summary>
    /// Solo and guild remember the switch separately in the settings.
    /// </summary>
    bool IsSuper => isSolo ? UserData.Settings.GuildSuperAttackOnSolo : UserData.Settings.GuildSuperAttackOn;
    int Attempts => IsSuper ? GuildBossRules.SuperAttack : 1;
    /// <summary>
    /// A free attack costs no keys but keeps the number of attempts chosen by the switch.
    /// </summary>
    int KeyCost => isFree ? 0 : Attempts;
    Currency Key => GuildBossRules.KeyOf(isSolo);

    /// <param name="attack">Gets the number of attempts, when the player can pay for them.</param>
    public static UI_GuildBossScreen_SuperAttack Build(bool isSolo, Action<int> attack, Node? beside = null)
    {
        // isSolo has to be set before the switch is built, because its starting position is read
        // through IsSuper.
        var s = new UI_GuildBossScreen_SuperAttack { isSolo = isSolo, attack = attack };
        var super = Kit.Down(
            Token.S4,
            Kit.Loud("boss_super", Token.Caption, 150),
            Kit.Switch(s.IsSuper, s.ToggleSuperAttack).Named("super")
        );
        s.button = Kit.PricedButton("boss_attack", s.OnAttackClicked, width: 330, height: 120).Named("attack");
        s.coins = Kit.Across(
                0,
                s.coinsPaid = Kit.Loud("", Token.Caption),
                Kit.Icon(Kit.Atlas, ItemDrop.LookOf(Currency.GuildCoins).picture, 34)
            )
            .On("tag", padding: Token.S4)
            .Named("coins");
        s.button.Face.Holding(s.coins.At(112, 58));
        return Kit.Across(Token.S16, super.On("well", 176, Token.S12), s.button, beside).Node.Add(s);
    }

    /// <summary>
    /// Keys can be won, bought or spent elsewhere, so each inventory change redraws the price and
    /// whether it can be paid.
    /// </summary>
    protected override void Awake() => Listen(Inventory.Changed, _ => Show(isFree));

    public void Show(bool isFree)
    {
        this.isFree = isFree;
        var price = isFree ? LanguageManager.Get("kit_free") : KeyCost.ToString();
        button.Cost(Kit.Atlas, ItemDrop.LookOf(Key).picture, price, Inventory.GetCurrency(Key) >= KeyCost);
        button.Say(IsSuper ? "boss_attack_super" : "boss_attack");
        button.Style = isFree ? Style.Leaf : Style.Primary;
        // The coins follow Attempts rather than KeyCost, so a free attack shows its coins too.
        coinsPaid.Text = $"+{GuildBossRules.AttemptReward(TuningDB.Table, isSolo, Attempts).Amount}";
    }

    void ToggleSuperAttack(bool on)
    {
        if (isSolo)
            UserData.Settings.GuildSuperAttackOnSolo = on;
        else
            UserData.Settings.GuildSuperAttackOn = on;
        SoundManager.TickTiny();
        Show(isFree);
        Core.PunchMeSoft(button);
    }

    void OnAttackClicked()
    {
        // With a free attack KeyCost is 0, so an empty balance passes. Otherwise a shortage opens
        // the key shop and the callback does not run.
        if (Inventory.GetCurrency(Key) < KeyCost)
        {
            UI_KeyShopScreen.OpenShortOf(Key);
            return;
        }
        SoundManager.Click(true);
        attack(Attempts);
    }
}
