/*
 * Builds the window for login errors and stores its movable nodes in the component's fields. Awake
 * then hides it through the fader, and ShowMsg fills in the texts, resizes the sheet and switches
 * between the picture with its button and the padlock.
 */
namespace Game;

public sealed partial class LoginErrorHandler
{
    /// <summary>
    /// The sheet hangs from its top edge, so extra height grows downwards and the button has to
    /// follow. With a debug line ShowMsg gets 350 + 62 = 412 and puts the button at 96 - 412 =
    /// -316.
    /// </summary>
    const float Width = 640,
        Height = 350,
        HeightWithoutButton = 250,
        DebugLine = 62;

    [Layout("Scenes/LoginError")]
    static Node Build(LoginErrorHandler s)
    {
        s.title = Kit.Ribbon("panic", 440);
        return new(
            "login_error", // not a text
            s.fader = new Node(
                "message",
                Kit.Dim(0.5f),
                s.body = new Node(
                    "body",
                    s.vendor = Kit.Picture("Portraits", "vendor_settings_turtle").Pivoted(0.5f, 0).Fit(420, 330).At(0, -70),
                    s.warningIcon = Kit.Part("padlock_gold").Scaled(2.4f).At(0, 110),
                    s.sheet = Kit.Paper(Width, Height)
                        .Pivoted(0.5f, 1)
                        .Holding(
                            s.title.Node.Parent!.At(0, -8),
                            s.feebackLabel = Kit.Paragraph("", 540, 150, 28).At(0, -140),
                            s.debugLabel = Kit.Text("", Token.Caption, 540).Soft().At(0, -222),
                            s.clicker = Kit.Button("btn_reconnect", s.OnClickerClicked, Style.Primary, 300, Token.ButtonPrompt)
                                .Named("yes")
                                .At(0, -Height + 96)
                        )
                )
                {
                    Y = 60,
                }
            ).Add(new Widget { Size = ScreenX.Size })
        );
    }
}
