namespace Vorniks;

/// <summary>Shows an item in front of turning rays. Weapons and artefacts hover, armours are worn by the hero, and minions move.</summary>
public sealed class ItemShowcase : Widget
{
    const float Side = 440;

    readonly RewardBurst sunRay = new(Side * .76f);
    readonly Picture thing = new(null, Side);
    readonly SkeletonWidget character = new() { Margin = Theme.Gap };
    readonly Widget stand;

    public ItemShowcase()
    {
        (Width, Height) = (Side, Side);
        Add(sunRay);
        stand = Add(new Widget { Children = [thing, character] });
    }

    public void Show(InventoryObject item)
    {
        sunRay.Tint = item.isLegendary ? Theme.LegendaryRays : Theme.ItemRays;
        character.Active = item is Armor or Robot;
        thing.Active = !character.Active;
        thing.Rotation = item is Weapon ? 18 : 0;
        thing.Scale = new(item is Weapon ? 1 : .8f);
        if (thing.Active) thing.Sprite = Graphics.GetItemSprite(item);
        else if (item is Armor)
            character.Show("hero", "idle_animation", item.modelName).Wear("GUN", Inventory.currentWeapon?.Look);
        else character.Show(item.modelName, "idle_animation");
    }

    /// <summary>Celebrates the item. Does nothing while the last celebration is still running.</summary>
    public void Cheer()
    {
        if (stand.Scale != Vector2.One) return;
        sunRay.Play();
        stand.Pop(1.18f);
    }

    protected override void OnFrame(float seconds) => thing.Offset = new(0, 10 * (float)Math.Sin(Time.Now * 2.2));
}
