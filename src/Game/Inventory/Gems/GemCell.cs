namespace Vorniks;

/// <summary>A place for gems: a stack or a fuse slot of the gem window, or a socket of an item.</summary>
public sealed partial class GemCell : Component
{
    /// <summary>The item, if the cell is a socket. The cell's sibling index is the number of the socket.</summary>
    public UpgradableObject? equippedOnObject;

    /// <summary>1 to 3 for a fuse slot, otherwise 0.</summary>
    public int fuseSlot;

    public GemTouchDelegate? touchDelegate;

    int gemStackSize = -1;

    public Gem? Gem
    {
        get;
        set
        {
            if (field == value) return;
            (field, gemStackSize) = (value, -1);
            gemSprite.Sprite = Graphics.GetItemSprite(value);
            face.Background = Frame(Widget.Width ?? SlotSize);
            if (IsStack) ShowStack();
        }
    }

    public bool IsStack => equippedOnObject == null && fuseSlot == 0;

    bool CanBeDragged => Gem != null && (!IsStack || Gem.stackSize > 0);

    static InventoryScreen Screen => InventoryScreen.Instance;

    public void OnTap()
    {
        if (Gem == null) return;
        Sound.PlayInterfaceTapSound();
        Screen.gemTooltip.ShowForGem(Gem, Object.Position, comingFromInventory: IsStack, equippedOnObject?.type);
    }

    /// <summary>Call when a gem has arrived in the cell: its picture grows for a moment.</summary>
    public void Catch() => gemSprite.Pop(1.5f);

    protected override void OnFrame(float seconds)
    {
        if (IsStack) ShowStack();
        else ShowWelcome(seconds);
    }

    void ShowStack()
    {
        if (Gem == null) return;
        var count = Math.Max(0, Gem.stackSize.Get() - (Screen.draggingGem == Gem ? 1 : 0));
        if (count == gemStackSize) return;
        (gemCountLabel.Value, gemCountLabel.Active) = (gemStackSize = count, count > 0);
        (gemSprite.Grey, gemSprite.Opacity) = count > 0 ? (false, 1) : (true, .3f);
    }

    /// <summary>While the player drags a gem, free cells glow, and the cell that would get the gem grows.</summary>
    void ShowWelcome(float seconds)
    {
        var isAimedAt = Screen.dropTarget == this;
        var pulse = Screen.IsCarryingGem && Gem == null ? .6f + .25f * (float)Math.Sin(Time.Now * 7) : 0;
        var blend = 1 - MathF.Exp(-22 * seconds);
        glow.Opacity = float.Lerp(glow.Opacity, isAimedAt ? 1 : pulse, blend);
        (glow.Active, glow.Tint) = (glow.Opacity > .02f, isAimedAt ? Theme.Highlight : Theme.Neon);
        face.Scale = new(float.Lerp(face.Scale.X, isAimedAt ? 1.22f : 1, blend));
    }
}
