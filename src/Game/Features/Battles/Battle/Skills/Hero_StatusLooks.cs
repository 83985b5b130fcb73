using Rules.Battle;

namespace Game.Battle;

/// <summary>
/// How a figure's status effects look. The mirror tells when one begins and ends; assets/tables/status_looks.csv says what is seen
/// then. Its node carries all that hangs on the figure.
/// </summary>
sealed class Hero_StatusLooks(Hero hero) : Component, IStatusLooks
{
    /// <summary>The effects that are shown now. The mirror also reports the end of effects that were never shown.</summary>
    readonly HashSet<ControlType> shown = [];
    int purifyFrame;

    /// <summary>An effect begins or ends.</summary>
    public void ToggleCcVisuals(ControlType effect, bool on, bool isRemoval, StatusTag? cause)
    {
        if (effect == ControlType.MarkBubble && on && !hero.BattleStats.Statuses.IsBubbleOn)
            return; // the bubble shows only once it has saved its bearer
        if (
            hero.IsGameOver
            || !(
                on
                    ? shown.Add(effect) || effect is ControlType.DiceRoll or ControlType.DinoOrb or ControlType.Shield
                    : shown.Remove(effect) || effect is ControlType.DinoOrb or ControlType.HexShield
            )
        )
            return;
        var look = StatusLook.Find(effect);
        foreach (var piece in look?.Worn ?? [])
            Wear(piece, on);
        switch (effect)
        {
            case ControlType.Shield:
                ToggleShield(on, cause);
                break;
            case ControlType.HexShield:
                ShowHexShields();
                break;
            case ControlType.DinoOrb:
                hero.Orbs.Refresh();
                break;
            case ControlType.DiceRoll or ControlType.DiceRoll6:
                ToggleDiceRoll(on, cause);
                break;
            case ControlType.Cloak:
                ToggleCloak(on);
                break;
            case ControlType.Stun:
                ToggleStars(on);
                break;
            case ControlType.Silence:
                hero.Hud.PaintSkillBar(isSilenced: on);
                break;
            case ControlType.TalonDummy when on && shieldSheet is not null:
                TakeOff(shieldSheet);
                break;
            case ControlType.TalonDummy when !on:
                hero.FallApart();
                break;
        }
        if (hero.isBattleRunning && (!hero.IsShowingDeath || effect == ControlType.TalonDummy))
            (on ? look?.On : look?.Off)?.Play(hero, hero);
        if (on || hero.IsShowingDeath)
            return;
        hero.Hud.Icons.Refresh(hero.BattleStats.Statuses);
        hero.RefreshBody();
    }

    /// <summary>Called after the effect was added to the status list.</summary>
    public void Added(in StatusTag tag)
    {
        hero.Hud.Icons.Refresh(hero.BattleStats.Statuses);
        if (tag.IsEffect && tag.Effect == ControlType.Shield)
            hero.Hud.FillShieldBar();
        if (tag.Effect == ControlType.HexShield)
            ShowHexShields();
        if (tag.Effect == ControlType.DinoOrb)
            hero.Orbs.Refresh();
        hero.RefreshBody();
        if (hero.IsGameOver || !hero.isBattleRunning)
            return;
        if (tag.IsEffect && StatusLook.Find(tag.Effect) is { } look)
        {
            if (hero.BattleStats.Statuses.Count(tag.Effect) > 1)
                ShowAgain(look);
            return;
        }
        var isGood = tag.IsStat ? tag.Is(TagFlags.Friendly) : !StatusKinds.IsNegative(tag.Effect);
        FXManager.Instance?.ShowFX(isGood ? FXtype.Buff : FXtype.Debuff, hero.Node.WorldPosition);
    }

    /// <summary>Another stack of an effect that the fighter already has.</summary>
    void ShowAgain(StatusLook look)
    {
        hero.Flash(Colour.Grey(2), 0.25f);
        foreach (var piece in look.Worn)
            if (worn.TryGetValue(piece.Sheet, out var shown))
                Core.PunchMeSoft(shown.Picture);
    }

    /// <summary>A mark is triggered, or the fighter is purified.</summary>
    public void ShowCcFx(int code)
    {
        if (hero.IsGameOver)
            return;
        if (code == StatusTag.Of(BattleStatType.PurifyStackLayers))
            FXManager.Instance?.ShowFX(FXtype.Ground, hero.Node.WorldPosition);
        else if (code >= 0)
            ShowPurifyFx();
        else
        {
            FXManager.Instance?.ShowFX(FXtype.FancySmokeBig, hero.CenterMassPosition);
            hero.HighlightPlayer();
        }
    }

    /// <summary>The purify effect, at most once a frame.</summary>
    public void ShowPurifyFx()
    {
        if (hero.IsGameOver || purifyFrame == Time.Frame)
            return;
        purifyFrame = Time.Frame;
        FXManager.Instance?.ShowFX(FXtype.HolyWingsAdditive, hero.CenterMassPosition);
        FXManager.Instance?.ShowFX(FXtype.HolyWings, hero.CenterMassPosition);
    }

