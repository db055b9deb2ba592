using System.Text;
using System.Text.Json;

namespace FleetEngine;

/// <summary>A file that a loader makes an asset from, and the way to what belongs to it.</summary>
public sealed class AssetFile
{
    private readonly AssetStore store;

    internal AssetFile(AssetStore store, string path) => (this.store, Path) = (store, path);

    /// <summary>The project path.</summary>
    public string Path { get; }

    /// <summary>The file name without folders and ending.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public byte[] ReadBytes() =>
        store.Files.Read(Path) ?? throw new InvalidDataException("there is no such file");

    /// <summary>The content for those who can do without having it in memory.</summary>
    public Stream Open() => store.Files.Open(Path) ?? throw new InvalidDataException("there is no such file");

    /// <summary>The content as UTF-8 text.</summary>
    public string ReadText()
    {
        using var reader = new StreamReader(new MemoryStream(ReadBytes()), Encoding.UTF8);
        return reader.ReadToEnd();
    }

    /// <summary>
    /// A file beside this one, with more about it: this path and another ending. Null when there is none.
    /// </summary>
    public byte[]? ReadCompanion(string ending) => store.Files.Read(Path + ending);

    /// <summary>
    /// Does the slow parts of all assets whose names stand in some JSON, several at once, so that the main thread finds
    /// them ready. Any thread.
    /// </summary>
    public void PrepareNeeds(params IEnumerable<JsonElement> json) => NeedFinder.Prepare(json, store);

    /// <summary>Does the slow part of this file for a loader of another class too. Any thread.</summary>
    public void PrepareAs(Type type) => store.Prepare(Path, AssetLoaders.Find(Path, type));

    /// <summary>Another asset that this one needs. Main thread only.</summary>
    /// <exception cref="InvalidDataException">It is not there.</exception>
    public T Need<T>(string path)
        where T : EngineObject => (T)Need(path, typeof(T));

    /// <summary>Tells of a mistake that the asset can do without.</summary>
    public void Report(TemplateException mistake) => store.Failed(Path, mistake);

    public EngineObject Need(string path, Type type) =>
        CarriedAssets.Find(path, type, store)
            ?? throw new InvalidDataException($"it needs '{path}', which is no {type.Name} that can be loaded");
}
