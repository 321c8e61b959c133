namespace Vorniks;

/// <summary>A contest of a few days, in which cups won in the arena count as points. The back end keeps the score.</summary>
public sealed partial class GameEvent
{
    public enum Status { Invalid, Created, Active, PendingResult, Closed }

    /// <summary>
    /// Posted after every poll, and when the event starts or ends by the game's clock. The sender is the current event, or null.
    /// </summary>
    public const string Changed = "gameEventChange";

    const string defaultBackground = "event_default", defaultPrefix = "qev_";

    public int id;
    public DateTime startDate, endDate;
    public string? backgroundId, localePrefix;

    readonly Dictionary<string, string> localizedName = [], localizedPatron = [];

    public GameEvent() { }

    /// <summary>Reads the back end's definition. Throws if something is missing.</summary>
    public GameEvent(JsonData definition)
    {
        id = definition.NeedInt("id");
        (startDate, endDate) = (definition.NeedStampDate("startTime"), definition.NeedStampDate("endTime"));
        status = StatusFromString(definition.NeedText("status"));
        lastServerStatus = status;

        var properties = definition.Need("properties");
        backgroundId = properties.NeedText("background");
        localePrefix = properties["localePrefix"].Text;
        ReadRewards(properties.NeedItems("rewards"));
        foreach (var language in Locale.languages)
            if (properties["strings"][language] is { IsObject: true } strings)
                (localizedName[language], localizedPatron[language]) = (strings.NeedText("title"), strings.NeedText("patron"));
        ValidateResources();
    }

    /// <summary>The status that the back end last reported, advanced by the clock since then.</summary>
    public Status status { get; set; }

    /// <summary>The status that the back end last reported for this event.</summary>
    public Status lastServerStatus { get; private set; }

    /// <summary>True if the event's picture or texts belong to a content pack that has not arrived yet.</summary>
    public bool isMissingResources { get; private set; }

    /// <summary>Time until the event starts or, once it has started, until it ends.</summary>
    public TimeSpan TimeLeft => Clock.Until(status == Status.Created ? startDate : endDate);

    static BackgroundManager Backgrounds => Graphics.backgrounds;

    public static Status StatusFromString(string text) => text switch
    {
        "created" => Status.Created,
        "active" => Status.Active,
        "waiting-for-results" => Status.PendingResult,
        "closed" => Status.Closed,
        _ => Status.Invalid,
    };

    /// <summary>Takes over a newer definition of the same event, but keeps the names and the leaderboard.</summary>
    public void UpdateData(GameEvent newEvent)
    {
        (startDate, endDate) = (newEvent.startDate, newEvent.endDate);
        (status, lastServerStatus) = (newEvent.status, newEvent.lastServerStatus);
        (thresholdRewards, tierRewards) = ([.. newEvent.thresholdRewards], [.. newEvent.tierRewards]);
        (backgroundId, localePrefix) = (newEvent.backgroundId, newEvent.localePrefix);
        ValidateResources();
    }

    /// <summary>Starts or ends the event when its time has come.</summary>
    public void Update()
    {
        if (status is Status.Created or Status.Active && TimeLeft < TimeSpan.Zero)
            ChangeTo(status == Status.Created ? Status.Active : Status.PendingResult);
        if (Cheats.Instance.testEventActive) CloseTestEvent();
    }

    public bool ValidateResources()
    {
        var hasPicture = Backgrounds.Has(GetBackgroundId(), isGameUsable: false);
        var hasTexts = localePrefix == null || HasTexts(localePrefix) || HasTexts(defaultPrefix);
        isMissingResources = !hasPicture || !hasTexts;
        return !isMissingResources;
    }

    public bool CouldDisplay() => !isMissingResources && status != Status.Invalid;

    public string GetPrefix() => localePrefix ?? "N/A";

    public string GetBackgroundId() => Backgrounds.Has(backgroundId, isGameUsable: false) ? backgroundId! : defaultBackground;

    public string GetEventName() => DisplayText(localizedName, "NAME");

    public string GetPatronName() => DisplayText(localizedPatron, "PATRON");

    void ChangeTo(Status next)
    {
        status = next;
        NotificationCenter.PostNotification(Changed, this);
    }

    string DisplayText(Dictionary<string, string> sent, string name) =>
        sent.GetValueOrDefault(Locale.GetCurrentLocale() ?? "")
        ?? Locale.GetString(Key(Locale.StringExists(Key(localePrefix, name)) ? localePrefix : defaultPrefix, name));

    static bool HasTexts(string prefix) => Locale.StringExists(Key(prefix, "NAME")) && Locale.StringExists(Key(prefix, "PATRON"));

    static string Key(string? prefix, string name) => (prefix + name).ToUpperInvariant();
}
