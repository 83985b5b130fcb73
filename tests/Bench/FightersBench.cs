/*
 * Measures the hero list in a real window and without one, and apart from that the time to load
 * the card widgets. The first two share Open, which fills the static Inventory and loads the popup
 * onto the shared Stage, and Scroll, which places the list by the frame number alone. Both call
 * Open only once a host exists, and both scroll before each frame.
 */
using System.Diagnostics;
using Battles;
using Engine;
using Game;
using Game.Heroes;
using static Rules.Enums;

namespace Bench;

/// <summary>The list of a player with 300 fighters, all on their cards, while it scrolls up and down.</summary>
static class FightersBench
{
    const int Fighters = 300;

    /// <summary>Frames a second in the real window.</summary>
    [Measure("fps-fighters")]
    static double Fps()
    {
        using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
        var (frames, clock) = (0, new Stopwatch());
        DesktopHost host = null!;
        host = new DesktopHost(
            "Bench",
            () =>
            {
                var list = Open();
                host.BeforeFrame = () =>
                {
                    Scroll(list, Time.Frame);
                    // The list scrolls from the start, but nothing counts before frame 200 or
                    // while pictures are on their way. Once the clock runs, late pictures no
                    // longer stop the count, so their cost shows in the figure.
                    if (Pictures.OnTheirWay > 0 && !clock.IsRunning || Time.Frame < 200)
                        return;
                    clock.Start();
                    frames++;
                    if (clock.Elapsed.TotalSeconds > 8)
                        host.Exit();
                };
            }
        );
        host.Run();
        return frames / clock.Elapsed.TotalSeconds;
    }

    /// <summary>Milliseconds of the main thread for a frame, drawing aside.</summary>
    [Measure("frame-fighters")]
    static double Frame()
    {
        using var host = new HeadlessHost();
        var list = Open();
        host.Run(3);
        var start = Stopwatch.GetTimestamp();
        for (var frame = 0; frame < 2000; frame++)
        {
            Scroll(list, frame);
            host.Step();
        }
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / 2000;
    }

    /// <summary>Milliseconds to make all the cards that wait in store.</summary>
    [Measure("card-store")]
    static double CardStore()
    {
        using var host = new HeadlessHost();
        BattleStage.Prepare();
        var start = Stopwatch.GetTimestamp();
        Layouts.Load<HeroWidgetsManager>("Prefabs/HeroWidgets", Stage.Root);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static ScrollView Open()
    {
        BattleStage.Prepare();
        Layouts.Load<HeroWidgetsManager>("Prefabs/HeroWidgets", Stage.Root);
        var kinds = HeroDB.GetAllHeroDataRaw();
        Inventory.ClearHeroes();
        // Fighter 100 gets kind 3700 % kinds.Length, 5 as the third argument and level 101. That
        // argument climbs from 0 to 14, one step every twenty fighters.
        for (var i = 0; i < Fighters; i++)
            Inventory.Heroes.Add(
                new HeroData($"{i:x16}", kinds[i * 37 % kinds.Length]._name, i * 15 / Fighters) { Progress = { Level = 1 + i } }
            );
        PopupHelper.PopupNest = Stage.Root;
        PopupHelper.LoadPopup(Popups.HeroesPopup);
        UI_HeroesPopup.Instance!.HeroesPage.AnimateEntrance();
        UI_HeroesPopup.Instance.HeroesPage.LoadAllWidgets();
        return UI_HeroesPopup.Instance.Node.Find<ScrollView>()!;
    }

    /// <summary>
    /// Swings between 0 and the last limit: frame 0 is at the start, frame 283 about at the end,
    /// frame 565 about at the start again.
    /// </summary>
    static void Scroll(ScrollView list, long frame) => list.Offset = (1 - MathF.Cos(frame / 90f)) / 2 * list.Limits.last;
}
