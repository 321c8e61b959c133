namespace Vorniks.Tools.Sound;

/// <summary>What keeps a piece of music without a seam where its end meets its beginning.</summary>
static class Loop
{
    /// <summary>Samples that notes may ring on after the end.</summary>
    public const int Tail = 5 * Audio.Rate;

    const int WarmUp = 7 * Audio.Rate;

    /// <summary>What still rings at the end is added to the beginning.</summary>
    public static float[] Fold(float[] samples, int length)
    {
        var loop = new float[length];
        for (var i = 0; i < samples.Length; i++) loop[i % length] += samples[i];
        return loop;
    }

    /// <summary>Every sample in turn, after the last seconds as a rehearsal: an effect starts in the state in which it ends.</summary>
    public static IEnumerable<(int Index, bool IsRehearsal)> Rehearsed(int length)
    {
        for (var i = -WarmUp; i < length; i++) yield return i < 0 ? (i + length, true) : (i, false);
    }

    /// <summary>The place in the loop of a sample up to one turn before or after it.</summary>
    public static T Wrap<T>(T at, T length) where T : System.Numerics.INumber<T> => (at + length) % length;
}
