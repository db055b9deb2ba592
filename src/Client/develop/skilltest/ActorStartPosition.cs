/*
 * Places one ship where the edited skill's groups say it starts, and puts it back when none of
 * them does any more. Bind keeps the panel and listens to its changes, while LateUpdate draws
 * boxes for the same groups. Without a bound panel there are no groups, so nothing is drawn.
 */
using System.Numerics;
using FleetEngine;
using XPlay;

namespace Orv;

/// <summary>
/// Moves the firing ship to the start position defined by the opened skill's groups, and marks it. Only for testing: skill
/// files don't contain the position.
/// </summary>
internal sealed class ActorStartPosition : Component, FleetEngine.ILateUpdate
{
    private static readonly Vector3 markerSize = new(30f, 15f, 90f);

    private RecordPanel? panel;

    public void Bind(RecordPanel editorPanel, Unit ship)
    {
        panel = editorPanel;
        // Captured once and shared by later calls of the handler, so the ship returns to the pose
        // it had when Bind ran.
        var (position, rotation, wasMoved) = (ship.Position, ship.Rotation, false);
        editorPanel.Changed += () =>
        {
            // If several groups define a start, the last one wins.
            var startGroup = FindStartGroups().LastOrDefault();
            // Without a start group, the pose is restored only once after a move, so that further
            // changes don't undo a position set by the window's sliders.
            if (startGroup is not null || wasMoved)
            {
                ship.Position = startGroup?.initialLocalPosition ?? position;
                ship.Rotation = startGroup is null ? rotation : Maths.Euler(startGroup.initialLocalRotation);
            }

            wasMoved = startGroup is not null;
        };
    }

    public void LateUpdate()
    {
        foreach (var group in FindStartGroups())
        {
            if (group.displayVirtualMeshGizmo)
            {
                DrawUtility.G.DrawBox(markerSize, TransformUtils.GetTransformLocal2ParentMatrix(
                    group.initialLocalPosition, group.initialLocalRotation, Vector3.One));
            }
        }
    }

    private IEnumerable<CutSceneGroup> FindStartGroups() => panel?.Groups
        .Where(static group => group.initialTransformation == ActorInitialTransformation.UseLocal) ?? [];
}
