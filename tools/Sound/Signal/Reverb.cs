namespace Vorniks.Tools.Sound;

/// <summary>One side of a room: eight damped combs side by side, then four all-passes in a row.</summary>
/// <param name="seconds">How long the reverb takes to fall by 60 dB.</param>
/// <param name="side">0 or 1. The sides differ a little, which makes the room sound wide.</param>
sealed class Reverb(double seconds, double darkness, int side = 0)
{
    const int Spread = 23;

    static readonly int[] combLengths = [1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617], allPassLengths = [556, 441, 341, 225];

    readonly Comb[] combs = [.. combLengths.Select(length => new Comb(length + side * Spread, seconds, darkness))];
    readonly Delay[] allPasses = [.. allPassLengths.Select(length => new Delay(length + side * Spread))];

    public double Run(double input)
    {
        double output = 0;
        foreach (var comb in combs) output += comb.Run(input * 0.1);
        foreach (var allPass in allPasses)
        {
            var delayed = allPass.Oldest;
            var fed = output + delayed * 0.5;
            allPass.Push(fed);
            output = delayed - fed * 0.5;
        }
        return output;
    }

    sealed class Comb(int length, double seconds, double darkness)
    {
        readonly Delay delay = new(length);
        readonly double feedback = Math.Pow(10, -3.0 * length / Audio.Rate / seconds);
        double dulled;

        public double Run(double input)
        {
            var output = delay.Oldest;
            dulled = output + (dulled - output) * darkness;
            delay.Push(input + dulled * feedback);
            return output;
        }
    }

    sealed class Delay(int length)
    {
        readonly double[] ring = new double[length];
        int position;

        public double Oldest => ring[position];

        public void Push(double sample)
        {
            ring[position] = sample;
            if (++position == ring.Length) position = 0;
        }
    }
}
