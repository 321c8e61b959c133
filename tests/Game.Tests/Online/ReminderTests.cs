using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class ReminderTests() : GameTest(
    A.Player(level: 60).With(() => Bonuses.freeChestDate = Clock.Now.AddMinutes(10)))
{
    static NotificationPluginDesktop Desktop => (NotificationPluginDesktop)Shared.Get<INotificationPluginInterface>();

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void The_chest_of_the_saved_game_is_announced_once_if_reminders_are_on(bool on, int notices)
    {
        if (!on) Reminders.ApplicationNotificationsEnabled = false;
        game.Leave(TimeSpan.FromMinutes(9));
        Assert.Equal(0, Count("free chest"));
        game.Leave(TimeSpan.FromMinutes(2));
        game.Play(seconds: 1);
        Assert.Equal(notices, Count("free chest"));
    }

    [Fact]
    public void Idle_gold_is_counted_from_the_last_leaving_and_announced_only_while_away()
    {
        game.Leave(TimeSpan.FromDays(1.5));
        game.World.Pause();
        Wait(days: 1.5);
        Assert.Equal(0, Count("swept up"));
        Wait(days: 1);
        Assert.Equal(1, Count("swept up"));

        game.World.Resume();
        Wait(days: 9);
        Assert.Equal(0, Count("come home"));

        void Wait(double days)
        {
            game.Clock.Advance(TimeSpan.FromDays(days));
            Desktop.ShowWhatIsDue();
        }
    }

    [Theory]
    [InlineData("1", true)]
    [InlineData("0", false)]
    public void The_prompt_switches_them_on_unless_the_system_refuses(string answer, bool on)
    {
        (Reminders.ApplicationNotificationsEnabled, Reminders.ShowNotificationPrompt) = (false, true);
        game.PlayUntil(() => game.CanTap("Yes, do"));
        game.Play(seconds: .5);
        Scenes.Find<NotificationsPrompt>()!.OnEnableButton();
        Scene.OnRegisterUserNotificationSettings(answer);
        game.Play(seconds: .5);
        if (!on) game.Tap("OK");
        game.Play(seconds: .5);

        Reminders.ShowNotificationPrompt = true;
        Assert.Equal((on, on, null),
            (Reminders.ApplicationNotificationsEnabled, Reminders.ShowNotificationPrompt, Scenes.Find<NotificationsPrompt>()));
    }

    static int Count(string words) => Device.Pretended.Notified.Count(notice => notice.Title == "Vorniks" && notice.Text.Contains(words));
}
