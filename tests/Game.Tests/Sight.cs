using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>What a player can see on the screen of the running game.</summary>
static class Sight
{
    public static bool IsBattleCovered => Scene.ModalWindowActive() || Scene.IsHeaderShown || Scenes.Find<Intro>() != null;

    public static ModalWindow? FrontWindow =>
        Scene.modalWindowList.Where(window => window.IsModalWindowActive()).MaxBy(window => window.Object.SiblingIndex);

    public static IEnumerable<Pointer> Hands =>
        new[] { Scene.inventoryScreen.tutorialPointer, Scene.tutorialPointer, Scene.evolutionPointer }
            .OfType<Pointer>().Where(hand => hand.Visible);

    /// <summary>True if nothing covers the middle of the button.</summary>
    public static bool CanReach(Widget button) => button.IsRunning && button.WorldBounds.Centre is var middle
        && Camera.View.Contains(middle) && Input.ObjectAt(middle)?.IsWithin(button) == true;

    public static bool CanTapAt(Vector2 point) => Input.ObjectAt(point) is { Name: not "Shade" };

    /// <summary>
    /// True if a tutorial hand has nothing to tap. A hand behind a window, like its button, does not count, nor does the very first hand,
    /// which points at the monster.
    /// </summary>
    public static bool PointsAtNothing(Pointer hand) => !(FrontWindow?.Object.SiblingIndex > hand.Object.SiblingIndex)
        && hand.currentMessageId != "TUT_TAP" && Input.ObjectAt(hand.Tip) is null or { Name: "Shade" or "ClickArea" };

    /// <summary>Returns a report for the message of a failing test, and removes the errors from the log.</summary>
    public static string Report(HeadlessGame game)
    {
        var errors = game.Log.Where(line => line.Level == LogLevel.Error).Take(1).Select(line => $"\n{line.Text}\n{line.Cause}");
        var report = $"In front: {FrontWindow?.GetType().Name}. Lesson: {Tutorials.GetCurrentTutorial()}.\n"
            + $"In view, front first: {string.Join(" | ", game.Labels.Reverse().Select(label => label.ShownText))}{string.Concat(errors)}";
        game.TakeErrors();
        return report;
    }
}
