using Game.LiveEvents;
using Game.Progression;
using static Rules.BountyRules;

namespace Game.Quests;

/// <summary>The sheriff's board: goals for the campaign, the account level and summoning, and a grand prize for each page.</summary>
public sealed class UI_BountiesPopup : PopupHelper
{
    static readonly Theme Look = new("BATTLE_CAMPAIGN_D3", 0xE0702C)
    {
        Keeper = "vendor_dog",
        Pattern = "stars",
        Air = Air.Embers,
    };

    static readonly (string Text, string Icon)[] missions =
    [
        ("quest_consume_summon", "quest_icon_UseSummon"),
        ("bounties_consume_orbs", "quest_icon_UseOrbs"),
        ("quest_casino_rolls", "quest_icon_UseClawMachine"),
        ("bounties_level_up_fighter", "quest_icon_LevelUpHero"),
    ];

    UI_TabHelper tabs = null!;
    GrandPrize finalPrize = null!;
    Listing<TaskRow>[] lists = [];
    Pager pager = null!;

    BountyPage MyStatus => Pages[tabs.IndexSelected];

    [Screen(ScreenState.Bounties)]
    static void Launch(object? pass) => Screens.Open<UI_BountiesPopup>();

    [Layout("Popups/BountiesPopup")]
    static Node Build(UI_BountiesPopup s)
    {
        s.lists = [.. Pages.Select(static _ => Kit.ListOf(Kit.TaskRow()))];
        return Kit.TaskScreen(
            s,
            new Page(Look, "bounties_title")
            {
                Says = "bounties_hello",
                Help = static () => Screens.Open<UI_InfoScreen>(),
                Tabs = s.tabs = Kit.Tabs(s.OnTab, "menu_fight_campaign", "btn_levelup", "missions"),
            },
            s.finalPrize = GrandPrize.Build(),
            s.pager = Kit.Pages([.. s.lists.Select(static list => list.Node)])
        );
    }

    /// <summary>Opens on the first page that has something to claim, else on the first that is not finished.</summary>
    protected override void Setup()
    {
        UI_HolidayGift.HideIn(this, GiftPlaces.MissionsOrBounties);
        UI_HolidayGift.HideIn(this, GiftPlaces.MissionsMilestonesOrBounties);
        var first = (int)
            Pages
                .OrderBy(static page => UserData.Bounties.CountReady(page) == 0)
                .ThenBy(UserData.Bounties.Record.IsFinalPrizeClaimed)
                .First();
        tabs.Show(first);
        pager.Centre(first, atOnce: true);
        pager.Centred = page => tabs.Select(page.Index);
        Refresh();
    }

    void OnTab(int tab)
    {
        pager.Centre(tab);
        lists[tab].Rewind();
        this.Say(UserData.Bounties.Record.IsFinalPrizeClaimed(MyStatus) ? "bounties_page_done" : "bounties_hello");
        Refresh();
    }

    void Refresh()
    {
        var (page, record) = (MyStatus, UserData.Bounties.Record);
        foreach (var each in Pages)
        {
            tabs.Note((int)each, UserData.Bounties.CountReady(each));
            ShowTasks(each, record);
        }
        var (claims, count) = (record.ClaimsOf(page), GetCount(TuningDB.Table, page));
        finalPrize.Show(
            new("bounties_claim_page", Math.Min(claims.Count, count), count, GetFinalPrize(TuningDB.Table, page))
            {
                Claimed = record.IsFinalPrizeClaimed(page),
                Claim = () => ClaimFinalPrize(page),
            }
        );
    }

    void ShowTasks(BountyPage page, BountiesRecord record)
    {
        var claims = record.ClaimsOf(page);
        lists[(int)page]
            .Show([
                .. from node in Enumerable.Range(0, GetCount(TuningDB.Table, page))
                let task = Bounty(page, node) with
                {
                    Claimed = claims.Contains(node),
                }
                orderby task.Order, Math.Min(1, task.Have / (float)task.Need) descending
                select task,
            ]);
    }

    TaskInfo Bounty(BountyPage page, int node)
    {
        var goal = GetGoal(TuningDB.Table, page, node);
        var (text, icon) = page switch
        {
            BountyPage.Campaign => ("bounties_beat_level", "quest_icon_CampaignLevel"),
            BountyPage.XPLevel => ("bounties_reach_xp", "quest_icon_XpLevel10"),
            _ => missions[node / QUESTS_PER_MISSION],
        };
        if (goal == 1 && text == "bounties_consume_orbs")
            text = "quest_consume_orb";
        var description = LanguageManager.Get(text, page == BountyPage.Campaign ? LevelManager.StageNumber(goal) : goal.ToString());
        return new(description, Math.Min(UserData.QuestProgress.CountOf(page, node), goal), goal, GetPrize(TuningDB.Table, page, node))
        {
            Icon = icon,
            Claim = () =>
            {
                var isClaimed = UserData.Bounties.CollectLocally(page, node);
                Refresh();
                return isClaimed;
            },
        };
    }

    bool ClaimFinalPrize(BountyPage page)
    {
        if (!UserData.Bounties.ClaimFinalPrize(page))
            return false;
        SoundManager.CollectSuper(false);
        this.Say(UserData.Bounties.IsAvailable ? "bounties_page_done" : "bounties_all_done");
        Refresh();
        return true;
    }

    public override void BackClicked() => LeaveTo(ScreenState.MainLobby);
}
