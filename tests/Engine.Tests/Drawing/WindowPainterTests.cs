using System.Runtime.InteropServices;

namespace Vorniks.Engine.Tests;

/// <summary>Checks what the window shows, on the device that takes screenshots. Skipped on a machine without OpenGL.</summary>
public sealed class WindowPainterTests : WorldTest
{
    const int Texture2D = 0x0de1, TextureWidth = 0x1000, TextureHeight = 0x1001, Rgba = 0x1908, UnsignedByte = 0x1401;

    delegate byte IsTexture(int name);
    delegate void MeasureTexture(int target, int level, int side, out int pixels);
    delegate void ReadPixels(int left, int bottom, int width, int height, int order, int type, [Out] uint[] pixels);

    [SkippableTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pictures_that_the_driver_lost_while_the_computer_slept_are_back_in_the_next_frame(bool isPlain)
    {
        var canvas = Scenes.Root.Add(new Canvas());
        game.World.Backdrop = canvas.Add(new PlaceView("places/back-alley"));
        canvas.Add(new Widget { Background = "ui/panel", Width = 801, Height = 903, Anchor = Anchor.Centre });
        OnDevice(display =>
        {
            var strangers = Textures();
            using var painter = new WindowPainter(display, new PageStore(), isPlain);
            uint[] Paint()
            {
                painter.Paint(game.World);
                Sdl.GetDrawableSize(display.Window, out var width, out var height);
                var pixels = new uint[width * height];
                Call<ReadPixels>("glReadPixels")(0, 0, width, height, Rgba, UnsignedByte, pixels);
                return pixels;
            }

            // Draws until the static layers have been cached.
            for (var frame = 0; frame < 20; frame++) Paint();
            var picture = Paint();
            foreach (var texture in Textures().Except(strangers)) FillWithNoise(texture);
            Assert.NotEqual(picture, Paint());

            game.Clock.UtcNow += TimeSpan.FromSeconds(20);
            RendererTests.AssertAlike(picture, Paint());
        });
    }

    static int[] Textures() => [.. Enumerable.Range(1, 999).Where(name => Call<IsTexture>("glIsTexture")(name) != 0)];

    static void FillWithNoise(int texture)
    {
        var gl = new Gl();
        (var old, gl.Texture) = (gl.Texture, texture);
        Call<MeasureTexture>("glGetTexLevelParameteriv")(Texture2D, 0, TextureWidth, out var width);
        Call<MeasureTexture>("glGetTexLevelParameteriv")(Texture2D, 0, TextureHeight, out var height);
        gl.Texture = old;
        var noise = new uint[width * height];
        new Random(1).NextBytes(MemoryMarshal.AsBytes(noise.AsSpan()));
        gl.Upload(texture, new(noise, width, height), 0, 0);
    }

    static T Call<T>(string name) => Marshal.GetDelegateForFunctionPointer<T>(Gl.Find(name));

    static void OnDevice(Action<Display> work)
    {
        try
        {
            OffscreenDevice.Instance.Order(display =>
            {
                work(display);
                return true;
            });
        }
        catch (NoDisplayException fault)
        {
            throw new SkipException(fault.Message);
        }
    }
}
