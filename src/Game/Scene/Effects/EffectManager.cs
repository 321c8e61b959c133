namespace Vorniks;

/// <summary>Creates the effects that do not belong to a single view. It is part of the stage, in front of the actors.</summary>
public sealed class EffectManager : Component
{
    readonly ElementSprites[] sprites = [.. Enum.GetValues<ElementType>().Select(ElementSprites.Of)];
    Particles dust = null!, smoke = null!, ghost = null!;

    public static EffectManager? Instance => Shared.Find<EffectManager>() is { } manager && manager.IsAlive() ? manager : null;

    public ElementSprites SpritesOf(ElementType element) => sprites[(int)element];

    /// <summary>Null for an item without an element.</summary>
    public LegendaryEffect? SpawnArmorEffect(Armor armor) => Spawn(armor, new(260, 380));

    /// <inheritdoc cref="SpawnArmorEffect"/>
    public LegendaryEffect? SpawnWeaponEffect(Weapon weapon) => Spawn(weapon, new(240, 90));

    /// <inheritdoc cref="SpawnArmorEffect"/>
    public LegendaryEffect? SpawnPetEffect(Robot pet) => Spawn(pet, new(170, 170));

    /// <summary>The monster keeps the stars, and destroys them when its stun ends.</summary>
    public SceneObject SpawnStunAnimation(Monster monster)
    {
        var stars = Object.Add(new StunStars());
        stars.Position = (monster.GraphicalObject as SpineMonsterGraphicalObject)?.Crown ?? Scene.GetMonsterPosition();
        return stars;
    }

    /// <summary>Raises dust where something heavy has hit the ground.</summary>
    public void RaiseDust(Vector2 ground) => Burst(dust, ground, 10);

    /// <summary>Makes the remains of a monster go up in smoke.</summary>
    public void GiveUpGhost(Vector2 ground)
    {
        Burst(smoke, ground + new Vector2(0, .8f), 9);
        Burst(ghost, ground + new Vector2(0, 1.6f), 1);
    }

    protected override void OnCreated() => Shared.Set(this);

    static void Burst(Particles particles, Vector2 place, int count)
    {
        particles.Position = place;
        particles.Burst(count);
    }

    LegendaryEffect? Spawn(InventoryObject item, Vector2 size) =>
        item.itemElement == ElementType.None ? null : LegendaryEffect.Create(Object, item.itemElement, size);

    [Template("Stage/EffectMgr")]
    static SceneObject Layout(EffectManager manager) => new()
    {
        Children =
        [
            manager.dust = new Particles("effects/smoke")
            {
                Trails = true, Area = new(380, 20), Angle = (0, 180), Speed = (150, 420), Drag = 5, Life = (.3f, .5f), Size = (80, 150),
                Spin = (-90, 90), Colours = [Theme.Muted], SizeOverLife = Puffing,
            },
            manager.smoke = new Particles("effects/smoke")
            {
                Trails = true, Area = new(300, 80), Speed = (200, 500), Drag = 5, Gravity = new(0, 500), Life = (.3f, .5f),
                Size = (130, 220), Spin = (-120, 120), SizeOverLife = Puffing,
            },
            manager.ghost = new Particles("effects/skull_puff")
            {
                Trails = true, Angle = (80, 100), Speed = 900, Drag = 2.2f, Life = .6f, Size = 190, Tilt = (-14, 14),
                SizeOverLife = [(0, .3f), (.3f, 1, Ease.OutBack)],
            },
        ],
    };

    static ClipKey<float>[] Puffing => [(0, .5f), (.25f, 1, Ease.OutQuad), (1, .2f, Ease.InQuad)];
}
