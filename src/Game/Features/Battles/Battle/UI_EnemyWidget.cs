namespace Game.Battle;

/// <summary>An enemy who waits for the fight: the breathing figure, its faction and level. For previews of levels and bosses.</summary>
public sealed class UI_EnemyWidget : Component
{
    const int IdleFps = Hero.IDLE_FPS;

    public required Sprite EnemySprite { get; init; }
    public required UISpriteAnimation EnemySpriteAnim { get; init; }
    public required Sprite HeroTypeSprite { get; init; }
    public required Label LevelLabel { get; init; }

    /// <param name="scale">How large the figure stands; 2.7 is its size in battle.</param>
    public static UI_EnemyWidget Build(float scale = 2)
    {
        var figure = new Sprite
        {
            Atlas = AtlasManager.Battle,
            Pivot = new Vector2(0.5f, 0),
            Flip = Flip.Horizontal,
        };
        var idle = new UISpriteAnimation("", IdleFps);
        var fader = new Widget();
        var widget = new UI_EnemyWidget
        {
            EnemySprite = figure,
            EnemySpriteAnim = idle,
            HeroTypeSprite = Kit.Part("hero_class_circle_red").Scaled(0.8f).At(-28, -16),
            LevelLabel = Kit.Loud("", Token.Body, 70).Left().At(-10, -16),
        };
        var shadow = Kit.Plate("shadow_floor", 42, 11).Faded(0.75f);
        shadow.Fill = SpriteFill.Simple;
        return new Node(
            "enemy",
            new Node("figure", shadow.Node, new Node("body").With(figure, idle)).Scaled(scale),
            widget.HeroTypeSprite.Node,
            widget.LevelLabel.Node
        )
            .With(fader)
            .Add(widget);
    }

    /// <summary>For a crowd: no neighbour's weapon hides the faction and the level.</summary>
    public UI_EnemyWidget WithBadgeInFront()
    {
        HeroTypeSprite.InFront(1);
        LevelLabel.InFront(1);
        return this;
    }

    public void ShowEnemy(HeroData? hero)
    {
        Core.SetActive(this, HeroData.Exists(hero));
        if (!HeroData.Exists(hero))
            return;
        Core.ResetMeWhite(EnemySprite);
        if (hero.HasFactionAtlas)
            EnemySprite.Atlas = AtlasManager.Battle + hero.Faction;
        EnemySpriteAnim.namePrefix = hero.Prefix + "_idle_";
        EnemySpriteAnim.Frame = GameRandom.Shared.Next(Math.Max(1, EnemySpriteAnim.frames)); // so that idle animations are not in sync
        EnemySpriteAnim.Play();
        UpdateFaction(hero.Faction);
        if (hero.Progress.Level >= 0)
            OverwriteLevel(hero.Progress.Level);
    }

    /// <summary>A lighter form of the shadow that covers a hard-mode boss in battle; lighter still on the big boss, whose colours should show.</summary>
    public void ShowHardModeBossFX(bool isBoss)
    {
        var ((seen, hidden), strength) = (Hero.HardBossCloak, isBoss ? 0.3f : 0.6f);
        EnemySprite.Gradient = (Colour.White, Colour.White);
        StartRoutine(
            Hero_StatusLooks.RunBossCloakFx(
                EnemySprite,
                Colour.Lerp(Colour.White, seen, strength),
                Colour.Lerp(Colour.White, hidden, strength)
            )
        );
    }

    public void UpdateFaction(ColorType faction) => HeroTypeSprite.Name = "hero_class_circle_" + faction.ToString().ToLowerInvariant();

    public void OverwriteLevel(int lvl) => LevelLabel.Text = IntX.GuccifyMe(lvl);

    public void HighlightMe()
    {
        Core.PunchMeSoft(EnemySprite);
        Core.GlowMe(EnemySprite);
        Core.GlowMe(HeroTypeSprite);
    }

    /// <summary>Beaten, or not yet to be fought.</summary>
    public void ShowAsDisabled()
    {
        EnemySprite.Colour = Colour.Grey(0.5f);
        LevelLabel.Text = "";
        HeroTypeSprite.Alpha = 0;
    }
}
