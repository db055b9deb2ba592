/*
 * Builds the playback controls from their UI nodes and ties their lifetimes together. The pause
 * and speed buttons get the same controller, so a speed chosen during a pause applies when the
 * replay resumes.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Clock, notes and playback controls of a replay.</summary>
public sealed class BattleLOGMiscComp(BattleLOGCtrl? ctrl, UIReference? uiRef)
{
    private readonly BattleTime m_battleTime = new(uiRef.Find<TextCus>("BattleTimeText"));
    private readonly BLMBtnPauseComp m_blmBtnPauseComp = new(ctrl, uiRef.Find<UIReference>("BtnPlayUIRef"));
    private readonly BLMBtnSpeedUpComp m_blmBtnSpeedUpComp = new(ctrl, uiRef.Find<UIReference>("BtnSpeedUpUIRef"));
    private readonly BattleLOGEscapeComp m_battleLOGEscapeComp = new(uiRef.Find<UIReference>("UIRefEscNode"));
    private readonly BattleNotesPanel m_battleNotesPanel = new(uiRef.Find<UiRect>("BattleNotesPanel"));

    public void Update() => m_battleNotesPanel.Update();

    /// <summary>
    /// Must run when the panel goes away, as the buttons' handlers and the exit button's touch and
    /// battle listeners are removed only here.
    /// </summary>
    public void Destroy()
    {
        m_battleTime.Destroy();
        m_blmBtnPauseComp.Destroy();
        m_blmBtnSpeedUpComp.Destroy();
        m_battleLOGEscapeComp.Destroy();
        m_battleNotesPanel.Destroy();
    }
}
