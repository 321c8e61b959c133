namespace Vorniks;

/// <summary>A list that can scroll to one of its rows by itself.</summary>
public class ScrollRectWithControl : ScrollList
{
    const float LongestJump = 100;
    const float RideSeconds = 2;

    int scrollFromIndex = -1;
    int scrollToIndex = -1;
    Tween ride;

    /// <summary>
    /// In the next frame, when the rows have their sizes, the list jumps to the first of these rows and then scrolls to the second. -1
    /// skips that part.
    /// </summary>
    public void SetScrollFromToIndexes(int indexFrom, int indexTo) => (scrollFromIndex, scrollToIndex) = (indexFrom, indexTo);

    /// <summary>The <see cref="ScrollView.Distance"/> that brings a row to the top, or as near to it as the list's end allows.</summary>
    public float GetPositionAtIndex(int index)
    {
        LayOutNow();
        if (Rows.Children.Count == 0) return 0;
        var row = (Widget)Rows.Children[Math.Clamp(index, 0, Rows.Children.Count - 1)];
        return Math.Clamp(Rows.Bounds.Top - row.LocalPosition.Y - row.Bounds.Top, 0, Range);
    }

    public void ScrollFromIndex(int index) => Distance = GetPositionAtIndex(index);

    /// <summary>Scrolls to a row. Meanwhile the player cannot move the list.</summary>
    public void ScrollToIndex(int index)
    {
        var goal = GetPositionAtIndex(index);
        ride.Cancel();
        Scrolls = Math.Abs(goal - Distance) <= LongestJump;
        if (Scrolls) Distance = goal;
        else ride = this.Tween(Distance, goal, RideSeconds, far => Distance = far).Eased(Ease.InOutCubic).Then(() => Scrolls = true);
    }

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        if (ride.IsRunning) return;
        if (scrollFromIndex >= 0) ScrollFromIndex(scrollFromIndex);
        if (scrollToIndex >= 0) ScrollToIndex(scrollToIndex);
        (scrollFromIndex, scrollToIndex) = (-1, -1);
    }
}
