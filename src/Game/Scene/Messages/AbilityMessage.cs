namespace Vorniks;

/// <summary>What an ability does, told when it is fired.</summary>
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
