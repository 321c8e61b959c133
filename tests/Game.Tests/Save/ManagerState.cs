/*
 * Turns the public state of the game's managers into lines of text, and can overwrite that state
 * with new values, so that a test can compare a player before and after a save. Both directions
 * start at Managers and reach fields and properties through MembersOf, which leaves out what
 * not-saved.txt names. ChangeEverything goes only one level deep, into each manager and its lists,
 * while Describe recurses into the game's own objects. The managers are looked up again on every
 * call, so the result belongs to whichever game is current.
 */
using System.Collections;
using System.Reflection;

namespace Vorniks.Tests;

/// <summary>The public state of all saved managers, found by reflection, so that new fields are included automatically.</summary>
static class ManagerState
{
    /// <summary>
    /// A line "Foo: a b" gives "Foo.a" and "Foo.b", and "Foo: *" gives "Foo.*", which excludes that
    /// manager entirely. Text after a second colon is ignored.
    /// </summary>
    static readonly HashSet<string> NotSaved =
    [
        .. from line in File.ReadLines(SaveTest.PathOf("not-saved.txt"))
           where line.Contains(':') && !line.StartsWith('#')
           from name in line.Split(':')[1].Split(' ', StringSplitOptions.RemoveEmptyEntries)
           select $"{line.Split(':')[0]}.{name}",
    ];

    /// <summary>
    /// All classes whose name ends with "Manager" and that have a shared instance, except those that not-saved.txt excludes entirely.
    /// </summary>
    static object[] Managers =>
    [
        .. from type in typeof(GameManager).Assembly.GetExportedTypes()
           where type.Name.EndsWith("Manager") && !NotSaved.Contains($"{type.Name}.*")
           let shared = type.GetProperty("Instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)
           let manager = shared?.GetValue(null)
           where manager != null
           orderby type.Name
           select manager,
        Graphics.avatars,
    ];

    /// <summary>Flips every switch, and gives every number, text and date a unique value, also in lists.</summary>
    public static void ChangeEverything()
    {
        // Rises with each value tried, even if Other then declines, so that two numbers swapped by
        // a load show up as a difference.
        var serial = 1;
        foreach (var manager in Managers)
        {
            foreach (var member in MembersOf(manager))
            {
                var value = member.Get();
                if (value is IList list)
                {
                    // Entries are replaced in place, so this also reaches lists in members without
                    // a setter. Null entries and objects stay as they are, because Other returns
                    // null for them.
                    for (var i = 0; i < list.Count; i++)
                        if (Other(list[i], list[i]?.GetType(), ++serial) is { } entry) list[i] = entry;
                }
                else if (member.Set != null && Other(value, member.Type, ++serial) is { } other) member.Set(other);
            }
        }
    }

    /// <summary>Returns lines such as "InventoryManager.weapons[3].duplicates = 2".</summary>
    public static List<string> Describe() => [.. Managers.SelectMany(manager => Describe(manager.GetType().Name, manager, []))];

    /// <summary>
    /// The order of the cases matters: text is also enumerable, so it must be caught before the
    /// lists. An item inside another item is written as its id only, and an object that is already
    /// among its own parents gives no lines, which ends cycles. Dates are rounded to the
    /// millisecond: the format cuts off, so 12.6 ms plus .5 becomes 13.
    /// </summary>
    static IEnumerable<string> Describe(string path, object? value, object[] parents) => value switch
    {
        DateTime date => [$"{path} = {date.AddMilliseconds(.5):yyyy-MM-dd HH:mm:ss.fff} {date.Kind}"],
        null or string or ValueType => [$"{path} = {value}"],
        InventoryObject item when parents.Any(parent => parent is InventoryObject) => [$"{path} = {item.ItemId}"],
        _ when parents.Contains(value) || (parents.Length > 0 && IsPartOfTheScene(value)) => [],
        IDictionary map => map.Keys.Cast<object>().SelectMany(key => Describe($"{path}[{key}]", map[key], parents)),
        IEnumerable list => list.Cast<object?>().SelectMany((entry, i) => Describe($"{path}[{i}]", entry, parents)),
        _ when value.GetType().Assembly != typeof(GameManager).Assembly => [],
        _ => MembersOf(value).SelectMany(member => Describe($"{path}.{member.Name}", member.Get(), [.. parents, value])),
    };

    /// <summary>
    /// Asked only below the top level, so a manager that is itself of such a type is still
    /// described.
    /// </summary>
    static bool IsPartOfTheScene(object value) => value is Owner or VKGraphicalObject or (VKGameEntity and not BonusObject);

    static IEnumerable<Member> MembersOf(object owner)
    {
        const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance;
        var type = owner.GetType();
        // A readonly field gets no setter, but a list in it can still be changed through its
        // entries.
        var fields = type.GetFields(Public).Select(field => new Member(field, field.FieldType,
            () => field.GetValue(owner), field.IsInitOnly ? null : value => field.SetValue(owner, value)));
        var properties = type.GetProperties(Public).Where(HoldsState).Select(property => new Member(property, property.PropertyType,
            () => property.GetValue(owner), property.SetMethod is { IsPublic: true } ? value => property.SetValue(owner, value) : null));
        // Exclusions go by the declaring class, so an inherited member must be listed under its
        // base class.
        return fields.Concat(properties).Where(member => member.Info.DeclaringType!.Assembly == typeof(GameManager).Assembly
            && !NotSaved.Contains($"{member.Info.DeclaringType.Name}.{member.Name}"));
    }

    /// <summary>
    /// A property counts if it can be written, even privately, or has an automatic field behind it.
    /// Others are merely calculated from something else, and indexers cannot be read without an
    /// argument.
    /// </summary>
    static bool HoldsState(PropertyInfo property) => property.GetIndexParameters().Length == 0 && (property.CanWrite
        || property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.NonPublic | BindingFlags.Instance) != null);

    /// <summary>
    /// Returns null for "leave it alone". Long values lie above the range of an int (serial 2 gives
    /// 2147483649), so that a cut to 32 bits is noticed. The declared type is needed because a text
    /// that is null can only be recognised by it.
    /// </summary>
    static object? Other(object? value, Type? type, int serial) => value switch
    {
        bool on => !on,
        int => serial,
        long => serial + (long)int.MaxValue,
        float => serial + .5f,
        double => serial + .1,
        ProtectedInt => (ProtectedInt)serial,
        ProtectedLong => (ProtectedLong)serial,
        ProtectedDouble => (ProtectedDouble)(serial + .1),
        // A time after noon, because a night hour may be skipped or repeated when summer time begins or ends.
        DateTime => Clock.Today.AddHours(12).AddSeconds(serial),
        Enum => Enum.GetValues(type!).Cast<object>().First(other => !other.Equals(value)),
        _ => type == typeof(string) ? $"Tëxt {serial}" : (object?)null,
    };

    /// <summary>
    /// Set is null if the member has no public way to be written.
    /// </summary>
    sealed record Member(MemberInfo Info, Type Type, Func<object?> Get, Action<object>? Set)
    {
        public string Name => Info.Name;
    }
}
