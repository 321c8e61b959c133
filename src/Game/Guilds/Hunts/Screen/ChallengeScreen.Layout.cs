/*
 * Builds the widget tree of the boss hunt tab and keeps in fields the widgets that the rest of the
 * class changes later. Layout stacks the page, the loading part and a busy overlay. The page
 * starts hidden, and UpdateUI keeps the loading part its opposite. Many labels and bars are
 * created empty, because Show and the update methods fill them from the hunt's data. The fields
 * are assigned while the tree is built, so Layout has to run before any of those methods.
 */
namespace Vorniks;

partial class ChallengeScreen
{
    /// <summary>Low enough for the buttons to fit between the boss's feet and the abilities.</summary>
    const float ButtonHeight = 118;

    /// <summary>
    /// OnFrame shows either loadingMarker or noAnswer inside loadingParent, depending on how long
    /// the wait has lasted. The button handlers switch bossHuntOperationLoading on while a fight or
    /// a watched video is being settled, whatever the page shows.
    /// </summary>
    Widget contentParent = null!, loadingParent = null!, loadingMarker = null!, noAnswer = null!, bossHuntOperationLoading = null!;
    /// <summary>
    /// The two ribbons and bossName share the top of the picture. Show gives that place to the name
    /// while a hunt runs, and otherwise to the ribbon for the last hunt's result, if there is one.
    /// </summary>
    Widget huntInfoParent = null!, bossHuntSuccess = null!, bossHuntFailed = null!;
    /// <summary>
    /// The rules and the fight part belong to a running hunt, changeDifficultyParent to the time
    /// between hunts. The cups row sits inside changeDifficultyParent, so its own Active matters
    /// only then. The wait plaque sits in the Facts row, outside fightParent, and has to be hidden
    /// separately.
    /// </summary>
    Widget rulesParent = null!, fightParent = null!, waitParent = null!, changeDifficultyParent = null!, cupsParent = null!;
    /// <summary>
    /// UpdateFightButtons decides on each of these notes separately, so several can show at once.
    /// </summary>
    Label winNoted = null!, victory = null!, defeat = null!, emptySockets = null!;
    RecoveryNote bossRecovers = null!;
    Label currentTier = null!, reward = null!, bossName = null!, timeTitle = null!, timeLeft = null!, rewardHint = null!;
    Label challengeName = null!, challengeRules = null!, fightAgainTimer = null!, nextChallengeTier = null!, nextCupsMilestone = null!;
    /// <summary>
    /// Both fight buttons call OnFightButton, which is not told which of them was pressed. The cost
    /// decides which one shows: below 1 the first, from 1 the second.
    /// </summary>
    Button fightNowButton = null!, fightAgainButton = null!, watchVideoButton = null!;
    /// <summary>
    /// These two occupy the same corner of the picture. UpdateOpenGuildChestButton shows the first
    /// only when there are no chests and the second only when there are some, so they do not cover
    /// each other.
    /// </summary>
    Button viewAllRewardsButton = null!, openGuildChestButton = null!;
    Bar bossLivesLeft = null!, cupProgress = null!;
    /// <summary>
    /// Also serves as a record of the cost on display: OnFrame compares its Value with the timer's
    /// cost to find out whether the buttons are out of date.
    /// </summary>
    PriceTag fightCost = null!;
    SpineUIObject monster = null!;
    TopContributors contributors = null!;

    [Template("Hud/Guilds/Challenge/ChallengeScreen")]
    static Widget Layout(ChallengeScreen screen) => new()
    {
        Children =
        [
            screen.contentParent = new Column
            {
                Active = false,
                Children =
                [
                    screen.Stage(),
                    new Column
                    {
                        Gap = 14, Padding = (Theme.Padding, Theme.SmallGap, Theme.Padding, 0),
                        Children =
                        [
                            screen.rulesParent = screen.Rules(),
                            screen.contributors = new TopContributors("HUNT_CONTRIBUTORS", ofCups: false),
                            screen.rewardHint = new Paragraph(null, Theme.Caption),
                            screen.fightParent = screen.Fight(),
                            screen.changeDifficultyParent = screen.NextHunt(),
                        ],
                    },
                    screen.Facts(),
                ],
            },
            screen.loadingParent = new Widget
            {
                Children =
                [
                    screen.loadingMarker = new BusyMarker(),
                    screen.noAnswer = new EmptyNote("GUILD_NO_ANSWER", "hud/fight_boss") { Active = false },
                ],
            },
            screen.bossHuntOperationLoading = new BusyOverlay(),
        ],
    };

    // The picture of the boss gets the height that the other parts of the page leave. The backdrop and the boss float, so that their own
    // size does not count.
    Widget Stage() => new()
    {
        Grow = 1,
        Children =
        [
            new PlaceView("places/GuildChallenge") { Floats = true },
            new Block(Theme.Ink with { A = .75f }) { Bottom = Theme.Ink with { A = 0 }, Anchor = Anchor.AcrossTop, Height = 240 },
            new Block(Theme.Ink with { A = 0 }) { Bottom = Theme.Ink, Anchor = Anchor.AcrossBottom, Height = 200 },
            monster = new SpineUIObject { Floats = true, Margin = (110, 110, 110, 76), Alignment = new(.5f, 0) },
            bossName = new Label(Theme.Title) { Upper = true, Anchor = Anchor.AcrossTop, Margin = (150, 26, 150, 0) },
            bossHuntSuccess = new Ribbon("HUNT_WON", gold: true) { Anchor = Anchor.Top, Margin = (0, 12, 0, 0) },
            bossHuntFailed = new Ribbon("HUNT_LOST") { Anchor = Anchor.Top, Margin = (0, 12, 0, 0) },
            viewAllRewardsButton = SideButton("HUNT_REWARDS", Hue.Violet, OnViewAllRewards),
            openGuildChestButton = SideButton("HUNT_OPEN_CHEST", Hue.Gold, OnOpenGuildChest),
            bossLivesLeft = new Bar(Hue.Red, 80) { Anchor = Anchor.AcrossBottom, Margin = (Theme.Padding, 0), Trails = true },
        ],
    };

