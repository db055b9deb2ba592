/*
 * Plays the launch hint of a tactical device in its preview. Init loads the device's settings and
 * has to come first, Show puts the button in its starting state, and Begin chooses by m_launchType
 * between a press and a drag line. The press is a chain of two pooled timers: the first waits for
 * the configured delay, the second hides the finger and plays the button's tween. The line is a
 * sequence that widens m_lineRT and then fires the device from the own ships at m_endPos. Stop can
 * interrupt both, and Destroy gives the timers back, so no call may follow it.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Animated tutorial hand for a device preview: presses the device's button or drags from it to the target. Only for
/// tactical devices.
/// </summary>
internal sealed class LaunchHint
{
    private const int Line = 2;
    /// <summary>
    /// Value of deviceType that this class accepts; it equals Line by number only, as that one
    /// belongs to launchType.
    /// </summary>
    private const int Tactical = 2;
    private const float PressTime = 1.08f;
    /// <summary>
    /// Seconds the line takes to reach its full width, whatever the distance to the target.
    /// </summary>
    private const float LineTime = 1.1f;

    /// <summary>The line's image is scaled to a quarter, so its length is multiplied by 4.</summary>
    private const float LineStretch = 4f;

    private readonly SceneObject? m_skillBtnGO;
    private readonly UITweenGroupController? m_skillRootTGC;
    private readonly LoadedSprite icon;
    private readonly Image? m_skillImg;
    private readonly SceneObject? m_fingerEffGo;
    private readonly UiRect? m_lineRT;
    private readonly UiRect? m_lineFLRT;
    /// <summary>
    /// Moved between two parents by WayTo to measure a distance; the line is skipped if it is null.
    /// </summary>
    private readonly UiRect? m_tempRT;
    private readonly TimerWraper m_realBeginFingerEffectTW;
    private readonly TimerWraper m_endFingerEffectTW;
    private Sequence? m_sequence;
    private DeviceSubTypeEnum deviceSubType;
    private bool m_isTactical;
    private int m_launchType;
    private float m_delayTime;
    private Vector3 m_endPos;

    public LaunchHint(UIReference? widgets)
    {
        m_skillBtnGO = widgets.Need<UiRect>("BtnSkillRoot")?.Owner;
        m_skillRootTGC = m_skillBtnGO?.GetComponent<UITweenGroupController>();
        m_skillImg = widgets.Need<ImageCus>("ImageIcon");
        icon = new LoadedSprite(m_skillImg);
        m_fingerEffGo = widgets.Need<UiRect>("Notice_Pre")?.Owner;
        (m_lineRT, m_lineFLRT) = (widgets.Need<UiRect>("Line"), widgets.Need<UiRect>("LineFL"));
        m_tempRT = widgets.Need<UiRect>("LineTemp");
        m_realBeginFingerEffectTW = TimerWraperPool.Instance.Get(RealBeginFingerEffect);
        m_endFingerEffectTW = TimerWraperPool.Instance.Get(EndFingerEffect);
    }

    public void Init(int deviceId)
    {
        // Ends what still runs for the last device before the fields below are overwritten.
        Stop();
        m_skillBtnGO?.Active = false;
        // Reset before the lookup, so that an unknown or different kind of device leaves Show and
        // Begin without effect.
        m_isTactical = false;
        if (DeviceCategory.Instance?.Get(deviceId) is not { deviceType: Tactical } device)
        {
            return;
        }

        (m_isTactical, deviceSubType) = (true, (DeviceSubTypeEnum)device.subType);
        if (DeviceShowCategory.Instance?.Get(device.deviceShowId) is { } show)
        {
            m_delayTime = BattleMathf.MillisecondToSecond(show.uiEffectDelay);
            m_launchType = show.launchType;
            // Takes the first and third entries as X and Z, so [8, 3, 20] becomes (8, 0, 20). A
            // null or shorter list gives the zero vector. LineFingerEffect fills in Y.
            m_endPos = show.targetPos is [var x, _, var z, ..] ? new Vector3(x, 0, z) : default;
        }

        if (!string.IsNullOrEmpty(device.skillIconRN))
        {
            icon.Show(ResPathTypeEnum.BattleSkillIcon, device.skillIconRN);
            m_skillImg?.SetNativeSize();
        }
    }

    /// <summary>Shows the button, not pressed yet, at the start of a preview.</summary>
    public void Show()
    {
        if (m_isTactical)
        {
            // Stops a running hint first, so its timer cannot play the button's tween after the
            // reset below.
            Stop();
            m_skillRootTGC?.InitFrom();
            m_skillBtnGO?.Active = true;
        }
    }

    public void Begin()
    {
        if (!m_isTactical)
        {
            return;
        }

        if (m_launchType == Line)
        {
            LineFingerEffect();
        }
        else if (m_delayTime <= 0)
        {
            // The argument is not read; the parameter is there because the method also serves as a
            // timer callback.
            RealBeginFingerEffect(isOver: true);
        }
        else
        {
            m_realBeginFingerEffectTW.Start(false, nameof(LaunchHint), m_delayTime);
        }
    }

    public void Stop()
    {
        m_realBeginFingerEffectTW.Stop();
        m_endFingerEffectTW.Stop();
        m_sequence?.Kill();
        // Dropped after the kill, so later calls do not act on a finished sequence.
        m_sequence = null;
        m_fingerEffGo?.Active = false;
        m_lineRT?.Owner.Active = false;
    }

    public void Destroy()
    {
        m_sequence?.Kill();
        // The pool may hand a released timer to another user, so it must not be started or stopped
        // from here again.
        TimerWraperPool.Instance.Release(m_realBeginFingerEffectTW);
        TimerWraperPool.Instance.Release(m_endFingerEffectTW);
        icon.Destroy();
    }

    private void RealBeginFingerEffect(bool isOver)
    {
        m_fingerEffGo?.Active = true;
        // The finger stays for 1.08 s, and only then does EndFingerEffect play the button's tween.
        m_endFingerEffectTW.Start(false, nameof(LaunchHint), PressTime);
    }

    private void EndFingerEffect(bool isOver)
    {
        m_fingerEffGo?.Active = false;
        m_skillRootTGC?.PlayForward();
    }

    private void LineFingerEffect()
    {
        if (m_lineRT is null || m_tempRT is null || m_skillBtnGO is null)
        {
            return;
        }

        m_sequence?.Kill();
        // The configured target has no height, so it is raised to the battlefield before it is
        // projected, and the ships later receive the raised point.
        m_endPos.Y = BattleDefine.BattlefieldHeight;
        var way = WayTo(m_endPos);
        // Taking Y and X separately keeps the quadrant: (-3, 4) gives about 127 degrees, not -53.
        // Its length of 5 makes the final width 20.
        var angle = float.RadiansToDegrees(PortableMath.Atan2(way.Y, way.X));
        m_lineRT.Transform.LocalEuler = new Vector3(0, 0, angle);
        m_lineFLRT?.Transform.LocalEuler = new Vector3(0, 0, -angle);
        // Read once, because each tween step writes the full size and must leave the height
        // unchanged.
        var height = m_lineRT.SizeDelta.Y;
        m_lineRT.SizeDelta = new Vector2(0, height);
        m_lineRT.Owner.Active = true;
        m_sequence = new Sequence()
            .Append(Tweens.FromTo(
                0f, LineStretch * way.Length(), LineTime, width => m_lineRT.SizeDelta = new Vector2(width, height)))
            .AppendCallback(LineFingerEffectOver);
    }

    /// <summary>Converts a world position to a vector from the button to that position in the preview image.</summary>
    private Vector2 WayTo(Vector3 place)
    {
        var home = m_tempRT!.Transform.Parent;
        m_tempRT.AnchoredPosition = BattleMathf.WorldToScreenPointSkillPre(place);
        // Under the button, the local position is the vector wanted, provided that SetParent
        // leaves the rectangle where it is on screen. It goes back to its old parent below, since
        // the projected position is only valid there.
        m_tempRT.Transform.SetParent(m_skillBtnGO!.Transform);
        var way = m_tempRT.Transform.LocalPosition;
        m_tempRT.Transform.SetParent(home);
        return new Vector2(way.X, way.Y);
    }

    private void LineFingerEffectOver()
    {
        m_lineRT?.Owner.Active = false;
        var ships = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId);
        // A null list ends the loop at once. Otherwise each ship of the own camp gets the same
        // device type and target.
        for (var i = 0; i < ships?.Count; i++)
        {
            ships[i].TriggerTacticalDevice(deviceSubType, true, m_endPos);
        }
    }
}
