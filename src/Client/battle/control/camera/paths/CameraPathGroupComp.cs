using FleetEngine;

namespace FleetClient;

/// <summary>
/// Flies a camera along the paths of a group, one after the other, and tells when all are flown. The picture may go black
/// between two of them; the fades of others don't count.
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

    /// <summary>Leaves out what is still to come. Works once.</summary>
    public void JumpToEnd()
    {
        if (!hasJumped)
        {
            (hasJumped, next) = (true, group.m_cameraPathAnimas.Length);
            GoOn();
        }
    }

    /// <summary>Tells nobody, and takes the group's object along.</summary>
    public void Destroy()
    {
        UIEvents.IsBlack.Listen(OnBlack, isAdd: false);
        (finishEvent, isFading) = (null, false);
        flight?.Stop();
        flight = null;
        EngineObject.Destroy(group.Owner);
    }

    /// <summary>Begins the next path, as soon as the picture is black if it asks for that.</summary>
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

        // The first one may begin in a dark that others have made.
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
