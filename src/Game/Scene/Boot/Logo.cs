namespace Vorniks;

/// <summary>Removes the splash picture after a while. Nothing waits for this.</summary>
public sealed class Logo : Component
{
    /// <summary>In seconds.</summary>
    public float displayTime;

    float timeElapsed;

    protected override void OnFrame(float seconds)
    {
        timeElapsed += seconds;
        if (timeElapsed >= displayTime) Object.Destroy();
    }
}
