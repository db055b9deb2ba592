using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Shows the result of a fight above both fleets.</summary>
public sealed class BattleEndHintComp
{
    private readonly UiRect? m_battleEndHintTran;
    private readonly SceneObject? m_battleEndMsg;
    private readonly List<BattleEndMsg> m_battleEndHintItems = [];

    public BattleEndHintComp(UIReference? widgets)
    {
        m_battleEndHintTran = widgets.Need<UiRect>("BattleEndHintTran");
        m_battleEndMsg = widgets?.GetSceneObject("BattleEndMsg");
        m_battleEndMsg?.Active = false;
        MapEvents.FightDecided.Listen(OnShowBattleEndHint);
    }

    public void OnShowBattleEndHint(FightShowInfo info)
    {
        var winId = info.isTied ? 0 : info.winEntityId;
        CreateMsg(info.fleetEngtityId1, winId);
        CreateMsg(info.fleetEngtityId2, winId);
    }

    /// <summary>Shows the result above one of the fleets.</summary>
    /// <param name="winId">Entity id of the winner; 0 for a draw.</param>
    public void CreateMsg(int fleetEI, int winId)
    {
        if (m_battleEndMsg is not null && m_battleEndHintTran is not null)
        {
            var message = new BattleEndMsg(SceneObject.Instantiate(m_battleEndMsg, m_battleEndHintTran.Transform));
            message.Init(fleetEI, winId);
            m_battleEndHintItems.Add(message);
        }
    }

    public void Update()
    {
        for (var i = m_battleEndHintItems.Count - 1; i >= 0; i--)
        {
            var message = m_battleEndHintItems[i];
            message.Update();
            if (message.IsOver)
            {
                m_battleEndHintItems.RemoveAt(i);
                message.Destroy();
            }
        }

        for (var i = 1; i < m_battleEndHintItems.Count; i++)
        {
            m_battleEndHintItems[i].KeepOff(m_battleEndHintItems[i - 1]);
        }
    }

    public void Destroy()
    {
        MapEvents.FightDecided.Listen(OnShowBattleEndHint, isAdd: false);
        m_battleEndHintItems.ForEach(static message => message.Destroy());
        m_battleEndHintItems.Clear();
    }
}
