namespace Game.Heroes;

/// <summary>The upper half of the fighter's screen: the figure in its hall, its name, the two banners and the arrows to its neighbours.</summary>
public sealed partial class UI_HeroDetailsPopup_Hall(UI_HeroDetailsPopup screen) : Component
{
    /// <summary>The metals of frames, one for two ranks.</summary>
    static readonly string[] rankMetals = ["bronze", "silver", "gold", "jade", "dragon"];

    internal void Show(HeroData heroData)
    {
        var progress = heroData.Progress;
        var faction = heroData.Faction;
        var word = faction.ToString().ToLowerInvariant();

        fighter.Show(heroData);
        hall.Name = upperWall.Name = "hero_hideout_" + word;
        ribbon.Name = "newui_hm_bg_" + faction;
        nameLabel.Text = heroData.DisplayName;
        nameLabel.Gradient = (Colour.White, Colour.Lerp(ColorList.GetFontColor(faction), Colour.White, 0.5f));

        Show(rankSprite, "hero_rank_" + heroData.RankCappedGMPlus);
        rankLabel.Text = heroData.GetFormattedRankName();
        rankMark.Name = "rank_" + rankMetals[Math.Min(progress.RankIndex / 2, rankMetals.Length - 1)];
        var number =
            heroData.IsAscended ? $"asc_plus_number_{progress.Ascension}"
            : heroData.GrandMasterIndex is { } index ? $"gm_plus_number_{index}"
            : "";
        Core.SetActive(rankNumber, number.Length > 0);
        if (number.Length > 0)
            Show(rankNumber, number);
        Show(factionSymbol, "hero_class_" + word);
        factionLabel.Text = LanguageManager.Get("hero_faction_" + word);
        Show(classIcon, "hero_actual_class_" + heroData.Class);
        classLabel.Text = LanguageManager.Get("hero_class_" + heroData.Class.ToString().ToLowerInvariant());

        hardBoosts.Init(heroData);
        RefreshSkillMarks(heroData);
        RefreshArrows();
    }

    static void Show(Sprite sprite, string name)
    {
        sprite.Name = name;
        sprite.UsePictureSize();
    }

    /// <summary>The skill icons are hidden while the hard boosts take their place.</summary>
    void RefreshSkillMarks(HeroData hero)
    {
        Core.SetActive(skillMarksNode, hardBoosts._fader.Alpha == 0);
        for (var i = 0; i < skillMarks.Length; i++)
        {
            var (mark, level) = (skillMarks[i], hero.GetSkillLevel(i));
            Core.SetActive(mark, i < hero.SkillsCount);
            mark.Face.Name = level > 0 ? "skill_bg_" + hero.Faction : "skill_locked_bg";
            mark.Icon!.Show(Kit.Atlas, level > 0 ? $"{hero.Prefix}_{i}" : "lock_mini", level > 0 ? 66 : 34);
            mark.Text!.Text = level > 0 ? level.ToString() : Kit.LevelText(SkillDataRaw.GetLevelUnlock(i, 0));
            mark.Text.Colour = level > 0 ? Token.TextLight : Token.TextSoft;
        }
    }

    void RefreshArrows()
    {
        var (before, after) = (UI_HeroDetailsPopup.GetNextHero(false), UI_HeroDetailsPopup.GetNextHero(true));
        Core.SetActive(arrowLeft, before is not null);
        Core.SetActive(arrowRight, after is not null);
    }

    void OnArrowClicked(bool right)
    {
        SoundManager.Tick();
        screen.TurnHeroPage(right);
    }

    /// <summary>Name, banners and arrows make room for a screen that lies over them.</summary>
    internal void ToggleTop(bool on) => topFader.Alpha = on ? 1 : 0;

    // ---------- motion ----------

    internal void PlayIntro()
    {
        Core.SlideMe(Node, 200, 0.5f);
        Core.SlideMe(fighter, -90, 0.5f);
        Core.GlowMe(fighter.Figure, 0.5f, 3);
        hardBoosts.ShowIntro(null);
    }

    internal void PlayTurn(bool right)
    {
        Core.SlideMeX(fighter.Node, right ? 75 : -75, 0.35f);
        Core.GlowMe(fighter.Figure, 0.5f, 2.5f);
        Core.GlowMe(ribbon, 0.4f, 3);
        Core.ShakeMe(ribbon, 4, 0.7f);
        Core.GlowMe(nameLabel, 0.5f, 3);
        hardBoosts.ShowIntro(right);
        var arrow = right ? arrowRight : arrowLeft;
        Core.GlowMe(arrow.Face, 0.5f, 3);
        Core.PunchMeSoft(arrow);
    }

    internal void ShowLevelUpLight()
    {
        Core.SetActive(levelUpGlow, true);
        Core.FadeMeOut(levelUpGlow, 0.5f, force: true);
        Core.GlowMe(fighter.Figure, 0.42f, 2);
    }

    internal void ShowManyLevelsLight()
    {
        ShowLevelUpLight();
        Core.GlowMe(fighter.Figure, 0.5f, 3);
        Core.PunchMeSoft(fighter);
    }
}
