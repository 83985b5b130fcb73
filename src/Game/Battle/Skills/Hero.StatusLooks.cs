/*
 * Turns changes in a fighter's status effects into pictures. BattleStats.Statuses holds the truth,
 * and the methods here read it instead of keeping a list of their own. Toggle hangs up or takes
 * down the sheet that WornBy names, by way of Wear, and then lets an idle fighter take its pose
 * anew; Added and StatsChanged redraw the icons, and ShowDotFX shows the damage an effect deals.
 * Worn nodes are hidden and reused, and calls to FXManager are skipped once the game is over.
 */
using System.Numerics;
using Rules.Battle;
using static Rules.Enums;

namespace Game;

// How status effects look. The mirror tells when one begins and ends; icons above the head name them all, poses and tints show the heavy ones.
public sealed partial class Hero
{
    public bool IsGorillaGuardOn => BattleStats.Statuses.Has(ControlType.GorillaGuard);

    /// <summary>The colour to which every flash returns.</summary>
    public Colour DefaultColor =>
        BattleStats.Statuses.Has(ControlType.VineSnare) ? new Colour(0.74f, 1, 0.48f)
        : BattleManager.BattleMode == BattleMode.HardMode ? new Colour(0.9f, 0.88f, 0.94f) : Colour.White;

    /// <summary>Ice, stone and vines: the fighter keeps its pose whatever happens.</summary>
    bool IsHeldInPlace => BattleStats.Statuses.Has(ControlType.Freeze) || BattleStats.Statuses.Has(ControlType.Petrify) || BattleStats.Statuses.Has(ControlType.VineSnare);

    /// <summary>The pictures of another form, while there is one.</summary>
    [StandIn("Forms that fighters take")]
    static string? SpecialPrefix => null;

    [StandIn("Forms that fighters take")]
    static string? SpecialHurt => null;

    /// <summary>Whoever cannot move stands as the effect leaves it.</summary>
    bool ShowHeldPose()
    {
        var statuses = BattleStats.Statuses;
        // The first match wins: a fighter both frozen and stunned shows _freeze. The result is
        // false when none of these effects is on or when Pose itself returns false.
        var pose = statuses.Has(ControlType.Freeze) ? "_freeze" : statuses.Has(ControlType.Petrify) ? "_petrify"
            : statuses.Has(ControlType.VineSnare) || statuses.Has(ControlType.Stun) || statuses.Has(ControlType.Sleep) ? "_stun" : null;
        return pose is not null && Pose(BattlePrefix + pose);
    }

    /// <summary>What hangs on the fighter while an effect lasts: a sheet of pictures, and how far up its body.</summary>
    static (string Sheet, float Height)? WornBy(ControlType effect) => effect switch
    {
        ControlType.Stun => ("status_stun_", 1.04f),
        ControlType.Sleep => ("status_sleep_", 1),
        ControlType.Confusion => ("status_confusion_", 1),
        ControlType.Shield => ("block_shield_", 0.45f),
        ControlType.MagicShield => ("status_magic_shield_", 0.45f),
        ControlType.SonicShield => ("status_sonic_shield_", 0.45f),
        ControlType.MarkBubble => ("status_bubble_", 0.45f),
        ControlType.VineSnare => ("status_vines_", 0),
        ControlType.MarkSwarm or ControlType.MarkSwarmSuper => ("status_swarm_", 0.5f),
        _ => null,
    };

    /// <summary>An effect begins or ends.</summary>
    [StandIn("The look of each status effect")]
    public void Toggle(ControlType effect, bool on, bool isRemoval, StatusTag? cause)
    {
        if (WornBy(effect) is { } worn) Wear(worn.Sheet, worn.Height * BodyHeight, on);
        if (on && effect == ControlType.Shield) ShieldBar.Set(1);
        if (effect == ControlType.Shield) UpdateShieldBar(0);
        // Ice or stone bursts only when the effect ends with isRemoval set. The "or" belongs to
        // the pattern, so the conditions before it hold for Petrify as well.
        if (!on && isRemoval && !IsGameOver && effect is ControlType.Freeze or ControlType.Petrify)
            FXManager.Instance?.ShowFX(effect == ControlType.Freeze ? FXtype.FreezeBreak : FXtype.PetrifyBreak, CenterMassPosition);
        if (status == Status.Idle) AnimIdle(0, false);
    }

