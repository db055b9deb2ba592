using System.Numerics;
using FleetEngine;

namespace FleetClient;

// A tap uses the devices at once. A hold aims them, and uses them when the finger is lifted, unless that is over the
// cancel button. Replays have neither.
public abstract partial class OperCommandBaseSkillBtn
{
    private LongPressComp? m_longPressComp;
    private bool m_isPointDown;

    /// <summary>The player sees where the devices would strike: while a finger is down and one of them can be used.</summary>
    private bool hasHints;

    /// <summary>The present press was a hold, which has been answered. The click that ends it is no tap.</summary>
    private bool isAnswered;

    /// <summary>The player knows why the devices can't be used. Once for each press is enough.</summary>
    private bool isExplained;

    protected abstract DeviceSubTypeEnum DeviceSubType { get; }

    /// <summary>What the device does.</summary>
    protected abstract string SkillDesc { get; }

    /// <summary>Whether there is anything to cancel.</summary>
    protected abstract bool IsShowCSBtn { get; }

    /// <summary>A finger has come down on it and is still there, wherever it has moved to.</summary>
    protected bool IsPointDown => m_isPointDown;

    protected bool IsLongPress => m_longPressComp?.IsLongPress ?? false;

    /// <summary>The place of the field under the finger; none while the finger is over something else.</summary>
    protected Vector3? AimedPlace =>
        m_isPointDown && IsSkillHintFollowFinger
        && BattleSceneOperUtil.GetRayPointByTerrain(m_longPressComp!.LPFinger!.Position, out var place) ? place : null;

    /// <summary>Whether the finger has left the button for the field. The cancel button lies over the field.</summary>
    protected bool IsSkillHintFollowFinger => m_longPressComp?.LPFinger is { } finger
        && (!finger.IsOverUi || finger.CheckCurrentNameContain(OCCancelSkillButton.Name, isEquals: true));

    /// <summary>Uses the devices, or says over the ships why not.</summary>
    /// <param name="place">Where; none for the ships' own targets.</param>
    protected abstract void Fire(Vector3? place);

    /// <summary>Shows how far the devices reach, and what marks their aim.</summary>
    protected abstract void ShowHints();

    protected abstract void HideHints();

    protected abstract void ColorHints(bool isRed);

    /// <summary>Moves the marks to where the devices would strike now. Called on each frame of a press.</summary>
    protected virtual void Aim()
    {
    }

    protected virtual void PointerDownCB()
    {
    }

    /// <summary>The finger is lifted.</summary>
    protected virtual void PointerUpCB()
    {
        SetHints(false);
        if (!IsLongPress)
        {
            return;
        }

        isAnswered = true;
        if (!CanTrigger())
        {
            return;
        }

        if (IsEnterCancelSkillBtn)
        {
            OnCancel();
        }
        else
        {
            OnRelease();
        }
    }

    /// <summary>The end of a hold.</summary>
    protected virtual void OnRelease() => Fire(null);

    /// <summary>The player has thought better of it.</summary>
    protected virtual void OnCancel()
    {
    }

    /// <summary>A tap.</summary>
    protected virtual void OnClickSkillBtn()
    {
        if (CanTrigger())
        {
            Fire(null);
        }
    }

    protected virtual void OnCancelBtnStateChange(bool isEnter)
    {
        if (hasHints)
        {
            ColorHints(isEnter);
        }
    }

    /// <summary>Whether one of the devices can be used now; otherwise the player is told why not.</summary>
    protected bool CanTrigger()
    {
        var can = SPSelectManager.Instance.IsCanTriggerTacticalDevice(DeviceSubType, isShowMsg: !isExplained);
        isExplained |= !can;
        return can;
    }

    protected void ShowOrHideCSBtn(bool isShow) => m_operCommandSkillCtrlPanel?.SetCancelSkillBtnShowOrHide(isShow);

    protected bool IsEnterCancelSkillBtn => m_operCommandSkillCtrlPanel?.IsEnterCancelSkillButton() ?? false;

    private void AddUIEvent(ButtonCus button)
    {
        // The long press hears of each event first, so that a hold is still one when the finger is lifted.
        UIUtil.AddUIEventByET(button, PointerEventKind.Down, OnPointerDown);
        UIUtil.AddUIEventByET(button, PointerEventKind.Up, OnPointerUp);
        button.Clicked += OnClick;
    }

    private void OnPointerDown(PointerEvent pointer)
    {
        if (!BattleRDataManager.Instance.IsLOGMode)
        {
            (m_isPointDown, isAnswered, isExplained) = (true, false, false);
            PointerDownCB();
        }
    }

    private void OnPointerUp(PointerEvent pointer)
    {
        if (m_isPointDown)
        {
            PointerUpCB();
            m_isPointDown = false;
        }
    }

    private void OnClick()
    {
        if (!isAnswered && !BattleRDataManager.Instance.IsLOGMode)
        {
            OnClickSkillBtn();
        }
    }

    private void OnLongPressBeginCB()
    {
        if (m_isPointDown)
        {
            m_operCommandSkillCtrlPanel?.ShowSkillDesc(SkillDesc, m_rootGO!.Transform);
        }
    }

    private void OnLongPressEndCB()
    {
        HideHelp();
        if (m_isPointDown)
        {
            PointerUpCB();
        }
    }

    private void UpdateAim()
    {
        m_longPressComp?.Update();
        if (m_isPointDown)
        {
            if (IsLongPress && IsShowCSBtn)
            {
                ShowOrHideCSBtn(true);
            }

            SetHints(SPSelectManager.Instance.IsCanTriggerTacticalDevice(DeviceSubType, isShowMsg: false));
            if (hasHints)
            {
                Aim();
            }
        }
    }

    protected void SetHints(bool isShow)
    {
        if (isShow == hasHints)
        {
            return;
        }

        hasHints = isShow;
        if (isShow)
        {
            ShowHints();
        }
        else
        {
            HideHints();
        }
    }

    private void LetGo()
    {
        if (m_isPointDown)
        {
            HideHelp();
            SetHints(false);
            OnCancel();
            m_longPressComp?.IsLongPress = false;
            (m_isPointDown, isAnswered) = (false, true);
        }
    }

    private void HideHelp()
    {
        ShowOrHideCSBtn(false);
        m_operCommandSkillCtrlPanel?.HideSkillDesc();
    }
}
