using System.Numerics;

namespace Orv;

/// <summary>Moves units, either locally or through the server.</summary>
public static class MoveHelper
{
    private const int TurnTime = 100;

    /// <summary>
    /// Asks the server to move the player's unit and waits until it has stopped. A new order cancels the previous one.
    /// </summary>
    /// <returns>0 on arrival, otherwise the server's error or a value of <see cref="WaitTypeError"/>.</returns>
    public static async OrvTask<int> MoveToAsync(Unit unit, Vector3 targetPos, OrvCancellationToken? token = null)
    {
        var request = new C2M_PathfindingResult { X = targetPos.X, Y = targetPos.Y, Z = targetPos.Z };
        unit.ZoneScene()!.GetComponent<SessionComponent>()!.Session!.Send(request);
        if (unit.GetComponent<ObjectWait>() is not { } objectWait)
        {
            // Sending has failed and closed the connection, which removed the map.
            return WaitTypeError.Destroy;
        }

        objectWait.Notify(new WaitType.Wait_UnitStop { Error = WaitTypeError.Cancel });
        return (await objectWait.Wait<WaitType.Wait_UnitStop>(token)).Error;
    }

    /// <summary>
    /// Moves a unit locally along a path, at its own speed. See <see cref="MoveComponentSystem.MoveToAsync"/>.
    /// </summary>
    public static async OrvTask<bool> MoveToAsync(Unit unit, List<Vector3> path)
    {
        var speed = unit.GetComponent<NumericComponent>()!.GetAsFloat((int)NumericType.Speed);
        return await unit.GetComponent<MoveComponent>()!.MoveToAsync(path, speed, TurnTime);
    }
}
