using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace FleetClient.Tests;

/// <summary>
/// Checks the dependencies between folders of the client, found with the compiler. A folder must not use later ones, except
/// through the types in <see cref="doors"/>.
/// </summary>
public class FolderOrderTests
{
    /// <summary>Folders in dependency order: each may use only earlier ones. Add new folders here.</summary>
    private static readonly string[] order =
    [
        "shapes", "net/protocol", "framework", "boot", "config", "services", "net", "scripts", "ui",
        "battle/terms", "battle/maths", "battle/records", "battle/time", "battle/units", "battle/world", "battle/control",
        "battle/judge", "battle/flow", "battle/hud",
        "maps", "app", "samples", "develop",
    ];

    /// <summary>Types and single members that every battle folder may use.</summary>
    private static readonly string[] doors =
        ["MonoBridge", "ProcessorManager", "BattleManager.IsInState", "BattleManager.IsBattleEnd"];

    private static readonly string root = Path.Combine(Repository.Root, "src", "Client") + Path.DirectorySeparatorChar;

    [Fact]
    public void FoldersDependOnlyOnEarlierOnes()
    {
        var files = Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories)
            .Where(static file => Shown(file).Split('/')[0] is not ("bin" or "obj"))
            .ToArray();
        AssertNone(files.Where(static file => PlaceOf(file) < 0).Select(static file => $"{Shown(file)} is in no known folder"));

        var client = Compile(files);
        AssertNone(order.SelectMany((folder, place) =>
        {
            var above = client.SyntaxTrees.Where(file => PlaceOf(file.FilePath) > place).SelectMany(Usable).ToHashSet();
            return client.SyntaxTrees.Where(file => PlaceOf(file.FilePath) == place).AsParallel()
                .SelectMany(file => Known(client.GetSemanticModel(file), above)
                    .Where(known => PlaceOf(known.File) > place && !(folder.StartsWith("battle/") && IsDoor(known.Name)))
                    .Distinct()
                    .Select(known => $"{Shown(file.FilePath)} knows {known.Name} of {Shown(known.File)}"));
        }));
    }

    private static void AssertNone(IEnumerable<string> faults)
    {
        var list = string.Join('\n', faults.Order());
        Assert.True(list.Length == 0, list);
    }

    private static CSharpCompilation Compile(string[] files)
    {
        const string Usings = """
            global using System; global using System.Collections.Generic; global using System.IO; global using System.Linq;
            global using System.Net.Http; global using System.Threading; global using System.Threading.Tasks;
            """;
        var libraries = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(static file => Path.GetFileName(file) != "FleetClient.dll")
            .Select(static file => MetadataReference.CreateFromFile(file));
        return CSharpCompilation.Create(
            "Client",
            [
                CSharpSyntaxTree.ParseText(Usings, path: root),
                .. files.AsParallel().Select(static file => CSharpSyntaxTree.ParseText(File.ReadAllText(file), path: file)),
            ],
            libraries);
    }

    /// <summary>Names of the types and members that a file declares.</summary>
    private static IEnumerable<string> Usable(SyntaxTree file) =>
        from declared in file.GetRoot().DescendantNodes()
        let name = declared switch
        {
            BaseTypeDeclarationSyntax type => type.Identifier.Text,
            DelegateDeclarationSyntax type => type.Identifier.Text,
            MethodDeclarationSyntax method => method.Identifier.Text,
            PropertyDeclarationSyntax property => property.Identifier.Text,
            VariableDeclaratorSyntax { Parent.Parent: BaseFieldDeclarationSyntax } field => field.Identifier.Text,
            _ => "",
        }
        where name.Length > 0
        select name;

    /// <summary>Resolves the used names to their declarations, with the declaring file.</summary>
    private static IEnumerable<(string Name, string File)> Known(SemanticModel file, HashSet<string> names) =>
        from name in file.SyntaxTree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>()
        where names.Contains(name.Identifier.Text) || names.Contains($"{name.Identifier.Text}Attribute")
        let found = file.GetSymbolInfo(name)
        let symbol = found.Symbol ?? found.CandidateSymbols.FirstOrDefault()
        where symbol is not (null or INamespaceSymbol)
        let declared = symbol.DeclaringSyntaxReferences.Select(static one => one.SyntaxTree.FilePath).MinBy(PlaceOf)
        where declared != null
        select (symbol is ITypeSymbol ? symbol.Name : $"{symbol.ContainingType.Name}.{symbol.Name}", declared);

    private static bool IsDoor(string name) => doors.Any(door =>
        name == door || name.StartsWith($"{door}.", StringComparison.Ordinal)
        || door.StartsWith($"{name}.", StringComparison.Ordinal));

    private static int PlaceOf(string file) =>
        Array.FindIndex(order, one => Shown(file).StartsWith(one + "/", StringComparison.Ordinal));

    private static string Shown(string file) => file[root.Length..].Replace('\\', '/');
}
