using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>
/// The machine's sound device. Its thread asks for samples; no frame has to be drawn for sound to go on.
/// </summary>
public sealed unsafe class DesktopAudio : IAudioOutput
{
    private const int Rate = 48000;

    /// <summary>The library plays a stream that is panned to the middle at this loudness.</summary>
    private const float MiddleLoudness = 0.6875f;

    /// <summary>The device calls back without saying for whom, so there is one renderer in the process.</summary>
    private static volatile SoundRenderer? current;

    private Task<AudioStream?>? opening;

    /// <summary>
    /// Opens the device on another thread, as systems take their time with it. Where there is none, the game stays
    /// silent.
    /// </summary>
    public void Start(SoundRenderer renderer) => opening = Task.Run(() => Open(renderer));

    public void Dispose()
    {
        if (opening?.Result is { } stream)
        {
            Raylib.StopAudioStream(stream);
            Raylib.UnloadAudioStream(stream);
            Raylib.CloseAudioDevice();
            current = null;
        }
    }

    private static AudioStream? Open(SoundRenderer renderer)
    {
        AlsaMessages.Silence();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            EngineLog.Info("There is no sound device; the game stays silent.");
            return null;
        }

        // Compiles the way that the device's thread will take, which must not be late even once.
        renderer.Render(new float[64], Rate);
        current = renderer;
        var stream = Raylib.LoadAudioStream(Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.SetAudioStreamVolume(stream, 1f / MiddleLoudness);
        Raylib.PlayAudioStream(stream);
        return stream;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        var block = new Span<float>(buffer, (int)frames * 2);
        try
        {
            current?.Render(block, Rate);
        }
        catch (Exception error)
        {
            // Nothing may leave this method: below it is the sound library.
            current = null;
            block.Clear();
            EngineLog.Exception(error, "The sound stopped");
        }
    }
}
