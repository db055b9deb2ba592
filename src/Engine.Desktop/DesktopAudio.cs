using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Sound output of this machine. Runs on its own thread, so sound continues during long frames.</summary>
public sealed unsafe class DesktopAudio : IAudioOutput
{
    private const int Rate = 48000;

    /// <summary>Volume at which the library plays a centred stream. Compensated for below.</summary>
    private const float CenterGain = 0.6875f;

    /// <summary>Milliseconds to wait for the device to close.</summary>
    private const int CloseTimeoutMilliseconds = 1000;

    /// <summary>The native callback has no parameter for the instance, so the renderer is static.</summary>
    private static volatile SoundRenderer? activeRenderer;

    private Task<AudioStream?>? streamTask;

    /// <summary>
    /// Opens the device on another thread, because that can take long. Without a device, the game is silent.
    /// </summary>
    public void Start(SoundRenderer renderer) => streamTask = Task.Run(() => Open(renderer));

    /// <summary>
    /// Closes the device on another thread: if the system's sound server has ended meanwhile, the library never returns.
    /// </summary>
    public void Dispose() => Task.Run(Close).Wait(CloseTimeoutMilliseconds);

    private void Close()
    {
        if (streamTask?.Result is { } stream)
        {
            Raylib.StopAudioStream(stream);
            Raylib.UnloadAudioStream(stream);
            Raylib.CloseAudioDevice();
            activeRenderer = null;
        }
    }

    private static AudioStream? Open(SoundRenderer renderer)
    {
        AlsaMessages.Silence();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            EngineLog.Warning("No audio device found. Sound is disabled.");
            return null;
        }

        // Compile the rendering code before the audio thread needs it, to avoid a gap in the sound.
        renderer.Render(new float[64], Rate);
        activeRenderer = renderer;
        var stream = Raylib.LoadAudioStream(Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &FillBuffer);
        Raylib.SetAudioStreamVolume(stream, 1f / CenterGain);
        Raylib.PlayAudioStream(stream);
        return stream;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void FillBuffer(void* buffer, uint frameCount)
    {
        var samples = new Span<float>(buffer, (int)frameCount * 2);
        try
        {
            activeRenderer?.Render(samples, Rate);
        }
        catch (Exception error)
        {
            // Exceptions must not reach the native caller.
            activeRenderer = null;
            samples.Clear();
            EngineLog.Exception(error, "Audio output failed");
        }
    }
}
