/*
 * Places a mouth in the world, once at its creation and again whenever it follows its muzzle.
 * SetInitialPosition also fixes offsetAngle, which FollowMuzzle later reuses unchanged through
 * PlaceOnMuzzle. Mouths without a muzzle take their place from the emitter, and relay mouths start
 * from the pose stored in CreateEmitter.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;
using XPlay;

namespace Orv;

public static partial class EmitterMouthComponentSystem
{
    private static void SetInitialPosition(this EmitterMouthComponent self, Unit emitter)
    {
        if (self.GetParent<Unit>() is not { } mouth || self.MouthData is not { } data)
        {
            return;
        }

        if (self.IsRelay)
        {
            (mouth.Position, mouth.Rotation) = (self.CreateEmitter.originPos, self.CreateEmitter.originRot);
        }
        else if (self.MouthInfo is { } muzzle && mouth.Attacker is { } attacker)
        {
            // Must run before PlaceOnMuzzle, which reads offsetAngle. The angle is measured from
            // the muzzle, not from the ship's centre.
            if (self.offsetType == EMouthOffsetType.TargetDir && emitter.TargetUnit is { } target)
            {
                self.offsetAngle = PositionHelper.AngleSymbol(
                    target.position - GetHullPosition(attacker, muzzle.offset), emitter.Forward);
            }

            self.PlaceOnMuzzle(mouth, attacker, muzzle, data);
        }
        else
        {
            mouth.Position = GetHullPosition(emitter, data.offset);
        }
    }

    /// <summary>
    /// A relay mouth takes the second branch even if it has a muzzle, so it moves with its emitter
    /// and not with the ship.
    /// </summary>
    private static void FollowMuzzle(this EmitterMouthComponent self, Unit mouth, EmitterMouthData data)
    {
        if (!self.IsRelay && self.MouthInfo is { } muzzle && mouth.Attacker is { } attacker)
        {
            self.PlaceOnMuzzle(mouth, attacker, muzzle, data);
        }
        else if (mouth.Owner is { } emitter)
        {
            mouth.Rotation = emitter.rotation;
            mouth.Position = GetHullPosition(emitter, data.offset);
        }
    }

    private static void PlaceOnMuzzle(
        this EmitterMouthComponent self, Unit mouth, Unit attacker, MouthInfo muzzle, EmitterMouthData data)
    {
        var position = GetHullPosition(attacker, muzzle.offset + data.offset);
        // Swings data.offset around the muzzle by the stored angle. If data.offset is zero, the
        // point is its own pivot and stays on the muzzle.
        mouth.Position = self.offsetType == EMouthOffsetType.TargetDir && mouth.Owner?.TargetUnit is not null
            ? PositionHelper.RotatePointAroundPivot(
                position, GetHullPosition(attacker, muzzle.offset), new Vector3(0, -self.offsetAngle, 0))
            : position;
        // The rotation depends only on the ship and the muzzle's angle; offsetAngle shifts the
        // position alone.
        mouth.Rotation = PositionHelper.SetQuaternion(attacker.rotation, new Vector3(0, muzzle.angle, 0));
    }

    private static Vector3 GetHullPosition(Unit unit, Vector3 offset) =>
        PositionHelper.TransformToWorldPoint(unit.position, offset, Maths.ToEuler(unit.rotation));
}
