using Game.Heroes;

namespace Game.Summon;

public sealed partial class UI_RecruitPopup_HeroLaunchWidget
{
    const int Shown = 4;

    /// <summary>Where the lines beside the card begin.</summary>
    const float Words = -78;

    HeroWidget heroWidget = null!;
    Widget tooltipFader = null!;
    Bar barSprite = null!,
        ownBar = null!;
    Sprite icon = null!;
    Node box = null!,
        details = null!;
    Label summonCountLabel = null!;
    Label[] clockLabels = [],
        heroNameLabels = [],
        multiplierLabels = [],
        requirementLabels = [];

    internal static UI_RecruitPopup_HeroLaunchWidget Build()
    {
        var s = new UI_RecruitPopup_HeroLaunchWidget();
        s.icon = Kit.Picture("Cards", "portrait_mini_Joe");
        s.ownBar = Kit.Bar(84, Style.Pink, height: 14).At(0, -50);
        var face = Kit.Part("avatar_ground_purple")
            .Holding(s.icon, Kit.Part("avatar_frame_dragon"), s.ownBar, Kit.Loud("summon_featured", Token.Caption, 110).Golden().At(0, 50));

        s.heroWidget = Kit.HeroCard();
        s.heroWidget.isClickable = false;
        s.heroWidget.LevelLabel!.Node.Active = false;
        s.heroNameLabels = [Kit.Loud("", Token.Title, 370).Left().At(Words, 160)];
        s.summonCountLabel = Kit.Loud("0", Token.Title).Golden().Right().At(280, 22);
        s.clockLabels = [Kit.Loud("", Token.Body).Golden().Left().At(Words, -18)];
        s.barSprite = Kit.Bar(560, Style.Pink).At(0, -136);
        s.requirementLabels = [.. Enumerable.Range(0, Shown).Select(i => Kit.Loud("", Token.Caption).Soft().At(Mark(i), -174))];
        s.multiplierLabels = [.. Enumerable.Range(0, Shown).Select(i => Kit.Loud("", Token.Heading).At(Mark(i), -98))];
        var marks = new Node("steps");
        foreach (var label in (ReadOnlySpan<Label>)[.. s.requirementLabels, .. s.multiplierLabels])
            marks.Add(label.Node);

        s.box = new Node(
            "box",
            Kit.Night(640, 480),
            new Node("card", s.heroWidget).At(-198, 58).Scaled(1.4f),
            s.heroNameLabels[0],
            Kit.Loud("summon_featured_info", Token.Body, 370).Soft().Left().Wrapped().Sized(370, 100).At(Words, 92),
            Kit.Loud("summon_since", Token.Body, 290).Left().At(Words, 22),
            s.summonCountLabel,
            s.clockLabels[0],
            s.barSprite,
            marks,
            Kit.Ribbon("summon_featured", 300).Node.Parent!.At(0, 236)
        );
        s.details = new Node("details", Kit.Dim(tapped: s.OnBgClicked), s.box).With(s.tooltipFader = new Widget());
        return new Node("featured", Kit.Bare(face, 110, 124, s.OnIconClicked), s.details).Add(s);
    }

    static float Mark(int step) => -280 + (step + 1) * 560f / Shown - 24;
}
