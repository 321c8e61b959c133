namespace Vorniks;

// A hint is read within seconds. Who has not followed it by then has something better to do, or cannot: it steps back for a while, and
// the next lesson gets its turn.
partial class TutorialManager
{
    const float SecondsOfAHint = 15, SecondsOfPeace = 30, SecondsOfRest = 120;

    readonly Dictionary<string, Telling> tellings = [];
    double peaceUntil;

    public bool IsResting(string lesson) => tellings.TryGetValue(lesson, out var told) && Time.Now < told.RestsUntil;

    /// <summary>Its hint has been shown, and may be resting.</summary>
    bool HasBeenTold(string lesson) => tellings.ContainsKey(lesson);

    /// <summary>A hand has pointed for this lesson for so much longer.</summary>
    public void NotePointing(string lesson, string? words, float seconds)
    {
        if (!tellings.TryGetValue(lesson, out var told)) tellings[lesson] = told = new();
        if (told.Words != words) (told.Words, told.Seconds) = (words, 0);
        told.Seconds += seconds;
        if (told.Seconds < SecondsOfAHint) return;

        told.Seconds = 0;
        told.RestsUntil = Time.Now + SecondsOfRest;
        peaceUntil = Time.Now + SecondsOfPeace;
        if (currentTutorial == lesson) currentTutorial = null;
    }

    /// <summary>He has come where things are taught.</summary>
    public void EndRests()
    {
        foreach (var told in tellings.Values) told.RestsUntil = 0;
        peaceUntil = 0;
    }

    /// <summary>What has been heard of a lesson, also in pieces: others may come between.</summary>
    sealed class Telling
    {
        public string? Words;
        public float Seconds;
        public double RestsUntil;
    }
}
