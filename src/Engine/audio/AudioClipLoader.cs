/*
 * Loads clips from files, choosing between streaming and decoding in Prepare.
 */
namespace FleetEngine;

internal sealed class AudioClipLoader() : AssetLoader<ISound, AudioClip>(".wav", ".mp3")
{
    public override ISound Prepare(AssetFile file)
    {
        var stream = file.Open();
        // A WAV of exactly 10 seconds is streamed; shorter ones and MP3s are decoded whole.
        return WavReader.IsWav(stream) && new WavReader(stream) is var wav && wav.Seconds >= StreamedSound.MinStreamingSeconds
            ? new StreamedSound(wav)
            : SoundData.Decode(stream);
    }

    public override AudioClip CreateAsset(AssetFile file, ISound prepared) => new(file.Name, prepared);
}
