namespace Vorniks;

/// <summary>Stars that circle over a dizzy head.</summary>
sealed class StunStars : SceneObject
{
    const int Count = 4;

    public StunStars()
    {
        for (var i = 0; i < Count; i++) Add(new SpriteView(i % 2 == 0 ? "effects/stun_star" : "effects/star"));
    }

    protected override bool IsForShow => true;

    protected override void OnLateFrame(float seconds)
    {
        for (var i = 0; i < Count; i++)
        {
            var (sin, cos) = float.SinCos((float)(Time.Now * .9 % 1 + i / (double)Count) * MathF.Tau);
            var star = Children[i];
            star.LocalPosition = new(1.4f * cos, .36f * sin);
            star.Scale = new(.7f - .2f * sin);
            star.Rotation = 20 * cos;
        }
    }
}
