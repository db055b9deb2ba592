namespace FleetEngine.Tests;

public sealed class SoundAssetTests
{
    [Fact]
    public void SoundsAndMixersAreLoadedAndADamagedOneIsNone()
    {
        using var host = TestHost.Create();
        using var stream = typeof(SoundAssetTests).Assembly.GetManifestResourceStream("tone.mp3")!;
        var tone = new byte[stream.Length];
        stream.ReadExactly(tone);
        var writer = new BundleWriter();
        writer.Add("Audio/tone.mp3", tone);
        writer.Add("Audio/damaged.wav", "RIFF????WAVEdata"u8.ToArray());
        writer.Add("Audio/MainAM.mixer", "Master\r\nMaster/Bgm\n\nMaster/Sound\n"u8.ToArray());
        var file = Path.Combine(host.Folders.Cache, "audio.bundle");
        File.WriteAllBytes(file, writer.ToArray());
        var bundle = Bundle.Open(file)!;

        Assert.InRange(bundle.Load<AudioClip>("Audio/tone.mp3")!.Length, 0.25f, 0.4f);
        Assert.Equal(3, bundle.Load<AudioMixer>("Audio/MainAM.mixer")!.Groups.Count);
        Assert.Null(bundle.Load<AudioClip>("Audio/damaged.wav"));
        host.ExpectError("Audio/damaged.wav");
    }
}
