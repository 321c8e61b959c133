/*
 * Builds the widgets of the guild form and stores them in the fields that the rest of the class
 * reads and writes. One layout serves both founding and editing: it starts out set for founding,
 * and Populate changes it for an existing guild. Both commit buttons lead to OnAction, which
 * checks the name before Commit sends the request.
 */
namespace Vorniks;

partial class CreateGuildScreen
{
    /// <summary>
    /// Commit passes the text to int.Parse without a check. With at most five typed digits the
    /// largest value is 99999, which fits an int. The filter on the field drops everything but
    /// ASCII digits, so "1a2" becomes "12", and Commit replaces an empty field with "0".
    /// </summary>
    const int LevelDigits = 5;

    [Template("Hud/Guilds/CreateGuild")]
    static Widget Layout(CreateGuildScreen form) => new Window("GUILD_CREATE_TITLE")
    {
        ShadeDismisses = false,
        Content =
        [
            form.EmblemLayout(),
            Field("GUILD_CREATE_NAME", form.guildName = new TextInput("GUILD_FIND_HINT")
            {
                MaxLength = Guild.LongestName, Changed = typed => form.guildName.Text = typed.ToUpperInvariant(),
            }),
            Field("GUILD_CREATE_TEXT", form.guildDescription = new TextInput("GUILD_CREATE_TEXT_HINT")
            {
                MaxLength = Guild.LongestDescription, EditEnded = _ => form.OnGuildDescriptionEdited(),
            }),
            Field("GUILD_CREATE_WHO", form.PrivacyLayout()),
            new Row
            {
                Gap = Theme.Gap,
                Children =
                [
                    Caption("GUILD_CREATE_LEVEL"),
                    form.levelRequirement = new TextInput
                    {
                        Name = "Level", Width = 260, MaxLength = LevelDigits, Text = "0",
                        Changed = typed => form.levelRequirement.Text = string.Concat(typed.Where(char.IsAsciiDigit)),
                    },
                ],
            },
            form.createButton = new Button("GUILD_CREATE_COMMIT", Hue.Green)
            {
                Width = 520, MinHeight = 150, Price = new(Theme.Credit, format: NumberLabel.Whole), Pressed = form.OnAction,
            },
            form.saveButton = new Button("GUILD_INFO_EDIT_COMMIT", Hue.Green) { Width = 520, Active = false, Pressed = form.OnAction },
            form.busy = new BusyOverlay(),
        ],
    };

    /// <summary>
    /// The emblem starts without sprites here. Spawn fills it after Populate has taken over the ids
    /// of an edited guild, and the pickers later replace one sprite at a time.
    /// </summary>
    Row EmblemLayout() => new()
    {
        Gap = 2 * Theme.LargeGap, Justify = Justify.Centre,
        Children =
        [
            emblem = new Emblem(360),
            new Column
            {
                Width = 400, Gap = Theme.Gap, Justify = Justify.Centre,
                Children =
                [
                    new Button("GUILD_CREATE_BANNER", Hue.Violet) { Icon = "hud/edit", Pressed = OnStartBannerPick },
                    new Button("GUILD_CREATE_SHIELD", Hue.Violet) { Icon = "hud/edit", Pressed = OnStartShieldPick },
                ],
            },
        ],
    };

    /// <summary>
    /// A new guild is open unless the player chooses otherwise. Both radios need the same group,
    /// because Populate switches on only the matching one, while Commit looks at privateGuild
    /// alone.
    /// </summary>
    ButtonRow PrivacyLayout()
    {
        var privacy = new ToggleGroup();
        return new(
            openGuild = new Radio("GUILD_CREATE_OPEN") { Group = privacy, IsOn = true },
            privateGuild = new Radio("GUILD_CREATE_PRIVATE") { Name = "Close", Group = privacy });
    }

    static Column Field(string key, Widget input) => new() { Gap = 4, Children = [Caption(key), input] };

    static Label Caption(string key) =>
        new(Theme.Label, key) { Align = TextAlign.Left, Colour = Theme.Muted, Margin = (Theme.SmallGap, 0) };
}
