using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace FleetClient.Tests;

/// <summary>Checks that the files, types and members in the documentation exist. Renames would leave old names.</summary>
public partial class DocsTests
{
    /// <summary>Variables in the code samples that the samples don't declare.</summary>
    private const string SampleHeader = """
        using System; using System.Numerics; using System.Threading.Tasks; using FleetClient; using FleetClient.LocalServer;
        using FleetEngine; using Orv; using PB; using ProtoBuf; using vorpack;
        GameServer server; FleetClient.LocalServer.Player player; Label label;
        """;

    /// <summary>Parts of names that don't exist: examples of new content, and files outside the repository.</summary>
    private static readonly string[] otherNames = ["Shop", "players.txt", "localData.kv"];

    /// <summary>Compiler errors about missing types and members, and about wrong parameters.</summary>
    private static readonly string[] nameErrors =
    [
        "CS0115", "CS0117", "CS0246", "CS0426", "CS0534", "CS0535", "CS1061", "CS1501", "CS1503", "CS1729", "CS1739", "CS7036",
    ];

    private static readonly string[] files =
    [
        .. Directory.EnumerateFiles(Repository.Root, "*", SearchOption.AllDirectories)
            .Select(static file => Path.GetRelativePath(Repository.Root, file).Replace('\\', '/'))
            .Where(static file => !file.Split('/').Any(static part => part is "bin" or "obj" or "out" or ".git")),
    ];

    private static readonly string paths = $"/{string.Join("\n/", files)}\n";

    /// <summary>Texts of the source code and the content.</summary>
    private static readonly string[] sources =
    [
        .. files.Where(static file => Path.GetExtension(file) is not (".md" or ".png" or ".jpg" or ".ttf"))
            .AsParallel().Select(static file => File.ReadAllText(Path.Combine(Repository.Root, file))),
    ];

    private static readonly HashSet<string> words =
        [.. sources.Append(paths).AsParallel().SelectMany(static text => FindWords(text).Distinct())];

    [Fact]
    public void FilesAndNamesInDocsExist()
    {
        // All samples share this compilation, so that the referenced assemblies are read only once.
        var compilation = CSharpCompilation.CreateScriptCompilation(
            "Samples",
            references: ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
                .Select(static file => MetadataReference.CreateFromFile(file)),
            options: new CSharpCompilationOptions(
                OutputKind.DynamicallyLinkedLibrary, metadataImportOptions: MetadataImportOptions.All));
        var errors =
            from file in files
            where file.EndsWith(".md")
            let text = File.ReadAllText(Path.Combine(Repository.Root, file))
            let names = InlineCodeRegex().Matches(SampleRegex().Replace(text, "")).Select(static name => name.Groups[1].Value)
                .Where(static name => !otherNames.Any(name.Contains) && !IsFile(name)).ToList()
            let members = names.Where(static name => name.Contains('.') && !name.Contains('/'))
                .Select(static name => $"_ = nameof({name});")
            let samples = SampleRegex().Matches(text).Select(static sample => sample.Groups[1].Value)
            from error in names.Where(static name => !IsKnown(name)).Select(static name => $"{name} doesn't exist")
                .Concat(samples.Append(string.Join('\n', members)).SelectMany(sample => FindNameErrors(compilation, sample)))
            select $"{file}: {error}";
        var message = string.Join('\n', errors.Distinct().Order());
        Assert.True(message.Length == 0, message);
    }

    /// <summary>Whether a path exists. It may begin in any folder, and its extension may be missing.</summary>
    private static bool IsFile(string name)
    {
        var path = $"/{name.TrimStart('.', '/').TrimEnd('/')}";
        return paths.Contains($"{path}/") || paths.Contains($"{path}.") || paths.Contains($"{path}\n");
    }

    /// <summary>Whether the source code or the content contains a path, or all words of a name that consist of several.</summary>
    private static bool IsKnown(string name) => name.Contains('/')
        ? sources.Any(text => text.Contains(name))
        : FindWords(name).All(static word => !CompoundRegex().IsMatch(word) || words.Contains(word));

    private static IEnumerable<string> FindWords(string text) => WordRegex().Matches(text).Select(static word => word.Value);

    private static IEnumerable<string> FindNameErrors(CSharpCompilation compilation, string sample) =>
        from error in compilation.AddSyntaxTrees(CSharpSyntaxTree.ParseText(
            $"{SampleHeader}\n{sample.Replace("...", "")}", new CSharpParseOptions(kind: SourceCodeKind.Script))).GetDiagnostics()
        where nameErrors.Contains(error.Id)
        select error.GetMessage();

    [GeneratedRegex(@"\w+")]
    private static partial Regex WordRegex();

    /// <summary>Words such as "BattleManager". Others may be examples.</summary>
    [GeneratedRegex("[a-z][A-Z]")]
    private static partial Regex CompoundRegex();

    [GeneratedRegex("```csharp\n(.*?)```", RegexOptions.Singleline)]
    private static partial Regex SampleRegex();

    /// <summary>Finds paths, names and calls, but no commands.</summary>
    [GeneratedRegex(@"`([\w./-]*\w/?)(?:<\w+>)?(?:\([^`]*\))?`")]
    private static partial Regex InlineCodeRegex();
}
