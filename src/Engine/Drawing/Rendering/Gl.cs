using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>The OpenGL calls that MonoGame does not expose. Create this object on the graphics device's thread, after the device.</summary>
sealed unsafe partial class Gl
{
    const int Texture2D = 0x0de1, Rgba = 0x1908, Bgra = 0x80e1, UnsignedByte = 0x1401, Nearest = 0x2600, ColourBuffer = 0x4000;
    const int ReadFramebuffer = 0x8ca8, DrawFramebufferBinding = 0x8ca6, TextureBinding = 0x8069;

    readonly delegate* unmanaged<int, int*, void> getInteger = (delegate* unmanaged<int, int*, void>)Find("glGetIntegerv");
    readonly delegate* unmanaged<int, int, void> bindFramebuffer = (delegate* unmanaged<int, int, void>)Find("glBindFramebuffer");
    readonly delegate* unmanaged<int, int, void> bindTexture = (delegate* unmanaged<int, int, void>)Find("glBindTexture");
    readonly delegate* unmanaged<void> flush = (delegate* unmanaged<void>)Find("glFlush");
    readonly delegate* unmanaged<int> takeError = (delegate* unmanaged<int>)Find("glGetError");
    readonly nint texImage = Find("glTexImage2D"), texSubImage = Find("glTexSubImage2D"), blit = Find("glBlitFramebuffer");

    /// <summary>The framebuffer that is being drawn into; 0 is the window's.</summary>
    public int Framebuffer => Integer(DrawFramebufferBinding);

    /// <summary>The texture that is bound.</summary>
    public int Texture { get => Integer(TextureBinding); set => bindTexture(Texture2D, value); }

    public void Resize(int texture, int width, int height)
    {
        (var old, Texture) = (Texture, texture);
        Store(width, height, Rgba);
        Texture = old;
    }

    /// <summary>Uploads a picture. MonoGame's own method would wait for the device after every upload.</summary>
    public void Upload(int texture, Bitmap picture, int left, int top)
    {
        var upload = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)texSubImage;
        (var old, Texture) = (Texture, texture);
        fixed (uint* pixels = picture.Pixels) upload(Texture2D, 0, left, top, picture.Width, picture.Height, Rgba, UnsignedByte, pixels);
        Texture = old;
    }

    /// <summary>
    /// Changes the texture that was just created to BGRA, the format of a window, so that copying it there needs no conversion. Shaders see
    /// no difference.
    /// </summary>
    public void StoreBlueFirst(int width, int height) => Store(width, height, Bgra);

    /// <summary>Copies a whole framebuffer into the one that is being drawn into.</summary>
    /// <param name="first">The y at which the first row starts. In a window, OpenGL counts y from the bottom.</param>
    /// <param name="end">The y at which the last row ends. If it is less than <paramref name="first"/>, the picture is flipped.</param>
    public void Copy(int source, int width, int height, int left, int first, int end)
    {
        var copy = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)blit;
        bindFramebuffer(ReadFramebuffer, source);
        copy(0, 0, width, height, left, first, left + width, end, ColourBuffer, Nearest);
        bindFramebuffer(ReadFramebuffer, Framebuffer);
    }

    /// <summary>
    /// Like <see cref="Copy"/>, but returns false if the driver lacks this call or refuses it. The check may have to wait for the device.
    /// </summary>
    public bool TryCopy(int source, int width, int height, int left, int first, int end)
    {
        if (blit == 0) return false;
        _ = takeError();
        Copy(source, width, height, left, first, end);
        return takeError() == 0;
    }

    /// <summary>Makes the device start on its pending commands, without waiting for the result.</summary>
    public void Flush() => flush();

    /// <summary>
    /// Tells the driver that all shaders have been compiled, so that it can free its compiler. Older drivers lack this call.
    /// </summary>
    public static void ReleaseCompiler()
    {
        if (Find("glReleaseShaderCompiler") is not 0 and var release) ((delegate* unmanaged<void>)release)();
    }

    void Store(int width, int height, int order)
    {
        var store = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)texImage;
        store(Texture2D, 0, Rgba, width, height, 0, order, UnsignedByte, null);
    }

    int Integer(int name)
    {
        int value;
        getInteger(name, &value);
        return value;
    }

    [LibraryImport("SDL2", EntryPoint = "SDL_GL_GetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint Find(string name);
}
