/*
 * Lays out the crate dialog: the crate in a spotlight, a row of possible rewards, the upgrade
 * progress and the two buttons. There is one slot for each crate level, and items and locks run in
 * parallel, so one index serves both. The rays, the light and the claim button start hidden; the
 * opening sequence reveals them.
 */
namespace Game.Friends;

public sealed partial class UI_FriendsCrateResult
{
    const float CrateSize = 240,
        SlotSize = 104;

    ItemDrop[] items = [];
    Padlock[] locks = [];
    Stack upgradeNode = null!;
    Label upgradeLabel = null!;
    Bar upgradeBar = null!;
    Sprite crate = null!,
        rays = null!,
        light = null!;
    ButtonHelper openButton = null!,
        claimButton = null!;

    [Layout("UI/FriendsCrateResult")]
    static Node Build(UI_FriendsCrateResult s)
    {
        // Levels count from zero, so TopCrateLevel + 1 slots are needed. The padlocks are made
        // first because each item takes its own as a child.
        s.locks = [.. Enumerable.Range(0, FriendRules.TopCrateLevel + 1).Select(static _ => Kit.Padlock(SlotSize, SlotSize + 44))];
        s.items = [.. s.locks.Select(static padlock => Kit.Item(SlotSize).Explained().Holding(padlock.At(0, -20)))];
        foreach (var item in s.items)
            item.isDisplayOnly = true;
        // The frame is 36 larger than a slot, which leaves 18 on each side. It is held by the same
        // node as the cells, so Roll can place it by copying an item's X.
        s.light = Kit.Plate("glow_frame", SlotSize + 36, SlotSize + 36).Tinted(Token.Gold).Off();
        return Kit.ClothDialog(
            s,
            UI_FriendsPopup.Look,
            "friends_rewards_title",
            Kit.Spotlight(
                CrateSize + Token.S16,
                (s.rays = Kit.Part("rays_gold")).Sized(440, 440).Spinning(20).Off(),
                s.crate = Kit.Icon(Kit.Atlas, "friend_crate_0", CrateSize)
            ),
            Kit.Prose("friends_crate_holds"),
            Kit.Cells(s.items.Length, SlotSize, SlotSize, Token.S12, [.. s.items.Select(static item => item.Node)])
                .Holding(s.light)
                .With(new Widget { Size = new(Kit.DialogWidth, SlotSize + 16) }),
            Kit.Space(Token.S32 + Token.S8),
            s.upgradeNode = Kit.Down(Token.S8, s.upgradeLabel = Kit.Prose("", 520), s.upgradeBar = Kit.Bar(480, Style.Teal))
                .On("well", Kit.DialogWidth),
            (s.openButton = Kit.PricedButton("friends_open", s.CollectClicked)).Named("open crate"),
            (s.claimButton = Kit.Button("kit_claim", s.OnClaimClicked, width: 300, height: Token.ButtonBig)).Named("claim").Off()
        );
    }
}
