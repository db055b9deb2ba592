namespace FleetEngine;

/// <summary>Loads text and data files without interpreting them.</summary>
internal sealed class TextLoader() : AssetLoader<byte[], TextAsset>(".txt", ".json", ".xml", ".bytes", ".lua", ".csv")
{
    public override byte[] Prepare(AssetFile file) => file.ReadBytes();

    public override TextAsset CreateAsset(AssetFile file, byte[] prepared) => new(file.Name, prepared);
}
