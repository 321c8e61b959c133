namespace Vorniks.Engine;

/// <summary>A value that changes over time. AnimationFile explains the format of its keys.</summary>
readonly struct PoseCurve(float[] keys)
{
    const int Size = 5;

    public float At(float time)
    {
        var i = 0;
        while (i + Size < keys.Length && keys[i + Size] <= time) i += Size;
        if (i + Size >= keys.Length || time <= keys[i]) return keys[i + 1];

        var u = (time - keys[i]) / (keys[i + Size] - keys[i]);
        return keys[i + 1] + u * (keys[i + 2] + u * (keys[i + 3] + u * keys[i + 4]));
    }
}
