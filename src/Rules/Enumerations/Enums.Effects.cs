/*
 * Names the visual effects, sound effects and music tracks that the rest of the program asks for.
 * Three independent enumerations do this, and no member has an explicit value, so its number is
 * its place in the list, counted from 0. Their numbers overlap, so a stored number means something
 * only together with its type: 1 is SplashUI, Error or BattleSong1. Both the order and the exact
 * spelling carry meaning, and a new member belongs at the end of its own list.
 */
namespace Rules;

public static partial class Enums
{
    /// <summary>The effects that the effects service plays.</summary>
    public enum FXtype
    {
        /// <summary>
        /// None is 0, so an effect field that was never set asks for no effect. The numbers run on
        /// across the line breaks: Heal ends this row as 10 and SprinklesBattle opens the next as
        /// 11.
        /// </summary>
        None, SplashUI, Splash, Sparks, n_Plin, n_PurplePlin, n_SpecialPlin, MovementPuff, TrainPuff, MovementPuffBrighter, Heal,
        SprinklesBattle, n_Sparkles, n_SparklesBig, n_SparklesTiny, n_SparklesGreen, n_SparklesPurple, SmokePuffs, Ground,
        GroundStall, HitImpactGreen, MeteorImpact, MeteorImpactFlipped, ImpactGroundColored, EnergyRay, NewEnergy, Burn,
        /// <summary>
        /// A mirrored effect is a member of its own, not a switch on the plain one. Here
        /// HitSlashSwipe is 34 and its mirror 35, but the distance between the two differs from
        /// effect to effect, so adding 1 is no general way to find a mirror.
        /// </summary>
        PoisonSoft, PoisonBubble, Curse, CurseOver, Bleed, BleedDrops, HitImpact, HitSlashSwipe, HitSlashSwipeFlipped,
        HitTinyExpo, HitSpark, ImpactBlue, ImpactBlueFlipped, HitRadialAdditiveBig, HitRadialAdditive, HitRadial, HitRadialBlue,
        HitRadialRed, n_BangSmokePink, n_BangSmokePink2, n_BangSmokePoison, n_BangSmokeSand, n_NewExplosion, n_NewExplosionSlow,
        /// <summary>
        /// The mirror of Block is spelled with an underscore. Code that builds a mirror's name by
        /// appending "Flipped" would look for BlockFlipped, which is not a member.
        /// </summary>
        n_NewExplosionBig, SmokeExplosion, SmokeExplosionBlack, SimplePuff, PetrifyBreak, FreezeBreak, Block, Block_Flipped,
        HealSpark, SkillPreBurn, Purify, BigFlash_Charge, MediumFlashWhite, Shock, GorillaShock, SparklesCharge, MineExplosion,
        MineExplosionBig, LotusPink, FirePurple, FancySmokeBig, FancySmokePurple, BlueBullet, BlueBulletFlipped, RedBullet,
        /// <summary>
        /// Two sizes come before their two mirrors, so the mirror is two places on: FireballImpact
        /// pairs with FireballImpactFlipped, and FireballImpactBig with FireballImpactFlippedBig.
        /// The size stays last in the name, after "Flipped".
        /// </summary>
        RedBulletFlipped, DustImpact, FireballImpact, FireballImpactBig, FireballImpactFlipped, FireballImpactFlippedBig,
        FireballGreenImpact, FireballGreenImpactFlipped, HolyHighlight, HolyHighlightPink, PortalPink, SimplePuffPink,
        TyphoonShadow, Tornado, TornadoShadow, Whirlwind, WhirlwindDust, WhirlwindDustRed, WhirlwindDustBlue, GhoulsRed,
        GhoulsYellowAdditive, GhoulsRedAdditive, EarthImpact, EarthDust, PebbleImpact, BloodGroundImpact, Muzzle, MuzzleFlipped,
        Buff, Debuff, Honey, GreenRingAdditive, WhiteRing, GreenRing, PurpleRing, PurpleSlush, PurpleSlushSmall, IceCrystal,
        IceCrystalFlipped, SteadyImpact, SteadyImpactBig, SteadyImpactFlipped, SteadyImpactFlippedBig, Claw, ClawFlipped,
        ClawYellow, ClawYellowFlipped, Bite, BiteFlipped, HitSlashSwipeBlue, HitSlashSwipeBlueFlipped, CartoonPuff,
        CartoonPuffDust, BigHit, BigHitBigger, CartoonSwoosh, CartoonSwooshFlipped, PurpleBolt, PurpleBoltYellow, PurpleBoltBig,
        JadeCut, GreenBubbleFast, Aim, PetrifyDragon, DustSplash, FireSplash, EarthSplash, AirstrikeExplosion,
        AirstrikeExplosionPurple, SharkWater, Croc, CrocFlipped, PurpleOrb, PhoenixRise, PigFireAdditive, PigFire, WaterSwirl,
        WaterExplosion, WaterExplosionFlipped, MantisAim, MantisExplosion, MantisSign, MantisRay, Sakura, SakuraImpact,
        SakuraImpactRed, PurpleStarImpact, SideSmokePink, SideSmokePinkFlipped, FishyImpact, NewSwirl, NewSwirlYellow,
        /// <summary>
        /// Three speeds precede their three mirrors, so each mirror is three places after its plain
        /// form: FireSlashSlow leads to FireSlashSlowFlipped. In this group "Flipped" comes after
        /// the speed, unlike n_UppercutFireFlippedFast, where it comes before.
        /// </summary>
        NewSwirlWhite, WaterSplash, WaterVapor, ClickPlin, SandHand, SandHandFlipped, SandExplosion, FireSlash, FireSlashSlow,
        FireSlashSlower, FireSlashFlipped, FireSlashSlowFlipped, FireSlashSlowerFlipped, SnowSplash, SnowSplashFlipped, Icicle,
        IcicleFlipped, Orb_OG, GoldChainPreWarm, OrbExplosionAdditive, OrbExplosionBack, DragonFire, DragonFireFlipped, PreFire,
        TalonTyphoon, TalonTyphoonFlipped, BottomHit, BloodSlashPurple, BloodSlashPurpleOrGreen, BlueExplosion, BlueSwirl,
        BlueGate, BlueGateFlipped, StoneExplosion, SlashFire, SlashFireFlipped, CutFire, CutFireFlipped, CutFireSmall,
        CutFireSmallFlipped, ChairExplosion, ChairExplosionFlipped, FireDrops, DaxTrail, ElectricImpact, PurpleOrbSlow,
        CyanOrbSlow, EarthMove, EarthMoveFlipped, PlantChomp, PlantChompFlipped, Frostbite, SnowHit, GreenBuff, PurpleExplosion,
        DinoExplosion, DinoExplosionFlipped, DinoExplosionPurple, DinoExplosionPurpleFlipped, DinoExplosionRed,
        DinoExplosionRedFlipped, ExplosionFlint, TinyDust, TealExplosion, ArmorBreakFx, HolyWings, HolyWingsAdditive, WaterBoom,
        /// <summary>
        /// The prefix n_ is part of the name and has to be kept in a lookup by name. It doesn't
        /// mark a range of numbers, because members with it also stand near the top of the list,
        /// from n_Plin at 4.
        /// </summary>
        ManaGhouls, BambooStrike, BambooStrikeFlipped, PurpleSkullBoom, n_UppercutFireBig, n_UppercutFireFlippedBig,
        n_UppercutFire, n_UppercutFireFlipped, n_UppercutFireFast, n_UppercutFireFlippedFast, n_Lightning, n_LightningYellow,
        n_BangSmokeBlack, n_BangSmokeGray, n_BangSmokeBig, n_SmokeGlowy, n_SmokeGlowyColoured, n_SmokeGlowyBigger,
        n_BackSmokeDark, n_BackSmokeGreen, n_BackSmokePurple, n_Poof, n_MonopolyGiganticPoof, n_BigPoof, n_BiggerPoof,
        n_BigPoofSoft, n_GiantImpact3, n_NewSmokeSimple, n_NewSmokeSimpleAdditive, n_NewSmokeSimpleAdditiveSoft, n_NewSmokeBig,
        n_NewSmokeBigColored, n_NewSmokeMutagens, n_ShockGlobe, n_Void, n_YellowSwirlFast, n_YellowSwirlBack, n_BottomFireBottom,
        n_BottomFireBottomPurple, n_NewFireballBlue, n_RedSwirl, n_VerticalSmokeBlack, n_VerticalSmokeGray, n_VerticalSmokePurple,
        n_BoomColored, n_NewBottomFireFront, n_NewBottomFireBack, n_NewBottomFireFrontBig, n_NewBottomFireBackBig,
    }

