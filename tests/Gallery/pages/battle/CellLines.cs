/*
 * Outlines the grid cell under every unit of zone 1 that has an AOIEntity. FieldLines calls
 * DrawAll on each frame and reuses the line renderers; without a zone or units, nothing is drawn.
 */
using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Draws the grid cells that contain units. The battle simulation uses the cells to find units nearby.</summary>
internal sealed class CellLines : FieldLines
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

    private void DrawCell(Vector3 place)
    {
        var (x, z) = (Begin(place.X), Begin(place.Z));
        var (right, far) = (x + CellWidth, z + CellWidth);
        Draw(UiTheme.Border, 0.8f,
        [
            new(x, place.Y, z), new(right, place.Y, z), new(right, place.Y, far), new(x, place.Y, far), new(x, place.Y, z),
        ]);

        // Rounds down and not towards zero, so half a cell left of the origin gives -1 cell, not
        // 0.
        static float Begin(float place) => MathF.Floor(place / CellWidth) * CellWidth;
    }
}
