namespace Game.Summon;

public sealed partial class UI_RecruitPopup_BonusBar
{
    UI_RecruitPopup popup = null!;
    Widget fader = null!;
    ItemDrop prizeDrop = null!,
        reqDrop = null!;
    Sprite readyGlow = null!,
        padlock = null!;
    Label hint = null!;
    Bar bonusBar = null!;
    Label[] bonusLabels = [];
    AutoTooltipHelper autoTipperReward = null!,
        autoTipperReq = null!;

    internal static UI_RecruitPopup_BonusBar Build(UI_RecruitPopup popup)
    {
        var s = new UI_RecruitPopup_BonusBar { popup = popup, fader = new Widget() };
        s.reqDrop = Kit.Cost(46).At(-302, 0);
        s.reqDrop.AmountLabel!.Node.Active = false;
        s.reqDrop.AmountLabel = null;
        s.bonusBar = Kit.Bar(440).At(-38, -16);
        s.bonusLabels = [s.bonusBar.Text!];
        s.autoTipperReq = s.reqDrop.ItemSprite!.Explained().Node.Get<AutoTooltipHelper>()!;
        s.prizeDrop = Kit.Item(76).Explained().At(262, 0);
        s.autoTipperReward = s.prizeDrop.Node.Get<AutoTooltipHelper>()!;
        s.readyGlow = Kit.Plate("glow_frame", 76, 76).Tinted(Token.Gold).At(262, 0).Off();
        s.readyGlow.Additive = true;
        s.padlock = Kit.Icon(Kit.Atlas, "padlock_gold", 34).At(298, 30).Off();
        var plate = Kit.Plate("glass", 700, 96)
            .Holding(
                Kit.Loud("summon_bonus", Token.Body).Golden().Left().At(-256, 22),
                s.hint = Kit.Loud("", Token.Caption, 330).Right().At(180, 22),
                s.reqDrop,
                s.bonusBar,
                s.readyGlow,
                s.prizeDrop,
                s.padlock
            );
        return new Node("bonus", Kit.Bare(plate, 700, 96, s.BonusClicked)).With(s.fader).Add(s);
    }
}
