/*
 * Parses the client's sources into one compilation and compares, for each used name, the folder
 * position of the using file with that of the declaring file. The test first makes sure that each
 * file has a position, then walks the folders in order: names declared in later folders preselect
 * candidates, and the semantic model resolves these to their real declarations. GetFolderIndex
 * supplies the position in both steps, and AssertEmpty reports all problems at once.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace FleetClient.Tests;

/// <summary>
/// Checks the dependencies between folders of the client, found with the compiler. A folder must not use later ones, except
/// through the types in <see cref="sharedTypes"/>.
/// </summary>
public class FolderOrderTests
{
    /// <summary>Folders in dependency order: each may use only earlier ones. Add new folders here.</summary>
    private static readonly string[] folderOrder =
    [
        "shapes", "net/protocol", "framework", "boot", "config", "services", "net", "scripts", "ui",
        "battle/terms", "battle/maths", "battle/records", "battle/time", "battle/units", "battle/world", "battle/control",
        "battle/judge", "battle/flow", "battle/hud",
        "maps", "app", "samples", "develop",
    ];

    /// <summary>Types and single members that every battle folder may use.</summary>
    private static readonly string[] sharedTypes =
        ["MonoBridge", "ProcessorManager", "BattleManager.IsInState", "BattleManager.IsBattleEnd"];

    /// <summary>
    /// Ends with a separator because GetRelativePath cuts off exactly this length; without it,
    /// relative paths would start with a slash and match no folder.
    /// </summary>
    private static readonly string clientRoot = Path.Combine(Repository.Root, "src", "Client") + Path.DirectorySeparatorChar;

    [Fact]
    public void FoldersDependOnlyOnEarlierOnes()
    {
        var files = Directory.EnumerateFiles(clientRoot, "*.cs", SearchOption.AllDirectories)
            .Where(static file => GetRelativePath(file).Split('/')[0] is not ("bin" or "obj"))
            .ToArray();
        // Must come before the dependency check: a file with index -1 equals no folder's index and
        // is never greater than one, so its dependencies would go unnoticed.
        AssertEmpty(
            files.Where(static file => GetFolderIndex(file) < 0).Select(
                static file => $"{GetRelativePath(file)} is in no known folder"));

        var compilation = Compile(files);
        AssertEmpty(folderOrder.SelectMany((folder, index) =>
        {
            // A cheap text filter: only names that some later file declares are worth a semantic
            // lookup. A match proves nothing yet, because an earlier folder may declare the same
            // name.
            var laterNames = compilation.SyntaxTrees.Where(file => GetFolderIndex(file.FilePath) > index).SelectMany(
                GetDeclaredNames).ToHashSet();
            // Compares the resolved declaration's folder, which settles equal names. A type with
            // parts in several folders counts as part of the earliest one. The exception for
            // shared types applies only to users in battle folders.
            return compilation.SyntaxTrees.Where(file => GetFolderIndex(file.FilePath) == index).AsParallel()
                .SelectMany(file => FindUsages(compilation.GetSemanticModel(file), laterNames)
                    .Where(usage => GetFolderIndex(usage.File) > index && !(folder.StartsWith("battle/") && IsShared(usage.Name)))
                    .Distinct()
                    .Select(usage => $"{GetRelativePath(file.FilePath)} knows {usage.Name} of {GetRelativePath(usage.File)}"));
        }));
    }

    private static void AssertEmpty(IEnumerable<string> problems)
    {
        // Sorted because the parallel queries yield problems in varying order.
        var message = string.Join('\n', problems.Order());
        Assert.True(message.Length == 0, message);
    }

    private static CSharpCompilation Compile(string[] files)
    {
        const string Usings = """
            global using System; global using System.Collections.Generic; global using System.IO; global using System.Linq;
            global using System.Net.Http; global using System.Threading; global using System.Threading.Tasks;
            """;
        // Leaves out the built client, so that names resolve to the parsed sources, whose syntax
        // trees carry the file paths that the check needs.
        var libraries = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(static file => Path.GetFileName(file) != "FleetClient.dll")
            .Select(static file => MetadataReference.CreateFromFile(file));
        // The tree of global usings gets the root as its path, so its relative path is empty and
        // its index -1. An empty path would make GetRelativePath throw.
        return CSharpCompilation.Create(
            "Client",
            [
                CSharpSyntaxTree.ParseText(Usings, path: clientRoot),
                .. files.AsParallel().Select(static file => CSharpSyntaxTree.ParseText(File.ReadAllText(file), path: file)),
            ],
            libraries);
    }

    /// <summary>Names of the types and members that a file declares.</summary>
    private static IEnumerable<string> GetDeclaredNames(SyntaxTree file) =>
        from node in file.GetRoot().DescendantNodes()
        let name = node switch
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
    private static IEnumerable<(string Name, string File)> FindUsages(SemanticModel file, HashSet<string> names) =>
        from name in file.SyntaxTree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>()
        where names.Contains(name.Identifier.Text) || names.Contains($"{name.Identifier.Text}Attribute")
        let symbolInfo = file.GetSymbolInfo(name)
        let symbol = symbolInfo.Symbol ?? symbolInfo.CandidateSymbols.FirstOrDefault()
        where symbol is not (null or INamespaceSymbol)
        let declaringFile =
            symbol.DeclaringSyntaxReferences.Select(static reference => reference.SyntaxTree.FilePath).MinBy(GetFolderIndex)
        where declaringFile != null
        select (symbol is ITypeSymbol ? symbol.Name : $"{symbol.ContainingType.Name}.{symbol.Name}", declaringFile);

    /// <summary>
    /// The last condition lets a type through when just a member is listed: "BattleManager" passes
    /// because of "BattleManager.IsInState", but another member of BattleManager doesn't.
    /// </summary>
    private static bool IsShared(string name) => sharedTypes.Any(sharedType =>
        name == sharedType || name.StartsWith($"{sharedType}.", StringComparison.Ordinal)
        || sharedType.StartsWith($"{name}.", StringComparison.Ordinal));

    /// <summary>
    /// The first matching prefix wins, so "net/protocol" has to stand before "net": a file in
    /// net/protocol gets 1, other files in net get 6. Returns -1 if no folder matches.
    /// </summary>
    private static int GetFolderIndex(string file) =>
        Array.FindIndex(folderOrder, folder => GetRelativePath(file).StartsWith(folder + "/", StringComparison.Ordinal));

    private static string GetRelativePath(string file) => file[clientRoot.Length..].Replace('\\', '/');
}
