/*
 * Builds one card for a guild boss and fills it from the data given to Show. Build creates the
 * nodes once and leaves the texts empty; Show stores the data and sets the card's pictures, texts
 * and colours, then hands over to ShowAction for the button or the status line. The card must have
 * been shown before it can be tapped, since the tap passes on the stored boss. Time alone can
 * change a card, so the countdown's end and Update both call Show again with the same data.
 */
namespace Game.GuildBoss;

/// <summary>The card of a guild boss, in lists and in the chat. It follows the clock by itself.</summary>
public sealed class UI_BossWidget : Component, IShows<GuildBossData>
{
    public const float Height = 156;

    const int NewMinutes = 3;

    Sprite card = null!,
        ground = null!,
        face = null!,
        frame = null!;
    Label title = null!,
        finder = null!,
        level = null!,
        points = null!,
        status = null!;
    Bar health = null!;
    ButtonHelper button = null!;
    Badge newTag = null!;
    Countdown clock = null!;
    GuildBossData? boss;
    /// <summary>
    /// Set by ShowAction and read by Update, so that the end of the rest triggers one new Show. It
    /// is false until the first Show, which also keeps Update away from a null boss.
    /// </summary>
    bool isResting;

    public static UI_BossWidget Build(Action<GuildBossData> open, float width = Kit.PageWidth)
    {
        var w = new UI_BossWidget { card = Kit.Card(width, Height) };
        // Anchors measured from the card's centre. A width of 700 gives left -200, right 250 and
        // 350 for the texts between the portrait and the button column.
        var (left, right, room) = (-width / 2 + 150, width / 2 - 100, width - 350);
        var portrait = new Node(
            "portrait",
            w.ground = Kit.Part("avatar_ground_red"),
            w.face = Kit.Part("white"),
            w.frame = Kit.Part("avatar_frame_bronze")
        );
        // Before the first Show there is no boss, so the clock gets the present moment as its
        // target. When a real countdown ends, the state is read again from the same data.
        w.clock = Kit.Countdown(() => w.boss?.NextTurn ?? CloudStats.MivvoNow, "", () => w.Show(w.boss!));
        w.card.Holding(
            portrait.Scaled(1.25f).At(left - 72, 6),
            Kit.Plate("strip", 104, 30).At(left - 72, -52).Holding(w.level = Kit.Loud("", Token.Caption, 96)),
            w.newTag = Kit.Badge("", "teal").At(left - 104, 60),
            w.title = Kit.Heading("", Token.Heading, room).Left().Named("boss name").At(left, 46),
            w.finder = Kit.Text("", Token.Caption, room).Soft().Left().At(left, 14),
            w.health = Kit.Bar(room, Style.Vermilion, height: 32).At(left + room / 2, -20),
            w.points = Kit.Text("", Token.Caption, room).Soft().Left().At(left, -52),
            w.clock.Scaled(0.9f).At(right, 46),
            w.button = Kit.Button("boss_attack", Tapped, width: 172, height: Token.ButtonRow).Named("open").At(right, -22),
            w.status = Kit.Heading("", Token.Body, 172).Named("status").At(right, 0)
        );
        return Kit.Bare(w.card, width, Height, Tapped).Named("boss card").Node.Add(w);

        void Tapped()
        {
            SoundManager.Click(true);
            open(w.boss!);
        }
    }

    public void Show(GuildBossData data)
    {
        boss = data;
        var (state, look) = (data.State, BossLook.Of(data));
        // Also switches the clock on or off. ShowAction reads that to place the button, so this
        // must come before it.
        var isAround = clock.Node.Active = state is BossState.Open or BossState.Respawnable or BossState.RespawnedAlready;
        var isReady = state == BossState.ReadyToCollect;
        // Gold marks a boss ready to collect, or a lucky one that is still around; a lucky boss
        // that is gone gets the plain card.
        card.Name = isReady || data.IsLucky && isAround ? "card_gold" : "card";
        ground.Colour = face.Colour = isAround || isReady ? Colour.White : Token.Locked;
        ground.Name = "avatar_ground_" + BossLooks.Word(data.Faction);
        face.Show("Cards", $"boss_head_{BossLooks.FigureOf(isSolo: false)}_{data.Faction}", 88);
        // Each limit is exclusive: tier 2 is bronze, 3 silver, 8 gold, 10 jade and 11 dragon.
        frame.Name =
            "avatar_frame_"
            + data.Tier switch
            {
                < 3 => "bronze",
                < 6 => "silver",
                < 9 => "gold",
                < 11 => "jade",
                _ => "dragon",
            };
        (title.Text, level.Text) = (look.Name, look.LevelText);
        // The last respawn in the list names the member; with an empty list the finder is named.
        finder.Text = data.Respawns is [.., var respawn]
            ? LanguageManager.Get("boss_respawned_by", Bosses.NameOf(respawn.RespawnerId))
            : LanguageManager.Get("boss_found_by", Bosses.NameOf(data.Finder));
        points.Text =
            $"{LanguageManager.Get("guild_points", MivvoHelper.GetGuildPointsString(data.GuildPointsValue(TuningDB.Table), abbr: false))} · {BossLooks.Ago(data.StartTime)}";
        health.Set(look.Health);
        // The floor keeps a sliver of health visible: 0.0002 is printed as 0.001, not as zero.
        health.Text!.Text = isReady ? LanguageManager.Get("boss_defeated") : Core.ShowPercentage(Math.Max(look.Health, 0.001f), 1);
        // In the log, a beaten boss needs no empty bar.
        health.Node.Active = isReady || !data.IsSlayed;
        // Without the bar, the points line moves up into its place.
        points.Node.Y = health.Node.Active ? -52 : -18;
        // An age of 2:59 still counts as new, 3:00 does not. An empty text goes to the badge
        // otherwise.
        newTag.Show(isAround && (CloudStats.MivvoNow - data.StartTime).TotalMinutes < NewMinutes ? LanguageManager.Get("boss_new") : "");
        ShowAction(state, data);
    }

    protected override void Update()
    {
        // Uses the opposite test to the one in ShowAction, so the Show called here clears
        // isResting and does not repeat on the next frame.
        if (isResting && boss!.RestEnds <= CloudStats.MivvoNow)
            Show(boss!);
    }

    void ShowAction(BossState state, GuildBossData data)
    {
        // A null style in the table below means that there is nothing to press: the text goes to
        // the status label and the button is hidden. A free attack is matched first, so it is
        // offered even during a rest.
        isResting = data.RestEnds > CloudStats.MivvoNow;
        (string Text, Style? Style) action = state switch
        {
            BossState.Open when data.IsFree => ("kit_free", Style.Leaf),
            BossState.Open => ("boss_attack", isResting ? Style.Disabled : Style.Secondary),
            BossState.ReadyToCollect => ("kit_claim", Style.Primary),
            BossState.Respawnable => ("boss_respawn", Style.Purple),
            BossState.RespawnedAlready => ("guild_boss_escaping", null),
            BossState.Escaped => ("boss_escaped", null),
            _ => ("boss_defeated", null),
        };
        status.Text = action.Style is null ? LanguageManager.Get(action.Text) : "";
        if (!(button.Node.Active = action.Style is not null))
            return;
        button.Say(action.Text);
        button.Style = action.Style!.Value;
        // The button makes room for the clock above it, and is centred when there is none.
        button.Node.Y = clock.Node.Active ? -22 : 0;
    }
}