    /// <summary>
    /// Shows or hides the node named after the sheet. It is built on first use and found by that
    /// name afterwards; hiding one that was never built does nothing.
    /// </summary>
    void Wear(string sheet, float height, bool on)
    {
        var node = StatusNode.Find(sheet);
        if (!on) { if (node is not null) node.Active = false; return; }
        if (node is null)
        {
            if (Pictures.StartingWith("Effects", sheet).Length == 0) return;
            var sprite = new Sprite { Atlas = "Effects", Depth = BattleManager.HUD_DEPTH - 1, Alpha = 0.85f };
            node = new Node(sheet).With(sprite, new SpriteAnimation(sheet, 10));
            // At height 0 the sheet is held by its lower edge, so the vines rise from the feet.
            if (height == 0) sprite.Pivot = new Vector2(0.5f, 0);
            StatusNode.Add(node);
        }
        node.Position = new Vector2(0, height);
        node.Active = true;
        Core.PunchMeSoft(node);
    }

    /// <summary>
    /// Takes down everything worn at once, whatever the mirror says; the nodes stay for Wear to
    /// find.
    /// </summary>
    void ClearLooks()
    {
        foreach (var worn in StatusNode.ChildrenNow()) worn.Active = false;
        icons.Clear();
        UpdateShieldBar(0);
    }

    public void Added(in StatusTag tag)
    {
        // Comes before the return below, so that effects given before the fight is running still
        // get their icons.
        icons.Refresh(BattleStats.Statuses);
        if (IsGameOver || !isBattleRunning) return;
        // A change of a stat is good or bad by its Friendly flag, any other effect by its kind.
        var isGood = tag.IsStat ? tag.Is(StatusFlags.Friendly) : !StatusKinds.IsNegative(tag.Effect);
        FXManager.Instance?.ShowFX(isGood ? FXtype.Buff : FXtype.Debuff, Node.WorldPosition);
    }

    public void WentOff(int code) { if (!IsGameOver) HighlightPlayer(); }

    public void Purified() { if (!IsGameOver) FXManager.Instance?.ShowFX(FXtype.Purify, CenterMassPosition); }

    public void StatsChanged(bool counted) => icons.Refresh(BattleStats.Statuses);

    public void Transforms(HeroName hero) { if (!IsGameOver) FXManager.Instance?.ShowFX(FXtype.n_Poof, CenterMassPosition); }

    /// <summary>
    /// Swaps in the other hero's data but keeps the progress. This comes before the HUD and the
    /// idle pose are set up again; a dying fighter keeps its pose.
    /// </summary>
    public void Transformed(HeroName hero)
    {
        heroData = new HeroData(HeroDB.GetRawData(hero), BattleStats.Progress);
        BattleStats.UpdateHeroName(hero);
        SetupHud();
        if (!IsShowingDeath) AnimIdle(0, false);
    }

    /// <summary>Damage that an effect has dealt, when a round or an attack is over.</summary>
    public void ShowDotFX(ControlType effect)
    {
        if (IsGameOver) return;
        // A held or dying fighter keeps its pose and only flashes; anybody else flinches and goes
        // back to idle.
        if (!IsHeldInPlace && !IsShowingDeath) { ShowHurt(); AnimIdle(0.25f, false); }
        Flash(Colour.Grey(3), 0.2f);
        FXManager.Instance?.ShowFX(effect switch
        {
            ControlType.Poison => FXtype.PoisonSoft,
            ControlType.Burn => FXtype.Burn,
            ControlType.Bleed => FXtype.BleedDrops,
            ControlType.Curse => FXtype.Curse,
            ControlType.Frostbite => FXtype.Frostbite,
            _ => FXtype.HitSpark,
        }, CenterMassPosition);
    }
}
