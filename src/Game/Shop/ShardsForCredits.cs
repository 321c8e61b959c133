namespace Vorniks;

/// <summary>Offers shards for credits. It does not open yet.</summary>
public sealed class ShardsForCredits : ModalWindow
{
    [Template("Hud/ShardsForCredits")]
    static Widget Layout(ShardsForCredits screen) => new();
}
