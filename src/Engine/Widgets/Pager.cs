namespace Vorniks.Engine;

/// <summary>
/// Shows its children as pages side by side. Dragging by more than a quarter of the width turns the page. Steep drags are left to the
/// widgets that contain the pager, such as a scrolling list.
/// </summary>
public class Pager : Widget
{
    const float TurnShare = .25f;
    const float TurnSeconds = .3f;

    /// <summary>The position that is shown, in pages: 1.5 is halfway between the second and the third.</summary>
    float shown;
    float turnedFrom;
    float turning = TurnSeconds;
    bool isDragged;

    public Pager() => Masks = true;

    /// <summary>Called with the index of the new page when the page changes.</summary>
    public Action<int>? Turned { get; set; }

    public int Page { get; private set; }

    public int PageCount
    {
        get
        {
            var count = 0;
            for (var i = 0; i < Children.Count; i++)
                if (Children[i] is Widget { IsInFlow: true }) count++;
            return count;
        }
    }

    protected override bool CatchesPointer => true;

    public void TurnTo(int page)
    {
        (turnedFrom, turning) = (shown, 0);
        page = Math.Clamp(page, 0, Math.Max(0, PageCount - 1));
        if (page == Page) return;
        Page = page;
        Turned?.Invoke(page);
    }

    public void JumpTo(int page)
    {
        TurnTo(page);
        turning = TurnSeconds;
        Show(Page);
    }

    protected override void Arrange(Rect inner)
    {
        base.Arrange(inner);
        Show(shown);
    }

    protected override void OnFrame(float seconds)
    {
        if (isDragged) return;
        if (Page > 0 && Page >= PageCount) TurnTo(Page);
        if (turning >= TurnSeconds) return;
        turning += seconds;
        var left = Math.Max(0, 1 - turning / TurnSeconds);
        Show(float.Lerp(Page, turnedFrom, left * left));
    }

    protected internal override bool WantsDrag(Touch touch) => !touch.IsSteep;

    protected internal override void OnDragBegin(Touch touch) => (isDragged, turnedFrom) = (true, shown);

    protected internal override void OnDrag(Touch touch)
    {
        var wanted = turnedFrom - PagesDragged(touch);
        // Beyond the first and the last page, the pages follow the drag only a little.
        Show(float.Lerp(Math.Clamp(wanted, 0, Math.Max(0, PageCount - 1)), wanted, .25f));
    }

    protected internal override void OnDragEnd(Touch touch)
    {
        isDragged = false;
        var dragged = PagesDragged(touch);
        TurnTo(Math.Abs(dragged) > TurnShare ? Page - Math.Sign(dragged) : Page);
    }

    float PagesDragged(Touch touch) => DirectionToLocal(touch.Travel).X / Math.Max(1, Size.X);

    void Show(float place)
    {
        shown = place;
        var page = 0;
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Widget { IsInFlow: true } child) child.Offset = new((page++ - place) * Size.X, 0);
    }
}
