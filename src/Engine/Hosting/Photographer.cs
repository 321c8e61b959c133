namespace Vorniks.Engine;

/// <summary>Takes screenshots of any world, exactly as the window would show it. Needs no display, and works on any thread.</summary>
/// <param name="width">The width of one picture, in pixels.</param>
public sealed class Photographer(int width = 540)
{
    const int WidestStrip = 4400;

    readonly List<uint[]> shots = [];

    public int Height { get; } = (int)MathF.Round(width * Camera.Height / Camera.Width);

    /// <summary>Draws without the renderer's optimisations, to check that they do not change the picture.</summary>
    public bool IsPlain { get; init; }

    /// <returns>RGBA with red in the lowest byte, rows from the top.</returns>
    /// <exception cref="NoDisplayException">The machine has no OpenGL at all.</exception>
    public uint[] Shoot(World world)
    {
        shots.Add(OffscreenDevice.Instance.Expose(world, width, Height, IsPlain));
        return shots[^1];
    }

    /// <summary>Saves the pictures taken since the last call side by side in one PNG. A long strip continues in further rows.</summary>
    public void Save(string path)
    {
        if (shots.Count == 0) throw new InvalidOperationException($"Nothing was shot for {path}.");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, OffscreenDevice.Instance.Print(shots, width, Height, Math.Clamp(WidestStrip / width, 1, shots.Count)));
        shots.Clear();
    }
}
