using System.Runtime.InteropServices;

namespace Vorniks.Engine;

static partial class Sdl
{
    [LibraryImport(Library, EntryPoint = "SDL_StartTextInput")]
    public static partial void StartTextInput();

    [LibraryImport(Library, EntryPoint = "SDL_StopTextInput")]
    public static partial void StopTextInput();

    /// <summary>The input method shows its candidates beside this part of the window.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_SetTextInputRect")]
    public static partial void SetTextInputArea(in WindowPlace area);

    /// <summary>Copies a text that SDL has handed over, and frees it.</summary>
    public static string TakeText(nint text)
    {
        var copy = Marshal.PtrToStringUTF8(text) ?? "";
        SDL_free(text);
        return copy;
    }
}
