using System.Diagnostics;

namespace Vorniks.Tests;

/// <summary>Checks what the art tool says of a mistake in a drawing. The tool is a program of its own, so it is started as one.</summary>
public sealed class ArtToolTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vorniks-");

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData("""<circle class="stel cast" cx="50" cy="50" r="20"/>""")]
    [InlineData("""<g id="head" data-joint="50 50"><circle class="stel" cx="50" cy="50" r="20"/></g>""")]
    public async Task A_misspelt_material_is_reported_and_not_painted_black(string shapes)
    {
        var drawings = folder.CreateSubdirectory("assets/drawings").FullName;
        File.Copy(Path.Combine(WorldSetup.FindAssets(), "drawings/palette.txt"), Path.Combine(drawings, "palette.txt"));
        File.WriteAllText(
            Path.Combine(drawings, "pan.svg"), $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">{shapes}</svg>""");

        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "art.dll"), "draw", "pan"])
        {
            WorkingDirectory = folder.FullName, RedirectStandardError = true,
        };
        using var tool = Process.Start(start)!;
        Assert.Equal("pan: palette.txt has no material stel", (await tool.StandardError.ReadToEndAsync()).Trim());
    }
}
