namespace FleetEngine;

internal sealed class AudioClipLoader() : AssetLoader<SoundData, AudioClip>(".wav", ".mp3")
{
    public override SoundData Prepare(AssetFile file) => SoundData.Decode(file.ReadBytes());

    public override AudioClip Finish(AssetFile file, SoundData prepared) => new(file.Name, prepared);
}
