namespace Vorniks.Tests;

/// <summary>Checks that the game goes on with the other files in the player's folder, whatever happens to one of them.</summary>
public sealed class DamagedFolderTests : SaveFolderTest
{
    [Theory]
    [InlineData("gone")]
    [InlineData("empty")]
    [InlineData("full of zeros")]
    [InlineData("cut in half")]
    [InlineData("from the future")]
    public void One_bad_file_stops_nobody(string harm)
    {
        using (var game = Start(A.Player(credits: 77).With(() => ConsentHelper.Data.Value = true)))
        {
            clock.Advance(TimeSpan.FromDays(1));
            game.PlayUntil(() => game.Store.Tokens == 2, atMostSeconds: 61);
            for (var saves = 0; saves < 3; saves++) Saves.SaveToFile(false);
        }
        var sound = Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => (Path: file, Content: File.ReadAllBytes(file), Time: File.GetLastWriteTimeUtc(file))).ToList();

        string[] important = ["gdata", "gdata2", "preferences.json", "purse.json", "states_v4"];
        Assert.Empty(important.Except(sound.Select(file => Path.GetFileName(file.Path))));
        foreach (var (spoilt, _, _) in sound)
        {
            Directory.Delete(folder, recursive: true);
            foreach (var (file, content, time) in sound)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                if (file == spoilt) Spoil(file, content, time, harm);
                else Put(file, content, time);
            }
            using var game = Start();
            game.Play(seconds: 1);
            var credits = (double)Inventory.totalCredits;
            var tokens = Path.GetFileName(spoilt) == "purse.json" && harm != "from the future" ? 0 : 2;
            Assert.Equal((spoilt, 77, true, tokens), (spoilt, credits, ConsentHelper.Data.Value, game.Store.Tokens));
            Assert.All(game.TakeErrors(), error => Assert.StartsWith(Path.GetFileName(spoilt), error));
        }
    }

    void Spoil(string file, byte[] content, DateTime time, string harm)
    {
        if (harm == "from the future") Put(file, content, clock.UtcNow.AddYears(20));
        else if (harm != "gone")
            Put(file, harm switch { "empty" => [], "cut in half" => content[..(content.Length / 2)], _ => new byte[content.Length] }, time);
    }

    static void Put(string file, byte[] content, DateTime time)
    {
        File.WriteAllBytes(file, content);
        File.SetLastWriteTimeUtc(file, time);
    }
}
