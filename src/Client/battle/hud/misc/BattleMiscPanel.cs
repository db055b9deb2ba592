/*
 * Builds the battle-wide HUD widgets from named nodes under one root and owns their lifetime. The
 * constructor creates them, Update passes the frame on to those that poll, and Destroy releases
 * them. Mission text and banner are created only outside Arena and Test battles, so both fields
 * stay null there.
 */
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>UI for the battle as a whole: clock, mission, exit button, boss health bar and notes.</summary>
public sealed class BattleMiscPanel
{
    private readonly SceneObject? root;
    private readonly BattleBossHpComp battleBossHpComp;
    private readonly BattleMissionMsg? missionMsg;
    private readonly BattleMissionTips? battleMissionTips;
    private readonly BattleTime battleTime;
    private readonly BattleEscape escape;
    private readonly BattleNotesPanel notesPanel;

    public BattleMiscPanel(UiRect? rootRTrans)
    {
        root = rootRTrans?.Owner;
        var widgets = root?.GetComponent<UIReference>();
        battleBossHpComp = new BattleBossHpComp(widgets.Find<UiRect>("CenterTopNodeRTran"));
        var battleData = BattleRDataManager.Instance;
        if (!battleData.IsInBattleType(FightType.Arena) && !battleData.IsInBattleType(FightType.Test))
        {
            missionMsg = new BattleMissionMsg(widgets.Find<TextCus>("BattleTask"));
            // The text must exist before the banner, which takes its CanPlayDT as end callback:
            // the mission starts typing once the banner has faded out.
            battleMissionTips = new BattleMissionTips(widgets.Find<UIReference>("ImgMissionUIRef"), missionMsg.CanPlayDT);
        }

        battleTime = new BattleTime(widgets.Find<TextCus>("BattleTimeText"));
        escape = new BattleEscape(widgets.Find<UIReference>("UIRefEscNode"));
        notesPanel = new BattleNotesPanel(widgets.Find<UiRect>("BattleNotesPanel"));
    }

    /// <summary>
    /// Clock and mission widgets are absent here because a timer and events drive them.
    /// </summary>
    public void Update()
    {
        escape.Update();
        notesPanel.Update();
        battleBossHpComp.Update();
    }

    public void ShowOrHide(bool isShow) => root?.Active = isShow;

    public void Destroy()
    {
        battleBossHpComp.Destroy();
        missionMsg?.Destroy();
        battleTime.Destroy();
        escape.Destroy();
        notesPanel.Destroy();
        battleMissionTips?.Destroy();
    }
}
