/*
 * Stages the gem window in sample scenes by driving the real screen with taps, drags and played
 * time. Open starts from a described player and opens the window. Filled adds a drag into the fuse
 * machine, and the scenes build on these two.
 */
namespace Vorniks;

partial class GemsWindow
{
    /// <summary>
    /// Looked up at each use, so Open has to run first for the gem to come from the sample's
    /// player.
    /// </summary>
    static Gem Ruby => Inventory.GetGem(GemType.Power, 2)!;

    [Sample("Gems: the first one")]
    static void First() => Open(A.Player(gold: 50, level: 20, items: [("0:1", 1)]));

    [Sample("Gems: carried to a socket")]
    static void Carried()
    {
        var from = Open(Collector).GetGemPosition(Ruby);
        var row = (InventoryEntryEquipment)Screen.weaponScrollView.GetInventoryEntries()[0];
        // No release is sent, so the gem stays in the air near the socket.
        Sample.Game.Send(InputEvent.Press(from), InputEvent.Move(row.getFirstGemPosition() - new Vector2(1.2f, .4f)));
    }

    [Sample("Gems: ready to fuse")]
    static void Ready() => Filled();

    [Sample("Gems: fused")]
    static void Fused() => Filled().OnFuseButton();

    [Sample("Gems: tooltip")]
    static void Explained() => Open(Collector).gemCells[(int)GemType.Special][1].OnTap();

    [Sample("Gems: a hoard")]
    static void Hoard() => Open(A.Player(gold: 1e90, level: 20).With(() => Inventory.gems.ForEach(gem => gem.stackSize = 888_888)))
        .gemCells[(int)GemType.Power][^1].OnTap();

    static DescribedPlayer Collector => A.Player(
        gold: 1e6, level: 20, items: [("Fire Weapon 1", 4), ("Water Weapon 1", 7), ("0:1", 14), ("0:2", 5), ("0:3", 1), ("1:1", 4)]);

    static GemsWindow Open(DescribedPlayer player)
    {
        player.Plays();
        Screen.OnShowWeapons();
        Screen.OnGemsButton();
        Sample.Game.Play(seconds: 1);
        return Screen.gemsWindow;
    }

    static GemsWindow Filled()
    {
        var window = Open(Collector);
        // One gem dropped in slot 2 is enough: the screen then fills slots 1 and 3 itself, at 0.2
        // seconds a flight, within the second played below.
        Sample.Game.Drag(window.GetGemPosition(Ruby), window.fuseCenterPosition.Position);
        Sample.Game.Play(seconds: 1);
        return window;
    }
}
