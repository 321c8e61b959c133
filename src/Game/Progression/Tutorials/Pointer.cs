namespace Vorniks;

/// <summary>The hand that shows where to tap. It has no looks yet.</summary>
public sealed class Pointer : Component
{
    public int tutorialStep;

    /// <summary>Naming a tutorial begins it at its first step.</summary>
    public string? tutorialName { get; set => (field, tutorialStep) = (value, 0); }

    public bool Visible => Object.Active;

    public void SetPosition(float x, float y) => Object.Position = new(x, y);
    public void ShowWithMessage(string? messageId, bool stopAnimation) => Object.Active = true;
    public void ShowWithMessage(string key, object arg) => Object.Active = true;
    public void ShowTemporaryWithMessage(string key) { }
    public void Hide() => Object.Active = false;

    [Template("Hud/Pointer")]
    static Widget Layout(Pointer screen) => new();
}
