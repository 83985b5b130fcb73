using Game.Lobby;

namespace Game;

// Rewards that pop out of their icon and fly to where they are kept.
public sealed partial class FXManager
{
    const int PARTICLE_MAX = 10;

    [SurvivesRelaunch("Entries end with their nodes")]
    static readonly Dictionary<object, Ref<Widget>> targets = [];

    Pool<CollectionFXobj> particles = null!;
    Pool<UI_CollectFeedback> feedbacks = null!;
    bool alternateSound;

    /// <summary>A reward is still flying to its counter.</summary>
    public bool IsDelivering => particles.IsInUse;

    /// <summary>A small copy of a reward on its way.</summary>
    sealed class CollectionFXobj : Component
    {
        public required Sprite Icon { get; init; }
        public required Sprite Glow { get; init; }

        public static CollectionFXobj Build()
        {
            var (icon, glow) = (Kit.Part("white"), Kit.Picture("Effects", "Big_Glow_1").Sized(90, 90));
            (glow.Additive, glow.Depth, icon.Depth) = (true, 214, 215);
            return new Node("particle", glow, icon).Add(new CollectionFXobj { Icon = icon, Glow = glow });
        }
    }

    /// <summary>Rewards of this kind fly here from now on, as long as the widget exists. Screens register their counters when they open.</summary>
    public static void RegisterTarget(object kind, Widget target) => targets[kind] = target;

    public static Widget? GetTarget(object? kind) => kind is not null && targets.TryGetValue(kind, out var target) ? target.Value : null;

    /// <summary>The reward's icon pops out, rises and fades.</summary>
    /// <param name="nest">As for an effect.</param>
    public UI_CollectFeedback ShowLootFX(Vector2 pos, int amount, object? dropType, int keyIndex = -1, Node? nest = null)
    {
        var feedback = feedbacks.Take();
        Lay(feedback, nest ?? FxNest);
        feedback.ShowFeedback(pos, dropType, amount, keyIndex, feedbacks.GiveBack);
        return feedback;
    }

    public UI_CollectFeedback ShowLootFX(Vector2 pos, ItemDrop itemDrop) =>
        ShowLootFX(pos, itemDrop.Amount, itemDrop.DType, itemDrop.KeyIndex);

    /// <summary>The little burst in which a reward leaves its place.</summary>
    internal void ShowTaken(Vector2 pos, Node? nest = null)
    {
        ShowFX(FXtype.n_Plin, pos, nest);
        ShowFX(FXtype.n_NewSmokeSimple, pos, nest);
        ShowFX(FXtype.n_Sparkles, pos, nest);
    }

    /// <param name="startPos">In the world.</param>
    /// <param name="showFeedback">Says how much it was, where it was taken.</param>
    /// <param name="nest">Where that is said, as for an effect.</param>
    public void ShowFlyingItemFX(
        Vector2 startPos,
        Widget? endTarget,
        int amount,
        object itemType,
        bool showFeedback = false,
        int keyIndex = -1,
        Node? nest = null
    )
    {
        if (showFeedback)
        {
            ShowLootFX(startPos, amount, itemType, keyIndex, nest);
            ShowTaken(startPos, nest);
        }
        if (endTarget is not { Destroyed: false })
            return;
        UI_HUD.Instance?.Peek(endTarget);
        var count = GetParticleCount(itemType, amount);
        for (var i = 0; i < count; i++)
            Fly(startPos, endTarget, count, itemType, keyIndex);
    }

    /// <summary>The number of flying copies grows with the amount.</summary>
    internal static int GetParticleCount(object itemType, int amount) =>
        (itemType, amount) switch
        {
            (LocalPrize.SlotsPoints, > 4999) => 40,
            (LocalPrize.SlotsPoints, > 2000) => 30,
            (LocalPrize.SlotsPoints, > 1000) => 20,
            (LocalPrize.SlotsPoints, _) => Math.Min(amount / 6 + 2, PARTICLE_MAX),
            (LocalPrize.FantasyPerkPoints, _) => 1,
            (Currency.Gold, > 10_000_000) => 20,
            (Currency.Gems, > 10_000) => 50,
            (Currency.Gems, > 5000) => 40,
            (Currency.Gems, > 2000) => 30,
            (Currency.Gems, > 1000) => 20,
            (Currency.Mutagens, _) => Math.Clamp(amount / 10, 1, PARTICLE_MAX),
            _ => Math.Min(amount, PARTICLE_MAX),
        };

    void Fly(Vector2 from, Widget target, int count, object kind, int keyIndex)
    {
        var particle = particles.Take();
        Lay(particle, FxNest);
        var (picture, colour) = ItemDrop.LookOf(kind, keyIndex);
        Tweens.Kill(particle); // ends the motion of a flight that was cut short
        particle.Icon.Show("Interface", picture, 44);
        particle.Icon.Colour = Colour.White;
        particle.Glow.Colour = colour.WithAlpha(0.5f);

        var spread = Math.Min(count, 20) * 7 + 8;
        var start =
            from * ScreenX.UnitsPerWorld
            + new Vector2(GameRandom.Shared.Next(-spread, spread + 1), GameRandom.Shared.Next(-spread, spread + 1));
        var last = target.Node.StagePosition;
        var bow = (GameRandom.Shared.NextSingle() - 0.5f) * 260;
        particle.Node.StagePosition = start;
        particle.Node.Scale = Vector2.One;
        Core.PunchMe(particle.Icon, 0.5f, 0.3f);
        Core.GlowMe(particle.Icon, 0.6f, 3);
        Tweens.Value(particle, 0, 1, 0.5f + GameRandom.Shared.NextSingle() * 0.45f, Move).OnComplete(Land);

        // The target may move meanwhile, or close with its screen: then the counter below it takes over.
        void Move(float t)
        {
            if (target.Destroyed && GetTarget(kind) is { } next)
            {
                target = next;
                UI_HUD.Instance?.Peek(next);
            }
            if (!target.Destroyed)
                last = target.Node.StagePosition;
            var way = Math.Clamp(AnimationList.FlyingLoot(t), 0, 1);
            var across = Vector2.Normalize(new Vector2(start.Y - last.Y, last.X - start.X) + new Vector2(0.01f));
            particle.Node.StagePosition = Vector2.Lerp(start, last, way) + across * bow * MathF.Sin(way * MathF.PI);
        }

        void Land()
        {
            if (!particle.Node.Active)
                return; // the screen was cleared meanwhile
            particles.GiveBack(particle);
            OnLanded(kind, target);
        }
    }

    void OnLanded(object kind, Widget target)
    {
        alternateSound = !alternateSound;
        switch (kind)
        {
            case Currency.Gold or Currency.Silver:
                SoundManager.PlaySFX(SFX.CoinSoft);
                break;
            case Currency.Gems:
                if (alternateSound)
                    SoundManager.PlaySFX(SFX.GemCollect);
                break;
            case Currency.XP:
                if (alternateSound)
                    SoundManager.PlaySFX(SFX.XpCollect, 0.6f);
                break;
            default:
                SoundManager.EnergyCharge();
                break;
        }
        if (target.Destroyed)
            return;
        if (UI_HUD.Instance is { } hud && hud.Highlight(target))
            return;
        Core.PunchMe(target, 0.5f, 0.2f);
        Core.GlowMe(target, 0.3f, 3);
    }
}
