using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Collects what a unit makes. Nothing is written when a mistake is reported.</summary>
public sealed class UnitResult
{
    private readonly SortedDictionary<string, byte[]> assets = new(StringComparer.Ordinal);
    private readonly Dictionary<string, int> lines = [];
    private readonly List<Mistake> mistakes = [];
    private readonly List<string> notes = [];

    public IReadOnlyDictionary<string, byte[]> Assets => assets;

    /// <summary>Where in the unit's first source an asset stands, for lists that make many.</summary>
    public IReadOnlyDictionary<string, int> Lines => lines;

    public IReadOnlyList<Mistake> Mistakes => mistakes;

    /// <summary>What people should know although all is well.</summary>
    public IReadOnlyList<string> Notes => notes;

    /// <summary>Adds an asset under the path that the client asks for.</summary>
    /// <param name="language">For an asset that differs in this language from the one that all others get.</param>
    public void Write(string assetPath, byte[] content, string? language = null) =>
        assets.Add(language is null ? assetPath : $"{language}/{assetPath}", content);

    /// <param name="line">Where in the source it stands, for what is found wrong with it later.</param>
    public void Write(string assetPath, byte[] content, int line)
    {
        Write(assetPath, content);
        lines.Add(assetPath, line);
    }

    /// <summary>
    /// The same for what a list makes of a line. A file that somebody has saved under this path takes its place.
    /// </summary>
    public void WriteUnlessSaved(ContentFolders folders, string assetPath, byte[] content, int line)
    {
        if (folders.FindSaved(assetPath).Any())
        {
            notes.Add($"{assetPath} is as it was saved, not as its list has it");
        }
        else
        {
            Write(assetPath, content, line);
        }
    }

    public void Report(Mistake mistake) => mistakes.Add(mistake);

    public void Note(string what) => notes.Add(what);

    /// <summary>Reports all that the engine found wrong with a file.</summary>
    public void Report(string file, TemplateException error) =>
        mistakes.AddRange(error.Mistakes.Select(mistake => new Mistake(file, mistake.Line, mistake.Text)));
}
