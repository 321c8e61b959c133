namespace Vorniks;

/// <summary>A spinning coin from the pool. Tapping it picks up all the gold that was dropped with it.</summary>
public sealed class GoldBonus : Loot
{
    const int PoolSize = 128;

    /// <summary>In canvas pixels.</summary>
    const float Diameter = 84;

    /// <summary>The pictures of one turn. The coin's face is shown longer than the rest, because it is the easiest to see.</summary>
    static readonly int[] Turn = [1, 1, 1, 2, 3, 4, 5, 6];

    public BonusObject? bonusObject;

    GoldBonus(Sprite?[] spin) : base(spin[0])
    {
        (FullScale, Radius) = (Diameter / Bounds.Size.Y, Diameter / 200);

        // If all coins started with the same picture, they would all show their edge at the same moment.
        var first = Chance.Looks.Range(0, spin.Length);
        (Frames, FramesPerSecond) = ([.. spin[first..], .. spin[..first]], Chance.Looks.Range(13f, 19f));

        // A coin is as easy to hit when it shows its edge as when it shows its face.
        HitArea = new(new(-Bounds.Size.Y * .7f), new(Bounds.Size.Y * 1.4f));
        Touched = _ => bonusObject?.LaunchCollect();
    }

    /// <param name="root">The widget on which the coins are drawn.</param>
    public static void CreatePool(SceneObject root)
    {
        var spin = Array.ConvertAll(Turn, frame => Resources.Sprite($"effects/coin_spin_{frame}"));

        // Directly under a widget, every coin that appears or disappears would cause a new layout of the screen.
        var holder = SceneObject.Create("Coins", root);
        ObjectPoolManager.Instance.CreatePool(PoolId.Coin, new("Coin", () => new GoldBonus(spin)), holder, PoolSize);
    }
}
