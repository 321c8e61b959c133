/*
 * Answers the games' questions about live events: what an event is, and how its players rank. Each
 * handler builds a LiveEvents for the request, which translates between the ids that games send
 * and this world's event numbers. Current and Info then pass a number to Define, while Leaderboard
 * and Top build an EventBoard from the event's hunters. A caller who is not found still gets an
 * answer, only without a standing. EventJson writes the records in camel case and leaves out
 * nulls.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vorniks.Backend;

static class EventCalls
{
    const int Leaders = 10, Neighbours = 2, LongestList = 100;

    /// <summary>
    /// The back end does not know which prizes have been claimed. So it names a closed event only to a game that says which earlier event
    /// it has finished with. Otherwise the game would pay the same prize again and again.
    /// </summary>
    public static Answer Current(Request request)
    {
        var events = new LiveEvents(request);
        // A missing or unreadable id, or one from another world, gives null and so leads to the
        // current event.
        var done = long.TryParse(request.Field("after"), out var id) ? events.NumberOf(id) : null;
        // If the game has finished with event 7 and the player has points in 9 while 12 is
        // running, the answer is 9.
        return Define(request, events, done != null && Asker(request) is { } player ? events.NextFor(player, done.Value) : events.Current);
    }

    public static Answer Info(Request request)
    {
        var events = new LiveEvents(request);
        return Define(request, events, Number(request, events));
    }

    public static Answer Leaderboard(Request request)
    {
        var events = new LiveEvents(request);
        var number = Number(request, events);
        var board = new EventBoard(request.Db, number, events.Hunters(number));
        var own = board.Of(Asker(request));
        var (top, me) = (board.Top(Leaders, own), own == null ? null : board.Ranked(own));
        // At rank 10 or better, fewer than ten scores are higher and the caller leads the equal
        // ones, so the top list already contains the caller. Only a lower rank needs the separate
        // entry and its neighbours.
        var payload = me is { Rank: > Leaders }
            ? new BoardPayload(true, false, top, me, board.Above(own!, Neighbours), board.Below(own!, Neighbours))
            : new BoardPayload(me != null, me != null, top);
        var status = events.IsClosed(number) ? "final" : top.Length == 0 ? "not-available" : "available";
        return Answer.Json(new(status, payload), EventJson.Default.BoardAnswer);
    }

    public static Answer Top(Request request)
    {
        var events = new LiveEvents(request);
        var number = Number(request, events);
        var board = new EventBoard(request.Db, number, events.Hunters(number));
        // The count also includes hunters and forgotten players, so it can exceed the length of
        // the list.
        return Answer.Json(new(board.Count, board.Top(LongestList, board.Of(Asker(request)))), EventJson.Default.TopAnswer);
    }

    static Player? Asker(Request request) => PlayerTable.Find(request.Db, request.Field("user_id") ?? "");

    /// <summary>
    /// Refuses ids of other worlds and of events after the current one, so the handlers only see
    /// numbers from 0 to the current event.
    /// </summary>
    static long Number(Request request, LiveEvents events) =>
        events.NumberOf(request.Number("event_id", int.MinValue)) ?? throw new Refusal("No event");

    static Answer Define(Request request, LiveEvents events, long number)
    {
        var settings = request.Realm.Settings("events");
        var themes = settings.GetProperty("themes");
        // Themes take turns: with three of them, event 7 gets the one at index 1.
        var theme = themes[(int)(number % themes.GetArrayLength())];
        // The theme's own prize comes first in the rewards, followed by those that all events
        // share.
        var properties = new EventProperties(theme.GetProperty("background"), theme.GetProperty("localePrefix"),
            [theme.GetProperty("prize"), .. settings.GetProperty("ranks").EnumerateArray()]);
        var (start, end) = (events.Clock.Stamp(events.StartOf(number)), events.Clock.Stamp(events.EndOf(number)));
        return Answer.Json(new(events.IdOf(number), start, end, events.StatusOf(number), properties), EventJson.Default.EventDefinition);
    }
}

sealed record EventDefinition(long Id, string StartTime, string EndTime, string Status, EventProperties Properties);

sealed record EventProperties(JsonElement Background, JsonElement LocalePrefix, JsonElement[] Rewards);

/// <summary>
/// The property names decide the JSON names, here userName and userID, so renaming one changes the
/// answer.
/// </summary>
sealed record EventEntry(string UserName, string UserID, int Score, int Rank);

sealed record BoardAnswer(string Status, BoardPayload Payload);

sealed record BoardPayload(
    [property: JsonPropertyName("active_in_event")] bool IsActive, [property: JsonPropertyName("in_top10")] bool IsInTop,
    EventEntry[] Top10, EventEntry? Me = null, EventEntry[]? Above = null, EventEntry[]? Below = null);

sealed record TopAnswer([property: JsonPropertyName("total_players")] int Players, EventEntry[] Top);

[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
[JsonSerializable(typeof(EventDefinition)), JsonSerializable(typeof(BoardAnswer)), JsonSerializable(typeof(TopAnswer))]
sealed partial class EventJson : JsonSerializerContext;
