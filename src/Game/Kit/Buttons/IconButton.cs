namespace Vorniks;

/// <summary>A square button that shows only a picture: close, settings, info, an arrow.</summary>
public class IconButton : Button
{
    public IconButton(Sprite? icon, Hue hue = Hue.Violet, float size = 112) : base(hue: hue)
    {
        Icon = icon;
        MakeSquare(size);
    }
}
