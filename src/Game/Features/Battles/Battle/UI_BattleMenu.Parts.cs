/*
 * Supplies the smaller pieces of the battle menu, each made by a static Build. Portraits are
 * passive: the menu calls Refresh, which reads the hero's current stats and animates the
 * differences. Speed options pass a click on to the menu with their index, unless they are locked.
 * The faction legend is a plain node that needs no updates.
 */
namespace Game.Battle;

/// <summary>One of the player's fighters in the tray: face, health, energy. It lights up when the skill is ready.</summary>
sealed class TeamPortrait : Component
{
    Hero hero = null!;
    Sprite frame = null!,
        face = null!;
    Bar health = null!,
        energy = null!;
    /// <summary>
    /// The state the portrait currently shows, kept so that the flash comes once per change and not
    /// at each Refresh.
    /// </summary>
    bool isReady;

    public static TeamPortrait Build(Hero hero)
    {
        var portrait = new TeamPortrait
        {
            hero = hero,
            frame = Kit.Part("avatar_frame_silver").Sized(108, 108),
            face = Kit.Picture("Cards", "portrait_mini_" + hero.BattlePrefix).Sized(106, 106),
            health = Kit.Bar(96, Style.Leaf, 1, 14).At(0, -52),
            energy = Kit.Bar(96, Style.Blue, 0, 12).At(0, -64),
        };
        return new Node(
            "portrait",
            Kit.Part("avatar_ground_" + hero.Faction.ToString().ToLowerInvariant()).Sized(106, 106),
            portrait.face,
            portrait.frame,
            portrait.health,
            portrait.energy
        ).Add(portrait);
    }

    public void Refresh()
    {
        // The stats of a destroyed hero are no longer read; the portrait keeps its last look.
        if (hero.Destroyed)
            return;
        var stats = hero.BattleStats;
        // A dead hero counts as 0 for health and energy whatever the stats still hold, which also
        // takes away the gold frame.
        health.Run(stats.IsAlive ? stats.GetHpValue() : 0, 0.3f);
        var share = stats.IsAlive ? stats.GetEnergyValue() : 0;
        if (energy.Value != share)
            energy.Run(share, 0.3f);
        face.Colour = stats.IsAlive ? Colour.White : Colour.Hex(0x6A5A8A, 0.7f);
        // The comparison with 1 binds first, so this leaves when readiness has not changed. At
        // share 0.4 and not ready it returns; at 1 it goes on and lights up.
        if (isReady == share >= 1)
            return;
        isReady = share >= 1;
        energy.Paint(isReady ? Style.Amber : Style.Blue);
        frame.Name = isReady ? "avatar_frame_gold" : "avatar_frame_silver";
        if (isReady)
        {
            Core.GlowMe(frame);
            Core.PunchMeSoft(Node);
        }
    }
}

/// <summary>One speed. Those that the account has not reached yet say when they open.</summary>
public sealed class UI_BattleMenu_SpeedOption : Component
{
    UI_BattleMenu battleMenu = null!;
    ButtonHelper clicker = null!;
    Sprite lockSprite = null!;
    Label lockLabel = null!;
    int index;
    /// <summary>
    /// Decided once in Build: a level gained later does not open this option. Reaching the level is
    /// enough, so 20 opens a lock of 20.
    /// </summary>
    bool isLocked;

    public static UI_BattleMenu_SpeedOption Build(UI_BattleMenu menu, int index, int xpLock)
    {
        var option = new UI_BattleMenu_SpeedOption
        {
            battleMenu = menu,
            index = index,
            isLocked = Statistics.XpLevel < xpLock,
        };
        option.clicker = Kit.Button($"{index + 1}x", option.OnClicked, Style.Night, 280, 76).Named("speed_" + (index + 1));
        option.lockSprite = Kit.Part("padlock_gold").Fit(36, 36).At(132, 28);
        option.lockSprite.Node.Active = option.isLocked;
        option.lockLabel = Kit.Loud(LanguageManager.Get("unlocks_at_level", xpLock), Token.Caption, 190).Golden().At(34, 4);
        option.lockLabel.Node.Active = option.isLocked;
        // The number moves aside to make room for the unlock text.
        if (option.isLocked)
            option.clicker.Text!.Soft().At(-98, 4);
        option.clicker.Face.Holding(option.lockSprite, option.lockLabel);
        return new Node("option", option.clicker).Add(option);
    }

    void OnClicked()
    {
        // A locked option only gives feedback, in real time because the panel is open during a
        // pause.
        if (isLocked)
        {
            SoundManager.Deny();
            Core.GlowMe(lockSprite)?.RealTime();
            Core.PunchMeSoft(lockSprite)?.RealTime();
            Core.PunchMeSoft(lockLabel)?.RealTime();
            return;
        }
        battleMenu.OnSpeedOptionClicked(index);
        SoundManager.Click(true);
    }

    /// <summary>
    /// Locked options keep their night style. The last value falls from 0.28 for index 0 to 0.14
    /// for index 4, so the rows do not move in step.
    /// </summary>
    public void HighlightMe(bool isSelected)
    {
        if (!isLocked)
            clicker.Style = isSelected ? Style.Amber : Style.Night;
        Core.SlideMeX(Node, -100, 0.07f + (6 - index) * 0.035f)?.RealTime();
    }
}

/// <summary>The signs of the factions.</summary>
public static class UI_BattleMenu_FactionLegend
{
    public static Node Build()
    {
        var legend = new Node("legend", Kit.Plate("well_paper", 480, 180), Kit.Heading("summon_factions", Token.Body, 440).At(0, 60));
        // Walks the enum by value, so the factions from Red to White must stay consecutive, and
        // each needs a badge and a text under its lower-case name.
        for (var faction = ColorType.Red; faction <= ColorType.White; faction++)
        {
            var name = faction.ToString().ToLowerInvariant();
            // Three columns 154 apart and rows 54 apart: value 4 lands in column 1, row 1, at
            // (-52, -48).
            var (x, y) = ((int)faction % 3 * 154 - 206, 6 - (int)faction / 3 * 54);
            legend.Holding(
                Kit.Icon(Kit.Atlas, $"hero_class_{name}_badge", 46).At(x, y),
                Kit.Text($"hero_faction_{name}", Token.Caption, 102).Left().At(x + 27, y)
            );
        }
        return legend;
    }
}
