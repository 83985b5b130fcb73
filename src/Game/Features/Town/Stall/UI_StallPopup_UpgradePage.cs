using Game.Ascension;
using Game.Store;
using Game.Weapons;

namespace Game.Stall;

/// <summary>The next star of the open stall: what it brings, and the building materials that it takes.</summary>
public sealed class UI_StallPopup_UpgradePage : Component
{
    StallData data = null!;
    Node recipe = null!,
        rewards = null!,
        lantern = null!;
    Fact weapon = null!,
        money = null!,
        experience = null!;
    Sprite paper = null!,
        padlock = null!;
    Label title = null!,
        note = null!,
        candles = null!;
    ButtonHelper moreCandles = null!;
    readonly List<UI_RecipeItemWidget> recipeWidgets = [];

    /// <summary>The confirmation is open or the upgrade is being shown; further taps are ignored.</summary>
    bool isUpgraded;

    internal static UI_StallPopup_UpgradePage Build(StallData data)
    {
        var own = new UI_StallPopup_UpgradePage { data = data, recipe = new Node("recipe") };
        const float wide = 264, // for the longest names
            narrow = 180;
        var (gold, xp) = (
            Kit.Fact("stall_coins", MivvoHelper.GetEnumName(Currency.Gold), narrow),
            Kit.Fact("icon_xp_small", "stall_xp", narrow)
        );
        gold.Value.Text = xp.Value.Text = $"[B8EE62]+{StallData.BuffPerStar}%";
        own.weapon = Kit.Fact(Armoury.PictureOf(data.Type), "weapon_" + data.Name.ToLowerInvariant(), wide);
        own.weapon.Node.Named("weapon")
            .Holding(Kit.Icon(Kit.Atlas, "question_mark_simple", 30).At(wide / 2 - 8, 34))
            .Add(new Button(own.OnWeaponClicked));
        (own.money, own.experience) = (gold, xp);
        own.rewards = Kit.Across(10, own.weapon, gold, xp).Node;
        own.paper = Kit.Picture("Street", "").Pivoted(0.5f, 1);
        own.lantern = new Node("lantern", own.paper.Node) { Position = new(0, 126), Scale = new(2.4f) }.With(new Sway(5));
        own.padlock = Kit.Icon(Kit.Atlas, "padlock_gold", 56).Named("star lock").At(-300, 140);
        own.padlock.Node.Add(new Button(own.OnLockClicked) { Margin = new(16) });
        return UI_StallPopup
            .Page(data, "stars")
            .Named("stars")
            .Holding(
                own.title = Kit.Loud("", Token.Heading, 500).At(0, 146),
                own.recipe.At(0, 48),
                own.candles = Kit.Text("", Token.Caption, 620).Light().At(0, -34),
                own.rewards.At(0, -94),
                own.lantern,
                own.padlock,
                own.note = Kit.Paragraph("", 560, 100).Light().Named("note"),
                own.moreCandles = Kit.Key("ascension_coin", OnCandleClicked).Named("more candles").At(288, 126)
            )
            .Add(own);
    }

    static void OnCandleClicked() => Shops.Open(Currency.Candles);

    void OnLockClicked()
    {
        // The check also sets the stage that the tooltip names, which another stall may have changed since the refresh.
        if (!data.IsProgressUnlocked)
            UI_ToolTipWidget.Show(padlock, "stall_upgrade_lock"); // not a text
    }

