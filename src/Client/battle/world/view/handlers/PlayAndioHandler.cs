/*
 * Plays a named sound through the AudioComponent of the battle, waits, and then recycles its
 * source, which also ends looped sounds.
 */
using Orv.EventType;

namespace Orv;

/// <summary>Plays a sound at a position for a limited time.</summary>
public sealed class PlayAndioHandler : AEvent<PlayAudio>
{
    private const int DefaultDuration = 2000;

    protected override void Run(PlayAudio a)
    {
        if (!string.IsNullOrEmpty(a.audioName))
        {
            RunAsync(a).Coroutine();
        }
    }

    private static async OrvTask RunAsync(PlayAudio a)
    {
        if (Game.BattleScene?.GetComponent<AudioComponent>() is not { } sounds
            || await sounds.PlaySoundAsync(a.audioName, a.pos, a.audioLoop, a.owner, isLimit: true) is not { } sound)
        {
            return;
        }

        if (StateFrameTimerComponent.Instance is { } timers)
        {
            // In milliseconds: 500 lasts half a second, while 0 or a negative value gives the
            // default of two seconds.
            await timers.WaitAsync(a.disappearTime > 0 ? a.disappearTime : DefaultDuration);
        }

        sounds.RecycleAudioPlayer(sound);
    }
}
