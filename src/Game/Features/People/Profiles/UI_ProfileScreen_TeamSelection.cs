/*
 * Offers a key for each team of a profile and reports the chosen one through the selected
 * callback. Build makes the keys hidden, Init stores the profile and picks the first team, and
 * Select redraws the keys and calls back. GetTeam decides whether a team exists, for the keys and
 * for currentTeam alike. One index runs through looks, buttons and ProfileTeams.All, so their
 * order must agree.
 */
namespace Game.Profiles;

/// <summary>One button for each team that a profile has.</summary>
public sealed class UI_ProfileScreen_TeamSelection : Component
{
    /// <summary>In the order of <see cref="ProfileTeams.All"/>.</summary>
    static readonly (string Icon, string Title)[] looks =
    [
        ("nav_battle_icon", "level_team_arena"),
        ("shield_smash_icon_on2", "defense_team"),
        ("hero_class_red", "hero_faction_red"),
        ("hero_class_green", "hero_faction_green"),
        ("hero_class_yellow", "hero_faction_yellow"),
        ("hero_class_blue", "hero_faction_blue"),
        ("hero_class_purple_and_white", "hero_faction_purple_and_white"),
    ];

    readonly List<ButtonHelper> buttons = [];
    Action<BattleTeam> selected = null!;
    Label topLabel = null!;
    FriendProfile? friendProfile;
    int selectionIndex;

    /// <summary>
    /// Worked out anew on each read, and null until Init has stored a profile.
    /// </summary>
    public BattleTeam? currentTeam => GetTeam(selectionIndex);

    /// <summary>The selected team as the backend knows it.</summary>
    public UserDataType GetEnemyTeamKey() =>
        selectionIndex == 0 && friendProfile?.ArenaAttackTeam is null ? UserDataType.ArenaTeamData : ProfileTeams.All[selectionIndex];

    internal static UI_ProfileScreen_TeamSelection Build(Action<BattleTeam> selected)
    {
        var row = new UI_ProfileScreen_TeamSelection { selected = selected, topLabel = Kit.Loud("").Golden().Named("team name") };
        // Each round has its own index variable, so every key keeps the number of its own team.
        foreach (var (index, look) in looks.Index())
            row.buttons.Add(Kit.Key(look.Icon, () => row.OnTeamSelectClicked(index), size: 80).Named("team").Off());
        return Kit.Down(Token.S8, Kit.Across(Token.S12, [.. row.buttons.Select(static button => button.Node)]), row.topLabel).Node.Add(row);
    }

    /// <param name="defends">Begins with the team that defends: the player comes from an opponent, who was shown with its power.</param>
    public void Init(FriendProfile profile, bool defends)
    {
        friendProfile = profile;
        // If the defending team cannot be had at index 1, index 0 is chosen, which falls back to
        // that team when there is no attacking one.
        Select(defends && GetTeam(1) is not null ? 1 : 0);
    }

    /// <summary>
    /// A faction team counts only if it passes IsFactionChecked. With only a defending team, index
    /// 0 returns it and index 1 returns null, so it is not offered twice, and GetEnemyTeamKey then
    /// answers ArenaTeamData for index 0.
    /// </summary>
    BattleTeam? GetTeam(int index) =>
        ProfileTeams.FactionOf(ProfileTeams.All[index]) is { } faction
            ? friendProfile?.BestFactionTeams.GetValueOrDefault(faction) is { } team && team.IsFactionChecked(faction)
                ? team
                : null
            : index == 0
                ? friendProfile?.ArenaAttackTeam ?? friendProfile?.ArenaDefenseTeam
                : friendProfile?.ArenaAttackTeam is null
                    ? null
                    : friendProfile.ArenaDefenseTeam;

    void OnTeamSelectClicked(int index)
    {
        // Init calls Select directly, since this check would swallow its first choice of index 0.
        if (index == selectionIndex)
            return;
        SoundManager.Click(true);
        Select(index);
    }

    void Select(int index)
    {
        // Set first, because currentTeam below reads it.
        selectionIndex = index;
        foreach (var (i, button) in buttons.Index())
            (button.Node.Active, button.Style) = (GetTeam(i) is not null, i == index ? Style.Cream : Style.Night);
        // Without a team the caption stays and nothing is reported.
        if (currentTeam is not { } team)
            return;
        topLabel.Text = LanguageManager.Get(looks[index].Title);
        selected(team);
    }
}
