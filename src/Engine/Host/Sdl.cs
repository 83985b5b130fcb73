using System.Runtime.InteropServices;
using Engine.Art;
using Microsoft.Xna.Framework;

namespace Engine;

/// <summary>
/// What the window's library knows and MonoGame keeps to itself: the clipboard, and each press of the mouse by itself. Asking for
/// the state once a frame loses clicks that are shorter than a frame, as those of some touchpads are.
/// </summary>
static unsafe partial class Sdl
{
    const string Library = "SDL2";
    const uint ButtonDown = 0x401,
        ButtonUp = 0x402;

    [StructLayout(LayoutKind.Sequential)]
    struct MouseButton
    {
        public uint Type,
            Time,
            Window,
            Mouse;
        public byte Button,
            State,
            Clicks,
            Padding;
        public int X,
            Y;
    }

    [LibraryImport(Library)]
    private static partial void SDL_AddEventWatch(delegate* unmanaged[Cdecl]<void*, MouseButton*, int> watch, void* data);

    [LibraryImport(Library)]
    private static partial uint SDL_GetMouseState(int* x, int* y);

    [LibraryImport(Library)]
    private static partial byte* SDL_GetClipboardText();

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_SetClipboardText(string text);

    [LibraryImport(Library)]
    private static partial void SDL_free(void* memory);

    [StructLayout(LayoutKind.Sequential)]
    struct DisplayMode
    {
        public uint Format;
        public int Width,
            Height,
            RefreshRate;
        public nint Driver;
    }

    [LibraryImport(Library)]
    private static partial int SDL_GetCurrentDisplayMode(int display, DisplayMode* mode);

    [LibraryImport(Library)]
    private static partial int SDL_GL_SetSwapInterval(int interval);

