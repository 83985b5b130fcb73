using System.Collections;
using System.Numerics;
using Engine;
using Game;
using Game.Ascension;
using Game.LiveEvents;
using Game.Lobby;
using Game.Progression;
using Game.Stall;
using Game.Summon;

namespace Script;

/// <summary>
/// A player who knows nothing of the game but its badges: taps whatever has one, claims whatever can be claimed there, and goes back
/// when nothing is left. Then they look behind every open door, at every tab and every event. A badge that is still lit afterwards leads
/// nowhere.
/// </summary>
/// <param name="look">Runs at the first sight of each window, with its name.</param>
public sealed class BadgeHunt(Func<string, IEnumerator>? look = null)
{
    /// <summary>A way is tried so often, a claim key far more often: a list shows its next reward in the same row.</summary>
    const int Tries = 4,
        ClaimTries = 40,
        MostSteps = 900;

    static readonly string[] claimKeys = ["claim", "collect", "take", "free", "reveal", "skip", "ok", "accept"];
    readonly Dictionary<string, int> tapped = [];
    readonly HashSet<string> seen = [];
    readonly HashSet<LobbySpot> visited = [];
    readonly Dictionary<string, List<string>> leftLit = [];

    /// <summary>The red badges that were lit inside each window when it was left for the last time.</summary>
    public IEnumerable<string> LitInside => leftLit.Values.SelectMany(static paths => paths);

    /// <summary>What was tapped, in order.</summary>
    public List<string> Trail { get; } = [];

    /// <summary>The most windows that have opened by themselves in a row, with no step of the player's own between them.</summary>
    public List<string> LongestRow { get; private set; } = [];

    public IEnumerator Run()
    {
        List<Node> row = [];
        Node? last = null;
        HashSet<Node> known = [];
        for (var (steps, calm) = (0, 0); calm < 2; steps++)
        {
            if (steps > MostSteps)
                throw new InvalidOperationException(
                    $"the badges lead in a circle at {Screens.Top}: {string.Join(", ", Trail.TakeLast(12))}."
                );
            yield return Wait.RealSeconds(0.5f);
            var top = UI_XpLevelUpPopup.Instance?.Node ?? Screens.Top;
            if (UI_WelcomePopup.Instance is { } welcome)
            {
                top = welcome.Node;
                if (!known.Contains(top) && FXManager.Instance is { IsDelivering: true })
                    throw new InvalidOperationException("rewards fly across the welcome gift.");
            }
            else if (UI_UnlockPopup.IsOn && top?.Get<PopupHelper>() is not null && top == last)
                throw new InvalidOperationException($"the guide talks unseen behind {top.Name}.");
            if (top is not null && known.Add(top))
            {
                row.Add(top);
                if (row.Count > LongestRow.Count)
                    LongestRow = [.. row.Select(static window => window.Name)];
            }
            if (look is not null && top is not null && seen.Add(UI_UnlockPopup.IsOn ? $"talk {steps}" : ViewOf(top)))
            {
                yield return Wait.RealSeconds(top.Get<PopupHelper>() is null ? 1.5f : 0.4f);
                yield return look(top.Name);
            }
            calm = top is null && last is null ? calm + 1 : 0;
            last = top;
            if (top?.Get<UI_UnlockPopup>() is not null)
                yield return CampaignCommands.Listen("");
            else if (Widgets.TryFind("ring") is not null)
            {
                row.Clear();
                yield return CampaignCommands.Follow("");
            }
            else if (UI_RecruitPopup.IsSummoningNow)
            {
                row.Clear();
                yield return BasicCommands.Press("Escape");
            }
            else if (Widgets.TryFind("ceremony") is not null || top is null && StoreManager.IsAnyUnlocking)
            {
                calm = 0;
                yield return Press(default);
            }
            else if (Next(top) is { } key)
            {
                calm = 0;
                // Taking what a window has brought is no step of the player's own; the window that a tap opens was asked for.
                var isOwnStep = top is null || !key.Name.StartsWith("collect", StringComparison.Ordinal) && top.Get<Prompt>() is null;
                Trail.Add($"{top?.Name}/{key.Name}{PlaceOf(key)}");
                var before = PopupHelper.PopupNest!.Children.ToList();
                yield return Press(Aim.At(key));
                if (!isOwnStep)
                    continue;
                row.Clear();
                yield return Wait.RealSeconds(0.2f);
                if (PopupHelper.PopupNest.Children.Except(before).FirstOrDefault(CanBeAskedFor) is { } asked)
                    known.Add(asked);
            }
            else if (top is not null || !AndroidBackButton.IsAloneInLobby)
            {
                calm = 0;
                if (top is not null && !row.Contains(top))
                    row.Clear();
                if (top is not null)
                    leftLit[top.Name] =
                    [
                        .. Badges(top).Where(static badge => badge.Name != "badge_blue").Select(static badge => PathOf(badge.Node)),
                    ];
                yield return BasicCommands.Press("Escape");
            }
            else if (calm > 0 && LobbyDoor.All.OrderBy(static door => door.Spot).FirstOrDefault(IsNew) is { } door)
            {
                calm = 0;
                row.Clear();
                Trail.Add($"{door.Spot}");
                door.Enter();
                yield return Wait.RealSeconds(0.2f);
                known.UnionWith(PopupHelper.PopupNest!.Children.Where(CanBeAskedFor).Take(1));
            }
        }
    }

