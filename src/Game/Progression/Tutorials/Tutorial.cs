namespace Vorniks;

/// <summary>The first steps of a new game. It has none yet, and so never ends.</summary>
public sealed class Tutorial
{
    public bool TutorialInProgress => true;
}
