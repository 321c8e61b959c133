/*
 * Builds the stage as one widget tree and fills the fields through which the other code reaches
 * its layers, effects and markers. StageLayout must run first, because these fields hold null
 * until then. Actors live under a World object that is scaled by PixelsPerUnit, so their positions
 * are in world units. Markers lie beside that object, and Marker therefore converts their
 * positions to pixels itself.
 */
namespace Vorniks;

// Lays out the stage: the background, the layers for the actors, and markers for positions.
partial class GameplayScene
{
    // In world units.
    static readonly Vector2 HeroSpot = new(-3.85f, -5.7f), MonsterSpot = new(3.4f, -5.3f), PetSpot = new(-2.5f, 1.7f);

    public ContentRoot contentRoot = null!;
    public Widget heroPetPositionParent = null!, heroPosition = null!, petPosition = null!, petDialogPosition = null!;
    public Widget monsterPosition = null!, bonusMonsterPosition = null!, bonusDropStartPoint = null!, bonusDropPoint = null!;
    public Widget damageTextRoot = null!;
    public DamageTextLanes damageTextLanes = null!;
    public SceneObject bulletRoot = null!, explosionRoot = null!;
    SceneObject farLayer = null!, monsterLayer = null!, heroLayer = null!, atMonsterLayer = null!, aimLayer = null!;

    public Template bulletTemplate => Templates.Of<BulletGraphicalObject>();
    public Template damageTextTemplate => Templates.Of<DamageText>();
    public Template explosionTemplate => Templates.Of<Explosion>();

    /// <summary>
    /// Each call builds a new tree and points the fields at its objects.
    /// </summary>
    public Widget StageLayout() => new("Stage")
    {
        IgnoresPointer = true,
        Children =
        [
            new SceneObject("World") { Scale = new(Camera.PixelsPerUnit), Children = [Actors()] },
            PositionMarkers(),
            damageTextRoot = new("DamageTexts")
            {
                Anchor = Anchor.Centre, Width = 0, Height = 0, Offset = new(310, -60), Components = [damageTextLanes = new()],
            },
        ],
    };

    SceneObject Actors()
    {
        // The background goes into Distance, apart from the actors' content, and gets the shake
        // through the MoveGround callback instead.
        var stage = Templates.Build(out contentRoot);
        // The background extends beyond the screen, so that a shake never shows its edge.
        contentRoot.Distance.Add(
            new Canvas("Place") { Padding = -24, Children = [background = new(), blackPanel = new(Colour.Black) { Opacity = 0 }] });
        background.Tint = Theme.Scenery;
        contentRoot.Shaken = background.MoveGround;
        // The array sets the order in which the layers are added to the content, so moving an
        // entry changes how the layers are stacked.
        SceneObject[] layers =
        [
            farLayer = new("Far"),
            monsterLayer = new("Monsters"),
            atMonsterLayer = new("AtMonster")
            {
                LocalPosition = MonsterSpot, Children = [Templates.Build(out thorns), Templates.Build(out nukeAnimation)],
            },
            HeroFX.Rage(out heroFxRage),
            HeroFX.Overdrive(out petFxOverdrive),
            HeroFX.Heal(out heroFxHeal),
            heroLayer = new("Heroes"),
            aimLayer = new("Aim") { Children = [HeroFX.Focus(out heroFxFocus)] },
            HeroFX.Shield(out heroFxShield),
            bulletRoot = new("Bullets"),
            explosionRoot = new("Explosions"),
            Templates.Build(out EffectManager _),
        ];
        // The path must match the names in the ContentRoot template; otherwise there is nothing to
        // add the layers to.
        var content = stage.Find("Shaken/Content")!;
        foreach (var layer in layers) content.Add(layer);
        return stage;
    }

    Widget PositionMarkers()
    {
        // This marker is at the hero's feet, because hero and minion are scaled from there.
        heroPetPositionParent = Marker("HeroAndPet", HeroSpot);
        heroPosition = heroPetPositionParent.Add(Marker("HeroPosition", default));
        // The offset is relative to the hero, here (1.35, 7.4), so scaling the parent pulls the
        // pet towards the hero's feet. At a scale of .64, it becomes about (.86, 4.74).
        petPosition = heroPetPositionParent.Add(Marker("PetPosition", PetSpot - HeroSpot));
        petDialogPosition = petPosition.Add(Marker("PetDialogPosition", new(1.3f, .3f)));
        return new("PositionMarkers")
        {
            Children =
            [
                heroPetPositionParent,
                monsterPosition = Marker("MonsterPosition", MonsterSpot),
                bonusMonsterPosition = Marker("BonusMonsterPosition", new(0, 4.4f)),
                bonusDropStartPoint = Marker("BonusDropStartPoint", MonsterSpot + new Vector2(-.4f, 2.4f)),
                bonusDropPoint = Marker("BonusDropPoint", new(.6f, -5.7f)),
            ],
        };
    }

    /// <summary>
    /// Makes a point without size. The spot is in world units from the parent's centre: for nested
    /// markers, that is the parent marker itself.
    /// </summary>
    static Widget Marker(string name, Vector2 spot) =>
        new(name) { Anchor = Anchor.Centre, Width = 0, Height = 0, Offset = spot * Camera.PixelsPerUnit };
}
