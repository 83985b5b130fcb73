/*
 * Plays the versus animation before a guild raid and hands over to the battle screen. Build lays
 * out both banners from the raid's data, with the rival's face, name and level left to be filled
 * in later. Setup slides the banners in and starts the ShowJumbotron routine, which polls
 * Fight.Defender while random faces flicker. Once a defender is there it is revealed and the
 * banners slide out; without one the reveal is skipped. Both ways end by closing the popup and
 * entering the battle state with the fight's mode.
 */
using Game.Battle;

namespace Game.ClubSmash;

/// <summary>The versus screen: faces flicker while the backend fights, then the opponent is shown and the battle begins.</summary>
public sealed class UI_ClubSmashBattleTransition : PopupHelper
{
    /// <summary>
    /// Counted in ticks of 0.1 seconds: the flicker lasts at least 0.6 seconds even when the
    /// defender is known at once, and about 6 seconds at most.
    /// </summary>
    const int LeastFaces = 6,
        // After this many the battle's scene takes over the waiting, and leads back if no answer comes.
        MostFaces = 60;

    /// <summary>
    /// Must be set before the layout is built, since Build reads its Raid and Scene. The routine
    /// later watches the same object for the Defender.
    /// </summary>
    public SmashFight Fight { get; set; } = null!;

    UI_AvatarWidget mine = null!,
        theirs = null!;
    Label theirName = null!,
        theirLevel = null!;
    Node myBanner = null!,
        theirBanner = null!,
        versus = null!,
        vulnerable = null!;

    public override bool IsBusy => true;
    public override bool HoldsPrompts => true;

    [Layout("UI/ClubSmashBattleTransition")]
    static Node Build(UI_ClubSmashBattleTransition s)
    {
        var raid = s.Fight.Raid;
        s.myBanner = Banner(1, Style.Blue, raid.MyFactionRoll, UserData.MyGuildData?.Name, out s.mine, out var myName, out var myLevel);
        s.theirBanner = Banner(
            -1,
            Style.Vermilion,
            raid.EnemyFactionRoll,
            Smash.RivalOf(raid).Name,
            out s.theirs,
            out s.theirName,
            out s.theirLevel
        );
        (myName.Text, myLevel.Text) = (Label.Escape(new Profiles.FriendProfile().ShownName), MivvoHelper.FormatLevel(Statistics.XpLevel));
        return new Node(
            "versus screen",
            Kit.Scenery(s.Fight.Scene.ToString(), 0.35f),
            Kit.Part("rays_gold").Sized(1300, 1300).Faded(0.5f).Spinning(30),
            s.myBanner,
            s.theirBanner,
            s.versus = Kit.Part("burst").Fit(250, 250).Holding(Kit.Loud("smash_versus", 96, 170).At(0, 4)),
            Kit.Ribbon(SmashLooks.Name(raid.LocationRoll), 400).Node.Parent!.With(new Anchor(Edge.Top, -90)),
            s.vulnerable = Kit.Across(
                    Token.S12,
                    Kit.Icon(Kit.Atlas, "shield_smash_icon_off", 64),
                    Kit.Loud("smash_vulnerable", Token.Title, 520).Golden()
                )
                .On("glass")
                .At(0, -500)
                .Off()
        ).With(new TouchArea { Size = new(ScreenX.Width, ScreenX.MaxHeight) });
    }

    /// <param name="side">1 above with the face at the left, -1 below with it at the right.</param>
    static Node Banner(
        int side,
        Style style,
        ColorType faction,
        string? guild,
        out UI_AvatarWidget face,
        out Label name,
        out Label level
    ) =>
        new Node(
            "banner",
            Kit.Plate($"card_{style.Word()}", 900, 270).Turned(5),
            (face = Kit.Avatar(ground: side > 0 ? "blue" : "red")).Scaled(2).At(side * -220, side * -18),
            Kit.Icon(Kit.Atlas, SmashLooks.Picture(faction), 80).At(side * -130, side * -18 - 74),
            Kit.Down(
                    Token.S4,
                    name = Kit.Loud("", 44, 420).Named("player name"),
                    Kit.Loud(Label.Escape(guild ?? ""), Token.Body, 400).Golden(),
                    level = Kit.Loud(" ", Token.Body, 400)
                )
                .At(side * 126, side * 12)
        ).At(0, side * 230);

    protected override void Setup()
    {
        mine.RefreshMe(Statistics.AvatarIndex);
        // The tween runs from the offset to the laid-out place, so the banner comes in from the
        // left while the rival's comes from the right.
        myBanner.MoveTo(myBanner.Position - new Vector2(900, 80), 0.4f).From().Ease(Ease.OutExpo);
        theirBanner.MoveTo(theirBanner.Position + new Vector2(900, 80), 0.4f).From().Ease(Ease.OutExpo);
        versus.ScaleTo(0, 0.45f).From().Ease(Ease.OutBack);
        StartRoutine(ShowJumbotron());
    }

    IEnumerator ShowJumbotron()
    {
        SoundManager.PlaySFX(SFX.SlideSlow, 0.5f);
        var faces = HeroDB.GetAllHeroDataRaw();
        // && binds before ||, so the first six ticks run whatever the answer. After them the loop
        // goes on just while there is no defender, no refusal and fewer than 60 ticks.
        for (var tick = 0; tick < LeastFaces || Fight.Defender is null && !BattleManager.IsRefused && tick < MostFaces; tick++)
        {
            theirs.RefreshMe(faces[GameRandom.Shared.Next(faces.Length)]._index);
            // The number of question marks runs from 1 to 6 and starts again: tick 5 gives six,
            // tick 6 gives one.
            theirName.Text = new('?', tick % 6 + 1);
            SoundManager.TickTiny();
            yield return MivvoHelper.MivvoWait(0.1f);
        }
        // Still null after a refusal or the last tick. The reveal is then left out, but the battle
        // state is entered all the same.
        if (Fight.Defender is { } who)
        {
            theirs.RefreshMe(who.AvatarIndexRaw);
            (theirName.Text, theirLevel.Text) = (Label.Escape(who.ShownName), MivvoHelper.FormatLevel(who.XpLevel));
            // The sign was built switched off and appears just for a defender without shields.
            vulnerable.Active = Fight.Shields == 0;
            Core.ShakeMe(theirBanner, 24, 0.6f);
            Core.PunchMe(versus, 0.5f, 0.3f);
            Core.PunchMeSoft(vulnerable);
            SoundManager.PlaySFX(SFX.SlotsRollStop, 1f);
            SoundManager.PlaySFX(SFX.Gong, 0.5f);
            yield return MivvoHelper.MivvoWait(1.3f);
            // Each banner leaves in the direction it was already travelling, so mine crosses to
            // the right. The wait of 0.35 seconds below matches these tweens, so that the popup
            // closes when they are done.
            myBanner.MoveTo(myBanner.Position + new Vector2(900, 80), 0.35f).Ease(Ease.InBack);
            theirBanner.MoveTo(theirBanner.Position - new Vector2(900, 80), 0.35f).Ease(Ease.InBack);
            versus.ScaleTo(0, 0.35f).Ease(Ease.InBack);
            SoundManager.PlaySFX(SFX.SlideSoftReverse);
            yield return MivvoHelper.MivvoWait(0.35f);
        }
        QuitPopup();
        StateManager.GoTo(ScreenState.InBattle, Fight.Mode);
    }
}
