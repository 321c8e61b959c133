namespace Vorniks;

/// <summary>Which features still have to be explained. None is yet.</summary>
public sealed class TutorialManager : Manager<TutorialManager>
{
    public bool skillPointsHelperTutorialPending, evolutionHelperTutorialPending;

    public bool TutorialPending(string featureName) => false;
}
