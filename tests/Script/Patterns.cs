/*
 * Builds sample screens from the kit, filled with made-up offers, tasks and ranks, so that their
 * looks can be judged without real data. Show makes a new Patterns for each command, lets one
 * builder method put the page together and hangs it into the popup nest. A builder creates its
 * controls once and leaves a closure in fill that puts the data into them; Setup runs it the first
 * time. Claims on the event and task pages change variables that the closure has captured, then
 * run it again through Refreshed.
 */
using Engine;
using Game;
using Rules;
using static Rules.Enums;

namespace Script;

/// <summary>The kit's screen patterns and their parts, in each of a few themes. They need a running game: "new; pattern shop 1".</summary>
sealed class Patterns : PopupHelper
{
    /// <summary>
    /// The THEME of the command is an index into this array, 0 to 3. Collection uses the same index
    /// for goods, so there must not be more places than goods.
    /// </summary>
    static readonly (string Title, Theme Theme)[] places =
    [
        (
            "Casino",
            new("MENU_CASINO", 0xD8348C)
            {
                Keeper = "vendor_zebra",
                Ribbon = Style.Purple,
                Pattern = "dice",
                Air = Air.Confetti,
            }
        ),
        (
            "Arena",
            new("BATTLE_ARENA", 0xE8562E)
            {
                Keeper = "guild_vendor_2",
                Pattern = "swords",
                Air = Air.Embers,
            }
        ),
        (
            "Harbour",
            new("BATTLE_SEWER_BLUE", 0x2A9AE0)
            {
                Keeper = "rabbit_vendor_captain",
                Ribbon = Style.Teal,
                Pattern = "waves",
                Air = Air.Bubbles,
            }
        ),
        (
            "Spring Fair",
            new("BATTLE_CAMPAIGN_B1", 0x34B068)
            {
                Keeper = "vendor_panda",
                Ribbon = Style.Pink,
                Pattern = "leaves",
                Air = Air.Petals,
            }
        ),
    ];

    /// <summary>
    /// The samples pick from these by position: goods[6] is the fighter, and Prizes counts round
    /// with i % 7. Keep seven entries, or change those places too.
    /// </summary>
    static readonly Reward[] goods =
    [
        new(Currency.Gems, 300),
        new(Currency.SummonScrolls, 10),
        new(Currency.Gold, 250_000),
        new(Currency.Ooze, 5000),
        new(Currency.Orbs, 3),
        new(Currency.PokerChips, 8),
        new(HeroName.Joe, 1),
    ];

    /// <summary>
    /// Static, because each command makes a new Patterns and still has to find the page that the
    /// one before put up.
    /// </summary>
    static Ref<Node> shown;
    /// <summary>
    /// Set by the builder before the page is shown. It stays null for the dialog, whose content is
    /// fixed, so Setup has to allow for that.
    /// </summary>
    Action? fill;

    protected override void Setup() => fill?.Invoke();

    [Command("pattern shop|event|tasks|collection|ranking|prizes|empty|dialog|purchase THEME")]
    static void Show(string arguments)
    {
        // "shop 1" gives the kind "shop" and the theme 1, Arena. A missing number throws here,
        // while the old page still stands; one beyond the last place throws only after that page
        // is gone.
        var (kind, theme) = (arguments.Split()[0], int.Parse(arguments.Split()[1]));
        shown.Value?.Destroy();
        var s = new Patterns();
        var page = new Page(places[theme].Theme, places[theme].Title) { Help = () => s.Say("Ask me anything. Except about the prices.") };
        // "purchase" needs the shop as its background, and "empty" is the prizes page without
        // rows. "dialog" has no case of its own: it lands in the last one, as does any unknown
        // word.
        var screen = kind switch
        {
            "shop" or "purchase" => s.Shop(page),
            "event" => s.Event(page),
            "tasks" => s.Tasks(page),
            "collection" => s.Collection(page),
            "ranking" => s.Ranking(page),
            "prizes" or "empty" => s.Prizes(page, kind == "empty"),
            _ => s.Rules(page),
        };
        PopupNest!.Add(screen.With(s, new Panel { Layer = Layers.Screens }));
        shown = screen;
        // Asked only after the shop has been added to the nest. The callback just answers yes and
        // charges nothing itself.
        if (kind == "purchase")
            PurchaseDialog.Ask(new(new(Currency.Gems, 120), goods[1]) { Limit = 5 }, _ => true, most: 10);
    }

    static Countdown Timer(double hours)
    {
        // The end is worked out once and captured. Inside the lambda it would move along with the
        // clock, and the time left would never shrink.
        var end = CloudStats.MivvoNow.AddHours(hours);
        return Kit.Countdown(() => end);
    }

