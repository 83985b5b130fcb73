namespace Game.Battle;

/// <summary>Something that flies from a fighter to its target. A fighter keeps those that it has thrown and throws them again.</summary>
public sealed class Hero_Projectile : Component
{
    const int InFront = 270;

    public UISpriteAnimation anim { get; private init; } = null!;
    public Node scaler { get; private init; } = null!;
    public Sprite sprite { get; private init; } = null!;
    public Sprite glow { get; private init; } = null!;

    ProjectileLook? look;
    Vector2 last;

    /// <summary>It flies or has not faded yet.</summary>
    public bool IsOn => !Destroyed && Node.Active;

    public static Hero_Projectile Build(Node nest)
    {
        var made = new Hero_Projectile
        {
            anim = new UISpriteAnimation(),
            scaler = new Node("scaler"),
            sprite = new Sprite { Atlas = "Effects" },
            glow = new Sprite { Atlas = "Effects", Additive = true },
        };
        made.scaler.Add(new Node("glow").With(made.glow));
        made.scaler.Add(new Node("picture").With(made.sprite, made.anim));
        nest.Add(new Node("projectile", made.scaler).With(made));
        made.DisableMe();
        return made;
    }

    /// <summary>Resets it for reuse.</summary>
    public void Reset()
    {
        look = null;
        foreach (var target in (ReadOnlySpan<object>)[Node, scaler, sprite, glow, sprite.Node, glow.Node])
            Tweens.Kill(target);
        anim.Reset();
        anim.loop = true;
        (Node.Scale, Node.Rotation, scaler.Scale, scaler.Rotation) = (Vector2.One, 0, Vector2.One, 0);
        (sprite.Pivot, sprite.Depth, sprite.Colour, sprite.Alpha, sprite.Node.Scale) = (
            new Vector2(0.5f),
            InFront,
            Colour.White,
            0,
            Vector2.One
        );
        (glow.Depth, glow.Alpha, glow.Node.Scale, glow.Node.Position) = (InFront - 1, 0, Vector2.One, Vector2.Zero);
    }

    /// <summary>Takes the look of this fighter's projectile.</summary>
    public void UpdateProjectileVisuals(Hero hero)
    {
        Reset();
        look = ProjectileLook.Table.Find(hero);
        if (look is null)
        {
            Core.LogWarning("Proj not implemented? ->{0}", hero.BattleStats.HeroName);
            return;
        }
        if (look.Sheet.Length == 0)
            return; // only the trail of this projectile is seen
        anim.namePrefix = look.SheetOf(hero);
        anim.framesPerSecond = GameRandom.Shared.Next(look.Fps.Least, look.Fps.Most + 1);
        anim.loop = !look.Marks.Contains("once");
        anim.ResetToBeginningAndPlay();
        var attack = look.Marks.Contains("grows") ? ProjectileLook.AttackOf(hero) : 0;
        var size = look.Scale * (1 + attack / 3f);
        scaler.Scale = new Vector2(size * hero.Dir, size);
        sprite.Colour = look.Tint(hero);
        if (look.Glow.Length > 0)
            (glow.Name, glow.Size, glow.Colour) = (
                "Big_Glow_" + look.Glow,
                new Vector2(look.GlowWidth * (1 + attack / 5f) / size),
                look.GlowTint(hero)
            );
        if (look.Marks.Contains("flash"))
            Core.GlowMe(sprite, anim.Duration);
        if (look.Marks.Contains("punch"))
            Core.PunchMeSoft(scaler);
    }

    /// <summary>Turns it along its path and drops its trail during the tween.</summary>
    public Tween Follow(Tween way, int dir)
    {
        last = Node.Position;
        var dropped = 0f;
        return way.OnUpdate(() =>
        {
            var step = Node.Position - last;
            last = Node.Position;
            if (look is null)
                return;
            if (!look.Marks.Contains("upright") && step != Vector2.Zero)
                Node.Rotation = float.RadiansToDegrees(MathF.Atan2(step.Y * dir, step.X * dir));
            if (look.Marks.Contains("floor"))
                sprite.Depth = (glow.Depth = BattleManager.GetBattleDepth(Node.WorldPosition.Y - 70 / ScreenX.UnitsPerWorld, true)) + 1;
            foreach (var trail in look.Trails)
                if ((int)(way.Progress / trail.Step) > (int)(dropped / trail.Step))
                    Drop(trail);
            dropped = way.Progress;
        });
    }

    void Drop(ProjectileLook.Trail trail)
    {
        if (FXManager.Instance?.ShowFX(trail.Effect, VectorX.AddY(Node.WorldPosition, trail.Up)) is not { } puff)
            return;
        puff.Node.Scale *= trail.Size;
        if (GameRandom.Shared.Next(2) == 0)
            puff.Texture.Flip = Flip.Horizontal;
    }

    public void DisableMe()
    {
        if (Destroyed)
            return;
        Reset();
        Node.Active = false;
    }
}
