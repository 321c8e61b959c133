namespace Vorniks;

// A hint is read within seconds. Who has not followed it by then has something better to do, or cannot: it steps back, and the next
// lesson gets its turn. It returns after a while, and after a longer one each time that somebody was there to see it. Who is beaten, or
// comes where things are taught, hears it at once, but not again and again.
partial class TutorialManager
{
    const float SecondsOfAHint = 15, SecondsOfPeace = 30, FirstRest = 120, LongestBrokenRest = 2 * FirstRest;

    readonly Dictionary<string, (double End, double Length)> rests = [];

    (string Lesson, string? Words, float Seconds) told;
    double peaceUntil, wantedAt;

    public bool IsResting(string lesson) => rests.TryGetValue(lesson, out var rest) && Time.Now < rest.End
        && (wantedAt <= rest.End - rest.Length || rest.Length > LongestBrokenRest);

    /// <summary>A hand has pointed for this lesson for so much longer.</summary>
    public void NotePointing(string lesson, string? words, float seconds)
    {
        if ((told.Lesson, told.Words) != (lesson, words)) told = (lesson, words, 0);
        told.Seconds += seconds;
        if (told.Seconds < SecondsOfAHint) return;

        var length = !rests.TryGetValue(lesson, out var last) ? FirstRest
            : GameplayScene.Instance.IsPlayerGone ? last.Length
            : last.Length * 2;
        rests[lesson] = (Time.Now + length, length);
        (told, peaceUntil) = (default, Time.Now + SecondsOfPeace);
        if (currentTutorial == lesson) currentTutorial = null;
    }

    /// <summary>Now he may want to hear what he did not need before.</summary>
    public void EndRests() => (wantedAt, peaceUntil) = (Time.Now, 0);
}
