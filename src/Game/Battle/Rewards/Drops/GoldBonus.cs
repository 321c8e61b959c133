namespace Vorniks;

/// <summary>A spinning coin from the pool. A tap on it picks up all the gold that it fell with.</summary>
public sealed class GoldBonus : Loot
{
    const int PoolSize = 128;

    /// <summary>In canvas pixels.</summary>
    const float Diameter = 84;

    /// <summary>It lingers on its face, where it is best seen.</summary>
    static readonly int[] Turn = [1, 1, 1, 2, 3, 4, 5, 6];

    public BonusObject? bonusObject;

    GoldBonus(Sprite?[] spin) : base(spin[0])
    {
        (FullScale, Radius) = (Diameter / Bounds.Size.Y, Diameter / 200);

        // Coins that began alike would all show their edge at the same moment.
        var first = Chance.Looks.Range(0, spin.Length);
        (Frames, FramesPerSecond) = ([.. spin[first..], .. spin[..first]], Chance.Looks.Range(13f, 19f));

        // A coin that shows its edge is as easy to hit as one that shows its face.
        HitArea = new(new(-Bounds.Size.Y * .7f), new(Bounds.Size.Y * 1.4f));
        Touched = _ => bonusObject?.LaunchCollect();
    }

    /// <param name="root">Among the widgets.</param>
    public static void CreatePool(SceneObject root)
    {
        var spin = Array.ConvertAll(Turn, frame => Resources.Sprite($"effects/coin_spin_{frame}"));

        // Directly under a widget, every coin that comes or goes would have the screen laid out again.
        var holder = SceneObject.Create("Coins", root);
        ObjectPoolManager.Instance.CreatePool(PoolId.Coin, new("Coin", () => new GoldBonus(spin)), holder, PoolSize);
    }
}
