/*
 * Brings the screen in line with its fighter: pictures, names, numbers, skills and purse.
 * UpdateHeroStats stores the fighter and refreshes all that depends on its level, ending with the
 * level buttons and the arrows. SetupSkills is separate, because it also resets the selected
 * skill; it must follow a change of fighter and refreshes the gear as well. UpdateCurrencies
 * covers what the player owns and is called after anything that may have spent or earned
 * something.
 */
namespace Game.Heroes;

// What the screen shows of its fighter. Every change ends in one complete refresh.
public sealed partial class UI_HeroDetailsPopup
{
    /// <summary>In pages of five on the info screen too.</summary>
    public static IReadOnlyList<BattleStatType> StatNames { get; } =
    [
        BattleStatType.SkillDamage,
        BattleStatType.HitRate,
        BattleStatType.Block,
        BattleStatType.CritChance,
        BattleStatType.CritDamage,
        BattleStatType.ArmorBreak,
        BattleStatType.DamageReduce,
        BattleStatType.ControlPrecision,
        BattleStatType.ControlResist,
        BattleStatType.Stealth,
    ];

    /// <summary>The metals of frames, one for two ranks.</summary>
    static readonly string[] rankMetals = ["bronze", "silver", "gold", "jade", "dragon"];

    /// <summary>Gear has changed: the numbers may have, too.</summary>
    public static void CheckForStatChanges() => Instance?.UpdateHeroStats(false);

    public void UpdateHeroStats(bool isLevelUp)
    {
        if (_heroData is { } hero)
            UpdateHeroStats(hero, isLevelUp);
        else
            Core.LogWarning("HERODATA IS NULL");
    }

    void UpdateHeroStats(HeroData heroData, bool isLevelUp)
    {
        // Storing it makes this the way to change fighters too. It has to come first, because
        // RefreshArrows looks for the neighbours of the stored one.
        _heroData = heroData;
        var progress = heroData.Progress;
        var faction = heroData.Faction;
        var word = faction.ToString().ToLowerInvariant();

        fighter.Show(heroData);
        hall.Name = "hero_hideout_" + word;
        backdrop.Show(faction);
        UI_HeroesPopup.Instance?.UpdateBg(faction);
        ribbon.Name = "newui_hm_bg_" + faction;
        nameLabel.Text = heroData.DisplayName;
        nameLabel.Gradient = (Colour.White, Colour.Lerp(ColorList.GetFontColor(faction), Colour.White, 0.5f));

        Show(rankSprite, "hero_rank_" + heroData.RankCappedGMPlus);
        rankLabel.Text = heroData.GetFormattedRankName();
        // Ranks 4 and 5 give 5 / 2 = 2, gold. From rank 8 on, the last metal stays.
        rankMark.Name = "rank_" + rankMetals[Math.Min(progress.RankIndex / 2, rankMetals.Length - 1)];
        // An ascension takes precedence over the Grand Master's number; a fighter with neither
        // gets an empty name, which hides the sprite.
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

        // A cap that was raised beyond the last ascension shows in green until it is reached.
        var raised = progress.MaxLevelBoost > 0 && !progress.IsLevelCapped;
        levelLabel.Text = $"{LanguageManager.Get("level_level")} {progress.Level}{(raised ? "[95FF67]" : "[CCC8EA]")}/{heroData.LevelCap}";
        // This format groups thousands and gives an empty text for 0.
        powerLabel.Text = heroData.Power.ToString("#,###", Core.Numerals);

        // The index tells a box to show its gain, and -1 tells it not to. Level 1 is left out
        // because a reset also comes here with isLevelUp set, and it gains nothing.
        for (var i = 0; i < statWidgets.Length; i++)
            statWidgets[i].SetValue(heroData.GetStat(MainStats[i]), isLevelUp && progress.Level > 1 ? i : -1, heroData.IsAutoLevelOn);
        UpdateAdvancedStats(heroData);
        // Comes before RefreshSkillMarks, which reads the fader of the hard boosts.
        hardBoosts.Init(heroData);
        RefreshSkillMarks(heroData);
        RefreshLevelControls(heroData);
        RefreshArrows();
    }

