
/*
 * Connects a toggle to the replay's clock: on means playing, off means paused, and BattleLOGCtrl
 * changes the time scale.
 */
namespace FleetClient;

/// <summary>Pause button of a replay.</summary>
public sealed class BLMBtnPauseComp
{
    // Sprite indices of the button.
    private const int Paused = 0;
    private const int Playing = 1;

    private readonly BattleLOGCtrl? m_battleLOGCtrl;
    private readonly ToggleCus? m_btnPlayToggleCus;
    private readonly ImageCus? m_checkMarkImageCus;

    public BLMBtnPauseComp(BattleLOGCtrl? ctrl, UIReference? uiRef)
    {
        m_battleLOGCtrl = ctrl;
        m_btnPlayToggleCus = uiRef.Find<ToggleCus>("BtnPlayToggleCus");
        m_checkMarkImageCus = uiRef.Find<ImageCus>("CheckMark");
        m_btnPlayToggleCus?.InitSet(true);
        m_checkMarkImageCus?.SwapSpriteByIndex(Playing);
        // Subscribed after InitSet, so setting the initial state can't reach the handler.
        m_btnPlayToggleCus?.ValueChanged += OnValueChanged;
    }

    public void Destroy() => m_btnPlayToggleCus?.ValueChanged -= OnValueChanged;

    private void OnValueChanged(bool isOn)
    {
        m_checkMarkImageCus?.SwapSpriteByIndex(isOn ? Playing : Paused);
        // Inverted, as the controller expects whether to stop: switching off passes true, and
        // switching on restores the remembered speed.
        m_battleLOGCtrl?.StopBattleTime(!isOn);
    }
}
