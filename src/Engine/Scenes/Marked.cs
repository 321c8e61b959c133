using System.Collections.Concurrent;
using System.Reflection;

namespace Vorniks.Engine;

/// <summary>Finds the static methods that carry an attribute, once for each assembly.</summary>
static class Marked<TMark> where TMark : Attribute
{
    const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Assembly, (TMark, MethodInfo)[]> found = new();

    public static IEnumerable<(TMark Mark, MethodInfo Method)> In(IEnumerable<Assembly> assemblies) =>
        assemblies.SelectMany(assembly => found.GetOrAdd(assembly, Search));

    static (TMark, MethodInfo)[] Search(Assembly assembly) =>
    [
        .. from type in assembly.GetTypes()
           from method in type.GetMethods(Static)
           where method.IsDefined(typeof(TMark), inherit: false)
           from mark in method.GetCustomAttributes<TMark>(inherit: false)
           select (mark, method),
    ];
}
