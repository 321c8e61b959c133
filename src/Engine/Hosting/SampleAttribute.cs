namespace Vorniks.Engine;

/// <summary>
/// A named state that anyone can open. It stands on a static method that builds the state in an empty game; the method may take
/// the <see cref="Headless"/> to let time pass and to tap.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SampleAttribute(string name, params object[] arguments) : Attribute
{
    public string Name => name;

    /// <summary>Handed to the method, so that one method can serve several samples.</summary>
    public object[] Arguments => arguments;
}
