using static Game.Progression.XpUnlocksManager;
using static Rules.XpUnlockRules;

namespace Game.Progression;

/// <summary>
/// The guide's talk when a feature has opened or a new player takes a step. It comes line by line; a tap
/// asks for the next one.
/// </summary>
public sealed partial class UI_UnlockPopup : Component
{
    static Ref<UI_UnlockPopup> instance;

    object type = XpUnlockType.None;

    /// <summary>A talk is open: the back key does nothing, and other announcements wait.</summary>
    public static bool IsOn => instance.Exists;

    /// <summary>Runs after the last line is dismissed.</summary>
    public Action? onFinishCallback { get; set; }

    public void Init(object tutorialType)
    {
        type = tutorialType;
        instance = this;
        // What these talks are about lies at the left: the market's gift, the first weapon, the own fighters, the stall's gold, a new level.
        if (
            type
            is XpUnlockType.Market
                or XpUnlockType.Weapon
                or LocalUnlockType.BattleIntro
                or LocalUnlockType.OpenFirstShop
                or LocalUnlockType.HeroLevelUpFinish
        )
            (guide.Node.X, guide.Flip) = (-guide.Node.X, Flip.Horizontal);
        StartRoutine(Talk());
    }

    /// <summary>The tap that starts a feature's announcement also opens its screen, a moment later. The talk stays in front of it.</summary>
    protected override void LateUpdate()
    {
        if (type is XpUnlockType && Screens.Top is { } top && top.Get<PopupHelper>() is not null && top.Get<Panel>()?.Layer is { } layer)
            Node.Get<Panel>()!.Layer = layer + 1;
    }

    /// <summary>Seconds before the talk begins, since some steps show something on the street first.</summary>
    float Pause =>
        type switch
        {
            LocalUnlockType.BeginnersQuest
            or LocalUnlockType.OpenFirstShop
            or LocalUnlockType.ShopUnlockTutorial
            or LocalUnlockType.ShopUnlock
            or LocalUnlockType.ShopUnlockAgain => 1.3f,
            LocalUnlockType.UnlockFirstShop => 0.85f,
            _ => 0.4f,
        };

    List<string> Lines()
    {
        string[] keys = type switch
        {
            LocalUnlockType.ShopUnlock => ["stall_unlock1", "stall_unlock2", "stall_unlock3"],
            LocalUnlockType.ShopUnlockAgain => ["stall_unlock1", "stall_unlock3"],
            LocalUnlockType.ShopUnlockTutorial => ["stall_tutorial_unlock_00", "stall_tutorial_unlock_01", "stall_tutorial_unlock_02"],
            LocalUnlockType.RecruitMissions => ["missions_welcome", "missions_info"],
            _ => [.. Enumerable.Range(0, 98).Select(line => $"unlock_{type}_{line:00}").TakeWhile(LanguageManager.HasKey)],
        };
        List<string> lines = [.. keys.Select(LanguageManager.Get)];
        // The news of a stall and what it sells share a bubble.
        return type is LocalUnlockType.ShopUnlock or LocalUnlockType.ShopUnlockTutorial or LocalUnlockType.ShopUnlockAgain
            ? [$"{lines[0]} {lines[1]}", .. lines.Skip(2)]
            : lines;
    }

    IEnumerator Talk()
    {
        fader.Alpha = 0;
        do yield return MivvoHelper.MivvoWaitNull;
        while (UI_XpLevelUpPopup.Instance is not null || UI_WelcomePopup.Instance is not null);
        fader.Alpha = 1;
        slider.Active = false;
        yield return MivvoHelper.MivvoWait(Pause);
        blackout.AlphaTo(0.9f, 0.2f).RealTime();
        slider.Active = true;
        bubble.Active = false;
        Core.SlideMe(slider, -300, 0.5f);
        SoundManager.PlaySFX(SFX.Slide);
        yield return MivvoHelper.MivvoWait(0.35f);
        foreach (var line in Lines())
        {
            SoundManager.Jump();
            bubble.Active = true;
            Core.PunchMe(bubble, 0.3f, 0.1f);
            writer.Type(line);
            more.Node.Active = false;
            while (writer.IsTyping)
            {
                SoundManager.TickTiny();
                yield return MivvoHelper.MivvoWait(0.07f);
            }
            more.Node.Active = true;
            Core.Log("Waiting for a tap at 0 0."); // the window test follows these lines
            do yield return MivvoHelper.MivvoWaitNull;
            while (!PressUtil.GetPressDown());
            SoundManager.PlaySFX(SFX.BubblePop);
        }
        SoundManager.FastShoosh(false);
        slider.MoveYTo(slider.Y - 700, 0.15f).Ease(Ease.InQuart).RealTime();
        blackout.AlphaTo(0, 0.2f).RealTime();
        yield return MivvoHelper.MivvoWait(0.2f);
        onFinishCallback?.Invoke();
        Node.Destroy();
    }
}
