using System.Numerics;
using FleetEngine;
using XPlay;

namespace Orv;

/// <summary>
/// Moves the firing ship to the start position defined by the opened skill's groups, and marks it. Only for testing: skill
/// files don't contain the position.
/// </summary>
internal sealed class ActorStart : Component, FleetEngine.ILateUpdate
{
    private static readonly Vector3 markSize = new(30f, 15f, 90f);

    private RecordPanel? panel;

    public void Follow(RecordPanel records, Unit ship)
    {
        panel = records;
        var (place, turn, wasMoved) = (ship.Position, ship.Rotation, false);
        records.Changed += () =>
        {
            var start = FindStarts().LastOrDefault();
            if (start is not null || wasMoved)
            {
                ship.Position = start?.initialLocalPosition ?? place;
                ship.Rotation = start is null ? turn : Maths.Euler(start.initialLocalRotation);
            }

            wasMoved = start is not null;
        };
    }

    public void LateUpdate()
    {
        foreach (var group in FindStarts())
        {
            if (group.displayVirtualMeshGizmo)
            {
                DrawUtility.G.DrawBox(markSize, TransformUtils.GetTransformLocal2ParentMatrix(
                    group.initialLocalPosition, group.initialLocalRotation, Vector3.One));
            }
        }
    }

    private IEnumerable<CutSceneGroup> FindStarts() => panel?.Groups
        .Where(static group => group.initialTransformation == ActorInitialTransformation.UseLocal) ?? [];
}
