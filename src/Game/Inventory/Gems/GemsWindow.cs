namespace Vorniks;

/// <summary>The stacks of all gems, and the machine that fuses three into one.</summary>
public sealed partial class GemsWindow : Component
{
    double fuseCost;

    static InventoryScreen Screen => InventoryScreen.Instance;

    public GemCell GetGemCellForGem(Gem gem) => gemCells[(int)gem.gemType][gem.level - 1];

    /// <param name="slotNumber">1 to 3.</param>
    public GemCell GetFuseCell(int slotNumber) => fuseCells[slotNumber - 1];

    public Vector2 GetGemPosition(Gem gem) => GetGemCellForGem(gem).Object.Position;

    /// <summary>Finds the fuse slot nearest to a point. A gem can be dropped anywhere on the tray.</summary>
    /// <returns>1 to 3, or 0 outside the tray.</returns>
    public int IndexOfFuseGemSlotAtPoint(Vector2 point)
    {
        if (!fuseParent.Active || !fuseTray.Contains(point)) return 0;
        var nearest = fuseCells[0];
        foreach (var cell in fuseCells)
            if (Vector2.Distance(point, cell.Object.Position) < Vector2.Distance(point, nearest.Object.Position)) nearest = cell;
        return nearest.fuseSlot;
    }

    public void OnFuseButton()
    {
        if (GemShop.RefusesInBossHunt()) return;
        if (Inventory.GemToFuse() is not { } gem) GemShop.Refuse("FUSE_DRAG3");
        else if (Inventory.GetNextLevelGem(gem) == null) GemShop.Refuse("FUSE_TOP_LEVEL");
        else GemShop.Buy(() => Inventory.GemToFuse() == gem ? gem.Cost : null, Inventory.FuseGems, "gemsWindow");
    }

    public void OnCloseButton()
    {
        Sound.PlayInterfaceTapSound();
        Object.Active = false;
    }

    /// <summary>Shows rays and a shower of stars around a new gem.</summary>
    public void Celebrate(GemCell cell)
    {
        celebration.CancelTweens();
        celebration.Active = true;
        celebration.Opacity = 1;
        celebration.Position = cell.Object.Position;
        celebration.Play();
        celebration.FadeTo(0, .3f).After(.45f).Then(() => celebration.Active = false);
    }

    protected override void OnCreated()
    {
        foreach (var gem in Inventory.gems) GetGemCellForGem(gem).Gem = gem;
        Observe("gemFuseChanged", RefreshFuseGems);
    }

    protected override void OnEnabled() => RefreshFuseGems();

    protected override void OnDisabled()
    {
        if (!Object.Active) Screen.OnGemWindowClosed();
    }

    protected override void OnFrame(float seconds)
    {
        gemsDescription.Key = !fuseParent.Active ? "GEMS_DRAG_HINT" : GemTooltip.MakesGems ? "GEMS_FUSE_HINT" : "GEMS_MACHINE_HINT";
        fuseButton.Price!.Affordable = fuseCost <= Inventory.totalGold;
        fuseButton.Dimmed = !fuseButton.Price.Active || Inventory.GemToFuse() == null;
    }

    void RefreshFuseGems()
    {
        if (!Object.Active) return;
        fuseParent.Active = Game.IsFeatureUnlocked("fuse");
        for (var i = 0; i < fuseCells.Length; i++) fuseCells[i].Gem = Inventory.gemsForFuse[i];

        var first = Array.Find(Inventory.gemsForFuse, gem => gem != null);
        var result = first == null ? null : Inventory.GetNextLevelGem(first);
        (fuseButton.Price!.Active, fuseButton.Price.Value) = (result != null, fuseCost = first?.Cost ?? 0);
        fuseButton.Label.Style = result == null ? Theme.Button : Theme.Label;

        // Until the machine is ready, the gem that it will make is only shown faintly, in grey.
        fuseResult.Sprite = Graphics.GetItemSprite(result ?? first ?? Inventory.GetGem(GemType.Power, 2));
        (fuseResult.Grey, fuseResult.Opacity) = result != null && Inventory.GemToFuse() != null ? (false, 1) : (true, .3f);
    }
}
