namespace Vorniks;

/// <summary>The bundles on offer. There are none yet.</summary>
public sealed class BundlesManager : Manager<BundlesManager>
{
    public bool bundleReloadPending;

    public void LoadBundles() { }

    public void ReloadBundleIfChanged() { }
}
