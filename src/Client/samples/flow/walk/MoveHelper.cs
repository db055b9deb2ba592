using System.Numerics;

namespace Orv;

/// <summary>Moves units by themselves, or has the server do it.</summary>
public static class MoveHelper
{
    private const int TurnTime = 100;

    /// <summary>
    /// Asks the server to move the player's unit, and waits until it has stopped. A second order for the unit ends the
    /// first.
    /// </summary>
    /// <returns>What the server said of the stop, or one of <see cref="WaitTypeError"/>; 0 at the target.</returns>
    public static async OrvTask<int> MoveToAsync(Unit unit, Vector3 targetPos, OrvCancellationToken? token = null)
    {
        var order = new C2M_PathfindingResult { X = targetPos.X, Y = targetPos.Y, Z = targetPos.Z };
        unit.ZoneScene()!.GetComponent<SessionComponent>()!.Session!.Send(order);
        if (unit.GetComponent<ObjectWait>() is not { } wait)
        {
            // The line broke with the order, and the map has gone.
            return WaitTypeError.Destroy;
        }

        wait.Notify(new WaitType.Wait_UnitStop { Error = WaitTypeError.Cancel });
        return (await wait.Wait<WaitType.Wait_UnitStop>(token)).Error;
    }

    /// <summary>Walks a unit along points with its own speed; see <see cref="MoveComponentSystem.MoveToAsync"/>.</summary>
    public static async OrvTask<bool> MoveToAsync(Unit unit, List<Vector3> path)
    {
        var speed = unit.GetComponent<NumericComponent>()!.GetAsFloat((int)NumericType.Speed);
        return await unit.GetComponent<MoveComponent>()!.MoveToAsync(path, speed, TurnTime);
    }
}
