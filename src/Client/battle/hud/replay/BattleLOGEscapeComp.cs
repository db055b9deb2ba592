using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The way out of a replay. It asks first; a touch anywhere else takes the question back.</summary>
public sealed class BattleLOGEscapeComp
{
    /// <summary>What scripts put over the panels to point at one of them.</summary>
    private const string Pointer = "CircleMask";

    private static readonly Vector2 OutOfView = new(3000, 33);

    private readonly ButtonCus? m_btnEsc;
    private readonly ButtonCus? m_btnEscYes;
    private readonly TextCus? m_textEscDesc;
    private readonly ImageCus? m_imgConfimTips;
    private readonly string m_escText = LanguageManager.Instance.GetText(TextIdDefine.Id_BattleLOGEscapeComp_Text_0);
    private bool m_isAtRetreating;

    public BattleLOGEscapeComp(UIReference? uiReference)
    {
        m_btnEsc = uiReference.Need<ButtonCus>("BtnEscBattle");
        m_btnEscYes = uiReference.Need<ButtonCus>("BtnEscBattleYes");
        m_textEscDesc = uiReference.Need<TextCus>("TextEscDesc");
        m_imgConfimTips = uiReference.Need<ImageCus>("ImgConfimTips");
        uiReference.Need<TextCus>("EscTxt")?.Text = m_escText;

        // Also where those who fought couldn't leave: a viewer may have seen enough.
        SetEscBtnActive(true);
        ListenAll(isAdd: true);
    }

    public void Destroy() => ListenAll(isAdd: false);

    private void ListenAll(bool isAdd)
    {
        BattleEvents.EscapeAllowed.Listen(SetEscBtnActive, isAdd);
        if (isAdd)
        {
            Fingers.WentDown += OnFingerTap;
            m_btnEsc?.Clicked += OnClickBtnEsc;
            m_btnEscYes?.Clicked += OnClickBtnEscYes;
        }
        else
        {
            Fingers.WentDown -= OnFingerTap;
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
        m_imgConfimTips?.UiRect.AnchoredPosition = OutOfView;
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

    /// <summary>The finger goes down before the click that it becomes.</summary>
    private void OnFingerTap(Finger finger)
    {
        if (!m_isAtRetreating && m_btnEscYes?.Owner is { Active: true } yes
            && !finger.CheckStartName(Pointer) && !finger.CheckStartObjContain(yes))
        {
            SetEscBtnActive(true);
        }
    }
}
