using System.Globalization;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>Text above a fleet with its remaining travel time.</summary>
public sealed class DFInfoComp
{
    /// <summary>Seconds that a jump out of a galaxy takes if the setting is missing.</summary>
    private const long DefaultJumpSeconds = 10;

    private static readonly Color timeColor = new(1f, 0f, 0f);

    private readonly DFleet m_ownerDF;
    private readonly TextCus? m_textInfo;
    private bool m_isUpdateTime;

    /// <summary>Server time in milliseconds at which the fleet's jump ends.</summary>
    private long m_jumpEndTime;
    private long shownSeconds;

    public DFInfoComp(DFleet ownerFleet, TextCus? textInfo)
    {
        (m_ownerDF, m_textInfo) = (ownerFleet, textInfo);
        textInfo?.Color = timeColor;
        RefreshInfo();
    }

    /// <summary>Updates the remaining time. Call when the fleet's status has changed.</summary>
    public void RefreshInfo()
    {
        var status = m_ownerDF.m_fleetStatus;
        m_isUpdateTime = status is FleetStatus.MOVE or FleetStatus.NPC_TRACE or FleetStatus.NPC_BACK or FleetStatus.JUMPING;
        if (status == FleetStatus.JUMPING && m_ownerDF.m_dungeonFleet is { } record)
        {
            m_jumpEndTime = (ReadJumpSeconds() + record.jumpBeginTime) * 1000L;
        }

        shownSeconds = -1;
        UpdateMoveRestTime();
        m_textInfo?.Enabled = m_isUpdateTime;
    }

    public void Update()
    {
        if (m_isUpdateTime && FrameOptimizeManager.Instance.m_is8Frame)
        {
            UpdateMoveRestTime();
        }
    }

    public void UpdateMoveRestTime()
    {
        var remainingMs = m_ownerDF.m_dungeonFleet?.status == FleetStatus.JUMPING
            ? m_jumpEndTime - HeartBeatManager.Instance.ServerTpMsec
            : m_ownerDF.GetRestTimeL();
        remainingMs = Math.Max(remainingMs, 0L);
        if (remainingMs / 1000 != shownSeconds)
        {
            shownSeconds = remainingMs / 1000;
            m_textInfo?.Write($"{shownSeconds / 60 % 60:00}:{shownSeconds % 60:00}");
        }
    }

    private static long ReadJumpSeconds() =>
        long.TryParse(
            GameSettingCategory.Instance?.Get(GameSettingDefine.LEGION_GVE_JUMP_OUT_GALAXY_TIME_ID)?.settingValue,
            CultureInfo.InvariantCulture, out var seconds)
            ? seconds : DefaultJumpSeconds;
}
