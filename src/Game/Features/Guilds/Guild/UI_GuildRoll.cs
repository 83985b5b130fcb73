using Game.Casino;

namespace Game.Guild;

/// <summary>The dojo's spin page: three lanterns that show what can be won, the bar to the next gems, and the button.</summary>
public sealed class UI_GuildRoll : Component
{
    const float PreviewSeconds = 2.5f;

    /// <summary>Rolls, three at a time.</summary>
    static readonly int[] previewList = [7, 9, 12, 2, 13, 11, 6, 8, 10];

    UI_CasinoItem[] previewItems = [];
    Bar bar = null!;
    RewardRow cyclePrize = null!;
    ButtonHelper claim = null!,
        spin = null!;
    Stack multi = null!;
    Label multiLabel = null!;

    public static UI_GuildRoll Build()
    {
        var r = new UI_GuildRoll
        {
            previewItems = [.. Enumerable.Range(0, 3).Select(static _ => UI_CasinoItem.Build(UI_CasinoItem.Lantern, 220))],
        };
        var rack = Kit.Well(Kit.PageWidth, 400)
            .Holding(
                Kit.Part("glow").Sized(700, 320).Tinted(Token.Gold).Faded(0.3f),
                Kit.Part("white").Sized(Kit.PageWidth - Token.S24, 8).Tinted(Token.Gold).At(0, 184),
                Kit.Text("dojo_guarantee", Token.Body, 680).Light().At(0, -168)
            );
        foreach (var (i, item) in r.previewItems.Index())
        {
            var drop = i == 1 ? 10 : 34;
            var cord = Kit.Part("white").Sized(4, drop + 20).Pivoted(0.5f, 1).Tinted(Token.Gold);
            rack.Holding(new Node("hook", cord, item.At(0, -drop - 110)).At((i - 1) * 232, 184).With(new Sway(3)));
        }
        var cycle = Kit.Card(Kit.PageWidth, 124)
            .Holding(
                Kit.Heading(LanguageManager.Get("dojo_cycle", Dojo.Cycle), Token.Body, 380).Left().At(-334, 26),
                (r.bar = Kit.Bar(380)).At(-144, -18),
                (r.cyclePrize = Kit.Rewards(88)).At(110, 2),
                (r.claim = Kit.Button("kit_claim", r.OnBarClicked, Style.Leaf, 170, Token.ButtonRow)).Named("claim").At(256, 2)
            );
        r.multi = Kit.Down(
            Token.S8,
            r.multiLabel = Kit.Loud("", Token.Body),
            Kit.Switch(Dojo.IsMultiOn, r.OnCheckmarkClicked).Named("multi")
        );
        r.spin = Kit.PricedButton("", r.OnSpinClicked, width: 380).Named("spin");
        return Kit.Down(Token.S16, rack, cycle, Kit.Across(Token.S32, r.spin, r.multi)).Pivoted(0.5f, 1).Node.Add(r);
    }

    protected override void Start()
    {
        Refresh();
        spin.Note(Dojo.IsDojo50xNotifiable ? "!" : "");
        Dojo.NoteVisit();
    }

    double nextPreview;
    int turn;

    protected override void Update()
    {
        if (Time.RealNow < nextPreview)
            return;
        nextPreview = Time.RealNow + PreviewSeconds;
        foreach (var item in previewItems)
        {
            var prize = DojoRules.Prize(TuningDB.Table, previewList[turn++ % previewList.Length]);
            item.DisplayItem(prize.Reward, prize.Tier);
        }
    }

    void Refresh()
    {
        var (isFree, count, ready) = (UserData.IsFreeGuildRollAvailable, Dojo.PullAmount, Dojo.ReadyPrizes);
        spin.Say(LanguageManager.Get("spin_10x", count));
        spin.Style = isFree ? Style.Leaf : Style.Primary;
        var price = isFree ? 0 : count * Dojo.CoinPrice;
        spin.Cost(
            Kit.Atlas,
            ItemDrop.LookOf(Currency.GuildCoins).picture,
            isFree ? LanguageManager.Get("kit_free") : Kit.Amount(price),
            Inventory.GuildCoins >= price
        );
        multi.Node.Active = !isFree && Dojo.BigPull > 1;
        multiLabel.Text = Dojo.BigPull + "x";
        bar.Run((float)Dojo.Progress / Dojo.Cycle);
        bar.Text!.Text = $"{Dojo.Progress}/{Dojo.Cycle * Math.Max(1, ready)}";
        cyclePrize.Show([DojoRules.CyclePrize(TuningDB.Table, Math.Max(1, ready))]);
        claim.Usable(ready > 0, Style.Leaf);
    }

    void OnCheckmarkClicked(bool on)
    {
        Dojo.IsMultiOn = on;
        SoundManager.Click(on);
        Core.PunchMeSoft(spin);
        Refresh();
    }

    void OnBarClicked()
    {
        if (Dojo.ReadyPrizes == 0)
            Core.Refuse(LanguageManager.Get("dojo_spins_missing", Dojo.Cycle - Dojo.Progress));
        Kit.Claim(Dojo.ClaimPrizes, cyclePrize.Tiles);
        Refresh();
    }

    void OnSpinClicked()
    {
        var costsMuch = Dojo.PullAmount > 1 || Pointer.IsFast && !UserData.IsFreeGuildRollAvailable;
        if (spin.Bounces(costsMuch) || Dojo.Spin() is not { } prizes)
            return;
        SoundManager.PlaySFX(SFX.TokenUsed);
        spin.Note("");
        foreach (var item in previewItems)
            item.Node.Parent!.Get<Sway>()!.Push(20);
        UI_CapsuleResults.Show(
            Theme.Of(Node) with
            {
                Scene = "REVEAL_DOJO",
            },
            [.. prizes.Select(static prize => new CapsulePrize(prize.Reward, prize.Tier))],
            UI_CasinoItem.Lantern,
            "dojo_results",
            "dojo_tap_lanterns",
            Refresh
        );
    }
}
