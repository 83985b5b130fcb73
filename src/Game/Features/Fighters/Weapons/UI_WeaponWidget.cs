namespace Game.Weapons;

/// <summary>A weapon on the colour of its stars, or the empty or locked place for one.</summary>
public sealed class UI_WeaponWidget : Component
{
    Sprite ground = null!,
        icon = null!;
    Sprite[] stars = [];
    Node autoMark = null!;
    float size;

    /// <summary>Nothing while it is empty or locked.</summary>
    public WeaponType? Weapon { get; private set; }
    public bool IsAutoEquipped => autoMark.Active;

    /// <summary>Why the place is locked; empty while it is open.</summary>
    public string LockReason { get; private set; } = "";

    /// <summary>By the number of stars.</summary>
    static readonly string[] grounds = ["common", "fine", "rare", "epic", "legend", "red", "star"];

    internal static UI_WeaponWidget Build(float size, Action? tapped = null)
    {
        var s = new UI_WeaponWidget
        {
            size = size,
            ground = Kit.Plate("slot", size, size).Named("ground"),
            icon = Kit.Icon(Kit.Atlas, "plus", 44).Named("icon"),
            stars = [.. Enumerable.Range(0, WeaponRules.MostStars).Select(_ => Kit.Icon(Kit.Atlas, "star_small", size * 0.19f).Off())],
            autoMark = AutoMark(size),
        };
        var node = new Node("weapon", [s.ground, s.icon, .. s.stars.Select(static star => star.Node), s.autoMark]).With(
            new Widget { Size = new(size) }
        );
        if (tapped is not null)
            node.Add(new Button(tapped));
        return node.Add(s);
    }

    /// <summary>The corner mark of gear that auto-equip has chosen.</summary>
    internal static Node AutoMark(float tile) =>
        Kit.Icon(Kit.Atlas, "team_auto_icon", 38).Named("auto").At(tile / 2 - 12, tile / 2 - 12).Node.Off();

    public void ShowWeapon(WeaponType weapon, int count, bool autoEquip = false)
    {
        Show(weapon, "reward_" + grounds[Math.Clamp(count - 1, 0, grounds.Length - 1)], Armoury.PictureOf(weapon), size * 0.86f, count);
        autoMark.Active = autoEquip;
        icon.Alpha = autoEquip ? 0.6f : 1;
    }

    public void ShowEmpty() => Show(null, "slot", "plus", 44, 0);

    public void ShowLocked(string reason)
    {
        Show(null, "slot", "padlock", 44, 0);
        LockReason = reason;
    }

    void Show(WeaponType? weapon, string plate, string picture, float box, int count)
    {
        (Weapon, LockReason, autoMark.Active, ground.Name, icon.Alpha) = (weapon, "", false, plate, 1);
        icon.Show(Kit.Atlas, picture, box);
        var step = size * Math.Min(0.16f, 0.8f / Math.Max(count, 1));
        for (var i = 0; i < stars.Length; i++)
            stars[i].At((i - (count - 1) / 2f) * step, -size * 0.38f).Node.Active = i < count;
    }

    public void BlinkMe(bool on)
    {
        if (on)
            Core.BlinkMe(ground, 0.35f, 3);
        else
            Core.ResetMeWhite(ground);
    }

    /// <summary>Something was put in, or taken out.</summary>
    public void HighlightMe()
    {
        Core.PunchMe(icon, 0.6f, 0.25f);
        Core.GlowMe(ground);
        FXManager.Instance?.ShowFX(FXtype.n_BigPoof, Node.WorldPosition);
        if (Weapon is not null)
            FXManager.Instance?.ShowFX(FXtype.n_Sparkles, Node.WorldPosition);
    }
}