    bool IsNew(LobbyDoor door) =>
        door.Spot switch
        {
            LobbySpot.HardMode or LobbySpot.Mutagens => Statistics.Progress.HardMode.IsHardModeUnlocked && Inventory.HasGm,
            _ => !XpUnlocksManager.IsLocked(door.Lock),
        } && visited.Add(door.Spot);

    string ViewOf(Node window) =>
        $"{window.Name} {Trail.LastOrDefault(step => step.StartsWith($"{window.Name}/tab", StringComparison.Ordinal))}";

    static IEnumerable<Sprite> Badges(Node root) =>
        root.FindAll<Sprite>()
            .Where(static sprite => sprite.Name is "badge_red" or "badge_blue" or "notification_red" && IsSeen(sprite.Node));

    static bool CanBeAskedFor(Node window) => window.Get<PopupHelper>() is not null || window.Get<Prompt>() is not null;

    static IEnumerator Press(Vector2 place)
    {
        Pointer.Report(place, true);
        yield return null;
        Pointer.Report(place, false);
        yield return null;
    }

    /// <summary>A reward first, then a badge, then a page that was not seen yet.</summary>
    Node? Next(Node? top)
    {
        var root = top ?? UI_MainScreen.Instance!.Node;
        if (root.Get<Prompt>() is not null)
            return root.Find("no") is { ActiveInTree: true } && !UI_RecruitPopup_HeroCardRevealer.IsOn ? null : root.Find("yes");
        var claims = from button in root.FindAll<Button>() where IsClaim(button) select (button.Node, Most: ClaimTries);
        var badges = from sprite in Badges(root) select (Node: OwnerOf(sprite.Node), Most: top is null ? 3 * Tries : Tries);
        // The tavern's sets show their prize in place of a badge.
        if (UserData.Tavern.Waiting > 0)
            badges = badges.Concat(root.FindAll<Button>().Where(static set => set.Node.Name == "tv").Select(static set => (set.Node, 1)));
        var pages =
            from button in root.FindAll<Button>()
            where top is not null && (button.Node.Name == "tab" || button.Node.GetAbove<UI_EventsWidget>() is not null)
            orderby button.Node.Name == "tab"
            select (button.Node, Most: 1);
        foreach (
            var (key, most) in claims
                .Concat(badges)
                .OrderBy(one => one.Most == ClaimTries ? 0 : 1 + tapped.GetValueOrDefault(PathOf(one.Node)))
                .Concat(pages)
        )
        {
            var path = PathOf(key);
            if (!IsSeen(key) || tapped.GetValueOrDefault(path) >= most || !CanReach(key))
                continue;
            tapped[path] = tapped.GetValueOrDefault(path) + 1;
            return key;
        }
        return null;
    }

    /// <summary>The button that a badge is part of, or else the nearest one beside it.</summary>
    static Node OwnerOf(Node badge) =>
        (
            badge.GetAbove<Button>()
            ?? badge.Parent!.FindAll<Button>().MinBy(button => Vector2.Distance(button.Node.StagePosition, badge.StagePosition))
        )?.Node
        ?? badge.Parent!;

    static bool IsClaim(Button button) =>
        button is not ButtonHelper { Style: Style.Disabled }
        && (
            claimKeys.Contains(button.Node.Name.Split(' ')[0])
            || button.Node.Name is "promote all" or "open" or "open crate" or "summon"
            || button.Node.Name == "card" && UI_RecruitPopup_HeroCardRevealer.IsOn
            || button.Node.Name == "confirm" && Screens.Find<UI_AscendPopup>() is not null
            || button is ButtonHelper { Text.Text: "Free" or "Claim" }
            || button is ButtonHelper { Price.Text: "Free" }
        );

    static bool IsSeen(Node node) => node.ActiveInTree && node.Find<Widget>() is { EffectiveAlpha: > 0 };

    static bool CanReach(Node key)
    {
        try
        {
            Aim.At(key);
            return true;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }

    static string PathOf(Node node) =>
        node.Parent is { } parent && parent != PopupHelper.PopupNest ? $"{PathOf(parent)}/{node.Name}{PlaceOf(node)}" : node.Name;

    static int PlaceOf(Node node) => node.Parent!.Children.TakeWhile(other => other != node).Count(other => other.Name == node.Name);
}
