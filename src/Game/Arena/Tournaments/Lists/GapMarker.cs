namespace Vorniks;

/// <summary>Three dots that show where a list leaves out rows. Hidden at first.</summary>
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
