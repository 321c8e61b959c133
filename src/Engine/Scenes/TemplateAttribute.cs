namespace Vorniks.Engine;

/// <summary>
/// Registers a layout under the path by which it is loaded. The layout is a static method that returns the tree, and takes the component
/// whose fields it fills (or nothing). A scene is a template like any other.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string path) : Attribute
{
    public string Path => path;
}
