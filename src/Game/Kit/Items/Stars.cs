namespace Vorniks;

/// <summary>A rating, such as three stars out of five. The missing stars are dark.</summary>
public class Stars : Row
{
    public Stars(int most = 5, float size = 44)
    {
        Justify = Justify.Centre;
        for (var i = 0; i < most; i++) Add(new Picture("effects/star", size));
        Count = most;
    }

    public int Count
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < Children.Count; i++) ((Picture)Children[i]).Tint = i < value ? Colour.White : Theme.Ink with { A = .6f };
        }
    }
}
