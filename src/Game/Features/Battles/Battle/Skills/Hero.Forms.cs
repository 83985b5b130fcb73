namespace Game.Battle;

// Transformations of a fighter. The mirror's status list alone decides which one is seen.
public sealed partial class Hero
{
    /// <summary>In practice a single dummy is as large as a boss.</summary>
    string StrawFigure => IsPracticeDummy && !BattleManager.is6v6 ? "talonDummy_big" : "talonDummy";

    string shownBody = "";
    Colour shownTint = Colour.White;
    bool isBystander;

    public bool IsGorillaGuardOn => BattleStats.Statuses.Has(ControlType.GorillaGuard);

    /// <summary>The colour to which every flash returns: that of the place, and of what the fighter suffers.</summary>
    public Colour DefaultColor
    {
        get
        {
            var colour = BattleManager.BattleMode == BattleMode.HardMode ? new Colour(0.9f, 0.88f, 0.94f) : Colour.White;
            if (isBystander)
                colour *= new Colour(0.42f, 0.38f, 0.55f);
            foreach (var active in BattleStats.Statuses.CCs)
                if (StatusLook.Find(active.Effect)?.Tint is { } tint)
                    return colour * tint;
            return colour;
        }
    }

    /// <summary>Dims a fighter who is not involved in the current skill.</summary>
    public void StandBy(bool on)
    {
        if (isBystander == on)
            return;
        isBystander = on;
        if (IsShowingDeath)
            return;
        Tweens.Kill(HeroSprite);
        HeroSprite.ColourTo(DefaultColor, 0.2f);
    }

    /// <summary>The pictures begin with this: the fighter's own name, or its latest form's.</summary>
    public string BattlePrefix
    {
        get
        {
            var effects = BattleStats.Statuses.CCs;
            for (var i = effects.Count - 1; i >= 0; i--)
                if (StatusLook.FormOf(effects[i].Effect, GetHeroName()) is { } form)
                    return form;
            return HeroData.Exists(heroData) ? heroData.BattlePrefix : "";
        }
    }

    /// <summary>The sprite prefix of a polymorphed fighter; the caster decides the animal.</summary>
    string? Animal
    {
        get
        {
            foreach (var active in BattleStats.Statuses.CCs)
                if (active.Effect == ControlType.Polymorth)
                    return BattleManager.GetHeroByBattleSlot(active.Source)?.GetHeroName() switch
                    {
                        HeroName.Nyx => "polyfrog",
                        HeroName.Leene => "polyrabbit",
                        HeroName.Bishop or null => "Chicken",
                        _ => "polytoucan",
                    };
            return null;
        }
    }

    /// <summary>The idle sprites of a dummy, an animal or a transcended fighter.</summary>
    string? SpecialPrefix =>
        IsStraw ? StrawFigure
        : Animal is { } animal
            ? animal == "Chicken" ? "chicken_01_pecking_"
                : animal + "_idle_"
        : BattleStats.Statuses.Has(ControlType.Transcendence)
            ? BattlePrefix == "SuperRaja" ? "SuperRaja_special"
                : "Elephant_special"
        : null;

    string? SpecialHurt =>
        IsStraw ? StrawFigure
        : Animal is { } animal
            ? animal == "Chicken" ? "chicken_01_hit"
                : animal + "_hurt"
        : null;

    /// <summary>Frozen, petrified or rooted: the fighter keeps its pose whatever happens.</summary>
    internal bool IsHeldInPlace => HeldPose is not (null or "_stun");

    /// <summary>The latest of what holds the fighter counts.</summary>
    string? HeldPose
    {
        get
        {
            string? pose = null;
            foreach (var active in BattleStats.Statuses.CCs)
                pose = active.Effect switch
                {
                    ControlType.Freeze => "_freeze",
                    ControlType.Petrify or ControlType.VineSnare => "_petrify",
                    ControlType.Stun or ControlType.Sleep => pose ?? "_stun",
                    _ => pose,
                };
            return pose;
        }
    }

    /// <summary>Whoever cannot move stands as the effect leaves it.</summary>
    bool ShowHeldPose() =>
        IsStraw
            ? Pose(StrawFigure)
            : HeldPose is { } pose && (pose == "_stun" && SpecialHurt is { } hurt ? Pose(hurt) : Pose((Animal ?? BattlePrefix) + pose));

    /// <summary>Shows at once what an effect has changed: body, pose, colour.</summary>
    internal void RefreshBody()
    {
        if (IsShowingDeath)
            return;
        var (body, tint) = ((SpecialPrefix ?? BattlePrefix) + HeldPose, DefaultColor);
        if (body != shownBody)
        {
            shownBody = body;
            MeasureBody();
            if (status is Status.Idle or Status.Hit)
                AnimIdle(0, false);
        }
        if (tint == shownTint)
            return;
        shownTint = tint;
        Flash(Colour.Grey(2), 0.25f);
    }

    /// <summary>Bars and looks sit higher on taller bodies.</summary>
    void MeasureBody()
    {
        if (Pictures.StartingWith(HeroSprite.Atlas, SpecialPrefix ?? BattlePrefix + "_idle_") is [var first, ..])
            BodyHeight = first.Size.Y;
        Hud.Node.Position = new Vector2(0, BodyHeight + Hero_Hud.HUD_MIN_Y);
        knockOut.Node.Position = new Vector2(0, BodyHeight * 0.45f);
        Looks.FitToBody();
    }

    // ---------- another hero ----------

    internal void Become(HeroName hero)
    {
        heroData = new HeroData(HeroDB.GetRawData(hero), BattleStats.Progress);
        BattleStats.UpdateHeroName(hero);
        RefreshBody();
        HighlightMe();
    }
}
