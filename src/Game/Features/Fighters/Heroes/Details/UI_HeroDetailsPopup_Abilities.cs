namespace Game.Heroes;

/// <summary>The page of the fighter's screen that explains its skills and lists its finer stats.</summary>
public sealed class UI_HeroDetailsPopup_Abilities : Component
{
    readonly List<Label> advancedValues = [];
    UI_TabHelper abilityTabs = null!;
    UI_SkillWidget[] skillWidgets = [];
    UI_SkillWidget_LevelUp[] evolveWidgets = [];

    internal void SetupSkills(HeroData hero)
    {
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
        UI_SkillWidget.SelectedWidget = null;
        skillWidgets[0].OnWidgetClicked();
    }

    /// <summary>The skills that the coming level improves fly up.</summary>
    internal void ShowEvolveSkillsFx(HeroData hero)
    {
        SoundManager.PlaySFX(SFX.HeroShimmer);
        for (var i = 0; i < evolveWidgets.Length; i++)
            evolveWidgets[i].ShowLevelUp(i, hero);
        var better = Array.FindAll(evolveWidgets, widget => widget.Flight.Active);
        for (var i = 0; i < better.Length; i++)
            better[i].Flight.X = (i - (better.Length - 1) / 2f) * 150;
    }

    /// <param name="all">By the number of the stat.</param>
    internal void UpdateAdvancedStats(int[] all)
    {
        for (var i = 0; i < UI_HeroDetailsPopup.StatNames.Count; i++)
            advancedValues[i].Text = all[(int)UI_HeroDetailsPopup.StatNames[i]] is var value and not 0 ? value.ToString() : "-";
    }

    internal void ShowSkill(int index)
    {
        abilityTabs.Select(0);
        skillWidgets[index].OnWidgetClicked();
    }

    // ---------- layout ----------

    /// <summary>Skills that improve fly up over the fighter, whichever page is open.</summary>
    internal Node BuildBetterSkills()
    {
        evolveWidgets = [.. Enumerable.Range(0, 4).Select(_ => UI_SkillWidget_LevelUp.Build())];
        return new Node("better skills", [.. evolveWidgets.Select(widget => widget.Flight.At(0, -300))]);
    }

    internal Node Build()
    {
        var (arrows, fader) = (UI_SkillWidgetArrows.Build(), new Widget());
        var title = Kit.Heading("", Token.Heading, 400).Left();
        var text = Kit.Paragraph("", 400, 0, 22).Pivoted(0.5f, 1).At(0, 88);
        text.Align = Align.Left;
        var view = Kit.List(420, 188, text.Node);
        view.Get<Panel>()!.SoftEdge = new(0, 6);
        skillWidgets =
        [
            .. Enumerable
                .Range(0, 4)
                .Select(_ =>
                    UI_SkillWidget.Build(
                        new UI_SkillWidget
                        {
                            arrowsWidget = arrows,
                            TitleLabel = title,
                            DescLabel = text,
                            TextFader = fader,
                            textPanel = view,
                        }
                    )
                ),
        ];

        var skills = new Node(
            "skills",
            [
                .. skillWidgets.Select((widget, i) => widget.At(-286 + i % 2 * 122, 30 - i / 2 * 122).Node),
                Kit.Card(440, 236).At(122, -32).Holding(new Node("words", title.At(-200, 90), view.At(0, -20)).With(fader)),
                arrows.At(268, 122),
            ]
        ).With(new Widget());
        var stats = BuildStats().With(new Widget());
        abilityTabs = Kit.Tabs(
            360,
            null,
            new("fighter_skills", Fader: skills.Get<Widget>()),
            new("fighter_stats", Fader: stats.Get<Widget>())
        );
        return new Node("abilities", abilityTabs.Scaled(0.8f).At(-200, 122), skills, stats).With(
            new Widget { Size = UI_HeroDetailsPopup.PageSize },
            this
        );
    }

    Node BuildStats()
    {
        var all = new Node("all stats");
        for (var i = 0; i < UI_HeroDetailsPopup.StatNames.Count; i++)
        {
            var (x, y) = (i < 5 ? -172f : 172f, 60 - i % 5 * 46);
            var value = Kit.Loud("", Token.Body, 100).Right();
            advancedValues.Add(value);
            var sign = Kit.Icon(Kit.Atlas, "attack_icon", 36).Off();
            all.Add(
                Kit.Plate("well", 332, 42)
                    .Named(UI_HeroDetailsPopup.StatNames[i].ToString())
                    .WithStatSources(UI_HeroDetailsPopup.StatNames[i], sign)
                    .At(x, y)
                    .Holding(
                        sign,
                        Kit.Text(MivvoHelper.GetEnumName(UI_HeroDetailsPopup.StatNames[i], true), 22, 216)
                            .Light()
                            .Soft()
                            .Left()
                            .At(-154, 0),
                        value.At(152, 0)
                    )
            );
        }
        return all;
    }
}
