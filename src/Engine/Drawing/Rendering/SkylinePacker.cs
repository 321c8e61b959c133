namespace Vorniks.Engine;

/// <summary>Finds room on a square for pictures as they come: each is stacked where it lies lowest and wastes least.</summary>
sealed class SkylinePacker(int size)
{
    /// <summary>From left to right, how high the square is filled.</summary>
    readonly List<(int X, int Width, int Y)> roofs = new(256) { (0, size, 0) };

    public void Clear()
    {
        roofs.Clear();
        roofs.Add((0, size, 0));
    }

    public bool TryPlace(int width, int height, out (int X, int Y) place)
    {
        var (best, least) = (-1, int.MaxValue);
        place = default;
        for (var i = 0; i < roofs.Count && roofs[i].X + width <= size; i++)
        {
            var (y, hollow) = RestOn(i, width);
            var cost = y + 4 * hollow / width;
            if (y + height <= size && cost < least) (best, least, place) = (i, cost, (roofs[i].X, y));
        }
        if (best < 0) return false;
        Raise(best, width, place.Y + height);
        return true;
    }

    /// <returns>How high a picture comes to lie that begins at this roof, and how many pixels are lost below it.</returns>
    (int Y, int Hollow) RestOn(int first, int width)
    {
        var (right, y, filled) = (roofs[first].X + width, 0, 0);
        for (var i = first; i < roofs.Count && roofs[i].X < right; i++)
        {
            y = Math.Max(y, roofs[i].Y);
            filled += roofs[i].Y * Math.Min(roofs[i].Width, right - roofs[i].X);
        }
        return (y, y * width - filled);
    }

    void Raise(int first, int width, int y)
    {
        var (left, right) = (roofs[first].X, roofs[first].X + width);
        while (first < roofs.Count && roofs[first].X + roofs[first].Width <= right) roofs.RemoveAt(first);
        if (first < roofs.Count) roofs[first] = (right, roofs[first].X + roofs[first].Width - right, roofs[first].Y);
        if (first > 0 && roofs[first - 1].Y == y) roofs[first - 1] = (roofs[first - 1].X, roofs[first - 1].Width + width, y);
        else roofs.Insert(first, (left, width, y));
    }
}
