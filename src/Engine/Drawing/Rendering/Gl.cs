using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>The calls of OpenGL that MonoGame keeps to itself. Make it on the thread of the device, once that is there.</summary>
sealed unsafe partial class Gl
{
    const int Texture2D = 0x0de1, Rgba = 0x1908, Bgra = 0x80e1, UnsignedByte = 0x1401, Nearest = 0x2600, ColourBuffer = 0x4000;
    const int ReadFramebuffer = 0x8ca8, DrawFramebufferBinding = 0x8ca6;

    readonly delegate* unmanaged<int, int*, void> getInteger = (delegate* unmanaged<int, int*, void>)Find("glGetIntegerv");
    readonly delegate* unmanaged<int, int, void> bindFramebuffer = (delegate* unmanaged<int, int, void>)Find("glBindFramebuffer");
    readonly delegate* unmanaged<void> flush = (delegate* unmanaged<void>)Find("glFlush");
    readonly nint texImage = Find("glTexImage2D"), blit = Find("glBlitFramebuffer");

    /// <summary>The one that is drawn into; 0 is the window's.</summary>
    public int Framebuffer
    {
        get
        {
            int bound;
            getInteger(DrawFramebufferBinding, &bound);
            return bound;
        }
    }

    /// <summary>Gives the texture that was just made the order of colours that windows have. It looks the same to a shader.</summary>
    public void StoreBlueFirst(int width, int height)
    {
        var store = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)texImage;
        store(Texture2D, 0, Rgba, width, height, 0, Bgra, UnsignedByte, null);
    }

    /// <summary>Copies a whole framebuffer into the one that is drawn into.</summary>
    /// <param name="first">Where its first row goes, counted as OpenGL does.</param>
    /// <param name="end">Beyond its last row.</param>
    public void Copy(int source, int width, int height, int left, int first, int end)
    {
        var copy = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)blit;
        bindFramebuffer(ReadFramebuffer, source);
        copy(0, 0, width, height, left, first, left + width, end, ColourBuffer, Nearest);
        bindFramebuffer(ReadFramebuffer, Framebuffer);
    }

    /// <summary>Sets the device to work on what it was given, and does not wait for it.</summary>
    public void Flush() => flush();

    [LibraryImport("SDL2", EntryPoint = "SDL_GL_GetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Find(string name);
}
