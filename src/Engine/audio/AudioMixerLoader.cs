namespace FleetEngine;

/// <summary>
/// Reads a mixer from a text with the path of one group on each line, those above first: "Master/Bgm".
/// </summary>
internal sealed class AudioMixerLoader() : AssetLoader<string[], AudioMixer>(".mixer")
{
    public override string[] Prepare(AssetFile file) =>
        file.ReadText().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public override AudioMixer Finish(AssetFile file, string[] prepared) => new(file.Name, prepared);
}
