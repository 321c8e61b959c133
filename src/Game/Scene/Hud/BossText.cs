namespace Vorniks;

/// <summary>The caption that announces an elite or a boss.</summary>
public sealed class BossText : Widget
{
    const string Shout = "boss_text";

    /// <summary>Above the minion; in a boss hunt, below the list of rules.</summary>
    const float Place = 420, PlaceInHunt = 290;

    readonly Label caption = new(Theme.Alarm) { Upper = true };
    readonly ClipPlayer animator;

    public BossText()
    {
        Anchor = Anchor.Centre;
        Width = 860;
        Height = 150;
        IgnoresPointer = true;
        Active = false;
        Add(caption);
        animator = AddComponent(new ClipPlayer(new Clip(Shout, 1.4f)
        {
            Curves =
            [
                Animate.Scale(caption, (0, 3), (.14f, .85f, Ease.InQuad), (.3f, 1, Ease.OutBack), (1.2f, 1.04f), (1.4f, 1.4f)),
                Animate.Rotation(caption, (0, -12), (.14f, 5), (.2f, -4), (.26f, 3), (.34f, -3)),
                Animate.Opacity(caption, (0, 0), (.1f, 1), (1.2f, 1), (1.4f, 0)),
            ],
        })
        { Completed = _ => Hide() });
    }

    public float Speed { get => animator.Speed; set => animator.Speed = value; }

    /// <summary>Prepares the caption's large letters while the game loads.</summary>
    public static void WarmUp() =>
        Texts.WarmUpZoomed(Theme.Alarm, (Locale.GetString("MINI_BOSS") + Locale.GetString("BOUNTY_BOSS")).ToUpperInvariant());

    public void Show(string key)
    {
        caption.Key = key;
        Active = true;
        Offset = new(0, CurrentMode.IsHunt ? PlaceInHunt : Place);
        animator.Play(Shout);
    }

    public void Hide() => Active = false;
}
