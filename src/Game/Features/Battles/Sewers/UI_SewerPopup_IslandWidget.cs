using Game.Battle;
using Game.Progression;

namespace Game.Sewers;

/// <summary>One sewer on the map: its floor, the player's best fighters who may enter, or the lock and how far it is to open.</summary>
public sealed class UI_SewerPopup_IslandWidget : Component
{
    readonly LevelData.SewerData sewer;
    readonly UI_EnemyWidget[] goons = [UI_EnemyWidget.Build(1.7f).At(110, -130), UI_EnemyWidget.Build(1.7f).At(-120, -120)];

    internal UI_SewerPopup_IslandWidget(ColorType type, Action tapped)
    {
        sewer = LevelManager.GetSewerData(type);
        var picture = Kit.Part(type == ColorType.None ? "island_sewer" : $"island_sewer_{type}").Scaled(1.7f);
        picture.Colour = sewer.IsPlayable || sewer.IsMaxed ? Colour.White : Token.Locked;
        var progress =
            sewer.IsLocked ? $"{Statistics.SewerLevel_Main}/{sewer.UnlockLevel}"
            : sewer is { IsFactionProgressLocked: true, IsMaxed: false }
                ? $"{LevelData.SewerData.GetTotalUnlockPoints()}/{sewer.RequiredUnlockPoints}"
            : null;
        var land = new Node("land", picture.Node, goons[0].Node, goons[1].Node);
        if (progress is not null)
            land.Holding(Kit.Icon(Kit.Atlas, "padlock_gold", 120).At(0, 20), Kit.Loud(progress, Token.Title).At(0, -80));
        var theme = SewerLooks.Theme(type);
        new Node(
            "island",
            Kit.Part("glow").Sized(740, 640).Tinted(theme.Light.WithAlpha(0.6f)).Node,
            land,
            Kit.Loud(SewerLooks.Title(type), 48, 640).Tinted(theme.Light).At(0, 284).Node,
            sewer.IsLocked || sewer.IsMaxed
                ? null
                : Kit.Plate("tag", 220, 54).At(0, -310).Holding(Kit.Loud(SewerLooks.Floor(sewer.Level), Token.Heading, 190)).Node
        )
            .With(new TouchArea { Size = new(ScreenX.Width, 640) }, new Button(tapped))
            .Add(this);
    }

    protected override void Start()
    {
        var best = Inventory
            .Heroes.Where(hero => sewer.IsPlayable && SewerRules.MayEnter(sewer.sewerType, hero.Faction))
            .OrderByDescending(static hero => hero.Progress.Level)
            .ThenByDescending(static hero => hero.HeroIndex)
            .ToList();
        for (var i = 0; i < goons.Length; i++)
        {
            var faction = i == 0 ? ColorType.Purple : ColorType.White;
            goons[i]
                .ShowEnemy(sewer.sewerType == ColorType.Purple ? best.Find(hero => hero.Faction == faction) : best.ElementAtOrDefault(i));
            goons[i].HeroTypeSprite.Node.Active = goons[i].LevelLabel.Node.Active = false;
        }
        goons[1].EnemySprite.Flip = default;
    }
}
