/*
 * Packs sound files into a bundle on disk, opens it and checks what its assets load as.
 * BundleWriter builds the bytes, which go into the host's cache folder before Bundle.Open reads
 * them. One test covers a short clip, a mixer and a damaged clip; the other plays a long clip
 * through AudioPlayback.Renderer and compares each sample with the source array. The host must
 * exist first, since it supplies the folder.
 */
using System.Runtime.InteropServices;

namespace FleetEngine.Tests;

public sealed class SoundAssetTests
{
    [Fact]
    public void BundleLoadsSoundsAndMixersButNoDamagedClip()
    {
        using var host = TestHost.Create();
        using var stream = typeof(SoundAssetTests).Assembly.GetManifestResourceStream("tone.mp3")!;
        var toneBytes = new byte[stream.Length];
        stream.ReadExactly(toneBytes);
        var writer = new BundleWriter();
        writer.Add("Audio/tone.mp3", toneBytes);
        writer.Add("Audio/damaged.wav", "RIFF????WAVEdata"u8.ToArray());
        // Mixed line ends and a blank line must still give three groups: Master, Master/Bgm and
        // Master/Sound.
        writer.Add("Audio/MainAM.mixer", "Master\r\nMaster/Bgm\n\nMaster/Sound\n"u8.ToArray());
        var bundlePath = Path.Combine(host.Folders.Cache, "audio.bundle");
        File.WriteAllBytes(bundlePath, writer.ToArray());
        var bundle = Bundle.Open(bundlePath)!;

        Assert.InRange(bundle.Load<AudioClip>("Audio/tone.mp3")!.Length, 0.25f, 0.4f);
        Assert.Equal(3, bundle.Load<AudioMixer>("Audio/MainAM.mixer")!.Groups.Count);
        Assert.Null(bundle.Load<AudioClip>("Audio/damaged.wav"));
        host.ExpectError("Audio/damaged.wav");
    }

    [Fact]
    public void LongSoundIsStreamedWithoutGapsWhileLooping()
    {
        using var host = TestHost.Create();
        var samples = new short[2 * 88_000];
        for (var i = 0; i < samples.Length; i++)
        {
            // Values run from 1000 to 12,999 and are never zero, so Render can take a zero for
            // silence.
            samples[i] = (short)(1000 + i * 7 % 12_000);
        }

        var writer = new BundleWriter();
        writer.Add("Audio/long.wav", SoundFileTests.CreateWavFile(1, 16, 2, MemoryMarshal.AsBytes(samples.AsSpan()).ToArray()));
        var bundlePath = Path.Combine(host.Folders.Cache, "long.bundle");
        File.WriteAllBytes(bundlePath, writer.ToArray());
        var bundle = Bundle.Open(bundlePath)!;
        var source = new SceneObject("source").AddComponent<AudioSource>();
        source.Clip = bundle.Load<AudioClip>("Audio/long.wav");
        Assert.IsType<StreamedSound>(source.Clip!.Sound);
        source.Loop = true;
        source.Play();
        source.Time = 10f;

        // The loaded clip stays usable after its bundle is closed. The clip of 88,000 frames is longer than the ring buffer, so
        // each repetition starts at a different place in it.
        bundle.Close(destroyAssets: false);
        // Ten seconds at 8000 Hz is frame 80,000, or index 160,000 in stereo. The 200,000 frames
        // compared below pass the clip's end three times.
        var (buffer, index) = (new float[2 * 1000], 2 * 80_000);
        for (var i = 0; i < 200; i++)
        {
            Render(buffer);
            foreach (var sample in buffer)
            {
                Assert.Equal(samples[index++ % samples.Length] / 32768f, sample, 5);
            }
        }

        // Stopped music fades out.
        source.Stop();
        Render(buffer);
        Assert.NotEqual(0f, buffer[^1]);
        Render(new float[2 * 8000]);
        // The helper would repeat forever on silence, so the renderer is called directly here.
        AudioPlayback.Renderer.Render(buffer, 8000);
        Assert.Equal(0f, buffer[^1]);
        bundle.Close(destroyAssets: true);

        // The sound is silent until the background thread has read enough of the file.
        static void Render(float[] buffer)
        {
            // A silent buffer is dropped and rendered again. The comparison above holds only if
            // playback doesn't advance meanwhile.
            do
            {
                AudioPlayback.Renderer.Render(buffer, 8000);
            }
            while (buffer[0] == 0f);
        }
    }
}
