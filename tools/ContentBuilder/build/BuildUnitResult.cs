using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Result of a unit: assets, errors and notes. If there is an error, no asset is written.</summary>
public sealed class BuildUnitResult
{
    private readonly SortedDictionary<string, byte[]> assets = new(StringComparer.Ordinal);
    private readonly Dictionary<string, int> lines = [];
    private readonly List<BuildError> errors = [];
    private readonly List<string> notes = [];

    public IReadOnlyDictionary<string, byte[]> Assets => assets;

    /// <summary>Line of the first source that defines an asset, for sources that define many.</summary>
    public IReadOnlyDictionary<string, int> Lines => lines;

    public IReadOnlyList<BuildError> Errors => errors;

    /// <summary>Messages that don't fail the build.</summary>
    public IReadOnlyList<string> Notes => notes;

    /// <summary>Adds an asset under the path by which the client loads it.</summary>
    /// <param name="language">Adds a translated version for this language. Null adds the default version.</param>
    public void Write(string assetPath, byte[] content, string? language = null) =>
        assets.Add(language is null ? assetPath : $"{language}/{assetPath}", content);

    /// <param name="line">Line of the source that defines the asset, for errors that later steps find in it.</param>
    public void Write(string assetPath, byte[] content, int line)
    {
        Write(assetPath, content);
        lines.Add(assetPath, line);
    }

    /// <summary>
    /// Adds an asset unless the source folder contains a saved file with the same path. The saved file takes precedence.
    /// </summary>
    public void WriteUnlessSaved(ContentFolders folders, string assetPath, byte[] content, int line)
    {
        if (folders.FindSourceFile(assetPath).Any())
        {
            notes.Add($"{assetPath} is taken from the saved file; the generated version is ignored");
        }
        else
        {
            Write(assetPath, content, line);
        }
    }

    public void Report(BuildError error) => errors.Add(error);

    public void AddNote(string text) => notes.Add(text);

    /// <summary>Reports all errors that the engine found in a file.</summary>
    public void Report(string file, TemplateException error) =>
        errors.AddRange(error.Errors.Select(detail => new BuildError(file, detail.Line, detail.Text)));
}
