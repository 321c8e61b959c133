namespace Vorniks;

/// <summary>A message that says what an ability does when it is switched on.</summary>
public sealed class AbilityMessage : BattleMessage
{
    const string ShowMessage = "showMessage";

    readonly ClipPlayer animator;

    public AbilityMessage() => animator = AddComponent(new ClipPlayer(Passing(ShowMessage)));

    public void SetAbilityMessage(string message)
    {
        (messageLabel.Text, Active) = (message, true);
        animator.Play(ShowMessage);
    }
}
