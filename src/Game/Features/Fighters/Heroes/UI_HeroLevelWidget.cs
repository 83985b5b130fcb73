/*
 * Shows one animated fighter with name and level, read from a single ranking value. Build makes
 * the nodes once; Init fills them and may be called again for another value, since it sets
 * visibility, animation, texts and colours each time.
 */
namespace Game.Heroes;

/// <summary>A player's best fighter in rankings and profiles: small, alive, with its name and level.</summary>
public sealed class UI_HeroLevelWidget : Component
{
    const float Fps = 6,
        Size = 2;

    Sprite heroSprite = null!;
    UISpriteAnimation heroAnim = null!;
    Label heroNameLabel = null!,
        levelLabel = null!;

    /// <summary>It stands on the node's place, the texts below.</summary>
    internal static UI_HeroLevelWidget Build(bool withTexts = true)
    {
        var widget = new UI_HeroLevelWidget
        {
            heroSprite = new Sprite { Atlas = AtlasManager.Battle, Pivot = new(0.5f, 0) },
            heroAnim = new UISpriteAnimation { framesPerSecond = Fps },
        };
        return new Node(
            "best fighter",
            Kit.Part("shadow_floor").Sized(90, 18),
            new Node("figure").With(widget.heroSprite, widget.heroAnim).Scaled(Size),
            new Node(
                "texts",
                (widget.heroNameLabel = Kit.Loud("", Token.Caption, 140)).At(0, -22),
                (widget.levelLabel = Kit.Loud("", Token.Caption)).At(0, -46)
            )
            {
                // Without texts the labels still exist, so Init can write to them unchecked.
                Active = withTexts,
            }
        ).Add(widget);
    }

    /// <param name="statRaw">The value of the ranking: see <see cref="HeroData.MyLeaderboardScore"/>.</param>
    public void Init(int statRaw)
    {
        var (level, name) = HeroData.ReadLeaderboardScore(statRaw);
        // A level below 1 or a name without data hides the whole widget.
        if (level < 1 || HeroDB.GetRawData(name) is not { } hero)
        {
            Core.SetActive(this, false);
            return;
        }
        Core.SetActive(this, true);
        heroAnim.namePrefix = hero._prefix + "_idle_";
        heroAnim.ResetToBeginningAndPlay();
        // White fighters get a pale violet here in place of the list's font colour.
        var colour = hero._type == ColorType.White ? new Colour(0.86f, 0.79f, 0.92f) : ColorList.GetFontColor(hero._type);
        heroNameLabel.Text = LanguageManager.Get(hero._itemID);
        heroNameLabel.Colour = colour;
        levelLabel.Text = Kit.LevelText(level);
        // Four fifths of the way to white, keeping a hint of the name's colour: a red of 0.86
        // becomes 0.972.
        levelLabel.Colour = Colour.Lerp(colour, Colour.White, 0.8f);
    }
}
