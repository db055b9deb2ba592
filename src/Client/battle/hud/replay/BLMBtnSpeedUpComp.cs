
/*
 * Toggles the speed kept in BattleLOGCtrl and shows the chosen one as a label.
 */
namespace FleetClient;

/// <summary>Button that switches a replay between normal and double speed.</summary>
public sealed class BLMBtnSpeedUpComp
{
    private const float Fast = 2f;

    private readonly BattleLOGCtrl? m_battleLOGCtrl;
    private readonly ButtonCus? m_btnSpeedUp;
    private readonly TextCus? m_textCus;

    public BLMBtnSpeedUpComp(BattleLOGCtrl? ctrl, UIReference? uiRef)
    {
        m_battleLOGCtrl = ctrl;
        m_btnSpeedUp = uiRef?.GetComponent<ButtonCus>();
        m_textCus = uiRef.Find<TextCus>("Text");
        m_textCus?.Text = "X1";
        m_btnSpeedUp?.Clicked += OnClick;
    }

    public void Destroy() => m_btnSpeedUp?.Clicked -= OnClick;

    private void OnClick()
    {
        // Compares the remembered speed, which a pause doesn't change. From 1, a click gives 2;
        // from 2, the comparison fails and gives 1. Without a controller it is false.
        var isFast = m_battleLOGCtrl?.TimeScaleRecord < Fast;
        m_textCus?.Text = isFast ? "X2" : "X1";
        m_battleLOGCtrl?.SetTimeScale(isFast ? Fast : 1f);
    }
}
