using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorniks;

/// <summary>Compiles the code of a save ahead of the first one, which would else cost two frames.</summary>
static class SaveRehearsal
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    /// <summary>Touches no game, so any thread may do it.</summary>
    public static void Run()
    {
        Type[] types = [typeof(GameStateManager), typeof(GemsInNormalPlay), typeof(SaveFields), typeof(SaveMap), typeof(GameSaveRoller)];
        foreach (var type in types) Compile(type);

        // What is generic is only compiled by using it.
        SavePacking.Pack(SaveFields.Record("", static (record, _) =>
        {
            DateTime never = default;
            record.KeepIfSet("date", ref never);
            record.KeepAll("amounts", new List<ProtectedDouble> { 0 });
            record.KeepNumbered("numbered", new bool[8]);
            record.KeepCounts<EventBadge>("medals", "badge", new() { [0] = 0 });
            record.KeepCounts<string>("purchases", "id", new() { [""] = 0 });
            record.Write("histories", new Dictionary<BonusType, int[]> { [0] = [0] });
        }));
    }

    static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
            if (!method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);

        // Lambdas live in these.
        foreach (var nested in type.GetNestedTypes(Declared)) Compile(nested);
    }
}
