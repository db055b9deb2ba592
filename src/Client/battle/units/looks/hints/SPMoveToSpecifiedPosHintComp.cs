/*
 * Update moves the marker to the last point of the ship's path and stretches the line back to the
 * ship, or hides both when there is no path to show.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Marker at the destination of a selected ship, with a line to the ship. Hidden while a drawn path is displayed.
/// </summary>
public sealed class SPMoveToSpecifiedPosHintComp : ShipHint
{
    private const string Line = "Line";
    private const float LineWidth = 100f;

    private readonly Transform? lineTransform;

    public SPMoveToSpecifiedPosHintComp(Spaceship ownerSP, Transform? parentTran)
        : base(ownerSP, parentTran, ResDefine.RN_SPMoveToSpecifiedPosHint) =>
        lineTransform = RootTran?.FindRecursive(Line, includeInactive: true);

    public void Update()
    {
        var path = OwnerSP.IsMoveToSpecifiedPos()
            && OwnerSP.SPMovePathHintState == SPMovePathHintStateEnum.CurSPMovePath ? OwnerSP.GetPathPoints() : null;
        SetActive(path is { Count: > 0 });
        if (path is not { Count: > 0 } || RootTran is not { } marker)
        {
            return;
        }

        marker.Position = path[^1].Pos;
        var offset = OwnerSP.Position - marker.Position;
        var distance = offset.Length();
        // At zero distance the division would fail to give a direction, so the marker keeps its
        // last one.
        if (distance > Maths.ZeroLength)
        {
            marker.Forward = offset / distance;
        }

        // The marker faces the ship, so Z is the line's length: for an offset of (300, 0, 400) it
        // is 500.
        lineTransform?.LocalScale = new Vector3(LineWidth, 1, distance);
    }
}
