using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>The types of an assembly that carry one of the script attributes.</summary>
internal sealed class MarkedTypes
{
    private const string Marks = "FleetClient";

    private readonly HashSet<INamedTypeSymbol> offeredElsewhere = new(SymbolEqualityComparer.Default);

    public MarkedTypes(Compilation compilation)
    {
        Walk(compilation.Assembly.GlobalNamespace);
        Offers.AddRange(OffersOf(compilation.Assembly));
        foreach (var assembly in compilation.SourceModule.ReferencedAssemblySymbols)
        {
            offeredElsewhere.UnionWith(OffersOf(assembly).Select(static offer => offer.Type));
        }
    }

    public List<Offer> Offers { get; } = [];

    public List<INamedTypeSymbol> Ports { get; } = [];

    public List<INamedTypeSymbol> Rows { get; } = [];

    /// <summary>
    /// True if the type itself is exported to scripts. Its subclasses then inherit the bindings and don't list its members
    /// again.
    /// </summary>
    public bool IsOffered(INamedTypeSymbol type) => offeredElsewhere.Contains(type) || Has(type, "ScriptedAttribute")
        || Offers.Exists(offer => SymbolEqualityComparer.Default.Equals(offer.Type, type));

    /// <summary>Exported extension methods whose first parameter has exactly this type, in their instance form.</summary>
    public IEnumerable<ISymbol> ExtensionsOf(INamedTypeSymbol type) =>
        from offer in Offers
        where offer.Type.IsStatic
        from method in offer.Type.GetMembers().OfType<IMethodSymbol>()
        where method.IsExtensionMethod && SymbolEqualityComparer.Default.Equals(method.Parameters[0].Type, type)
        select method.ReduceExtensionMethod(type);

    private static bool Has(ISymbol symbol, string mark) => symbol.GetAttributes().Any(data => Is(data, mark));

    private static bool Is(AttributeData data, string mark) =>
        data.AttributeClass is { ContainingNamespace.Name: Marks } type && type.Name == mark;

    private static IEnumerable<Offer> OffersOf(IAssemblySymbol assembly) =>
        from data in assembly.GetAttributes()
        where Is(data, "OffersAttribute") && data.ConstructorArguments[0].Value is INamedTypeSymbol
        select new Offer(
            (INamedTypeSymbol)data.ConstructorArguments[0].Value!,
            [.. data.ConstructorArguments[1].Values.Select(static name => (string)name.Value!)],
            data.ApplicationSyntaxReference?.GetSyntax().GetLocation());

    private void Walk(INamespaceOrTypeSymbol parent)
    {
        foreach (var member in parent.GetMembers())
        {
            if (member is INamedTypeSymbol type)
            {
                Sort(type);
            }

            if (member is INamespaceOrTypeSymbol inner)
            {
                Walk(inner);
            }
        }
    }

    private void Sort(INamedTypeSymbol type)
    {
        if (Has(type, "ScriptedAttribute"))
        {
            Offers.Add(new Offer(type, [], null));
        }

        if (Has(type, "ScriptPortAttribute"))
        {
            Ports.Add(type);
        }

        if (Has(type, "ScriptRowAttribute"))
        {
            Rows.Add(type);
        }
    }
}
