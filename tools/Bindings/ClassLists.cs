/*
 * Collects class names per listed base or attribute and writes them as assembly attributes. The
 * constructor walks all namespaces and nested types of the assembly and fills the lists; HasLists
 * and Write only make sense after that, which the constructor guarantees. Names are sorted, so the
 * output doesn't depend on the order in which the compiler returns symbols.
 */
using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>
/// Generates lists of the classes that derive from a <c>[Listed]</c> class or carry a <c>[Listed]</c> attribute, so that no
/// reflection is needed at run time.
/// </summary>
internal sealed class ClassLists
{
    /// <summary>
    /// Maps the full name of a listed class to the runtime names of the classes found for it. An
    /// entry is created with its first class, so no list is empty.
    /// </summary>
    private readonly SortedDictionary<string, List<string>> lists = new(StringComparer.Ordinal);

    public ClassLists(Compilation compilation) => AddTypes(compilation.Assembly.GlobalNamespace);

    public bool HasLists => lists.Count > 0;

    public string Write()
    {
        var source = new SourceBuilder();
        foreach (var list in lists)
        {
            list.Value.Sort(StringComparer.Ordinal);
            source.Line($"[assembly: FleetEngine.ClassList(typeof({list.Key}),");
            source.Line(string.Join(",\n", list.Value.Select(Names.Text)) + ")]");
        }

        return source.ToString();
    }

    private void AddTypes(INamespaceOrTypeSymbol parent)
    {
        foreach (var member in parent.GetMembers().OfType<INamespaceOrTypeSymbol>())
        {
            if (member is INamedTypeSymbol { TypeKind: TypeKind.Class } type)
            {
                // Distinct, because a class can reach the same name twice, for example if both it
                // and its base class carry the attribute.
                foreach (var baseName in GetListedBases(type).Distinct())
                {
                    if (!lists.TryGetValue(baseName, out var list))
                    {
                        lists.Add(baseName, list = []);
                    }

                    list.Add(GetRuntimeName(type));
                }
            }

            // Outside the test for classes, so that classes nested in structs or interfaces are
            // found, too.
            AddTypes(member);
        }
    }

    /// <summary>
    /// The <c>[Listed]</c> base classes of a type, and the <c>[Listed]</c> attributes on it or its base classes.
    /// </summary>
    private static IEnumerable<string> GetListedBases(INamedTypeSymbol type) =>
        GetAncestors(type).Skip(1)
            .Concat(GetAncestors(type).SelectMany(static ancestor => ancestor.GetAttributes())
                .SelectMany(static attribute => GetAncestors(attribute.AttributeClass)))
            .Where(static candidate => candidate.GetAttributes().Any(static attribute =>
                attribute.AttributeClass is { Name: "ListedAttribute", ContainingNamespace.Name: "FleetEngine" }))
            .Select(static baseType => Names.GetFullName(baseType));

    /// <summary>
    /// Starts with the type itself, which is why GetListedBases skips one for base classes. Null
    /// gives an empty sequence.
    /// </summary>
    private static IEnumerable<INamedTypeSymbol> GetAncestors(INamedTypeSymbol? type)
    {
        for (; type is not null; type = type.BaseType)
        {
            yield return type;
        }
    }

    /// <summary>
    /// Builds the name in the form that reflection uses, with a plus sign before nested types: a
    /// class Inner in Game.Outer becomes "Game.Outer+Inner". A type in the global namespace has no
    /// prefix.
    /// </summary>
    private static string GetRuntimeName(INamedTypeSymbol type) =>
        type.ContainingType is { } outer ? $"{GetRuntimeName(outer)}+{type.MetadataName}"
        : type.ContainingNamespace.IsGlobalNamespace ? type.MetadataName
        : $"{type.ContainingNamespace.ToDisplayString()}.{type.MetadataName}";
}
