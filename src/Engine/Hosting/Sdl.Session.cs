using System.Runtime.InteropServices;

namespace Vorniks.Engine;

// Windows ends a session by a message, and kills the process as soon as that is answered: it never gets to the queue of events.
static unsafe partial class Sdl
{
    const uint EndSession = 0x16;

    /// <param name="ending">Runs on the window's thread, inside the call that asks for events.</param>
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
