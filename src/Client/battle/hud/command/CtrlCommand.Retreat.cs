using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Retreat button on the second page of the commands. A second press has to confirm the retreat.
public sealed partial class CtrlCommand
{
    private const int RetreatVoiceId = 25;

    /// <summary>Scroll position from which the second page counts as the current one.</summary>
    private const float SecondPageX = -200f;

    /// <summary>
    /// Seconds during which the confirmation ignores clicks, so that a double click on the first button doesn't confirm.
    /// </summary>
    private const double Pause = 0.4;

    private static readonly Color disabledColor = Color.White with { A = 0.5f };

    private readonly ButtonCus? btnRetreat;
    private readonly ButtonCus? btnRetreatYes;
    private readonly SceneObject? retreatRoot;
    private readonly SceneObject? retreatTip;
    private readonly ScrollRectCus? pages;
    private readonly ImageCus? firstPageLine;
    private readonly ImageCus? secondPageLine;

    /// <summary>True while at least one selected ship is retreating.</summary>
    private bool isRetreating;

    /// <summary>True while the confirmation button is shown.</summary>
    private bool isConfirming;
    private double confirmationTime;

    private bool CanRetreat => Ships.Exists(static ship =>
        ship.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition) != 1);

    private void AddOrRemoveRetreatListeners(bool isAdd)
    {
        if (isAdd)
        {
            btnRetreat?.Clicked += BeginRetreat;
            btnRetreatYes?.Clicked += Retreat;
            pages?.Scrolled += ShowPage;
            Fingers.TouchBegan += OnFingerDown;
        }
        else
        {
            btnRetreat?.Clicked -= BeginRetreat;
            btnRetreatYes?.Clicked -= Retreat;
            pages?.Scrolled -= ShowPage;
            Fingers.TouchBegan -= OnFingerDown;
        }
    }

    private void ShowOrHideRetreat() => retreatRoot?.Active =
        BattleRDataManager.Instance.m_battleRData?.m_hideEscape == false
        && BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);

    private void ShowConfirmation(bool isShown)
    {
        isConfirming = isShown && !isRetreating;
        btnRetreat?.Owner.Active = !isRetreating;
        btnRetreatYes?.Owner.Active = isConfirming;
        retreatTip?.Active = isRetreating;
    }

    private void BeginRetreat()
    {
        if (!isRetreating && CheckRetreatAllowed())
        {
            confirmationTime = Clock.UnscaledNow;
            ShowConfirmation(true);
        }
    }

    /// <summary>The confirmation button stays visible until the ships have started to retreat.</summary>
    private void Retreat()
    {
        if (!isRetreating && Clock.UnscaledNow > confirmationTime + Pause && CheckRetreatAllowed())
        {
            AudioManager.Instance.PlayVoice(RetreatVoiceId);
            Order(EngineControlStateEnum.Retreat);
        }
    }

    private bool CheckRetreatAllowed()
    {
        var canRetreat = CanRetreat;
        if (!canRetreat)
        {
            CSharpCallLuaPort.Instance.ShowFlutter(LanguageManager.Instance.GetText(TextIdDefine.Id_CtrlCommand_Text_2));
        }

        return canRetreat;
    }

    /// <summary>Updates the page indicator. Scrolling back to the first page cancels the confirmation.</summary>
    private void ShowPage(Vector2 position)
    {
        var isSecond = pages?.Content?.AnchoredPosition.X < SecondPageX;
        firstPageLine?.Color = isSecond ? disabledColor : Color.White;
        secondPageLine?.Color = isSecond ? Color.White : disabledColor;
        if (!isSecond && isConfirming)
        {
            ShowConfirmation(false);
        }
    }

    /// <summary>A touch outside the panel cancels the confirmation.</summary>
    private void OnFingerDown(Finger finger)
    {
        if (isConfirming && root is not null
            && !UiRect.Of(root).ContainsScreenPoint(finger.Position, UIManagerBase.Instance.UICamera))
        {
            ShowConfirmation(false);
        }
    }
}
