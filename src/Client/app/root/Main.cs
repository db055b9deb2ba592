using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>
/// The root of the client behind the start: starts the framework and all managers, runs them in their fixed order, and
/// ends them once, when the application quits or the player goes back to the login. It stands on the main object, below
/// the loader. Main thread.
/// </summary>
public sealed partial class Main : Component, IFrameUpdate, FleetEngine.ILateUpdate, IPhysicsUpdate, IApplicationEvents
{
    /// <summary>The framework has been started.</summary>
    private bool isInitET;
    private bool isForeground = true;
    private bool isApplicationQuit;
    private SceneObject? uiRoot;
    private SceneObject? coolLaunchPanel;
    private readonly FrameRateCounter frameRate = new();

    /// <summary>The present one; the last one once it has gone, none before the first.</summary>
    public static Main? Instance { get; private set; }

    /// <inheritdoc cref="ClientState.HaveInit"/>
    public static bool m_haveInit
    {
        get => ClientState.HaveInit;
        set => ClientState.HaveInit = value;
    }

    /// <inheritdoc cref="ClientState.IsAllResend"/>
    [Authored]
    public bool m_isAllResend
    {
        get => ClientState.IsAllResend;
        set => ClientState.IsAllResend = value;
    }

    /// <inheritdoc cref="ClientState.IsLimitBulletEffect"/>
    [Authored]
    public bool isLimitBulletEffect
    {
        get => ClientState.IsLimitBulletEffect;
        set => ClientState.IsLimitBulletEffect = value;
    }

    /// <summary>Whether developers' components tell what the objects of a battle hold.</summary>
    [Authored]
    public bool m_battleInfoMC;

    public bool IsApplicationQuit => isApplicationQuit;

    /// <summary>Frames a second, of the last half second.</summary>
    public int GetCurrentFps() => (int)MathF.Round(frameRate.Rate);

    public void FrameUpdate()
    {
        ResManager.Instance.Update();
        AudioManager.Instance.Update();
        HttpRequestManager.Instance.Update();
        if (isInitET)
        {
            FrameworkLoop.Update();
        }

        if (m_haveInit)
        {
            UpdateManagers();
            frameRate.Count(Clock.UnscaledDelta);
            FrameworkLoop.LogicUpdate();
            UIEffectRenderManager.Instance.Update();
        }
    }

    public void LateUpdate()
    {
        if (isInitET)
        {
            FrameworkLoop.LateUpdate();
        }

        if (m_haveInit)
        {
            LateUpdateManagers();
        }
    }

    public void PhysicsUpdate() => NetworkManager.Instance.FixedUpdate();

    /// <summary>The thing at a path below an object; none, with an error in the log, when it is missing.</summary>
    public static Transform? Find(Transform? root, string childName)
    {
        if (root is null || childName.Length == 0)
        {
            return null;
        }

        var child = root.Find(childName);
        if (child is null)
        {
            Logger.LogErrorUnlimited($"({root.Name}) can not find ({childName})");
        }

        return child;
    }

    void IApplicationEvents.OnPause(bool paused) => SetIsForeground(!paused);

    void IApplicationEvents.OnFocus(bool focused) => SetIsForeground(focused);

    void IApplicationEvents.OnQuit()
    {
        isApplicationQuit = true;
        End();
    }

    protected override void OnDestroyed() => End();

    private void SetIsForeground(bool isForeground)
    {
        if (this.isForeground != isForeground)
        {
            this.isForeground = isForeground;
            CommonEvents.Paused.Raise(!isForeground);
        }
    }
}
