/*
 * Creates a pair of result messages for each FightEnded event and keeps them in a list until their
 * timers run out. Update has to be called regularly, as it repositions the messages, drops
 * finished ones and separates those that overlap. Destroy ends the subscription and removes what
 * is left.
 */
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
        m_battleEndHintTran = widgets.Find<UiRect>("BattleEndHintTran");
        m_battleEndMsg = widgets?.GetSceneObject("BattleEndMsg");
        // The template stays hidden; each copy activates itself in its constructor.
        m_battleEndMsg?.Active = false;
        MapEvents.FightEnded.Listen(OnShowBattleEndHint);
    }

    public void OnShowBattleEndHint(FightShowInfo info)
    {
        var winnerId = info.isTied ? 0 : info.winEntityId;
        CreateMsg(info.fleetEngtityId1, winnerId);
        CreateMsg(info.fleetEngtityId2, winnerId);
    }

    /// <summary>Shows the result above one of the fleets.</summary>
    /// <param name="winnerId">Entity id of the winner; 0 for a draw.</param>
    public void CreateMsg(int fleetId, int winnerId)
    {
        if (m_battleEndMsg is not null && m_battleEndHintTran is not null)
        {
            var message = new BattleEndMsg(SceneObject.Instantiate(m_battleEndMsg, m_battleEndHintTran.Transform));
            message.Init(fleetId, winnerId);
            m_battleEndHintItems.Add(message);
        }
    }

    public void Update()
    {
        // Runs backwards so that RemoveAt does not shift entries still to be visited.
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

        // Must follow the loop above, because each message's Update resets its position and
        // discards the earlier shift. Neighbours in the list are compared, and the two messages of
        // a fight are added one after the other.
        for (var i = 1; i < m_battleEndHintItems.Count; i++)
        {
            m_battleEndHintItems[i].MoveApart(m_battleEndHintItems[i - 1]);
        }
    }

    public void Destroy()
    {
        MapEvents.FightEnded.Listen(OnShowBattleEndHint, isAdd: false);
        m_battleEndHintItems.ForEach(static message => message.Destroy());
        m_battleEndHintItems.Clear();
    }
}
