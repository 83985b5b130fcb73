/*
 * Shows a banner between two chapters of a Fantasy battle. Show builds it under the given parent,
 * starts its entrance and returns the component; the caller later runs PlayOutro, which shrinks
 * the banner and destroys its node.
 */
namespace Game.Fantasy;

/// <summary>The banner between two chapters of a battle: the one that is cleared, and the next.</summary>
public sealed class UI_FantasyBattleTransition : Component
{
    /// <param name="cleared">Chapters of this week, the one just now included.</param>
    public static UI_FantasyBattleTransition Show(Node parent, int cleared)
    {
        // The ribbon names the cleared chapter and the page the next: with 4 cleared, this reads
        // 5.
        var next = Kit.Loud(Kit.Amount(cleared + 1), 120, 300).Golden().Named("next").At(0, -26);
        var page = Kit.Paper(440, 270).Holding(Kit.Heading("level_chapter", Token.Title, 360).At(0, 62), next);
        var ribbon = Kit.Ribbon(LanguageManager.Get("level_x_cleared", Kit.Amount(cleared)), FantasyLooks.Theme, 520).Node.Parent!;
        var keeper = Kit.Figure(FantasyLooks.Theme.Keeper, 300, 330).At(0, 130);
        var banner = new Node(
            "chapter",
            Kit.Part("rays_gold").Sized(900, 900).Faded(0.5f).Spinning(14),
            new Node("bobber", keeper, page, ribbon.At(0, 156)).With(new Bob(10, 1.75f))
        ).With(new Panel { Layer = Layers.Battle + 3 });
        parent.Add(banner);
        // From makes 0.3 the starting scale, so the banner grows to its normal size.
        banner.ScaleTo(0.3f, 0.35f).From().Ease(Ease.OutBack);
        next.Node.PunchScale(new(0.3f), 0.5f, 6, 0.5f).Delay(0.5f);
        Motion.Drop(ribbon);
        Core.GlowMe(keeper, 1, 3);
        SoundManager.PlaySFX(SFX.FantasyTransition);
        SoundManager.Slide();
        return banner.Add(new UI_FantasyBattleTransition());
    }

    public IEnumerator PlayOutro()
    {
        SoundManager.PlaySFX(SFX.SlideSoftReverse);
        Node.ScaleTo(0, 0.25f).Ease(Ease.InBack);
        // Waits as long as the shrinking takes; destroying the node sooner would cut it off.
        yield return MivvoHelper.MivvoWait(0.25f);
        Node.Destroy();
    }
}
