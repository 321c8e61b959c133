namespace Vorniks.Balance;

// Follows the game's tutorials. Only one is shown at a time, so the player has to finish each to see the next.
partial class SimulatedPlayer
{
    /// <summary>
    /// After this time, the player does what the tutorial asks. Most tutorials end earlier, through what the player does anyway.
    /// </summary>
    const double SecondsUntilHeFollows = 20;

    (string? Name, double Since) lesson;
    bool isHelped;

    void FollowLesson()
    {
        NoteHelp();
        var current = Tutorials.GetCurrentTutorial();
        if (current != lesson.Name) lesson = (current, Now);
        if (current is null or "skillPointsHelper" || Now < lesson.Since + SecondsUntilHeFollows) return;

        Spend(SecondsToRead);
        if (current == "newBundle") Tutorials.HideNewBundlePrompt();
        else Lesson.Complete(current);
    }

    void NoteHelp()
    {
        var isHelpedNow = Tutorials.skillPointsHelperTutorialPending || Tutorials.evolutionHelperTutorialPending;
        if (isHelpedNow && !isHelped)
        {
            Note(Happening.Help, "");
            nextVisit = Now;
        }
        isHelped = isHelpedNow;
    }
}
