namespace Vorniks.Engine.Tests;

public sealed class LateTexturesTests : IDisposable
{
    readonly TaskCompletionSource disk = new();
    readonly PageStore pages = new();
    readonly LateTextures lateTextures;
    readonly Sprite slow;

    public LateTexturesTests()
    {
        lateTextures = new(pages);
        slow = SpriteOn(new("slow", 8, 8, () =>
        {
            disk.Task.Wait();
            return new byte[8 * 8 * 4];
        }));
    }

    [Theory]
    [InlineData(2, 1, true, false)]
    [InlineData(20, 1, true, true)]
    [InlineData(20, .2f, true, false)]
    [InlineData(2, 1, false, true)]
    public void Only_a_small_or_faint_picture_is_left_out_and_only_until_its_page_is_there(
        float size, float opacity, bool leavesOut, bool isWaitedFor)
    {
        Assert.Equal(isWaitedFor, lateTextures.Admits(NextFrame(slow, size, leavesOut, opacity), isOnSheet: false));
        FinishDecoding();
        Assert.True(lateTextures.Admits(NextFrame(slow, size, leavesOut, opacity), isOnSheet: false));
    }

    [Fact]
    public void A_picture_that_is_showing_does_not_blink_when_it_must_be_painted_again()
    {
        lateTextures.Admits(NextFrame(slow, 2), isOnSheet: true);
        Assert.True(lateTextures.Admits(NextFrame(slow, 3), isOnSheet: false));
    }

    [Fact]
    public void The_plain_picture_stands_in_for_a_close_up_that_is_late()
    {
        var plain = SpriteOn(new("plain", 8, 8, () => [])) with { CloseUp = slow };
        Assert.Same(plain.Texture, NextFrame(plain, 2).Picture.Texture);
        FinishDecoding();
        Assert.Same(slow.Texture, NextFrame(plain, 2).Picture.Texture);
    }

    public void Dispose()
    {
        disk.TrySetResult();
        pages.Clear();
    }

    static Sprite SpriteOn(Texture page) => new("all", page, new(0, 0, 8, 8), new(8), new(0, 0, 8, 8));

    Quad NextFrame(Sprite sprite, float size, bool leavesOut = true, float opacity = 1)
    {
        lateTextures.BeginFrame(leavesOut);
        var list = new DrawList { LateTextures = lateTextures };
        list.Sprite(sprite, Rect.Around(default, new(size)), Colour.White with { A = opacity });
        list.Sort();
        return list[0];
    }

    void FinishDecoding()
    {
        disk.SetResult();
        pages.Request(slow.Texture).AwaitPixels();
    }
}
