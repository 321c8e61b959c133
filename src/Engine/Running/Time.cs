namespace Vorniks.Engine;

/// <summary>The game's time, counted in steps.</summary>
public static class Time
{
    public const int StepsPerSecond = 60;
    public const float Step = 1f / StepsPerSecond;

    /// <summary>The length of this step, in scaled seconds.</summary>
    public static float Delta => World.Current.Delta;

    /// <summary>Scaled seconds since the start.</summary>
    public static double Now => World.Current.Seconds;

    /// <summary>Unscaled seconds since the start, counted in steps.</summary>
    public static double Real => World.Current.RealSeconds;

    /// <summary>Steps since the start.</summary>
    public static long Frame => World.Current.Frame;

    /// <summary>How fast time passes: 1 is normal, 0 stops it.</summary>
    public static float Scale
    {
        get => World.Current.TimeScale;
        set => World.Current.TimeScale = value;
    }
}
