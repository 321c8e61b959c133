namespace Vorniks;

// A hint is read within seconds. Who has not followed it by then has something better to do, or cannot: it steps back, and the next
// lesson gets its turn. It returns once, after a while. From then on it waits until he may want it: when he is beaten, or comes where
// things are taught. Who passes over it even there has heard enough for this sitting.
partial class TutorialManager
{
    const float SecondsOfAHint = 15, SecondsOfPeace = 30, SecondsToTheSecond = 120;
    const int MostTellings = 3;

    /// <summary>The first three, and what the first missions give. Who owns more knows where it lies.</summary>
    const int PiecesOfABeginner = 8;

    const float SecondsToDress = 6;

    readonly Dictionary<string, Telling> tellings = [];
    double peaceUntil, wantedAt;
    float secondsToDress;

    public bool IsResting(string lesson)
    {
        if (!tellings.TryGetValue(lesson, out var told) || told.RestsSince is not { } since) return false;
        return wantedAt > since ? told.Times >= MostTellings : told.Times > 1 || Time.Now < since + SecondsToTheSecond;
    }

    /// <summary>A hand has pointed for this lesson for so much longer.</summary>
    public void NotePointing(string lesson, string? words, float seconds)
    {
        if (!tellings.TryGetValue(lesson, out var told)) tellings[lesson] = told = new();
        if (told.Words != words) (told.Words, told.Seconds) = (words, 0);
        told.Seconds += seconds;
        if (told.Seconds < SecondsOfAHint) return;

        if (!GameplayScene.Instance.IsPlayerGone) told.Times++;
        (told.Seconds, told.RestsSince, peaceUntil) = (0, Time.Now, Time.Now + SecondsOfPeace);
        if (currentTutorial == lesson) currentTutorial = null;
    }

    /// <summary>Now he may want to hear what he did not need before.</summary>
    public void EndRests() => (wantedAt, peaceUntil) = (Time.Now, 0);

    /// <summary>Leads a beginner at once to what he has just won, if it is stronger than what he wears.</summary>
    public void TeachToWear(UpgradableObject item)
    {
        if (Simulation.IsOn || Cheats.Instance.disableTutorials || Inventory.FindBetterSpare(item.type) != item) return;
        if (Inventory.allUpgradableObjectsArray.Count(static owned => owned.IsUnlocked) > PiecesOfABeginner) return;
        var lesson = item is Weapon && TutorialPending(FirstWeapon) ? FirstWeapon : GearHelper;
        gearHelperTutorialPending |= lesson == GearHelper;
        tellings.Remove(lesson);
        (currentTutorial, peaceUntil, secondsToDress) = (lesson, 0, SecondsToDress);
    }

    /// <summary>The next monster, who may be the boss, lets him follow that hand. Asked in every frame of the wait.</summary>
    public bool GivesTimeToDress(float seconds) => (secondsToDress -= seconds) > 0 && currentTutorial is FirstWeapon or GearHelper;

    /// <summary>What has been heard of a lesson, also in pieces: others may come between.</summary>
    sealed class Telling
    {
        public string? Words;
        public float Seconds;
        public double? RestsSince;

        /// <summary>How often it was heard out by somebody who was there.</summary>
        public int Times;
    }
}
