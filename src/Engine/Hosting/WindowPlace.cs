using System.Text;

namespace Vorniks.Engine;

/// <summary>A rectangle on the desktop, with y pointing down. Its fields have the order that SDL expects.</summary>
readonly record struct WindowPlace(int X, int Y, int Width, int Height)
{
    public const int SmallestWidth = 240;
    public const int SmallestHeight = 426;

    const float MostOfHeight = .9f;
    const int TitleBar = 32;

    /// <summary>
    /// Chooses where the window opens: where it was last closed, but moved or shrunk to fit on the screen that shows most of it.
    /// </summary>
    /// <param name="screens">The part of each screen that task bars leave free. The main screen comes first.</param>
    public static WindowPlace Choose(WindowPlace? remembered, IReadOnlyList<WindowPlace> screens)
    {
        var screen = remembered?.ScreenIn(screens) ?? screens[0];
        var tallest = (int)(screen.Height * MostOfHeight);
        var wanted = remembered ?? new(0, 0, (int)MathF.Round(tallest * Camera.Width / Camera.Height), tallest);
        var shrink = Math.Min(1, Math.Min(tallest / (float)wanted.Height, screen.Width / (float)wanted.Width));
        var (width, height) = ((int)MathF.Round(wanted.Width * shrink), (int)MathF.Round(wanted.Height * shrink));
        var (spareX, spareY) = (screen.Width - width, screen.Height - height);
        var (x, y) = remembered?.Overlap(screen) > 0 ? (wanted.X - screen.X, wanted.Y - screen.Y) : (spareX / 2, spareY / 2);
        return new(screen.X + Math.Clamp(x, 0, spareX), screen.Y + Math.Clamp(y, Math.Min(TitleBar, spareY), spareY), width, height);
    }

    /// <summary>Null if there is no file, or if its content makes no sense.</summary>
    public static WindowPlace? Load(string? file)
    {
        try
        {
            var numbers = File.Exists(file) ? Array.ConvertAll(File.ReadAllText(file).Split(' '), short.Parse) : [];
            return numbers is [var x, var y, >= SmallestWidth and var width, >= SmallestHeight and var height]
                ? new(x, y, width, height)
                : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            return null;
        }
    }

    /// <summary>Returns the screen that shows most of the window.</summary>
    public WindowPlace ScreenIn(IReadOnlyList<WindowPlace> screens) => screens.MaxBy(Overlap);

    /// <summary>Whether the window is small enough for the screen, wherever it is now. A tiled window may fill the whole height.</summary>
    public bool FitsOn(WindowPlace screen) => Width <= screen.Width && Height <= screen.Height;

    public void Save(string file) => SafeFile.Replace(file, Encoding.ASCII.GetBytes($"{X} {Y} {Width} {Height}"));

    float Overlap(WindowPlace other)
    {
        var shared = new Rect(X, Y, Width, Height).Intersect(new(other.X, other.Y, other.Width, other.Height));
        return shared.Width * shared.Height;
    }
}
