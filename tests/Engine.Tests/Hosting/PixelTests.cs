namespace Vorniks.Engine.Tests;

public sealed class PixelTests
{
    [Fact]
    public void This_MonoGame_opens_its_window_in_the_pixels_of_the_screen() => Assert.True(Sdl.AskForPixels());

    [Theory]
    [InlineData(null)]
    [InlineData(typeof(WithoutTheCall))]
    [InlineData(typeof(WithOtherArguments))]
    [InlineData(typeof(WithAFixedCall))]
    [InlineData(typeof(WithAPointer))]
    public void A_MonoGame_that_opens_windows_by_another_call_is_left_as_it_is(Type? monoGame) => Assert.False(Sdl.AskForPixels(monoGame));

    static class WithoutTheCall;

    static class WithOtherArguments
    {
        internal static Func<string, uint, nint>? SDL_CreateWindow = null;
    }

    static class WithAFixedCall
    {
        internal static readonly Func<string, int, int, int, int, int, nint>? SDL_CreateWindow = null;
    }

    static class WithAPointer
    {
        internal static nint SDL_CreateWindow = 0;
    }
}
