using Game.Heroes;
using Game.Store;

namespace Game.Ascension;

public sealed partial class UI_AscendPopup
{
    Showcase showcase = null!;
    LargeFighter fighter = null!;
    Listing<HeroWidget> grid = null!;
    FactionFilter filter = null!;
    Pill candles = null!;

    /// <summary>The fighter itself, then up to three slots for fodder.</summary>
    HeroWidget[] recipeWidgets = [];
    Node recipeRow = null!,
        filterRow = null!,
        fodderTitle = null!,
        normalRow = null!,
        confirmRow = null!;
    ButtonHelper easyButton = null!,
        templeButton = null!,
        perkLock = null!,
        confirmButton = null!;

    [Layout("Popups/AscendPopup")]
    static Node Build(UI_AscendPopup s)
    {
        s.recipeWidgets = [.. Enumerable.Range(0, 4).Select(static _ => AscensionKit.Card(0.64f).Named("slot"))];
        s.recipeRow = Kit.Across(Token.S4, [.. s.recipeWidgets.Select(static card => card.Node)]).Named("recipe");
        s.showcase = Kit.Showcase(s.recipeRow);
        s.showcase.Thing.Add(s.fighter = Kit.LargeFighter(0.56f));
        s.showcase.Node.Holding(s.perkLock = Kit.Key("padlock_gold", s.OnPerkLockClicked).Named("perk lock").At(-312, 64));
        s.candles = Kit.Balance(Currency.Candles, () => Shops.Open(Currency.Candles));
        s.filter = Kit.FactionFilter(s.FilterClicked, 96);
        s.templeButton = Kit.Button("temple_title", s.OnTempleClicked, Style.Vermilion).Named("temple");
        s.easyButton = Kit.Button("promote_all", s.LaunchEasyConfirmation).Named("promote all");
        s.confirmButton = Kit.Button("btn_promote", s.OnConfirmClicked).Named("promote");
        return Kit.CollectionScreen(
            s,
            new Page(AscensionKit.Hall, "promote_title") { Help = OnHelp, Balances = [s.candles] },
            s.showcase,
            s.filterRow = s.filter.Node,
            s.fodderTitle = Kit.Section("promote_pick_fodder"),
            s.grid = Kit.ListOf(AscensionKit.Card(0.98f)).WithSlots().Named("bag"),
            s.normalRow = Kit.Footer(Kit.PageWidth, s.templeButton, s.easyButton),
            s.confirmRow = Kit.Footer(
                Kit.PageWidth,
                Kit.Button("btn_cancel", s.OnCancelClicked, Style.Secondary).Named("cancel"),
                s.confirmButton
            )
        );
    }
}
