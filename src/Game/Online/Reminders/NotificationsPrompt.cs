/*
 * Asks for reminders and then waits for the system's decision. OnEnableButton switches reminders
 * on, which may ask the system for permission, and OnFrame watches Reminders for the outcome:
 * registration hides the prompt, a rejection first shows an explanation.
 */
namespace Vorniks;

/// <summary>Asks whether the game may send reminders, and stays open until the system has answered as well.</summary>
public sealed class NotificationsPrompt : MinionPrompt
{
    bool requestMade, confirmationWindowShown;

    public void OnEnableButton()
    {
        Sound.PlayInterfaceTapSound();
        Analytics.SendNotificatonsPromptEvent(true);
        // The first press sets requestMade and then runs the property's setter. A second press
        // only hides the prompt, so the player need not wait for an answer.
        if (requestMade) Hide();
        else Reminders.ApplicationNotificationsEnabled = requestMade = true;
    }

    public void OnCancelButton()
    {
        if (animInProgress) return;
        Sound.PlayInterfaceTapSound();
        Analytics.SendNotificatonsPromptEvent(false);
        Hide();
    }

    protected override void OnFrame(float seconds)
    {
        // Nothing is checked before the player agrees, nor after the explanation has opened;
        // otherwise it would open again in every frame.
        if (!requestMade || confirmationWindowShown) return;
        if (Reminders.systemNotificationRejected)
        {
            confirmationWindowShown = true;
            Scene.ShowInfo("NOTIFICATIONS", "NOTIFICATIONS_INFO", closed: _ => window.Hide());
        }
        else if (Reminders.IsRegisteredForNotifications()) Hide();
    }

    [Template("Hud/Prompt/NotificationsPrompt")]
    static Widget Layout(NotificationsPrompt prompt) => prompt.Frame("NOTIFICATIONS",
        new RewardBurst { Children = [new Picture("hud/bell", Theme.HugeIcon)] },
        new Paragraph("NOTIFICATIONS_PROMPT", Theme.Message),
        new ButtonRow(
            new Button("NO_TEXT") { Pressed = prompt.OnCancelButton },
            new Button("NOTIFICATIONS_YES", Hue.Green) { Pressed = prompt.OnEnableButton }));

    [Sample("Reminders: asked")]
    static void Asked()
    {
        A.Player(level: 20).Plays();
        Scene.ShowNotificationsPrompt();
    }
}
