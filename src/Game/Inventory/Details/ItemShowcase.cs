namespace Vorniks;

/// <summary>An item at its best, before turning rays: a gun hovers, an armour is worn by the hero, a minion is alive.</summary>
public sealed class ItemShowcase : Widget
{
    const float Side = 440;

    readonly RewardBurst sunRay = new(Side * .76f);
    readonly Picture gun = new(null, Side) { Rotation = 18 };
    readonly SkeletonWidget character = new() { Margin = Theme.Gap };
    readonly Widget stand;

    public ItemShowcase()
    {
        (Width, Height) = (Side, Side);
        Add(sunRay);
        stand = Add(new Widget { Children = [gun, character] });
    }

    public void Show(UpgradableObject item)
    {
        sunRay.Tint = item.isLegendary ? Theme.LegendaryRays : Theme.ItemRays;
        (gun.Active, character.Active) = (item is Weapon, item is not Weapon);
        if (item is Weapon) gun.Sprite = GraphicsManager.Instance.GetItemSprite(item);
        else if (item is Armor) character.Show("hero", "idle_animation", item.modelName);
        else character.Show(item.modelName, "idle_animation");
    }

    public void Cheer()
    {
        sunRay.Play();
        stand.Pop(1.18f);
    }

    protected override void OnFrame(float seconds) => gun.Offset = new(0, 10 * (float)Math.Sin(Time.Now * 2.2));
}
