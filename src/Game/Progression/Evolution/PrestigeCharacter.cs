namespace Vorniks;

/// <summary>The figure of the evolution's cut scene. It does not play yet.</summary>
public sealed class PrestigeCharacter : VKGameEntity
{
    public override void InitializeObject() { }
}
