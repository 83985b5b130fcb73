/*
 * Runs the scrapyard screen. A tap is first booked in the model, and Punch then plays the blow and
 * redraws at the moment of contact. RefreshVisuals derives bar, labels and buttons from the model,
 * so it has to follow a change there. Once the gifts of a wreck are collected, LaunchCarPicker
 * waits for the next rolls if need be and opens the picker, and OnCarPicked drops the new car in.
 */
using Game.LiveEvents;

namespace Game.CarSmash;

/// <summary>The scrapyard: a fighter, a car, and four gifts on its damage bar.</summary>
public sealed partial class UI_EventsPopup_CarSmash : BoardGameScreen
{
    /// <summary>Seconds after the last hit in which a tap without hammers is taken for one tap too many and opens no prompt.</summary>
    const float OneTapTooMany = 5;

    CarView car = null!;
    Node parking = null!;
    LargeFighter hero = null!;
    UI_EventsPopup_CarSmash_ToolTip[] giftWidgets = [];
    Bar bar = null!;
    Label nameLabel = null!,
        perkLabel = null!;
    ButtonHelper smashButton = null!,
        claimButton = null!,
        nextButton = null!,
        friendsButton = null!;
    /// <summary>
    /// Lies so far back that a tap without hammers before the first hit opens the prompt at once.
    /// </summary>
    double lastUse = double.MinValue;
    /// <summary>
    /// The first blocks taps during a critical blow, while normal blows may overlap. The second
    /// marks the screen as busy while rolls are awaited.
    /// </summary>
    bool isCriting,
        isWaiting;
    int blows;

    public override bool IsBusy => isWaiting;
    protected override CarSmashGame Model => CarSmashGame.Instance;
    /// <summary>
    /// Fetched anew at each use, since an answer may replace the object while a routine waits.
    /// </summary>
    CarSmashData SmashData => Model.SmashData;

    protected override void Setup()
    {
        hero.Show(HeroDB.GetRawData(HeroName.Geno)!._prefix);
        car.Show(SmashData.PerkIndex, SmashData.Progress);
        // The list of friends decides whether the friends button carries a note.
        Listen(UserData.Friends.Changed, _ => RefreshVisuals());
        RefreshVisuals();
    }

    protected override void OnReturn()
    {
        base.OnReturn();
        RefreshVisuals();
    }

    void RefreshVisuals()
    {
        var data = SmashData;
        // Without the cast, whole-number division would keep the bar at 0 until the damage is
        // full.
        bar.Run(data.Progress / (float)CarSmashData.FullHp, 0.2f);
        bar.Text!.Text = $"{data.Progress}%";
        nameLabel.Text = UI_EventsPopup_CarSmash_CarPicker.NameOf(data.PerkIndex);
        perkLabel.Text = UI_EventsPopup_CarSmash_CarPicker.PerkText(data.PerkIndex);
        foreach (var gift in giftWidgets)
            gift.UpdateVisuals(data);
        // The buttons follow the life of a car: hit until it is wrecked, claim until the gifts are
        // taken, then go on to the next.
        smashButton.Node.Active = !data.IsWrecked;
        claimButton.Node.Active = data is { IsWrecked: true, IsAllCollected: false };
        nextButton.Node.Active = data.IsAllCollected;
        friendsButton.Note(Model.IsBonusNotiOn ? "!" : "");
    }

    void OnSmashClicked()
    {
        if (isCriting || SmashData.IsWrecked)
            return;
        // Read before the hit, which raises the progress at once. Punch needs both values to tell
        // which parts come off.
        var before = SmashData.Progress;
        // The pattern fails on null, when no hit was made. Then hammers in stock mean a new day, a
        // hit less than 5 seconds ago means a plain refusal, and otherwise the prompt opens.
        if (Model.Hit() is var (damage, isCritical))
        {
            lastUse = Time.RealNow;
            StartRoutine(Punch(before, SmashData.Progress, damage, isCritical));
        }
        else if (Inventory.EventHammers > 0)
            return; // a new day begins
        else if (Time.RealNow < lastUse + OneTapTooMany)
            Core.Refuse(NotEnough);
        else
            OutOfCurrency();
    }

