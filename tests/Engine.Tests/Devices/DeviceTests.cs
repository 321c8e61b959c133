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
    public void OnlyWebAddressesAreOpened(string address, string? opened)
    {
        using var game = new Headless();
        Assert.Equal(opened != null, Device.OpenAddress(address));
        Assert.Equal(opened, Device.Pretended.Opened.SingleOrDefault());
    }

    [Fact]
    public void TextsCannotAddFieldsToAMail()
    {
        using var game = new Headless();
        Device.WriteMail("help@example.test", "a&attach=x", "b\nc");
        Assert.Equal(["mailto:help@example.test?subject=a%26attach%3Dx&body=b%0Ac"], Device.Pretended.Opened);
    }

    [Fact]
    public void TheTextsOfANotificationStayData()
    {
        Assert.Equal(["--", "-u", "&lt;b>$(x) &amp;"], NotifyCommand.ForLinux("-u", "<b>$(x) &").ArgumentList.TakeLast(3));
        Assert.Equal(["--", "-e", "\" & x"], NotifyCommand.ForMac("-e", "\" & x").ArgumentList.TakeLast(3));
        Assert.DoesNotContain("$(x)", string.Concat(NotifyCommand.ForWindows("$(x)", "$(x)").ArgumentList));
    }

    [Fact]
    public void ADesktopWithoutTheProgramForNotificationsIsNoError()
    {
        List<LogLine> log = [];
        new DesktopMachine(log.Add).Start(new("no-such-program"));
        Assert.Equal(LogLevel.Warning, Assert.Single(log).Level);
    }

    [Fact]
    public void ANotificationGoesOutWhileTheGameIsMinimised()
    {
        using var game = new Headless();
        game.World.Pause();
        Device.Notify("Chest", "It is ready.");
        Assert.Equal([("Chest", "It is ready.")], Device.Pretended.Notified);
    }

    [Fact]
    public void EachGameHasItsOwnMachine()
    {
        using var first = new Headless();
        (Device.Clipboard, Device.IsReachable) = ("copied", true);
        using var second = new Headless();
        Assert.Equal(("", false), (Device.Clipboard, Device.IsReachable));
        first.World.Enter();
        Assert.Equal(("copied", true), (Device.Clipboard, Device.IsReachable));
    }

    [Fact]
    public void TheRealMachineKnowsItselfWithoutAWindow()
    {
        var facts = new DesktopMachine(_ => { }).Facts;
        Assert.Matches("^[a-z]{2,3}$", facts.Language);
        Assert.True(facts is { MemoryMegabytes: > 100, Name.Length: > 0, SystemName.Length: > 0 });
    }
}
