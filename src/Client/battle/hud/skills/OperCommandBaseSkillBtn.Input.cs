using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Touch input of device buttons. A tap uses the devices at once. A long press aims them and fires when the finger is lifted,
// unless it is over the cancel button. Replays ignore both.
public abstract partial class OperCommandBaseSkillBtn
{
    private LongPressComp? m_longPressComp;
    private bool m_isPointDown;

    /// <summary>
    /// True while range and target indicators are shown: a finger is down and one of the devices can be used.
    /// </summary>
    private bool areHintsShown;

    /// <summary>True if the current press was handled as a long press, so the click event at its end is ignored.</summary>
    private bool wasLongPress;

    /// <summary>
    /// True if the current press has already shown why the devices can't be used. Avoids repeated messages.
    /// </summary>
    private bool hasShownReason;

    /// <summary>Localized description of the device.</summary>
    protected abstract string SkillDesc { get; }

    /// <summary>Text that adds the remaining uses to the description.</summary>
    protected abstract int DescriptionTextId { get; }

    /// <summary>True if the cancel button is needed while aiming.</summary>
    protected abstract bool IsShowCSBtn { get; }

    /// <summary>True from pressing the button until the finger is lifted, wherever the finger moves.</summary>
    protected bool IsPointDown => m_isPointDown;

    protected bool IsLongPress => m_longPressComp?.IsLongPress ?? false;

    /// <summary>Battlefield position under the finger. Null if the finger is not over the battlefield.</summary>
    protected Vector3? AimedPosition =>
        m_isPointDown && IsSkillHintFollowFinger
        && BattleSceneOperUtil.GetRayPointByTerrain(m_longPressComp!.LPFinger!.Position, out var position) ? position : null;

    /// <summary>
    /// True if the finger has moved from the button to the battlefield. The cancel button counts as battlefield.
    /// </summary>
    protected bool IsSkillHintFollowFinger => m_longPressComp?.LPFinger is { } finger
        && (!finger.IsOverUi || finger.CheckCurrentNameContain(OCCancelSkillButton.Name, isEquals: true));

    /// <summary>True if one of the devices can be used now.</summary>
    /// <param name="isShowMsg">True to show a message above each ship whose device can't be used.</param>
    protected abstract bool IsUsable(bool isShowMsg);

    /// <summary>Uses the devices, or shows above the ships why they can't be used.</summary>
    /// <param name="position">Target position. Null to use each ship's own target.</param>
    protected abstract void Fire(Vector3? position);

    /// <summary>Shows the range and target indicators.</summary>
    protected abstract void ShowHints();

    protected abstract void HideHints();

    protected abstract void ColorHints(bool isWarning);

    /// <summary>Moves the target indicators to the current aim. Called every frame while the button is pressed.</summary>
    protected virtual void UpdateTargetHints()
    {
    }

    protected virtual void PointerDownCB()
    {
    }

    /// <summary>Hides the indicators and, after a long press, fires or cancels. Called when the finger is lifted.</summary>
    protected virtual void PointerUpCB()
    {
        SetHintsVisible(false);
        if (!IsLongPress)
        {
            return;
        }

        wasLongPress = true;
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

    /// <summary>Fires the aimed devices. Called when a long press ends without being cancelled.</summary>
    protected virtual void OnRelease() => Fire(null);

    /// <summary>Cancels aiming. Called when a long press ends on the cancel button.</summary>
    protected virtual void OnCancel()
    {
    }

    /// <summary>Fires the devices without aiming. Called for a tap.</summary>
    protected virtual void OnClickSkillBtn()
    {
        if (CanTrigger())
        {
            Fire(null);
        }
    }

    protected virtual void OnCancelBtnStateChange(bool isEnter)
    {
        if (areHintsShown)
        {
            ColorHints(isEnter);
        }
    }

    /// <summary>True if one of the devices can be used now. Otherwise shows the reason to the player.</summary>
    protected bool CanTrigger()
    {
        var canTrigger = IsUsable(isShowMsg: !hasShownReason);
        hasShownReason |= !canTrigger;
        return canTrigger;
    }

    /// <summary>Explains above the button that it must be dragged, if one of the devices can be used.</summary>
    protected void ShowDragHint()
    {
        if (IsUsable(isShowMsg: false))
        {
            m_operCommandSkillCtrlPanel?.ShowHint(
                LanguageManager.Instance.GetText(TextIdDefine.Id_OperCommandBaseSkillBtn_Text_0), m_rootGO!.Transform);
        }
    }

    protected void ShowOrHideCSBtn(bool isShow) => m_operCommandSkillCtrlPanel?.SetCancelSkillBtnShowOrHide(isShow);

    protected bool IsEnterCancelSkillBtn => m_operCommandSkillCtrlPanel?.IsEnterCancelSkillButton() ?? false;

    private void AddUIEvent(ButtonCus button)
    {
        // The long-press detector must register first, so that it still reports a long press when the pointer-up event is
        // handled here.
        UIUtil.AddUIEventByET(button, PointerEventKind.Down, OnPointerDown);
        UIUtil.AddUIEventByET(button, PointerEventKind.Up, OnPointerUp);
        button.Clicked += OnClick;
    }

    private void OnPointerDown(PointerEvent pointer)
    {
        if (!BattleRDataManager.Instance.IsLOGMode && m_btn?.CanInteract == true)
        {
            (m_isPointDown, wasLongPress, hasShownReason) = (true, false, false);
            PointerDownCB();
        }
    }

    private void OnPointerUp(PointerEvent pointer)
    {
        if (m_isPointDown)
        {
            PointerUpCB();
            m_isPointDown = false;
            if (!wasLongPress && UiEvents.FindHandler<IPointerClickHandler>(pointer.Hit) != m_btn?.Owner)
            {
                OnCancel(); // a short press that left the button: no click follows
            }
        }
    }

    private void OnClick()
    {
        if (!wasLongPress && !BattleRDataManager.Instance.IsLOGMode)
        {
            OnClickSkillBtn();
        }
    }

    private void OnLongPressBeginCB()
    {
        if (m_isPointDown)
        {
            m_operCommandSkillCtrlPanel?.ShowSkillDesc(
                LanguageManager.Instance.GetText(DescriptionTextId, SkillDesc, useCount), m_rootGO!.Transform);
        }
    }

    private void OnLongPressEndCB()
    {
        HideDescription();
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

            SetHintsVisible(IsUsable(isShowMsg: false));
            if (areHintsShown)
            {
                UpdateTargetHints();
            }
        }
    }

    protected void SetHintsVisible(bool isShow)
    {
        if (isShow == areHintsShown)
        {
            return;
        }

        areHintsShown = isShow;
        if (isShow)
        {
            ShowHints();
        }
        else
        {
            HideHints();
        }
    }

    /// <summary>Cancels aiming if another window takes the focus: that lifts the finger without the player.</summary>
    private void OnPause(bool isPaused)
    {
        if (isPaused)
        {
            CancelPress();
        }
    }

    private void CancelPress()
    {
        if (m_isPointDown)
        {
            HideDescription();
            SetHintsVisible(false);
            OnCancel();
            m_longPressComp?.IsLongPress = false;
            (m_isPointDown, wasLongPress) = (false, true);
        }
    }

    private void HideDescription()
    {
        ShowOrHideCSBtn(false);
        m_operCommandSkillCtrlPanel?.HideSkillDesc();
    }
}
