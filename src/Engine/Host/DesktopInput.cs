/*
 * Turns the window's input into reports to Pointer and Keys. Key and text events pass straight
 * through as they arrive, while mouse presses queue in Sdl until Poll drains them once a frame.
 * Poll then adds movement and the wheel, comparing with the state remembered from the call before.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;
using SystemKey = Microsoft.Xna.Framework.Input.Keys;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>Brings mouse and keyboard of the window to <see cref="Pointer"/> and <see cref="Keys"/>.</summary>
sealed class DesktopInput
{
    static readonly Dictionary<SystemKey, Key> names = new()
    {
        [SystemKey.Back] = Key.Backspace,
        [SystemKey.LeftShift] = Key.Shift,
        [SystemKey.RightShift] = Key.Shift,
        [SystemKey.LeftControl] = Key.Control,
        [SystemKey.RightControl] = Key.Control,
        [SystemKey.LeftWindows] = Key.Control, // Command on a Mac
        [SystemKey.LeftAlt] = Key.Alt,
        [SystemKey.RightAlt] = Key.Alt,
        [SystemKey.OemPeriod] = Key.Period,
        [SystemKey.Decimal] = Key.Period,
    };

    (Vector2 position, bool held) last;
    int wheel;

    public DesktopInput(GameWindow window)
    {
        window.KeyDown += static (_, pressed) => Report(pressed.Key, true);
        window.KeyUp += static (_, released) => Report(released.Key, false);
        window.TextInput += static (_, typed) =>
        {
            // Backspace, Enter and the like also arrive as text; they count only as keys.
            if (!char.IsControl(typed.Character))
                Keys.ReportText(typed.Character.ToString());
        };
        Sdl.Watch();
        wheel = Mouse.GetState().ScrollWheelValue;
    }

    static void Report(SystemKey key, bool down)
    {
        // The number pad's digits become those of the top row: NumPad3 is 99, and 99 + 48 - 96
        // gives 51, D3.
        if (key is >= SystemKey.NumPad0 and <= SystemKey.NumPad9)
            key += SystemKey.D0 - SystemKey.NumPad0;
        // A key missing from the table is matched by its name; without a match it is dropped.
        if (names.TryGetValue(key, out var known) || Enum.TryParse(key.ToString(), out known))
            Keys.Report(known, down);
    }

    /// <summary>Once a frame. Only changes are told, so that a script may move the pointer while the mouse lies still.</summary>
    public void Poll(ScreenPlace screen, bool isActive)
    {
        while (Sdl.TryNext(out var press))
            Tell(screen.ToStage(press.x, press.y), press.held);
        var mouse = Mouse.GetState();
        var (x, y) = last.held ? Sdl.HeldMouse : (mouse.X, mouse.Y);
        // Only queued presses set held; this repeats it at the new place, or lets go once the
        // window is inactive.
        Tell(screen.ToStage(x, y), last.held && isActive);
        if (mouse.ScrollWheelValue != wheel && isActive)
            Pointer.ReportWheel((mouse.ScrollWheelValue - wheel) / 120f);
        // Stored even while inactive, so that scrolling done meanwhile doesn't arrive as one jump
        // later.
        wheel = mouse.ScrollWheelValue;
    }

    void Tell(Vector2 position, bool held)
    {
        if (last == (position, held))
            return;
        last = (position, held);
        Pointer.Report(position, held);
    }
}
