using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Exit button of a replay. Asks for confirmation; a touch anywhere else cancels.</summary>
public sealed class BattleLOGEscapeComp
{
    /// <summary>
    /// Name of the overlay with which scripts highlight a UI element. Touches on it don't cancel the confirmation.
    /// </summary>
    private const string Pointer = "CircleMask";

    private static readonly Vector2 hiddenTipPosition = new(3000, 33);

    private readonly ButtonCus? m_btnEsc;
    private readonly ButtonCus? m_btnEscYes;
    private readonly TextCus? m_textEscDesc;
    private readonly ImageCus? m_imgConfimTips;
    private readonly string m_escText = LanguageManager.Instance.GetText(TextIdDefine.Id_BattleLOGEscapeComp_Text_0);
    private bool m_isAtRetreating;

    public BattleLOGEscapeComp(UIReference? uiReference)
    {
        m_btnEsc = uiReference.Find<ButtonCus>("BtnEscBattle");
        m_btnEscYes = uiReference.Find<ButtonCus>("BtnEscBattleYes");
        m_textEscDesc = uiReference.Find<TextCus>("TextEscDesc");
        m_imgConfimTips = uiReference.Find<ImageCus>("ImgConfimTips");
        uiReference.Find<TextCus>("EscTxt")?.Text = m_escText;

        // Always allow viewers to leave, even if the battle itself didn't allow players to retreat.
        SetEscBtnActive(true);
        AddOrRemoveListeners(isAdd: true);
    }

    public void Destroy() => AddOrRemoveListeners(isAdd: false);

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.EscapeAllowed.Listen(SetEscBtnActive, isAdd);
        if (isAdd)
        {
            Fingers.TouchBegan += OnFingerTap;
            m_btnEsc?.Clicked += OnClickBtnEsc;
            m_btnEscYes?.Clicked += OnClickBtnEscYes;
        }
        else
        {
            Fingers.TouchBegan -= OnFingerTap;
            m_btnEsc?.Clicked -= OnClickBtnEsc;
            m_btnEscYes?.Clicked -= OnClickBtnEscYes;
        }
    }

    private void SetEscBtnActive(bool isActive)
    {
        m_btnEsc?.Owner.Active = isActive;
        m_btnEscYes?.Owner.Active = false;
    }

    private void OnClickBtnEsc()
    {
        m_textEscDesc?.Text = LanguageManager.Instance.GetText(TextIdDefine.Id_BattleLOGEscapeComp_Text_3, m_escText);
        m_imgConfimTips?.UiRect.AnchoredPosition = hiddenTipPosition;
        m_btnEsc?.Owner.Active = false;
        m_btnEscYes?.Owner.Active = true;
    }

    private void OnClickBtnEscYes()
    {
        if (!m_isAtRetreating)
        {
            m_isAtRetreating = true;
            BattleLoadManager.Instance.EndBattle(-1);
        }
    }

    /// <summary>
    /// Cancels the confirmation. Touches on the button itself are ignored here, as this event comes before the click.
    /// </summary>
    private void OnFingerTap(Finger finger)
    {
        if (!m_isAtRetreating && m_btnEscYes?.Owner is { Active: true } confirmButton
            && !finger.CheckStartName(Pointer) && !finger.CheckStartObjContain(confirmButton))
        {
            SetEscBtnActive(true);
        }
    }
}
