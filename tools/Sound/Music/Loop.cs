namespace Vorniks.Tools.Sound;

/// <summary>Lets the end of a piece of music run into its beginning without a seam.</summary>
static class Loop
{
    /// <summary>How long notes may ring on after the end, in samples.</summary>
    public const int Tail = 5 * Audio.Rate;

    const int WarmUp = 7 * Audio.Rate;

    /// <summary>Mixes the notes that still ring after the end into the beginning.</summary>
    public static float[] Fold(float[] samples, int length)
    {
        var loop = new float[length];
        for (var i = 0; i < samples.Length; i++) loop[i % length] += samples[i];
        return loop;
    }

    /// <summary>
    /// Returns the index of every sample, preceded by those of the loop's last seconds as a rehearsal. An effect that runs through both is
    /// in the same state at the beginning of the loop as at its end.
    /// </summary>
    public static IEnumerable<(int Index, bool IsRehearsal)> Rehearsed(int length)
    {
        for (var i = -WarmUp; i < length; i++) yield return i < 0 ? (i + length, true) : (i, false);
    }

    /// <summary>The position in the loop of a sample that is up to one length before or after it.</summary>
    public static T Wrap<T>(T at, T length) where T : System.Numerics.INumber<T> => (at + length) % length;
}
