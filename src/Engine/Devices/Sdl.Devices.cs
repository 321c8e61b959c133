/*
 * Turns SDL's C calls for the clipboard, address opener, memory size and locale into managed
 * values, with text crossing the border as UTF-8.
 */
using System.Runtime.InteropServices;

namespace Vorniks.Engine;

static unsafe partial class Sdl
{
    public static string Clipboard
    {
        get => TakeText(SDL_GetClipboardText());
        set => _ = SDL_SetClipboardText(value);
    }

    /// <summary>SDL passes the address to the system's opener as its only argument, so no shell interprets it.</summary>
    public static bool OpenAddress(string address) => SDL_OpenURL(address) == 0;

    public static int MemoryMegabytes() => SDL_GetSystemRAM();

    /// <summary>Null if the system names no language, as with the locale "C".</summary>
    public static (string Language, string Country)? PreferredLocale()
    {
        // The result is an array of pointer pairs, language then country, with the preferred
        // locale first. Only that first pair is read.
        var texts = (nint*)SDL_GetPreferredLocales();
        if (texts == null) return null;
        // Both strings are copied into managed memory before the block that holds them is freed. A
        // missing country becomes empty.
        var (language, country) = (Marshal.PtrToStringUTF8(texts[0]), Marshal.PtrToStringUTF8(texts[1]) ?? "");
        SDL_free((nint)texts);
        // "en" with "us" gives ("en", "US"); a missing language or one of another length gives
        // null.
        return language is { Length: 2 or 3 } ? (language.ToLowerInvariant(), country.ToUpperInvariant()) : null;
    }

    [LibraryImport(Library)]
    private static partial nint SDL_GetClipboardText();

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_SetClipboardText(string text);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_OpenURL(string address);

    [LibraryImport(Library)]
    private static partial int SDL_GetSystemRAM();

    [LibraryImport(Library)]
    private static partial nint SDL_GetPreferredLocales();

    [LibraryImport(Library)]
    private static partial void SDL_free(nint memory);
}
