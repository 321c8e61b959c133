namespace Vorniks.Balance;

// One lesson is taught at a time, so who leaves one unfinished never hears of the next.
partial class SimulatedPlayer
{
    /// <summary>Most end by what he does anyway. The rest he follows when the hand has pointed for so long.</summary>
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
