/*
 * Builds the node tree of a fighter's card and of the hard boost badge that sits on it. HeroCard
 * first makes the sprites and labels as members of a HeroWidget, then hangs the same objects below
 * an inner node and adds the HeroWidget to the outer one. Parts that depend on the hero begin
 * switched off or with a stand-by picture, and SetupHeroWidget draws over them.
 */
using Game.Heroes;

namespace Game;

public static partial class Kit
{
    /// <summary>
    /// A fighter's card, 134 x 178. Draw a hero with <see cref="HeroWidget.SetupHeroWidget"/>; switch optional parts off or take
    /// other pictures for them where a screen wants a card of its own kind.
    /// </summary>
    public static HeroWidget HeroCard(float scale = 1)
    {
        const float Width = 134,
            Height = 178;
        // Sits on the outer node, which is not scaled, so its size must carry the scale: at 0.5 it
        // is 67 x 89.
        var fader = new Widget { Size = new(Width * scale, Height * scale) };
        // Sits on the scaled inner node and therefore keeps the full size. CheckOnScreenVisibility
        // fades this one and leaves Fader alone.
        var all = new Widget { Size = new(Width, Height) };
        // RankSpriteTop and AscTop share one spot, as ShowNumbers switches on at most one of them.
        var card = new HeroWidget
        {
            Fader = fader,
            PerformanceFader = all,
            showCharmWheel = true,
            CardBg = Part("profile_bg_green").Named("ground"),
            gmGlow = Part("rays").Fit(118, 118).Named("rays").Off(),
            ProfileSprite = Picture("Cards", "portrait_full_Joe").Named("portrait"),
            CardBorder = Part("hero_profile2_frame_0").Named("frame"),
            Glow = Part("fighter_light").Named("light").Off(),
            Highlight = Part("fighter_picked").Named("picked").Off(),
            RankSprite = Part("hero_rank_0").Named("rank").At(0, -70),
            gmPulser = Part("hero_rank_10_top").Named("shine").At(0, -70).Off(),
            LevelLabel = Loud("1", Token.Body, 90).Named("level").At(0, -46),
            RankSpriteTop = Part("gm_plus_number_1").Named("grand master").At(44, -44).Off(),
            AscTop = Part("asc_plus_number_1").Named("ascension").At(44, -44).Off(),
            CharmWheel = Part("charm_radius_0").Named("charms").At(-48, 70).Off(),
            HeroTypeSprite = Part("hero_class_circle_red").Named("faction").At(-50, 72).Scaled(1.2f),
            ClassSprite = Icon(Atlas, "class_tank", 28).Named("class").At(-51, 38).Off(),
            purpleNoti = Part("badge_purple").Named("charm ready").At(52, 40).Off(),
            CapArrow = Part("upgrade_arrow_yellow3").Named("cap ready").At(48, 2).Off(),
            CheckmarkNode = Icon(Atlas, "check", 84).Named("check").Off(),
            Noti = Badge().Plate.Named("notice").At(56, 78).Off(),
            MiniHardBoost = HardBoostBadge().At(46, 68).Off(),
        };
        // Later children cover earlier ones, so the ground comes first and the notice last. The
        // shade has no field and stays as built.
        var parts = new Node(
            "parts",
            card.CardBg,
            card.gmGlow,
            card.ProfileSprite,
            Part("fighter_shade").At(0, -54),
            card.Glow,
            card.CardBorder,
            card.Highlight,
            card.RankSprite,
            card.gmPulser,
            card.LevelLabel,
            card.RankSpriteTop,
            card.AscTop,
            card.CharmWheel,
            card.ClassSprite,
            card.HeroTypeSprite,
            card.MiniHardBoost,
            card.CheckmarkNode,
            card.CapArrow,
            card.purpleNoti,
            card.Noti
        ).With(all);
        // Cards that are used again get their own scale back to 1.
        return new Node("card", parts.Scaled(scale)).With(fader).Add(card);
    }

    /// <summary>
    /// The component holds the same label and glow that the node draws; the glow comes first so
    /// that it lies behind the letter.
    /// </summary>
    public static UI_MiniHardBoost HardBoostBadge()
    {
        var text = Loud("S", Token.Body, 44);
        var glow = Kit.Part("glow").Sized(84, 84).Off();
        return new Node("hard boost", glow, text).Add(new UI_MiniHardBoost { labels = [text], Glow = glow });
    }
}
