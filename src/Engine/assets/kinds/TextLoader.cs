namespace FleetEngine;

/// <summary>Text and data files of any sort.</summary>
internal sealed class TextLoader() : AssetLoader<byte[], TextAsset>(".txt", ".json", ".xml", ".bytes", ".lua", ".csv")
{
    public override byte[] Prepare(AssetFile file) => file.ReadBytes();

    public override TextAsset Finish(AssetFile file, byte[] prepared) => new(file.Name, prepared);
}
