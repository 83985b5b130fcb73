using static Rules.BattleshipRules;

namespace Game.Battleship;

public sealed partial class UI_EventsPopup_Battleship
{
    const float Side = GRID_SIZE * UI_EventsPopup_Battleship_Tile.Size;

    static Vector2 PlaceOf(int tile) =>
        new Vector2(tile % GRID_SIZE - (GRID_SIZE - 1) / 2f, (GRID_SIZE - 1) / 2f - tile / GRID_SIZE) * UI_EventsPopup_Battleship_Tile.Size;

    [Layout("UI/EventsPopup_Battleship")]
    static Node Build(UI_EventsPopup_Battleship s)
    {
        var lengths = Enumerable.Range(0, Ships).Select(static ship => Length(TuningDB.Table, ship)).ToArray();
        s.tiles =
        [
            .. Enumerable
                .Range(0, Tiles)
                .Select(i => UI_EventsPopup_Battleship_Tile.Build(i, s.OnTileClicked).At(PlaceOf(i).X, PlaceOf(i).Y)),
        ];
        s.boats = [.. lengths.Select(ShipView.Build)];
        s.fleet = [.. lengths.Select(static length => Kit.Part(ShipView.PictureOf(length)).Sized(length * 26, 26))];

        var water = Kit.Part("white").Sized(Side + 8, Side + 8);
        water.Gradient = (Colour.Hex(0x14589C), Colour.Hex(0x0C2C66));
        s.sea = new Node("sea", Kit.Night(Side + 48, Side + 48), water);
        s.sea.Add([.. s.tiles.Select(static tile => tile.Node)]);
        s.sea.Add([.. s.boats.Select(static boat => boat.Node)]);

        var header = Kit.ThemeCard(Kit.PageWidth, 56)
            .Holding(
                (s.progressLabel = Kit.Loud("", Token.Body, 210)).Left().Named("sunk").At(-340, 2),
                Kit.Across(Token.S4, [.. s.fleet.Select(static ship => ship.Node)]).Right().At(344, 0)
            );
        var stage = Kit.Group(header.At(0, StageHeight / 2 - 16), Kit.Group(s.sea).At(0, -34));
        s.rocket = UI_EventsPopup_Battleship_Rocket.Build();
        return s.Frame("event_ship_breaker", "battleship_points", Kit.Scenery("BATTLE_CAMPAIGN_A2"), stage, s.rocket);
    }
}
