namespace Vorniks;

/// <summary>Rotates its object forever.</summary>
public sealed class EffectRotate : Component
{
    /// <summary>In degrees per frame, anticlockwise.</summary>
    public float speed = -1.5f;

    protected override bool IsForShow => true;

    protected override void OnFrame(float seconds) => Object.Rotation = (Object.Rotation + speed) % 360;
}
