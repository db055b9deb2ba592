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

    /// <summary>The content as UTF-8 text.</summary>
    public string ReadText()
    {
        using var reader = new StreamReader(new MemoryStream(ReadBytes()), Encoding.UTF8);
        return reader.ReadToEnd();
    }

    /// <summary>A file beside this one, with more about it: this path and another ending. Null when there is none.</summary>
    public byte[]? ReadCompanion(string ending) => store.Files.Read(Path + ending);

    /// <summary>Does the slow part of another asset, so that the main thread finds it ready. Any thread.</summary>
    public void PrepareNeed(string path, Type type) =>
        AssetStores.Holding(path, store)?.Prepare(path, AssetLoaders.Find(path, type));

    /// <summary>The same for all assets whose paths stand in some JSON.</summary>
    public void PrepareNeeds(JsonElement json)
    {
        switch (json.ValueKind)
        {
            case JsonValueKind.String:
                PrepareNeed(json.GetString()!, typeof(Asset));
                break;
            case JsonValueKind.Array:
                foreach (var element in json.EnumerateArray())
                {
                    PrepareNeeds(element);
                }

                break;
            case JsonValueKind.Object:
                foreach (var property in json.EnumerateObject())
                {
                    PrepareNeeds(property.Value);
                }

                break;
        }
    }

    /// <summary>Another asset that this one needs. Main thread only.</summary>
    /// <exception cref="InvalidDataException">It is not there.</exception>
    public T Need<T>(string path)
        where T : EngineObject => (T)Need(path, typeof(T));

    public EngineObject Need(string path, Type type) =>
        Assets.Find(path, type, store) ?? throw new InvalidDataException($"it needs '{path}', which is no {type.Name} that can be loaded");
}
