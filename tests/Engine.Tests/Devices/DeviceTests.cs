namespace Vorniks.Engine.Tests;

public sealed class DeviceTests
{
    [Theory]
    [InlineData("https://example.test/a b?c=\"d\"", "https://example.test/a%20b?c=%22d%22")]
    [InlineData("HTTP://example.test", "http://example.test/")]
    [InlineData("file:///etc/hosts", null)]
    [InlineData("/bin/sh", null)]
    [InlineData(@"\\server\run.exe", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("--help", null)]
    public void Only_web_addresses_are_opened(string address, string? opened)
    {
        using var game = new Headless();
        Assert.Equal(opened != null, Device.OpenAddress(address));
        Assert.Equal(opened, Device.Pretended.Opened.SingleOrDefault());
    }

    [Fact]
    public void Texts_cannot_add_fields_to_a_mail()
    {
        using var game = new Headless();
        Device.WriteMail("help@example.test", "a&attach=x", "b\nc");
        Assert.Equal(["mailto:help@example.test?subject=a%26attach%3Dx&body=b%0Ac"], Device.Pretended.Opened);
    }

    [Fact]
    public void The_texts_of_a_notification_stay_data()
    {
        Assert.Equal(["--", "-u", "&lt;b>$(x) &amp;"], NotifyCommand.ForLinux("-u", "<b>$(x) &").ArgumentList.TakeLast(3));
        Assert.Equal(["--", "-e", "\" & x"], NotifyCommand.ForMac("-e", "\" & x").ArgumentList.TakeLast(3));
        Assert.DoesNotContain("$(x)", string.Concat(NotifyCommand.ForWindows("$(x)", "$(x)").ArgumentList));
    }

    [Fact]
    public void A_desktop_without_the_program_for_notifications_is_no_error()
    {
        List<LogLine> log = [];
        new DesktopMachine(log.Add).Start(new("no-such-program"));
        Assert.Equal(LogLevel.Warning, Assert.Single(log).Level);
    }

    [Fact]
    public void A_notification_goes_out_while_the_game_is_minimised()
    {
        using var game = new Headless();
        game.World.Pause();
        Device.Notify("Chest", "It is ready.");
        Assert.Equal([("Chest", "It is ready.")], Device.Pretended.Notified);
    }

    [Fact]
    public void Each_game_has_its_own_machine()
    {
        using var first = new Headless();
        (Device.Clipboard, Device.IsReachable) = ("copied", true);
        using var second = new Headless();
        Assert.Equal(("", false), (Device.Clipboard, Device.IsReachable));
        first.World.Enter();
        Assert.Equal(("copied", true), (Device.Clipboard, Device.IsReachable));
    }

    [Fact]
    public void The_real_machine_knows_itself_without_a_window()
    {
        var facts = new DesktopMachine(_ => { }).Facts;
        Assert.Matches("^[a-z]{2,3}$", facts.Language);
        Assert.True(facts is { MemoryMegabytes: > 100, Name.Length: > 0, SystemName.Length: > 0 });
    }
}
