namespace Vorniks;

/// <summary>Hears the drags that begin on a <see cref="GemCell"/>, to their end, even when the cell is hidden meanwhile.</summary>
public interface GemTouchDelegate
{
    void OnBeginDrag(Touch touch, GemCell sender);
    void OnDrag(Touch touch, GemCell sender);
    void OnEndDrag(Touch touch, GemCell sender);
}
