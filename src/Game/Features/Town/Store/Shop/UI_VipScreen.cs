namespace Game.Store;

/// <summary>Pages through the VIP levels, and spins for the day's gift.</summary>
public sealed class UI_VipScreen : PopupHelper
{
    const float PerkIcon = 38;

    static readonly Theme Look = new("MENU_CASINO", 0xC2307A)
    {
        Ribbon = Style.Purple,
        Pattern = "stars",
        Air = Air.Confetti,
    };

    Sprite badge = null!;
    Label title = null!,
        legend = null!,
        levelHeading = null!,
        dailyHeading = null!;
    Bar bar = null!;
    readonly List<(Node Row, Sprite Icon, Label Text)> perks = [];
    RewardRow once = null!,
        daily = null!;
    ButtonHelper left = null!,
        right = null!,
        claim = null!,
        toShop = null!;
    Countdown next = null!;
    int selected;
    bool isRolling;

    public override bool IsBusy => isRolling;

    static int MaxLevel => VipRules.MaxLevel(TuningDB.Table);

    [Layout("UI/VipScreen")]
    static Node Build(UI_VipScreen s) =>
        Kit.StageScreen(
            s,
            new Page(Look, "vip")
            {
                Actions =
                [
                    s.claim = Kit.Button("store_vip_spin", s.OnDailiesClicked, height: Token.ButtonPrompt).Named("claim"),
                    s.toShop = Kit.Button("menu_hub_gemshop", s.BackClicked, Style.Secondary, height: Token.ButtonPrompt).Named("shop"),
                ],
            },
            new Node(
                "stage",
                Kit.Part("rays_gold").Sized(520, 520).Faded(0.7f).Spinning(10).At(0, 240),
                (s.badge = Kit.Part("white")).At(0, 250),
                (s.title = Kit.Loud("", Token.Show, 300)).Golden().At(0, 150),
                (s.left = Kit.Key("arrow_left", s.OnLeftClicked, size: 88)).Named("previous").At(-230, 230),
                (s.right = Kit.Key("arrow_right", s.OnRightClicked, size: 88)).Named("next").At(230, 230),
                (s.bar = Kit.Bar(520, Style.Pink, text: " ")).At(0, 88),
                (s.legend = Kit.Loud("", Token.Body, 680)).At(0, 46)
            ),
            480,
            Kit.Scroll(
                Kit.Down(
                        Token.S8,
                        s.dailyHeading = Kit.Heading(""),
                        s.daily = Kit.Rewards(104, 680),
                        s.next = Kit.Countdown(RefreshTimer.TimerType.Daily, "kit_resets_in")
                    )
                    .On("card", Kit.PageWidth),
                Kit.Card(Kit.PageWidth, 124).WithRewards(s.levelHeading = Kit.Heading("", width: 330), s.once = Kit.Rewards(96, 320)),
                Kit.Down(Token.S8, Kit.Heading("store_vip_perks"), Kit.Down(Token.S4, [.. s.PerkRows()]).Left()).On("card", Kit.PageWidth)
            )
        );

    IEnumerable<Node> PerkRows()
    {
        for (var i = 0; i < VipData.PerkCount; i++)
        {
            var (icon, text) = (Kit.Icon(Kit.Atlas, "check", PerkIcon), Kit.Prose("", 560, Token.Heading));
            text.Align = Align.Left;
            perks.Add((Kit.Across(Token.S12, icon, text).Node, icon, text));
            yield return perks[^1].Row;
        }
    }

    protected override void Setup()
    {
        selected = Math.Max(1, VipData.VipLevel);
        UpdateVisuals();
    }