    Node Shop(Page page)
    {
        var list = Kit.ListOf(Kit.OfferCard());
        var tabs = Kit.Tabs(_ => { }, "Daily", "Weekly", "Bundles");
        // The cards differ on purpose: free, partly bought (2 of 5), for money, bought up (1 of
        // 1), very dear, locked, and plain for gold. The tags are mere text; no price is
        // calculated from them.
        OfferInfo[] offers =
        [
            new(PriceTag.Free, goods[0]) { Limit = 1 },
            new(new(Currency.Gems, 1200), goods[1])
            {
                Tag = "-30%",
                Limit = 5,
                Bought = 2,
            },
            new(PriceTag.Money("$4.99"), goods[2]) { Tag = "x5" },
            new(new(Currency.Gems, 80), goods[3]) { Limit = 1, Bought = 1 },
            new(new(Currency.Gems, 90_000), goods[6]),
            new(new(Currency.Gems, 450), goods[4]) { Locked = "Level 30" },
            new(new(Currency.Gold, 20_000), goods[5]),
        ];
        fill = () =>
        {
            // Each offer is copied with a Buy that asks about that same offer. Nothing raises
            // Bought afterwards, so a purchase leaves the card as it was.
            list.Show([.. offers.Select(offer => offer with { Buy = () => PurchaseDialog.Ask(offer, _ => true, most: 10) })]);
            tabs.Note(1, 2);
        };
        Pill[] balances = [Kit.Balance(Currency.Gold), Kit.Balance(Currency.Gems, () => { })];
        return Kit.ShopScreen(
            this,
            page with
            {
                Says = "Fresh stock every day. Don't ask where it's from.",
                Timer = Timer(5),
                Balances = balances,
                Tabs = tabs,
            },
            list
        );
    }

    Node Event(Page page)
    {
        var (bundle, days) = (Kit.BundleCard(), Kit.DayTrack());
        var claimed = 2;
        fill = () =>
        {
            bundle.Show(
                new(PriceTag.Money("$9.99"), goods[..4])
                {
                    Title = "Festival Bundle",
                    Picture = "portrait_full_Joe",
                    Tag = "x8",
                    Limit = 2,
                }
            );
            // Only the count 2 is ready. A claim raises claimed to 3 before fill runs again, so
            // the track is then shown with 3 and not ready, and one gift can be claimed per page.
            days.Show(goods, claimed, claimed == 2, () => Refreshed(claimed++));
        };
        return Kit.ShopScreen(
            this,
            page with
            {
                Says = "Come by 7 days in a row and I'll make it worth your while.",
                Timer = Timer(52),
            },
            Kit.Scroll(bundle, Kit.Section("Daily Gifts"), days)
        );
    }

    /// <summary>
    /// The argument is there for its side effect: C# evaluates it before the call, so claimed++ or
    /// the changed task is already in place when fill redraws. The value itself is ignored. The
    /// callers are callbacks made inside fill, so fill is not null here.
    /// </summary>
    bool Refreshed(object _)
    {
        fill!();
        return true;
    }

    Node Tasks(Page page)
    {
        var (track, list) = (Kit.PrizeTrack("star"), Kit.ListOf(Kit.TaskRow()));
        // One task is finished but unclaimed, two are under way, with and without Go, one is
        // locked and two are claimed.
        List<TaskInfo> tasks =
        [
            new("Win 3 Arena battles", 3, 3, goods[0]),
            new("Collect from your stalls 20 times", 12, 20, goods[2], goods[3]) { Go = () => { } },
            new("Summon 10 fighters", 1, 10, goods[1]),
            new("Beat the guild boss", 0, 1, goods[4]) { Locked = "Unlocks at level 20", Go = () => { } },
            new("Log in", 1, 1, goods[5]) { Claimed = true },
            new("Upgrade a fighter", 1, 1, goods[3]) { Claimed = true },
        ];
        var taken = 1;
        fill = () =>
        {
            // The milestones lie at 20, 40, 60, 80 and 100, so 50 falls between the second and the
            // third. Each claim raises taken by one and redraws.
            track.ShowLooping(
                50,
                [.. goods[..5].Select((reward, i) => new Milestone(20 * (i + 1), reward))],
                taken,
                () => Refreshed(taken++)
            );
            // The index i is taken before the sorting, so a claim replaces the right entry of
            // tasks wherever its row is displayed. The redraw then sorts anew; tasks of equal
            // Order keep their sequence from the list.
            list.Show([
                .. tasks
                    .Select((task, i) => task with { Claim = () => Refreshed(tasks[i] = task with { Claimed = true }) })
                    .OrderBy(task => task.Order),
            ]);
        };
        var tabs = Kit.Tabs(_ => { }, "Daily", "Weekly");
        return Kit.TaskScreen(
            this,
            page with
            {
                Says = "Five little jobs. You'll be done before the tea's cold.",
                Timer = Timer(0.5),
                Tabs = tabs,
            },
            track,
            list
        );
    }

