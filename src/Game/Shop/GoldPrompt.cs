namespace Vorniks;

/// <summary>What was earned while away. It does not open yet: the earnings are paid at once.</summary>
public sealed class GoldPrompt : ModalWindow
{
    public enum IdleGoldMode { NoBonus, WatchAd, VIP }

    public void ShowWithGold(IdleGoldMode mode, double value, int multiplier, int energy, int shards, int levels)
    {
        var inventory = InventoryManager.Instance;
        inventory.totalGold += mode == IdleGoldMode.VIP ? value * multiplier : value;
        inventory.TotalEnergy += energy;
        inventory.TotalShards += shards;
        GameplayScene.Instance.DestroyModalWindow(this);
    }

    public void OnAdWatched() { }

    [Template("Hud/Prompt/GoldPrompt")]
    static Widget Layout(GoldPrompt screen) => new();
}
