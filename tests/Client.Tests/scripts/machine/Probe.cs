/*
 * Sample types for testing how C# is exposed to Lua. Probe offers constants, properties, an event,
 * overloads, out parameters and optional arguments, so that a script can exercise each kind of
 * binding; ProbeExtend adds an extension method. ProbeRow describes a class with data members, and
 * IProbePort an interface of script functions.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests;

[Scripted]
public enum ProbeKind
{
    Plain = 1,
    /// <summary>
    /// The gap after 1 tells a value from a position: a script must see 7, not 2.
    /// </summary>
    Rare = 7,
}

/// <summary>Class exported to Lua, with a member of every kind.</summary>
[Scripted]
public class Probe(string name)
{
    public const int Limit = 12;

    /// <summary>
    /// Shared by all tests in the process, so a change made through it lasts until something sets
    /// it again.
    /// </summary>
    public static Probe Instance { get; set; } = new("first");

    public event Action<int>? Happened;

    public string Name { get; set; } = name;

    public long RoleId { get; set; }

    public ProbeKind Kind { get; set; }

    public Vector3 Place { get; set; }

    public Color Colour { get; set; }

    public Func<int, bool>? Question { get; set; }

    public List<int> Numbers { get; set; } = [];

    /// <summary>
    /// With the overloads below, this checks the choice by argument: 1 gives int, 1.5 float, '1'
    /// text, and a second boolean argument the last one.
    /// </summary>
    public static string Take(int value) => $"int {value}";

    public static string Take(float value) => FormattableString.Invariant($"float {value}");

    public static string Take(string value) => $"string {value}";

    public static string Take(int value, bool isLast) => $"int {value} {isLast}";

    public static string Move(int to, Action<int> write) => "whole";

    /// <summary>
    /// For Move(1, print) the tests expect this overload, although 1 is a whole number.
    /// </summary>
    public static string Move(float to, Action<float> write) => "any";

    /// <summary>
    /// A script receives the return value and then the out values: Find(3) gives true, "key 3" and
    /// (3, -3).
    /// </summary>
    public static bool Find(int key, out string found, out Vector2 position)
    {
        (found, position) = ($"key {key}", new Vector2(key, -key));
        return key > 0;
    }

    /// <summary>
    /// Shows which .NET type a Lua value became; null gives "null " with a trailing space.
    /// </summary>
    public static string Describe(object? value) => $"{value?.GetType().Name ?? "null"} {value}";

    public static int Count(string name, params object?[] more) => more.Length;

    /// <summary>
    /// Changes the caller's list in place and returns nothing, so a script sees the effect only if
    /// its table is updated afterwards.
    /// </summary>
    public static void KeepEven(List<int> numbers) => numbers.RemoveAll(static number => number % 2 != 0);

    public static void Break(string why) => throw new InvalidOperationException(why);

    public string Join(string[] parts, string between = "-") => Name + string.Join(between, parts);

    /// <summary>
    /// Declared as Probe but returns a DerivedProbe, which makes the binding find an exported base
    /// class.
    /// </summary>
    public Probe Other() => new DerivedProbe(Name + "'");

    public void Happen(int value) => Happened?.Invoke(value);
}

[Scripted]
public static class ProbeExtend
{
    public static string Greet(this Probe probe, string name) => $"{probe.Name} greets {name}";
}

/// <summary>Not exported itself, so scripts see it as its base class.</summary>
public sealed class DerivedProbe(string name) : Probe(name);

[ScriptRow]
public sealed partial class ProbeRow
{
    public readonly int m_id;
    public readonly string? m_name;
    public readonly string[][]? m_effects;
    [ScriptKey("time", typeof(int))] public readonly float m_seconds;

    public ProbeKind Kind { get; }

    public Vector3 Place { get; }

    /// <summary>
    /// Unlike the time key above, the key given here is null.
    /// </summary>
    [ScriptKey(null)] public string? Remark { get; }
}

[ScriptPort]
public interface IProbePort
{
    bool IsOpen();

    string Greet(string name, object?[] more);

    ProbeRow? GetRow(int id);

    List<ProbeRow>? GetRows(int id);

    void Missing();
}
