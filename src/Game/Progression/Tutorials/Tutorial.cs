namespace Vorniks;

/// <summary>The first steps of a new game. All but two are lines that the minion says.</summary>
public sealed class Tutorial
{
    public const string ShowMonster = "show_monster", InputNickname = "input_nickname";

    static readonly string[] tutorialMessages = ["TUTORIAL_1", "TUTORIAL_2", ShowMonster, "TUTORIAL_3", InputNickname, "TUTORIAL_4"];

    int currentTutorialStep;

    public bool TutorialInProgress => currentTutorialStep < tutorialMessages.Length;

    /// <summary>Null when all steps are done.</summary>
    public string? GetCurrentTutorialMessage() => TutorialInProgress ? tutorialMessages[currentTutorialStep] : null;

    public void AdvanceTutorial()
    {
        currentTutorialStep++;
        NotificationCenter.PostNotification("tutorialAdvanced", this);
        var (name, number) = GetCurrentTutorialMessage() switch
        {
            null => ("tutorial_complete", 0),
            "TUTORIAL_2" => ("tutorial_start", 2),
            ShowMonster => (ShowMonster, 3),
            InputNickname => (InputNickname, 4),
            _ => (null, 0),
        };
        if (name != null) Analytics.SendIntroEvent(name, number);
    }
}
