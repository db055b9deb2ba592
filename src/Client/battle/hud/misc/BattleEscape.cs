using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Exit button of the battle. The first click asks for confirmation, the second makes the player's ships retreat. A touch
/// anywhere else cancels.
/// </summary>
public sealed class BattleEscape
{
    private const int Voice = 24;

    /// <summary>Minimum duration of a retreat, in seconds of battle time.</summary>
    private const float MinRetreatSeconds = 2f;

    /// <summary>
    /// Name of the overlay with which scripts highlight a UI element. Touches on it don't cancel the confirmation.
    /// </summary>
    private const string Pointer = "CircleMask";

    private static readonly Vector2 hiddenTipPosition = new(3000, 33);
    private static readonly Vector2 timerTipPosition = new(108, 9);

    private readonly ButtonCus? exitButton;
    private readonly ButtonCus? confirmExitButton;
    private readonly TextCus? textEscDesc;
    private readonly ImageCus? imgConfim;
    private readonly ImageCus? imgConfimTips;
    private readonly BattleTimerWraper retreatTimer = BattleTimerWraperPool.Instance.Get(null);

    /// <summary>Localized name of the action, which differs in test battles.</summary>
    private readonly string escText = Text(BattleRDataManager.Instance.IsInBattleType(FightType.Test)
        ? TextIdDefine.Id_BattleEscape_Text_2 : TextIdDefine.Id_BattleEscape_Text_3);

    private bool isRetreating;

    public BattleEscape(UIReference? uiReference)
    {
        exitButton = uiReference.Find<ButtonCus>("BtnEscBattle");
        confirmExitButton = uiReference.Find<ButtonCus>("BtnEscBattleYes");
        textEscDesc = uiReference.Find<TextCus>("TextEscDesc");
        imgConfim = uiReference.Find<ImageCus>("ImgConfim");
        imgConfimTips = uiReference.Find<ImageCus>("ImgConfimTips");
        uiReference.Find<TextCus>("EscTxt")?.text = escText;
        SetEscBtnActive(BattleRDataManager.Instance.m_battleRData?.m_hideEscape != true);
        Fingers.TouchBegan += OnFingerTap;
        exitButton?.Clicked += OnClickBtnEsc;
        confirmExitButton?.Clicked += OnClickBtnEscYes;
        AddOrRemoveListeners(isAdd: true);
    }

    /// <summary>Enables the exit button again when no ship is retreating any more.</summary>
    public void Update()
    {
        if (isRetreating && FrameOptimizeManager.Instance.m_is16Frame && retreatTimer.Finish
            && !IsAnyShipRetreating())
        {
            OnInterruptRetreat();
            if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare) && HaveAllShipsLeft())
            {
                ProcessorManager.Instance.PreparedEnd(); // no ship is left to place
            }
        }
    }

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        Fingers.TouchBegan -= OnFingerTap;
        exitButton?.Clicked -= OnClickBtnEsc;
        confirmExitButton?.Clicked -= OnClickBtnEscYes;
        BattleTimerWraperPool.Instance.Release(retreatTimer);
    }

    private static string Text(int id, params object?[] values) => LanguageManager.Instance.GetText(id, values);

    private static bool IsAnyShipRetreating() =>
        SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_mainViewRoleId)
            ?.Exists(static ship => ship.IsInState(SpaceshipStateIdEnum.Retreating)) == true;

    private static bool HaveAllShipsLeft() =>
        SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_mainViewRoleId)
            ?.TrueForAll(static ship => ship.IsInState(SpaceshipStateIdEnum.RetreatSuccess)) == true;

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.EscapeAllowed.Listen(SetEscBtnActive, isAdd);
        BattleEvents.RetreatInterrupted.Listen(OnInterruptRetreat, isAdd);
    }

    private void SetEscBtnActive(bool isActive)
    {
        exitButton?.Owner.Active = isActive;
        confirmExitButton?.Owner.Active = false;
    }

    /// <summary>Closes the confirmation. Keeps the exit button hidden if it was.</summary>
    private void CloseConfirmation() =>
        SetEscBtnActive(exitButton?.Owner.Active == true || confirmExitButton?.Owner.Active == true);

    private void OnInterruptRetreat()
    {
        isRetreating = false;
        CloseConfirmation();
    }

    private void OnClickBtnEsc()
    {
        if (IsRetreatForbidden(TextIdDefine.Id_BattleEscape_Text_4))
        {
            return;
        }

        ShowQuestion(TextIdDefine.Id_BattleEscape_Text_0, isAsking: true);
        exitButton?.Owner.Active = false;
        confirmExitButton?.Owner.Active = true;
    }

    private void OnClickBtnEscYes()
    {
        if (IsRetreatForbidden(TextIdDefine.Id_BattleEscape_Text_5) || isRetreating)
        {
            return;
        }

        AudioManager.Instance.PlayVoice(Voice);
        isRetreating = true;
        retreatTimer.Start(false, nameof(BattleEscape), MinRetreatSeconds);
        ShowQuestion(TextIdDefine.Id_BattleEscape_Text_1, isAsking: false);
        SPManager.Instance.Retreat(BattleRDataManager.Instance.m_ownSideCampId);
    }

    private void OnFingerTap(Finger finger)
    {
        if (!isRetreating && confirmExitButton?.Owner is { Active: true } confirmButton
            && !finger.CheckStartName(Pointer) && !finger.CheckStartObjContain(confirmButton))
        {
            SetEscBtnActive(true);
        }
    }

    private void ShowQuestion(int textId, bool isAsking)
    {
        textEscDesc?.text = Text(textId, escText);
        imgConfim?.Owner.Active = isAsking;
        imgConfimTips?.UiRect.AnchoredPosition = isAsking ? hiddenTipPosition : timerTipPosition;
    }

    /// <summary>True if one of the ships can't jump. Then also shows a message to the player.</summary>
    private static bool IsRetreatForbidden(int textId)
    {
        var isForbidden = SPManager.Instance.HaveSPForbiddenTransition(
            BattleRDataManager.Instance.m_ownSideCampId, RoleTypeEnum.MainViewRole);
        if (isForbidden)
        {
            CSharpCallLuaPort.Instance.ShowFlutter(Text(textId));
        }

        return isForbidden;
    }
}
