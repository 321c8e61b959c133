namespace Vorniks;

/// <summary>The flash at the end of a gun's barrel. It is largest in the frame in which the gun is fired.</summary>
sealed class MuzzleFlash : SpriteView
{
    const float Seconds = .09f;

    double firedAt = double.NegativeInfinity;
    float size;

    public MuzzleFlash() => (Pivot, Opacity) = (new(.22f, .5f), 0);

    public bool IsBurning => Opacity > 0;

    public void Fire()
    {
        (firedAt, size) = (Time.Now, Chance.Looks.Range(1.3f, 1.7f));
        Burn();
    }

    protected override bool IsForShow => true;

    protected override void OnLateFrame(float seconds)
    {
        if (IsBurning) Burn();
    }

    void Burn()
    {
        var spent = (float)(Time.Now - firedAt) / Seconds;
        Opacity = spent < 1 ? 1 : 0;
        Scale = size * new Vector2(1.1f - .4f * spent, 1 - .7f * Ease.InQuad.At(spent));
    }
}
