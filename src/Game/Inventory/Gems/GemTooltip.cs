namespace Vorniks;

/// <summary>Says what a gem does, and offers to build it out of smaller ones.</summary>
public sealed partial class GemTooltip : Component
{
    /// <summary>How much room the tooltip leaves round the middle of the cell, in world units.</summary>
    const float Clearance = 1.1f;

    /// <summary>True once the player has used the fuse machine. From then on, the tooltip offers to do the same with one tap.</summary>
    public static bool MakesGems => Game.IsFeatureUnlocked("fuse") && !Tutorials.TutorialPending(Lesson.Fuse);

    Gem? currentGem;
    bool fromInventory;

    public bool IsShownForGem(Gem gem) => Object.Active && currentGem == gem;

    /// <summary>Shows a gem, or closes the tooltip if it already shows that gem.</summary>
    /// <param name="comingFromInventory">True if the player tapped the gem on its stack.</param>
    /// <param name="wearer">The kind of item that holds the gem: only the effect on that kind is listed. Null lists all.</param>
    public void ShowForGem(Gem gem, Vector2 point, bool comingFromInventory, ItemType? wearer)
    {
        if (IsShownForGem(gem))
        {
            Hide();
            return;
        }

        (currentGem, fromInventory) = (gem, comingFromInventory);
        RefreshContent(gem, wearer);
        RefreshMakeThisGemButton(gem);
        frame.PointAt(Rect.Around(point, new(Clearance)));
    }

    public void Hide() => Object.Active = false;

    public void OnMakeThisGem()
    {
        if (currentGem is not { } gem || GemShop.RefusesInBossHunt()) return;
        if (MissingFor(gem) is var missing and > 0) GemShop.Refuse("NOT_ENOUGH_GEMS", missing);
        else GemShop.Buy(() => MissingFor(gem) == 0 ? CostOf(gem) : null, () => Make(gem), "mainStore");
    }

    protected override void OnFrame(float seconds)
    {
        if (frame.IsPressedAway<GemCell>() && !Scene.ModalWindowActive()) Hide();
    }

    bool MayMakeMore() => !CurrentMode.IsHunt && currentGem is { } gem && MissingFor(gem) == 0
        && CostOf(gem) <= Inventory.totalGold;

    static int MissingFor(Gem gem) => Gem.GetBaseGemsRequired(gem.gemType, gem.level);

    static double CostOf(Gem gem) => Gem.GetCostForBuilding(gem.gemType, gem.level);

    void RefreshContent(Gem gem, ItemType? wearer)
    {
        picture.Sprite = Graphics.GetItemSprite(gem);
        gemType.Compose(() => InventoryManager.GemStringFromGemType(gem.gemType));
        gemLevel.Bind("LEVEL_SHORT", gem.level);
        choice.Active = wearer == null;
        foreach (var effect in effects) effect.Show(gem, wearer);
    }

    void RefreshMakeThisGemButton(Gem gem)
    {
        makeThisGemButton.Active = fromInventory && gem.level > 1 && MakesGems;
        var price = makeThisGemButton.Price!;
        price.Value = CostOf(gem);
        price.Affordable = price.Value <= Inventory.totalGold;
        makeThisGemButton.Dimmed = MissingFor(gem) > 0;
        holdHint.Active = makeThisGemButton is { Active: true, Dimmed: false };
    }

    void Make(Gem gem)
    {
        Inventory.MakeThisGem(gem);
        Sound.PlayGemQuickFuseSound();
        NotificationCenter.PostNotification("gemFuseChanged");

        // The next gem may cost more: if a smaller gem has run out, it has to be fused first.
        RefreshMakeThisGemButton(gem);
        picture.Pop(1.6f);
    }
}
