using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorniks;

/// <summary>Compiles the code for saving in advance. Otherwise the first save would delay the game by two frames.</summary>
static class SaveRehearsal
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    /// <summary>Does not touch the running game, so any thread may call it.</summary>
    public static void Run()
    {
        Type[] types =
            [typeof(GameStateManager), typeof(GemsInNormalPlay), typeof(SaveFields), typeof(SaveWriter), typeof(GameSaveRoller)];
        foreach (var type in types) Compile(type);

        // Generic methods are only compiled when they are used.
        var entries = new SaveFields().Record("", static (record, _) =>
        {
            Use(record, true);
            Use(record, 1_000);
            Use(record, 1L);
            Use(record, 1f);
            Use(record, 1.0);
            Use(record, DateTime.MinValue);
            Use<ProtectedInt>(record, 1);
            Use<ProtectedLong>(record, 1);
            Use<ProtectedDouble>(record, 1);
            Use<BonusType>(record, default);
            Use<ElementType>(record, default);
            Use<Mission.State>(record, default);
            Use<BlessingData.Type>(record, default);
            Use<InventoryScrollViewSorter.SortMode>(record, default);
            record.KeepNumbered("numbered", new bool[8]);
            record.KeepCounts<EventBadge>("medals", "badge", new() { [0] = 0 });
            record.KeepCounts<string>("purchases", "id", new() { [""] = 0 });
        });
        SavePacking.Pack([entries], new());
    }

    static void Use<T>(SaveFields record, T value)
    {
        record.Keep("field", ref value, value);
        record.Need("property", record, value, (_, _) => { });
        record.KeepAll("list", [value]);
        record.BeginMap().Add(value, "as a key");
    }

    static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
            if (!method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);

        // The compiler puts lambdas into nested types.
        foreach (var nested in type.GetNestedTypes(Declared)) Compile(nested);
    }
}
