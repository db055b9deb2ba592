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
    public byte[]? ReadCompanion(string extension) => store.Files.Read(Path + extension);

    /// <summary>
    /// Prepares (decodes) all assets that are named in some JSON, in parallel, so that the main thread needn't.
    /// Thread-safe.
    /// </summary>
    public void PrepareDependencies(params IEnumerable<JsonElement> json) => DependencyFinder.PrepareDependencies(json, store);

    /// <summary>Also prepares this file for the loader of another asset class. Thread-safe.</summary>
    public void PrepareAs(Type type) => store.PrepareAsset(Path, AssetLoaders.Find(Path, type));

    /// <summary>Loads an asset that this one depends on. Main thread only.</summary>
    /// <exception cref="InvalidDataException">The asset doesn't exist or can't be loaded.</exception>
    public T LoadDependency<T>(string path)
        where T : EngineObject => (T)LoadDependency(path, typeof(T));

    /// <summary>Logs a mistake that doesn't prevent the asset from loading.</summary>
    public void LogError(TemplateException error) => store.OnLoadFailed(Path, error);

    public EngineObject LoadDependency(string path, Type type) =>
        ApplicationAssets.Find(path, type, store)
            ?? throw new InvalidDataException($"it references '{path}', which can't be loaded as {type.Name}");
}
