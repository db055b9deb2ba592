using Orv;

namespace FleetClient;

// What stops, restarts and lights a battle.
public sealed partial class BattleManager
{
    private readonly PreviewLight previewLight = new();

    /// <summary>The line that broke has stopped the battle, which ran at this scale.</summary>
    private float? scaleBeforeLoss;

    /// <summary>Plays a battle that presents a device from its beginning.</summary>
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

    /// <summary>Lights a battle that presents a device, or gives the scene behind it its own light back.</summary>
    public void OpenDeviceShow(bool isOpen)
    {
        if (m_isInit && isOpen)
        {
            previewLight.Open(GameSceneManager.Instance.GetCurrSceneName());
        }
        else if (m_isInit)
        {
            previewLight.Close();
        }
    }

    /// <summary>
    /// A battle stands still while the line is broken. What stood still before, or has ended meanwhile, stays so.
    /// </summary>
    private void OnNetworkStateChange()
    {
        var clock = BattleTimeManager.Instance;
        if (!NetworkManager.Instance.IsConnectSuccess())
        {
            scaleBeforeLoss ??= clock.IsStopTime() ? null : clock.m_timeScale;
            clock.SetTimeScale(0f);
        }
        else
        {
            if (scaleBeforeLoss is { } scale && clock.IsStopTime()
                && !BattleGuideManager.Instance.IsStopBattleTime() && !IsInState(BattleManagerStateIdEnum.End))
            {
                clock.SetTimeScale(scale);
            }

            scaleBeforeLoss = null;
        }
    }
}
