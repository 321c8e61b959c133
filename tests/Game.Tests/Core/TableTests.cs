using System.Text;
using Vorniks.Backend;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class TableTests
{
    [Theory]
    [InlineData("\n")]
    [InlineData("\r")]
    [InlineData("\r\n")]
    [InlineData("\n\r")]
    public void The_loader_types_cells_and_skips_lines_without_a_first_field(string lineBreak)
    {
        var text = "a,b,c,d,e\n\n,1,2\n-2.9, TRUE ,\"12\",\"x,y\",,extra\nyes\n".Replace("\n", lineBreak);
        var rows = CSVLoader.LoadMultiple(Encoding.UTF8.GetBytes(text), "test");
        Assert.Equal(["test, row 4", "test, row 5"], rows.Select(row => row.Place));
        var (full, cut) = (rows[0], rows[1]);
        Assert.Equal((-2, true, "12", "x,y", 0.0), (full.IntValue("a"), full.BoolValue("b"), full["c"], full["d"], full.DoubleValue("e")));
        Assert.Equal((null, "#ERROR", true, false), (full["a"], cut["b"], cut.BoolValue("a"), full.BoolValue("e")));
    }

    [Theory]
    [InlineData("a,\"b,c\"\r\nd", "a|b,c / d")]
    [InlineData("\"say \"\"hi\"\"\",\"two\r\nlines\"\n", "say \"hi\"|two\nlines")]
    [InlineData("a,", "a|")]
    [InlineData("a,\"\"", "a|")]
    [InlineData("a\n\nb\n", "a /  / b")]
    [InlineData("a\"b,c\"d,\"open", "ab,cd|open")]
    public void The_reader_understands_quotes(string text, string expected)
    {
        List<string> lines = [];
        fgCSVReader.LoadFromString(text, (_, fields) => lines.Add(string.Join('|', fields)));
        Assert.Equal(expected, string.Join(" / ", lines));
    }

    [Fact]
    public void Damage_is_named_by_file_row_and_column()
    {
        using var game = new Headless();
        var row = CSVLoader.LoadMultiple([.. "id,tier\nsword,high"u8], "weapons")[0];
        Assert.Equal((0, ""), (row.IntValue("tier"), row.StringValue("model")));
        Assert.Equal(
            [
                "weapons, row 2, column \"tier\": expected a number, found \"high\".",
                "weapons, row 2, column \"model\": expected a text, found no such cell.",
            ],
            game.TakeErrors());

        var fault = Assert.Throws<InvalidDataException>(() => new CSVReadAction([.. "a,b,c\n1,2,3\n1,2"u8], "index"));
        Assert.StartsWith("index, row 3, column \"c\"", fault.Message);
    }

    [Fact]
    public void A_missing_table_is_never_an_empty_one()
    {
        using var game = new Headless();
        Assert.Throws<InvalidDataException>(() => CSVLoader.LoadMultiple("GameDesign/nothing"));
        Assert.Single(game.TakeErrors());
    }

    [Fact]
    public void The_back_end_understands_quotes_too()
    {
        using var game = new HeadlessGame();
        var path = PlayerFiles.PathOf("hats");
        SafeFile.Replace(path + ".csv", [.. "id,name\n1,\"a, \"\"b\"\"\"\n"u8]);
        List<Dictionary<string, string>> rows = [];
        game.Backend.Inspect(world => rows = [.. DesignTable.Read(world.Realm, path)]);
        Assert.Equal("a, \"b\"", Assert.Single(rows)["name"]);
    }

    [Fact]
    public void What_is_written_is_read_back()
    {
        using var game = new Headless();
        var path = PlayerFiles.PathOf("index.csv");
        var writer = new CSVWriter(path);
        foreach (var column in (string[])["NAME", "URL", "NAME", "VERSION"]) writer.WriteField(column);
        writer.FinishLine();
        writer.WriteLineWithDictionary(new Dictionary<string, string> { ["NAME"] = "a, \"b\"", ["URL"] = "c" });
        writer.Flush();

        Assert.Equal(["field already exists!"], game.TakeErrors());
        Assert.Equal("NAME,URL,VERSION\r\n\"a, \"\"b\"\"\",c,\r\n", File.ReadAllText(path));
        Assert.Equal("a, \"b\"", Assert.Single(new CSVReadAction(path).data)["NAME"]);
    }
}
