using static Vorniks.Engine.NotificationCenter;

namespace Vorniks.Engine.Tests;

public sealed class NotificationCenterTests : WorldTest
{
    [Fact]
    public void Observers_hear_in_order_and_once_each()
    {
        var (a, b) = (Listener("a"), Listener("b"));
        AddObserver(a.Hear, "news");
        AddObserver(b.Hear, "News");
        PostNotification("news");
        AssertDiary("a news", "b news");
        RemoveObserver(a.Hear, "news");
        RemoveObserver(a.Hear, "unknown");
        PostNotification("news");
        AssertDiary("b news");
    }

    [Fact]
    public void Sender_and_data_arrive()
    {
        Notification heard = default;
        Dictionary<object, object?> data = new() { ["upgradeValue"] = 2.5 };
        AddObserver(notification => heard = notification, "objectUpgraded");
        PostNotification("objectUpgraded", this, data);
        Assert.Equal(new(this, "objectUpgraded", data), heard);
    }

    [Theory]
    [InlineData(true, "a news")]
    [InlineData(false, "a news", "b news")]
    public void Only_a_deferred_removal_lets_the_delivery_finish(bool immediately, params string[] expected)
    {
        Witness b = null!;
        Listener("a", _ => RemoveObserver(b.Hear, "news", immediately));
        b = Listener("b");
        PostNotification("news");
        AssertDiary(expected);
        PostNotification("news");
        AssertDiary("a news");
    }

    [Fact]
    public void Registering_again_undoes_a_deferred_removal()
    {
        var a = Listener("a");
        RemoveObserver(a.Hear, "news", removeImmediate: false);
        AddObserver(a.Hear, "news");
        PostNotification("news");
        PostNotification("news");
        AssertDiary("a news", "a news");
    }

    [Fact]
    public void A_nested_post_is_delivered_first_and_newcomers_wait_for_the_next_post()
    {
        Listener("a", _ =>
        {
            AddObserver(Listener("c").Hear, "echo");
            PostNotification("echo");
        });
        Listener("b");
        PostNotification("news");
        AssertDiary("a news", "c echo", "b news");
    }

    [Fact]
    public void A_failing_observer_stops_neither_the_others_nor_the_poster()
    {
        Listener("a", _ => Fail());
        Listener("b");
        PostNotification("news");
        AssertDiary("a news", "b news");
        AssertOneError("Witness.Hear", "\"news\"", "broken");
    }

    [Fact]
    public void An_owner_that_ends_during_the_delivery_is_not_called()
    {
        Witness b = null!;
        Listener("a", _ =>
        {
            RemoveObserver(b.Hear, "news", removeImmediate: false);
            b.Remove();
        });
        b = Listener("b");
        b.Observe("news", Note("b again"));
        PostNotification("news");
        AssertDiary("a news");
    }

    [Fact]
    public void A_dropped_manager_leaves_no_observer_behind()
    {
        Bank.Instance.Observe("news", Note("old"));
        Bank.ResetInstance();
        Bank.Instance.Observe("news", Note("new"));
        PostNotification("news");
        AssertDiary("new");
    }

    [Fact]
    public void A_reload_drops_every_manager_that_does_not_say_otherwise()
    {
        var (bank, vault) = (Bank.Instance, Vault.Instance);
        bank.Observe("news", Note("bank"));
        vault.Observe("news", Note("vault"));
        Manager.DropAllForReload();
        PostNotification("news");
        AssertDiary("vault");
        Assert.NotSame(bank, Bank.Instance);
        Assert.Same(vault, Vault.Instance);
    }

    [Fact]
    public void An_empty_name_is_only_logged()
    {
        AddObserver(_ => Fail(), "");
        PostNotification("");
        Assert.Equal(
            ["Null name specificed for notification in AddObserver.", "Null name sent to PostNotification."],
            game.Log.Select(line => line.Text));
    }

    Witness Listener(string name, Action<Witness>? act = null)
    {
        var listener = new Witness(name, diary) { At = act == null ? default : ("news", act) };
        AddObserver(listener.Hear, "news");
        return listener;
    }

    sealed class Bank : Manager<Bank>;

    sealed class Vault : Manager<Vault>
    {
        protected override bool OutlivesReload => true;
    }
}
