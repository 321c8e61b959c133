using System.Runtime.InteropServices;

namespace Vorniks.Engine;

static partial class Sdl
{
    [LibraryImport(Library, EntryPoint = "SDL_StartTextInput")]
    public static partial void StartTextInput();

    [LibraryImport(Library, EntryPoint = "SDL_StopTextInput")]
    public static partial void StopTextInput();

    /// <summary>Sets the part of the window beside which the input method shows its candidates.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_SetTextInputRect")]
    public static partial void SetTextInputArea(in WindowPlace area);

    /// <summary>Copies a string that SDL has returned, and frees the original.</summary>
    public static string TakeText(nint text)
    {
        var copy = Marshal.PtrToStringUTF8(text) ?? "";
        SDL_free(text);
        return copy;
    }
}
