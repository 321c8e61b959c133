namespace Vorniks;

/// <summary>A number or a word that floats up from a hit. It comes from a pool, and returns there by itself.</summary>
public sealed class DamageText : Component
{
    /// <summary>The scale of a big text that has to share a lane with the small ones.</summary>
    const float Shrunk = .56f;

    readonly Label text = NewLabel(DamageTextLook.Plain);
    DamageTextLook look = DamageTextLook.Plain;
    float age, size = 1, fading = 1, drift, tilt;
    bool isBig;

    /// <summary>The height that the text takes up in its lane.</summary>
    public float Height => look.Style.Size * Size * 1.05f;

    /// <summary>How far the text has risen in its lane.</summary>
    public float Risen { get; private set; }

    public DamageTextLane? Lane { get; private set; }

    // Small texts shrink as they age, so that the newest stand out.
    float Size => isBig ? 1 : size * (1 - .8f * age);

    public static Label NewLabel(DamageTextLook look) => new(look.Style) { Width = 640, Height = 190, Rich = false };

    /// <summary>Shows a text over the monster.</summary>
    public static void Show(double damage, HitType hitType, string? overrideMessage = null) =>
        Spawn()?.SetDamage(damage, hitType, overrideMessage);

    public static void ShowOnHero(double damage, HitType hitType) => Spawn()?.SetDamage(damage, hitType, onHero: true);

    public void SetDamage(double damage, HitType hitType, string? overrideMessage = null, bool onHero = false)
    {
        (look, var word) = DamageTextLook.Of(hitType, damage);
        (text.Style, text.Upper) = (look.Style, hitType is HitType.Gold5X or HitType.Gold10X);
        if (!string.IsNullOrEmpty(overrideMessage)) text.Text = overrideMessage;
        else if (word != null) text.Text = Locale.GetString(word);
        else if (hitType == HitType.Thorns) WriteNumber(damage, Locale.GetString("THORNS"));
        else WriteNumber(damage);

        var lanes = Scene.damageTextLanes;
        isBig = look.Big && !onHero && (word != null || hitType != HitType.Critical || lanes.HasRoomForBigNumber);
        age = 0;
        Risen = 0;
        fading = 1;
        size = (look.Big ? Shrunk : 1) * Chance.Looks.Range(.92f, 1.18f);
        Lane = lanes.Take(this, isBig, onHero);
        drift = isBig ? 0 : Chance.Looks.Range(-55f, 55);
        tilt = isBig ? Chance.Looks.Range(2f, 8) : Chance.Looks.Range(-5f, 5) - drift / 8;
        Pose();
        if (hitType == HitType.KillingBlow) Scene.PlayShakeScreenEffect();
    }

    /// <param name="lowest">The height to which newer texts push this one up.</param>
    public void Float(float seconds, float lowest)
    {
        age += seconds;
        Risen += (isBig ? look : DamageTextLook.Plain).Rise * seconds * (1 - age);
        if (Risen < lowest) Risen = float.Lerp(Risen, lowest, .7f);
        fading = Math.Min(((isBig ? look : DamageTextLook.Plain).Seconds - age) / .16f, (Lane!.Length - Risen) / 70);
        if (fading <= 0) AnimationEnded();
        else Pose();
    }

    public void AnimationEnded() => ObjectPoolManager.Instance.Destroy(PoolId.DamageText, Object);

    protected override void OnDisabled()
    {
        Lane?.Remove(this);
        Lane = null;
    }

    static DamageText? Spawn() => Simulation.IsOn ? null : ObjectPoolManager.Instance.Spawn(PoolId.DamageText).GetComponent<DamageText>();

    void WriteNumber(double number, string? word = null)
    {
        Span<char> letters = stackalloc char[96];
        var length = CommonUtils.FormatNumber(number, true, letters);
        if (word != null && letters[length..].TryWrite($" {word}", out var more)) length += more;
        text.SetText(letters[..length]);
    }

    void Pose()
    {
        var slam = isBig ? float.Lerp(1.5f, 1, Ease.OutBack.At(age / .18f)) : float.Lerp(1.2f, 1, Ease.Linear.At(age / .08f));
        Object.LocalPosition = Lane!.PointAt(Risen) + new Vector2(drift * (.6f + age * 1.6f), 0);
        text.Rotation = tilt - Lane.Lean * Risen / Lane.Length / 10;
        (Object.Scale, Object.Opacity) = (new(Size * slam), Math.Min(fading, 1));
    }

    [Template("Stage/DamageText")]
    static SceneObject Layout(DamageText damage) => new() { Children = [damage.text] };
}
