/*
 * Builds the two letters with a burst behind them, invisible at first, and plays them in and out a
 * single time. Build has to run before ShowKO, because the routine animates the sprites that Build
 * creates. Nothing is destroyed afterwards: the burst and letters are scaled to 0 and the whole is
 * faded to 0.
 */
namespace Game.Battle;

/// <summary>The letters over a figure that has fallen for good. They are shown once.</summary>
sealed class Hero_KnockOut : Component
{
    readonly Widget koNode = new();
    Sprite koBack = null!;
    Sprite[] KoLetters = null!;
    bool koShowed;

    public Node Build()
    {
        koBack = Kit.Part("burst").Sized(150, 120);
        KoLetters = [Kit.Icon(Kit.Atlas, "battle_ko_K", 90).At(-24, 0), Kit.Icon(Kit.Atlas, "battle_ko_O", 90).At(26, -2)];
        var node = new Node("ko", koBack, KoLetters[0], KoLetters[1]).Scaled(1 / BattleManager.FIGURE_SCALE).With(koNode, this);
        foreach (var widget in node.FindAll<Sprite>())
            widget.Depth = BattleManager.HUD_DEPTH + 20;
        koNode.Alpha = 0;
        return node;
    }

    public void ShowKO()
    {
        // The flag is set before the routine starts and is not cleared here, so a second call does
        // nothing, even during the animation.
        if (koShowed)
            return;
        koShowed = true;
        StartRoutine(ShowKOCoroutine());
    }

    IEnumerator ShowKOCoroutine()
    {
        koNode.AlphaTo(1, 0.1f);
        koBack.Node.ScaleTo(0.3f, 0.22f).From().Ease(Ease.OutBack);
        koBack.ColourTo(new Colour(3, 1.6f, 1), 0.5f).From();
        foreach (var (letter, lift) in new[] { (KoLetters[0], 26f), (KoLetters[1], 44f) })
        {
            Core.SlideMe(letter, -lift, 0.3f);
            Core.GlowMe(letter);
        }
        yield return MivvoHelper.MivvoWait(0.7f);
        koBack.Node.ScaleTo(0, 0.3f).Ease(Ease.InBack);
        koNode.AlphaTo(0, 0.35f);
        // The letters shrink one after the other while the whole is already fading.
        yield return MivvoHelper.MivvoWait(0.1f);
        foreach (var letter in KoLetters)
        {
            letter.Node.ScaleTo(0, 0.2f).Ease(Ease.InBack);
            yield return MivvoHelper.MivvoWait(0.06f);
        }
    }
}
