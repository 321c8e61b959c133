namespace Vorniks;

/// <summary>
/// A two-sided card that shows a reward. The rarer the reward, the longer the card trembles face down, and the bigger the celebration when
/// it turns over.
/// </summary>
sealed class RewardCard : Widget
{
    public const float FlightSeconds = .38f, SettleSeconds = .3f;
    const float HalfTurn = .09f;

    readonly BonusObject reward;
    readonly Rarity rarity;
    readonly ChestBonusObject face;
    readonly Widget sides, front, back, gleam, glow, burst;
    readonly Particles confetti;

    /// <summary>Create the card before the reward is collected, so that it can tell new items from owned ones.</summary>
    public RewardCard(BonusObject reward)
    {
        this.reward = reward;
        Anchor = Anchor.Centre;
        Width = ChestBonusObject.CardWidth;
        Height = ChestBonusObject.CardHeight;
        var item = Inventory.GetInventoryItem(reward.inventoryItemId);
        var isNew = reward.bonusType == BonusType.ProfilePortrait
            || (reward.bonusType is BonusType.Object or BonusType.Artefact && item is { IsUnlocked: false });
        (rarity, var tier) = Judge(reward, item, isNew);
        var colour = Theme.TierColour(tier, rarity == Rarity.Legendary);
        var frame = rarity == Rarity.Plain || tier < 2 ? Theme.Card : Theme.TierFrame(tier, rarity == Rarity.Legendary, size: 210);

        Active = false;
        sides = Add(new Widget());
        back = sides.Add(new Widget
        {
            Background = frame,
            Children =
            [
                new Picture("ui/rays", ChestBonusObject.CardWidth - 20) { Tint = colour },
                new Label(Theme.LevelBanner with { Size = 220 }) { Text = "?", Anchor = Anchor.Centre },
            ],
        });
        front = sides.Add(new Widget { Active = false });
        face = Templates.Instantiate<ChestBonusObject>(front);
        face.SetBonusObject(reward);
        face.Widget.Background = frame;
        face.imageRoot.Add(new Picture("effects/glow", 330) { Floats = true, Tint = colour with { A = .55f } }).SetAsFirstSibling();
        if (isNew) front.Add(NewMarker());
        gleam = sides.Add(new Widget { Background = Theme.LightPanel, Active = false });
        confetti = Add(Confetti(colour));

        glow = new Picture("effects/glow", 900) { Tint = colour, Opacity = 0, Blend = Blend.Add };
        burst = new RewardBurst(rarity == Rarity.Legendary ? 1000 : 700) { Tint = colour, Active = false };
        Halo = new Widget { Anchor = Anchor.Centre, Width = 0, Height = 0, Children = [glow, burst] };
    }

    enum Rarity { Plain, Fine, Rare, Legendary }

    /// <summary>The glow around the card. Add it behind all cards.</summary>
    public Widget Halo { get; }

    /// <summary>The card's final place, relative to the middle of the screen.</summary>
    public Vector2 Place { get => Halo.Offset; set => Halo.Offset = value; }

    /// <summary>How many seconds the card keeps the player waiting before it turns over.</summary>
    public float Suspense => rarity switch { Rarity.Legendary => 1.1f, Rarity.Rare => .6f, Rarity.Fine => .2f, _ => 0 };

    public ClipCurve[] Flying(float at, Vector2 from) =>
    [
        Animate.Shown(this, at),
        Animate.X(this, (at, from.X), (at + FlightSeconds, Place.X, Ease.OutQuad)),
        Animate.Y(this, (at, from.Y), (at + FlightSeconds, Place.Y, Ease.OutBack with { Overshoot = 2 })),
        Animate.Scale(this, (at, .15f), (at + FlightSeconds, 1, Ease.OutCubic)),
        Animate.Rotation(this, (at, Place.X > 0 ? 50 : -50), (at + FlightSeconds, 0, Ease.OutBack)),
    ];