    Node Collection(Page page)
    {
        var (showcase, list) = (Kit.Showcase(), Kit.ListOf(Kit.Item(132)).WithSlots());
        fill = () =>
        {
            list.Show(goods, (item, reward) => item.UpdateMyVisuals(reward));
            // The theme's place in the array chooses the piece on show: Harbour is number 2, so it
            // shows goods[2], the gold.
            showcase.Show(goods[Array.FindIndex(places, place => place.Theme == page.Theme)]);
        };
        return Kit.CollectionScreen(
            this,
            page with
            {
                Actions = [Kit.Button("Sell", null, Style.Secondary), Kit.Button("Use", null)],
            },
            showcase,
            list
        );
    }

    Node Ranking(Page page)
    {
        var (podium, list, mine) = (Kit.Podium(), Kit.ListOf(Kit.RankRow()), Kit.RankRow());
        string[] names = ["Moonpetal", "xXDumplingXx", "Old Tom", "Kiki", "NoodleKnight", "Bao", "Wren", "Lucky Nine"];
        // Rank, points and level all come from the position, so the array is already in order: the
        // first has 9800 points at level 88, the eighth 4683 at level 67.
        Standing[] all =
        [
            .. names.Select(
                (name, i) =>
                    new Standing(i + 1, name, 9800 - 731 * i)
                    {
                        Avatar = i,
                        Level = 88 - 3 * i,
                        Detail = "Night Owls",
                    }
            ),
        ];
        fill = () =>
        {
            // The podium gets the whole array, while the list starts with the fourth, so the first
            // three are not repeated there. The player's rank, 1204, is far outside these eight
            // and has a row of its own.
            podium.Show(all);
            list.Show(all[3..]);
            mine.Show(new(1204, "You", 1250) { IsMine = true, Level = 12 });
        };
        return Kit.StageScreen(
            this,
            page with
            {
                Timer = Timer(80),
                Tabs = Kit.Tabs(_ => { }, "Ranking", "Rewards"),
            },
            podium,
            550,
            list,
            mine
        );
    }

    Node Prizes(Page page, bool isEmpty)
    {
        var list = Kit.ListOf(Kit.RankPrizeRow()).WhenEmpty("No battles yet. Go and start one!", Kit.Button("Battle", null));
        var (track, days) = (Kit.PrizeTrack("crown"), Kit.DayTrack(7));
        // The better the rank, the more goods: five, four, three, two, one. The player's own row
        // is the one from 4 to 10.
        RankPrize[] prizes =
        [
            new(1, 1, goods[..5]),
            new(2, 2, goods[..4]),
            new(3, 3, goods[..3]),
            new(4, 10, goods[..2]) { IsMine = true },
            new(11, 0, goods[0]),
        ];
        fill = () =>
        {
            list.Show(isEmpty ? [] : prizes);
            // Twelve milestones from 800 to 9600. The flag is set on the first four, up to 3200;
            // the fifth, at 4000, also lies below 4200 but goes without it. The goods start at
            // goods[1] and come round to goods[0] at the seventh.
            track.Show(4200, [.. Enumerable.Range(1, 12).Select(i => new Milestone(800 * i, goods[i % 7], i < 5))], _ => true);
            // Track and days are both filled, though the page takes only one of them, so fill need
            // not ask which.
            days.Show(goods, 3, isReady: true, () => true);
        };
        return Kit.TaskScreen(
            this,
            page with
            {
                Says = "The higher you climb, the more I pay.",
                Balances = [Kit.Balance(Currency.Gems)],
            },
            isEmpty ? days : track,
            list
        );
    }

    /// <summary>
    /// Leaves fill unset, as nothing here changes. Both buttons do the same: they call BackClicked.
    /// </summary>
    Node Rules(Page page) =>
        Kit.Dialog(
            this,
            page.Theme,
            page.Title,
            Kit.Prose("Win 3 battles in a row for a +25% bonus. A season lasts 14 days, and the top 100 get 1,500 gems."),
            Kit.Down(Token.S8, Kit.Heading("Good to know"), Kit.Prose($"A defeat {"never".In(Token.NumberOnPaper)} costs a ticket.", 520))
                .On("well_paper", Kit.DialogWidth),
            Kit.Footer(Kit.Button("Later", BackClicked, Style.Secondary), Kit.Button("Battle", BackClicked))
        );
}