    void UpdateVisuals()
    {
        var (mine, tuning) = (VipData.VipLevel, TuningDB.Table);
        badge.Show(Kit.Atlas, VipData.Badge(selected), 200);
        title.Text = LanguageManager.Get("store_vip_level", selected);
        left.Usable(selected > 1, Style.Night);
        right.Usable(selected < MaxLevel, Style.Night);

        bar.Set(VipData.IsMaxed ? 1 : Math.Min(1, Inventory.VipPoints / (float)VipData.Needed));
        bar.Text!.Text = Kit.Amount(Inventory.VipPoints) + (VipData.IsMaxed ? "" : "/" + Kit.Amount(VipData.Needed));
        legend.Text = VipData.IsMaxed
            ? LanguageManager.Get("store_vip_maxed")
            : LanguageManager.Get("store_vip_to_next", Kit.Amount(Math.Max(0, VipData.Needed - Inventory.VipPoints)), mine + 1);

        levelHeading.Text = LanguageManager.Get("vip_instant_rewards", selected);
        once.Show(VipRules.LevelUpRewards(tuning, selected), claimed: selected <= mine);
        List<(string Icon, string Text, bool IsNew)> shown = [.. VipData.Perks(selected)];
        foreach (var (i, (row, icon, text)) in perks.Index())
            if (row.Active = i < shown.Count)
            {
                icon.Show(Kit.Atlas, shown[i].Icon, PerkIcon);
                text.Text = (shown[i].IsNew ? LanguageManager.Get("store_new").In(Token.Of(Style.Pink)) + "  " : "") + shown[i].Text;
            }

        var isTaken = selected == mine && !UserData.IsVipDailyAvailable;
        var gifts = VipRules.DailyRewards(tuning, selected);
        daily.Show(gifts);
        dailyHeading.Text = LanguageManager.Get(gifts.Count > 1 ? "store_vip_daily" : "events_daily_reward_title");
        if (isTaken)
            daily.Tiles.ElementAt(Rolled).ShowAsCollectedToggle(true);
        next.Node.Active = isTaken;
        claim.Node.Active = UserData.IsVipDailyAvailable;
        toShop.Node.Active = !claim.Node.Active;
    }

    int Rolled => Math.Clamp(Statistics.VipDailyRoll, 0, daily.Tiles.Count() - 1);

    void OnLeftClicked() => Turn(-1);

    void OnRightClicked() => Turn(1);

    void Turn(int step)
    {
        if (selected + step < 1 || selected + step > MaxLevel)
        {
            SoundManager.Deny();
            return;
        }
        SoundManager.Tick();
        selected += step;
        UpdateVisuals();
        Motion.Follow([badge.Node, daily.Node, once.Node]);
    }

    void OnDailiesClicked()
    {
        if (!UserData.IsVipDailyAvailable || MivvoHelper.CheckForDailyReset())
            return;
        selected = VipData.VipLevel;
        UpdateVisuals();
        VipData.ClaimDaily();
        StartRoutine(ShowRoll());
    }

    /// <summary>A light runs over the rewards, ever slower, and stops on the rolled one.</summary>
    IEnumerator ShowRoll()
    {
        isRolling = true;
        claim.Node.Active = false;
        var tiles = daily.Tiles.ToList();
        var steps = tiles.Count == 1 ? 0 : 12 / tiles.Count * tiles.Count + Rolled;
        SoundManager.PlaySFX(SFX.SlotsDings);
        for (var step = 0; step <= steps; step++)
        {
            for (var i = 0; i < tiles.Count; i++)
                tiles[i].ChangeAlpha(i == step % tiles.Count ? 1 : 0.35f);
            Core.PunchMeSoft(tiles[step % tiles.Count]);
            SoundManager.TickTiny();
            yield return MivvoHelper.MivvoWait(0.05f + 0.012f * step);
        }
        SoundManager.PlaySFX(SFX.MagicChest);
        FXManager.Instance?.ShowFX(FXtype.n_SparklesBig, tiles[Rolled].Node.WorldPosition);
        yield return MivvoHelper.MivvoWait(0.4f);
        Kit.Fly(tiles[Rolled]);
        tiles.ForEach(static tile => tile.ChangeAlpha(1));
        isRolling = false;
        UpdateVisuals();
    }
}
