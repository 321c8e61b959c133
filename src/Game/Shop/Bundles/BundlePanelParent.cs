namespace Vorniks;

/// <summary>The bundles on offer, one per page. Hidden if there are none.</summary>
public sealed class BundlePanelParent() : StoreSection("STORE_BUNDLES", "hud/store")
{
    List<Bundle> shown = [];
    DottedPager? pager;

    public override void Refresh()
    {
        Bundles.ReloadBundleIfChanged();
        var bundles = Bundles.GetActiveBundles();
        Active = bundles.Count > 0;
        if (!shown.SequenceEqual(bundles)) BuildPages(bundles);
        else
            foreach (var page in FindAll<BundlePanel>()) page.UpdateBundlePanel();
    }

    // Forgets the bundles, so that the pages are built again when the store next opens, starting at the first.
    protected override void OnDisabled()
    {
        base.OnDisabled();
        shown = [];
    }

    // The bundle that the player is looking at stays in view.
    void BuildPages(List<Bundle> bundles)
    {
        var inView = shown.ElementAtOrDefault(pager?.Pager.Page ?? 0)?.bundleId;
        pager?.Destroy();
        shown = bundles;
        pager = Add(new DottedPager([.. bundles.Select(_ => new Widget())]) { Turned = FillPagesAround });
        pager.Pager.JumpTo(bundles.FindIndex(bundle => bundle.bundleId == inView));
        FillPagesAround(pager.Pager.Page);
    }

    // Fills only the pages that a drag can bring into view.
    void FillPagesAround(int current)
    {
        foreach (var (index, holder) in pager!.Pager.Children.Index())
            if (Math.Abs(index - current) <= 1 && holder.Children.Count == 0) holder.Add(new BundlePanel(shown[index])).UpdateBundlePanel();
    }
}
