namespace Vorniks;

/// <summary>A window that pauses the battle while it is open, once the gameplay scene knows of it.</summary>
public class ModalWindow : Component
{
    public bool IsModalWindowActive() => Object.ActiveInHierarchy;
}
