namespace Vorniks.Engine;

/// <summary>A set of toggles of which at most one is on.</summary>
public sealed class ToggleGroup
{
    /// <summary>Whether tapping the chosen toggle switches it off. Code can always do that.</summary>
    public bool AllowsAllOff { get; set; }

    public Toggle? Chosen => Members.Find(static member => member.IsOn);

    internal List<Toggle> Members { get; } = [];

    public void SwitchAllOff() => Chosen?.IsOn = false;
}
