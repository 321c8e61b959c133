namespace Vorniks.Engine;

/// <summary>Time as the steps count it.</summary>
public static class Time
{
    public const int StepsPerSecond = 60;
    public const float Step = 1f / StepsPerSecond;

    /// <summary>The scaled seconds of this step.</summary>
    public static float Delta => World.Current.Delta;

    /// <summary>Scaled seconds since the start.</summary>
    public static double Now => World.Current.Seconds;

    /// <summary>Seconds of steps since the start, whatever the scale.</summary>
    public static double Real => World.Current.RealSeconds;

    /// <summary>Steps since the start.</summary>
    public static long Frame => World.Current.Frame;

    /// <summary>0 stands still.</summary>
    public static float Scale
    {
        get => World.Current.TimeScale;
        set => World.Current.TimeScale = value;
    }
}
