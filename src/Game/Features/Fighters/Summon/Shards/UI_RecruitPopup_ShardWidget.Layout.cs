/*
 * Builds one tile of the shards page: an item above a progress bar, inside a button that calls
 * OnBgClicked. The item's own label is detached because the bar's text gives the amount.
 */
namespace Game.Summon;

public sealed partial class UI_RecruitPopup_ShardWidget
{
    UI_RecruitPopup_Navi _navi = null!;
    ItemDrop itemDrop = null!;
    Sprite bg = null!;
    Bar bar = null!;

    internal static UI_RecruitPopup_ShardWidget Build(UI_RecruitPopup_Navi navi, string name)
    {
        var s = new UI_RecruitPopup_ShardWidget { _navi = navi };
        s.bg = Kit.Plate("card_night", 224, 176);
        s.itemDrop = Kit.Item(104).At(0, 20);
        s.itemDrop.AmountLabel!.Node.Active = false;
        s.itemDrop.AmountLabel = null;
        s.bar = Kit.Bar(190, height: 34).At(0, -60);
        return Kit.Bare(s.bg.Holding(s.itemDrop, s.bar), 224, 176, s.OnBgClicked).Named(name).Explains(s.itemDrop).Node.Add(s);
    }
}
