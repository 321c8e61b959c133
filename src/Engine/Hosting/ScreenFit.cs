namespace Vorniks.Engine;

/// <summary>
/// Shrinks a window that was dragged to a screen that is too small for it, for example from a screen with 200 % scaling to one with 100 %.
/// Otherwise players are free to choose its size and position.
/// </summary>
/// <param name="isMouseHeld">Returns whether a mouse button is down, even outside the window.</param>
sealed class ScreenFit(Func<IReadOnlyList<WindowPlace>> screens, Func<bool> isMouseHeld)
{
    // Xwayland reports each step of a drag, but not that the mouse still holds the title bar. So a drag only counts as over when the window
    // has been at rest for this long.
    const double SecondsAtRest = .5;

    WindowPlace? home;
    double restsAt = double.PositiveInfinity;

    public void Moved(double now) => restsAt = now + SecondsAtRest;

    /// <returns>The new place of the window; null if it stays where it is.</returns>
    public WindowPlace? Mend(WindowPlace window, double now)
    {
        if (now < restsAt || isMouseHeld()) return null;
        restsAt = double.PositiveInfinity;
        var (before, all) = (home, screens());
        home = window.ScreenIn(all);
        // If the old screen is gone, the system has moved the window, not the player.
        var wasDragged = before is { } old && old != home && all.Contains(old);
        return wasDragged && !window.FitsOn(home.Value) ? WindowPlace.Choose(window, all) : null;
    }
}
