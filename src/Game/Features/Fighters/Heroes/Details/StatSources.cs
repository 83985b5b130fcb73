namespace Game.Heroes;

/// <summary>On a fighter's page, a tap on a stat tells what it does and how its number comes about.</summary>
static class StatSources
{
    public static Sprite WithStatSources(this Sprite plate, BattleStatType stat, Sprite icon)
    {
        plate.Node.Add(new Button(() => Explain(stat, icon)));
        return plate;
    }

    static void Explain(BattleStatType stat, Sprite icon)
    {
        var text = UI_InfoScreen.GetItemDescription(stat);
        if (UI_HeroDetailsPopup._heroData is { } hero && !UI_HeroDetailsPopup.IsCatalogHero)
        {
            var sources = hero.GetStatSources(stat, UserData.TeamData.GetGearOf(hero), HeroLift.Level).ToList();
            if (sources.Count > 1)
                text += "\n\n" + string.Join('\n', sources.Select(Write));
            // A percentage from a dragon applies to the fighter's own value only, so the total grows by less. The text says so.
            if (sources.Count > 1 && stat is BattleStatType.Hp or BattleStatType.Attack or BattleStatType.Armor)
                text += "\n\n[i]" + LanguageManager.Get("stat_percent_rule") + "[/i]";
        }
        UI_ToolTipWidget.Launch()?.Init(icon, MivvoHelper.GetEnumName(stat, true), text);

        static string Write((string Source, int Value) part, int place) =>
            $"{$"{(place > 0 ? "+" : "")}{IntX.GuccifyMe(part.Value)}".In(Token.Good)}  {LanguageManager.Get(part.Source)}";
    }
}
