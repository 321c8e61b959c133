using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A player with three weapons of the first tier and one of a tier that is still locked. The hero wears the weakest.</summary>
public abstract class CollectorTest : IDisposable
{
    protected const string Plain = "Generic Weapon 1", Fire = "Fire Weapon 1", Water = "Water Weapon 1", Grand = "Fire Weapon 3";

    protected readonly HeadlessGame game;

    protected CollectorTest()
    {
        game = new(A.Player(level: 5, items: [(Fire, 4), (Water, 7), (Plain, 1)]).With(() => Weapon(Grand).isUnlocked = true));
        game.Play(seconds: .5);
    }

    protected static InventoryScreen Screen => InventoryScreen.Instance;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Weapon Weapon(string id) => Inventory.weapons.Single(weapon => weapon.ItemId == id);

    protected static InventoryEntryEquipment Row(string id) => Screen.GetInventoryEntryForObject(Weapon(id))!;

    protected void Press(SceneObject target) => game.TapAndWait(target);
}
