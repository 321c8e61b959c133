namespace Vorniks;

/// <summary>Three dots, where a list leaves rows out. It starts hidden.</summary>
public sealed class GapMarker : Row
{
    public GapMarker()
    {
        Justify = Justify.Centre;
        Gap = Theme.SmallGap;
        Active = false;
        for (var i = 0; i < 3; i++) Add(new Picture("ui/page_dot_on", 16) { Opacity = .6f });
    }
}
