namespace Game.Summon;

public sealed partial class UI_RecruitPopup_Navi
{
    UI_RecruitPopup _popup = null!;
    UI_RecruitPopup_Summoner _summoner = null!;
    internal UI_RecruitPopup_ShardPicker _shardPicker = null!;
    internal UI_RecruitPopup_OrbSelect _orbSelect = null!;
    Widget fader = null!;
    Node clock = null!,
        FreeSummonNode = null!,
        PaidSummonNode = null!,
        FiftySummonNode = null!;
    ButtonHelper freeButton = null!,
        summonButton = null!,
        summonMultiButton = null!,
        summonMultiButton50x = null!,
        orbButton = null!,
        orbButtonMulti = null!,
        summonMultiButton50xOrb = null!;
    Switch summon50x = null!,
        summon50xOrb = null!;
    Sprite summon50xGlow = null!,
        summon50xGlowOrb = null!;
    Badge noti1x = null!,
        noti5x = null!,
        noti50x = null!,
        orbButtonNoti = null!,
        orbButtonNoti50x = null!;
    Sprite[] orbFactionTicks = [];
    UI_RecruitPopup_ShardWidget[] shardWidgets = [];
    Label[] clockLabels = [];
    static readonly string[] shardNames = ["super shards", "elite shards", "hero cards"];

    /// <summary>Stands on the lower edge of the screen, above the page keys.</summary>
    internal static UI_RecruitPopup_Navi Build(UI_RecruitPopup popup, UI_RecruitPopup_Summoner summoner)
    {
        var s = new UI_RecruitPopup_Navi
        {
            _popup = popup,
            _summoner = summoner,
            fader = new Widget(),
        };
        var pages = new Node("pages", s.BuildScrolls().At(0, 0), s.BuildOrbs().At(750, 0), s.BuildShards().At(1500, 0));
        popup.pages = new Pager { Centred = popup.PageTurned };
        var pager = new Node("pager", pages).At(0, 224).With(new Panel { Size = new(750, 230), Clips = true }, popup.pages);
        return new Node("panel", pager).With(s.fader).Add(s);
    }

    Node BuildScrolls()
    {
        freeButton = Kit.Button("summon_free", SummonClicked, Style.Primary, 440, Token.ButtonBig).Named("free");
        summonButton = Summon(1, SummonClicked, Style.Secondary, 330).At(-175, 0);
        summonMultiButton = Summon(5, SummonScroll5x, Style.Primary, 330).At(175, 0);
        summonMultiButton50x = Summon(100, OnMulti50xClicked, Style.Primary, 520);
        noti1x = Note(summonButton);
        noti5x = Note(summonMultiButton);
        noti50x = Note(summonMultiButton50x);
        summon50xGlow = Glow(summonMultiButton50x);
        clockLabels = [Kit.Loud("", Token.Caption).Left()];
        clock = new Node("next free", Kit.Loud("summon_next_free", Token.Caption).Soft().Right().At(-4, 0), clockLabels[0].At(6, 0)).At(
            -90,
            -86
        );
        return Page(
            "scrolls",
            FreeSummonNode = new Node("free summon", freeButton),
            PaidSummonNode = new Node("paid", summonButton, summonMultiButton, clock),
            FiftySummonNode = new Node("very many", summonMultiButton50x),
            Choice(summon50x = Kit.Switch(false, Toggle50xClick), "100x")
        );
    }

    Node BuildOrbs()
    {
        orbButton = Summon(1, OrbClicked, Style.Secondary, 250).At(-82, 0);
        orbButtonMulti = Summon(5, OrbMultiClicked, Style.Primary, 270).At(196, 0);
        summonMultiButton50xOrb = Summon(50, SummonMulti_Orb_50x, Style.Primary, 420).At(70, 0);
        orbButtonNoti = Note(orbButtonMulti);
        orbButtonNoti50x = Note(summonMultiButton50xOrb);
        summon50xGlowOrb = Glow(summonMultiButton50xOrb);
        // The factions are a button: what is ticked shines.
        var select = Kit.Button("", OrbSelectClicked, Style.Night, 140, Token.ButtonBig).Named("factions").At(-288, 0);
        orbFactionTicks =
        [
            .. Enumerable.Range(0, 6).Select(i => Kit.Part("faction_red").Fit(40, 40).At((i % 3 - 1) * 42, 24 - i / 3 * 46)),
        ];
        foreach (var tick in orbFactionTicks)
            select.Face.Holding(tick);
        return Page(
            "orbs",
            select,
            orbButton,
            orbButtonMulti,
            summonMultiButton50xOrb,
            Choice(summon50xOrb = Kit.Switch(false, Toggle50xClickOrb), "50x")
        );
    }

    Node BuildShards()
    {
        shardWidgets = [.. Enumerable.Range(0, 3).Select(i => UI_RecruitPopup_ShardWidget.Build(this, shardNames[i]).At((i - 1) * 240, 6))];
        return Page("shards", shardWidgets[0], shardWidgets[1], shardWidgets[2]);
    }

    static Node Page(string name, params ReadOnlySpan<Node?> parts) => new Node(name, parts).With(new Widget { Size = new(750, 210) });

    static ButtonHelper Summon(int count, Action action, Style style, float width)
    {
        var button = Kit.PricedButton("recruit_btn", action, style, width).Named("x" + count);
        button.Say(LanguageManager.Get("recruit_count", count));
        return button;
    }

    static Badge Note(ButtonHelper button)
    {
        var badge = Kit.Badge().At(button.Face.Width / 2 - 10, button.Face.Height / 2 - 8).Off();
        button.Face.Holding(badge);
        return badge;
    }

    static Sprite Glow(ButtonHelper button)
    {
        var glow = Kit.Plate("glow_frame", button.Face.Width, button.Face.Height).Tinted(Token.Gold);
        glow.Additive = true;
        button.Face.Holding(glow);
        return glow;
    }

    /// <summary>Five or very many, below the right end of the buttons.</summary>
    static Node Choice(Switch choice, string text) =>
        new Node("choice", Kit.Loud(text, Token.Body).Right().At(-62, 0), choice.Scaled(0.8f)).At(300, -86);
}
