using Game.Lobby;

namespace Game;

/// <summary>
/// Plays every short effect of the game. What it shows comes from pools: nothing is made for a single effect once the pools are full.
/// </summary>
public sealed partial class FXManager : Component
{
    static Ref<FXManager> instance;

    public static FXManager? Instance => instance.Value;

    Ref<Node> battleNest;
    Func<Sprite, int>? depthInBattle;
    Pool<AnimatedFXobj> effects = null!;
    readonly List<AnimatedFXobj> playing = [];

    /// <summary>Where effects begin, above the screens; during a battle between the fighters and the controls.</summary>
    public Node FxNest => Node;

    /// <summary>Where effects lie that belong among the fighters. The battle sets it.</summary>
    public Node BattleFxNest => battleNest.Value ?? Node;

    [Layout("Prefabs/FXManager")]
    static Node Build(FXManager service) => new Node("effects").With(new Panel { Layer = Layers.Effects }, service);

    protected override void Awake()
    {
        instance = this;
        effects = new Pool<AnimatedFXobj>(Model(BuildEffect()));
        numbers = new Pool<DamageFXobj>(Model(DamageFXobj.Build()));
        particles = new Pool<CollectionFXobj>(Model(CollectionFXobj.Build()));
        feedbacks = new Pool<UI_CollectFeedback>(Model(UI_CollectFeedback.Build()));
        letters = new Pool<TextFXobj>(Model(TextFXobj.Build()));
    }

    /// <summary>Pool templates stay inactive; only their copies are shown.</summary>
    T Model<T>(T model)
        where T : Component
    {
        model.Node.Active = false;
        model.Node.Add<Panel>();
        Node.Add(model.Node);
        return model;
    }

    static AnimatedFXobj BuildEffect()
    {
        var sprite = new Sprite { Atlas = "Effects" };
        var animation = new UISpriteAnimation { loop = false };
        var effect = new AnimatedFXobj { Texture = sprite, Anim = animation };
        return new Node("effect", new Node("picture").With(sprite, animation)).Add(effect);
    }

    // ---------- sprite-sheet effects ----------

    /// <summary>An effect with the look of its kind; the caller moves and ends it.</summary>
    public AnimatedFXobj GetFXobj(FXtype type)
    {
        var effect = effects.Take();
        effect.UpdateByType(type);
        return effect;
    }

    /// <summary>Plays an effect once at a place in the world. The result may still be changed, and is only good until it has played.</summary>
    /// <param name="nest">The effect moves with it, and what covers it covers the effect. Without one it lies above the screens.</param>
    public AnimatedFXobj ShowFX(FXtype type, Vector2 pos, Node? nest = null) => Play(GetFXobj(type), pos, nest);

    /// <summary>The same for an effect that belongs to no kind, such as the sign of a single skill.</summary>
    public AnimatedFXobj ShowFX(FxLook look, Vector2 pos)
    {
        var effect = effects.Take();
        effect.UpdateByLook(look);
        return Play(effect, pos);
    }

    AnimatedFXobj Play(AnimatedFXobj effect, Vector2 pos, Node? nest = null)
    {
        Place(effect, pos, nest ?? (effect.isBattle ? BattleFxNest : FxNest));
        if (effect.AnimateFrames())
            playing.Add(effect);
        else
            effects.GiveBack(effect);
        return effect;
    }

    void Place(AnimatedFXobj effect, Vector2 pos, Node nest)
    {
        Lay(effect, nest);
        effect.Node.WorldPosition = pos;
        if (effect.isBattle && depthInBattle is not null && !effect.HasOwnDepth)
            effect.Texture.Depth = depthInBattle(effect.Texture);
    }

    /// <summary>From a pool to where it plays; no screen covers it yet.</summary>
    static void Lay(Component one, Node nest)
    {
        if (one.Node.Parent != nest)
            one.Node.SetParent(nest);
        one.Node.Get<Panel>()!.Layer = null;
    }

    /// <summary>What plays already belongs to the screens below the one that opens.</summary>
    internal void CoverWith(Node screen)
    {
        var below = screen.Get<Panel>()!.Layer!.Value - 1;
        if (Node.Get<Panel>()!.Layer <= below)
            return; // as in a battle
        foreach (var one in Node.Children)
            if (one.Get<Panel>() is { } panel)
                panel.Layer = Math.Min(panel.Layer ?? below, below);
        if (below < Layers.Hud && screen.Get<PopupHelper>() is not null) // others wait unseen until the rewards have landed
            UI_HUD.Instance?.EndPeek();
    }

    /// <summary>From now on effects lie below the battle's controls, and those on its floor among the fighters.</summary>
    /// <param name="depth">How far in front a sprite lies at its height on the screen.</param>
    public void EnterBattle(Node nest, Func<Sprite, int> depth)
    {
        (battleNest, depthInBattle) = (nest, depth);
        Node.Get<Panel>()!.Layer = Layers.Battle + 1;
    }

    public void LeaveBattle()
    {
        (battleNest, depthInBattle) = (default, null);
        Node.Get<Panel>()!.Layer = Layers.Effects;
        DisableAll();
    }

    protected override void LateUpdate()
    {
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            if (playing[i] is { Destroyed: false, Anim.isPlaying: true, Node.ActiveInTree: true })
                continue;
            if (!playing[i].Destroyed)
                effects.GiveBack(playing[i]);
            playing.RemoveAt(i);
        }
    }

    /// <summary>A fire on the ground, before and behind whoever stands there.</summary>
    public static void ShowBattleFire(Vector2 pos)
    {
        Instance?.ShowFX(FXtype.n_NewBottomFireFront, VectorX.AddY(pos, -30));
        Instance?.ShowFX(FXtype.n_NewBottomFireBack, VectorX.AddY(pos, -30));
    }

    // ---------- glows ----------

    public AnimatedFXobj GlowIt(Vector2 pos, float secs, int size, int glowType) =>
        GlowIt(pos, size, secs, new Colour(0.5f, 0.7f, 0.4f), "Big_Glow_" + glowType);

    public AnimatedFXobj GlowIt(Vector2 pos, int size, float secs, int glowType, Colour color) =>
        GlowIt(pos, size, secs, color, "Big_Glow_" + glowType);

    /// <summary>A light that flares up, turns and fades.</summary>
    public AnimatedFXobj GlowIt(Vector2 pos, int size, float secs, Colour color, string spriteName)
    {
        var glow = effects.Take();
        glow.Reset();
        Lay(glow, FxNest);
        glow.SetAsSmoothAdditive();
        (glow.Texture.Name, glow.Texture.Size, glow.Texture.Depth, glow.Texture.Colour) = (spriteName, new Vector2(size), 200, color);
        glow.Node.WorldPosition = pos;
        Core.PunchMe(glow.Texture.Node, secs, 0.2f);
        glow.Node.RotateTo(90, secs).Ease(Ease.Linear);
        glow.Texture.AlphaTo(0, secs).Ease(Ease.OutQuart).OnComplete(() => effects.GiveBack(glow));
        return glow;
    }

    /// <summary>Clears the screen at once.</summary>
    public void DisableAll()
    {
        playing.Clear();
        effects.GiveAllBack();
        numbers.GiveAllBack();
        particles.GiveAllBack();
        feedbacks.GiveAllBack();
        letters.GiveAllBack();
        ClearDmgDepth();
    }
}