    static void Show(Sprite sprite, string name)
    {
        // Takes the size of the new picture, since these differ in size; hall and ribbon change
        // only their name and keep the size they have.
        sprite.Name = name;
        sprite.UsePictureSize();
    }

    void UpdateAdvancedStats(HeroData hero)
    {
        for (var i = 0; i < StatNames.Count; i++)
            advancedValues[i].Text = hero.GetStat(StatNames[i]) is var value and not 0 ? value.ToString() : "-";
    }

    /// <summary>What the player has to pay with. Silver counts from Grand Master on.</summary>
    public void UpdateCurrencies()
    {
        // Undoes HideTopAnchor.
        topFader.Alpha = 1;
        goldPill.Amount.Text = IntX.GuccifyMe(Inventory.Gold);
        oozePill.Amount.Text = IntX.GuccifyMe(Inventory.Ooze);
        silverPill.Amount.Text = IntX.GuccifyMe(Inventory.Silver);
        var needsSilver = _heroData?.Progress.IsGrandMaster == true;
        Core.SetActive(silverPill, needsSilver);
        // Silver has a fixed place at 243. With it the other two move left to -213 and 30; without
        // it they share the middle at -112 and 142.
        goldPill.At(needsSilver ? -213 : -112, 0);
        oozePill.At(needsSilver ? 30 : 142, 0);
        Core.SetActive(purse, !IsCatalogHero);
        // The red of a cost depends on what the player holds.
        if (_heroData is { } hero)
            UpdateCosts(hero);
    }

    // ---------- skills ----------

    /// <summary>They stand where a Grand Master shows its hard boosts.</summary>
    void RefreshSkillMarks(HeroData hero)
    {
        Core.SetActive(skillMarksNode, hardBoosts._fader.Alpha == 0);
        for (var i = 0; i < skillMarks.Length; i++)
        {
            // Level 0 means locked: the mark then shows a lock and the level at which the skill
            // opens.
            var (mark, level) = (skillMarks[i], hero.GetSkillLevel(i));
            Core.SetActive(mark, i < hero.SkillsCount);
            mark.Face.Name = level > 0 ? "skill_bg_" + hero.Faction : "skill_locked_bg";
            mark.Icon!.Show(Kit.Atlas, level > 0 ? $"{hero.Prefix}_{i}" : "lock_mini", level > 0 ? 66 : 34);
            mark.Text!.Text = level > 0 ? level.ToString() : $"{LanguageManager.Get("level_short")} {SkillDataRaw.GetLevelUnlock(i, 0)}";
            mark.Text.Colour = level > 0 ? Token.TextLight : Token.TextSoft;
        }
    }

    void SetupSkills()
    {
        if (_heroData is not { } hero)
            return;
        for (var i = 0; i < skillWidgets.Length; i++)
        {
            Core.SetActive(skillWidgets[i], i < hero.SkillsCount);
            if (i < hero.SkillsCount)
            {
                skillWidgets[i].Init(hero, i, hero.GetSkillLevel(i));
                evolveWidgets[i].RegisterRespectiveSkill(skillWidgets[i]);
            }
            else
                evolveWidgets[i].DisableSkill();
        }
        // Cleared so that the click below does not meet a selection left over from the previous
        // fighter.
        UI_SkillWidget.SelectedWidget = null;
        skillWidgets[0].OnWidgetClicked();
        SetupGear();
    }

    /// <summary>The skills that the coming level improves fly up.</summary>
    void ShowEvolveSkillsFx(HeroData hero)
    {
        SoundManager.PlaySFX(SFX.HeroShimmer);
        // ShowLevelUp has to run for all of them first, as the active ones are picked out
        // afterwards.
        for (var i = 0; i < evolveWidgets.Length; i++)
            evolveWidgets[i].ShowLevelUp(i, hero);
        var better = Array.FindAll(evolveWidgets, widget => widget.Flight.Active);
        // Spreads them evenly around the middle: two stand at -75 and 75, three at -150, 0 and
        // 150.
        for (var i = 0; i < better.Length; i++)
            better[i].Flight.X = (i - (better.Length - 1) / 2f) * 150;
    }

    void HeroClicked() => fighter.Attack();
}
