namespace Vorniks.Engine;

partial class Particles
{
    /// <summary>Acceleration, in pixels per second squared. With a negative y, particles fall.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>Air resistance: at 1, a particle loses about two thirds of its speed in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Points the right side of each picture in the direction of flight, for example for streaks.</summary>
    public bool FacesFlight { get; set; }

    public Blend Blend { get; set; }

    /// <summary>A factor for the size. The times of the keys go from 0, when a particle appears, to 1, when it disappears.</summary>
    public ClipKey<float>[] SizeOverLife { get; set => field = value.Checked(); } = [(0, 1)];

    public ClipKey<float>[] OpacityOverLife { get; set => field = value.Checked(); } = [(.6f, 1), (1, 0)];
    public ClipKey<Colour>[] ColourOverLife { get; set => field = value.Checked(); } = [(0, Colour.White)];

    protected override void OnDraw(DrawList list)
    {
        if (particles == null) return;
        for (var i = 0; i < particles.Count; i++)
        {
            if (particles[i].Sprite is not { } sprite) continue;
            var (frame, tint) = Look(i);
            list.Sprite(sprite, SpriteView.Frame(sprite, new(.5f)) * Matrix3x2.CreateScale(1 / sprite.Size.X) * frame, tint, Blend);
        }
    }

    /// <summary>Returns the colour of a particle, and the matrix that places a picture of width 1 in the emitter's coordinates.</summary>
    internal (Matrix3x2 Frame, Colour Tint) Look(int index)
    {
        var particle = particles![index];
        var (age, unit) = (particle.Age, Parent is Widget ? 1 : 1 / Camera.PixelsPerUnit);
        var share = age / particle.Life;
        var (way, velocity) = Fly(particle.Velocity, age);
        var place = (particle.Place + way) * unit + (particle.Origin is { } origin ? ToLocal(origin) : default);
        var turn = float.DegreesToRadians(particle.Tilt + particle.Spin * age) + (FacesFlight ? MathF.Atan2(velocity.Y, velocity.X) : 0);
        var frame = Matrix3x2.CreateScale(particle.Size * SizeOverLife.At(share) * unit) * Matrix3x2.CreateRotation(turn);
        var tint = particle.Colour * ColourOverLife.At(share);
        return (frame with { Translation = place }, tint with { A = tint.A * Math.Clamp(OpacityOverLife.At(share), 0, 1) });
    }

    (Vector2 Way, Vector2 Velocity) Fly(Vector2 start, float age)
    {
        if (Drag < .01f) return (start * age + Gravity * (age * age / 2), start + Gravity * age);
        var (final, left) = (Gravity / Drag, MathF.Exp(-Drag * age));
        return (final * age + (start - final) * ((1 - left) / Drag), final + (start - final) * left);
    }
}
