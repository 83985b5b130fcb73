namespace Game.Stall;

/// <summary>One building material of a recipe: how many the player has, of how many are needed.</summary>
public sealed class UI_RecipeItemWidget : Component
{
    const float Missing = 0.8f;

    Sprite ground = null!,
        icon = null!,
        checkmark = null!;
    Label count = null!;
    MaterialType item;

    internal static UI_RecipeItemWidget Build(float size = 116)
    {
        var own = new UI_RecipeItemWidget
        {
            ground = Kit.Reward("fine", size),
            icon = Kit.Part("material_WoodBlock").At(0, 12),
            count = Kit.Loud("", Token.Body, size - 8).At(0, -size / 2 + 22),
            checkmark = Kit.Icon(Kit.Atlas, "checkmark", 40).At(size / 2 - 12, size / 2 - 12),
        };
        own.ground.Holding(own.icon, own.count, own.checkmark);
        PopupHelper.RegisterButton(own.ground, own.OnItemClick, false);
        return own.ground.Named("material").Node.Add(own);
    }

    public void UpdateRecipeItem(MaterialType material, int has, int needs)
    {
        item = material;
        icon.Show(Kit.Atlas, Enums.GetMaterialName(material), 76);
        count.Text = $"{(has < needs ? ColorList.NewRedStringFormatted : "[A4F090]")}{has}[-]/{needs}";
        ground.Name = has < needs ? "reward_night" : "reward_fine";
        icon.Alpha = 0;
        icon.AlphaTo(has < needs ? Missing : 1, 1);
        checkmark.Node.Active = has >= needs;
    }

    /// <summary>This one is missing.</summary>
    public void ShowDeny()
    {
        foreach (var part in (ReadOnlySpan<Widget>)[icon, count])
        {
            Tweens.Complete(part);
            part.Colour = new Colour(1, 0, 0);
            part.ColourTo(Colour.White.WithAlpha(part == icon ? Missing : 1), 1).Ease(Ease.InQuad);
        }
        Tweens.Complete(icon.Node);
        icon.Node.PunchScale(new Vector2(0.2f), 0.4f);
    }

    void OnItemClick()
    {
        SoundManager.Tick();
        Core.PunchMe(icon, 0.4f, 0.2f);
        Core.GlowMe(ground, 0.5f, 2);
        Core.ShowFeedback(LanguageManager.Get(Enums.GetMaterialName(item)));
    }
}
