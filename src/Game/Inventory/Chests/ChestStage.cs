namespace Vorniks;

/// <summary>
/// Animates one chest: it drops in, begs to be opened, shakes and bursts, and its cards fly out and turn over. It grants no rewards.
/// </summary>
sealed partial class ChestStage : Widget
{
    const string FallClip = "fall", BegClip = "beg", OpenClip = "open_chest", LeaveClip = "leave";
    const float Landing = .26f, Settled = .5f, Patience = 1.25f, HurriedSpeed = 6;

    /// <summary>The time at which the lid flies up in the skeleton's own animation, in seconds.</summary>
    const float LidFlies = .72f;

    readonly List<RewardCard> cards;
    readonly bool isBrisk;
    ClipPlayer animator = null!, fall = null!;

    /// <param name="cards">The first card goes to the middle, and turns over last.</param>
    /// <param name="isBrisk">True for a faster show: for the later chests of a run, and when chests open by themselves.</param>
    public ChestStage(ChestLook look, List<RewardCard> cards, bool isBrisk)
    {
        this.cards = cards;
        this.isBrisk = isBrisk;
        IgnoresPointer = true;
        Build(look);
    }

    public required Action Burst { get; init; }

    /// <summary>Called when all cards are face up.</summary>
    public required Action Opened { get; init; }

    public bool WasRushed => fall.Speed == HurriedSpeed;

    /// <param name="begs">True if the chest stays closed for a moment before it opens by itself.</param>
    public void Play(bool begs)
    {
        animator = AddComponent(new ClipPlayer(Begging(), Opening(), Leaving()) { Completed = Complete });
        fall = body.AddComponent(new ClipPlayer(Falling()));
        fall.Play(FallClip);
        animator.Play(begs ? BegClip : OpenClip);
    }

    /// <summary>Opens the chest if it is still waiting to be opened, and otherwise speeds up the animation.</summary>
    public void Hurry()
    {
        if (animator.Current == BegClip) animator.Play(OpenClip);
        else animator.Speed = fall.Speed = chest.View!.Speed = HurriedSpeed;
    }

    /// <summary>Fades out under another parent, while the game or the next chest continues, and then destroys itself.</summary>
    public void Leave(SceneObject parent, bool withShade)
    {
        SetParent(parent);
        if (withShade) Add(Shade()).SetAsFirstSibling();
        animator.Speed = 1;
        animator.Play(LeaveClip);
    }

    public void SendRewardsHome() => cards.ForEach(card => card.SendHome());

    void Complete(string clip)
    {
        if (clip == BegClip) animator.Play(OpenClip);
        else if (clip == OpenClip) Opened();
        else Destroy();
    }

    Clip Falling() => new(FallClip, Settled)
    {
        Curves =
        [
            Animate.Y(body, (0, 1500), (Landing, 0, Ease.InQuad), (.33f, 0), (.41f, 36, Ease.OutQuad), (Settled, 0, Ease.InQuad)),
            Animate.ScaleX(body, (0, .9f), (Landing, .8f), (.3f, 1.3f, Ease.OutQuad), (.4f, .94f), (Settled, 1)),
            Animate.ScaleY(body, (0, 1.1f), (Landing, 1.25f), (.3f, .66f, Ease.OutQuad), (.4f, 1.08f), (Settled, 1)),
            Animate.Scale(floor, (0, .2f), (Landing, 1, Ease.InQuad)),
            Animate.Y(this, (Landing, 0), (.29f, -30), (.35f, 16), (.42f, -6), (Settled, 0)),
        ],
        Events = [(Landing, Land)],
    };

    Clip Begging() => new(BegClip, Patience)
    {
        Curves = [Animate.Rotation(chest, (.7f, 0), (.77f, 6), (.86f, -6), (.95f, 5), (1.04f, -3), (1.12f, 0))],
    };

    Clip Opening()
    {
        // A brisk chest already shakes while it is still falling.
        var (burst, beat) = isBrisk ? (.5f, .1f) : (LidFlies, .24f);
        List<ClipCurve> curves =
        [
            Animate.Rotation(chest, (0, 0)),
            Animate.Scale(glow, (0, 1), (burst, 1.5f, Ease.InQuad), (burst + .4f, 1.2f, Ease.OutQuad)),
            Animate.Shown(gathering, 0, burst),
            Animate.Shown(rays, burst),
            Animate.Shown(flash, burst, burst + .25f),
            Animate.Opacity(flash, (burst, isBrisk ? .35f : .9f), (burst + .25f, 0, Ease.OutQuad)),
            Animate.Shown(ring, burst, burst + .4f),
            Animate.Scale(ring, (burst, .4f), (burst + .4f, 4, Ease.OutCubic)),
            Animate.Opacity(ring, (burst, .9f), (burst + .4f, 0, Ease.OutQuad)),
            Animate.Y(stand, (burst + .05f, StandY), (burst + .5f, LowStandY, Ease.InOutCubic)),
            Animate.Scale(stand, (burst + .05f, 1), (burst + .5f, .8f, Ease.InOutCubic)),
        ];
        List<(float, Action)> events = [(0, () => chest.Skeleton.Play(0, OpenClip, false, speed: LidFlies / burst)), (burst, BurstOpen)];

        var turn = burst + RewardCard.FlightSeconds;
        for (var i = 1; i <= cards.Count; i++)
        {
            var card = cards[i % cards.Count];
            var suspense = card.Suspense * (isBrisk ? .4f : 1);
            turn += beat + suspense;
            curves.AddRange(card.Flying(burst + .07f * (i - 1), from: new(0, StandY + ChestSize / 2)));
            curves.AddRange(card.Turning(turn, suspense));
            events.Add((turn, card.Celebrate));
        }
        return new(OpenClip, turn + RewardCard.SettleSeconds) { Curves = [.. curves], Events = [.. events] };
    }

    Clip Leaving() => new(LeaveClip, .2f)
    {
        Curves =
        [
            Animate.Opacity(this, (0, 1), (.2f, 0)),
            .. cards.Select(card => Animate.Scale(card, (0, 1), (.2f, .3f, Ease.InBack))),
            Animate.Scale(stand, (0, .8f), (.2f, .4f, Ease.InQuad)),
        ],
    };

    void Land()
    {
        dust.Burst(16);
        Sound.PlayChestLandSound();
    }

    void BurstOpen()
    {
        fountain.Burst(isBrisk ? 20 : 44);
        Burst();
    }
}
