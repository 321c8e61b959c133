namespace Vorniks;

/// <summary>The minion at the hero's side. It does not fight yet.</summary>
public sealed class Pet : VKGameEntity
{
    public override void InitializeObject() { }
}
