using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Memory that libraries take outside of .NET.</summary>
static partial class NativeHeap
{
    const int LargeBlock = -3,
        Bytes = 1 << 20;

    /// <summary>A fixed limit also fixes how much free memory is kept, at so little that each frame would fetch its own anew.</summary>
    const int KeepFree = -1,
        FreeBytes = 8 << 20;

    /// <summary>
    /// Linux's C library begins to keep large blocks once some were freed. Where the processor draws, textures that come and go
    /// would leave tens of megabytes of holes; with a fixed limit they go back to the system.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            SetOption(LargeBlock, Bytes);
            SetOption(KeepFree, FreeBytes);
        }
        catch (EntryPointNotFoundException) { } // not glibc
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
