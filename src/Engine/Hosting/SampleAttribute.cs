namespace Vorniks.Engine;

/// <summary>
/// Marks a static method that builds a named state in an empty game, which anyone can then open by its name. The method may take the
/// <see cref="Headless"/>, to let time pass and to tap.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SampleAttribute(string name, params object[] arguments) : Attribute
{
    public string Name => name;

    /// <summary>Passed to the method, so that one method can serve several samples.</summary>
    public object[] Arguments => arguments;
}
