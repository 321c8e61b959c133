/*
 * Builds the widgets of a gem cell and routes its touches. Both templates run the same layout at
 * different sizes, and it fills the fields that the Gem setter and the frame update draw into, so
 * a gem can only be assigned after the template has run. Taps go to OnTap, drags to whatever
 * touchDelegate holds at that moment.
 */
namespace Vorniks;

partial class GemCell
{
    /// <summary>
    /// Frame divides the size by 112, so these give frame scales of 1.25 and 0.75.
    /// </summary>
    const float SlotSize = 140, SocketSize = 84;

    Widget face = null!;
    Picture gemSprite = null!, glow = null!;
    NumberLabel gemCountLabel = null!;

    [Template("Hud/GemSlot")]
    static Widget Slot(GemCell cell) => cell.Layout(SlotSize);

    [Template("Hud/GemCellEquipped")]
    static Widget Socket(GemCell cell) => cell.Layout(SocketSize);

    Widget Layout(float size) => new Grip(this)
    {
        Anchor = Anchor.Centre, Width = size, Height = size, Pressed = OnTap,
        DragBegan = touch => touchDelegate?.OnBeginDrag(touch, this),
        Dragged = touch => touchDelegate?.OnDrag(touch, this),
        DragEnded = touch => touchDelegate?.OnEndDrag(touch, this),
        Children =
        [
            face = new Widget
            {
                Background = Frame(size), IgnoresPointer = true,
                Children =
                [
                    glow = new Picture("effects/ring", size * 1.15f) { Floats = true, Active = false, Opacity = 0 },
                    gemSprite = new Picture(null, size * .84f),
                    gemCountLabel = new NumberLabel(Theme.Label)
                    {
                        Anchor = Anchor.AcrossBottom, Align = TextAlign.Right, Margin = (4, 0, 8, 0), Active = false,
                    },
                ],
            },
        ],
    };

    // Only cells that gems can be put into look like sockets.
    Sprite? Frame(float size) => IsStack && Gem != null ? Theme.Inset : Theme.Frame("ui/slot", size / 112);

    /// <summary>An empty cell leaves taps and drags to the row and the list around it.</summary>
    sealed class Grip(GemCell cell) : Pressable
    {
        protected override bool WantsPresses => cell.Gem != null;

        /// <summary>
        /// A stack that is down to 0 can still be tapped, but not dragged. A gem in a fuse slot or
        /// socket has already left its stack, so its count does not matter there.
        /// </summary>
        protected override bool WantsDrag(Touch touch) => cell.CanBeDragged;

        protected override void OnStateChanged()
        {
            cell.gemSprite.CancelTweens();
            cell.gemSprite.ScaleTo(cell.CanBeDragged && (IsHovered || IsHeld) ? 1.14f : 1, .1f);
        }
    }
}