    internal void Refresh()
    {
        moreCandles.Node.Active = TempleData.IsTempleUnlocked && data.Stars >= StallRules.SilverFromStars;
        var lanternNext = data.Stars >= StallRules.SilverFromStars;
        var (hasRecipe, isOpen) = (data.IsUpgradeable, data.IsUpgradeable && data.IsProgressUnlocked);
        recipe.Active = hasRecipe;
        lantern.Active = !hasRecipe;
        // What is missing takes the place of the gains. The weapon stays: it is the way to its effects.
        money.Node.Active = experience.Node.Active = isOpen;
        rewards.Position = hasRecipe ? new(isOpen ? 0 : -190, -94) : new(0, -122);
        note.Width = hasRecipe ? 350 : 620;
        note.At(hasRecipe ? 138 : 0, hasRecipe ? -94 : -36);
        padlock.Node.Active =
            data.Stars == StallRules.SilverFromStars && Statistics.HardModeLevel < HardModeRules.GetLevelFromStall(data.Type);
        paper.Show("Street", data.Stars >= StallRules.LanternStars ? "street_lantern_0" : "street_lantern_0_off");
        weapon.Value.Text = hasRecipe ? $"{data.Stars} → [B8EE62]{data.Stars + 1}[-] ★" : $"{data.Stars} ★";
        if (data.Stars == StallRules.SilverFromStars - 1)
        {
            // The sixth star does more than raise the gold: from then on the stall can make silver.
            money.Icon.Show(Kit.Atlas, "plat_coin_small", 52);
            money.Caption.Text = MivvoHelper.GetEnumName(Currency.Silver);
            money.Value.Text = "[B8EE62]" + Core.ConvertIntToAbbreviatedString(data.AtStars(StallRules.SilverFromStars).SilverPayout);
        }
        title.Text = LanguageManager.Get(
            data.Stars >= StallRules.LanternStars ? "stall_lantern_burns"
            : lanternNext ? "stall_next_lantern"
            : "stall_next_star"
        );
        note.Text =
            isOpen ? ""
            : data.Stars >= StallRules.LanternStars ? LanguageManager.Get("stall_lantern_info", StallData.AscensionCoinsPayout)
            : !TempleData.IsTempleUnlocked ? LanguageManager.Get("stall_needs_temple")
            : DescribeMissingProgress();
        candles.Text = hasRecipe && lanternNext ? LanguageManager.Get("stall_lantern_brings", StallData.AscensionCoinsPayout) : "";
        if (!hasRecipe)
            return;

        var materials = data.RecipeItemsRequirements.ToList();
        while (recipeWidgets.Count < materials.Count)
            recipeWidgets.Add(recipe.Add(UI_RecipeItemWidget.Build()));
        recipe.Scale = new(Math.Min(1, 5f / materials.Count)); // the sheet is five wide
        for (var i = 0; i < recipeWidgets.Count; i++)
        {
            recipeWidgets[i].Node.Active = i < materials.Count;
            if (i >= materials.Count)
                continue;
            recipeWidgets[i].Node.X = (i - (materials.Count - 1) / 2f) * 132;
            recipeWidgets[i].UpdateRecipeItem(materials[i].Key, UserData.GetMaterial(materials[i].Key), materials[i].Value);
        }
    }

    /// <summary>The lantern raises what the stall makes, gold or silver.</summary>
    internal void ShowCoin(bool isSilver)
    {
        if (data.Stars < StallRules.SilverFromStars)
            return;
        money.Icon.Show(Kit.Atlas, isSilver ? "plat_coin_small" : "stall_coins", 52);
        money.Caption.Text = MivvoHelper.GetEnumName(isSilver ? Currency.Silver : Currency.Gold);
    }

    /// <summary>Names only what the lantern still waits for. The first stall needs no hard stage at all.</summary>
    string DescribeMissingProgress()
    {
        var stage = HardModeRules.GetLevelFromStall(data.Type);
        return Statistics.HardModeLevel >= stage ? LanguageManager.Get("stall_needs_level", data.LevelCap)
            : data.Level >= data.LevelCap ? LanguageManager.Get("stall_upgrade_lock_info", stage)
            : LanguageManager.Get("stall_needs_progress", data.LevelCap, stage);
    }

    internal void OnUpgradeClicked()
    {
        if (StateManager.ScreenState != ScreenState.Stall || isUpgraded)
            return;
        if (!data.IsReadyToUpgrade)
        {
            SoundManager.Deny();
            var materials = data.RecipeItemsRequirements.ToList();
            var isOpen = data.IsUpgradeable && data.IsProgressUnlocked;
            for (var i = 0; isOpen && i < materials.Count; i++)
                if (UserData.GetMaterial(materials[i].Key) < materials[i].Value)
                    recipeWidgets[i].ShowDeny();
            Core.ShowFeedbackBad(isOpen ? LanguageManager.Get("feedback_not_enough_materials") : note.Text);
            return;
        }
        isUpgraded = true;
        SoundManager.SuperClick();
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("shop_upgrade_confirm_title"),
                Message = LanguageManager.Get("shop_upgrade_confirm_msg"),
                ButtonText = LanguageManager.Get("btn_upgrade"),
                YesCallBack = UpgradeShop,
                NoCallBack = CancelUpgrade,
            }
        );
    }

    void OnWeaponClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_WeaponScreen>(s => s.Weapon = data.Type);
    }

    void CancelUpgrade() => isUpgraded = false;

    void UpgradeShop()
    {
        SoundManager.PlaySFX(SFX.StallLevel);
        var (gold, xp) = data.IsOpen ? (data.GoldPayout, data.XpReward) : (0, 0);
        UI_StallPopup.Instance?.SaveCoinChoice();
        data.UpgradeStore();
        var stall = StoreManager.SelectedStore;
        if (UI_StallPopup.Instance?.LeaveTo(ScreenState.MainLobby) == true)
            stall?.AnimateStarLevelUp(gold, xp);
    }
}
