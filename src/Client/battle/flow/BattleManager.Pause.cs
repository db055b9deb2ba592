using Orv;

namespace FleetClient;

// Pause after a lost connection, restart and lighting.
public sealed partial class BattleManager
{
    private readonly PreviewLight previewLight = new();

    /// <summary>Time scale before the connection was lost. Null if the battle was already paused.</summary>
    private float? savedTimeScale;

    /// <summary>Restarts a device preview.</summary>
    public void Reset() => PlayDeviceShow();

    public void PlayDeviceShow()
    {
        if (m_isInit)
        {
            BattleTimeManager.Instance.Reset();
            LocalServerManager.Instance.Reset();
            SPManager.Instance.Reset();
            ProcessorManager.Instance.Reset();
            MonoBridge.Instance.ResetDroneForDeviceShow();
        }
    }

    /// <summary>Sets the lighting for a device preview, or restores that of the scene behind it.</summary>
    public void OpenDeviceShow(bool isOpen)
    {
        if (m_isInit && isOpen)
        {
            previewLight.Open(GameSceneManager.Instance.GetCurrSceneName());
        }
        else if (m_isInit)
        {
            previewLight.RestoreLighting();
        }
    }

    /// <summary>
    /// Pauses the battle while the connection is lost. Afterwards the battle continues, unless it was already paused before,
    /// was paused by a tutorial or has ended.
    /// </summary>
    private void OnNetworkStateChange()
    {
        var timeManager = BattleTimeManager.Instance;
        if (!NetworkManager.Instance.IsConnectSuccess())
        {
            savedTimeScale ??= timeManager.IsStopTime() ? null : timeManager.m_timeScale;
            timeManager.SetTimeScale(0f);
        }
        else
        {
            if (savedTimeScale is { } scale && timeManager.IsStopTime()
                && !BattleGuideManager.Instance.IsStopBattleTime() && !IsInState(BattleManagerStateIdEnum.End))
            {
                timeManager.SetTimeScale(scale);
            }

            savedTimeScale = null;
        }
    }
}
