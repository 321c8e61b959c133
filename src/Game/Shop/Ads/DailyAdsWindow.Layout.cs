/*
 * Builds the widgets of the daily boost window and stores the ones that change later in fields.
 * Layout creates the whole tree and calls BoostLayout and ChangeLayout for two of its rows; all
 * three assign fields as they build, so the fields are null until Layout has run. After that,
 * Refresh and OnFrame only alter these widgets, and Refresh calls Show on each VideoSlot.
 */
namespace Vorniks;

partial class DailyAdsWindow
{
    /// <summary>
    /// One slot for each of the DailyAdsManager.VideosInARow videos. Refresh passes a slot's
    /// position on as the index into bonusObjects, so both counts must stay equal.
    /// </summary>
    readonly VideoSlot[] slots = [new(), new(), new()];
    Widget unlocked = null!, notStarted = null!, changeBoost = null!;
    EmptyNote locked = null!;
    Picture icon = null!;
    Label boostName = null!, message = null!, changeText = null!;
    TimerChip timeLeft = null!, timeUntilActivation = null!;
    VipChip vipPoint = null!;
    VipHintButton vipHint = null!;

    /// <summary>
    /// Static, so it reaches the fields through the screen parameter. Exactly one of locked and
    /// unlocked is active once DailyAdsWindow.Show has run.
    /// </summary>
    [Template("Hud/DailyAdsWindow")]
    static Widget Layout(DailyAdsWindow screen) => new Window("DAILY_ADS_TITLE")
    {
        Active = false,
        Content =
        [
            new Poster("offers/daily_ads", 440),
            screen.locked = new EmptyNote(null, "hud/lock"),
            screen.unlocked = new Column
            {
                Gap = Theme.Gap,
                Children =
                [
                    screen.message = new Paragraph(),
                    screen.BoostLayout(),
                    new Row { Gap = 14, Children = screen.slots },
                    screen.vipPoint = new VipChip(),
                    screen.timeUntilActivation = new TimerChip("DAILY_ADS_NEXT"),
                    screen.changeBoost = screen.ChangeLayout(),
                    screen.vipHint = new VipHintButton(1, "VIP_HINT_VIDEOS"),
                ],
            },
        ],
    };

    /// <summary>
    /// timeLeft and notStarted share one place: Refresh activates the first while the boost runs
    /// and the second otherwise.
    /// </summary>
    Widget BoostLayout()
    {
        boostName = new Paragraph(null, Theme.Plate) { Upper = true, Colour = Theme.Highlight };
        (timeLeft, notStarted) = (new TimerChip("DAILY_ADS_TIME_LEFT"), new Chip("DAILY_ADS_NOT_STARTED"));
        icon = new Picture(null, 190);
        return new Row
        {
            Background = Theme.Inset, Padding = Theme.Gap, Gap = Theme.Gap,
            Children = [icon, new Column { Grow = 1, Gap = 6, Justify = Justify.Centre, Children = [boostName, timeLeft, notStarted] }],
        };
    }

    /// <summary>
    /// Refresh shows this row only while no boost runs and a video is left, and swaps the text's
    /// key for players who skip videos.
    /// </summary>
    Widget ChangeLayout() => new Row
    {
        Gap = Theme.Gap,
        Children =
        [
            changeText = new Paragraph("DAILY_ADS_CHANGE", Theme.Caption) { Grow = 1, Align = TextAlign.Left },
            new Button("DAILY_ADS_CHANGE_BUTTON") { Width = 400, Icon = "hud/play_ad", Pressed = OnChangeBoost },
        ],
    };

    /// <summary>One of the three videos: watched, next, or still to come.</summary>
    sealed class VideoSlot : Panel
    {
        readonly Label duration = new(Theme.Heading);
        readonly Button button = new(hue: Hue.Green) { MinWidth = 0 };
        readonly Picture tick = new("hud/check", Theme.ButtonHeight);

        public VideoSlot() : base(Theme.Row)
        {
            Grow = 1;
            Gap = 6;
            Padding = 16;
            Children = [duration, button, tick];
        }

        /// <summary>
        /// The video counts from 0 and needs its entry in bonusObjects. With adsWatched at 1, slot
        /// 0 shows the tick, slot 1 a live button and slot 2 a disabled one; at 3, all slots show
        /// ticks.
        /// </summary>
        public void Show(int video, Action pressed, bool skipsVideo)
        {
            var minutes = CommonUtils.FormatNumber(DailyAds.bonusObjects[video].bonusDuration, roundSmallNumbers: true);
            // The first video starts the boost and later ones extend it, hence the plus sign:
            // "30", then "+30".
            duration.Bind("DURATION_MIN", video == 0 ? minutes : "+" + minutes);
            tick.Active = video < DailyAds.adsWatched;
            button.Active = video >= DailyAds.adsWatched;
            button.Interactable = video == DailyAds.adsWatched;
            (button.Key, button.Pressed) = (skipsVideo ? "AD_TAKE" : "AD_WATCH", pressed);
            // Reads Interactable, so it must follow the line that sets it.
            Background = button.Interactable ? Theme.SelectedRow : Theme.Row;
        }
    }
}
