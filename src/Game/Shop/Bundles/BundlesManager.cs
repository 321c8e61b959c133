namespace Vorniks;

/// <summary>All bundles that the live values define or the saved game remembers. Up to three of them are on offer at a time.</summary>
public sealed class BundlesManager : Manager<BundlesManager>
{
    const int MinutesPerDay = 1440;

    /// <summary>In the order in which they are activated.</summary>
    public readonly List<Bundle> bundles = [];

    public readonly int maxActiveBundles = 3;
    public bool bundleReloadPending;

    /// <summary>These replace items that the player already has.</summary>
    public List<BonusObject> fallbacks { get; } =
    [
        BonusObject.Spawn(BonusType.AutoTapBoost, MinutesPerDay), BonusObject.Spawn(BonusType.GoldBoost, MinutesPerDay),
        BonusObject.Spawn(BonusType.Credits, 1000),
    ];

    public int ActiveCount
    {
        get
        {
            var count = 0;
            foreach (var bundle in bundles)
                if (bundle.IsActive()) count++;
            return count;
        }
    }

    /// <summary>Reads all slots of the live values. Bundles that no slot defines any more stay in the list.</summary>
    public void LoadBundles()
    {
        bundleReloadPending = false;
        for (var slot = 0; slot < Remote.GetBundleConfigParameter<int>("numberOfAutoBundleSlots"); slot++) LoadBundleSlot(slot, true);
        for (var slot = 0; slot < Remote.GetBundleConfigParameter<int>("numberOfBundleSlots"); slot++) LoadBundleSlot(slot, false);
        var sorted = bundles.OrderBy(bundle => bundle.priority).ToArray();
        bundles.Clear();
        bundles.AddRange(sorted);
    }

    /// <summary>
    /// Adds or updates the bundle of one slot. A known bundle keeps its state, and also its old definition if the new one is faulty.
    /// </summary>
    public void LoadBundleSlot(int slot, bool autoBundle)
    {
        try
        {
            if (new BundleSlot(slot, autoBundle).Read() is not { } bundle) return;
            if (GetBundleForBundleId(bundle.bundleId) is { } known)
            {
                bundle.activationDate = known.activationDate;
                bundle.nbPurchases = known.nbPurchases;
                bundle.isExpired = known.isExpired;
                bundles[bundles.IndexOf(known)] = bundle;
            }
            else bundles.Add(bundle);
        }
        catch (Exception fault) when (fault is FormatException or InvalidCastException or OverflowException or ArgumentException)
        {
            Log.Error($"[BundlesManager] Cannot load bundle in slot : {slot}. Exception thrown", fault);
        }
    }

    public void ReloadBundleIfChanged()
    {
        if (!bundleReloadPending) return;
        LoadBundles();
        Update();
    }

    public void Update()
    {
        var count = ActiveCount;
        foreach (var bundle in bundles)
        {
            if (count >= maxActiveBundles) return;
            if (bundle.activationDate != default) continue;
            bundle.Activate();
            if (bundle.IsActive()) count++;
        }
    }

    public List<Bundle> GetActiveBundles() => bundles.FindAll(bundle => bundle.IsActive());

    public Bundle? GetBundleForBundleId(string id) => bundles.Find(bundle => bundle.bundleId == id);

    public Bundle? GetBundleForProductId(string productId) => bundles.Find(bundle => bundle.storeProductId == productId);

    /// <summary>Whether the player has already been offered a bundle of this group.</summary>
    public bool IsBundleGroupActive(string bundleGroup) => InGroup(bundleGroup).Any(bundle => bundle.IsActive() || bundle.isExpired);

    public void ExpireBundleGroup(string bundleGroup)
    {
        foreach (var bundle in InGroup(bundleGroup)) bundle.isExpired = true;
    }

    IEnumerable<Bundle> InGroup(string bundleGroup) => bundleGroup == "" ? [] : bundles.Where(bundle => bundle.bundleGroup == bundleGroup);
}
