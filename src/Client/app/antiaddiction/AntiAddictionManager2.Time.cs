using static FleetClient.AuthenticationStateEnum;

namespace FleetClient;

// Remaining play time. All times are server times in milliseconds.
public sealed partial class AntiAddictionManager2
{
    private const long CheckIntervalMs = 10_000;
    private const long WarningTimeMs = 600_000;

    private const string TimeIsUp =
        "    您当前为<color=yellow>未成年账号</color>，已被纳入防沉迷系统。根据国家新闻出版署《关于防止未成年人沉迷网络游戏的通知》，"
        + "《关于进一步严格管理切实防止未成年人沉迷网络游戏通知》，网络游戏仅可在周五、周六、周日和法定节假日每日20时至21时向未成年人提供"
        + "60分钟网络游戏服务。当前时间段<color=yellow>无法游玩</color>，请合理安排时间。";

    private long playTimeEnd;
    private long nextCheckTime;

    /// <summary>
    /// The warning and the final message are shown once per session, even if the server grants more time later.
    /// </summary>
    private bool wasWarned;
    private bool hasShownTimeUp;

    private static long ServerNow => HeartBeatManager.Instance.ServerTpMsec;

    /// <summary>Checks the time every 10 seconds, except during battles and before the first scene.</summary>
    public override void Update()
    {
        if (m_isInit && GetAuthenticationState() != None && ServerNow >= nextCheckTime && !Ports.Battle.IsEntered
            && GameSceneManager.Instance.GetCurrSceneName().Length > 0)
        {
            nextCheckTime = ServerNow + CheckIntervalMs;
            CheckGameTime();
        }
    }

    /// <summary>Warns the player shortly before the time is up, and ends the session when it is.</summary>
    public void CheckGameTime()
    {
        if (!IsActive)
        {
            return;
        }

        if (!wasWarned && !IsInGameTime(WarningTimeMs))
        {
            wasWarned = true;
            UIManagerCS.Instance.OpenCS(PanelIdEnum.AntiAddictionRemainTimePanel, isAsync: true);
        }
        else if (!hasShownTimeUp && !IsInGameTime(0))
        {
            hasShownTimeUp = true;
            BackToLogin.ShowMessage(TimeIsUp);
        }
    }

    /// <summary>
    /// With 0, returns whether any time is left. With a greater value, returns false only during that many milliseconds
    /// before the end.
    /// </summary>
    public bool IsInGameTime(long warningMs)
    {
        if (!IsActive || GetAuthenticationState() is None or Adult)
        {
            return true;
        }

        return warningMs < 1
            ? ServerNow < playTimeEnd
            : ServerNow < playTimeEnd - warningMs || ServerNow >= playTimeEnd;
    }

    /// <summary>Suppresses the warning if it is already due.</summary>
    public void CheckRemainTimeTV() => wasWarned |= !IsInGameTime(WarningTimeMs);

    /// <summary>Remaining time in milliseconds, never negative.</summary>
    public long GetRemainTime() => Math.Max(playTimeEnd - ServerNow, 0);

    private void ResetTime() => (playTimeEnd, nextCheckTime, wasWarned, hasShownTimeUp) = (0, 0, false, false);
}
