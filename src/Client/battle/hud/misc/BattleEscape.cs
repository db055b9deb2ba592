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
    private const float LeastTime = 2f;

    /// <summary>
    /// Name of the overlay with which scripts highlight a UI element. Touches on it don't cancel the confirmation.
    /// </summary>
    private const string Pointer = "CircleMask";

    private static readonly Vector2 outOfView = new(3000, 33);
    private static readonly Vector2 besideText = new(108, 9);

    private readonly ButtonCus? btnEsc;
    private readonly ButtonCus? btnEscYes;
    private readonly TextCus? textEscDesc;
    private readonly ImageCus? imgConfim;
    private readonly ImageCus? imgConfimTips;
    private readonly BattleTimerWraper tw = BattleTimerWraperPool.Instance.Get(null);

    /// <summary>Localized name of the action, which differs in test battles.</summary>
    private readonly string escText = Text(BattleRDataManager.Instance.IsInBattleType(FightType.Test)
        ? TextIdDefine.Id_BattleEscape_Text_2 : TextIdDefine.Id_BattleEscape_Text_3);

    private bool isAtRetreating;

    public BattleEscape(UIReference? uiReference)
    {
        btnEsc = uiReference.Need<ButtonCus>("BtnEscBattle");
        btnEscYes = uiReference.Need<ButtonCus>("BtnEscBattleYes");
        textEscDesc = uiReference.Need<TextCus>("TextEscDesc");
        imgConfim = uiReference.Need<ImageCus>("ImgConfim");
        imgConfimTips = uiReference.Need<ImageCus>("ImgConfimTips");
        uiReference.Need<TextCus>("EscTxt")?.text = escText;
        SetEscBtnActive(BattleRDataManager.Instance.m_battleRData?.m_hideEscape != true);
        Fingers.TouchBegan += OnFingerTap;
        btnEsc?.Clicked += OnClickBtnEsc;
        btnEscYes?.Clicked += OnClickBtnEscYes;
        Listen(isAdd: true);
    }

    /// <summary>Enables the exit button again when no ship is retreating any more.</summary>
    public void Update()
    {
        if (isAtRetreating && FrameOptimizeManager.Instance.m_is16Frame && tw.Finish
            && !IsAnybodyLeaving())
        {
            OnInterruptRetreat();
            if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare) && HasEverybodyLeft())
            {
                ProcessorManager.Instance.PreparedEnd(); // no ship is left to place
            }
        }
    }

    public void Destroy()
    {
        Listen(isAdd: false);
        Fingers.TouchBegan -= OnFingerTap;
        btnEsc?.Clicked -= OnClickBtnEsc;
        btnEscYes?.Clicked -= OnClickBtnEscYes;
        BattleTimerWraperPool.Instance.Release(tw);
    }

    private static string Text(int id, params object?[] values) => LanguageManager.Instance.GetText(id, values);

    private static bool IsAnybodyLeaving() =>
        SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_mainViewRoleId)
            ?.Exists(static ship => ship.IsInState(SpaceshipStateIdEnum.Retreating)) == true;

    private static bool HasEverybodyLeft() =>
        SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_mainViewRoleId)
            ?.TrueForAll(static ship => ship.IsInState(SpaceshipStateIdEnum.RetreatSuccess)) == true;

    private void Listen(bool isAdd)
    {
        BattleEvents.EscapeAllowed.Listen(SetEscBtnActive, isAdd);
        BattleEvents.RetreatInterrupted.Listen(OnInterruptRetreat, isAdd);
    }

    private void SetEscBtnActive(bool isActive)
    {
        btnEsc?.Owner.Active = isActive;
        btnEscYes?.Owner.Active = false;
    }

    /// <summary>Closes the confirmation. Keeps the exit button hidden if it was.</summary>
    private void TakeBack() => SetEscBtnActive(btnEsc?.Owner.Active == true || btnEscYes?.Owner.Active == true);

    private void OnInterruptRetreat()
    {
        isAtRetreating = false;
        TakeBack();
    }

    private void OnClickBtnEsc()
    {
        if (IsForbidden(TextIdDefine.Id_BattleEscape_Text_4))
        {
            return;
        }

        ShowQuestion(TextIdDefine.Id_BattleEscape_Text_0, isAsking: true);
        btnEsc?.Owner.Active = false;
        btnEscYes?.Owner.Active = true;
    }

    private void OnClickBtnEscYes()
    {
        if (IsForbidden(TextIdDefine.Id_BattleEscape_Text_5) || isAtRetreating)
        {
            return;
        }

        AudioManager.Instance.PlayVoice(Voice);
        isAtRetreating = true;
        tw.Start(false, nameof(BattleEscape), LeastTime);
        ShowQuestion(TextIdDefine.Id_BattleEscape_Text_1, isAsking: false);
        SPManager.Instance.Retreat(BattleRDataManager.Instance.m_ownSideCampId);
    }

    private void OnFingerTap(Finger finger)
    {
        if (!isAtRetreating && btnEscYes?.Owner is { Active: true } yes
            && !finger.CheckStartName(Pointer) && !finger.CheckStartObjContain(yes))
        {
            SetEscBtnActive(true);
        }
    }

    private void ShowQuestion(int textId, bool isAsking)
    {
        textEscDesc?.text = Text(textId, escText);
        imgConfim?.Owner.Active = isAsking;
        imgConfimTips?.UiRect.AnchoredPosition = isAsking ? outOfView : besideText;
    }

    /// <summary>True if one of the ships can't jump. Then also shows a message to the player.</summary>
    private static bool IsForbidden(int textId)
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
