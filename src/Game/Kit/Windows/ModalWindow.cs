namespace Vorniks;

/// <summary>
/// A window that pauses the battle while it is open, once it has been passed to <see cref="GameplayScene.AddModalWindow"/>.
/// </summary>
public class ModalWindow : Component
{
    public bool IsModalWindowActive() => Object.ActiveInHierarchy;
}
