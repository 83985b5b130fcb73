/*
 * Builds the nodes of the hero card's offer and wires them to the component. The four cards, the
 * heading and the leave button hang under one fader, while the glow, the flying card icon and the
 * sparks stand beside it. That lets the first reveal play with the offer still invisible. Only one
 * card is made here; Start copies it.
 */
using Game.Heroes;

namespace Game.Summon;

public sealed partial class UI_RecruitPopup_HeroCardRevealer
{
    /// <summary>
    /// Resting places by card index: upper left, upper right, lower left, lower right. The index is
    /// also the fighter's place in the offer, which is sent when one is chosen.
    /// </summary>
    static readonly Vector2[] places = [new(-172, 176), new(172, 176), new(-172, -226), new(172, -226)];

    UI_RecruitPopup popup = null!;
    UI_RecruitPopup_Summoner _summoner = null!;
    /// <summary>
    /// Filled by the shard picker's Build, since the picker is made after this component and each
    /// needs the other.
    /// </summary>
    internal UI_RecruitPopup_ShardPicker shardPicker = null!;
    Widget fader = null!;
    Sprite heroCardOrb = null!,
        revealGlow = null!,
        topIcon = null!;
    Node topSlider = null!;
    ButtonHelper backButton = null!;
    HeroWidget heroWidget = null!;
    Particles particles = null!;

    internal static UI_RecruitPopup_HeroCardRevealer Build(UI_RecruitPopup popup, UI_RecruitPopup_Summoner summoner)
    {
        var s = new UI_RecruitPopup_HeroCardRevealer
        {
            popup = popup,
            _summoner = summoner,
            fader = new Widget(),
        };
        // The pattern for the four cards. Whatever is set on it here, such as clickability and
        // scale, has to be done before Start duplicates it.
        s.heroWidget = UI_RecruitPopup_ShardsResults.SummonedCard();
        s.heroWidget.isClickable = true;
        s.heroWidget.Node.Children[0].Scale = new Vector2(1.84f);
        s.topIcon = Kit.Icon(Kit.Atlas, "icon_HeroCardSpecial", 96).At(0, 74);
        s.topSlider = new Node("top", s.topIcon, Kit.Ribbon("recruit_pick_fighter", 340).Node.Parent!).At(0, 440);
        s.backButton = Kit.Button("btn_cancel", s.BackOut, Style.Secondary, 260).Named("leave").At(0, -500);
        s.revealGlow = Kit.Part("soft").Sized(520, 520).Tinted(Token.Gold);
        s.revealGlow.Additive = true;
        s.heroCardOrb = Kit.Icon(Kit.Atlas, "icon_HeroCardSpecial", 120);
        s.particles = new Node("sparks").Add(
            new Particles(Kit.Atlas, "spark")
            {
                Additive = true,
                Life = (0.6f, 1.8f),
                StartSpeed = (150, 900),
                StartSize = (12, 40),
                EndSize = 0.1f,
                Drag = 1.5f,
                Gravity = new(0, -200),
                StartColour = (Colour.Hex(0xFFE08A), Colour.Hex(0xFF7AC0)),
            }
        );
        return new Node(
            "hero card",
            new Node(
                "offer",
                Kit.Fanfare(UI_RecruitPopup_ShardPicker.Look),
                s.topSlider,
                new Node("cards", s.heroWidget),
                s.backButton
            ).With(s.fader),
            s.revealGlow,
            s.heroCardOrb,
            s.particles
        ).Add(s);
    }
}
