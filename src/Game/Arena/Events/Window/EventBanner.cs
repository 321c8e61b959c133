namespace Vorniks;

/// <summary>The picture of an event with its patron, whose speech bubble says whether the event is coming, running or over.</summary>
sealed class EventBanner : Widget
{
    readonly BackgroundView background;
    readonly Picture patron;
    readonly Chip patronName;
    readonly SpeechBubble bubble;

    public EventBanner()
    {
        Height = 400;
        background = Add(new BackgroundView { Alignment = new(.5f, .6f) });
        patron = Add(new Picture { Anchor = Anchor.BottomLeft, Width = 320, Height = 400, Margin = (Theme.Gap, 0, 0, 0) });
        patronName = Add(new Chip { Anchor = Anchor.BottomLeft, Margin = (300, 0, 0, Theme.Gap) });
        bubble = new SpeechBubble { Anchor = Anchor.Left };
        Add(new Column { Margin = (330, 0, Theme.Gap, 70), Justify = Justify.Centre, Children = [bubble] });
    }

    public void Show(GameEvent gameEvent)
    {
        var picture = gameEvent.GetBackgroundId();
        background.Show(Graphics.backgrounds.Get(picture, isGameUsable: false));
        patron.Sprite = Resources.FindSprite("events/" + picture.Replace("event_", "patron_")) ?? "hud/event_league";
        patronName.Label.Text = gameEvent.GetPatronName();
        bubble.Label.Key = gameEvent.status switch
        {
            _ when !Game.IsFeatureUnlocked("events") => "EVENT_GET_STRONGER",
            GameEvent.Status.Created => "EVENT_SAYS_SOON",
            GameEvent.Status.PendingResult => "EVENT_SAYS_COUNTING",
            GameEvent.Status.Closed => "EVENT_SAYS_OVER",
            _ => "EVENT_MISSION",
        };
    }
}
