/*
 * Writes the texture report into a `DevOverlay` label every `updateInterval` seconds. The timer
 * starts at zero, so the first frame already reports.
 */
namespace Vorniks;

/// <summary>Lists the textures that are in memory, largest first.</summary>
public sealed class TextureProfiler : Component
{
    const int MostListed = 32;

    public float updateInterval = 1;

    Label infoText = null!;
    float updateTimer;

    public static string Report(IEnumerable<TexInfo> textures)
    {
        // Textures without a name are neither counted nor listed. The heading sums up all named
        // ones, even those beyond `MostListed`. The shifts turn bytes into binary units: 3,145,728
        // bytes are 3 M or 3072 K.
        var named = textures.Where(texture => texture.name != "").OrderByDescending(texture => texture.memory).ToList();
        return $"{named.Count} textures, memory: {named.Sum(texture => texture.memory) >> 20} M\n"
            + string.Concat(named.Take(MostListed).Select(texture => $"{texture.memory >> 10,5} K - {texture.name}\n"));
    }

    protected override void OnFrame(float seconds)
    {
        updateTimer -= seconds;
        if (updateTimer > 0) return;
        updateTimer = updateInterval;
        infoText.Text = Report(Texture.InMemory().Select(texture => new TexInfo(texture.Name, texture.Bytes)));
    }

    [Template("Hud/TextureProfiler")]
    static Widget Layout(TextureProfiler screen) => new DevOverlay(out screen.infoText);

    public readonly record struct TexInfo(string name, long memory);
}
