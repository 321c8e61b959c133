namespace Vorniks;

/// <summary>Shows one of the two games that the player has to choose from.</summary>
sealed class SaveCard : Panel
{
    const float CardWidth = 530;

    readonly Label stage, level, device, time, unreadable;
    readonly Chip cups;
    readonly Button choice;
    readonly Column facts;

    public SaveCard(string titleKey, Sprite? icon, Action chosen) : base(Theme.Card)
    {
        (Width, Grow) = (CardWidth, 1);
        Add(new Label(Theme.Heading, titleKey) { Upper = true, Colour = Theme.Neon });
        Add(new Picture(icon, Theme.LargeIcon));
        facts = Add(new Column { Gap = Theme.SmallGap, Grow = 1 });
        stage = facts.Add(new Label(Theme.Heading));
        level = facts.Add(new Label(Theme.BigNumber));
        cups = facts.Add(new Chip(icon: "hud/cup") { Anchor = Anchor.Centre });
        device = facts.Add(new Label(Theme.Caption) { Rich = false, Wraps = true });
        time = facts.Add(new Label(Theme.Caption) { Wraps = true });
        unreadable = Add(new Paragraph("CLOUD_SAVE_UNREADABLE") { Colour = Theme.Bad, Grow = 1 });
        choice = Add(new Button { Name = titleKey, Pressed = chosen });
    }

    /// <summary>The name of the device. It is cleaned up, because it comes from a file that another computer wrote.</summary>
    public static string DeviceName(SaveInfo save) =>
        string.Concat((save.deviceName ?? Locale.GetString("UNKNOWN")).Where(letter => letter != '<' && !char.IsControl(letter)).Take(30));

    public void Show(SaveInfo save, int displayLevel)
    {
        (facts.Active, unreadable.Active) = (!save.isUnreadable, save.isUnreadable);
        (choice.Key, choice.Hue) = save.isUnreadable ? ("CLOUD_SAVE_SIGN_OUT", Hue.Red) : ("CLOUD_SAVE_KEEP", Hue.Green);
        stage.Bind("STAGE_NB", save.stage);
        level.Bind("LEVEL_LABEL", displayLevel);
        cups.Label.Value = save.cups;
        device.Bind("CLOUD_SAVE_DEVICE", DeviceName(save));
        time.Bind("CLOUD_SAVE_TIME", save.timeStamp == default ? Locale.GetString("UNKNOWN") : CloudSaveWindow.TimeText(save.timeStamp));
    }
}
