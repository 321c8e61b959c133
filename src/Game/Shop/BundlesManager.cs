namespace Vorniks;

/// <summary>The bundles on offer. There are none yet.</summary>
public sealed class BundlesManager : Manager<BundlesManager>
{
    public readonly List<Bundle> bundles = [];
    public readonly int maxActiveBundles = 3;
    public bool bundleReloadPending;

    public void LoadBundles() { }

    public void ReloadBundleIfChanged() { }

    public Bundle? GetBundleForBundleId(string id) => bundles.Find(bundle => bundle.bundleId == id);

    public List<Bundle> GetActiveBundles() => bundles.FindAll(bundle => !bundle.isExpired && bundle.activationDate != default);
}