    const uint ErrorBox = 0x10;

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_ShowSimpleMessageBox(uint flags, string title, string text, nint window);

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);

    public static bool ShowError(string title, string text)
    {
        if (OperatingSystem.IsWindows()) // its own box is there even when SDL is what is missing
            return MessageBoxW(0, text, title, ErrorBox) != 0;
        try
        {
            return SDL_ShowSimpleMessageBox(ErrorBox, title, text, 0) == 0;
        }
        catch (DllNotFoundException)
        {
            return false; // SDL itself may be what is missing
        }
    }

    /// <summary>The address of an OpenGL function. The window must be there.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_GL_GetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    internal static partial void* GraphicsFunction(string name);

    /// <summary>A byte each for red, green, blue and alpha.</summary>
    const uint Rgba = 0x16762004;

    [LibraryImport(Library)]
    private static partial nint SDL_CreateRGBSurfaceWithFormatFrom(void* pixels, int width, int height, int depth, int pitch, uint format);

    [LibraryImport(Library)]
    private static partial void SDL_SetWindowIcon(nint window, nint icon);

    [LibraryImport(Library)]
    private static partial void SDL_FreeSurface(nint surface);

    /// <summary>For the title bar and the system's list of windows.</summary>
    public static void SetIcon(nint window, ArtSprite picture)
    {
        var pixels = new byte[picture.Bytes];
        picture.Pixels.Unpack(pixels, new byte[picture.Pixels.Length]);
        for (var i = 0; i < pixels.Length; i += 4)
            if (pixels[i + 3] is > 0 and var alpha)
                for (var colour = i; colour < i + 3; colour++)
                    pixels[colour] = (byte)Math.Min(255, pixels[colour] * 255 / alpha); // the game's pictures are premultiplied
        fixed (byte* first = pixels)
        {
            var icon = SDL_CreateRGBSurfaceWithFormatFrom(
                first,
                picture.FramedWidth,
                picture.FramedHeight,
                32,
                picture.FramedWidth * 4,
                Rgba
            );
            SDL_SetWindowIcon(window, icon);
            SDL_FreeSurface(icon);
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Locale
    {
        public nint Language,
            Country;
    }

    [LibraryImport(Library)]
    private static partial Locale* SDL_GetPreferredLocales();

    /// <summary>The codes of the user's languages ("de"), the favourite first.</summary>
    public static List<string> PreferredLanguages()
    {
        List<string> languages = [];
        var locales = SDL_GetPreferredLocales();
        for (var locale = locales; locale != null && locale->Language != 0; locale++)
            languages.Add(Marshal.PtrToStringUTF8(locale->Language)!);
        SDL_free(locales);
        return languages;
    }

    /// <summary>How often the monitor shows a new picture, each second; 60 when it does not say.</summary>
    public static int RefreshRate
    {
        get
        {
            DisplayMode mode;
            return SDL_GetCurrentDisplayMode(0, &mode) == 0 && mode.RefreshRate > 0 ? mode.RefreshRate : 60;
        }
    }

    /// <summary>A new picture only with every second, third … refresh of the monitor.</summary>
    public static void ShowEvery(int refreshes) => SDL_GL_SetSwapInterval(refreshes);

    [LibraryImport(Library)]
    private static partial int SDL_GetRectDisplayIndex(Rectangle* place);

    [LibraryImport(Library)]
    private static partial int SDL_GetNumVideoDisplays();

    [LibraryImport(Library)]
    private static partial int SDL_GetDisplayBounds(int display, Rectangle* area);

    [LibraryImport(Library)]
    private static partial int SDL_GetDisplayUsableBounds(int display, Rectangle* area);

    [LibraryImport(Library)]
    private static partial int SDL_GetDisplayDPI(int display, float* diagonal, float* horizontal, float* vertical);

    /// <summary>
    /// What the desktop's own bars leave free on the monitor that shows a place of the desktop, or on the nearest one, and how much
    /// larger than usual the desktop draws there. Only Windows leaves that to the program.
    /// </summary>
    public static (Rectangle area, float scaling) FreeArea(Rectangle place)
    {
        Rectangle area;
        // The nearest monitor can be switched off and still be listed, with nothing free on it.
        foreach (var display in Enumerable.Range(0, SDL_GetNumVideoDisplays()).Prepend(SDL_GetRectDisplayIndex(&place)))
            if (SDL_GetDisplayUsableBounds(display, &area) == 0 && area.Width > 0)
            {
                float dots = 96;
                if (OperatingSystem.IsWindows())
                    _ = SDL_GetDisplayDPI(display, &dots, null, null);
                return (area, Math.Max(1, dots / 96));
            }
        _ = SDL_GetDisplayBounds(0, &area);
        return (area, 1);
    }

    [LibraryImport(Library)]
    private static partial int SDL_GetWindowBordersSize(nint window, int* top, int* left, int* bottom, int* right);

    /// <summary>Whether the window has a title bar that the library knows of. X11 tells it some frames after the window shows.</summary>
    public static bool HasFrame(nint window)
    {
        int top;
        return SDL_GetWindowBordersSize(window, &top, null, null, null) == 0 && top > 0;
    }

    const uint Minimised = 0x40;

    [LibraryImport(Library)]
    private static partial uint SDL_GetWindowFlags(nint window);

    public static bool IsMinimised(nint window) => (SDL_GetWindowFlags(window) & Minimised) != 0;

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_SetHint(string name, string value);

    static readonly Queue<(int x, int y, bool held)> presses = new();

    static Sdl() =>
        NativeLibrary.SetDllImportResolver(
            typeof(Sdl).Assembly,
            static (name, assembly, path) =>
            {
                if (name != Library)
                    return 0;
                var file =
                    OperatingSystem.IsWindows() ? "SDL2.dll"
                    : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib"
                    : "libSDL2-2.0.so.0";
                return NativeLibrary.Load(file, assembly, path);
            }
        );

    public static void Watch()
    {
        SDL_SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1"); // the click that brings the window to the front counts in the game too
        SDL_SetHint("SDL_IME_SHOW_UI", "1"); // Windows lists the characters to choose from; read when the window first gets the focus
        SDL_AddEventWatch(&Hear, null);
        Clipboard.System = (Read, static text => SDL_SetClipboardText(text));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static int Hear(void* data, MouseButton* heard)
    {
        if (heard->Type is ButtonDown or ButtonUp && heard->Button == 1)
            lock (presses)
                presses.Enqueue((heard->X, heard->Y, heard->Type == ButtonDown));
        return 0;
    }

    /// <summary>
    /// Where a held mouse is, also outside the window. MonoGame asks for its place on the desktop, which X11 does not tell while a
    /// button is down.
    /// </summary>
    public static (int x, int y) HeldMouse
    {
        get
        {
            int x,
                y;
            SDL_GetMouseState(&x, &y);
            return (x, y);
        }
    }

    public static bool TryNext(out (int x, int y, bool held) press)
    {
        lock (presses)
            return presses.TryDequeue(out press);
    }

    static string Read()
    {
        var text = SDL_GetClipboardText();
        try
        {
            return Marshal.PtrToStringUTF8((nint)text) ?? "";
        }
        finally
        {
            SDL_free(text);
        }
    }
}
