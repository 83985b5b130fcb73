using System.Runtime.InteropServices;

namespace Engine.Sound;

/// <summary>
/// A headset that is switched off takes the sound with it until the device is opened again. MonoGame never does that, so the sound
/// library is asked here.
/// </summary>
static unsafe partial class Loudspeakers
{
    const string Library = "openal";
    const int Connected = 0x313;

    /// <summary>Milliseconds between two tries.</summary>
    const long Patience = 2000;

    static long nextTry;
    static Task opening = Task.CompletedTask;

    [LibraryImport(Library)]
    private static partial nint alcGetCurrentContext();

    [LibraryImport(Library)]
    private static partial nint alcGetContextsDevice(nint context);

    [LibraryImport(Library)]
    private static partial void alcGetIntegerv(nint device, int what, int count, int* values);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint alcGetProcAddress(nint device, string name);

    /// <summary>False while there is no device. As soon as the system has one again, it is opened.</summary>
    public static bool AreThere()
    {
        if (!opening.IsCompleted)
            return false;
        var device = alcGetContextsDevice(alcGetCurrentContext());
        var connected = 1;
        alcGetIntegerv(device, Connected, 1, &connected);
        if (connected == 0 && Environment.TickCount64 >= nextTry)
        {
            nextTry = Environment.TickCount64 + Patience;
            var reopen = (delegate* unmanaged[Cdecl]<nint, nint, nint, byte>)alcGetProcAddress(device, "alcReopenDeviceSOFT");
            opening = Task.Run(() => reopen(device, 0, 0));
        }
        return connected != 0;
    }
}
