namespace Game.Battle;

// Special figures: bosses in the colours of their faction, cloaked bosses and practice dummies.
public sealed partial class Hero
{
    const float BossSize = 4 / 3f,
        GiantSize = 1.85f;

    public bool IsGiant => BattleStats.IsBoss && BattleManager.Fight.GiantName is not null;

    /// <summary>Units of the battle that a giant keeps between itself and whoever it strikes or is struck by.</summary>
    float Girth => IsGiant ? 44 : 0;

    public bool IsHardBoss => BattleManager.BattleMode == BattleMode.HardMode && BattleStats.BattleIndex == HARD_BOSS_INDEX;
    public static (Colour Seen, Colour Hidden) HardBossCloak => (new Colour(1.05f, 0.6f, 1.2f), new Colour(0.4f, 0.1f, 0.6f, 0.8f));
    bool IsBasicCharge => BattleStats.HeroName is HeroName.SmashBack or HeroName.SmashBoss or HeroName.SmashLuckyBoss;
    public bool IsFantasyBoss => BattleManager.IsFantasy && BattleStats.BattleIndex == FANTASY_BOSS_INDEX;

    /// <summary>Enemies in training are drawn as dummies, whichever hero the log names.</summary>
    bool IsPracticeDummy => BattleManager.BattleMode == BattleMode.Training && BattleStats.IsEnemy;
    bool IsStraw => IsPracticeDummy || BattleStats.IsDummy;

    void SetupSpecialLooks()
    {
        var isHunted =
            BattleStats.IsBoss && BattleManager.BattleMode is BattleMode.SoloBoss or BattleMode.GuildBoss && HeroData.Exists(heroData);
        if (isHunted)
        {
            var isSolo = BattleManager.BattleMode == BattleMode.SoloBoss;
            heroData!.ForcedPrefix = isSolo ? "sput" : "r_rex";
            BattleStats.DoBossPrep(isSolo);
        }
        if (BattleManager.IsFantasy && BattleStats.IsEnemy)
            heroData?.ForcedPrefix = FantasyTeamHelper.GetHeroPrefix(BattleStats.HeroName);
        if (BattleStats.IsEnemy)
            heroData?.ForcedFaction = BattleManager.Fight.BossFaction;
        if (isHunted || heroData is { HasFactionAtlas: true })
            HeroSprite.Atlas = AtlasManager.Battle + Faction;
        else if (IsHardBoss || IsFantasyBoss)
            Enlarge(BossSize);
        if (IsHardBoss || IsFantasyBoss)
            ToggleBossCloak(true);
        if (IsGiant)
        {
            Enlarge(GiantSize);
            HeroShadow.Node.Scale = new Vector2(1.6f);
            Hud.HideHealth();
        }
        if (IsPracticeDummy)
            Hud.HideBars();
    }

    /// <summary>Bars and letters keep their size.</summary>
    void Enlarge(float size)
    {
        Node.Scale = new Vector2(size);
        Hud.Node.Scale = knockOut.Node.Scale = new Vector2(1 / (size * BattleManager.FIGURE_SCALE));
    }

    void ToggleBossCloak(bool on) =>
        Looks.ShowBossShadow(
            !on ? null
            : IsFantasyBoss ? (new Colour(1.2f, 0.85f, 0.45f), new Colour(0.75f, 0.3f, 0.1f, 0.8f))
            : HardBossCloak
        );

    /// <summary>A boss loses its cloak when its escort has fallen.</summary>
    void CheckBossCloak()
    {
        if (
            !Looks.IsBossShadowOn
            || BattleStats.IsDeD
            || BattleManager
                .GetHeroesInTeam(BattleStats.IsEnemy)
                .Count(static hero => hero.BattleStats is { IsAlive: true, IsDummy: false }) > 1
        )
            return;
        ToggleBossCloak(false);
        Flash(Colour.Grey(3), 0.5f);
        foreach (
            var effect in IsFantasyBoss
                ? (ReadOnlySpan<FXtype>)[FXtype.GhoulsYellowAdditive, FXtype.n_BackSmokeDark]
                : [FXtype.FirePurple, FXtype.n_BackSmokePurple]
        )
            FXManager.Instance?.ShowFX(effect, CenterMassPosition);
        SoundManager.PlaySFX(SFX.BattleBullPuff, 1);
        SoundManager.PlaySFX(SFX.FireExplosion, 0.7f);
    }

    // ---------- a fight in several chapters ----------

    /// <summary>A chapter is won. The log brings in the next chapter's enemies as revivals in the same slots.</summary>
    public void OnFantasyNewRound()
    {
        BattleStats.isFantasyDying = true;
        BattleStats.Statuses.Clear();
        Looks.TurnAllCcsOff();
    }

    public void IntroduceFantasyHero()
    {
        BattleStats.isFantasyDying = false;
        if (BattleStats.IsDeD)
            return;
        if (IsFantasyBoss)
            ToggleBossCloak(true);
        SoundManager.Slide();
        Core.SlideMeX(Node, 110, 0.5f);
        AnimateHPBar();
    }
}
