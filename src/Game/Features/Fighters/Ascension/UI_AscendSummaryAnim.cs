namespace Game.Ascension;

/// <summary>The moment of a promotion: one fighter takes in its fodder and rises, or many appear card by card.</summary>
public sealed partial class UI_AscendSummaryAnim : PopupHelper
{
    const int HEROES_PER_PAGE = 12,
        Columns = 3;

    readonly Queue<(HeroData Hero, int Count)[]> pages = [];
    bool waitsForTap;

    /// <summary>The promotions to show; they are already applied.</summary>
    public IReadOnlyList<Promotion> Done { get; set; } = [];

    /// <summary>The first fighter as it was.</summary>
    public HeroData Before { get; set; } = null!;

    public override bool HoldsPrompts => true;

    /// <summary>A rank below Elite is too small a step for the large show, unless the player made it by hand.</summary>
    bool IsSingle =>
        Done is [var only] && (only.Hero.Progress.RankIndex >= (int)RankType.Elite || UI_AscendPopup.Instance?.selectedHero is not null);

    public override void PlayIntro()
    {
        Get<Panel>()!.AlphaTo(0, 0.15f).From();
        if (IsSingle)
        {
            StartRoutine(ShowResultsHard(Done[0]));
            return;
        }
        var kinds = Done.GroupBy(static done => (done.Hero.HeroIndex, done.Hero.Progress.RankIndex))
            .Select(static same => (same.First().Hero, Count: same.Count()))
            .OrderByDescending(static kind => (kind.Hero.Progress.RankIndex, kind.Hero.RarityIndex, kind.Count));
        foreach (var page in kinds.Chunk(HEROES_PER_PAGE))
            pages.Enqueue(page);
        StartRoutine(ShowNextPage());
    }

    IEnumerator ShowResultsHard(Promotion done)
    {
        var hero = done.Hero;
        var colour = AscensionKit.RankColour(hero);
        single.Active = true;
        fighter.Show(hero);
        glow.Colour = rays.Colour = colour.WithAlpha(0);
        glow.AlphaTo(0.5f, 0.8f);
        SoundManager.Instance?.Duck(0.4f, 0.2f);
        for (var i = 0; i < done.Fodder.Count; i++)
        {
            var side = i - (done.Fodder.Count - 1) / 2f;
            cards[i].Show(done.Fodder[i]);
            cards[i].Node.Position = new(side * 230, 400 - Math.Abs(side) * 60);
        }
        Motion.Follow([.. cards.Take(done.Fodder.Count).Select(static card => card.Node)]);
        yield return MivvoHelper.MivvoWait(0.45f);

        foreach (var card in cards.Take(done.Fodder.Count))
        {
            SoundManager.FastShoosh(false);
            card.Node.MoveTo(Heart, 0.24f).Ease(Ease.InQuart);
            card.Node.ScaleTo(0.3f, 0.24f).Ease(Ease.InQuart);
            yield return MivvoHelper.MivvoWait(0.24f);
            card.Node.Active = false;
            SoundManager.PlaySFX(SFX.HeroCollect);
            Core.GlowMe(fighter.Figure, 0.3f, 4);
            sparkles.Emit(24);
        }

        SoundManager.PlaySFX(SFX.GoodExplosion);
        SoundManager.PlaySFX(hero.Progress.RankIndex < (int)RankType.Ultra ? SFX.HeroShimmer : SFX.AscensionJingle);
        Motion.Flash(flash, 1, 0.4f);
        sparkles.StartColour = (Colour.White, colour);
        sparkles.Emit(hero.IsGrandMaster ? 300 : 150);
        FXManager.Instance?.ShowFX(FXtype.n_SparklesBig, sparkles.Node.WorldPosition);
        glow.AlphaTo(0.8f, 0.3f);
        rays.AlphaTo(0.55f, 0.4f);
        rays.Node.ScaleTo(0.3f, 0.6f).From().Ease(Ease.OutExpo);
        fighter.Attack();
        stars.Show(Kit.Atlas, "hero_rank_" + hero.RankCappedGMPlus);
        stars.UsePictureSize();
        (nameLabel.Text, rankLabel.Text) = (hero.DisplayName, AscensionKit.RankName(hero));
        capLabel.Text = AscensionKit.Gain("promote_level_cap", Before.LevelCap, hero.LevelCap);
        powerLabel.Text = AscensionKit.Gain("profile_power", Before.Power, hero.Power);
        Pop(heading);
        yield return MivvoHelper.MivvoWait(0.35f);

        SoundManager.Tick();
        Pop(gains);
        yield return MivvoHelper.MivvoWait(0.5f);
        SoundManager.Instance?.Duck(1, 1);
        AwaitTap();
    }

    IEnumerator ShowNextPage()
    {
        var page = pages.Dequeue();
        foreach (var card in cards)
            card.Node.Active = false;
        manyLabel.Text = LanguageManager.Get("promote_done_count", Done.Count);
        glow.Colour = rays.Colour = AscensionKit.RankColour(page[0].Hero).WithAlpha(0.3f);
        SoundManager.PlayPitchedSfx(SFX.OldExplosion, -1, 0.5f);
        var rows = (page.Length + Columns - 1) / Columns;
        var size = rows > 2 ? 1 : 1.45f;
        for (var i = 0; i < page.Length; i++)
        {
            yield return MivvoHelper.MivvoWait(0.09f);
            var (card, (hero, count)) = (cards[i], page[i]);
            var (row, column) = Math.DivRem(i, Columns);
            var inRow = Math.Min(Columns, page.Length - row * Columns);
            card.Node.Position = new((column - (inRow - 1) / 2f) * 228, ((rows - 1) / 2f - row) * 236 * size - 10);
            card.Show(hero, word: count > 1 ? $"{count}x" : "");
            card.ShowSummonNames();
            Pop(card.Node, size);
            FXManager.Instance?.ShowFX(FXtype.n_Plin, card.Node.WorldPosition);
            FXManager.Instance?.GlowIt(card.Node.WorldPosition, 600, 0.75f, AscensionKit.RankColour(hero).WithAlpha(0.5f), "Big_Glow_14");
            if (column == 0)
                SoundManager.PlayPitchedSfx(SFX.DiceReveal, -1, 0.5f);
        }
        yield return MivvoHelper.MivvoWait(0.4f);
        AwaitTap();
    }

    static void Pop(Node node, float size = 1)
    {
        node.Active = true;
        node.Scale = new(1.6f * size);
        node.ScaleTo(size, 0.25f).Ease(Ease.OutBack);
    }

    void AwaitTap()
    {
        waitsForTap = continueLabel.Node.Active = true;
        Core.FadeMeIn(continueLabel, 0.2f, true);
    }

    public override void BackClicked()
    {
        if (!waitsForTap)
            return;
        waitsForTap = continueLabel.Node.Active = false;
        SoundManager.Flip();
        if (pages.Count > 0)
            StartRoutine(ShowNextPage());
        else
            QuitPopup();
    }
}
