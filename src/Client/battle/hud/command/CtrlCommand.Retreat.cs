using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Retreat button on the second page of the commands. A second press has to confirm the retreat.
public sealed partial class CtrlCommand
{
    private const int retreatVoice = 25;

    /// <summary>Scroll position from which the second page counts as the current one.</summary>
    private const float secondPageX = -200f;

    /// <summary>
    /// Seconds during which the confirmation ignores clicks, so that a double click on the first button doesn't confirm.
    /// </summary>
    private const double Pause = 0.4;

    private static readonly Color pale = Color.White with { A = 0.5f };

    private readonly ButtonCus? btnRetreat;
    private readonly ButtonCus? btnRetreatYes;
    private readonly SceneObject? retreatRoot;
    private readonly SceneObject? retreatTip;
    private readonly ScrollRectCus? pages;
    private readonly ImageCus? firstLine;
    private readonly ImageCus? secondLine;

    /// <summary>True while at least one selected ship is retreating.</summary>
    private bool isRetreating;

    /// <summary>True while the confirmation button is shown.</summary>
    private bool isAsking;
    private double askedAt;

    private bool CanRetreat => Ships.Exists(static each =>
        each.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition) != 1);

    private void ListenRetreat(bool isAdd)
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

    private void AskToRetreat(bool asks)
    {
        isAsking = asks && !isRetreating;
        btnRetreat?.Owner.Active = !isRetreating;
        btnRetreatYes?.Owner.Active = isAsking;
        retreatTip?.Active = isRetreating;
    }

    private void BeginRetreat()
    {
        if (!isRetreating && IsAllowed())
        {
            askedAt = Clock.UnscaledNow;
            AskToRetreat(true);
        }
    }

    /// <summary>The confirmation button stays visible until the ships have started to retreat.</summary>
    private void Retreat()
    {
        if (!isRetreating && Clock.UnscaledNow > askedAt + Pause && IsAllowed())
        {
            AudioManager.Instance.PlayVoice(retreatVoice);
            Order(EngineControlStateEnum.Retreat);
        }
    }

    private bool IsAllowed()
    {
        var can = CanRetreat;
        if (!can)
        {
            CSharpCallLuaPort.Instance.ShowFlutter(LanguageManager.Instance.GetText(TextIdDefine.Id_CtrlCommand_Text_2));
        }

        return can;
    }

    /// <summary>Updates the page indicator. Scrolling back to the first page cancels the confirmation.</summary>
    private void ShowPage(Vector2 position)
    {
        var isSecond = pages?.Content?.AnchoredPosition.X < secondPageX;
        firstLine?.Color = isSecond ? pale : Color.White;
        secondLine?.Color = isSecond ? Color.White : pale;
        if (!isSecond && isAsking)
        {
            AskToRetreat(false);
        }
    }

    /// <summary>A touch outside the panel cancels the confirmation.</summary>
    private void OnFingerDown(Finger finger)
    {
        if (isAsking && root is not null
            && !UiRect.Of(root).ContainsScreenPoint(finger.Position, UIManagerBase.Instance.UICamera))
        {
            AskToRetreat(false);
        }
    }
}
