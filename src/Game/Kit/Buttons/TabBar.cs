namespace Vorniks;

/// <summary>Tabs of equal width, of which one is chosen: initially the first.</summary>
public class TabBar : Row
{
    readonly Tab[] tabs;

    public TabBar(params Tab[] tabs)
    {
        this.tabs = tabs;
        Gap = 4;
        Anchor = Anchor.Across;
        foreach (var tab in tabs) Add(tab).Group = Group;
        tabs.FirstOrDefault()?.Show(true);
    }

    public ToggleGroup Group { get; } = new();

    /// <summary>The index of the chosen tab; -1 means none. Setting it calls the tabs' handlers.</summary>
    public int Chosen
    {
        get => Array.IndexOf(tabs, Group.Chosen);
        set
        {
            if (value < 0) Group.SwitchAllOff();
            else tabs[value].IsOn = true;
        }
    }

    public Tab this[int index] => tabs[index];
}
