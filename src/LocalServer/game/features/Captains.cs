/*
 * Moves captains between ship seats, keeping two records in step: the captainId of a seat, and the
 * spaceshipId and posId of a captain. Both rejections here come before the first change, so a
 * refused request leaves the seating as it was.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Assigns captains to seats on ships.</summary>
internal sealed class Captains : IGameFeature
{
    public void RegisterHandlers(GameServer server) =>
        server.HandleRequest<C2SSetCaptain, S2CSetCaptain>(ProtoIdDefine.SPACESHIP_SET_CAPTAIN, AssignSeat);

    /// <summary>
    /// Assigns a captain to a seat on a ship. Captain 0 clears the seat. A captain who already has a seat is moved.
    /// </summary>
    private static S2CSetCaptain AssignSeat(Player player, C2SSetCaptain request)
    {
        var bag = player.GetData<BagInfo>();
        var ship = Ships.Find(player, request.spaceshipId);
        var seat = ship.captainPos.Find(seat => seat.id == request.posId) ?? throw new RequestRejectedException("没有这个席位。");
        var captain = bag.captain.Find(captain => captain.id == request.captainId);
        if (captain is null && request.captainId != 0)
        {
            throw new RequestRejectedException("没有这位舰长。");
        }

        // Collected before the reset below, because the filter reads the links it erases. With
        // captainId 0, only the seat's present occupant matches.
        var changedCaptains = bag.captain.FindAll(other =>
            other == captain || (other.spaceshipId == ship.id && other.posId == seat.id));
        // Empties the captain's previous seat, on whichever ship. This has to precede filling the
        // new seat, or that would be cleared too.
        foreach (var otherSeat in bag.spaceship.SelectMany(static other => other.captainPos))
        {
            otherSeat.captainId = otherSeat.captainId == request.captainId ? 0 : otherSeat.captainId;
        }

        // A displaced captain stays at (0, 0), without a seat; the moved one gets his new place
        // below.
        changedCaptains.ForEach(static other => (other.spaceshipId, other.posId) = (0, 0));
        seat.captainId = request.captainId;
        if (captain is not null)
        {
            (captain.spaceshipId, captain.posId) = (ship.id, seat.id);
            Tasks.CountAction(player, ProtoIdDefine.SPACESHIP_SET_CAPTAIN);
        }

        player.PushAfterSave(ProtoIdDefine.CAPTAIN_UPDATE_CAPTAINS, new S2CUpdateCaptains { captain = changedCaptains });
        // Sends all ships, as the vacated seat may be on another one.
        player.PushAfterSave(
            ProtoIdDefine.SPACESHIP_UPDATE_SPACESHIPS, new S2CUpdateSpaceships { spaceship = [.. bag.spaceship] });
        return new S2CSetCaptain { spaceshipId = ship.id, posId = seat.id, captainId = seat.captainId };
    }
}
