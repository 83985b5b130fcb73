/*
 * Shows one kind of shard as a tile and answers, for the lobby, whether any kind deserves a badge.
 * Init binds a tile to its kind, RefreshValues reads the inventory again and repaints, and a tap
 * opens the shard picker with this tile as its source of amounts. The static half works without
 * any tile, from the inventory and a "seen" key per kind in Settings. CheckForNotiBlink sets that
 * key, and CheckForNotiClear deletes it once the shards no longer suffice.
 */
using Game.Lobby;

namespace Game.Summon;

/// <summary>One of the three kinds on the shards page: how many the player has, what one fighter takes.</summary>
public sealed partial class UI_RecruitPopup_ShardWidget : Component
{
    /// <summary>
    /// The order is binding: isPurple, isHeroCard and the picker's titles and ribbons all go by the
    /// index in this array.
    /// </summary>
    public static readonly Currency[] shardTypes = [Currency.ShardsHeroBlue, Currency.ShardsHeroPurple, Currency.HeroCard];

    internal Currency _type;
    /// <summary>
    /// _index stays at -1 until Init, so a new tile is neither purple nor a hero card.
    /// </summary>
    internal int _index = -1,
        _amount,
        _req;
    /// <summary>
    /// Null until the first ToggleMe, so that call always paints, whether the kind is ready or not.
    /// </summary>
    bool? isOn;

    // ---------- for the lobby ----------

    /// <summary>The shards page has a badge: for a beginner whenever something is ready, later only until they have seen it.</summary>
    public static bool IsNotifiable =>
        UI_Hub_Widget.IsRecruitBeginnersQuestAchieved
            ? shardTypes.Any(static type => IsCurrencyNotifiable(type) && !Settings.Has(GetKeyName(type)))
            : IsAnyShardReady;

    public static bool IsAnyShardReady => shardTypes.Any(IsCurrencyNotifiable);

    /// <summary>
    /// Exactly enough counts: 50 shards at a cost of 50 are ready, 49 are not.
    /// </summary>
    public static bool IsCurrencyNotifiable(Currency curr) => Inventory.GetCurrency(curr) >= Inventory.GetShardCost(curr);

    public static string GetKeyName(Currency curr) => "noti_" + curr;

    /// <summary>
    /// Forgets that the badge was seen once the kind is no longer ready, so it can appear again
    /// when enough shards are collected. A kind that is still ready keeps its key, and other
    /// currencies are ignored.
    /// </summary>
    public static void CheckForNotiClear(Currency curr)
    {
        if (shardTypes.Contains(curr) && !IsCurrencyNotifiable(curr))
            ResetNotiKey(curr);
    }

    public static void CheckForAllNotiClear()
    {
        foreach (var type in shardTypes)
            CheckForNotiClear(type);
    }

    public static void ResetNotiKey(Currency curr) => Settings.Delete(GetKeyName(curr));

    // ---------- the tile ----------

    public bool isReady => _amount >= _req;
    /// <summary>
    /// Concerns one fighter only; the picker limits larger counts itself.
    /// </summary>
    public bool isAffordable => isReady;
    public bool isHeroCard => _index == 2;
    public bool isPurple => _index == 1;

    public Sprite GetIcon() => itemDrop.ItemSprite!;

    /// <summary>
    /// Must run before the tile is refreshed or tapped. The cost is read here once, the amount at
    /// each refresh.
    /// </summary>
    public void Init(int index)
    {
        (_index, _type) = (index, shardTypes[index]);
        _req = Inventory.GetShardCost(_type);
        RefreshValues();
    }

    public void RefreshValues()
    {
        _amount = Inventory.GetCurrency(_type);
        itemDrop.UpdateMyVisuals(_type, _amount);
        itemDrop.ShowNotification(isReady, false);
        bar.Paint(
            isReady ? Style.Amber
            : isPurple ? Style.Purple
            : isHeroCard ? Style.Pink
            : Style.Blue
        );
        // The cast avoids integer division, which would give 0 for 30 of 50 instead of 0.6. With
        // more shards than needed the value passes 1.
        bar.Run((float)_amount / _req);
        bar.Text!.Text = isHeroCard ? IntX.GuccifyMe(_amount) : $"{IntX.GuccifyMe(_amount)}[D8D1FF]/{_req}";
        ToggleMe(isReady);
    }

    /// <summary>The look of a kind that can be used.</summary>
    public void ToggleMe(bool on)
    {
        if (isOn == on)
            return;
        isOn = on;
        bg.Name = on ? "card_on" : "card_night";
        Core.GlowMe(bg);
        if (on)
            Core.PunchMe(itemDrop, 0.5f, 0.2f);
    }

    /// <summary>
    /// A full bag is refused here already, before the picker opens.
    /// </summary>
    internal void OnBgClicked()
    {
        if (Inventory.BagRoom > 0)
        {
            SoundManager.Click(true);
            _navi.LaunchShardPicker(this);
            return;
        }
        Core.Refuse(LanguageManager.Get("fighter_slots_info"));
    }

    /// <summary>Blinks once when the shards have become ready.</summary>
    public void CheckForNotiBlink()
    {
        if (isReady && !Settings.Has(GetKeyName(_type)))
            StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return MivvoHelper.MivvoWait(0.25f);
            // Checked again because the shards may have been spent during the wait; the key is
            // then not written, and a later readiness can still blink.
            if (isReady)
                Settings.SetInteger(GetKeyName(_type), 1);
            BlinkMeUp();
        }
    }

    public void BlinkMeUp()
    {
        // An item without a badge has nothing to punch.
        if (itemDrop.Notification is { } badge)
            Core.PunchMe(badge, 0.5f, 0.3f);
    }
}
