namespace FleetEngine;

/// <summary>Loads a mixer from a text file with one group path per line ("Master/Bgm"), parents first.</summary>
internal sealed class AudioMixerLoader() : AssetLoader<string[], AudioMixer>(".mixer")
{
    public override string[] Prepare(AssetFile file) =>
        file.ReadText().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public override AudioMixer CreateAsset(AssetFile file, string[] prepared) => new(file.Name, prepared);
}
