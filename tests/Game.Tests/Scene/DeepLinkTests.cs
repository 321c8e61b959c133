using System.Globalization;

namespace Vorniks.Tests;

public sealed class DeepLinkTests : SceneTest
{
    [Theory]
    [InlineData("credits=250", 250)]
    [InlineData("credits,250", 250)]
    [InlineData("&&%63redits=2.5=7&", 2.5)]
    [InlineData("nonsense=1&credits=3&open_shop=credits", 3)]
    [InlineData("credits,250,&equipment=nothing", 0)]
    [InlineData("credits=1&credits=2", 0)]
    [InlineData("credits=-5", 0)]
    [InlineData("credits,-5", 0)]
    [InlineData("credits=NaN", 0)]
    [InlineData("credits,Infinity", 0)]
    [InlineData("credits=1e9", 0)]
    [InlineData("credits=2,5", 0)]
    [InlineData("gold_chest=1e9&offering=3&gem=2", 0)]
    public void Only_sound_amounts_are_granted_and_in_every_language_the_same(string link, double credits)
    {
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = ",", NumberGroupSeparator = "." } };
        Inventory.totalCredits = 100;
        Follow(link);
        Assert.Equal(100 + credits, Inventory.totalCredits, .001);
        Assert.Equal(0, Inventory.totalGold, .001);
    }

    [Theory]
    [InlineData("https%3A%2F%2Fexample.org%2Fa%3Fb%3D1", "https://example.org/a?b=1")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("/bin/sh", null)]
    public void Only_web_addresses_are_opened(string address, string? opened)
    {
        Follow("url=" + address);
        Assert.Equal(opened, Device.Pretended.Opened.SingleOrDefault());
    }

    [Fact]
    public void A_link_gives_an_item_by_its_id()
    {
        Follow("equipment=Fire%20Weapon%201");
        Assert.True(Inventory.weapons.Single(weapon => weapon == Inventory.GetInventoryItem("Fire Weapon 1")).IsUnlocked);
    }

    [Fact]
    public void Links_wait_for_the_battle_and_a_bad_one_takes_nothing_from_the_others()
    {
        OpenWindow();
        Follow("credits=1", "gold=1&gold=2", "credits=10");
        Assert.Equal(0, Inventory.totalCredits, .001);
        game.Tap("OK");
        game.Play(seconds: 1);
        Assert.Equal(11, Inventory.totalCredits, .001);
    }

    void Follow(params string[] links)
    {
        foreach (var link in links) Scene.AddDeepLinkMessage(link);
        game.Step(3);
    }
}
