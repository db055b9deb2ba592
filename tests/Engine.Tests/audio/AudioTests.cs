/*
 * Checks audio sources, mixer groups and spatial sound without a sound device. Two timelines have
 * to be kept apart: host.RunFrames advances the engine clock, which source.Time and IsPlaying
 * follow, while RenderSample advances the renderer as a device would and returns what is heard.
 * Changes to the window, mixer or transforms reach the renderer with the next frame, so the tests
 * run one before they render. Clips have a constant level of 0.5 unless stated otherwise, which
 * lets expected volumes be worked out by multiplying.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class AudioTests : IDisposable
{
    /// <summary>
    /// At 1000 samples per second, one sample lasts a millisecond and the default render of 0.01
    /// seconds covers 10 of them.
    /// </summary>
    private const int Rate = 1000;

    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    /// <summary>Creates a source whose clip has a constant level.</summary>
    private static AudioSource CreateSource(double seconds, short level = 16384)
    {
        var samples = new short[(int)(seconds * Rate)];
        Array.Fill(samples, level);
        var source = new SceneObject("source").AddComponent<AudioSource>();
        source.Clip = new AudioClip("tone", new SoundData(samples, 1, Rate));
        return source;
    }

    /// <summary>Renders some time and returns the last sample of both channels.</summary>
    private static (float Left, float Right) RenderSample(double seconds = 0.01)
    {
        // Left and right samples alternate, so the buffer has two values per step and ends with a
        // left and a right one. Rounding to three decimals lets the tests compare exact values.
        var buffer = new float[2 * (int)(seconds * Rate)];
        AudioPlayback.Renderer.Render(buffer, Rate);
        return (MathF.Round(buffer[^2], 3), MathF.Round(buffer[^1], 3));
    }

    [Fact]
    public void WithoutAudioDeviceSourcesFollowTheClock()
    {
        var source = CreateSource(1);
        source.Play();
        // Sound ignores the scale of the clock: 30 frames still advance it by half a second.
        Clock.Scale = 0f;
        host.RunFrames(30);
        Assert.Equal(0.5f, source.Time, 3);
        // Play on a source that is already playing must not start it over.
        source.Play();
        Assert.Equal(0.5f, source.Time, 3);

        source.Pause();
        host.RunFrames(60);
        Assert.Equal((false, 0.5f), (source.IsPlaying, MathF.Round(source.Time, 3)));
        source.Resume();
        // Half a second is left, which is 30 frames. After 29 the sound still plays, and the next
        // one ends it.
        host.RunFrames(29);
        Assert.True(source.IsPlaying);
        host.RunFrames(1);
        Assert.False(source.IsPlaying);

        source.Play();
        // After the end, Play starts again from 0.
        Assert.Equal((true, 0f), (source.IsPlaying, source.Time));
        source.Stop();
        Assert.False(source.IsPlaying);
        host.RunFrames(70);
        // Stopped sounds must also be released by the renderer, although no device ever rendered
        // them to their end.
        Assert.Equal(0, AudioPlayback.Renderer.VoiceCount);
    }

    [Fact]
    public void LoopingSoundEndsAfterLoopIsSwitchedOff()
    {
        var source = CreateSource(1);
        source.Loop = true;
        source.Play();
        host.RunFrames(1, 2.25);
        // After 2.25 seconds the clip of one second is a quarter into its third pass.
        Assert.Equal((true, 0.25f), (source.IsPlaying, source.Time));
        source.Loop = false;
        host.RunFrames(1, 0.5);
        Assert.Equal((true, 0.75f), (source.IsPlaying, source.Time));
        // With the loop off, the current pass is still played to its end: 0.75 + 0.25 = 1.
        host.RunFrames(1, 0.25);
        Assert.False(source.IsPlaying);
    }

    /// <summary>
    /// The device is a little behind the clock. If the loop is switched off between their ends of a pass, the device finishes
    /// the sound a whole pass before the source does.
    /// </summary>
    [Fact]
    public void FinishedLoopDoesNotStopTheNextSound()
    {
        var finishedSource = CreateSource(1);
        finishedSource.Loop = true;
        finishedSource.Play();
        // The device is at 0.9 and the clock at 1.1 when the loop ends. The device then finishes
        // at 1.0, while the source is in its second pass and believes it is playing until 2.0.
        RenderSample(0.9);
        host.RunFrames(1, 1.1);
        finishedSource.Loop = false;
        RenderSample(0.2);
        host.RunFrames();
        CreateSource(10).Play();
        // Stopping the old source must not touch the new sound, even though the renderer has
        // already finished the old one.
        finishedSource.Stop();
        Assert.Equal((0.5f, 0.5f), RenderSample());
    }

    [Fact]
    public void MinimisedGameIsSilent()
    {
        var window = (HeadlessWindow)host.Engine.Window;
        CreateSource(10).Play();
        window.IsMinimized = true;
        host.RunFrames();
        Assert.Equal((0f, 0f), RenderSample());
        // This setting lasts only until the window is restored. The last step minimises the window
        // again without changing it and expects silence.
        AudioListener.HearsWhileMinimized = true;
        host.RunFrames();
        Assert.Equal((0.5f, 0.5f), RenderSample());
        window.IsMinimized = false;
        host.RunFrames();
        Assert.Equal((0.5f, 0.5f), RenderSample());
        window.IsMinimized = true;
        host.RunFrames();
        Assert.Equal((0f, 0f), RenderSample());
    }

    [Fact]
    public void AnotherClipOrAnInactiveObjectEndsTheSound()
    {
        var source = CreateSource(10);
        source.PlayOnWake = true;
        source.Play();
        // Assigning another clip stops the sound and does not start the new clip.
        source.Clip = CreateSource(5).Clip;
        Assert.False(source.IsPlaying);

        // PlayOnWake applies whenever the object becomes active, so switching it off and on starts
        // the sound again.
        source.Owner.Active = false;
        source.Owner.Active = true;
        Assert.True(source.IsPlaying);
        source.Owner.Active = false;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void VolumesOfSourceAndGroupsMultiply()
    {
        var mixer = new AudioMixer("MainAM", "Master", "Master/Bgm", "Master/Sound");
        Assert.Equal(["Master", "Bgm", "Sound"], mixer.FindGroups("Master").Select(static group => group.Name));
        var source = CreateSource(10);
        // Index 2 is "Sound", as the groups are listed in the order checked above.
        source.Group = mixer.FindGroups("Master")[2];
        source.Volume = 0.5f;
        source.Play();
        // Level 0.5 times volume 0.5 gives 0.25.
        Assert.Equal((0.25f, 0.25f), RenderSample());

        mixer.SetParameter("SoundVolume", -20f);
        mixer.SetParameter("MasterVolume", -20f);
        // Raises a group that the source does not belong to, so the result must not change.
        mixer.SetParameter("BgmVolume", 10f);
        host.RunFrames();
        // A value of -20 decibels is a factor of 0.1. It applies once for the group and once for
        // its parent: 0.25 * 0.1 * 0.1 = 0.0025, which shows as 0.003.
        Assert.Equal((0.003f, 0.003f), RenderSample(0.1));
        mixer.SetParameter("SoundVolume", -60f);
        host.RunFrames();
        Assert.Equal((0f, 0f), RenderSample());
        // A parameter is named after a group plus "Volume". There is no group "Voice", so false is
        // returned.
        Assert.False(mixer.SetParameter("VoiceVolume", 0f));
    }

    [Fact]
    public void SpatialSoundIsPannedAndAttenuated()
    {
        var listener = new SceneObject("ear").AddComponent<AudioListener>();
        listener.Transform.Position = new Vector3(100, 0, 0);
        var source = CreateSource(10);
        (source.SpatialBlend, source.Rolloff) = (1f, Curve.Linear(0, 1, 1, 0));
        source.Transform.Position = new Vector3(600, 0, 0);
        source.Play();
        // The source is 500 to the right, where the falling curve halves the level of 0.5 to 0.25.
        // The left channel gets nothing.
        Assert.Equal((0f, 0.25f), RenderSample());

        // After a quarter turn the source is no longer to one side, so both channels are equal.
        // The distance and thus the level stay the same.
        listener.Transform.Euler = new Vector3(0, 90, 0);
        host.RunFrames();
        Assert.Equal((0.25f, 0.25f), RenderSample());

        // At distance 0 there is neither direction nor attenuation, so both channels have the full
        // 0.5.
        listener.Transform.SetParentAndReset(source.Transform);
        host.RunFrames();
        Assert.Equal((0.5f, 0.5f), RenderSample());

        source.Transform.Position = new Vector3(5000, 0, 0);
        // The listener moved along as a child of the source. With keepWorld false its local
        // position of zero now counts from the world origin, so it ends up 5000 away and hears
        // nothing.
        listener.Transform.SetParent(null, keepWorld: false);
        host.RunFrames();
        Assert.Equal((0f, 0f), RenderSample());
    }

    [Fact]
    public void ClipsOfAnyRateAreMixedAndManySoundsDoNotOverflow()
    {
        var ramp = new short[100];
        for (var i = 0; i < ramp.Length; i++)
        {
            ramp[i] = (short)(i * 100);
        }

        var source = CreateSource(1);
        // At half the output rate, the 100 samples last 0.2 seconds, or 200 output steps.
        source.Clip = new AudioClip("ramp", new SoundData(ramp, 1, Rate / 2));
        source.Play();
        var buffer = new float[2 * 250];
        AudioPlayback.Renderer.Render(buffer, Rate);
        // Output step 99 falls on clip position 49.5, so the value must lie midway between samples
        // 49 and 50, which are 4900 and 5000.
        Assert.Equal(49.5f * 100 / 32768, buffer[99 * 2], 5);
        // The buffer covers 250 steps and the clip 200, so the rest is silence.
        Assert.Equal(0f, buffer[^1]);

        for (var i = 0; i < 20; i++)
        {
            CreateSource(1).Play();
        }

        // Twenty sounds of 0.5 add up to 10. The output must stay close to full scale without
        // exceeding 1.
        Assert.InRange(RenderSample().Left, 0.95f, 1f);
    }
}
