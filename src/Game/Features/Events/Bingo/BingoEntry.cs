using Game.LiveEvents;
using Game.Lobby;
using Game.Progression;

namespace Game.Bingo;

[EventCard(EventType.BingoWeek)]
sealed class BingoEntry : EventEntry
{
    public override string Title => BingoGame.IsActive ? "event_bingo_title_thanksgiving" : "bingo_market_title";
    public override string Info => BingoGame.IsActive ? "event_info_bingo_" + UserData.Events.BingoPosfix : "bingo_market_last_day";
    public override string Picture => "event_card_bingo_" + UserData.Events.BingoPosfix;
    public override bool IsListed => BingoGame.IsActive || BingoGame.IsStoreOpen;
    public override bool IsNotifiable => BingoGame.IsAnyNotiOn;
    public override DateTime? EndsAt => BingoGame.IsActive ? base.EndsAt : GameCalendar.StartOfDay(UserData.LastLoginDay + 1);

    public override EventGoal? Goal =>
        BingoGame.IsActive && UserData.MyBingoData is var bingo
            ? new(bingo.Points, BingoGame.Track.Needs(bingo.Milestones), BingoGame.Track.RewardAt(bingo.Milestones))
            : null;

    public override PopupHelper? Open() => BingoGame.IsActive ? Screens.Open<UI_BingoWeek>() : Screens.Open<UI_BingoWeek_Market>();
}

/// <summary>Leads to the bingo in its last two days.</summary>
sealed class BingoShortcut() : LobbyShortcut(50)
{
    public override bool IsOn =>
        !XpUnlocksManager.IsEventsLocked
        && Statistics.Quests.IsBeginnersQuestCompleted
        && RefreshTimer.IsSecondLastWeekDay
        && BingoGame.IsActive;

    public override string Icon => "mini_bingo_" + UserData.Events.BingoPosfix;
    public override string Text => "bingo_sign";
    public override DateTime Ends => UserData.WeeklyTime;
    public override bool WantsPlayer => BingoGame.IsAnyNotiOn;

    public override void Open() => StateManager.GoTo(ScreenState.Events, EventType.BingoWeek);
}
