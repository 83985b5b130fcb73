using Game.Heroes;

namespace Game.Summon;

/// <summary>The chance of each fighter, by the very numbers with which the backend draws.</summary>
public sealed partial class UI_OddsScreen : PopupHelper
{
    public int FirstTab { get; set; }

    protected override void Setup()
    {
        tabs.Show(FirstTab);
        ShowOdds(FirstTab);
    }

    void ShowOdds(int index)
    {
        var odds = index switch
        {
            0 => GetSummonOdds(true),
            1 => GetSummonOdds(false),
            2 => GetPurpleShardOdds(),
            _ => GetHeroCardOdds(),
        };
        List<(HeroDataRaw Hero, double Chance)> shown =
        [
            .. odds.Select(static entry => (entry.Key, entry.Value))
                .OrderByDescending(static entry => entry.Key._rarity)
                .ThenBy(static entry => entry.Value)
                .ThenByDescending(static entry => entry.Key._type)
                .ThenByDescending(static entry => entry.Key._index),
        ];
        list.Rewind();
        list.Show(shown, (row, entry) => row.Init(entry.Hero, entry.Chance, index == 1, index == 2));
        this.Say("summon_odds_info_" + index);
    }

    static int WhiteOrPurple => SummonOdds.WhiteOrPurpleOdds(TuningDB.Table);

    public static Dictionary<HeroDataRaw, double> GetSummonOdds(bool isScroll)
    {
        var heroes = HeroDB.GetAllHeroDataRaw();
        if (isScroll)
            return ByHero(SummonOdds.Scroll(heroes, TuningDB.Table));
        // Orbs call only those whom the player has chosen.
        return ByHero(
            SummonOdds.Orb([.. heroes.Where(static hero => UI_RecruitPopup_FactionWidget.IsFactionOn(hero._type))], TuningDB.Table)
        );
    }

    public static Dictionary<HeroDataRaw, double> GetPurpleShardOdds() =>
        ByHero(SummonOdds.PurpleShards(HeroDB.GetAllHeroDataRaw(), SummonOdds.PurpleShardEliteOdds(TuningDB.Table), WhiteOrPurple));

    public static Dictionary<HeroDataRaw, double> GetHeroCardOdds() =>
        ByHero(SummonOdds.HeroCard(HeroDB.GetAllHeroDataRaw(), WhiteOrPurple));

    static Dictionary<HeroDataRaw, double> ByHero(Dictionary<HeroName, double> odds) =>
        odds.ToDictionary(static entry => HeroDB.GetRawData(entry.Key)!, static entry => entry.Value);
}

/// <summary>A fighter with its chance.</summary>
public sealed class UI_OddsScreen_HeroWidget : Component
{
    internal HeroWidget heroWidget = null!;
    internal Label oddsLabel = null!,
        nameLabel = null!;

    public void Init(HeroDataRaw dataRaw, double odds, bool isOrb, bool isPurpleShard)
    {
        var hero = new HeroData(dataRaw._index, 1);
        if (isOrb)
            hero.Progress.RankIndex = SummonRules.OrbRank(hero.Progress.RankIndex);
        else if (isPurpleShard)
            hero.Progress.RankIndex = SummonRules.PurpleRank;
        heroWidget.SetupHeroWidget(hero, -1);
        nameLabel.Text = hero.DisplayName;
        oddsLabel.Text = (odds * 100).ToString("0.000", Core.Numerals) + "%";
        oddsLabel.Colour = Colour.Lerp(
            ColorList.GetFontColor(ColorList.GetHeroRankColorType((RankType)hero.Progress.RankIndex), 1),
            Colour.White,
            0.5f
        );
    }
}
