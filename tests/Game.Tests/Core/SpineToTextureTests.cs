namespace Vorniks.Tests;

public sealed class SpineToTextureTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1, 1)]
    [InlineData(4, 1)]
    [InlineData(5, 1.5)]
    public void The_armours_of_the_last_tier_get_more_room(int tier, double unitsAboveMiddle)
    {
        var view = new SkeletonView("hero") { Scale = new(.5f) };
        var image = SpineToTexture.GetArmorImage(view, "armour_fire_1", "armor_poster", 200, 400, tier);
        var height = SpineToTexture.GetSkeletonBoundingBox(view.Skeleton).Height * view.Scale.Y;
        Assert.Equal((200, 400, "armour_fire_1"), (image.Width, image.Height, view.Skeleton.Skin));
        Assert.Equal(height / (2 * unitsAboveMiddle) * 400, RowsShown(image), tolerance: 8);
    }

    [Fact]
    public void A_minions_picture_is_as_large_as_the_minion()
    {
        var view = new SkeletonView("minion_bio_5");
        var image = SpineToTexture.GetPetImage(view, "", "idle_animation");
        var box = SpineToTexture.GetSkeletonBoundingBox(view.Skeleton);
        Assert.Equal(((int)(box.Width * 100), (int)(box.Height * 100)), (image.Width, image.Height));
        Assert.Equal(image.Height, RowsShown(image), tolerance: 8);
    }

    [Fact]
    public void A_monster_goes_back_to_its_animation_and_its_picture_stays()
    {
        var view = new SkeletonView("raptor");
        var image = SpineToTexture.GetMonsterImage(view, "portrait", "idle_animation", 100, 100);
        Assert.Equal("idle_animation", view.Skeleton.AnimationOn(0));
        var portrait = SpineToTexture.GetMonsterImage(view, "portrait", "", 100, 100).LoadPixels();
        Assert.Equal("portrait", view.Skeleton.AnimationOn(0));
        Assert.Equal(portrait, image.LoadPixels());
        Assert.NotEqual(portrait, SpineToTexture.GetMonsterImage(view, "idle_animation", "", 100, 100).LoadPixels());
    }

    static int RowsShown(Texture image)
    {
        var rows = image.LoadPixels().Chunk(image.Width * 4).Select(row => row.Any(part => part > 0)).ToList();
        return rows.LastIndexOf(true) - rows.IndexOf(true) + 1;
    }
}
