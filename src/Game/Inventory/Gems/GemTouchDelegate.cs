namespace Vorniks;

/// <summary>Gets the drags that begin on a <see cref="GemCell"/>, until they end, even if the cell is hidden meanwhile.</summary>
public interface GemTouchDelegate
{
    void OnBeginDrag(Touch touch, GemCell sender);
    void OnDrag(Touch touch, GemCell sender);
    void OnEndDrag(Touch touch, GemCell sender);
}
