namespace Vorniks;

/// <summary>The glow and the sparkles of a legendary item, in the colour of its element. They follow the item's wearer.</summary>
public sealed class LegendaryEffect : Component
{
    public enum Type { Armor, Weapon, Pet, None }

    public Type type = Type.None;
    public int tier;

    VKGraphicalObject? wearer;
    SpriteView glow = null!;

    protected override bool IsForShow => true;

    /// <param name="size">The size of the item, in canvas pixels.</param>
    public static LegendaryEffect Create(SceneObject parent, ElementType element, Vector2 size)
    {
        var (effect, colour) = (new LegendaryEffect(), Theme.ElementColour(element));
        effect.glow = Sprites.Glow(colour, size / Camera.PixelsPerUnit * 2.3f);
        var sparkles = new Particles("effects/spark")
        {
            Rate = size.Length() / 36, Area = size, Angle = 90, Speed = (30, 120), Life = (.5f, .9f), Size = (70, 130), Spin = (-70, 70),
            Colours = [colour, colour, Colour.White], SizeOverLife = [(0, 0), (.3f, 1, Ease.OutQuad), (1, 0, Ease.InQuad)],
        };
        parent.Add(new SceneObject("LegendaryEffect") { Children = [sparkles], Components = [effect] });
        return effect;
    }

    public void BindToArmor(VKGraphicalObject hero, int tier) => Bind(Type.Armor, hero, tier);
    public void BindToWeapon(VKGraphicalObject hero, int tier) => Bind(Type.Weapon, hero, tier);
    public void BindToPet(VKGraphicalObject pet, int tier) => Bind(Type.Pet, pet, tier);

    public void Destroy() => Object.Destroy();

    protected override void OnLateFrame(float seconds)
    {
        if (wearer == null) return;
        Follow(wearer);
        (glow.LocalPosition, glow.Rotation) = (Object.LocalPosition, Object.Rotation);
        glow.Opacity = .75f + .25f * (float)Math.Sin(Time.Now * 4);
    }

    protected override void OnDestroyed()
    {
        if (glow.IsAlive()) glow.Destroy();
    }

    void Follow(VKGraphicalObject wearer)
    {
        if (type == Type.Armor) Object.Position = wearer.GetBonePosition(tier >= 5 ? "BODY" : "Armor") + new Vector2(0, .5f);
        if (type != Type.Weapon) return;
        var (grip, muzzle) = (wearer.GetBonePosition("GUN"), wearer.GetFirePoint());
        Object.Position = Vector2.Lerp(grip, muzzle, .6f);
        Object.PointAlong(muzzle - grip);
    }

    void Bind(Type kind, VKGraphicalObject view, int itemTier)
    {
        type = kind;
        wearer = view;
        tier = itemTier;
        Object.SetParent(view.Object);

        // The glow is behind the character: in front, it would wash out the drawing.
        view.Object.Add(glow).SetAsFirstSibling();
    }
}
