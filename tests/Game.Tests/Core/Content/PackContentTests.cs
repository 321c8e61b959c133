namespace Vorniks.Tests;

public sealed class PackContentTests : WithAPackStorage
{
    const string Fur = "assets/assetbundles/winter/monsters/yeti/fur.png";

    static readonly byte[] Yeti = new CharacterFile(
        "yeti", "monster", 1, [new("root")], [new("body", "root", Show: "fur")],
        new() { [""] = new() { ["body"] = new() { ["fur"] = new(Fur, Width: 200, Height: 300) } } }, []).Write();

    static readonly (string, object) YetiText = ("monsters/monstersloc.txt", $"Identifier,{LocaleFile.English}\nMONSTER_YETI,Yeti");

    [Fact]
    public void Pictures_are_added_but_never_hide_shipped_ones()
    {
        var shipped = Graphics.backgrounds.Get("back-alley", isGameUsable: true);
        Boot(("backgrounds/Glacier.png", Pixel), ("backgrounds/back-alley.png", Pixel),
            ("images/sale/igloo.v2.png", Pixel), ("x.dll", "MZ"));

        Assert.Equal(Vector2.One, Graphics.backgrounds.Get("Glacier", isGameUsable: true)?.image?.Size);
        Assert.Same(shipped, Graphics.backgrounds.Get("back-alley", isGameUsable: true));
        Assert.True(Graphics.backgrounds.Has("igloo.v2", isGameUsable: false));
        Assert.False(Graphics.backgrounds.Has("igloo.v2", isGameUsable: true));
        Assert.True(WasLogged("[DLCEntry] Unknown resource at assets/assetbundles/winter/x.dll"));
        Assert.Equal(DLCEntry.ParseResourcePath(Entries[0].bundle!.AssetNames.Last(), out _), Entries[0].bundleType);
    }

    [Fact]
    public void A_complete_monster_joins_the_game_and_wears_the_pictures_of_its_pack()
    {
        Boot(("monsters/yeti/yeti.rig", Yeti), ("monsters/yeti/yeti_portrait.png", Pixel), ("monsters/yeti/fur.png", Pixel),
            ("monsters/faceless.rig", Yeti), YetiText,
            ("monsters/monsterstoc.txt", "index,skeleton,skin\nfaceless,yeti,yeti\nYeti,yeti,yeti"));

        Assert.Equal("Yeti", Assert.Single(Game.allMonsterParameters)["index"]);
        Assert.True(WasLogged("[DLCMonsterLoader] faceless is missing components."));
        Assert.Equal("Yeti", Locale.GetString("MONSTER_YETI"));
        Assert.NotNull(Graphics.GetMonsterPortrait("Yeti"));
        var view = new SkeletonView(Graphics.GetMonsterLook("Yeti")!.Rig);
        Assert.Equal(Fur, view.Skeleton.Slot("body")?.Sprite()?.Name);

        DLCManager.ResetInstance();
        Assert.False(Locale.StringExists("MONSTER_YETI"));
    }

    [Theory]
    [InlineData("its pack is put away")]
    [InlineData("the game is reloaded")]
    public void The_pictures_of_a_pack_are_gone_when(string until)
    {
        Boot(("monsters/yeti/fur.png", Pixel));
        Assert.NotNull(Shared.Get<IExtraSprites>().Find(Fur));
        if (until == "the game is reloaded") DLCManager.ResetInstance();
        else DLCManager.Instance.UnloadAllResources();
        Assert.Null(Shared.Get<IExtraSprites>().Find(Fur));
    }

    [Fact]
    public void A_damaged_asset_is_named_and_the_rest_of_the_pack_loads()
    {
        Boot(("monsters/yeti.rig", Yeti[..9]), ("monsters/monsterstoc.txt", "index,skin\nyeti"), YetiText, ("images/igloo.png", Pixel));

        Assert.Collection(Window.TakeErrors(),
            error => Assert.Contains("yeti.rig", error),
            error => Assert.Contains("monsterstoc.txt, row 2, column \"skin\"", error));
        Assert.False(Locale.StringExists("MONSTER_YETI"));
        Assert.True(Graphics.backgrounds.Has("igloo", isGameUsable: false));
    }

    void Boot(params (string, object)[] assets) => BootWith(Pack(assets));
}
