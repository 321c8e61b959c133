using System.Runtime.InteropServices;

namespace Vorniks.Engine;

// Windows announces the end of a session with a message, and kills the process as soon as the message is answered. The event queue would be
// too late, so the message is handled while SDL receives it.
static unsafe partial class Sdl
{
    const uint EndSession = 0x16;

    /// <param name="ending">Called on the window's thread, while that thread polls for events.</param>
    public static void WatchForEndOfSession(Action ending)
    {
        if (!OperatingSystem.IsWindows()) return;
        _ = SDL_EventState(SdlEventKind.SystemMessage, state: 1);
        SDL_AddEventWatch(&HearSystemMessage, GCHandle.ToIntPtr(GCHandle.Alloc(ending)));
    }

    [UnmanagedCallersOnly]
    static int HearSystemMessage(nint ending, SdlEvent* heard)
    {
        if (heard->Kind == SdlEventKind.SystemMessage && *(WindowsMessage*)heard->SystemMessage is { Id: EndSession, IsEnding: not 0 })
            ((Action)GCHandle.FromIntPtr(ending).Target!)();
        return 0;
    }

    [LibraryImport(Library)] private static partial byte SDL_EventState(SdlEventKind kind, int state);
    [LibraryImport(Library)] private static partial void SDL_AddEventWatch(delegate* unmanaged<nint, SdlEvent*, int> watch, nint data);

    [StructLayout(LayoutKind.Explicit)]
    struct WindowsMessage
    {
        [FieldOffset(16)] public uint Id;
        [FieldOffset(24)] public nint IsEnding;
    }
}
