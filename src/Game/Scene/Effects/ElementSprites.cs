namespace Vorniks;

/// <summary>The pictures of a shot of one element: at the gun, in flight and at the monster.</summary>
public sealed record ElementSprites(Sprite? Muzzle, Sprite? Bullet, Sprite? Hit)
{
    public static ElementSprites Of(ElementType element)
    {
        var word = element switch
        {
            ElementType.Mech => "tech",
            ElementType.None => "common",
            _ => element.ToString().ToLowerInvariant(),
        };
        return new($"effects/muzzle_{word}", $"bullets/bullet_{word}", $"effects/hit_{word}");
    }
}
