using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>
/// Root component of the client after loading. Starts the framework and all managers, updates them in a fixed order, and
/// destroys them when the application quits or the player returns to the login. Main thread only.
/// </summary>
public sealed partial class Main : Component, IFrameUpdate, FleetEngine.ILateUpdate, IPhysicsUpdate, IApplicationEvents
{
    /// <summary>True if the framework was started.</summary>
    private bool isFrameworkStarted;
    private bool isForeground = true;
    private bool isApplicationQuit;
    private SceneObject? uiRoot;
    private SceneObject? launchPanel;
    private readonly FrameRateCounter fpsCounter = new();

    /// <summary>
    /// The current instance. After its destruction it stays set until the next one starts; null before the first.
    /// </summary>
    public static Main? Instance { get; private set; }

    /// <inheritdoc cref="ClientState.IsInitialized"/>
    public static bool m_haveInit
    {
        get => ClientState.IsInitialized;
        set => ClientState.IsInitialized = value;
    }

    /// <inheritdoc cref="ClientState.ResendsAllRequests"/>
    [Authored]
    public bool m_isAllResend
    {
        get => ClientState.ResendsAllRequests;
        set => ClientState.ResendsAllRequests = value;
    }

    /// <inheritdoc cref="ClientState.LimitsBattleEffects"/>
    [Authored]
    public bool isLimitBulletEffect
    {
        get => ClientState.LimitsBattleEffects;
        set => ClientState.LimitsBattleEffects = value;
    }

    /// <summary>True to add debug components to the objects of a battle, which show their data.</summary>
    [Authored]
    public bool m_battleInfoMC;

    public bool IsApplicationQuit => isApplicationQuit;

    /// <summary>Average frames per second in the last half second.</summary>
    public int GetCurrentFps() => (int)MathF.Round(fpsCounter.Rate);

    public void FrameUpdate()
    {
        ResManager.Instance.Update();
        AudioManager.Instance.Update();
        HttpRequestManager.Instance.Update();
        if (isFrameworkStarted)
        {
            FrameworkLoop.Update();
        }

        if (m_haveInit)
        {
            UpdateManagers();
            fpsCounter.AddFrame(Clock.UnscaledDelta);
            FrameworkLoop.LogicUpdate();
            UIEffectRenderManager.Instance.Update();
        }
    }

    public void LateUpdate()
    {
        if (isFrameworkStarted)
        {
            FrameworkLoop.LateUpdate();
        }

        if (m_haveInit)
        {
            LateUpdateManagers();
        }
    }

    public void PhysicsUpdate() => NetworkManager.Instance.FixedUpdate();

    /// <summary>Finds a child by its path. Returns null and logs an error if it is missing.</summary>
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

    void IApplicationEvents.OnPause(bool isPaused) => SetIsForeground(!isPaused);

    void IApplicationEvents.OnFocus(bool isFocused) => SetIsForeground(isFocused);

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
