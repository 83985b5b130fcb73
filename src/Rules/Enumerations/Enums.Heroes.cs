namespace Rules;

public static partial class Enums
{
    /// <summary>Every fighter. 0 is a hero, so an absent one is <see cref="None"/>, never the default value.</summary>
    public enum HeroName
    {
        Smith, Sarah, Stone, Sasuke, Kasumi, Mohawk, Elena, Gigi, Mortar, Maki, Jack, Roxy, Alice, Cooper, Hado, Guerra, Pixie,
        Kenshi, Lee, Zen, Joe, Eve, Geno, Hiroshi, Zedd, Ash, Rash, Baxter, Natsu, Rampage, Shadow, Lilith, Sarge, Glacio, Face,
        Okami, Benji, Horace, Saban, Rosa, Abe, Duke, Magus, Jade, Toro, Komodo, Teepo, Snake, Pan, Hawk, Figaro, Mogu, Necro,
        Lucca, Tseng, Cyborg, Rex, Xeno, Pocky, Masamune, Leo, Spike, King, Zura, Raja, Bishop, Kotaro, Vex, Baron, Laguna,
        Fenrus, Leene, Mazu, Safros, Locke, Zemus, Pyra, Lucius, Spekkio, Gorongo, Ruby, Talon, Nyx, Hana, Scythe, Jasper, Rocco,
        Karma, Dax, Lily, Chancer, Teryx, Malric, Flint, Zykan, Fujin, Yomi, DroidFront = 195, DroidBack, DroidBoss, SmashFront,
        SmashBack, SmashBoss, SmashLuckyBoss, BossSolo, BossGuild, None,
    }

    public enum HeroClass
    {
        Tank, Brawler, Finisher, Mage, Support, None,
    }

    /// <summary>The factions. Purple and White count as one wherever factions are compared.</summary>
    public enum ColorType
    {
        Red, Green, Yellow, Blue, Purple, White, None,
    }

    public enum RarityType
    {
        Base, Super, Elite, RareElite, None,
    }

    /// <summary>How far a hero has been promoted.</summary>
    public enum RankType
    {
        Base, BasePlus, Super, SuperPlus, Elite, ElitePlus, Ultra, UltraPlus, Master, MasterPlus, GrandMaster, GrandMaster1,
        GrandMaster2, GrandMaster3, GrandMaster4, None,
    }

    /// <summary>The letter a hero is shown with in tier lists.</summary>
    public enum DisplayTiers
    {
        None, F, E, D, C, B, A, S, SS,
    }

    /// <summary>The weapons of the stalls.</summary>
    public enum WeaponType
    {
        Nunchucks, Pipe, Knife, Sai, Knuckles, Shuriken, Katana, Bomb, Kunai, Claw, Bow, Tomahawk, Spear, Dart, Haladie,
        CobraStaff, Khopesh, FanAxe, Katar, Kusarigama, None,
    }

    /// <summary>The artifacts, which players see as dragons.</summary>
    public enum DragonType
    {
        None, Qiuniu, Kirin, Genbu, Xiezhi, Porunga, Ryujin, Shenron, Matsu, Toronbo, Mingshe, Yinglong, Yamata, Goujun, Naga,
        Apep, Zhulong, Tianlu,
    }

    /// <summary>What buildings are made of.</summary>
    public enum MaterialType
    {
        WoodBlock, SteelBeam, Screw, Hammer, Brick, Nail, Cement, Shovel, Ladder, Pipe, RedPaint, Hardhat, ElectricScrewDriver,
        Bulldozer, Chainsaw, None,
    }
}
