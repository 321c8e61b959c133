namespace Vorniks;

/// <summary>Turns its object for ever.</summary>
public sealed class EffectRotate : Component
{
    /// <summary>Degrees a step, anticlockwise.</summary>
    public float speed = -1.5f;

    protected override bool IsForShow => true;

    protected override void OnFrame(float seconds) => Object.Rotation = (Object.Rotation + speed) % 360;
}
