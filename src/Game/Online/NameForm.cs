namespace Vorniks;

/// <summary>Asks a new player for a name. The form cannot be closed without one.</summary>
public sealed partial class NameForm : ModalWindow
{
    const int MostLetters = 16;

    Window window = null!;
    TextInput nameText = null!;
    Button continueButton = null!;

    public bool Visible => Object.ActiveInHierarchy;

    static Tutorial? AskingTutorial =>
        Game.startGameTutorial is { } intro && intro.GetCurrentTutorialMessage() == Tutorial.InputNickname ? intro : null;

    public void ShowNameForm()
    {
        OfferConfirmation(nameText.Text);
        window.Show();
    }

    public void OnEditEnded(string result)
    {
        if (!string.IsNullOrWhiteSpace(result)) nameText.Text = BadWordFilter.ReplaceAll(result.Trim());
        OfferConfirmation(result);
    }

    public void OnConfirmButton()
    {
        if (AskingTutorial is not { } intro) return;
        OnEditEnded(nameText.Text);
        if (!continueButton.Active)
        {
            nameText.Refuse();
            return;
        }
        Game.nickname = nameText.Text;
        KestruneSDK.Instance.SetPlayerProperty("InGameName", nameText.Text);
        Sound.PlayNicknameInputSound();
        intro.AdvanceTutorial();
        window.Hide();
    }

    // Gives the text field the focus in every frame, so that the player can type at once, even after clicking somewhere else.
    protected override void OnFrame(float seconds)
    {
        if (AskingTutorial != null) nameText.Focus();
    }

    // Shows the button as soon as a letter has been typed. Players with a keyboard would not think of leaving the text field first.
    void OfferConfirmation(string text)
    {
        var wasOffered = continueButton.Active;
        continueButton.Active = !string.IsNullOrWhiteSpace(text);
        if (continueButton.Active && !wasOffered) continueButton.PopIn();
    }
}
