namespace Game;

/// <summary>How a season ended for the player.</summary>
/// <param name="Rank">From 1; 0 for somebody who was not ranked.</param>
public sealed record SeasonResult(Theme Theme, string Title, int Rank, params IReadOnlyList<Reward> Rewards)
{
    /// <summary>A sentence below the place, such as a promotion.</summary>
    public string Text { get; init; } = "";

    /// <summary>A picture in the wreath instead of the place, such as a division's trophy.</summary>
    public string Emblem { get; init; } = "";
}

/// <summary>The end of a season: the place counts up in a wreath, then the rewards come.</summary>
public sealed class SeasonFinale : PopupHelper
{
    SeasonResult result = null!;
    Func<bool> claim = null!;
    Label place = null!;
    Node wreath = null!;
    RewardRow rewards = null!;

    /// <param name="claim">Grants the rewards, and says whether it did. Every way out of the screen asks it, once.</param>
    public static void Celebrate(SeasonResult result, Func<bool> claim) =>
        Screens.Open<SeasonFinale>(s => (s.result, s.claim) = (result, claim));

    [Layout("UI/SeasonFinale")]
    static Node Build(SeasonFinale s) => new Node("screen").With(new TouchArea { Size = new(Display.Width, Display.MaxHeight) });

    protected override void Setup()
    {
        var (theme, hasEmblem, hasRewards) = (result.Theme, result.Emblem.Length > 0, result.Rewards.Count > 0);
        place = Kit.Loud("", hasEmblem ? Token.Show : 120, 190).Golden().Named("place").At(0, hasEmblem ? -92 : 8);
        wreath = new Node("wreath", Kit.Part("wreath"), hasEmblem ? Kit.Icon(Kit.Atlas, result.Emblem, 170).Node : null, place);
        rewards = Kit.Rewards(124, 600);
        rewards.Show(result.Rewards);
        var content = Kit.Down(
            Token.S24,
            Kit.Loud(result.Rank > 0 ? "kit_your_rank" : "kit_unranked", Token.Title),
            new Node("stage", wreath).With(new Widget { Size = new(440, 440) }),
            result.Text.Length > 0 ? Kit.Down(0, Kit.Prose(result.Text, size: Token.Heading)).On("glass").Node : null,
            hasRewards ? Kit.Down(Token.S16, Kit.Section("kit_rewards"), rewards).On("well", 660, Token.S24).Node : null,
            Kit.Button(hasRewards ? "kit_claim" : "btn_continue", BackClicked, width: 380, height: Token.ButtonPrompt).Named("claim")
        );
        Kit.Part("rays_gold").Sized(1000, 1000).Faded(0.8f).Spinning(10).Node.SetParent(wreath, index: 0);
        fader = new Widget();
        Node.With(new Themed { Theme = theme })
            .Holding(
                Kit.Scenery(theme.Scene, 0.3f),
                Kit.Ambience(theme with { Air = Air.Confetti }, Display.Width * 1.5f, Display.MaxHeight),
                new Node("content", content.At(0, -30)).With(fader),
                Kit.Ribbon(result.Title, theme, 480).Node.Parent!.With(new Anchor(Edge.Top, -90))
            );
        Reveal();
    }

    void Reveal()
    {
        const float count = 0.9f;
        SoundManager.PlaySFX(SFX.SeasonFinaleShimmer);
        wreath.ScaleTo(0.3f, 0.45f).From().Ease(Ease.OutBack).RealTime();
        Tweens.Value(place, result.Rank + 30, result.Rank, count, Write).Ease(Ease.OutCubic).RealTime();
        place.Node.PunchScale(new(0.3f), 0.4f, 6, 0.5f).Delay(count).RealTime();
        foreach (var (i, tile) in rewards.Tiles.Index())
        {
            var rest = tile.Node.Scale;
            tile.Node.Scale = Vector2.Zero;
            tile.Node.ScaleTo(rest, 0.25f).Delay(count * 0.6f + 0.1f * i).Ease(Ease.OutBack).RealTime();
        }

        void Write(float value) => place.Text = result.Rank > 0 ? Kit.Amount((long)MathF.Round(value)) : "-";
    }

    public override void BackClicked()
    {
        if (quitClicked)
            return;
        Kit.Claim(
            () =>
            {
                QuitPopup();
                return claim();
            },
            rewards.Tiles
        );
    }
}
