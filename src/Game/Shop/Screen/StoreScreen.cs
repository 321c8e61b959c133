namespace Vorniks;

/// <summary>The store's tab: one long list of sections, which are built when it is first opened.</summary>
public sealed partial class StoreScreen : Component
{
    Watched<(double Credits, long VipPoints, int Bundles, bool Gifts)> shown;
    bool isStale;

    public void ForceRefresh() => isStale = true;

    public void ScrollToChests() => ScrollTo(chestPanel);
    public void ScrollToCredits() => ScrollTo(creditsView);
    public void ScrollToMonthlyCard() => ScrollTo(dailyCreditsPanel);

    protected override void OnCreated()
    {
        foreach (var name in (string[])[StoreManager.ShopItemsChanged, StoreManager.StoreInitialized, "remote_resource_refresh"])
            Observe(name, ForceRefresh);
    }

    protected override void OnEnabled()
    {
        if (sections.Length == 0) BuildSections();
        // Called only to remember the current values: otherwise the next frame would refresh everything once more.
        HasChanged();
        Refresh();
        PlaceSections();
        list.Distance = 0;
    }

    // This runs late in the frame, so that a purchase is visible in the same frame in which it is made.
    protected override void OnLateFrame(float seconds)
    {
        if (HasChanged() || isStale) Refresh();
        foreach (var (section, _, badge) in shortcuts) badge.Active = section.HasGift;
    }

    bool HasChanged()
    {
        double credits = Inventory.totalCredits;
        return shown.Changes((credits, Vip.currentVipPoints, Bundles.ActiveCount, GuildGiftsSection.IsOnOffer));
    }

    void Refresh()
    {
        isStale = false;
        foreach (var section in sections) section.Refresh();
        foreach (var (section, button, _) in shortcuts) button.Active = section.Active;
        Tutorials.HideNewBundlePrompt();
    }

    void PlaceSections()
    {
        dailyCreditsPanel.SetAsLastSibling();
        dailyCreditsPanel.SiblingIndex = LeanplumManager.GetAlways<string>(Remote.MonthlyCardStorePosition, "position") switch
        {
            "top" => 0,
            "middle" => creditsView.SiblingIndex - 1,
            _ => int.MaxValue,
        };
        foreach (var shortcut in shortcuts.OrderBy(shortcut => shortcut.Section.SiblingIndex)) shortcut.Button.SetAsLastSibling();
    }

    /// <param name="section">Null until the store has been opened for the first time.</param>
    void ScrollTo(StoreSection? section)
    {
        if (section == null) return;
        list.LayOutNow();
        list.GlideTo(list.Rows.Bounds.Top - section.LocalPosition.Y - section.Bounds.Top);
    }
}
