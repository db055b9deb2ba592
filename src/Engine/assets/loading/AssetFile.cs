using System.Text;
using System.Text.Json;

namespace FleetEngine;

/// <summary>Source file that is passed to an asset loader. Also loads the files and assets that it depends on.</summary>
public sealed class AssetFile
{
    private readonly AssetStore store;

    internal AssetFile(AssetStore store, string path) => (this.store, Path) = (store, path);

    /// <summary>Path in the project, such as "Assets/Res/Data/Config/TextCategory.bytes".</summary>
    public string Path { get; }

    /// <summary>File name without folder and extension.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public byte[] ReadBytes() =>
        store.Files.Read(Path) ?? throw new InvalidDataException("the file doesn't exist");

    /// <summary>Opens the content as a stream, to avoid loading the whole file into memory.</summary>
    public Stream Open() => store.Files.Open(Path) ?? throw new InvalidDataException("the file doesn't exist");

    /// <summary>Reads the content as UTF-8 text.</summary>
    public string ReadText()
    {
        using var reader = new StreamReader(new MemoryStream(ReadBytes()), Encoding.UTF8);
        return reader.ReadToEnd();
    }

    /// <summary>Reads an optional file whose path is this one plus an extension. Null if it doesn't exist.</summary>
    public byte[]? ReadCompanion(string ending) => store.Files.Read(Path + ending);

    /// <summary>
    /// Prepares (decodes) all assets that are named in some JSON, in parallel, so that the main thread needn't.
    /// Thread-safe.
    /// </summary>
    public void PrepareNeeds(params IEnumerable<JsonElement> json) => NeedFinder.Prepare(json, store);

    /// <summary>Also prepares this file for the loader of another asset class. Thread-safe.</summary>
    public void PrepareAs(Type type) => store.Prepare(Path, AssetLoaders.Find(Path, type));

    /// <summary>Loads an asset that this one depends on. Main thread only.</summary>
    /// <exception cref="InvalidDataException">The asset doesn't exist or can't be loaded.</exception>
    public T Need<T>(string path)
        where T : EngineObject => (T)Need(path, typeof(T));

    /// <summary>Logs a mistake that doesn't prevent the asset from loading.</summary>
    public void Report(TemplateException mistake) => store.Failed(Path, mistake);

    public EngineObject Need(string path, Type type) =>
        CarriedAssets.Find(path, type, store)
            ?? throw new InvalidDataException($"it references '{path}', which can't be loaded as {type.Name}");
}