    public void StatsChanged(bool counted) => hero.Hud.Icons.Refresh(hero.BattleStats.Statuses);

    /// <summary>It is about to become somebody else, and loses what it wore.</summary>
    public void Transforms(HeroName next)
    {
        if (!hero.IsGameOver)
            FXManager.Instance?.ShowFX(FXtype.n_BigPoof, hero.CenterMassPosition);
    }

    public void Transformed(HeroName next) => hero.Become(next);

    public void Drifted(in StatusTag tag, int? found, bool wasPurified) =>
        Core.LogWarning(
            "SERVER EXPECTING: {0} / {1} BUT LOCALLY GOT: {2} (AUTO REPAIRING...) -> BATTLE INDEX: {3}",
            tag.IsStat ? tag.Stat : tag.Effect,
            tag.Rounds,
            found,
            hero.BattleStats.BattleIndex
        );

    // ---------- what fighters wear ----------

    readonly Dictionary<string, Worn> worn = [];

    void Wear(StatusLook.Piece piece, bool on)
    {
        if (!on)
        {
            // Another effect may have put the same on the fighter.
            foreach (var active in hero.BattleStats.Statuses.CCs)
            foreach (var other in StatusLook.Find(active.Effect)?.Worn ?? [])
                if (other.Sheet == piece.Sheet)
                {
                    Wear(other, on: true);
                    return;
                }
            TakeOff(piece.Sheet);
            return;
        }
        var (place, size) = (piece.Place.Offset / BattleManager.FIGURE_SCALE, piece.Place.Size);
        Wear(piece.Sheet, place, piece.Place.Height ?? 0.45f, piece.IsBehind, piece.Fades, size);
    }

    /// <param name="place">In units of the battle, from the feet or, with a height, from that share of the body.</param>
    /// <param name="fades">It is as large as the fighter, and fades while the fighter strikes.</param>
    Worn Wear(string sheet, Vector2 place, float height = 0, bool isBehind = false, bool fades = false, float size = 1)
    {
        if (!worn.TryGetValue(sheet, out var look))
            Node.Add((worn[sheet] = look = Worn.Build(hero, sheet, isBehind, fades)).Node);
        (look.Offset, look.Height, look.Size) = (place, height, size);
        look.FitToBody();
        look.Node.Active = true;
        Core.PunchMeSoft(look.Picture);
        return look;
    }

    /// <summary>An animal is smaller than the fighter: what hangs on them moves along.</summary>
    public void FitToBody()
    {
        foreach (var look in worn.Values)
            look.FitToBody();
        stars?.Node.Position = new Vector2(0, hero.BodyHeight * 0.98f);
        hero.Orbs.FitToBody();
    }

    /// <summary>What this effect has put on the fighter takes a hit.</summary>
    public void Highlight(ControlType effect)
    {
        foreach (var piece in StatusLook.Find(effect)?.Worn ?? [])
            worn.GetValueOrDefault(piece.Sheet)?.Flash();
    }

    public void HighlightShield()
    {
        if (shieldSheet is not null)
            worn.GetValueOrDefault(shieldSheet)?.Flash();
    }

    void TakeOff(string sheet)
    {
        if (worn.TryGetValue(sheet, out var look))
            look.Node.Active = false;
    }

    // ---------- the end ----------

    const string Tomb = "worn_tomb_",
        IceTomb = "worn_ice_tomb_";

    /// <summary>From here on Locke can return: his last skill opens.</summary>
    static readonly int IceTombLevel = SkillDataRaw.GetLevelUnlock(3, 0);

    /// <summary>Hides the looks of all effects at once, without the animations that end them.</summary>
    public void TurnAllCcsOff()
    {
        shown.Clear();
        foreach (var look in worn.Values)
            look.Node.Active = false;
        if (stars is not null)
            stars.Node.Active = false;
        hero.Orbs.Refresh();
        hero.Hud.Icons.Clear();
        hero.Hud.UpdateShieldBar(0);
    }

    /// <summary>Death ends all effects but the ice in which some wait for their return.</summary>
    public void LoseEffects()
    {
        var isForever = hero.BattleStats.Statuses.Has(ControlType.PermaDeath);
        hero.BattleStats.Statuses.Died();
        TurnAllCcsOff();
        hero.HeroSprite.Gradient = null;
        foreach (var other in BattleManager.Actors)
            other.BattleStats.Statuses.Release(hero.BattleStats.BattleIndex);
        if (hero.isFakeDying && hero.GetHeroName() == HeroName.Locke && hero.BattleStats.Progress.Level >= IceTombLevel)
            ToggleIceTomb(true);
        if (!isForever)
            return;
        var tomb = Wear(Tomb, Vector2.Zero);
        Core.BounceMe(tomb.Picture, 20, 0.9f);
        tomb.Picture.AlphaTo(0, 3.5f).Ease(Ease.InExpo);
    }

