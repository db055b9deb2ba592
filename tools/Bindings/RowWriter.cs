/*
 * Generates the other half of a partial row class: one static ScriptName per key, a constructor
 * that assigns the row's members, and a static Read that calls this constructor with values from a
 * table. ReadMembers decides which members take part, under which key and as which type. Its
 * result is stored in a list, and all parts are generated from that list in the same order.
 */
using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>Generates the constructor of a script row and the code that reads it from a Lua table.</summary>
internal static class RowWriter
{
    public static string Write(INamedTypeSymbol row)
    {
        var (name, members) = (Names.GetFullName(row), ReadMembers(row).ToList());
        var source = new SourceBuilder();
        // A type in the global namespace has no namespace to declare, so the line is left out.
        if (!row.ContainingNamespace.IsGlobalNamespace)
        {
            source.Line($"namespace {row.ContainingNamespace.ToDisplayString()};");
        }

        source.Line($"partial class {row.Name} : global::FleetClient.IScriptRow<{name}>");
        source.Line("{");
        // The key becomes part of a field name and also a parameter name, so it must consist of
        // characters that are valid in a C# identifier.
        foreach (var (_, key, _, _) in members)
        {
            source.Line($"private static readonly global::FleetClient.ScriptName key_{key} = new({Names.Text(key)});");
        }

        var parameters = members.Select(static member => $"{Names.GetFullName(member.Type)} {Names.EscapeKeyword(member.Key)}");
        source.Line($"public {row.Name}({string.Join(", ", parameters)})");
        source.Line("{");
        foreach (var (member, key, _, _) in members)
        {
            // "this." tells the member from the parameter when both have the same name, as for a
            // field "speed" with the key "speed".
            source.Line($"this.{Names.EscapeKeyword(member.Name)} = {Names.EscapeKeyword(key)};");
        }

        source.Line("}");
        // The values are passed by position, so they must keep the order of the constructor
        // parameters. A float member "speed" that is read as int gives
        // (float)row.Read<int>(key_speed).
        var values = members.Select(static member =>
            $"({Names.GetFullName(member.Type)})row.Read<{Names.GetFullName(member.ReadAs)}>(key_{member.Key})");
        source.Line($"static {name} global::FleetClient.IScriptRow<{name}>");
        source.Line("    .Read(global::FleetClient.ScriptRowReader row) =>");
        source.Line($"    new {name}({string.Join(", ", values)});");
        source.Line("}");
        return source.ToString();
    }

    private static IEnumerable<(ISymbol Member, string Key, ITypeSymbol Type, ITypeSymbol ReadAs)> ReadMembers(
        INamedTypeSymbol row)
    {
        // Skipping implicitly declared members drops the backing fields of auto-properties, which
        // would otherwise repeat their property.
        foreach (var member in row.GetMembers().Where(
            static member => member is { IsStatic: false, IsImplicitlyDeclared: false }))
        {
            var attribute = member.GetAttributes().FirstOrDefault(
                static data => data.AttributeClass?.Name == "ScriptKeyAttribute");
            var type = (member as IFieldSymbol)?.Type ?? (member as IPropertySymbol)?.Type;
            // Without the attribute only read-only members take part. With it, a non-null key
            // includes even a writable member, and a null key excludes a read-only one.
            if (type is null || attribute is null && !IsReadOnly(member) || attribute?.ConstructorArguments[0].IsNull == true)
            {
                continue;
            }

            // Null keys were skipped above, so the fallback to GetRowKey applies only to members
            // without the attribute. If the second argument gives no type, the member is read as
            // its own type.
            var key = (string?)attribute?.ConstructorArguments[0].Value ?? GetRowKey(member.Name);
            yield return (member, key, type, attribute?.ConstructorArguments[1].Value as ITypeSymbol ?? type);
        }
    }

    /// <summary>
    /// A property counts only if it has no setter, not even init, and a field backs it. A computed
    /// property has no such field and is left out, since the constructor couldn't assign it.
    /// </summary>
    private static bool IsReadOnly(ISymbol member) => member switch
    {
        IFieldSymbol field => field.IsReadOnly,
        IPropertySymbol { SetMethod: null } property => property.ContainingType.GetMembers().OfType<IFieldSymbol>()
            .Any(field => SymbolEqualityComparer.Default.Equals(field.AssociatedSymbol, property)),
        _ => false,
    };

    /// <summary>
    /// "m_MaxSpeed" and "MaxSpeed" both become "maxSpeed".
    /// </summary>
    private static string GetRowKey(string name)
    {
        var key = name.StartsWith("m_") ? name.Substring(2) : name;
        return char.ToLowerInvariant(key[0]) + key.Substring(1);
    }
}
