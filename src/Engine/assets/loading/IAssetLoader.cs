namespace FleetEngine;

/// <summary>
/// Creates one kind of asset from files with certain extensions. Derive from <see cref="AssetLoader{TPrepared,TAsset}"/>
/// and register the loader in <see cref="AssetLoaders"/>.
/// </summary>
public interface IAssetLoader
{
    /// <summary>True if the loader can create assets of this class.</summary>
    bool Makes(Type type);

    /// <summary>File extensions that the loader supports, in lower case and with the dot.</summary>
    IReadOnlyList<string> Extensions { get; }

    /// <summary>First step: slow work such as decoding and parsing. Called on any thread.</summary>
    object Prepare(AssetFile file);

    /// <summary>Second step: creates the asset. Called on the main thread.</summary>
    EngineObject CreateAsset(AssetFile file, object prepared);
}
