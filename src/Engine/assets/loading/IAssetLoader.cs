namespace FleetEngine;

/// <summary>
/// Makes one kind of asset from files with certain endings. Derive from <see cref="AssetLoader{TPrepared,TAsset}"/> and
/// enter it in <see cref="AssetLoaders"/>.
/// </summary>
public interface IAssetLoader
{
    /// <summary>Whether it answers requests for assets of this class.</summary>
    bool Makes(Type type);

    /// <summary>Endings of file names with their dot, in lower case.</summary>
    IReadOnlyList<string> Endings { get; }

    /// <summary>The slow part, on any thread: decoding, parsing.</summary>
    object Prepare(AssetFile file);

    /// <summary>The rest, on the main thread.</summary>
    EngineObject Finish(AssetFile file, object prepared);
}
