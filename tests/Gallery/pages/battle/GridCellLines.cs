/*
 * Outlines the grid cell around each unit of zone 1 that has an AOIEntity. DrawAll passes the
 * position of each such unit to DrawCell, which rounds it down to the cell's corner. Units that
 * share a cell draw its outline again, each at its own height.
 */
using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Draws the grid cells that contain units. The battle simulation uses the cells to find units nearby.</summary>
internal sealed class GridCellLines : BattlefieldLines
{
    private const float CellWidth = AOIManagerComponent.CellSize / 1000f;

    protected override void DrawAll()
    {
        var units = ZoneSceneManagerComponent.Instance?.Get(1)?.GetComponent<UnitComponent>()?.AllUnits ?? [];
        foreach (var unit in units)
        {
            if (unit.GetComponent<AOIEntity>() is not null)
            {
                DrawCell(unit.Position);
            }
        }
    }

    private void DrawCell(Vector3 position)
    {
        var (x, z) = (CellStart(position.X), CellStart(position.Z));
        var (right, far) = (x + CellWidth, z + CellWidth);
        DrawLine(UiTheme.Border, 0.8f,
        [
            new(x, position.Y, z), new(right, position.Y, z), new(right, position.Y, far), new(x, position.Y, far),
                new(x, position.Y, z),
        ]);

        // Floor rounds towards minus infinity, so negative coordinates also get the lower edge:
        // with cells 10 wide, -3 gives -10 and 13 gives 10.
        static float CellStart(float coordinate) => MathF.Floor(coordinate / CellWidth) * CellWidth;
    }
}
