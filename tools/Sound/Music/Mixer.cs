/*
 * Sums the parts into a dry mix and into what they send to the room and the echo. Call Add for
 * each part, one at a time, then Finish once: it adds the effects to the same arrays that it
 * returns, so a second call would add them again.
 */
namespace Vorniks.Tools.Sound;

/// <summary>Mixes the parts, and adds a room and an echo. The echo changes sides every three steps.</summary>
sealed class Mixer(Score score)
{
    readonly float[][] sum = [new float[score.Length], new float[score.Length]];
    readonly float[][] toRoom = [new float[score.Length], new float[score.Length]];
    readonly float[] toEcho = new float[score.Length];

    public void Add(Part part, float[][] sides)
    {
        var (room, echo) = (part.Settings.Number("room", 0), part.Settings.Number("echo", 0));
        for (var i = 0; i < score.Length; i++)
        {
            for (var side = 0; side < 2; side++)
            {
                sum[side][i] += sides[side][i];
                toRoom[side][i] += (float)(sides[side][i] * room);
            }
            toEcho[i] += (float)((sides[0][i] + sides[1][i]) * echo / 2);
        }
    }

    public float[][] Finish()
    {
        // The echo comes first because it also feeds the room. After that each side has its own
        // arrays, so the two can run in parallel.
        AddEcho();
        Parallel.For(0, 2, AddRoom);
        return sum;
    }

    void AddEcho()
    {
        var delay = (int)(3 * score.Step);
        float[][] rings = [new float[delay], new float[delay]];
        double dulled = 0;
        foreach (var (i, isRehearsal) in Loop.Rehearsed(score.Length))
        {
            var at = i % delay;
            for (var side = 0; side < 2 && !isRehearsal; side++)
            {
                sum[side][i] += rings[side][at];
                toRoom[side][i] += rings[side][at] * 0.2f;
            }
            // The order matters: each slot is read before it is overwritten. A sound leaves on the
            // left after one delay, on the right at 0.8 after two, and then re-enters at 0.8 *
            // 0.42 = 0.336 of its level, before the smoothing.
            dulled += (toEcho[i] + 0.42 * rings[1][at] - dulled) * 0.35;
            rings[1][at] = rings[0][at] * 0.8f;
            rings[0][at] = (float)dulled;
        }
    }

    void AddRoom(int side)
    {
        var reverb = new Reverb(score.Settings.Number("room", 1.6), darkness: 0.4, side);
        var mud = Filter.At(260);
        foreach (var (i, isRehearsal) in Loop.Rehearsed(score.Length))
        {
            // Only the room's sound loses its lows; the dry mix keeps them.
            var room = mud.HighPass(reverb.Run(toRoom[side][i]));
            if (!isRehearsal) sum[side][i] += (float)room;
        }
    }
}
