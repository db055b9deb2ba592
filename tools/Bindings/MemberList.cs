/*
 * Works out which members of one exported type scripts get. The constructor fills All by walking
 * from the type up through its base classes, then adding base interfaces and extension methods,
 * with each candidate passing the same local filter. Constructors is computed separately on
 * request. ReportMissing compares the explicitly chosen names with the finished list and raises a
 * compile error for each one that wasn't found.
 */
using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>
/// The members of a type that scripts can use: its own, inherited ones up to the next exported base class, and exported
/// extension methods. Skips members with types that can't be converted, such as spans.
/// </summary>
internal sealed class MemberList
{
    private static readonly DiagnosticDescriptor missingMember = new(
        "OFFER1", "A member offered to scripts is missing", "'{0}' has no public member '{1}' that scripts can use",
        "Scripts", DiagnosticSeverity.Error, isEnabledByDefault: true);

    private readonly ExportedType exportedType;

    public MemberList(ExportedType exportedType, MarkedTypes markedTypes)
    {
        this.exportedType = exportedType;
        var addedSignatures = new HashSet<string>();
        // Goes from derived to base, so an override or hiding member is met first and its
        // signature blocks the base version. If Cruiser derives from Ship and Ship is exported,
        // the walk ends before Ship and lists only Cruiser's members.
        for (var type = exportedType.Type; type is not null && !IsExcludedBase(type, markedTypes); type = type.BaseType)
        {
            Add(type.GetMembers());
        }

        // An interface has no BaseType, so the loop above saw only its own members.
        if (exportedType.Type.TypeKind == TypeKind.Interface)
        {
            Add(exportedType.Type.AllInterfaces.SelectMany(static interfaceType => interfaceType.GetMembers()));
        }

        // The names are copied before extensions are added. An existing member thus suppresses all
        // extension methods of its name, whatever their parameters, but several extension
        // overloads of a new name can all enter.
        var names = new HashSet<string>(All.Select(static member => member.Name));
        Add(markedTypes.GetExtensions(exportedType.Type).Where(method => !names.Contains(method.Name)));

        // The signature must be recorded last. A private Speed in a subclass fails IsUsable first,
        // leaves no key behind, and so doesn't block a public Speed in the base class.
        void Add(IEnumerable<ISymbol> members) => All.AddRange(
            members.Where(member => IsChosen(member) && IsUsable(member) && addedSignatures.Add(GetSignatureKey(member))));
    }

    public List<ISymbol> All { get; } = [];

    /// <summary>
    /// Public constructors. Empty for types that scripts can't create with <c>new</c>, such as abstract ones.
    /// </summary>
    public IEnumerable<IMethodSymbol> Constructors =>
        exportedType.Type.IsAbstract || exportedType.Chosen.Count > 0 || IsEngineObject(exportedType.Type)
            || !IsInstanceClass(exportedType.Type)
            ? []
            : exportedType.Type.InstanceConstructors.Where(
                static constructor => IsPublic(constructor) && constructor.Parameters.All(IsUsable));

    /// <summary>
    /// A name is also reported if the member exists but was filtered out, for example because it
    /// returns a span or belongs to a base class that is exported itself.
    /// </summary>
    public void ReportMissing(SourceProductionContext output)
    {
        foreach (var name in exportedType.Chosen.Where(name => !All.Exists(member => member.Name == name)))
        {
            output.ReportDiagnostic(Diagnostic.Create(missingMember, exportedType.Place, exportedType.Type.Name, name));
        }
    }

    /// <summary>
    /// The type itself is exempt from the export test; it is usually exported, and the walk would
    /// otherwise end before its first step.
    /// </summary>
    private bool IsExcludedBase(INamedTypeSymbol type, MarkedTypes markedTypes) =>
        type.SpecialType is SpecialType.System_Object or SpecialType.System_Enum
        || !SymbolEqualityComparer.Default.Equals(type, exportedType.Type) && markedTypes.IsExported(type);

    private bool IsChosen(ISymbol member) => exportedType.Chosen.Count == 0 || exportedType.Chosen.Contains(member.Name);

    /// <summary>
    /// Structs, interfaces, enums and delegates fail the class test, so Constructors is empty for
    /// them.
    /// </summary>
    private static bool IsInstanceClass(ITypeSymbol type) => type.TypeKind == TypeKind.Class && !type.IsStatic;

    /// <summary>
    /// Climbs the base classes and matches by simple name; the null base at the top ends the
    /// recursion.
    /// </summary>
    private static bool IsEngineObject(INamedTypeSymbol? type) =>
        type is not null && (type.Name == "EngineObject" || IsEngineObject(type.BaseType));

    private static bool IsPublic(ISymbol member) => member.DeclaredAccessibility == Accessibility.Public;

    /// <summary>
    /// The method kinds leave out constructors, operators and accessors; properties and events are
    /// judged as symbols of their own. Nested types fall through to false.
    /// </summary>
    private static bool IsUsable(ISymbol member) => IsPublic(member) && member switch
    {
        IMethodSymbol method => method.MethodKind is MethodKind.Ordinary or MethodKind.ReducedExtension
            && method is { IsGenericMethod: false, RefKind: RefKind.None, IsImplicitlyDeclared: false }
            && !IsObjectMethod(method)
            && (method.ReturnsVoid || IsUsable(method.ReturnType)) && method.Parameters.All(IsUsable),
        IPropertySymbol property => property is { IsIndexer: false, RefKind: RefKind.None } && IsUsable(property.Type),
        IFieldSymbol field => IsUsable(field.Type),
        IEventSymbol => true,
        _ => false,
    };

    /// <summary>
    /// Parameters passed by ref are refused, while in and out are accepted if their type is usable.
    /// </summary>
    private static bool IsUsable(IParameterSymbol parameter) =>
        parameter.RefKind is RefKind.None or RefKind.In or RefKind.Out && IsUsable(parameter.Type);

    /// <summary>
    /// Arrays are checked down to their elements: int[][] passes, int[,] fails on its rank, and an
    /// array of pointers fails on its element type.
    /// </summary>
    private static bool IsUsable(ITypeSymbol type) =>
        !type.IsRefLikeType
        && type.TypeKind is not (TypeKind.Pointer or TypeKind.FunctionPointer or TypeKind.TypeParameter)
        && (type is not IArrayTypeSymbol array || array.Rank == 1 && IsUsable(array.ElementType));

    /// <summary>
    /// Only overrides count, so an overload such as Equals(Ship) that overrides nothing remains
    /// available.
    /// </summary>
    private static bool IsObjectMethod(IMethodSymbol method) => method.Name is "Equals" or "GetHashCode" or "ToString"
        && method.IsOverride;

    /// <summary>Key that is equal for members that hide each other: the name and, for methods, the parameter types.</summary>
    private static string GetSignatureKey(ISymbol member) => member is IMethodSymbol method
        ? $"{member.Name}({string.Join(",", method.Parameters.Select(static parameter => Names.GetFullName(parameter.Type)))})"
        : member.Name;
}
