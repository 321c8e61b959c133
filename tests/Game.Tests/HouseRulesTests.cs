/*
 * Checks the program's own code instead of playing it, by reflection over the loaded assemblies
 * and by regular expressions over the source text. GameSources supplies the files for the text
 * rules, which see comments and strings as well as code. Each rule collects its offenders as
 * readable names or lines, so a failed assertion shows where to look. The list of files that may
 * know the scene is exact and has to change together with the code.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Rules for the code that let several games run side by side, and make the same seed give the same fight.</summary>
public sealed partial class HouseRulesTests
{
    [Fact]
    public void Nothing_static_changes_outside_the_running_game()
    {
        const BindingFlags statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var engine = typeof(World).Assembly;
        // Constants and thread-static fields pass. Of the rest, a field is reported if it can be
        // reassigned, if its type is an Owner, or if it is a read-only collection that is still
        // empty. The last test is not applied to the engine's assembly, because && binds more
        // tightly than ||.
        var fields =
            from assembly in new[] { engine, typeof(KestruneSDK).Assembly, typeof(Gallery).Assembly, typeof(Wiring).Assembly }
            from type in assembly.GetTypes()
            where type.FullName!.StartsWith("Vorniks") || type.FullName.StartsWith("Kestrune")
            where !type.FullName!.Contains('<') && !type.IsDefined(typeof(CompilerGeneratedAttribute))
            where type.BaseType != typeof(System.Text.Json.Serialization.JsonSerializerContext)
            from field in type.GetFields(statics)
            where !field.IsLiteral && !field.IsDefined(typeof(ThreadStaticAttribute))
            where !field.IsInitOnly || field.FieldType.IsAssignableTo(typeof(Owner)) || assembly != engine && IsWaitingToBeFilled(field)
            select $"{type.Name}.{field.Name}";
        Assert.Empty(fields.ToArray());
    }

    [Fact]
    public void The_game_asks_the_system_for_neither_time_nor_chance()
    {
        var lines =
            from file in GameSources()
            from line in File.ReadLines(file)
            where SystemTimeOrChance().IsMatch(line)
            select $"{Path.GetFileName(file)}: {line.Trim()}";
        Assert.Empty(lines.ToArray());
    }

    [Fact]
    public void What_is_observed_is_posted_somewhere()
    {
        var code = string.Concat(GameSources().Select(File.ReadAllText));
        // The names keep their quotation marks, so "Gold" is not satisfied by "GoldChanged". The
        // observing calls are cut out of the text below, or each name would find itself there.
        var observed = Observing().Matches(code).SelectMany(match => Quoted().Matches(match.Value)).Select(name => name.Value);
        var rest = Observing().Replace(code, "");
        Assert.All(observed, name => Assert.Contains(name, rest));
    }

    // Some of these files create the fighters' views. The others open the window that follows a level, a chest or an evolution.
    [Fact]
    public void Only_five_files_of_the_rules_know_the_scene_or_a_window()
    {
        var files =
            from file in GameSources()
            where file.Contains(Path.Combine("Game", "Rules")) && SceneOrWindow().IsMatch(File.ReadAllText(file))
            select Path.GetFileName(file);
        // Files come from the disk in no fixed order, so they are sorted first. The test also
        // fails when a listed file no longer mentions the scene or a window.
        Assert.Equal(
            ["GameManager.Cast.cs", "GameManager.Evolution.cs", "GameManager.Levels.cs", "GameManager.Modes.cs", "InventoryManager.Chests.cs"],
            files.Order());
    }

    static IEnumerable<string> GameSources() =>
        Directory.EnumerateFiles(Path.Combine(WorldSetup.FindAssets(), "..", "src", "Game"), "*.cs", SearchOption.AllDirectories);

    /// <summary>
    /// An empty list or dictionary in a read-only field can still be filled later and then be
    /// shared between games. An array cannot grow, so it passes. Fields of open generic types are
    /// ruled out first, because reading their value would throw.
    /// </summary>
    static bool IsWaitingToBeFilled(FieldInfo field) =>
        !field.DeclaringType!.ContainsGenericParameters && field.GetValue(null) is ICollection { Count: 0 } and not Array;

    /// <summary>
    /// A Random with a seed is matched too, since only the opening bracket is looked at.
    /// </summary>
    [GeneratedRegex(@"DateTime(Offset)?\.(Now|UtcNow|Today)\b|new Random\(|Random\.Shared|Thread\.Sleep")]
    private static partial Regex SystemTimeOrChance();

    /// <summary>
    /// The word character in front means that a name like ChestWindow counts, but Window alone does
    /// not.
    /// </summary>
    [GeneratedRegex(@"\bScene\b|\w(Window|Screen|Popup)\b")]
    private static partial Regex SceneOrWindow();

    // Finds notifications that are observed by name, or in a loop over a list of names.
    [GeneratedRegex(@"(Observe|CompleteOn)\(""\w+""|\(string\[\]\)\s*\[[^\]]*\]\)\s*Observe")]
    private static partial Regex Observing();

    [GeneratedRegex(@"""\w+""")]
    private static partial Regex Quoted();
}
