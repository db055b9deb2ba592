/*
 * Draws lines for the units of zone 1 each time DrawAll runs: the shapes of enabled collision
 * components in the accent colour, and the grid cells of units with an AOIEntity in the border
 * colour. The two checks are independent, so a unit can get both, one or neither.
 */
using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Draws on the field what can be hit, and the cells of those who are near enough to be seen.</summary>
internal sealed class WorldOverlay : FieldLines
{
    private const float CellWidth = AOIManagerComponent.CellSize / 1000f;

    protected override void DrawAll()
    {
        // A missing zone or unit component gives an empty list, so nothing is drawn.
        var units = ZoneSceneManagerComponent.Instance?.Get(1)?.GetComponent<UnitComponent>()?.AllUnits ?? [];
        foreach (var unit in units)
        {
            if (unit.GetComponent<CollisionComponent>() is { IsEnable: true } body)
            {
                body.CollisionShapes.ForEach(Draw);
            }

            if (unit.GetComponent<AOIEntity>() is not null)
            {
                DrawCell(unit.Position);
            }
        }
    }

    private void Draw(CollisionShape shape)
    {
        if (shape is BoxShape box)
        {
            var half = box.halfExtents;
            Draw(UiTheme.Accent, 0.6f,
            [
                Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1), Corner(-1, -1),
            ]);

            // Turns a pair of signs into a corner at the box's middle height. With half extents 2
            // and 5, Corner(1, -1) is (2, 0, -5), rotated and then moved to the box's position.
            Vector3 Corner(int x, int z) =>
                box.pos + Vector3.Transform(new Vector3(x * half.X, 0, z * half.Z), box.rotation);
        }
        else if (shape is SphereShape ball)
        {
            DrawCircle(UiTheme.Accent, 0.6f, ball.RealPos, ball.radius);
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

        static float Begin(float place) => MathF.Floor(place / CellWidth) * CellWidth;
    }
}
