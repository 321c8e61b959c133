/*
 * Turns a news item into a card with picture, title, date, text and an action button. The
 * constructor reads the item once and then listens for onTextureChanged, because a fetched picture
 * may arrive after the card was built. A press goes to OnAction, which picks the response from the
 * prefix of item.action: "url" opens an address, "dlink" goes on to Claim. The card writes its
 * results into item.state, which NewsItem.IsUnviewed reads too.
 */
namespace Vorniks;

/// <summary>
/// One entry of the news, with the button that takes its gift or follows its link. Creating this panel marks the entry as seen.
/// </summary>
public sealed class NewsThumb : Panel
{
    const float PictureHeight = 440;

    readonly NewsItem item;
    readonly Action leadsElsewhere;
    readonly Picture icon;
    readonly Button actionBtn;

    /// <param name="leadsElsewhere">Called when the item's link opens another screen, so that the news can close.</param>
    public NewsThumb(NewsItem item, Action leadsElsewhere) : base(Theme.Card)
    {
        (this.item, this.leadsElsewhere) = (item, leadsElsewhere);
        // One of the game's own drawings is shown by a PlaceView. The icon below stays hidden for
        // it, since such an item has no picture to fetch and its texture remains null.
        if (item.Drawing is { } drawing) Add(new PlaceView(drawing) { Height = PictureHeight });
        icon = Add(new Picture { Height = PictureHeight });
        Add(new Row
        {
            Gap = Theme.Gap,
            Children =
            [
                new Label(Theme.Heading) { Text = item.GetTitle(), Rich = false, Wraps = true, Align = TextAlign.Left, Grow = 1 },
                new Label(Theme.SmallLabel, "NEW_MARKER") { Upper = true, Colour = Theme.Highlight, Active = !item.state.visualized },
                new Label(Theme.Caption) { Text = Locale.DateText(item.date) },
            ],
        });
        Add(new Paragraph(null) { Text = item.GetContent(), Rich = false, Align = TextAlign.Left });
        // CanClaim must be asked before Link: it ensures at least six characters, without which
        // the slice in Link would throw. Green marks a gift, blue a link that opens a screen or an
        // address.
        actionBtn = Add(new Button(hue: item.CanClaim() && !GameplayScene.OpensScreen(Link) ? Hue.Green : Hue.Blue)
        {
            Anchor = Anchor.Centre, MinWidth = 460, Label = { Rich = false }, Pressed = OnAction,
            Active = item.action != "" && !string.IsNullOrEmpty(item.GetActionLabel()),
        });
        ShowAction();
        OnTextureChanged();
        item.onTextureChanged += OnTextureChanged;
        // Set last, because the "NEW_MARKER" label above takes its visibility from the old value.
        item.state.visualized = true;
    }

    /// <summary>
    /// Skips the five letters of "dlink" and the separating character, so "dlink:abc" gives "abc".
    /// </summary>
    string Link => item.action[6..];

    /// <summary>
    /// The item stays in the news list after the card is gone, and would otherwise keep calling it.
    /// </summary>
    protected override void OnDestroyed() => item.onTextureChanged -= OnTextureChanged;

    void OnTextureChanged() => (icon.Sprite, icon.Active) = (item.texture, item.texture != null);

    void ShowAction()
    {
        actionBtn.Interactable = !item.state.claimed;
        if (item.state.claimed) actionBtn.Key = "CLAIMED";
        else actionBtn.Text = item.GetActionLabel() ?? "";
    }

    void OnAction()
    {
        Sound.PlayInterfaceTapSound();
        // Matches "url", any one character, and the rest as the address, which may be empty:
        // "url:abc" gives "abc".
        if (item.action is ['u', 'r', 'l', _, .. var address])
        {
            Analytics.SendNewsFeedEvent(item.actionType);
            Device.OpenAddress(address);
        }
        else if (item.CanClaim()) Claim();
        else Log.Warning("Not implemented: " + item.action);
    }

    // The gift and the mark that it was taken are saved together, so that quitting neither loses nor repeats the gift.
    void Claim()
    {
        var opensScreen = GameplayScene.OpensScreen(Link);
        Analytics.SendNewsFeedEvent("deepLink");
        // Only a gift is followed at once. If that fails, the method returns before claimed is
        // set, so the button can be pressed again.
        if (!opensScreen && !Scene.FollowDeepLink(Link))
        {
            Sound.PlayInterfaceErrorSound();
            Scene.ShowInfo("ERROR", "NEWS_GIFT_BROKEN");
            return;
        }

        item.state.claimed = true;
        ShowAction();
        if (opensScreen)
        {
            Scene.AddDeepLinkMessage(Link);
            leadsElsewhere();
            return;
        }
        Saves.SaveToFile(false);
        Sound.PlayGiftSound();
        actionBtn.Pop();
        if (LinkRewards.PlaceOf(Link) is { } place) Tooltip.Show(actionBtn, place);
    }
}
