using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays the camera paths of a group in order and calls back after the last one. The screen can fade to black between two
/// paths; fades started by other code are ignored.
/// </summary>
public sealed class CameraPathGroupComp
{
    private const float FadeFromBlackTime = 0.5f;

    private readonly CameraPathGroupMC pathGroup;
    private Transform? camera;
    private Action? onFinished;
    private CameraPathFlight? flight;
    private int nextIndex;
    private bool isFading;
    private bool hasJumped;

    public CameraPathGroupComp(CameraPathGroupMC group)
    {
        this.pathGroup = group;
        UIEvents.FadedToBlack.Listen(OnBlack);
    }

    public void Play(Transform camera, Action? onFinished)
    {
        (this.camera, this.onFinished, nextIndex) = (camera, onFinished, 0);
        if (pathGroup.m_cameraPathAnimas.Length == 0)
        {
            Finish();
        }
        else
        {
            StartNextPath();
        }
    }

    public void Play() => flight?.Play();

    public void Pause() => flight?.Pause();

    /// <summary>Skips the remaining paths. Only the first call has an effect.</summary>
    public void JumpToEnd()
    {
        if (!hasJumped)
        {
            (hasJumped, nextIndex) = (true, pathGroup.m_cameraPathAnimas.Length);
            StartNextPath();
        }
    }

    /// <summary>Stops without calling back, and destroys the group's scene object.</summary>
    public void Destroy()
    {
        UIEvents.FadedToBlack.Listen(OnBlack, isAdd: false);
        (onFinished, isFading) = (null, false);
        flight?.Stop();
        flight = null;
        EngineObject.Destroy(pathGroup.Owner);
    }

    /// <summary>Starts the next path, after a fade to black if the path asks for one.</summary>
    private void StartNextPath()
    {
        flight?.Release();
        isFading = pathGroup.HasFade(nextIndex);
        if (isFading)
        {
            FadeInAndOutPanel.SetSceneToBlack(pathGroup.FadeToBlackTime(nextIndex));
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
        if (nextIndex == 0 || pathGroup.HasFade(nextIndex))
        {
            FadeInAndOutPanel.SetSceneToClear(FadeFromBlackTime);
        }

        if (pathGroup.m_cameraPathAnimas.ElementAtOrDefault(nextIndex) is not { } animator)
        {
            Finish();
            return;
        }

        flight = new CameraPathFlight(camera!, animator, StartNextPath);
        flight.Begin(pathGroup.IsStartLerpMove(nextIndex++));
    }

    private void Finish()
    {
        var callback = onFinished;
        onFinished = null;
        callback?.Invoke();
    }
}
