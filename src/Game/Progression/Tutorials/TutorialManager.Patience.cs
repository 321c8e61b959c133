namespace Vorniks;

// A hint is read within seconds. Players who have not followed it by then are busy with something else, or cannot follow it. So the hint
// rests for a while, and the next lesson gets its turn.
partial class TutorialManager
{
    const float SecondsOfAHint = 15, SecondsOfPeace = 30, SecondsOfRest = 120;

    readonly Dictionary<string, Telling> tellings = [];
    double peaceUntil;

    public bool IsResting(string lesson) => tellings.TryGetValue(lesson, out var told) && Time.Now < told.RestsUntil;

    /// <summary>True if the lesson's hint has been shown. It may be resting now.</summary>
    bool HasBeenTold(string lesson) => tellings.ContainsKey(lesson);

    /// <summary>Call in every frame in which a hand points for this lesson: adds up how long its hint has been shown.</summary>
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

    /// <summary>Call when the player opens a screen where things are taught: resting hints may come back at once.</summary>
    public void EndRests()
    {
        foreach (var told in tellings.Values) told.RestsUntil = 0;
        peaceUntil = 0;
    }

    /// <summary>How long a lesson's hint has been shown in all. Other hints may have come in between.</summary>
    sealed class Telling
    {
        public string? Words;
        public float Seconds;
        public double RestsUntil;
    }
}
