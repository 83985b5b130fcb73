namespace Game.Tavern;

/// <summary>One slot of the tavern's board: a TV that shows a reward and its stars.</summary>
public sealed class UI_TavernItem : Component
{
    public enum State
    {
        PreReveal,
        ReadyToCollect,
        Locked,
        Claimed,
        Loading,
    }

    /// <summary>By stars, from 0.</summary>
    static readonly Style[] starStyles = [Style.Steel, Style.Leaf, Style.Blue, Style.Purple, Style.Amber];

    Sprite picture = null!,
        rays = null!;
    Sprite[] stars = [];
    ItemDrop item = null!;
    Label caption = null!;
    Particles noise = null!,
        sparks = null!;
    Padlock padlock = null!;
    Action<UI_TavernItem> tapped = null!;

    public int Slot { get; private init; }
    public State MyState { get; private set; }

    /// <summary>From 0.</summary>
    public int Stars => TavernRules.GetStars(UserData.Tavern.TavernDatas[Slot]);

    /// <param name="tapped">Gets a slot that waits to be revealed or claimed.</param>
    public static UI_TavernItem Build(int slot, Action<UI_TavernItem> tapped)
    {
        var tv = new UI_TavernItem
        {
            Slot = slot,
            tapped = tapped,
            item = Kit.Item(96),
            stars = [.. starStyles.Select(static _ => Kit.Icon(Kit.Atlas, "star", 32))],
            noise = new Node("noise").Add(
                new Particles(Kit.Atlas, "white")
                {
                    Size = new(150, 100),
                    Life = (0.08f, 0.2f),
                    StartSize = (4, 9),
                    StartSpeed = (0, 10),
                    StartColour = (Token.TextSoft, Colour.White),
                }
            ),
            sparks = new Node("sparks").Add(
                new Particles(Kit.Atlas, "spark")
                {
                    Spread = 360,
                    StartSpeed = (120, 340),
                    Additive = true,
                }
            ),
        };
        tv.item.isDisplayOnly = true;
        return new Node(
            "tv",
            tv.rays = Kit.Part("rays_gold").Sized(330, 330).Spinning(24),
            Kit.Icon(Kit.Atlas, "tavern_tv", 232),
            tv.picture = Kit.Plate("white_round", 168, 120).Holding(Kit.Part("glow").Sized(180, 130).Faded(0.45f)),
            tv.noise,
            tv.item,
            tv.caption = Kit.Loud("", Token.Heading, 156),
            Kit.Group([.. tv.stars.Select(static star => star.Node)]).At(0, -78),
            tv.padlock = Kit.Padlock(180, 160),
            tv.sparks
        )
            .With(new TouchArea { Size = new(216, 200) }, new Button(tv.ItemClicked))
            .Add(tv);
    }

    public void UpdateState() =>
        Show(
            Slot >= UserData.Tavern.TavernDatas.Count || !UserData.Tavern.IsOpen(Slot) ? State.Locked
            : UserData.Tavern.Collections.Contains(Slot) ? State.Claimed
            : UserData.Tavern.IsTavernRevealed && !UserData.Tavern.IsNew(Slot) ? State.ReadyToCollect
            : State.PreReveal
        );

    void Show(State state)
    {
        MyState = state;
        var isSeen = item.Node.Active = state is State.ReadyToCollect or State.Claimed;
        if (isSeen)
        {
            item.UpdateMyVisuals(UserData.Tavern.PrizeOf(Slot));
            item.ShowAsCollectedToggle(state == State.Claimed);
        }
        foreach (var (i, star) in stars.Index())
            if (star.Node.Active = isSeen && i <= Stars)
                star.At((i - Stars / 2f) * 30, 0);
        picture.Colour = state switch
        {
            State.ReadyToCollect => Token.Of(starStyles[Stars]),
            State.PreReveal or State.Loading => Token.Of(Style.Teal),
            _ => Token.Ink,
        };
        rays.Node.Active = state == State.ReadyToCollect && Stars >= TavernRules.KeptStars;
        noise.Rate = state switch
        {
            State.Loading => 500,
            State.PreReveal => 160,
            _ => 0,
        };
        caption.Text = state switch
        {
            State.PreReveal => LanguageManager.Get(UserData.Tavern.IsNew(Slot) ? "tavern_new" : "btn_ready"),
            State.Loading => LanguageManager.Get("tavern_rewinding"),
            _ => "",
        };
        padlock.Show(state == State.Locked ? $"{LanguageManager.Get("level_short")} {UserData.Tavern.UnlocksAt(Slot)}" : "");
    }

    public void LoadUp()
    {
        Show(State.Loading);
        Core.PunchMeSoft(this);
        SoundManager.PlaySFX(SFX.BubblePopSmall);
    }

    public void RevealMe()
    {
        Show(State.ReadyToCollect);
        Core.PunchMe(item, 0.5f, 0.35f);
        Core.PunchMeSoft(this);
        sparks.StartColour = (picture.Colour, Token.TextLight);
        sparks.Emit(6 + 4 * Stars * Stars);
        SoundManager.PlaySFX(SFX.BubblePop);
        if (Stars > 1)
            SoundManager.PlaySFX(Stars < TavernRules.KeptStars ? SFX.DiceReveal : SFX.SpecialPowerUp);
    }

    public void CollectMe()
    {
        Kit.Claim(() => UserData.Tavern.Collect(Slot), item);
        UpdateState();
        if (Stars >= TavernRules.KeptStars)
            SoundManager.CollectSuper(Stars > TavernRules.KeptStars);
    }

    void ItemClicked()
    {
        Core.PunchMeSoft(this);
        if (MyState == State.Locked)
            Core.Refuse(LanguageManager.Get("unlocks_at_level", UserData.Tavern.UnlocksAt(Slot)));
        else if (MyState == State.Claimed)
            item.LaunchToolTip();
        else
            tapped(this);
    }
}
