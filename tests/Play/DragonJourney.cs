using Game;
using Game.Gear;
using static Rules.Enums;

namespace PlayTests;

/// <summary>Dragons grow by essence, by others and by their equals, and the backend agrees with all of it.</summary>
public sealed class DragonJourney
{
    [Belongings(UserDataType.DragonsData)]
    static IEnumerable<string> OwnedDragons() =>
        from dragon in UserData.Artifacts.All.OrderBy(static dragon => dragon.Id, StringComparer.Ordinal)
        let owners = dragon.Owners.Where(static owner => !string.IsNullOrEmpty(owner.Value)).OrderBy(static owner => owner.Key)
        from line in (string[])
            [$"{dragon.raw.NameRaw} {dragon.Id}: level {dragon.level}", $"Holders of {dragon.Id}: {string.Join(' ', owners)}"]
        where !line.EndsWith(' ')
        select line;

    /// <summary>A nest with the kinds and levels given.</summary>
    static Journey Enter(string gifts, params (int kind, int level)[] dragons)
    {
        var game = new Journey();
        game.Play($"dragons {string.Join(", ", dragons.Select(static dragon => $"{dragon.kind} {dragon.level}"))}");
        game.Play($"give {gifts}", "open Inventory", "wait 0.6", "tap tab#3", "wait 1");
        return game;
    }

    [Fact]
    public void Small_dragons_feed_a_great_one()
    {
        using var game = Enter("Gold 900000, ArtifactDust 105", (11, 1), (0, 0), (1, 0), (6, 0));
        var yamata = UserData.Artifacts.All[0];
        game.Play("tap dragon card", "wait 0.5", "tap grow", "wait 1", "tap add star", "wait 0.5"); // nothing is chosen yet
        Assert.Equal((1, 4), (yamata.level, UserData.Artifacts.All.Count));
        game.Play("tap choose", "wait 0.3", "tap add star", "wait 1.5");
        Assert.Equal(2, yamata.level);
        Assert.Contains(UserData.Artifacts.All, static dragon => dragon.raw.Index == 6); // nobody gives a good one away unasked
        game.Play("key escape", "wait 0.6", "key escape", "wait 0.6", "key escape", "wait 1");
        Assert.Equal(ScreenState.MainLobby, StateManager.ScreenState);
        game.Restart();
        Assert.Equal(2, UserData.Artifacts.All[0].level);
    }

    /// <summary>The player may save essence and give dragons instead.</summary>
    [Theory]
    [InlineData(3800, 900000, null)]
    [InlineData(50, 900000, Currency.ArtifactDust)]
    [InlineData(3800, 900, Currency.Gold)]
    public void Only_what_the_player_lacks_is_called_too_little(int essence, int gold, Currency? lacking)
    {
        using var game = Enter($"Gold {gold}, ArtifactDust {essence}", (11, 1));
        game.Play("tap dragon card", "wait 0.5", "tap grow", "wait 1", "tap clear", "wait 0.3", "tap add star", "wait 0.3");
        var toasts = Engine.Stage.Root.FindAll<UI_FeedbackWidget>().SelectMany(static toast => toast.Node.FindAll<Engine.Label>());
        foreach (var currency in (ReadOnlySpan<Currency>)[Currency.ArtifactDust, Currency.Gold])
            Assert.Equal(currency == lacking, toasts.Any(label => label.Text == Kit.NotEnough(currency)));
        Assert.Equal((1, essence), (UserData.Artifacts.All[0].level, Inventory.ArtifactDust));
    }

    [Fact]
    public void Auto_spares_what_another_team_carries()
    {
        using var game = Enter("Gold 900000, ArtifactDust 50, Joe 5", (11, 0), (0, 0), (1, 0));
        var (yamata, carried) = (UserData.Artifacts.All[0], UserData.Artifacts.All[1]);
        carried.ChangeOwnerIdLocally(Inventory.Heroes[0].InstanceID, "1");
        Assert.False(carried.HasOwner("0")); // the first team is shown
        game.Play("tap dragon card", "wait 0.5", "tap grow", "wait 1", "tap choose", "wait 0.3", "tap add star", "wait 1.5");
        Assert.Equal(1, yamata.level);
        Assert.Equal([yamata, carried], UserData.Artifacts.All);
    }

    [Fact]
    public void A_dragon_and_a_perk_that_were_chosen_survive_a_killed_game()
    {
        using var game = new Journey();
        game.Play("dragons 11 0", "give Joe 50");
        var hero = Inventory.Heroes[0].InstanceID!;
        UserData.Artifacts.All[0].ChangeOwnerIdLocally(hero, "0");
        UserData.TeamData.SetHardBoostSelection(hero, slot: 0, selection: 1);
        game.Play("wait 3");
        game.World.Kill();
        game.Start();
        Assert.Equal((hero, 1), (UserData.Artifacts.All[0].GetOwner("0"), UserData.TeamData.GetHardBoostSelection(hero, 0)));
    }

    [Fact]
    public void The_back_key_during_an_unmerge_does_not_leave_the_busy_sign_on()
    {
        using var game = Enter("Gems 500", (11, 6));
        game.Play("tap dragon card", "wait 0.6", "tap untie", "wait 0.5", "tap yes");
        for (var frames = 0; frames < 60 && !BufferManager.Instance!.IsOn; frames++)
            game.Play("wait 0.001");
        Assert.True(BufferManager.Instance!.IsOn);
        AndroidBackButton.GoBack();
        game.Settle();
        game.Play("wait 1");
        Assert.False(BufferManager.Instance.IsOn);
    }

