/*
 * Finds the types of a compilation that take part in script bindings; the constructor does the
 * whole search. It walks the assembly's namespaces and nested types, then adds the types named by
 * assembly-level attributes, and last notes what referenced assemblies export that way. ListWriter
 * reads the resulting lists, while MemberList calls IsExported to know where to stop at base
 * classes and GetExtensions to add extension methods.
 */
using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>The types of an assembly that carry one of the script attributes.</summary>
internal sealed class MarkedTypes
{
    private const string Marks = "FleetClient";

    /// <summary>
    /// Kept apart from ExportedTypes so that ListWriter doesn't register types of other assemblies
    /// again. IsExported consults both.
    /// </summary>
    private readonly HashSet<INamedTypeSymbol> exportedElsewhere = new(SymbolEqualityComparer.Default);

    public MarkedTypes(Compilation compilation)
    {
        AddTypes(compilation.Assembly.GlobalNamespace);
        ExportedTypes.AddRange(FindExportedTypes(compilation.Assembly));
        // Reading the assembly attributes is enough for references: IsExported checks
        // ScriptedAttribute on the type symbol itself, wherever the type was declared.
        foreach (var assembly in compilation.SourceModule.ReferencedAssemblySymbols)
        {
            exportedElsewhere.UnionWith(FindExportedTypes(assembly).Select(static exportedType => exportedType.Type));
        }
    }

    public List<ExportedType> ExportedTypes { get; } = [];

    public List<INamedTypeSymbol> Ports { get; } = [];

    public List<INamedTypeSymbol> Rows { get; } = [];

    /// <summary>
    /// True if the type itself is exported to scripts. Its subclasses then inherit the bindings and don't list its members
    /// again.
    /// </summary>
    public bool IsExported(INamedTypeSymbol type) => exportedElsewhere.Contains(type) || HasAttribute(type, "ScriptedAttribute")
        || ExportedTypes.Exists(exportedType => SymbolEqualityComparer.Default.Equals(exportedType.Type, type));

    /// <summary>Exported extension methods whose first parameter has exactly this type, in their instance form.</summary>
    public IEnumerable<ISymbol> GetExtensions(INamedTypeSymbol type) =>
        from exportedType in ExportedTypes
        where exportedType.Type.IsStatic
        from method in exportedType.Type.GetMembers().OfType<IMethodSymbol>()
        where method.IsExtensionMethod && SymbolEqualityComparer.Default.Equals(method.Parameters[0].Type, type)
        select method.ReduceExtensionMethod(type);

    private static bool HasAttribute(ISymbol symbol, string attributeName) =>
        symbol.GetAttributes().Any(data => IsAttribute(data, attributeName));

    /// <summary>
    /// Compares only the innermost namespace name and the simple class name, so the attribute is
    /// recognised whichever assembly declares it.
    /// </summary>
    private static bool IsAttribute(AttributeData data, string attributeName) =>
        data.AttributeClass is { ContainingNamespace.Name: Marks } type && type.Name == attributeName;

    /// <summary>
    /// Reads the type from the first attribute argument and the member names from the second.
    /// Attributes whose first argument isn't a named type, such as an array type, are passed over.
    /// The location is null when the attribute has no syntax, as in a compiled reference.
    /// </summary>
    private static IEnumerable<ExportedType> FindExportedTypes(IAssemblySymbol assembly) =>
        from attribute in assembly.GetAttributes()
        where IsAttribute(attribute, "OffersAttribute") && attribute.ConstructorArguments[0].Value is INamedTypeSymbol
        select new ExportedType(
            (INamedTypeSymbol)attribute.ConstructorArguments[0].Value!,
            [.. attribute.ConstructorArguments[1].Values.Select(static name => (string)name.Value!)],
            attribute.ApplicationSyntaxReference?.GetSyntax().GetLocation());

    /// <summary>
    /// A type passes both tests below: it is classified and then searched for nested types. A
    /// namespace is only searched, and methods or fields match neither test.
    /// </summary>
    private void AddTypes(INamespaceOrTypeSymbol parent)
    {
        foreach (var member in parent.GetMembers())
        {
            if (member is INamedTypeSymbol type)
            {
                Classify(type);
            }

            if (member is INamespaceOrTypeSymbol inner)
            {
                AddTypes(inner);
            }
        }
    }

    /// <summary>
    /// The checks are independent, so a type with two of the attributes lands in two lists. A
    /// scripted type needs no location because its empty choice of names leaves
    /// MemberList.ReportMissing nothing to report.
    /// </summary>
    private void Classify(INamedTypeSymbol type)
    {
        if (HasAttribute(type, "ScriptedAttribute"))
        {
            ExportedTypes.Add(new ExportedType(type, [], null));
        }

        if (HasAttribute(type, "ScriptPortAttribute"))
        {
            Ports.Add(type);
        }

        if (HasAttribute(type, "ScriptRowAttribute"))
        {
            Rows.Add(type);
        }
    }
}
