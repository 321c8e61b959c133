namespace Vorniks.Engine;

/// <summary>The behaviour of a switch, a check box or a tab, without its looks.</summary>
public class Toggle(string? name = null) : Pressable(name)
{
    bool isOn;

    /// <summary>
    /// Called with the new state, whether a tap or code has set it. Tapping the chosen toggle of a group reports "on" again, unless the
    /// group allows that all are off.
    /// </summary>
    public Action<bool>? Changed { get; set; }

    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Members.Remove(this);
            field = value;
            value?.Members.Add(this);
        }
    }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (value != isOn) Set(value, reports: true);
        }
    }

    /// <summary>Sets the state without calling any handler.</summary>
    public void Show(bool on) => Set(on, reports: false);

    protected override void OnPressed()
    {
        base.OnPressed();
        Set(!isOn || Group is { AllowsAllOff: false }, reports: true);
    }

    protected override void OnDestroyed() => Group = null;

    void Set(bool on, bool reports)
    {
        isOn = on;
        OnStateChanged();
        // The toggle that goes off reports first, so that the last report comes from the chosen one.
        if (on && Group != null)
            foreach (var other in Group.Members.FindAll(other => other != this && other.isOn)) other.Set(false, reports);
        if (reports) Changed?.Invoke(on);
    }
}
