namespace Tables.Generator;

/// <summary>Everybody who fights in the market.</summary>
public static partial class Cast
{
    public static readonly Fighter[] Fighters =
    [
        .. Reds.Concat(Greens).Concat(Yellows).Concat(Blues).Concat(Purples).Concat(Whites).OrderBy(fighter => fighter.Index),
    ];

    /// <summary>They appear in battles only: no item, no summon, and a week that never comes.</summary>
    public static readonly string[] Figures =
    [
        "DroidFront,Blue,Tank,Base,F,5200,420,260,90,1290,DroidFront,,0,99999",
        "DroidBack,Yellow,Mage,Base,F,3400,560,130,95,1125,DroidBack,,0,99999",
        "DroidBoss,Red,Tank,Elite,S,15600,620,300,100,2580,DroidBoss,,0,99999",
        "SmashFront,Purple,Brawler,Base,F,4400,520,200,100,1260,SmashFront,,0,99999",
        "SmashBack,Purple,Finisher,Base,F,3600,600,150,110,1220,SmashBack,,0,99999",
        "SmashBoss,Purple,Tank,Elite,S,15600,620,300,100,2580,SmashBoss,,0,99999",
        "SmashLuckyBoss,Yellow,Tank,Elite,S,15600,620,300,100,2580,SmashLuckyBoss,,0,99999",
    ];

    /// <summary>Their active skills, each fit for what it looks like. No page shows them, so they have no words.</summary>
    public static readonly (string Name, Line[] Lines)[] FigureSkills =
    [
        ("DroidFront", [Hit(2), Lower("Armor")]),
        ("DroidBack", [Hit(3), Inflict("Stun").At(10, 12, 15, 18, 20)]),
        ("DroidBoss", [Hit(4), Harm("Burn")]),
        ("SmashFront", [Hit(1), Harm("Bleed")]),
        ("SmashBack", [Hit(2), Lower("Armor")]),
        ("SmashBoss", [Hit(3), Harm("Burn")]),
        ("SmashLuckyBoss", [Hit(4), Lower("Attack")]),
    ];
}
