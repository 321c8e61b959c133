namespace Vorniks;

/// <summary>Asks a new player for a name. There is no way past it but to give one.</summary>
public sealed partial class NameForm : ModalWindow
{
    public const int MostLetters = 16;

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

    // The player has been clicking until now. Wherever the last click lands, the keys must go to the field.
    protected override void OnFrame(float seconds)
    {
        if (AskingTutorial != null) nameText.Focus();
    }

    // With the first letter: at a keyboard nobody ends an edit to see whether a button comes.
    void OfferConfirmation(string text)
    {
        var wasOffered = continueButton.Active;
        continueButton.Active = !string.IsNullOrWhiteSpace(text);
        if (continueButton.Active && !wasOffered) continueButton.PopIn();
    }
}
