namespace Vorniks.Engine.Tests;

public sealed class AtlasTests : WorldTest
{
    readonly AtlasFile index = AtlasFile.Read(Resources.Bytes(Atlas.Index)!);

    [Fact]
    public void The_pictures_of_the_battle_fit_on_one_page() =>
        Assert.Single(index.Pages, page => page.File.StartsWith("battle-"));

    [Fact]
    public void No_two_drawings_differ_only_in_case() => Assert.Distinct(index.Pictures.Keys, StringComparer.OrdinalIgnoreCase);

    [Fact]
    public void Games_share_what_was_parsed()
    {
        var (coin, hero) = (Resources.Sprite("hud/coin"), Rigs.Get("hero"));
        using var other = new Headless();
        Assert.Same(coin, Resources.Sprite("hud/coin"));
        Assert.Same(hero, Rigs.Get("hero"));
    }
}
