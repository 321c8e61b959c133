namespace Vorniks.LocalServices;

/// <summary>The sections of the sample. Each has a button and a panel; a start panel comes first.</summary>
sealed class NavHandler(Widget startPanel)
{
    readonly List<(Button Button, Widget Panel)> sections = [];

    public IEnumerable<Button> Buttons => sections.Select(section => section.Button);
    public IEnumerable<Widget> Panels => sections.Select(section => section.Panel).Prepend(startPanel);

    /// <param name="name">The name of both the button and the panel.</param>
    public Button Add(string name, string title, Widget panel)
    {
        var button = SampleRunner.Control(title, () => Show(panel), isEnabled: false);
        button.Name = name;
        button.Hue = Hue.Violet;
        panel.Name = name;
        panel.Active = false;
        sections.Add((button, panel));
        return button;
    }

    public void SetNavReadyState() => Show(null);

    void Show(Widget? shown)
    {
        startPanel.Active = false;
        foreach (var (button, panel) in sections) (button.Interactable, panel.Active) = (panel != shown, panel == shown);
    }
}
