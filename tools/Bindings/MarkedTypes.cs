using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>The types of an assembly that carry one of the marks for scripts.</summary>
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

    /// <summary>Whether scripts see this type by its own offer, so that heirs need not list its members.</summary>
    public bool IsOffered(INamedTypeSymbol type) => offeredElsewhere.Contains(type) || Has(type, "ScriptedAttribute")
        || Offers.Exists(offer => SymbolEqualityComparer.Default.Equals(offer.Type, type));

    /// <summary>The extension methods for this very type, as if they were its own.</summary>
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