    [Fact]
    public void Under_the_busy_sign_the_back_key_reaches_a_prompt_but_no_screen()
    {
        using var game = Enter("Gems 500", (11, 6));
        game.Play("tap dragon card", "wait 0.6", "tap untie", "wait 0.5");
        BufferManager.Instance!.ShowOverlay(true);
        AndroidBackButton.GoBack();
        game.Play("wait 0.5");
        Assert.Null(Prompt.Instance);
        var open = AndroidBackButton.PopupCount;
        AndroidBackButton.GoBack();
        game.Play("wait 0.5");
        Assert.Equal(open, AndroidBackButton.PopupCount);
    }

    [Fact]
    public void A_carried_dragon_is_unmerged_from_the_page_of_its_fighter()
    {
        using var game = Enter("Joe 5, Gems 500", (11, 6));
        game.Play("key escape", "wait 1", "tap fighters", "wait 1", "tap cards/card", "wait 1", "tap \"Gear\"", "wait 0.6");
        game.Play("tap dragon 1", "wait 1", "tap ArtifactEquipScreen/dragon card", "wait 0.6", "tap equip", "wait 0.6");
        game.Play("tap dragon 1", "wait 0.6", "tap untie", "wait 0.5", "tap yes", "wait 2");
        Assert.Equal([5, 5], UserData.Artifacts.All.Select(static dragon => dragon.level));
        game.Restart();
    }

    [Fact]
    public void Whoever_changes_nothing_after_all_is_back_at_the_dragon()
    {
        using var game = Enter("Joe 5", (11, 0), (1, 0));
        game.Play("key escape", "wait 1", "tap fighters", "wait 1", "tap cards/card", "wait 1", "tap \"Gear\"", "wait 0.6");
        game.Play("tap dragon 1", "wait 1", "tap ArtifactEquipScreen/dragon card", "wait 0.6", "tap equip", "wait 0.6");
        game.Play("tap dragon 1", "wait 0.6", "tap change", "wait 1", "key escape", "wait 1");
        Assert.Equal(11, Screens.Find<UI_ArtifactScreen>()?.SelectedArti?.raw.Index);
        game.Play("tap change", "wait 1", "tap ArtifactEquipScreen/dragon card#2", "wait 0.6", "tap equip", "wait 1");
        Assert.Null(Screens.Find<UI_ArtifactScreen>());
        Assert.Equal([1], Inventory.Heroes[0].GetHerosArtis("0").Select(static dragon => dragon.raw.Index));
    }

    [Fact]
    public void A_fighter_is_stronger_with_a_dragon_and_keeps_it()
    {
        using var game = Enter("Joe 5", (11, 0), (11, 0), (1, 0));
        game.Play("key escape", "wait 1", "tap fighters", "wait 1", "tap cards/card", "wait 1", "tap \"Gear\"", "wait 0.6");
        var hero = Inventory.Heroes[0];
        var health = hero.GetStat(BattleStatType.Hp, UserData.TeamData.GetGearOf(hero));
        game.Play("tap dragon 2", "wait 0.3");
        Assert.Null(UI_ArtifactEquipScreen.Instance); // the second place is for Grand Masters
        game.Play("tap dragon 1", "wait 1", "tap ArtifactEquipScreen/dragon card", "wait 0.6", "tap equip", "wait 0.6");
        Assert.True(hero.GetStat(BattleStatType.Hp, UserData.TeamData.GetGearOf(hero)) > health);
        game.Play(
            "tap dragon 1",
            "wait 0.6",
            "tap change",
            "wait 1",
            "tap ArtifactEquipScreen/dragon card#3",
            "wait 0.6",
            "tap equip",
            "wait 0.6"
        );
        Assert.Equal([1], hero.GetHerosArtis("0").Select(static dragon => dragon.raw.Index));
        game.Restart();
        Assert.Equal([1], Inventory.Heroes[0].GetHerosArtis("0").Select(static dragon => dragon.raw.Index));
        game.Play(
            "tap fighters",
            "wait 1",
            "tap cards/card",
            "wait 1",
            "tap \"Gear\"",
            "wait 0.6",
            "tap dragon 1",
            "wait 0.6",
            "tap unequip",
            "wait 0.6"
        );
        Assert.Equal(health, Inventory.Heroes[0].GetStat(BattleStatType.Hp, UserData.TeamData.GetGearOf(Inventory.Heroes[0])));
        game.Restart();
        Assert.Empty(Inventory.Heroes[0].GetHerosArtis("0"));
    }

    [Fact]
    public void Equals_merge_and_part_again()
    {
        using var game = Enter("Gems 500", (11, 5), (11, 5), (11, 3));
        game.Play("tap dragon card", "wait 0.5", "tap merge", "wait 1", "tap merge now", "wait 0.3"); // no second one is chosen
        Assert.Equal(3, UserData.Artifacts.All.Count);
        game.Play("tap twins/dragon card#2", "wait 0.3", "tap merge now", "wait 0.3"); // the small one is refused
        Assert.Equal(3, UserData.Artifacts.All.Count);
        game.Play("tap twins/dragon card#1", "wait 0.3", "tap merge now", "wait 3", "tap union/dim", "wait 1");
        Assert.Equal([6, 3], UserData.Artifacts.All.Select(static dragon => dragon.level));
        game.Restart();
        game.Play(
            "open Inventory",
            "wait 0.6",
            "tap tab#3",
            "wait 1",
            "tap dragon card",
            "wait 0.5",
            "tap untie",
            "wait 0.5",
            "tap yes",
            "wait 2"
        );
        Assert.Equal([3, 5, 5], UserData.Artifacts.All.Select(static dragon => dragon.level).Order());
        Assert.DoesNotContain(UserData.Artifacts.All, static dragon => dragon.IsFake);
        game.Restart();
    }
}
