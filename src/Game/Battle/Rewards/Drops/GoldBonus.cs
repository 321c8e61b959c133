namespace Vorniks;

/// <summary>A spinning coin from the pool. A tap on it picks up all the gold that it fell with.</summary>
public sealed class GoldBonus : Loot
{
    const int PoolSize = 128, SpinFrames = 6;

    /// <summary>In canvas pixels.</summary>
    const float Diameter = 84;

    public BonusObject? bonusObject;

    GoldBonus(Sprite?[] spin) : base(spin[0])
    {
        (Frames, FramesPerSecond) = (spin, Chance.Looks.Range(11f, 17f));
        (FullScale, Radius) = (Diameter / Bounds.Size.Y, Diameter / 200);

        // A coin that shows its edge is as easy to hit as one that shows its face.
        HitArea = new(new(-Bounds.Size.Y * .7f), new(Bounds.Size.Y * 1.4f));
        Touched = _ => bonusObject?.LaunchCollect();
    }

    /// <param name="root">Among the widgets.</param>
    public static void CreatePool(SceneObject root)
    {
        var spin = Enumerable.Range(1, SpinFrames).Select(frame => Resources.Sprite($"effects/coin_spin_{frame}")).ToArray();

        // Directly under a widget, every coin that comes or goes would have the screen laid out again.
        var holder = SceneObject.Create("Coins", root);
        ObjectPoolManager.Instance.CreatePool(PoolId.Coin, new("Coin", () => new GoldBonus(spin)), holder, PoolSize);
    }
}
