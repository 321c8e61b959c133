namespace Vorniks;

/// <summary>The bundles that are on offer, one on a page. It hides without any.</summary>
public sealed class BundlePanelParent() : StoreSection("STORE_BUNDLES", "hud/store")
{
    BundlePanel[] pages = [];
    DottedPager? pager;

    public override void Refresh()
    {
        BundlesManager.Instance.ReloadBundleIfChanged();
        var bundles = BundlesManager.Instance.GetActiveBundles();
        Active = bundles.Count > 0;
        if (!pages.Select(page => page.bundle).SequenceEqual(bundles)) BuildPages(bundles);
        foreach (var page in pages) page.UpdateBundlePanel();
    }

    // The bundle that the player looks at stays before him.
    void BuildPages(List<Bundle> bundles)
    {
        var inView = pages.ElementAtOrDefault(pager?.Pager.Page ?? 0)?.bundle.bundleId;
        pager?.Destroy();
        pages = [.. bundles.Select(bundle => new BundlePanel(bundle))];
        pager = Add(new DottedPager(pages));
        pager.Pager.JumpTo(bundles.FindIndex(bundle => bundle.bundleId == inView));
    }
}
