using static Rules.Enums;

namespace Rules;

/// <summary>Numbers of the weekly events and sales.</summary>
public static class EventRules
{
    public static int LoginCardLastDay(TuningTable tuning) => tuning.GetValue(TuningStats.Sale_LoginCard_Days, 1, true);

    public static int CurrencyQuestRequirement(TuningTable tuning, int quest) =>
        tuning.GetValue(TuningStats.Event_Misc_NewCurrency_QuestsRequirements, quest, true);
}