    void ToggleIceTomb(bool on)
    {
        if (worn.TryGetValue(IceTomb, out var now) && now.Node.Active == on || !on && now is null)
            return;
        if (on)
            Core.GlowMe(Wear(IceTomb, Vector2.Zero).Picture);
        else
            TakeOff(IceTomb);
        FXManager.Instance?.ShowFX(FXtype.n_SmokeGlowyBigger, hero.CenterMassPosition);
        if (!on)
            FXManager.Instance?.ShowFX(FXtype.SnowSplash, hero.CenterMassPosition);
        SoundManager.PlaySFX(on ? SFX.BattleIceSpell : SFX.BattleIcePunch, 1);
    }

    public void LeaveTomb() => ToggleIceTomb(false);

    // ---------- shields ----------

    string? shieldSheet;

    void ToggleShield(bool on, StatusTag? cause)
    {
        if (shieldSheet is not null)
            TakeOff(shieldSheet);
        shieldSheet = on ? GetShieldSheet(cause) : null;
        if (!on)
            hero.Hud.UpdateShieldBar(0);
        if (shieldSheet is null || hero.BattleStats.IsDummy)
            return;
        Wear(shieldSheet, Vector2.Zero, 0.45f, fades: true).Pulse();
    }

    /// <summary>The shield's look depends on its caster.</summary>
    string GetShieldSheet(StatusTag? cause)
    {
        if (hero.BattleStats.Statuses.Has(ControlType.StoneShield))
            return "jasper_shield_";
        if (hero.BattleStats.Statuses.Has(ControlType.MayanShield))
            return "fx_mayanShield_";
        var giver = cause is { } tag && BattleManager.GetHeroByBattleSlot(tag.Source) is { } source ? source.GetHeroName() : HeroName.None;
        return (giver, hero.GetHeroName()) switch
        {
            (HeroName.Lucca, _) => "block_purple_shield_",
            (HeroName.Fenrus, HeroName.Fenrus) => "fenrus_shield_",
            (HeroName.Cooper, HeroName.Cooper) => "block_shield_",
            (HeroName.Ruby, HeroName.Ruby) or (HeroName.Flint, HeroName.Flint) => "ruby_shield_",
            _ => "block_zura_shield_",
        };
    }

    /// <summary>Shows a crystal for each hex shield.</summary>
    void ShowHexShields()
    {
        for (var i = 1; i <= 6; i++)
            TakeOff($"fx_HexShield_{i}_");
        var count = Math.Min(hero.BattleStats.Statuses.Count(ControlType.HexShield), 6);
        if (count > 0)
            Wear($"fx_HexShield_{count}_", Vector2.Zero, 0.45f);
    }

    // ---------- effects with their own logic ----------

    Hero_StunHelper? stars;

    void ToggleStars(bool on)
    {
        if (stars is null)
            Node.Add((stars = Hero_StunHelper.Build(hero.HeroSprite)).Node);
        stars.Node.Active = false;
        FitToBody();
        stars.Node.Active = on;
    }

    /// <summary>A die above the head shows what was rolled last.</summary>
    void ToggleDiceRoll(bool on, StatusTag? cause)
    {
        const string die = "battle_diceroll_";
        if (!on)
        {
            TakeOff(die);
            return;
        }
        var look = Wear(die, new Vector2(-16, 0), 0.9f);
        look.Picture.Name = die + Math.Clamp((cause?.Amount ?? 0) + 1, 1, 6);
        look.Picture.Size = new Vector2(15);
        Core.GlowMe(look.Picture);
    }

    /// <summary>A cloaked fighter shimmers.</summary>
    void ToggleCloak(bool on)
    {
        if (IsBossShadowOn)
            return; // the boss's own shadow is darker, and stays
        var shimmers = hero.HeroSprite.Gradient is not null;
        hero.HeroSprite.Gradient = on ? (Colour.White, Colour.White) : null;
        if (on && !shimmers)
            StartRoutine(RunBossCloakFx(hero.HeroSprite, Colour.White.WithAlpha(0.8f), Colour.Grey(0.4f, 0.15f)));
    }

    /// <summary>A boss is shadowed while any of its escort lives.</summary>
    public bool IsBossShadowOn { get; private set; }

    /// <param name="shadow">The two colours that it pulses between; null removes the shadow.</param>
    public void ShowBossShadow((Colour Seen, Colour Hidden)? shadow)
    {
        IsBossShadowOn = shadow is not null;
        hero.HeroSprite.Gradient = IsBossShadowOn ? (Colour.White, Colour.White) : null;
        if (shadow is var (seen, hidden))
            StartRoutine(RunBossCloakFx(hero.HeroSprite, seen, hidden));
    }

    /// <summary>Wavers between two colours until the sprite's gradient is taken away.</summary>
    public static IEnumerator RunBossCloakFx(Sprite sprite, Colour seen, Colour hidden)
    {
        for (var phase = 0f; sprite.Gradient is not null; phase += Time.Delta / 0.4f)
        {
            var light = phase % 2 is var way && way <= 1 ? way : 2 - way;
            sprite.Gradient = (Colour.Lerp(seen, hidden, light), Colour.Lerp(hidden, seen, light));
            yield return MivvoHelper.MivvoWaitNull;
        }
    }
}
