namespace Vorniks.Engine;

/// <summary>
/// Shrinks a window that was dragged to a screen too small for it, as from one of 200 % to one of 100 %. Otherwise the player may give
/// it any size and place.
/// </summary>
/// <param name="isMouseHeld">Whether a button is down, even outside the window.</param>
sealed class ScreenFit(Func<IReadOnlyList<WindowPlace>> screens, Func<bool> isMouseHeld)
{
    // Xwayland reports each step of a drag, but not that the mouse holds the title bar.
    const double SecondsAtRest = .5;

    WindowPlace? home;
    double restsAt = double.PositiveInfinity;

    public void Moved(double now) => restsAt = now + SecondsAtRest;

    /// <returns>Where the window should go, or null.</returns>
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
