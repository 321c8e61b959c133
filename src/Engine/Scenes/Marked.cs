using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Vorniks.Engine;

/// <summary>Finds the static methods that carry an attribute, once for each assembly.</summary>
static class Marked<TMark> where TMark : Attribute
{
    static readonly ConcurrentDictionary<Assembly, Lazy<(TMark, MethodInfo)[]>> found = new();

    public static IEnumerable<(TMark Mark, MethodInfo Method)> In(IEnumerable<Assembly> assemblies) =>
        assemblies.SelectMany(assembly => found.GetOrAdd(assembly, _ => new(() => Search(assembly))).Value);

    // In the assembly's table of attributes: asking its types would load them all, while the game's start waits.
    static unsafe (TMark, MethodInfo)[] Search(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out var start, out var length)) throw new NotSupportedException($"{assembly} has no metadata.");
        var (metadata, module) = (new MetadataReader(start, length), assembly.ManifestModule);
        List<MethodInfo> methods = [];
        foreach (var handle in metadata.CustomAttributes)
            if (metadata.GetCustomAttribute(handle) is { Parent.Kind: HandleKind.MethodDefinition } attribute
                && Resolve(attribute.Constructor).DeclaringType == typeof(TMark)
                && Resolve(attribute.Parent) is MethodInfo { IsStatic: true } method)
                methods.Add(method);
        return [.. from method in methods.Distinct() from mark in method.GetCustomAttributes<TMark>(inherit: false) select (mark, method)];

        MethodBase Resolve(EntityHandle method) => module.ResolveMethod(MetadataTokens.GetToken(method))!;
    }
}
