namespace FleetClient;

/// <summary>
/// Marks a data class that is read from a Lua table. Every read-only field and get-only property is read from the key
/// with its name, without the prefix "m_" and with a lower-case first letter. Numbers, booleans, enums and vectors are
/// required; missing strings, arrays and lists are null. The class must be partial: a source generator adds the
/// constructor, which takes all members in order.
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
