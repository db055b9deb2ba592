/*
 * Demonstrates how a tactical device is launched, either with a finger effect on its button or
 * with a line growing from the button to the target. Init reads the device's configuration,
 * ShowButton resets and shows the button, and StartAnimation picks the variant; for other devices
 * the last two do nothing. A press runs through two timers, from ShowPress to EndPress. A line
 * runs as a sequence whose last step, OnDragLineEnd, triggers the device on the own ships.
 * StopAnimation ends either variant, and after Destroy the object must not be used, because its
 * timers are back in the pool.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Animated tutorial hand for a device preview: presses the device's button or drags from it to the target. Only for
/// tactical devices.
/// </summary>
internal sealed class DevicePreviewHand
{
    private const int Line = 2;
    /// <summary>
    /// Compared with deviceType, while Line is compared with launchType; the equal values have
    /// nothing to do with each other.
    /// </summary>
    private const int Tactical = 2;
    /// <summary>
    /// Seconds for which the finger effect stays visible before EndPress hides it.
    /// </summary>
    private const float PressTime = 1.08f;
    private const float LineTime = 1.1f;

    /// <summary>The line's image is scaled to a quarter, so its length is multiplied by 4.</summary>
    private const float LineStretch = 4f;

    private readonly SceneObject? m_skillBtnGO;
    private readonly UITweenGroupController? m_skillRootTGC;
    private readonly ImageSpriteLoader icon;
    private readonly Image? m_skillImg;
    private readonly SceneObject? m_fingerEffGo;
    private readonly UiRect? m_lineRT;
    private readonly UiRect? m_lineFLRT;
    /// <summary>
    /// Helper used by OffsetTo to convert coordinates; without it no line is shown.
    /// </summary>
    private readonly UiRect? measureRect;
    private readonly TimerWraper pressDelayTimer;
    private readonly TimerWraper pressEndTimer;
    private Sequence? m_sequence;
    private DeviceSubTypeEnum deviceSubType;
    private bool m_isTactical;
    private int m_launchType;
    private float m_delayTime;
    private Vector3 m_endPos;

    public DevicePreviewHand(UIReference? widgets)
    {
        m_skillBtnGO = widgets.Find<UiRect>("BtnSkillRoot")?.Owner;
        m_skillRootTGC = m_skillBtnGO?.GetComponent<UITweenGroupController>();
        m_skillImg = widgets.Find<ImageCus>("ImageIcon");
        icon = new ImageSpriteLoader(m_skillImg);
        m_fingerEffGo = widgets.Find<UiRect>("Notice_Pre")?.Owner;
        (m_lineRT, m_lineFLRT) = (widgets.Find<UiRect>("Line"), widgets.Find<UiRect>("LineFL"));
        measureRect = widgets.Find<UiRect>("LineTemp");
        pressDelayTimer = TimerWraperPool.Instance.Get(ShowPress);
        pressEndTimer = TimerWraperPool.Instance.Get(EndPress);
    }

    public void Init(int deviceId)
    {
        // A timer or sequence left from the previous device would otherwise go on with the values
        // of the new one.
        StopAnimation();
        m_skillBtnGO?.Active = false;
        m_isTactical = false;
        // Also fails when the table or the device is missing. As m_isTactical is already false,
        // the later calls then do nothing.
        if (DeviceCategory.Instance?.Get(deviceId) is not { deviceType: Tactical } device)
        {
            return;
        }

        (m_isTactical, deviceSubType) = (true, (DeviceSubTypeEnum)device.subType);
        if (DeviceShowCategory.Instance?.Get(device.deviceShowId) is { } deviceShow)
        {
            m_delayTime = BattleMathf.MillisecondToSecond(deviceShow.uiEffectDelay);
            m_launchType = deviceShow.launchType;
            // Needs at least three entries and skips the second, since the height is set in
            // ShowDragLine: [12, 7, 30] gives (12, 0, 30), while [12, 7] gives the zero vector.
            m_endPos = deviceShow.targetPos is [var x, _, var z, ..] ? new Vector3(x, 0, z) : default;
        }

        if (!string.IsNullOrEmpty(device.skillIconRN))
        {
            icon.ShowSprite(ResPathTypeEnum.BattleSkillIcon, device.skillIconRN);
            m_skillImg?.SetNativeSize();
        }
    }

    /// <summary>Shows the button, not pressed yet, at the start of a preview.</summary>
    public void ShowButton()
    {
        if (m_isTactical)
        {
            StopAnimation();
            // EndPress plays this tween group forward, so a repeated preview has to put it back to
            // its start.
            m_skillRootTGC?.InitFrom();
            m_skillBtnGO?.Active = true;
        }
    }

    public void StartAnimation()
    {
        if (!m_isTactical)
        {
            return;
        }

        // A line starts at once and ignores the delay. For a press, a uiEffectDelay of 500 waits
        // 0.5 s, and 0 shows the finger immediately.
        if (m_launchType == Line)
        {
            ShowDragLine();
        }
        else if (m_delayTime <= 0)
        {
            ShowPress(isOver: true);
        }
        else
        {
            pressDelayTimer.Start(false, nameof(DevicePreviewHand), m_delayTime);
        }
    }

    public void StopAnimation()
    {
        pressDelayTimer.Stop();
        pressEndTimer.Stop();
        m_sequence?.Kill();
        m_sequence = null;
        m_fingerEffGo?.Active = false;
        m_lineRT?.Owner.Active = false;
    }

    public void Destroy()
    {
        m_sequence?.Kill();
        TimerWraperPool.Instance.Release(pressDelayTimer);
        TimerWraperPool.Instance.Release(pressEndTimer);
        icon.Destroy();
    }

    private void ShowPress(bool isOver)
    {
        m_fingerEffGo?.Active = true;
        pressEndTimer.Start(false, nameof(DevicePreviewHand), PressTime);
    }

    private void EndPress(bool isOver)
    {
        m_fingerEffGo?.Active = false;
        m_skillRootTGC?.PlayForward();
    }

    private void ShowDragLine()
    {
        if (m_lineRT is null || measureRect is null || m_skillBtnGO is null)
        {
            return;
        }

        m_sequence?.Kill();
        // Set before measuring, and kept in the field because OnDragLineEnd passes the same point
        // to the ships.
        m_endPos.Y = BattleDefine.BattlefieldHeight;
        var offset = OffsetTo(m_endPos);
        // An offset of (3, 4) gives about 53 degrees and a length of 5, so the line grows to a
        // width of 4 * 5 = 20.
        var angle = float.RadiansToDegrees(PortableMath.Atan2(offset.Y, offset.X));
        m_lineRT.Transform.LocalEuler = new Vector3(0, 0, angle);
        m_lineFLRT?.Transform.LocalEuler = new Vector3(0, 0, -angle);
        var height = m_lineRT.SizeDelta.Y;
        // Starts at zero width, so the line does not appear with the length of its last run. The
        // height is kept, as the tween sets the whole size.
        m_lineRT.SizeDelta = new Vector2(0, height);
        m_lineRT.Owner.Active = true;
        m_sequence = new Sequence()
            .Append(Tweens.FromTo(
                0f, LineStretch * offset.Length(), LineTime, width => m_lineRT.SizeDelta = new Vector2(width, height)))
            .AppendCallback(OnDragLineEnd);
    }

    /// <summary>Converts a world position to a vector from the button to that position in the preview image.</summary>
    private Vector2 OffsetTo(Vector3 position)
    {
        // The position is set under the original parent and read under the button, which relies on
        // SetParent keeping the place on screen. The parent is restored afterwards so that the
        // next measurement starts from the same coordinates. ShowDragLine has already ruled out
        // null for both objects.
        var parent = measureRect!.Transform.Parent;
        measureRect.AnchoredPosition = BattleMathf.WorldToScreenPointSkillPre(position);
        measureRect.Transform.SetParent(m_skillBtnGO!.Transform);
        var offset = measureRect.Transform.LocalPosition;
        measureRect.Transform.SetParent(parent);
        return new Vector2(offset.X, offset.Y);
    }

    private void OnDragLineEnd()
    {
        m_lineRT?.Owner.Active = false;
        var ships = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId);
        // With a null list the comparison is false, so the loop does not run.
        for (var i = 0; i < ships?.Count; i++)
        {
            ships[i].TriggerTacticalDevice(deviceSubType, true, m_endPos);
        }
    }
}