    /// <param name="at">The time in the clip at which the card is halfway round and shows only its edge, in seconds.</param>
    public ClipCurve[] Turning(float at, float suspense)
    {
        var (lifts, swell) = (at - HalfTurn, 1 + .07f * (int)rarity);
        var stirs = lifts - suspense;
        var peak = at + HalfTurn;
        var rests = at + SettleSeconds;
        return
        [
            Animate.Shown(back, 0, at),
            Animate.Shown(front, at),
            Animate.ScaleX(sides, (stirs, 1), (lifts, swell), (at, 0, Ease.InQuad),
                (peak, swell + .1f, Ease.OutQuad), (rests, 1, Ease.OutBack)),
            Animate.ScaleY(sides, (stirs, 1), (lifts, swell), (peak, swell + .1f), (rests, 1, Ease.OutBack)),
            time => sides.Rotation = time > stirs && time < lifts ? 5 * (time - stirs) / suspense * float.SinPi(time * 24) : 0,
            Animate.Shown(gleam, at, rests - .05f),
            Animate.Opacity(gleam, (at, 1), (rests - .05f, 0)),
            Animate.Opacity(glow, (stirs, 0), (at, .3f * (int)rarity), (rests, .2f * (int)rarity)),
            Animate.Shown(burst, rarity >= Rarity.Rare ? at : float.PositiveInfinity),
        ];
    }

    public void Celebrate()
    {
        confetti.Burst(8 + 20 * (int)rarity);
        if (rarity == Rarity.Legendary) Sound.PlayTriumphSound();
        else if (rarity == Rarity.Rare) Sound.PlayPerkUnlockedSound();
        else Sound.PlayGoldDropSound();
    }

    /// <summary>
    /// Lets the reward's picture fly to the place where such rewards are kept. The reward itself has already been granted, so every save
    /// includes it.
    /// </summary>
    public void SendHome()
    {
        var sprite = Graphics.GetCollectableSprite(reward.bonusType, reward.inventoryItemId);
        if (sprite == null) return;
        var (picture, view) = (reward.Clone(), new SceneObject("CollectBonus").AddComponent<BonusGraphicalObject>());
        picture.InitWithGraphicalObject(view);
        picture.isCollected = true;
        view.InitObjectSpriteFromChestBonus(face);
        Bonuses.SpawnBonus(picture, face.imageRoot.Position, launchCollect: true, putInCoinRoot: false);
        face.imageRoot.Opacity = 0;
    }

    /// <summary>
    /// Returns how rare a reward is, and the tier whose colour the card gets. Rewards without a tier get the colour of one that suits them.
    /// </summary>
    static (Rarity, int Tier) Judge(BonusObject reward, InventoryObject? item, bool isNew) => reward.bonusType switch
    {
        BonusType.LegendaryObject => (Rarity.Legendary, 5),
        BonusType.Object when item is UpgradableObject gear => (isNew || reward.bonusNumber > 2 ? Rarity.Rare : Rarity.Fine, gear.tier),
        BonusType.Artefact or BonusType.ProfilePortrait or BonusType.Offering => (Rarity.Rare, 4),
        BonusType.Gold10X => (Rarity.Rare, 5),
        BonusType.Gem or BonusType.GemStackPower or BonusType.GemStackSpecial or BonusType.Credits => (Rarity.Fine, 3),
        BonusType.Gold5X or BonusType.SkillPoints => (Rarity.Fine, 2),
        _ => (Rarity.Plain, 1),
    };

    static Widget NewMarker() => new()
    {
        Background = Theme.Frame("ui/button_red", 1), Anchor = Anchor.TopLeft, Width = 190, Height = 92, Offset = new(-16, 44),
        Rotation = 9, Padding = (16, 0, 16, 12), Children = [new Label(Theme.Button, "NEW_MARKER") { Upper = true }],
    };

    static Particles Confetti(Colour colour) => new("effects/spark")
    {
        Radius = (220, 300), Speed = (300, 1300), Drag = 3.5f, Gravity = new(0, -700), Life = (.45f, .9f), Size = (40, 90),
        Spin = (-300, 300), Colours = [colour, colour, Colour.White], SizeOverLife = [(.4f, 1), (1, 0)],
    };
}
