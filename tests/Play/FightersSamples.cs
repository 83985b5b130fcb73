using Game;
using Game.Heroes;

namespace PlayTests;

public sealed class FightersSamples : Samples
{
    public override string Given => "roster 12; give Progress_Campaign 30, XpLevel 60";

    [Sample<UI_HeroesPopup>]
    const string List = "open Heroes";

    [Sample<Prompt>]
    const string MoreSlots = "open Heroes; tap more beds";

    [Sample<UI_HeroDetailsPopup>]
    const string One = "open Heroes; tap cards/card";

    [Sample]
    const string Skill = "open Heroes; tap cards/card; tap skill mark#3";

    [Sample]
    const string Gear = "open Heroes; tap cards/card; tap what/tabs/tab#5";

    [Sample<Prompt>]
    const string Reset = "open Heroes; tap cards/card; tap reset";

    [Sample<Prompt>]
    const string AllLevels = "open Heroes; untrained; tap all levels";

    [Change]
    const string Trained = One + "; tap level up; wait 1";
}
