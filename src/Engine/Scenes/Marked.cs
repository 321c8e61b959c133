using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Vorniks.Engine;

/// <summary>Finds all static methods with an attribute. Each assembly is only searched once.</summary>
static class Marked<TMark> where TMark : Attribute
{
    static readonly ConcurrentDictionary<Assembly, Lazy<(TMark, MethodInfo)[]>> found = new();

    public static IEnumerable<(TMark Mark, MethodInfo Method)> In(IEnumerable<Assembly> assemblies) =>
        assemblies.SelectMany(assembly => found.GetOrAdd(assembly, _ => new(() => Search(assembly))).Value);

    // Reads the assembly's table of attributes. Searching type by type would load them all, and delay the start of the game.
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
