namespace Vorniks.Engine;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup
{
    /// <summary>Whether a tap on the chosen toggle switches it off. Code always may.</summary>
    public bool AllowsAllOff { get; set; }

    public Toggle? Chosen => Members.Find(static member => member.IsOn);

    internal List<Toggle> Members { get; } = [];

    public void SwitchAllOff() => Chosen?.IsOn = false;
}
