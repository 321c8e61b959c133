namespace Vorniks;

/// <summary>Thorns that grow out of the ground under the monster while the player is idle, and stab it when it hits the hero.</summary>
public sealed class Thorns : Component
{
    const float RetractTime = .5f, OnDamageTime = .3f, ScaleWhenActive = .4f, ScaleWhenStabbing = 1.1f;

    SceneObject[] big = [], medium = [], small = [];
    SpriteView mist = null!;
    Vector3 retractedFrom;
    bool retracted = true;

    /// <summary>The scales of the big, the medium and the small thorns.</summary>
    public Vector3 Growth
    {
        get;
        private set
        {
            field = value;
            foreach (var thorn in big) thorn.Scale = new(value.X);
            foreach (var thorn in medium) thorn.Scale = new(value.Y);
            foreach (var thorn in small) thorn.Scale = new(value.Z);
            mist.Opacity = Math.Clamp(value.X, 0, 1);
        }
    }

    protected override bool IsForShow => true;

    public void OnThornsDamage()
    {
        Object.CancelTweens();
        Stab(ScaleWhenActive, ScaleWhenStabbing).Eased(Ease.OutExpo)
            .Then(this, static thorns => thorns.Stab(ScaleWhenStabbing, ScaleWhenActive).Eased(Ease.InExpo));
    }

    protected override void OnCreated() => Growth = default;

    protected override void OnFrame(float seconds)
    {
        if (Scene.Loading) return;
        var status = IdleMode.Instance.Status;
        if (status < .1f && !retracted) Retract();
        else if (status is >= .5f and < 1)
        {
            var starts = new Vector3(.2f, .45f, .65f);
            retracted = false;
            Growth = ScaleWhenActive * Vector3.Max((new Vector3(status) - starts) / (Vector3.One - starts), Vector3.Zero);
        }
    }

    Tween Stab(float from, float to) => Object.Tween(from, to, OnDamageTime, this, static (thorns, scale) => thorns.Growth = new(scale));

    void Retract()
    {
        Object.CancelTweens();
        (retracted, retractedFrom) = (true, Growth);
        Object.Tween(1, 0, RetractTime, this, static (thorns, left) => thorns.Growth = thorns.retractedFrom * left).Eased(Ease.InBack);
    }

    [Template("Stage/Thorns")]
    static SceneObject Layout(Thorns thorns)
    {
        thorns.mist = Sprites.Glow(Theme.Good, new(8, 2.6f));
        thorns.big = Row("effects/thorn_big", -.3f, -1.7f, 1.6f);
        thorns.medium = Row("effects/thorn_medium", -.5f, -2.7f, 0, 2.6f);
        thorns.small = Row("effects/thorn_small", -.7f, -2.1f, -.8f, .8f, 2.1f);
        return new() { Active = false, Children = [thorns.mist, .. thorns.big, .. thorns.medium, .. thorns.small] };
    }

    static SceneObject[] Row(Sprite? thorn, float y, params float[] places) =>
        [.. places.Select(x => Sprites.Sized(thorn, new Vector2(3, 4)).Standing().Held(x, y))];
}
