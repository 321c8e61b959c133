using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A player with the weapons and the gem window open.</summary>
public abstract class GemTest : SaveFolderTest
{
    protected static InventoryScreen Screen => InventoryScreen.Instance;

    /// <summary>The player's stacks of gems, such as "0:1x3 0:2x1".</summary>
    protected static string Stacks => string.Join(' ', Inventory.GetCurrentGems().Select(gem => $"{gem.ItemId}x{gem.stackSize.Get()}"));

    protected static string FuseSlots => Ids(Inventory.gemsForFuse);

    /// <summary>The value of all gems, wherever they are, in gems of level 1. Fusing does not change it.</summary>
    protected static double Worth => Inventory.gems.Sum(gem => Math.Pow(3, gem.level - 1) * (gem.stackSize.Get()
        + Inventory.allUpgradableObjectsArray.SelectMany(item => item.gems).Concat(Inventory.gemsForFuse).Count(one => one == gem)));

    protected HeadlessGame Open(double gold, params (string Id, int Count)[] gems)
    {
        var game = Start(A.Player(gold, level: 20, items: gems).With(() => Inventory.fuseUnlocked = true));
        game.Play(seconds: 1);
        game.TapAndWait("Weapons", "Gems");
        return game;
    }

    protected static Gem GemOf(string id) => (Gem)Inventory.GetInventoryItem(id)!;

    protected static Vector2 Stack(string id) => Screen.gemsWindow.GetGemPosition(GemOf(id));

    protected static Vector2 FuseSlot(int number) => Screen.gemsWindow.GetFuseCell(number).Object.Position;

    /// <summary>The position of a socket in the first visible row of the list.</summary>
    protected static Vector2 Socket(int index) => FirstRow.GetGemCell(index).Object.Position;

    /// <summary>The gems that the player sees in the sockets of the first visible row.</summary>
    protected static string ShownSockets => Ids([.. Enumerable.Range(0, 3).Select(index => FirstRow.GetGemCell(index).Gem)]);

    static InventoryEntryEquipment FirstRow => Screen.panelArea.FindAll<InventoryEntryEquipment>().First(row => row.IsRunning);

    protected static string Ids(Gem?[] gems) => string.Join(' ', gems.Select(gem => gem?.ItemId ?? "-"));

    /// <summary>Drags a gem without letting go of it.</summary>
    protected static void Carry(Headless game, Vector2 from, Vector2 to, int finger = 0)
    {
        game.Send(InputEvent.Press(from, finger));
        game.Send(InputEvent.Move(to, finger));
    }

    protected static void DragAndWait(Headless game, Vector2 from, Vector2 to)
    {
        game.Drag(from, to);
        game.Play(seconds: .7);
    }
}