    /// <summary>
    /// Sound effects, which are picked by member and not by range: related sounds are scattered, as
    /// with BattlePunch at 43 and BattlePunchVariant many rows later.
    /// </summary>
    public enum SFX
    {
        /// <summary>
        /// There is no None here. ClickStrong is 0, so a field left at its default means a real
        /// sound, and "no sound" needs a nullable value or a separate flag.
        /// </summary>
        ClickStrong, Error, Slide, StallOpen, Collect, Coin, GoodHit, FastShoosh, TileMatch, PlainExplosion, Burst, Jump,
        SlideSoftReverse, HeroLevelButton, StallLevel, DiceReveal, DiceShow, StarUpdate, CoinTick, ButtonDown, CollectShimmer,
        BubblePop, BuyWithGold, ChestOpen, BubblePopSmall, DrinkPotion, EnergyCharge, EnemyBite, BriefHeal, EnemySpit,
        SpecialWhoosh, PlayerHeal, XpCollect, GemCollect, ClickGeneric, HeroJingle, HeroShimmer, DiceCave, Shield, HeroCollect,
        StarFly, FightIntro, BattleKick, BattlePunch, BattleSkillTrigger, Confuse, Headbutt, Lightning, OldExplosion, MagicChest,
        TileCollection, SkillCharged, GoodExplosion, CoinSoft, BattleKo, DinoJump, Gong, SlideSoft, BattleElectricShock,
        SlideWhooshSimple, VictoryShimmer, SlotsDings, SeasonFinaleShimmer, XpJingle, SlideSlow, SuperClick, AscensionJingle,
        GameOverShimmer, BombWhizz, Tick, TokenUsed, FancyWhoosh, BattleExplosion, SplashSmall, Typewriter, BattleStab,
        BattleChoppaHit, BattleArcaneSpell, BattleFlameHit, BattleCharge, BattleFireballThrow, BattleHurricane, BattleGhouls,
        BattlePetrify, BattleEarthExplosion, PowerUp, BattleBomb, BattleLaserAttack, BattleElectricPunch, BattleBikeRevving,
        SpinWhoosh, HoneySplash, ShadowHit, BattleGrawl, BattleIceSpell, BattleIcePunch, BattleBladeSwipe, BattleBearGrawl,
        BattleEvilBite, FireBurst, FirePunch, FireExplosion, BattleSabanStab, BattleBullPuff, BattleMagusStrike, BattleJadeWeb,
        BattleMultiCut, NewLightning, BattleDoubleSwing, BattleTripleSwing, LaserBeam, BattleLaserHit, BattleVoid,
        BattleMachineGun, Gunshot, BattleTsengAttack, BattleWaterHit, BattleWaterWave, BattlePocky, BattleCrocAttack, HardWhoosh,
        BattleWindSpell, BattleFireSpell, BattleEagleAttack, BattlePunchVariant, SpecialPlim, SummonReveal, SummonPop,
        SummonWhoosh, PurpleReveal, PurpleShimmer, SpecialPowerUp, Elephant, RoboticCharge, DeepLaser, SlotsAutoPlay,
        /// <summary>
        /// WindUp holds the highest number. A sound added after it leaves the existing numbers as
        /// they are, while one put beside a related sound would shift all that follow.
        /// </summary>
        SlotsRollStop, SlotsSmallWin, SlotsPullSlot, SlotsWinLoopEndSound, SlotsLineWin, SnowFreeze, FantasyTransition, WindUp,
    }

    /// <summary>
    /// Music tracks. As with the sounds there is no None, so the default value is MarketSongVessik
    /// and silence has to be expressed in another way.
    /// </summary>
    public enum Music
    {
        /// <summary>
        /// A digit in a name is not the member's number. BattleSong1 happens to be 1, but
        /// BattleSong2 is 10, so the next battle song can't be reached by adding 1.
        /// </summary>
        MarketSongVessik, BattleSong1, MM_Downtown, MM_MetroCityBreakers, MM_Operator, MM_RadFlute, MM_Thunderclaps, ArenaSong,
        /// <summary>
        /// The spelling is the key: a lookup by name has to use MM_DigitalMartetplace and
        /// MM_HolywoodHeights letter for letter.
        /// </summary>
        GuildBossSong, SewerSong, BattleSong2, DinoDice, MM_CallsIsWaiting, MM_DigitalMartetplace, MM_HolywoodHeights,
        /// <summary>
        /// HardMode and ClubSmash are also member names in other enumerations, with other numbers.
        /// Convert between them by name, never by cast.
        /// </summary>
        MM_PrimeOperator, MM_ActionBike, HardMode, ClubSmash, ChronoClash,
    }
}
