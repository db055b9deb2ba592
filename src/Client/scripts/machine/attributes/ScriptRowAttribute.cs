namespace FleetClient;

/// <summary>
/// A record that is read from a script table. Each read-only field and each property "{ get; }" takes the table's value
/// of its own name, without a leading "m_" and beginning small. Numbers, bools, enumerations and vectors must be there;
/// a missing text, array or list is null. The class is partial; its constructor, which takes all of them in their
/// order, is written by the build.
/// </summary>
/// <remarks>
/// <code>
/// [ScriptRow]
/// public sealed partial class BuffTData
/// {
///     public readonly int m_id, m_buffId;
///     public readonly string? m_buffName;
///     public readonly string[][]? m_buffVisualEffectValue;
///     [ScriptKey("combatTime", typeof(int))] public readonly float m_combatTime; // a whole number in the table
///     [ScriptKey(null)] public string? Remark { get; }                           // never read
/// }
/// </code>
/// An operation of a <see cref="ScriptPortAttribute"/> interface returns such records, or a list of them, directly;
/// <see cref="ScriptTable.As"/> reads one from a table.
/// </remarks>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ScriptRowAttribute : Attribute;
