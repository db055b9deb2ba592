using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays the camera paths of a group in order and calls back after the last one. The screen can fade to black between two
/// paths; fades started by other code are ignored.
/// </summary>
public sealed class CameraPathGroupComp
{
    private const float ClearTime = 0.5f;

    private readonly CameraPathGroupMC group;
    private Transform? camera;
    private Action? finishEvent;
    private CameraPathFlight? flight;
    private int next;
    private bool isFading;
    private bool hasJumped;

    public CameraPathGroupComp(CameraPathGroupMC group)
    {
        this.group = group;
        UIEvents.IsBlack.Listen(OnBlack);
    }

    public void Play(Transform camera, Action? finishEvent)
    {
        (this.camera, this.finishEvent, next) = (camera, finishEvent, 0);
        if (group.m_cameraPathAnimas.Length == 0)
        {
            Finish();
        }
        else
        {
            GoOn();
        }
    }

    public void Play() => flight?.Play();

    public void Pause() => flight?.Pause();

    /// <summary>Skips the remaining paths. Only the first call has an effect.</summary>
    public void JumpToEnd()
    {
        if (!hasJumped)
        {
            (hasJumped, next) = (true, group.m_cameraPathAnimas.Length);
            GoOn();
        }
    }

    /// <summary>Stops without calling back, and destroys the group's scene object.</summary>
    public void Destroy()
    {
        UIEvents.IsBlack.Listen(OnBlack, isAdd: false);
        (finishEvent, isFading) = (null, false);
        flight?.Stop();
        flight = null;
        EngineObject.Destroy(group.Owner);
    }

    /// <summary>Starts the next path, after a fade to black if the path asks for one.</summary>
    private void GoOn()
    {
        flight?.Release();
        isFading = group.Fades(next);
        if (isFading)
        {
            FadeInAndOutPanel.SetSceneToBlack(group.FadeToBlackTime(next));
        }
        else
        {
            Begin();
        }
    }

    private void OnBlack()
    {
        if (isFading)
        {
            isFading = false;
            Begin();
        }
    }

    private void Begin()
    {
        flight?.Stop();
        flight = null;

        // Other code may have faded to black before the first path.
        if (next == 0 || group.Fades(next))
        {
            FadeInAndOutPanel.SetSceneToClear(ClearTime);
        }

        if (group.m_cameraPathAnimas.ElementAtOrDefault(next) is not { } animator)
        {
            Finish();
            return;
        }

        flight = new CameraPathFlight(camera!, animator, GoOn);
        flight.Begin(group.IsStartLerpMove(next++));
    }

    private void Finish()
    {
        var finished = finishEvent;
        finishEvent = null;
        finished?.Invoke();
    }
}