    /// <summary>
    /// Gets its values as arguments because further taps can move the model on while this blow
    /// still swings.
    /// </summary>
    IEnumerator Punch(int before, int after, int damage, bool isCritical)
    {
        isCriting = isCritical;
        if (isCritical)
            hero.Skill(fps: 24);
        else
            hero.Attack(fps: 32);
        Tweens.Complete(hero.Node);
        hero.Node.PunchMove(new(isCritical ? 70 : 36, 0), 0.3f, 1, 0);
        SoundManager.PlaySFX(isCritical ? SFX.SpecialWhoosh : SFX.FastShoosh);
        yield return Wait.Seconds(isCritical ? 0.27f : 0.1f); // the uppercut is the last of three blows

        car.Hit(before, after, isCritical);
        RefreshVisuals();
        Core.PunchMeSoft(bar);
        SoundManager.PlaySFX(isCritical ? SFX.PlainExplosion : SFX.Headbutt);
        if (FXManager.Instance is { } effects)
        {
            effects.ShowFX(FXtype.HitImpact, Above(-170, 110));
            // The numbers take three places in turn: x is -20, then 90, then -130, then -20 again.
            effects.ShowDamageFX(
                $"{damage}%",
                Above(++blows % 3 * 110 - 130, 290), // side by side, so that fast hits stay readable
                isCritical ? DamageFXType.Crit : DamageFXType.Normal,
                null
            );
            if (isCritical)
                effects.ShowDamageFX(LanguageManager.Get("battle_crit"), Above(0, 290), DamageFXType.DoubleCrit, null);
            // Tests this blow's own end value, so a swing that began before the wrecking one sets
            // off no explosion.
            if (after >= CarSmashData.FullHp)
            {
                SoundManager.PlaySFX(SFX.OldExplosion);
                effects.ShowFX(FXtype.n_NewExplosionBig, Above(0, 130));
                effects.ShowText(LanguageManager.Get("totalled").ToUpperInvariant(), Above(-116, 200), TextTypes.Green);
            }
        }
        // A normal blow holds no lock. A critical one keeps taps out for another 0.15 seconds.
        if (!isCritical)
            yield break;
        yield return Wait.Seconds(0.15f);
        isCriting = false;
    }

    /// <summary>A place in the world, by its distance from where the car stands.</summary>
    Vector2 Above(float x, float y) => (parking.StagePosition + new Vector2(x, y)) / ScreenX.UnitsPerWorld;

    void OnAnyGiftCollected()
    {
        // The ready gifts are looked up before Kit.Claim can run CollectGifts, after which they
        // would no longer count as ready.
        Kit.Claim(Model.CollectGifts, SmashData.ReadyGifts().Select(gift => giftWidgets[gift].Reward));
        RefreshVisuals();
    }

    void OnNextClicked()
    {
        SoundManager.ClickPositive();
        StartRoutine(LaunchCarPicker());
    }

    /// <summary>The rolls of the next car come with the answer to the last hits.</summary>
    IEnumerator LaunchCarPicker()
    {
        if (SmashData.NextRollData is null)
        {
            isWaiting = true;
            BufferManager.Instance?.ShowOverlay(true);
            // Waits only as long as calls are queued. If the queue empties without bringing rolls,
            // the overlay goes and the player gets feedback instead of an endless wait.
            while (SmashData.NextRollData is null && PlayFabController.IsAnyQueued())
                yield return null;
            BufferManager.Instance?.ShowOverlay(false);
            isWaiting = false;
        }
        // Kept because picking a car raises Index, and the difference is what the wreck was worth:
        // from 12 to 15 makes 3 points.
        var wrecked = SmashData.Index;
        if (SmashData.NextRollData is null)
            BufferManager.ShowQueueLagFeedback();
        else
            Screens.Open<UI_EventsPopup_CarSmash_CarPicker>(s => s.Picked = () => OnCarPicked(SmashData.Index - wrecked));
    }

    /// <param name="points">Those of the wreck that makes way.</param>
    void OnCarPicked(int points)
    {
        FXManager.Instance?.ShowFlyingItemFX(Above(0, 160), TrackIcon.Get<Widget>(), points, PointsIcon);
        car.Show(SmashData.PerkIndex, SmashData.Progress);
        // Brings the car to rest first, since the drop from 420 ends at the height the node has
        // now.
        Tweens.Complete(car.Node);
        car.Node.MoveYTo(420, 0.6f).From().Ease(Ease.OutBounce);
        SoundManager.PlaySFX(SFX.ChestOpen);
        FXManager.Instance?.ShowFX(FXtype.FancySmokeBig, Above(0, 80));
        RefreshTrack();
        RefreshVisuals();
    }

    void OnFriendsClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_EventsPopup_CarSmash_FriendsPage>();
    }
}
