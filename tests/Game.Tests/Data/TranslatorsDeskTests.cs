namespace Vorniks.Tests;

public sealed class TranslatorsDeskTests : IDisposable
{
    readonly DirectoryInfo assets = Directory.CreateTempSubdirectory("vorniks-");

    public TranslatorsDeskTests()
    {
        Write("Locale/kit.csv", "Identifier,en_US\nOK,Fine\n");
        Write("Services/products.csv", "productName,title,description\n");
        Write("Texts/ksterms.txt", "");
        Write("Texts/ksprivacy.txt", "");
        foreach (var language in LocaleSources.Languages) Write($"Translations/{language}.csv", $"Identifier,{language}\n");
    }

    public void Dispose() => assets.Delete(recursive: true);

    [Theory]
    [InlineData("de_DE", "OK,Gut\n", "")]
    [InlineData("de_DE", "OK,Gut\nKO,Aus\n", "de_DE.csv: there is no text KO.")]
    [InlineData("de", "OK,Gut\n", "nothing was taken")]
    [InlineData("de_DE", "OK,Gut\n", "fr.csv was not taken", "fr")]
    public void Delivering_translations_reports_what_was_not_taken(string file, string rows, string fault, string? other = null)
    {
        if (other != null) Write($"delivered/{other}.csv", $"Identifier,{other}\nOK,Bon\n");
        Write($"delivered/{file}.csv", $"Identifier,{file}\n{rows}");
        var faults = new TranslatorsDesk(new(assets.FullName)).Take(Path.Combine(assets.FullName, "delivered"));
        Assert.Contains(fault, string.Join('\n', faults));
        Assert.Equal(fault == "", faults is []);
        var taken = File.ReadAllText(Path.Combine(assets.FullName, "Translations/de_DE.csv"));
        Assert.Equal("Identifier,de_DE\n" + (file == "de_DE" ? "OK,Gut\n" : ""), taken);
    }

    void Write(string name, string text)
    {
        var file = new FileInfo(Path.Combine(assets.FullName, name));
        file.Directory!.Create();
        File.WriteAllText(file.FullName, text);
    }
}
