namespace Vorniks;

/// <summary>A notice that slides in at the top when the player wins an achievement. It takes no taps and interrupts nothing.</summary>
public sealed class AchievementNotice : Row
{
    const float ShownSeconds = 4, SlideSeconds = .35f, NoticeHeight = 200;

    readonly TierFrame frame = new(size: Theme.LargeIcon);
    readonly Label heading = new(Theme.SmallLabel) { Align = TextAlign.Left, Upper = true, Colour = Theme.Highlight };
    readonly Label title = new(Theme.Heading) { Align = TextAlign.Left };
    float age;
    int won;
    bool isOut;

    AchievementNotice()
    {
        Background = Theme.SelectedRow;
        Anchor = Anchor.Top;
        Width = 960;
        Height = NoticeHeight;
        IgnoresPointer = true;
        Gap = Theme.Gap;
        Padding = (24, 0, 36, 0);
        Offset = new(0, NoticeHeight);
        Add(frame);
        Add(new Column { Grow = 1, Justify = Justify.Centre, Children = [heading, title] });
        Add(new Picture("hud/trophy", Theme.Icon));
    }

    /// <summary>Shows the notice. If it is already shown, it changes to the new achievement, and counts how many there were.</summary>
    public static void Announce(AchievementID id) => Find()?.Show(id);

    protected override void OnLateFrame(float seconds)
    {
        age += seconds;
        var share = Ease.OutBack.At(Math.Clamp(Math.Min(age, ShownSeconds - age) / SlideSeconds, 0, 1));
        Offset = new(0, float.Lerp(NoticeHeight, -Theme.Gap, share));
        // Windows that open meanwhile must not cover the notice.
        if (Parent!.Children[^1] != this) SetAsLastSibling();
        if (age >= ShownSeconds)
        {
            Active = false;
            isOut = false;
            age = 0;
            won = 0;
        }
    }

    static AchievementNotice? Find() => Shared.Find<GameplayScene>() is not { Loading: false } scene ? null
        : Shared.Find<AchievementNotice>() ?? Shared.Set(scene.uiRoot.Add(new AchievementNotice()));

    void Show(AchievementID id)
    {
        if (!isOut) Sound.PlayPerkUnlockedSound();
        Active = true;
        isOut = true;
        age = Math.Min(age, SlideSeconds);
        (frame.Icon, frame.Tier) = AchievementUtils.LookOf(id);
        title.Key = AchievementUtils.NameKey(id);
        heading.Bind(++won == 1 ? "ACHIEVEMENT_WON" : "ACHIEVEMENTS_WON", won);
    }

    [Sample("Achievements: notice")]
    static void Won()
    {
        A.Player(level: 12).Plays();
        Announce(AchievementID.GemSplicer);
    }
}
