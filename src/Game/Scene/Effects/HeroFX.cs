namespace Vorniks;

/// <summary>The effect around the hero or his minion while an ability is active. It follows a bone of the character.</summary>
public sealed partial class HeroFX : Component
{
    const string Clip = "fx";

    /// <summary>Seconds until the effect stops by itself; 0 means never.</summary>
    public float duration;

    ClipPlayer animator = null!;
    ClipPlayer? dent;
    (VKGraphicalObject? View, string Bone) anchor;
    float played;

    /// <summary>Setting it to true does not restart an effect that is already showing.</summary>
    public bool Showing
    {
        get => Object.Active;
        set
        {
            if (!value) Stop();
            else if (!Showing) Play();
        }
    }

    protected override bool IsForShow => true;

    public void Play()
    {
        (Object.Active, played) = (true, 0);
        animator.Play(Clip);
        Follow();
    }

    /// <summary>Shows that the shield has stopped a blow.</summary>
    public void Dent()
    {
        if (Showing) dent?.Play(Clip);
    }

    public void Stop() => Object.Active = false;

    public void Anchor(VKGraphicalObject view, string boneName) => anchor = (view, boneName);

    protected override void OnLateFrame(float seconds)
    {
        Follow();
        if (duration > 0 && (played += seconds) >= duration) Stop();
    }

    void Follow()
    {
        if (anchor.View.IsAlive()) Object.Position = anchor.View!.GetBonePosition(anchor.Bone);
    }
}
