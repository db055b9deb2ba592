/*
 * Places escort drones at fixed positions around their ship. SetDroneCooperateIndex assigns a
 * slot, and FixedUpdateMove then sets the position from GetTargetPos, turns the drone and passes
 * both on with SyncDroneRotationAndPos. The position is set directly, without a speed limit, so
 * the drone stays with the ship however fast it flies.
 */
using System.Numerics;

namespace Orv;

public static class DroneMoveCooperateComponentSystem
{
    private const float Above = 15f;

    /// <summary>Positions of the slots relative to the ship: x in ship widths, y in units, z in ship lengths.</summary>
    private static readonly Vector3[] slotPositions =
    [
        new(-0.8f, Above, 0.2f), new(0.8f, Above, 0.2f), new(-1.2f, 0, 1), new(1.2f, 0, 1),
        new(-0.8f, -Above, 0.2f), new(0.8f, -Above, 0.2f),
    ];

    /// <summary>Assigns a slot and moves the drone there at once.</summary>
    public static void SetDroneCooperateIndex(this DroneMoveCooperateComponent self, int index)
    {
        // Must be stored before the move, since GetTargetPos reads it.
        self.droneCooperateIndex = index;
        self.FixedUpdateMove();
    }

    /// <summary>
    /// Clears only the drone's own index. The slot in SPDroneComponent is freed by
    /// RecycleDroneCooperateIndex.
    /// </summary>
    public static void ResetDroneCooperateIndex(this DroneMoveCooperateComponent self) => self.droneCooperateIndex = -1;

    /// <summary>Moves with the ship and turns towards the ship's target.</summary>
    public static void FixedUpdateMove(this DroneMoveCooperateComponent self)
    {
        if (self.Unit is not { } unit || self.OwnerSP is not { } owner)
        {
            return;
        }

        unit.Position = self.GetTargetPos();
        if (owner.GetTargetSP() is { } target)
        {
            // Turning is limited by maxRoteSpeed, whereas without a target the drone takes over
            // the ship's direction at once.
            self.TurnTowards(unit, target.Position - unit.position);
        }
        else
        {
            unit.Forward = owner.RootTran?.Forward ?? unit.Forward;
        }

        DroneHelper.SyncDroneRotationAndPos(unit);
    }

    public static Vector3 GetTargetPos(this DroneMoveCooperateComponent self)
    {
        const float LengthFactor = 0.3f;
        const float WidthFactor = 0.5f;
        const float Distance = 5f;
        const float MaxWidth = 40f;
        // Valid indexes are 0 to 5, which matches the maximum of 6 slots in
        // SPDroneComponentSystem. Raising that maximum needs more positions here.
        if (self.droneCooperateIndex < 0 || self.droneCooperateIndex >= slotPositions.Length)
        {
            Log.Error($"DroneMoveCooperate : can not find data : droneCooperateIndex({self.droneCooperateIndex})");
            return default;
        }

        var (owner, slotPosition) = (self.OwnerSP!, slotPositions[self.droneCooperateIndex]);
        var length = owner.GetBoundLength() * LengthFactor;
        // A ship 40 wide gives 40 * 0.5 + 5 = 25. One 100 wide would give 55 and is limited to 40,
        // so drones stay close to wide ships.
        var width = MathF.Min(owner.GetBoundWidth() * WidthFactor + Distance, MaxWidth);
        // The height is added along the world's Y axis, while the other two parts follow the
        // ship's rotation. At width 25, slot 2 lies 1.2 * 25 = 30 units to the side, opposite to
        // Right.
        return owner.Position + new Vector3(0, slotPosition.Y, 0)
            + (owner.RootTran?.Forward ?? Vector3.UnitZ) * slotPosition.Z * length
            + (owner.RootTran?.Right ?? Vector3.UnitX) * slotPosition.X * width;
    }
}
