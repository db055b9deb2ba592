using System.Numerics;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Records movements and departures of ships. Ships that haven't moved are left out.</summary>
internal sealed class ShipMoves(LogWriter log)
{
    private readonly Dictionary<int, (Vector3 Position, Vector3 Forward)> known = [];
    private readonly HashSet<int> leaving = [];

    public void Step()
    {
        var records = BattleRDataManager.Instance;
        Step(SPManager.Instance.GetSPs(records.m_ownSideCampId));
        Step(SPManager.Instance.GetSPs(records.m_enemyCampId));
    }

    private void Step(List<Spaceship>? ships)
    {
        foreach (var ship in ships ?? [])
        {
            var place = (ship.Position, ship.RootTran?.Forward ?? default);
            if (ship.IsExist() && (!known.TryGetValue(ship.EntityId, out var last) || last != place))
            {
                known[ship.EntityId] = place;
                log.Add(LogActionType.AT_Move, new MoveData
                {
                    entityId = ship.EntityId,
                    from = PositionHelper.ToXYZPos(place.Position),
                    dir = LogWriter.ToDirection(place.Item2),
                });
            }

            // Ships slow down before they leave, which replays can't show. So record the retreat when the ship flies off.
            if (ship.IsFlyingOut && leaving.Add(ship.EntityId))
            {
                log.Add(LogActionType.AT_Retreat, new RetreatData { shipId = ship.EntityId });
            }
        }
    }
}
