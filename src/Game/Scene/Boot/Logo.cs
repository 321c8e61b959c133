namespace Vorniks;

/// <summary>Takes the splash picture away after a while. Nothing waits for it.</summary>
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
