namespace Vorniks;

/// <summary>Which features still have to be explained. None is yet.</summary>
public sealed class TutorialManager : Manager<TutorialManager>
{
    public bool evolveTutorialPending;

    public bool skillPointsHelperTutorialPending, evolutionHelperTutorialPending;

    public bool TutorialPending(string featureName) => false;

    public string? GetCurrentTutorial() => null;
    public void UpdateTutorials() { }

    /// <summary>How often each hint has been shown.</summary>
    public int skillPointsHelperTutorialOccurences, evolutionHelperTutorialOccurences;
}
