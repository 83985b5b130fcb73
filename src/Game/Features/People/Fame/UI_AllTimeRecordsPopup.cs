using Game.Profiles;

namespace Game.Fame;

/// <summary>Who holds each event's all-time record. The hall of fame has asked for them already.</summary>
public sealed class UI_AllTimeRecordsPopup : PopupHelper
{
    static readonly Theme theme = FameLooks.Theme with { Rgb = 0x9446DA, Pattern = "stars", Air = Air.Sparks, Ribbon = Style.Purple };

    Listing<UI_AllTimeRecordsPopup_Widget> widgets = null!;
    Node loadingIcon = null!;

    [Layout("UI/AllTimeRecordsPopup")]
    static Node Build(UI_AllTimeRecordsPopup s) =>
        Kit.TaskScreen(
            s,
            new Page(theme, "hof_records_title") { Says = "hof_says_records" },
            (s.widgets = Kit.ListOf(UI_AllTimeRecordsPopup_Widget.Build())).Holding(s.loadingIcon = Kit.Loading().At(0, -260))
        );

    protected override void Setup()
    {
        Listen(AllTimeRecordsData.Arrived, RefreshWidgets);
        RefreshWidgets();
    }

    void RefreshWidgets()
    {
        if (loadingIcon.Active = !AllTimeRecordsData.IsLoaded)
            return;
        widgets.Show([
            .. from ranked in UserData.MyHallOfFame.Events
            let record = AllTimeRecordsData.Of(ranked.Event)
            let holder = record is null ? null : AllTimeRecordsData.HolderOf(record)
            where holder is not null
            select (record!, holder),
        ]);
    }
}

/// <summary>A row of a ranking, with the event's medal in the place of the rank.</summary>
public sealed class UI_AllTimeRecordsPopup_Widget : Component, IShows<(AllTimeRecordsData.AllTimeRecord Record, FriendProfile Holder)>
{
    RankRow row = null!;
    Sprite medal = null!;
    HofEvents shown;

    public static UI_AllTimeRecordsPopup_Widget Build()
    {
        var row = Kit.RankRow("trophy_big");
        var medal = Kit.Icon(Kit.Atlas, FameLooks.MedalOf(HofEvents.Arena), 92).At(54 - Kit.PageWidth / 2, 2);
        var widget = new UI_AllTimeRecordsPopup_Widget { row = row, medal = medal };
        medal.Holding(Kit.Touch(92, 92, widget.OnMedalClicked).Named("record medal"));
        return row.Holding(medal).Node.Add(widget);
    }

    void OnMedalClicked() => FameLooks.ExplainMedal(medal, shown);

    public void Show((AllTimeRecordsData.AllTimeRecord Record, FriendProfile Holder) data)
    {
        var ranked = FameRules.Of(data.Record.eventType);
        medal.Name = FameLooks.MedalOf(shown = ranked.Event);
        row.Show(
            UI_LeaderboardWidget.StandingOf(data.Holder, ranked.Board) with
            {
                Detail = FameLooks.NameOf(ranked.Event),
                ScoreText = Kit.Amount(ranked.Points(data.Record.ParsedScore)),
            }
        );
        row.Rank.Node.Active = false; // the medal lies there
    }
}
