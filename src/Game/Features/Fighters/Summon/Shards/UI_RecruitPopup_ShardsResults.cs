using Game.Heroes;

namespace Game.Summon;

/// <summary>Shows many fighters at once, page by page: those from blue shards, and the lesser ones of a very large summon.</summary>
public sealed partial class UI_RecruitPopup_ShardsResults : Component
{
    /// <summary>Several copies of a fighter at the same rank.</summary>
    public readonly record struct Group(int Hero, int Rank, int Count);

    HeroWidget[] heroWidgetsBlue = [];
    List<Group> pageList = [];

    /// <summary>What is still to be shown, in order.</summary>
    public static List<Group>? resultHeroes { get; set; }

    public static int HEROES_PER_PAGE =>
        ScreenX.Height switch
        {
            < 1025 => 9,
            < 1350 => 12,
            _ => 15,
        };

    public bool IsSummoningNow { get; private set; }

    bool tapped;

    /// <summary>The back key goes on, as a tap does.</summary>
    public void Tap() => tapped = true;

    IEnumerator WaitForTap()
    {
        for (tapped = false; !tapped && !PressUtil.GetPressDown(); )
            yield return MivvoHelper.MivvoWaitNull;
    }

    /// <summary>Groups equal fighters: the highest rank first, then the rarest, then the most. What is alike stays in the order in which it came.</summary>
    public static List<Group> AggregateHeroesRanked(IReadOnlyList<HeroData> heroes)
    {
        var rarities = heroes
            .DistinctBy(static hero => hero.HeroIndex)
            .ToDictionary(static hero => hero.HeroIndex, static hero => hero.RarityIndex);
        return
        [
            .. heroes
                .GroupBy(static hero => (hero.HeroIndex, hero.Progress.RankIndex))
                .Select(static group => new Group(group.Key.HeroIndex, group.Key.RankIndex, group.Count()))
                .OrderByDescending(static group => group.Rank)
                .ThenByDescending(group => rarities[group.Hero])
                .ThenByDescending(static group => group.Count),
        ];
    }

    protected override void Start()
    {
        resultHeroes = null;
        fader.Alpha = 0;
    }

    public void PrepareForBlueShardsResults(int attempts)
    {
        if (heroWidgetsBlue.Length == 0)
            heroWidgetsBlue = Core.Duplicate(15, heroWidget);
        ClearPagesOut();
        LoadSummonCachedBlueShardResult(attempts);
        StartRoutine(ShowResults());
    }

    void LoadSummonCachedBlueShardResult(int attempts)
    {
        if (UI_RecruitPopup_Summoner.summonedHeroesNonElite is { Count: > 0 } lesser)
        {
            resultHeroes = AggregateHeroesRanked(lesser); // the player has them already
            UI_RecruitPopup_Summoner.summonedHeroesNonElite = [];
        }
        else
            resultHeroes = AggregateHeroesRanked(Summons.TakeBlueShardFighters(attempts));
        _navi.RefreshSummonButtons();
    }

    void ClearPagesOut() => Core.SetActive(heroWidgetsBlue, false);

    IEnumerator ShowResults()
    {
        IsSummoningNow = true;
        UI_RecruitPopup.IsSummoningNow = true;
        continueLabel.Alpha = 0;
        Core.FadeMeIn(fader, 0.2f, true);
        SoundManager.Jump();
        yield return MivvoHelper.MivvoWaitNull;
        while (resultHeroes is null)
            yield return MivvoHelper.MivvoWaitNull;

        while (resultHeroes.Count > 0)
        {
            PopulateNextPage();
            yield return MivvoHelper.MivvoWaitNull;
            SoundManager.PlaySFX(SFX.OldExplosion);
            for (var i = 0; i < pageList.Count; i++)
            {
                Reveal(heroWidgetsBlue[i], i);
                // A tap shows the rest of the page at once.
                if (!PressUtil.GetPressDown())
                    yield return MivvoHelper.MivvoWait(0.05f);
            }
            Core.FadeMeIn(continueLabel, 0.2f);
            yield return MivvoHelper.MivvoWait(0.5f);
            yield return WaitForTap();
            if (resultHeroes.Count == 0)
                break;
            SoundManager.TickTiny();
            Core.FadeMeOut(continueLabel, 0.2f);
            for (var i = 0; i < pageList.Count; i++)
                heroWidgetsBlue[i].Fader.AlphaTo(0, 0.1f + 0.2f * i / pageList.Count);
            yield return MivvoHelper.MivvoWait(0.3f);
            ClearPagesOut();
        }

        SoundManager.PlaySFX(SFX.EnemyBite, 0.4f);
        Core.FadeMeOut(fader, 0.15f);
        yield return MivvoHelper.MivvoWait(0.15f);
        SoundManager.Jump();
        _navi.RefreshShardValues();
        ClearPagesOut();
        resultHeroes = null;
        IsSummoningNow = UI_RecruitPopup.IsSummoningNow = false;
        _navi.RefreshStuff();
        _navi.ReturnFromOverlayPopup();
        popup.ToggleBonusBar(true, popup.PageIndex);
    }

    void PopulateNextPage()
    {
        pageList = [.. resultHeroes!.Take(HEROES_PER_PAGE)];
        resultHeroes = [.. resultHeroes!.Skip(HEROES_PER_PAGE)];
        Arrange();
        for (var i = 0; i < heroWidgetsBlue.Length; i++)
        {
            var card = heroWidgetsBlue[i];
            card.Node.Active = i < pageList.Count;
            if (i >= pageList.Count)
                continue;
            var (hero, rank, count) = pageList[i];
            card.SetupHeroWidget(new HeroData(hero, 1, rank, 0), -1);
            card.ShowSummonNames();
            card.ChangeBonusText(count > 1 ? $"{count}x" : "");
            card.ShowNoti(Summons.TakeNews(card.data!));
            Tweens.Kill(card.Fader);
            card.Fader.Alpha = 0;
        }
    }

    void Reveal(HeroWidget card, int i)
    {
        var (place, blue) = (card.Node.WorldPosition, ColorList.GetFontColor(ColorType.Blue, 1));
        card.Fader.AlphaTo(1, 0.05f).Ease(Ease.OutQuart);
        card.GlowMe(0.3f);
        card.HighlightMe(0.2f);
        Core.PunchMe(card, 0.5f, 0.2f);
        if (i % 3 == 0)
            SoundManager.PlayPitchedSfx(SFX.ChestOpen, -1, 0.35f);
        if (FXManager.Instance is not { } effects)
            return;
        effects.ShowFX(FXtype.n_BiggerPoof, place);
        AnimatedFXobj.CurrentColor = Colour.Lerp(blue, Colour.White, 0.5f);
        effects.ShowFX(FXtype.n_Plin, place);
        effects.GlowIt(place, 300, 0.75f, blue, "Big_Glow_14");
    }

    [Reset]
    static void ForgetResults() => resultHeroes = null;
}