    /// <summary>
    /// All the rules go into one paragraph, which UpdateRulesList fills with one line per rule.
    /// Left alignment keeps their numbers under each other.
    /// </summary>
    Panel Rules() => new(Theme.Inset)
    {
        Gap = 4, Padding = (28, 16, 28, 20),
        Children =
        [
            challengeName = new Label(Theme.Heading) { Upper = true, Colour = Theme.Neon },
            challengeRules = new Paragraph(null, Theme.Body with { Size = Theme.Caption.Size }) { Align = TextAlign.Left },
        ],
    };

    /// <summary>
    /// The notes stand above the buttons, and UpdateFightButtons sets their state. The gear button
    /// has no field because nothing changes it after this. The video button gets no text key, since
    /// its text contains a figure that has to be worked out from the timer.
    /// </summary>
    Column Fight() => new()
    {
        Gap = Theme.SmallGap,
        Children =
        [
            victory = new Paragraph(null, Theme.Message) { Colour = Theme.Good },
            defeat = new Paragraph(null, Theme.Caption) { Colour = Theme.Bad },
            emptySockets = new Paragraph(null, Theme.Caption) { Colour = Theme.Highlight },
            bossRecovers = new RecoveryNote(),
            winNoted = new Paragraph("HUNT_WIN_NOTED", Theme.Caption) { Colour = Theme.Good },
            new ButtonRow(
                new Button("HUNT_GEAR") { Icon = "hud/weapon", MinHeight = ButtonHeight, Pressed = OnChooseGear },
                fightNowButton = new Button("HUNT_FIGHT", Hue.Red)
                {
                    Icon = "hud/fight_boss", MinHeight = ButtonHeight, Pressed = OnFightButton,
                },
                fightAgainButton = new Button("HUNT_FIGHT_AGAIN", Hue.Green)
                {
                    MinHeight = ButtonHeight, Price = fightCost = new(Theme.Credit), Pressed = OnFightButton,
                },
                watchVideoButton = new Button(hue: Hue.Violet)
                {
                    Icon = "hud/play_ad", MinHeight = ButtonHeight, Label = { Style = Theme.SmallLabel, Wraps = true },
                    Pressed = OnWatchVideo,
                }),
        ],
    };

    /// <summary>
    /// This row is where the abilities are during a fight, so the buttons above it are between the abilities and the boss's feet. Players
    /// who are still tapping the boss or an ability when the fight ends therefore do not buy a fight or open a video by mistake.
    /// </summary>
    Row Facts() => new()
    {
        Height = Theme.AbilityBarHeight, Gap = Theme.Gap, Padding = (Theme.Padding, Theme.SmallGap, Theme.Padding, Theme.Gap),
        Children =
        [
            huntInfoParent = Plaque(
                currentTier = new Label(Theme.Heading) { Upper = true },
                reward = new Label(Theme.SmallLabel with { MinSize = 22 }) { Upper = true }),
            Plaque(timeTitle = new Paragraph(null, Theme.Caption), timeLeft = new Label(Theme.Number) { Colour = Theme.Neon }),
            waitParent = Plaque(new Paragraph("HUNT_FREE_IN", Theme.Caption), fightAgainTimer = new Label(Theme.Number)),
        ],
    };

    /// <summary>
    /// The tier shown here is that of the awaited hunt. The difficulty button appears for ordinary
    /// members too: OnChangeDifficulty checks the player's rank and tells those who are not in
    /// charge why the panel does not open.
    /// </summary>
    Panel NextHunt() => new(Theme.Inset)
    {
        Padding = (28, Theme.Gap),
        Children =
        [
            new Row
            {
                Gap = Theme.Gap,
                Children =
                [
                    nextChallengeTier = new Label(Theme.Heading) { Upper = true, Align = TextAlign.Left, Grow = 1 },
                    new Button("HUNT_DIFFICULTY") { Width = 420, Pressed = OnChangeDifficulty },
                ],
            },
            cupsParent = new Row
            {
                Gap = Theme.Gap,
                Children =
                [
                    new Picture("hud/cup", Theme.LargeIcon),
                    new Column
                    {
                        Grow = 1, Justify = Justify.Centre,
                        Children = [nextCupsMilestone = new Label(Theme.Label) { Upper = true }, cupProgress = new Bar(Hue.Gold, 76)],
                    },
                    new IconButton("hud/info") { Name = "Cups", Pressed = OnViewCupRewards },
                ],
            },
        ],
    };

    /// <summary>
    /// The caller creates the labels, so that it can keep them in fields in the same expression.
    /// The equal Grow gives every plaque the same claim to the row's spare width.
    /// </summary>
    static Panel Plaque(Label upper, Label lower) => new(Theme.Inset)
    {
        Grow = 1, Gap = 0, Padding = 14, Justify = Justify.Centre, Children = [upper, lower],
    };

    /// <summary>
    /// Every button made here gets the same anchor and margin, so no two of them may be active
    /// together.
    /// </summary>
    static Button SideButton(string key, Hue hue, Action pressed) => new(key, hue)
    {
        Icon = "hud/gift", Anchor = Anchor.BottomRight, MinHeight = 112, Margin = (Theme.Gap, 92), Pressed = pressed,
        Label = { Style = Theme.SmallLabel },
    };
}
