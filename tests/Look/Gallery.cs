/*
 * Lays out the style kit's parts on one screen, so that a change to the kit can be judged by eye.
 * Build returns a single tree whose parts are placed by hand from the middle of the screen, from
 * the title row at the top down to the pills at the bottom. Noted and Priced wrap the two buttons
 * that need a further call before they are placed.
 */
using Engine;
using Game;

namespace Look;

/// <summary>Every part of the style kit in every state.</summary>
sealed class Gallery : Component
{
    [Layout("Gallery")]
    static Node Build(Gallery gallery)
    {
        // Widths of 228 at steps of 244 leave gaps of 16. The buttons get null for an action, as
        // they are here only to be seen.
        var faces = new Node(
            "buttons",
            Kit.Button("Primary", null, Style.Primary, 228).At(-244, 500),
            Kit.Button("Secondary", null, Style.Secondary, 228).At(0, 500),
            Kit.Button("Danger", null, Style.Danger, 228).At(244, 500)
        );
        // The background comes first so that the rest lies over it. Ribbon and Tag hand back
        // something inside their plate, which is why the parent is moved: moving the node itself
        // would shift it off the plate. The bars include a nearly empty one on purpose: 0.02 of
        // 150 is a filling 3 wide in a bar 14 high, where rounded ends are hardest to draw.
        return new Node(
            "gallery",
            Kit.Plate("white", 750, 1462).Tinted(Colour.Hex(0x2A1858)),
            Kit.BackKey().At(-327, 605),
            Kit.Ribbon("Style kit", 380).Node.Parent!.At(0, 610),
            Noted(Kit.Key("plus", null)).At(327, 605),
            faces,
            Kit.Button("Disabled", null, Style.Disabled, 228, 104).At(-244, 390),
            Priced(Kit.PricedButton("Priced", null, width: 228)).At(0, 390),
            Kit.Button("Prompt", null, Style.Leaf, 228, 104).At(244, 390),
            Kit.Bar(330, Style.Amber, 0.7f, text: "140/200").At(-180, 290),
            Kit.Bar(330, Style.Leaf, 0.45f, text: "45%").At(180, 290),
            Kit.Bar(150, Style.Blue, 0.5f, 20).At(-270, 245),
            Kit.Bar(150, Style.Vermilion, 0.02f, 14).At(-90, 245),
            Kit.Tag("Level 24").Node.Parent!.At(90, 245),
            Kit.Badge("12").At(200, 245),
            Kit.Badge("23", "teal").At(260, 245),
            Kit.Cells(
                    6,
                    96,
                    96,
                    16,
                    Kit.Reward(),
                    Kit.Reward("fine"),
                    Kit.Reward("rare"),
                    Kit.Reward("epic"),
                    Kit.Reward("legend"),
                    Kit.Slot(96, 96, true)
                )
                .At(0, 170),
            Kit.Window(
                    "Window",
                    640,
                    420,
                    Kit.Row(
                            560,
                            96,
                            Kit.Icon(Kit.Atlas, "nav_battle_icon", 60).At(-228, 2),
                            Kit.Heading("Win 3 battles").Left().At(-180, 16),
                            Kit.Text("2 of 3 done", 20).Soft().Left().At(-180, -18),
                            Kit.Button("Go", null, Style.Secondary, 140, 72).At(190, 2)
                        )
                        .At(0, 80),
                    Kit.Row(
                            560,
                            96,
                            Kit.Icon(Kit.Atlas, "tray_tavern", 60).At(-228, 2),
                            Kit.Heading("Visit the tavern").Left().At(-180, 16),
                            Kit.Text("Done", 20).Soft().Left().At(-180, -18),
                            Kit.Button("Collect", null, Style.Primary, 140, 72).At(190, 2)
                        )
                        .At(0, -28),
                    Kit.Switch(true, _ => { }).At(-200, -130),
                    Kit.Switch(false, _ => { }).At(-80, -130),
                    Kit.Field("Your name", 260).At(130, -130)
                )
                .At(0, -150),
            Kit.Loud("936", 56).Golden().At(-250, -430),
            Kit.Loud("Title", Token.Title).At(-80, -430),
            Kit.Loud("Heading").At(60, -430),
            Kit.Text("Body text on dark", 24).Light().At(240, -430),
            Kit.Pill(Kit.Atlas, "star", 190, () => { }).At(-200, -520),
            Kit.Pill(Kit.Atlas, "lantern", 160).At(40, -520)
        );
    }

    /// <summary>
    /// Adds the note and returns the same key, so that it can stand inside the expression above,
    /// where a separate statement cannot.
    /// </summary>
    static ButtonHelper Noted(ButtonHelper key)
    {
        key.Note("3");
        return key;
    }

    /// <summary>
    /// Does the same for a price, which is set by picture and text after the button is made.
    /// </summary>
    static ButtonHelper Priced(ButtonHelper button)
    {
        button.Cost(Kit.Atlas, "star", "300");
        return button;
    }
}
